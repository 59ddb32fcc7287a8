namespace FOZ;

public static class RewardListExtensions
{
    /// <summary>The reward for a place. One beyond the end of the list wins nothing.</summary>
    /// <param name="place">0 for the winner.</param>
    public static IReward ForPlace(this IReward[] rewards, int place) =>
        place < rewards.Length ? rewards[place] : new EventReward(0);
}
