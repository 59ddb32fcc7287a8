using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// One player's game, from the first truck until they own everything, on prizes alone. They drive the four events of
/// their newest venue, then the newest championship whose venues they know, and so on. Times are in hours; a milestone
/// that is never reached stays infinite.
/// </summary>
internal sealed class WholeGame
{
    private const float LongestGame = 80f;
    private const float Patience = 3f; // at one venue, before the player saves for the pass to the next
    private const int Podium = 3;

    private readonly Drives drives;
    private readonly Contests contests;
    private readonly Skill skill;
    private readonly Shopper shopper;
    private readonly HighscoreData wins = new();
    private readonly LevelInfo[] venues = [.. Info.ByType<LevelInfo>()];
    private readonly CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
    private float hours,
        couldBuyAt;
    private int careerLevel,
        podiums,
        sponsor;
    private long earned,
        repaired;

    public WholeGame(Drives drives, Contests contests, Skill skill, int seed)
    {
        this.drives = drives;
        this.contests = contests;
        this.skill = skill;
        Numbers.Random.Seed((uint)seed);
        shopper = new Shopper(seed);
        for (
            int meeting = 0;
            hours < LongestGame && !(shopper.HasEverything && VenuesOpened.Count == venues.Length);
            meeting++
        )
        {
            int venue = VenuesOpened.Count - 1;
            foreach (EventInfo single in Economy.EventsAt(venues[venue]))
            {
                Visits.Add(new(venue, Power, careerLevel, shopper.HasProTruck));
                Play(single, DifficultyCalculator.ForMeeting(single, careerLevel, meeting));
            }
            if (careers.Take(podiums + 1).LastOrDefault(IsOnKnownGround) is { } career)
                Play(career);
        }
    }

    /// <summary>How the player comes to an event at their newest venue.</summary>
    /// <param name="Venue">The number of the venue, from 0.</param>
    /// <param name="Power">The power of the player's truck, in kilowatts.</param>
    /// <param name="Level">
    /// The level of the championships that the player has finished, with which rivals get stronger.
    /// </param>
    public readonly record struct Visit(int Venue, float Power, int Level, bool IsInProTruck);

    public List<Visit> Visits { get; } = [];

    /// <summary>How the player comes to a championship, the first time or again.</summary>
    /// <param name="Power">The power of the player's truck, in kilowatts.</param>
    public readonly record struct Entry(CareerInfo Career, float Power, bool IsInProTruck);

    public List<Entry> Entries { get; } = [];

    /// <summary>When each venue opened. The first is open from the start.</summary>
    public List<float> VenuesOpened { get; } = [0f];

    public int PassesBought { get; private set; }

    /// <summary>
    /// When the first part was bought, after the first event at the earliest: the rest of the starting cash is kept
    /// until then.
    /// </summary>
    public float FirstUpgrade { get; private set; } = float.PositiveInfinity;

    public float ProTruck { get; private set; } = float.PositiveInfinity;
    public float Everything { get; private set; } = float.PositiveInfinity;
    public float LastChampionshipWon { get; private set; } = float.PositiveInfinity;
    public float LongestWithNothingToBuy { get; private set; }
    public float PhotoFinish { get; private set; } = float.PositiveInfinity;
    public float Underdog { get; private set; } = float.PositiveInfinity;
    public Deeds Deeds { get; private set; } = Deeds.None;
    public long Repaired => repaired;

    /// <summary>The number of events after which a tool owned from the start would have earned its price.</summary>
    public int EventsUntilToolsPay { get; private set; }

    /// <summary>The share of all prizes that went into repairs.</summary>
    public float RepairShare => (float)repaired / earned;

    private float Power => shopper.Truck.GetMaxPower(useWear: true);

    private static IEnumerable<EventInfo> EventsOf(CareerInfo career) =>
        career.Events.Select(key => Info.ByAssignableType<EventInfo>().First(info => info.Key == key));

