using System;
using JUXFramework;

namespace FOZ;

/// <summary>An event or a career. The keys of texts about it begin with its own key.</summary>
public abstract class EventInfo : Info, IEventInfo
{
    public string Name { get; set; } = "";

    /// <summary>Makes the opponents better.</summary>
    public float DifficultyModifier { get; internal set; }

    /// <summary>For the first place, the second and so on.</summary>
    public EventReward[] EventRewards { get; internal set; } = [];

    public virtual bool HasRewards => EventRewards is { Length: > 0 };
    public virtual string LanguageKey => Key;

    /// <param name="rank">0 for the first place.</param>
    public virtual EventReward GetReward(int rank)
    {
        if (!HasRewards)
            throw new InvalidOperationException(
                "Rewards have not been set. Please check the HasRewards property before accessing the GetReward method."
            );
        return (uint)rank < (uint)EventRewards.Length
            ? EventRewards[rank]
            : throw new ArgumentOutOfRangeException(nameof(rank), rank, null);
    }

    public virtual EventReward[] GetRewards() => EventRewards;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Name);
        writer.WriteSingle(DifficultyModifier);
        writer.WriteArrayObject(EventRewards);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Name = reader.ReadText();
        DifficultyModifier = reader.ReadSingle();
        EventRewards = Array.ConvertAll(reader.ReadArrayObject<EventReward>() ?? [], reward =>
            reward ?? new EventReward()
        );
    }

    /// <summary>Content that takes place in a level.</summary>
    public interface ILevel : IInfo
    {
        LevelInfo GetLevelInfo();
        string Scene { get; }
    }

    public interface ILevelEvent : IEventInfo, ILevel;

    public interface ILeaderboard
    {
        LeaderboardInfo GetLeaderboardInfo();
    }

    public interface IScorable
    {
        bool NewScoreIsBetter(float oldScore, float newScore);
    }

    public interface ITimed
    {
        /// <summary>In seconds.</summary>
        float Duration { get; }
    }
}
