/*
 * Checks the rules of the player's profile: money, trucks and their offers, garages, unlocked
 * levels and careers, sponsors, tools, deliveries and statistics, and how these map to the saved
 * records. The tests work on the Player of the base class and rely on its starting state, for
 * example that it has no tools and that only the first career is open. They change it through its
 * own methods and compare what it then reports. The last test finds members and counters by
 * reflection, so that new ones are checked without being listed here.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using UnlockMethod = FOZ.LevelUnlockPassData.UnlockMethod;

namespace FOZ.UnitTests;

public sealed class ProfileTests : GameTest
{
    /// <summary>
    /// Adding 1 to the largest long would wrap round to the smallest, so the sum has to stop at the
    /// end instead. A negative balance is allowed, as 100 - 130 = -30 shows.
    /// </summary>
    [Theory]
    [InlineData(long.MaxValue, 1, long.MaxValue)]
    [InlineData(long.MinValue, -1, long.MinValue)]
    [InlineData(100, -130, -30)]
    public void CashStopsAtTheEndsOfItsRange(long before, int amount, long after)
    {
        Player.Cash = before;
        Player.Add(amount);
        Assert.Equal((after, before), (Player.Cash, Player.CashPrevious));
    }

    [Theory]
    [InlineData(2, 1, 2)] // the selected truck moves up, and the selection with it
    [InlineData(0, 1, 0)]
    [InlineData(1, 1, 0)] // the selected one goes: the first is selected
    public void RemovingATruckKeepsTheSelectedOne(int selected, int removed, int expected)
    {
        // The largest garage, so that there is space for three trucks.
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Truck[] trucks = [GiveTruck(1), GiveTruck(2), GiveTruck(3)];
        Player.Trucks.SelectedIndex = selected;
        Player.Remove(trucks[removed]);
        // Compares the truck and not the index: with the third selected and the second removed,
        // the same truck is found one place further up.
        Assert.Same(trucks[expected], Player.Trucks.Selected);
        Assert.Equal(trucks.Where((_, index) => index != removed), Player.Trucks);
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(1.5f)] // a dealer's mark-up, as on starting trucks, is not paid again for the parts that were added
    public void AMendedWreckNeverSellsForMoreThanItCost(float markUp)
    {
        Truck truck = TruckGenerator.CreateFailsafeTruck(10_000);
        // Set before the outlay is summed up, so that the mark-up is part of what the truck costs.
        truck.PriceModifier = markUp;
        var block = DataInfo.ByType<BlockData>().MaxBy(part => part.Price)!;
        block.Wear = 1f;
        // Read while the block is worn and not yet in the truck, so the sum is what the two cost
        // when bought separately.
        int outlay = truck.Price + block.Price;
        truck.Add(block, select: false);
        // The repair is free here and not in the outlay, so the offer must stay within the
        // purchase prices alone even when all is as new.
        foreach (PartData part in truck.AllParts())
            part.Wear = 0f;
        Assert.InRange(truck.BestOffer, outlay / 2, outlay);
    }

    [Fact]
    public void OffersFollowWhatTheTruckIsWorth()
    {
        Truck truck = GiveTruck();
        int before = Player.Trucks.GetOffers(truck).GetCurrentOffer();
        truck.Add(DataInfo.ByType<BlockData>().MaxBy(part => part.Price)!, select: true);
        int improved = Player.Trucks.GetOffers(truck).GetCurrentOffer();
        // At least 1 more than before, since an offer that merely stayed the same would not follow
        // the better part.
        Assert.InRange(improved, before + 1, truck.BestOffer);
        foreach (PartData part in truck.AllParts())
            part.Wear = 1f;
        // Even a truck with nothing but worn-out parts must still fetch something.
        Assert.InRange(Player.Trucks.GetOffers(truck).GetCurrentOffer(), 1, truck.BestOffer);
    }

    [Fact]
    public void ALargerGarageKeepsTrucksAndOffersAndASmallerOneIsRefused()
    {
        var small = Player.Garage;
        var truck = GiveTruck();
        var offers = Player.Trucks.GetOffers(truck);
        float best = truck.BestOffer;
        // The current offer may lie up to 30% below the best one, with 2 of slack: for a best
        // offer of 10,000 it is between 6,998 and 10,000.
        Assert.InRange(offers.GetCurrentOffer(), 0.7f * best - 2f, best);
        // Fills the garage to its last space, so that the next truck must be refused.
        while (Player.Trucks.HasFreeSpace())
            GiveTruck();
        Assert.Throws<InvalidOperationException>(() => GiveTruck());

        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        // The same object and not just equal offers: moving to another garage must not draw new
        // ones for a truck that is already there.
        Assert.Same(offers, Player.Trucks.GetOffers(Player.Trucks[0]!));
        // An index below 0 wraps round to the last space. That is counted in spaces and not in
        // trucks, so it may be an empty one of the new garage.
        Player.Trucks.SelectedIndex = -1;
        Assert.Equal(Player.Trucks.Spaces - 1, Player.Trucks.SelectedIndex);
        Assert.Throws<NotSupportedException>(() => Player.UpgradeGarage(small));
    }

    [Fact]
    public void AirFreightCratesStopAtTheGaragesCapacity()
    {
        // 30 tries exceed the capacity up to garage level 12, which holds 2 * 12 + 5 = 29. The
        // tries that return false must not add to the total either.
        int delivered = Enumerable.Range(0, 30).Count(_ => Player.AddAirFreightCrate());
        Assert.Equal(Player.Garage.Info.Level * 2 + 5, delivered);
        Assert.Equal(delivered, Player.TotalMysteryBoxes);
    }

    [Fact]
    public void EndingASubscriptionRemovesOnlyItsOwnPasses()
    {
        // Put into an array at once, since the same query would find fewer levels after the
        // unlocks below.
        LevelInfo[] locked = [.. Info.ByType<LevelInfo>().Where(level => !Player.IsLevelUnlocked(level))];
        Player.AddLevelUnlock(locked[0], UnlockMethod.Purchase);
        // Bought twice on purpose: the last check expects a single pass, so a repeated purchase
        // must not leave a second one.
        Player.AddLevelUnlock(locked[0], UnlockMethod.Purchase);
        Player.AddLevelSubscription();
        Assert.All(locked, level => Assert.True(Player.IsLevelUnlocked(level)));
        Player.RemoveLevelSubscription();
        // Gathers the passes of all levels that were locked at first. Only the bought one may be
        // left, so the subscription must take back its pass there too without touching the
        // purchase.
        Assert.Equal([UnlockMethod.Purchase], locked.SelectMany(Player.GetLevelUnlocks));
    }

    /// <summary>
    /// Ranks count from 0, so 2 is the third place and the last one on the podium.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void APodiumOpensTheNextCareer(int rank, bool opens)
    {
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        Assert.Equal([careers[0]], careers.Where(Player.IsEventUnlocked));
        Player.HighScores.Submit(careers[0], 10f, rank, won: false);
        Assert.Equal(opens, Player.IsEventUnlocked(careers[1]));
    }

    [Fact]
    public void SponsorsPayForTheBestPlaceButNotForUnrewardedOnes()
    {
        // Takes a championship with a division above 0, because the expected reward is divided by
        // it.
        var championship = Info.ByType<CareerInfo>()
            .First(career => career is { IsChampionship: true, SponsorDivision: > 0 });
        // The first rank without a reward: with three rewards, ranks 0 to 2 are paid and rank 3 is
        // not.
        Player.HighScores.Submit(championship, 1f, championship.EventRewards.Length, won: false);
        Assert.Equal(0, Player.GetHighestSponsorReward());
        Player.HighScores.Submit(championship, 2f, 1, won: false);
        Assert.Equal(
            championship.EventRewards[1].Value / championship.SponsorDivision,
            Player.GetHighestSponsorReward()
        );
    }

    [Fact]
    public void AllToolsGiveTheWholeDiscount()
    {
        Assert.Equal(0f, Player.TotalRepairDiscount);
        // Goes through the tools twice, so that a discount counted again for a tool already owned
        // would push the sum beyond 0.8.
        foreach (var tool in DataInfo.ByType<ToolUpgradeData>().Concat(DataInfo.ByType<ToolUpgradeData>()))
            Player.AddToolUpgrade(tool);
        Assert.Equal(0.8f, Player.TotalRepairDiscount, 0.0001f);
    }

    [Fact]
    public void TrucksSometimesStayInTheYardButNeverFiveTimesInARow()
    {
        // For each place in the yard, the number of refreshes in a row that have left its truck
        // there.
        int[] stays = new int[Player.GetStoreTrucks().Length];
        int firstStays = 0,
            draws = 0;
        for (int round = 0; round < 300; round++)
        {
            var before = Player.GetStoreTrucks();
            Player.RefreshStoreTrucks();
            for (int i = 0; i < stays.Length; i++)
            {
                // Only places whose last refresh brought a new truck count as draws, so the share
                // below is the chance of a first stay. If a truck is kept, kept, replaced and
                // kept, the stays are 1, 2, 0, 1, which makes two draws and two first stays.
                if (stays[i] == 0)
                    draws++;
                stays[i] = ReferenceEquals(before[i], Player.GetStoreTruck(i)) ? stays[i] + 1 : 0;
                if (stays[i] == 1)
                    firstStays++;
                Assert.InRange(stays[i], 0, 4);
            }
        }
        // Roughly one in three; the range leaves room for chance over 300 rounds.
        Assert.InRange((float)firstStays / draws, 0.25f, 0.41f);
        Assert.All(Player.GenerateStoreTrucksFromSeeds(), Assert.NotNull);
    }

    [Fact]
    public void DeliveriesDuringAnAbsenceArriveOnlyOnce()
    {
        // Both deliveries are two days overdue. The first Return brings them and the second, run
        // right after it, must add nothing. A third one after the restart shows that the
        // deliveries and their times were saved.
        Player.TruckRefreshTime = Player.MysteryBoxRefreshTime = DateTime.UtcNow.AddDays(-2);
        (string Stock, int Crates) before = Return(),
            delivered = Return();
        Restart();
        Assert.Equal(delivered, Return());
        Assert.Equal(delivered, before);

        // Plays one visit to the garage: starts both refresh events, lets them run for a moment
        // and cancels them, so that they don't go on during the next visit. Trucks are compared by
        // seed, because a restart can't keep the same objects.
        static (string, int) Return()
        {
            // Fetched again at each visit, since the context may be another one after the restart.
            var times = Context.Current.Get<FirebaseServerPrefs>();
            var trucks = GameModeGarageBase.CreateStoreTruckRefreshEvent(times, Player, Saves);
            var crates = GameModeGarageBase.CreateMysteryBoxRefreshEvent(times, Player, Saves, () => null);
            EngineLoop.Advance(0.1f);
            trucks.Cancel();
            crates.Cancel();
            return (string.Join(' ', Player.GetStoreTrucks().Select(truck => truck.Seed)), Player.TotalMysteryBoxes);
        }
    }

    [Fact]
    public void OldSessionsAreForgottenButTheirTimeIsNot()
    {
        var data = new StatisticsData
        {
            TotalPlayTime = 500f,
            PlaySessions = [new(DateTime.UtcNow.AddDays(-9), 300f), new(DateTime.UtcNow.AddDays(-2), 200f)],
        };
        var statistics = new Statistics(data);
        statistics.AddPlayTime(60f);
        // The nine-day-old session goes and the new one is added, which leaves two. Its 300 s stay
        // in the total: 500 + 60 = 560.
        Assert.Equal((560f, 2), (statistics.TotalPlayTime, data.PlaySessions.Count));
        // One day back there are only the new 60 s; seven days back the 200 s from two days ago
        // are added.
        Assert.Equal((60f, 260f), (Since(days: 1), Since(days: 7)));
        // A period that reaches back to forgotten sessions can't be summed up, and must fail
        // rather than give too little.
        Assert.Throws<InvalidOperationException>(() => Since(days: 9));

        float Since(int days) => statistics.GetPlayTimeForPeriod(DateTime.UtcNow.AddDays(-days));
    }

    [Fact]
    public void LostDragRacesDoNotCountAsWins()
    {
        foreach (bool isWon in (bool[])[true, false, true, true])
            Player.Statistics.AddDragCompleted(isWon);
        Assert.Equal(
            (3, 4, 0.75f),
            (Player.Statistics.DragsWon, Player.Statistics.TotalDragsCompleted, Player.Statistics.DragWinPercentage)
        );
    }

    [Fact]
    public void EachMemberAndCounterMapsToItsOwnSavedValue()
    {
        ISaveable<StatisticsData> statistics = Player.Statistics;
        ISaveable<ProfileData> profile = Player;
        Assert.Equal(
            [],
            MismatchedMembers(statistics, statistics.GetData().Single())
                .Concat(MismatchedMembers(profile, profile.GetData().Single()))
        );

        // Neither does a counter count for another.
        var counted = new List<string>();
        // The record is read again after each call, so it has to be the one that the statistics
        // write to and not a copy.
        var record = statistics.GetData().Single();
        foreach (
            var count in typeof(Statistics)
                .GetMethods()
                .Where(static method => method.Name.StartsWith("Add", StringComparison.Ordinal))
        )
        {
            string[] before = Values();
            // Passes 1 for each parameter, converted to its type, so a bool becomes true.
            count.Invoke(
                statistics,
                [.. count.GetParameters().Select(static one => Convert.ChangeType(1, one.ParameterType, null))]
            );
            // Texts that are new since the call belong to members that changed; only their names
            // are kept.
            counted.Add(string.Join(' ', Values().Except(before).Select(static value => value.Split(' ')[0])));
        }
        // An empty entry is a counter that changed nothing, and two equal entries are counters
        // that change the same members.
        Assert.DoesNotContain("", counted);
        Assert.Distinct(counted);

        string[] Values() =>
            [
                .. RecordSample
                    .Members(typeof(StatisticsData))
                    .Select(member => $"{member.Name} {RecordSample.Tell(member.GetValue(record))}"),
            ];
    }

    /// <summary>
    /// The members that don't follow those of the same name in the record that is saved, or the other way round.
    /// </summary>
    private static IEnumerable<string> MismatchedMembers(object shown, object saved)
    {
        // Members without a counterpart of the same name and type are left out, as are types for
        // which no values are given below.
        foreach (var member in RecordSample.Members(saved.GetType()))
        {
            if (shown.GetType().GetProperty(member.Name) is not { } same || same.PropertyType != member.PropertyType)
                continue;
            // Two different values, so that a member which happens to hold one of them already, or
            // never changes, is still found out.
            object[] values = member.PropertyType switch
            {
                var type when type == typeof(bool) => [true, false],
                var type when type == typeof(int) => [1, 2],
                var type when type == typeof(float) => [1f, 2f],
                _ => [],
            };
            // Writing to the record must show in the property. The other way round is tried only
            // where the property can be set.
            if (
                values.Any(value =>
                    !Follows(member, saved, same, shown, value)
                    || same.CanWrite && !Follows(same, shown, member, saved, value)
                )
            )
                yield return member.Name;
        }

        // Sets one side and reads the other. The new value stays, so the objects are not as before
        // afterwards.
        static bool Follows(PropertyInfo changed, object owner, PropertyInfo other, object otherOwner, object value)
        {
            changed.SetValue(owner, value);
            return value.Equals(other.GetValue(otherOwner));
        }
    }
}
