using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A career under way.</summary>
public class CareerData : DataInfo, Indexes.Careers
{
    private const int PointsForFirstPlace = 24, PointsLessPerPlace = 2;

    public CareerData() { }

    public CareerData(CareerInfo info, Seed competitorSeed, int competitorCount, long playerTruckID) : base(info) =>
        (CompetitorSeed, CompetitorCount, PlayerTruckID) = (competitorSeed, competitorCount, playerTruckID);

    [Saved] public long ProfileID { get; set; }
    [Saved] public long CareerID { get; set; }

    /// <summary>The event to run next.</summary>
    [Saved] public int CurrentEventIndex { get; set; }

    /// <summary>Makes the same opponents for each event.</summary>
    [Saved] public Seed? CompetitorSeed { get; set; }
    [Saved] public int CompetitorCount { get; set; }

    /// <summary>Points by the id of the competitor. Who got points first is ahead of others with as many.</summary>
    [Saved] public Dictionary<long, int> Scores { get; set; } = [];
    [Saved] public long PlayerTruckID { get; set; }
    [Saved] public int TotalEarnedCash { get; set; }

    public new CareerInfo Info => (CareerInfo)base.Info!;
    public bool IsComplete => CurrentEventIndex >= Info.Events.Length;

    long Indexes.Careers.ProfileID => ProfileID;
    long Indexes.Careers.PlayerTruckID => PlayerTruckID;
    long Indexes.Careers.CareerID => CareerID;

    public EventInfo.ILevel GetCurrentEvent() => Info.GetEventInfos().ElementAt(CurrentEventIndex);

    /// <summary>Gives points for an event and goes on to the next.</summary>
    /// <param name="ranking">Ids of the competitors, the winner first.</param>
    public void Submit(IEnumerable<long> ranking)
    {
        int points = PointsForFirstPlace;
        foreach (long id in ranking)
        {
            Scores[id] = GetScore(id) + points;
            points -= PointsLessPerPlace;
        }
        CurrentEventIndex++;
    }

    public int GetScore(long competitorId) => Scores.GetValueOrDefault(competitorId);

    /// <summary>0 for the leader, -1 for who has no points.</summary>
    public int GetRanking(long competitorId) =>
        Scores.OrderByDescending(score => score.Value).Select(score => score.Key).ToList().IndexOf(competitorId);
}
