using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A career under way.</summary>
public class CareerData : DataInfo, Indexes.Careers
{
    private const int PointsForFirstPlace = 24,
        PointsLessPerPlace = 2;

    public CareerData() { }

    public CareerData(CareerInfo info, Seed competitorSeed, int competitorCount, Truck playerTruck)
        : base(info)
    {
        CompetitorSeed = competitorSeed;
        CompetitorCount = competitorCount;
        PlayerTruckID = playerTruck.TruckID;
    }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public long CareerID { get; set; }

    /// <summary>The event to run next.</summary>
    [Saved]
    public int CurrentEventIndex { get; set; }

    /// <summary>Makes the same opponents for each event.</summary>
    [Saved]
    public Seed? CompetitorSeed { get; set; }

    [Saved]
    public int CompetitorCount { get; set; }

    /// <summary>
    /// Points by the id of the competitor. Of those with equal points, the one who scored first is ahead.
    /// </summary>
    [Saved]
    public Dictionary<long, int> Scores { get; set; } = [];

    [Saved]
    public long PlayerTruckID { get; set; }

    [Saved]
    public int TotalEarnedCash { get; set; }

    public new CareerInfo Info => (CareerInfo)base.Info!;
    public bool IsComplete => CurrentEventIndex >= Info.Events.Length;

    long Indexes.Careers.ProfileID => ProfileID;
    long Indexes.Careers.PlayerTruckID => PlayerTruckID;
    long Indexes.Careers.CareerID => CareerID;

    /// <summary>
    /// For the rivals' results in the event to run next, which are the same however often it is tried.
    /// </summary>
    internal int FieldSeed => unchecked(CompetitorSeed!.Value * 31 + CurrentEventIndex);

    public EventInfo.ILevelEvent GetCurrentEvent() => Info.GetEventInfos().ElementAt(CurrentEventIndex);

    /// <summary>The difficulty of the event to run next, which is the same however often it is tried.</summary>
    public DifficultyCalculator GetDifficulty() =>
        DifficultyCalculator.ForCareer(Info, CurrentEventIndex, CompetitorSeed!.Value);

    /// <summary>The same opponents for each event, made anew from the seed, and the player last.</summary>
    public CompetitorData[] GetCompetitors(CompetitorData player)
    {
        var opponents = new Competitors(new DifficultyCalculator(Info, Info.Level), CompetitorSeed!.Value)
        {
            PlayerName = player.Name,
        };
        return [.. opponents.Next(CompetitorCount), player];
    }

    /// <summary>Gives points for an event and goes on to the next.</summary>
    /// <param name="results">The winner first.</param>
    public void Submit(IEnumerable<IEventScore> results)
    {
        int points = PointsForFirstPlace;
        foreach (IEventScore result in results)
        {
            Scores[result.Competitor.Id] = GetScore(result.Competitor) + points;
            points -= PointsLessPerPlace;
        }
        CurrentEventIndex++;
    }

    public int GetScore(CompetitorData competitor) => Scores.GetValueOrDefault(competitor.Id);

    /// <summary>0 for the leader, -1 for a competitor without points.</summary>
    public int GetRanking(CompetitorData competitor) =>
        Scores.OrderByDescending(score => score.Value).FindIndex(score => score.Key == competitor.Id);

    /// <summary>The standings. Those who are level on points come in the order of <see cref="GetRanking"/>.</summary>
    public EventScores<CareerEventScore> GetSortedScores(IEnumerable<CompetitorData> competitors)
    {
        var table = new EventScores<CareerEventScore>(sortByDescending: true);
        foreach (CompetitorData competitor in competitors.OrderBy(competitor => (uint)GetRanking(competitor)))
            table.Add(new CareerEventScore(competitor, GetScore(competitor)));
        return table;
    }
}
