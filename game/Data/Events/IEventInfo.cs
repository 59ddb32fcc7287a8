/*
 * Gives access to an event's difficulty and rewards whatever its class; check HasRewards before
 * GetReward, which throws in EventInfo without rewards.
 */
namespace FOZ;

public interface IEventInfo : IInfo
{
    float DifficultyModifier { get; }
    bool HasRewards { get; }
    EventReward GetReward(int rank);
    EventReward[] GetRewards();
}