    private int IndexOfVenue(EventInfo info) => Array.IndexOf(venues, ((EventInfo.ILevel)info).GetLevelInfo());

    private bool IsOnKnownGround(CareerInfo career) =>
        EventsOf(career).All(info => IndexOfVenue(info) < VenuesOpened.Count);

    private void Play(CareerInfo career)
    {
        Entries.Add(new(career, Power, shopper.HasProTruck));
        int seed = Numbers.Random.Next();
        Contests.Outcome[] rounds =
        [
            .. EventsOf(career)
                .Select((info, round) => Play(info, DifficultyCalculator.ForCareer(career, round, seed))),
        ];
        int own = PlacesOf(rounds[0].Player),
            rank = rounds[0].Table.Count(rival => PlacesOf(rival) < own);
        int prize = career.GetReward(rank).Value;
        Earn(prize);
        sponsor = Math.Max(sponsor, prize / career.SponsorDivision);
        careerLevel = Math.Max(careerLevel, career.Level);
        if (rank < Podium)
            podiums = Math.Max(podiums, Array.IndexOf(careers, career) + 1);
        if (rank == 0 && career == careers[^1])
            LastChampionshipWon = MathF.Min(LastChampionshipWon, hours);

        int PlacesOf(CompetitorData competitor) => rounds.Sum(round => Array.IndexOf(round.Table, competitor)); // points fall evenly with the place
    }

    private Contests.Outcome Play(EventInfo info, DifficultyCalculator difficulty)
    {
        Contests.Outcome outcome = contests.Decide(info, difficulty, Power, skill);
        hours += outcome.Seconds / 3600f;
        float prize = info.GetReward(outcome.Place).Value;
        Earn((int)(prize + sponsor * prize / info.GetReward(0).Value));
        if (outcome.Place == 0 && !wins.HasScore(info))
            wins.HighScores.Add(new HighScore(info, 0f, 1, won: true));
        if (VenuesOpened.Count < venues.Length && wins.IsLevelUnlocked(venues[VenuesOpened.Count]))
            VenuesOpened.Add(hours);

        if (outcome.ClosestWin <= 0.1f)
            PhotoFinish = MathF.Min(PhotoFinish, hours);
        if (outcome is { IsLastQualifier: true, Place: 0 })
            Underdog = MathF.Min(Underdog, hours);
        Deeds = Deeds.With(drives.DeedsIn(info, skill.Name, Power), outcome.Runs);
        drives.Wear(shopper.Truck, info, skill.Name, outcome.Runs);
        int before = shopper.Cash;
        shopper.Repair();
        repaired += before - shopper.Cash;
        if (!shopper.HasTools && repaired < shopper.RepairsThatPayForTools)
            EventsUntilToolsPay++;
        GoShopping();
        return outcome;
    }

    private void Earn(int cash)
    {
        shopper.Cash += cash;
        earned += cash;
    }

    private void GoShopping()
    {
        if (!shopper.HasProTruck)
            LongestWithNothingToBuy = MathF.Max(LongestWithNothingToBuy, hours - couldBuyAt);
        if (shopper.CanAffordSomething)
            couldBuyAt = hours;

        if (VenuesOpened.Count == venues.Length || hours - VenuesOpened[^1] < Patience)
            shopper.Spend();
        else if (
            shopper.TryPay(
                Info.ByType<LevelUnlockPassInfo>()
                    .First(pass => pass.GetLevelInfo() == venues[VenuesOpened.Count])
                    .BasePrice
            )
        )
        {
            VenuesOpened.Add(hours);
            PassesBought++;
        }

        if (shopper.Upgrades > 0)
            FirstUpgrade = MathF.Min(FirstUpgrade, hours);
        if (shopper.HasProTruck)
            ProTruck = MathF.Min(ProTruck, hours);
        if (shopper.HasEverything)
            Everything = MathF.Min(Everything, hours);
    }
}
