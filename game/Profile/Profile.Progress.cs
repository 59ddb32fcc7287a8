using System;
using System.Collections.Generic;
using System.Linq;
using UnlockMethod = FOZ.LevelUnlockPassData.UnlockMethod;

namespace FOZ;

// Levels and careers. Ranks in careers count from 0.
public partial class Profile
{
    private const int PlacesThatQualify = 3;
    private const long NoCareer = -1;

    /// <summary>Grows with each championship won.</summary>
    public int CareerLevel
    {
        get => profile.DifficultyLevel;
        set => profile.DifficultyLevel = value;
    }

    public CareerData? CurrentCareer
    {
        get => _career;
        set
        {
            profile.CurrentCareerID = value?.CareerID ?? NoCareer;
            _career = value;
        }
    }

    /// <summary>The share of events won, 0 to 1.</summary>
    public float WinLossRatio
    {
        get
        {
            int wins = HighScores.GetWins(),
                events = wins + HighScores.GetLosses();
            return events == 0 ? 0f : (float)wins / events;
        }
    }

    private List<LevelUnlockPassData> Passes => Present(profile.LevelUnlockPasses);

    /// <summary>Whether the player holds a pass for the level, however they got it.</summary>
    public bool IsLevelUnlocked(LevelInfo level) => PassesFor(level).Any();

    public List<UnlockMethod> GetLevelUnlocks(LevelInfo levelInfo) =>
        [.. PassesFor(levelInfo).Select(pass => pass.Method)];

    public void AddLevelUnlock(LevelInfo levelInfo, UnlockMethod method)
    {
        ArgumentNullException.ThrowIfNull(levelInfo);
        var pass = Info.ByType<LevelUnlockPassInfo>().First(candidate => candidate.GetLevelInfo().Equals(levelInfo));
        if (!GetLevelUnlocks(levelInfo).Contains(method))
            Passes.Add(new LevelUnlockPassData(pass, method));
    }

    /// <summary>The levels that have opened without the player having been told so far.</summary>
    internal IEnumerable<LevelInfo> NewLevels =>
        Info.ByType<LevelInfo>().Where(level => PassesFor(level).Any(pass => pass.IsNews));

    /// <param name="isNews">Whether the player has yet to be told that the level is open.</param>
    internal void MarkLevel(LevelInfo level, bool isNews)
    {
        foreach (LevelUnlockPassData pass in PassesFor(level))
            pass.IsNews = isNews;
    }

    /// <summary>
    /// Opens all levels that the player has earned. A level may have asked for more than that when the player last
    /// played.
    /// </summary>
    internal void OpenEarnedLevels()
    {
        foreach (var level in Info.ByType<LevelInfo>().Where(HighScores.IsLevelUnlocked))
            AddLevelUnlock(level, UnlockMethod.Playing);
    }

    public void AddLevelSubscription()
    {
        foreach (var level in Info.ByType<LevelInfo>())
            AddLevelUnlock(level, UnlockMethod.Subscription);
    }

    public void RemoveLevelSubscription() => Passes.RemoveAll(pass => pass.Method == UnlockMethod.Subscription);

    /// <summary>The first career is open, the others after a place on the podium of the one before.</summary>
    public bool IsCareerStageUnlocked(CareerInfo careerInfo)
    {
        ArgumentNullException.ThrowIfNull(careerInfo);
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        int index = Array.FindIndex(careers, career => career.Id == careerInfo.Id);
        return index == 0 || (index > 0 && HighScores.GetBestRank(careers[index - 1]) < PlacesThatQualify);
    }

    /// <param name="current">The event that comes next, counted from 1.</param>
    /// <returns>Whether this is the career under way.</returns>
    public bool GetCareerProgress(CareerInfo careerInfo, out int current, out int total)
    {
        ArgumentNullException.ThrowIfNull(careerInfo);
        bool isUnderWay = careerInfo.Equals(CurrentCareer?.Info);
        (current, total) = isUnderWay ? (CurrentCareer!.CurrentEventIndex + 1, careerInfo.Events.Length) : (0, 0);
        return isUnderWay;
    }

    /// <summary>For careers only.</summary>
    public bool GetEventProgress(EventInfo eventInfo, out int current, out int total) =>
        GetCareerProgress(AsCareer(eventInfo), out current, out total);

    /// <summary>For careers only.</summary>
    public bool IsEventUnlocked(EventInfo eventInfo) => IsCareerStageUnlocked(AsCareer(eventInfo));

    /// <summary>
    /// What a sponsor adds to each event for the player's best place in a championship, or for the first place if the
    /// player has none yet.
    /// </summary>
    public int GetSponsorRewardFor(CareerInfo careerInfo)
    {
        if (!careerInfo.IsChampionship || careerInfo.SponsorDivision == 0)
            return 0;
        int rank = HighScores.HasScore(careerInfo) ? HighScores.GetBestRank(careerInfo) : 0;
        return careerInfo.EventRewards.ElementAtOrDefault(rank) is { } reward
            ? (int)((float)reward.Value / careerInfo.SponsorDivision)
            : 0;
    }

    public int GetHighestSponsorReward() =>
        Info.ByType<CareerInfo>().Where(HighScores.HasScore).Select(GetSponsorRewardFor).DefaultIfEmpty().Max();

    private IEnumerable<LevelUnlockPassData> PassesFor(LevelInfo level) =>
        Passes.Where(pass => pass.Info?.GetLevelInfo().Equals(level) == true);

    private static CareerInfo AsCareer(EventInfo eventInfo)
    {
        ArgumentNullException.ThrowIfNull(eventInfo);
        return eventInfo as CareerInfo
            ?? throw new NotSupportedException($"Type {eventInfo.GetType().Name} is not supported.");
    }
}
