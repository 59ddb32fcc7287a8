using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>All that the player has achieved in events, which also decides what is unlocked.</summary>
public class HighscoreData : Indexes.HighScores, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public long HighScoresID { get; set; } = new UniqueLong();

    [Saved]
    public List<HighScore> HighScores { get; set; } = [];

    long Indexes.HighScores.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    public bool HasScore(EventInfo info) => Find(info) is not null;

    /// <summary>Ask <see cref="HasScore"/> first.</summary>
    public float GetBestScore(EventInfo info) =>
        Find(info)?.Score ?? throw new InvalidOperationException($"There is no high score for \"{info.Key}\".");

    /// <summary>The best score as scores of this kind are shown, or what they show in place of one.</summary>
    public string GetBestScoreFormatted<T>(EventInfo info)
        where T : IEventScore, new() =>
        Find(info) is { } best ? new T().FormatScore(best.Score) : new T().DefaultScoreDisplay;

    /// <summary><see cref="int.MaxValue"/> for an event that was never finished.</summary>
    public int GetBestRank(EventInfo info) => Find(info)?.Rank ?? int.MaxValue;

    public int GetWins(EventInfo info) => Of(info).Sum(score => score.Wins);

    public int GetLosses(EventInfo info) => Of(info).Sum(score => score.Losses);

    /// <summary>How often it was driven as a single event.</summary>
    public int GetMeetings(EventInfo info) => Of(info).Sum(score => score.Wins + score.Losses - score.CareerRuns);

    public int GetWins(LevelInfo level) => Of(level).Sum(score => score.Wins);

    public int GetLosses(LevelInfo level) => Of(level).Sum(score => score.Losses);

    /// <summary>The wins in all events. Careers don't count.</summary>
    public int GetWins() => HighScores.Where(score => score.Event is EventInfo.ILevel).Sum(score => score.Wins);

    public int GetLosses() => HighScores.Where(score => score.Event is EventInfo.ILevel).Sum(score => score.Losses);

    public int GetEventsCompleted(Type eventType) =>
        HighScores.Where(score => score.Event.GetType() == eventType).Sum(score => score.Wins + score.Losses);

    public int GetDragEventsCompleted() => GetEventsCompleted(typeof(DragEventInfo));

    public int GetQuarterMileEventsCompleted() => GetEventsCompleted(typeof(QuarterMileEventInfo));

    public int GetFreestyleEventsCompleted() => GetEventsCompleted(typeof(FreestyleEventInfo));

    public int GetMudBoggingEventsCompleted() => GetEventsCompleted(typeof(MudBoggingEventInfo));

    /// <summary>
    /// The first event of each kind is open, the others after a first or second place in the one before, by id.
    /// </summary>
    public bool IsEventUnlocked(EventInfo info)
    {
        var events = Info.ByType<EventInfo>(info.GetType());
        return events.First().Equals(info) || events.Any(other => other.Id == info.Id - 1 && GetBestRank(other) < 3);
    }

    /// <summary>The first level is open, the others after any win in the one before.</summary>
    public bool IsLevelUnlocked(LevelInfo level)
    {
        LevelInfo[] levels = [.. Info.ByType<LevelInfo>()];
        int index = Array.IndexOf(levels, level);
        if (index < 0)
            throw new ArgumentOutOfRangeException(nameof(level), level, null);
        return index == 0 || Of(levels[index - 1]).Any(score => score.Rank == 1);
    }

    public void Submit<T>(T info, IEventScore[] scores, CompetitorData player)
        where T : EventInfo, EventInfo.IScorable => Submit(info, scores, player, out _, out _);

    /// <summary>Counts the player's result in an event.</summary>
    /// <param name="scores">The winner first.</param>
    public void Submit<T>(T info, IEventScore[] scores, CompetitorData player, out bool newHighScore, out bool newRank)
        where T : EventInfo, EventInfo.IScorable
    {
        int index = scores.IndexOf(player);
        if (index < 0)
            throw new ArgumentException($"There is no score for {player}.", nameof(scores));
        Submit(info, scores[index].Score, index + 1, won: index == 0, out newHighScore, out newRank);
    }

    public void Submit<T>(T info, float score, int rank, bool won)
        where T : EventInfo, EventInfo.IScorable => Submit(info, score, rank, won, out _, out _);

    /// <summary>Counts a result and keeps what is better than before.</summary>
    public void Submit<T>(T info, float score, int rank, bool won, out bool newHighScore, out bool newRank)
        where T : EventInfo, EventInfo.IScorable
    {
        EngineLog.Note(string.Create(CultureInfo.InvariantCulture, $"Score: {score}"));
        newHighScore = newRank = !HasScore(info);
        if (newHighScore)
        {
            HighScores.Add(new HighScore(info, score, rank, won));
            return;
        }
        HighScore result = Renew(info);
        if (info.NewScoreIsBetter(result.Score, score))
            (result.Score, newHighScore) = (score, true);
        if (rank < result.Rank)
            (result.Rank, newRank) = (rank, true);
        if (won)
            result.Wins++;
        else
            result.Losses++;
    }

    /// <summary>Marks the last result in this event as one of a career.</summary>
    public void CountForCareer(EventInfo info) => Renew(info).CareerRuns++;

    /// <summary>The copy has the same list.</summary>
    public virtual object Clone() => MemberwiseClone();

    // Puts a copy in the place of the old result, because copies of this table may share that.
    private HighScore Renew(EventInfo info)
    {
        int index = HighScores.FindIndex(score => score.Event.Equals(info));
        return HighScores[index] = (HighScore)HighScores[index].Clone();
    }

    private HighScore? Find(EventInfo info) => HighScores.Find(score => score.Event.Equals(info));

    private IEnumerable<HighScore> Of(EventInfo info) => HighScores.Where(score => score.Event.Equals(info));

    private IEnumerable<HighScore> Of(LevelInfo level) =>
        HighScores.Where(score => score.Event is EventInfo.ILevel held && held.GetLevelInfo().Equals(level));
}
