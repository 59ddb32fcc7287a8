/*
 * Checks how TrackReferee charges time for skipped parts of the course and for driving off the
 * track. A test starts a referee, moves the truck with Carry through points given as x and z, and
 * reads the totals in Penalties, OffTrackPenalties and LargestPenalty. The way out runs along x =
 * 0 and the way back along x = 30; the track reaches 5 m to either side unless a test changes it,
 * so x = -9 is 4 m off. A charge can stay pending until ApplyPendingPenalties, which the finish or
 * the test itself brings about.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Penalties for shortcuts and for driving off the track.</summary>
public sealed class RefereeTests : HairpinTest
{
    [Fact]
    public void CuttingTheHairpinCostsMoreTimeThanItSaves()
    {
        TrackReferee referee = StartReferee();
        Carry(Hairpin);
        Assert.Equal(0f, Penalties);
        Assert.False(referee.CheckReverseFinish(5));
        // The first referee goes before another starts on the same truck, so that only one of them
        // charges for the second run.
        referee.Destroy();

        referee = StartReferee();
        Carry(new(0f, 0f), new(0f, 70f), new(30f, 70f), new(30f, 40f));
        referee.ApplyPendingPenalties(); // as the finish does
        const float MetresSaved = 70f;
        Assert.InRange(Penalties, MetresSaved / Rules.AverageSpeed, 60f);
        // The truck has driven only 70 + 30 + 30 = 130 m, but progress is measured along the line,
        // where this place lies about 200 m from the start.
        Assert.InRange(referee.Tracker.CurrentProgress, 190f, 220f);
    }

    [Theory]
    [InlineData(20f, 70f, 50f)] // nearer to the way back, but not on it
    [InlineData(30f, 40f, 10f)] // behind the finish
    public void LeavingTheTrackWithoutGainCostsNoPenalty(float x, float from, float to)
    {
        StartReferee();
        Carry(new(0f, 0f), new(0f, from), new(x, from), new(x, to));
        Assert.Equal(0f, Penalties);
    }

    [Fact]
    public void DrivingOffTrackBeyondTheFinishCostsNoPenalty()
    {
        StartReferee();
        Carry(Hairpin[..^1]);
        // The truck is now 9 m from the middle of the way back, and so off the track for 48 m,
        // which would be far enough for a penalty before the finish.
        Carry(new(39f, 48f), new(39f, 0f));
        Assert.Equal(0f, Penalties);
    }

    [Fact]
    public void ALongShortcutIsPenalisedInSmallSteps()
    {
        StartReferee();
        Carry(new(0f, 0f), new(0f, 20f));
        Carry(new(30f, 90f), new(30f, 76f));
        float first = Penalties;
        Assert.InRange(first, 2f, 8f);
        // By the end of this leg 38 m of the way back are driven, against 14 before, so the total
        // should grow about 2.7 times while single charges stay small.
        Carry(new(30f, 76f), new(30f, 52f));
        Assert.InRange(Penalties, first * 1.5f, first * 4f);
        Assert.InRange(LargestPenalty, 2f, 8f);
    }

    /// <summary>
    /// Each row holds a name for the failure message, the points driven after (0, 20), and whether
    /// the finish counts. The last row comes to the line from the wrong side.
    /// </summary>
    public static TheoryData<string, Vector2[], bool> WaysToTheFinish =>
        new()
        {
            { "a long shortcut", [new(30f, 80f), new(30f, 40f)], true },
            { "one that ends right before the line", [new(24f, 60f), new(33f, 40f)], true },
            {
                "one past the line, and back over it",
                [new(30f, 90f), new(30f, 70f), new(42f, 55f), new(42f, 30f), new(30f, 30f), new(30f, 60f)],
                true
            },
            { "backwards, round the start", [new(0f, -20f), new(30f, -20f), new(30f, 70f)], false },
        };

    [Theory]
    [MemberData(nameof(WaysToTheFinish), DisableDiscoveryEnumeration = true)]
    public void AShortcutToTheFinishCountsButIsFullyPenalised(string name, Vector2[] way, bool isHome)
    {
        TrackReferee referee = StartReferee();
        var splits = new DragSplits(Line.SplitCount);
        // The manager is given the referee so that the finish can apply what is still pending; the
        // test does not do so itself.
        _ = new DragCheckpointManager(Line, Trial.Truck, new Timer(0f), splits, referee, null, 1, this);
        Carry(new(0f, 0f), new(0f, 20f));
        Carry(way);
        Assert.True(splits.DidNotFinish != isHome, name);
        // Turns the charge back into metres: seconds times the average speed, with the multiplier
        // taken out again.
        float paid = Penalties * Rules.AverageSpeed / Rules.SkipPenaltyMultiplier;
        if (isHome)
            Assert.InRange(paid, 165f, 190f); // metres from there to the line
    }

    /// <summary>
    /// On a course that winds inwards, each place is a little nearer to the middle than the last one.
    /// </summary>
    [Fact]
    public void CuttingAcrossTheMiddleGainsNoUnearnedProgress()
    {
        Vector2 middle = new(60f, 0f);
        // The nodes lie 15 degrees apart, from 0 to 300. None is marked as the finish, so the test
        // applies the pending penalties by hand.
        Line.Nodes = [.. Enumerable.Range(0, 21).Select(i => new TrackNode(At(i * 15f).MapXZ(), 5f, 5f))];
        Line.RegenerateTrack();
        TrackReferee referee = StartReferee();
        Carry(At(0f), At(15f), middle);
        // About 15.5 m to the second place and 58.5 m to the middle make 74 m, rounded up a
        // little. The middle is near to later parts of the course, but progress must not run ahead
        // of the metres driven.
        const float Driven = 76f;
        Assert.InRange(referee.Tracker.MaxProgress, 15f, Driven);
        Carry(middle, At(240f), At(300f));
        referee.ApplyPendingPenalties();
        // The 70 m are the rest of the drive: 36 m from the middle out to 240 degrees, and some 33
        // m straight on to 300.
        float saved = Line.Path.Length - Driven - 70f;
        Assert.InRange(Penalties, saved / Rules.AverageSpeed * Rules.SkipPenaltyMultiplier, 60f);

        // The radius shrinks by 1 m every 10 degrees, from 60 m at the start, which is (0, 0), to
        // 30 m at 300 degrees.
        Vector2 At(float degrees)
        {
            var (sine, cosine) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
            return middle + new Vector2(-cosine, sine) * (60f - degrees * 0.1f);
        }
    }

    [Theory]
    [InlineData(3f, false)]
    [InlineData(30f, true)]
    public void OnlyLongTripsOffTheTrackArePenalised(float metres, bool isPenalised)
    {
        StartReferee();
        Carry(new(0f, 0f), new(0f, 10f), new(-9f, 10f), new(-9f, 10f + metres), new(0f, 10f + metres));
        Assert.Equal(isPenalised, Penalties > 0f);
    }

    /// <summary>This track reaches 3 m to the left of its line, and 12 to the right.</summary>
    [Theory]
    [InlineData(9f, true)]
    [InlineData(-9f, false)]
    public void ATrackMayBeWiderOnOneSide(float aside, bool isOnTrack)
    {
        foreach (var node in Line.Nodes)
            (node.leftDist, node.rightDist) = (3f, 12f);
        Line.RegenerateTrack();
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), 1, this);
        StartReferee();
        Carry(new(aside, 1f), new(aside, 70f));
        Assert.Equal((isOnTrack, !isOnTrack), (Heard.Contains("split 0"), Penalties > 0f));
        // Off the track, the truck is set back 10 m from the 70 it had reached.
        Assert.Equal(isOnTrack ? 70f : 60f, Phases.Event.GetRespawnProgress(70f, Line, Trial.Truck));
    }

    [Fact]
    public void ShortTripsOffTheTrackAreForgivenIfFarEnoughApart()
    {
        StartReferee();
        // Each trip is 5 m long. Here 20 m on the track separate two trips; in the second round it
        // is only 2 m, and trips so close together no longer go free.
        Array.ForEach([5f, 30f, 55f], from => LeaveTrack(from, next: from + 25f));
        Assert.Equal(0f, Penalties);
        Array.ForEach([5f, 12f, 19f], from => LeaveTrack(from, next: from + 7f));
        Assert.True(Penalties > 0f);

        void LeaveTrack(float from, float next) =>
            Carry(new(0f, from), new(-9f, from), new(-9f, from + 5f), new(0f, from + 5f), new(0f, next));
    }

    /// <summary>The truck has been on the way back, and now drives on between the two.</summary>
    [Fact]
    public void AnAbandonedShortcutDoesNotExcuseDrivingOffTrack()
    {
        StartReferee();
        // At x = 26 the truck is within the way back, but it turns round. The last 35 m, at x = 9,
        // must then be charged as driving off the track, with nothing added for a skip.
        Carry(new(0f, 0f), new(0f, 60f), new(26f, 60f), new(9f, 60f), new(9f, 95f));
        Assert.InRange(OffTrackPenalties, 4f * Rules.OffTrackPenaltyMultiplier, 6f * Rules.OffTrackPenaltyMultiplier);
        Assert.Equal(OffTrackPenalties, Penalties);
    }

    [Fact]
    public void OffTrackPenaltiesAreReportedContinuously()
    {
        TrackReferee referee = StartReferee();
        Carry(new(0f, 0f), new(0f, 10f), new(-9f, 10f), new(-9f, 90f));
        float seconds = Penalties;
        Assert.InRange(seconds, 8f * Rules.OffTrackPenaltyMultiplier, 12f * Rules.OffTrackPenaltyMultiplier);
        // The total is at least 8 multipliers and a single charge at most 1.2, so there must be
        // seven charges or more.
        Assert.InRange(LargestPenalty, 0f, 1.2f * Rules.OffTrackPenaltyMultiplier);
        referee.ApplyPendingPenalties();
        Assert.Equal((seconds, seconds), (Penalties, OffTrackPenalties)); // no lump is left for the finish
    }

    [Fact]
    public void EachTripOffTheTrackIsAddedUpByItself()
    {
        TrackReferee referee = StartReferee();
        Carry(new(0f, 0f), new(0f, 10f), new(-9f, 10f), new(-9f, 50f));
        float first = Penalties;
        Assert.Equal((first, true), (referee.AlreadyPaid, first > LargestPenalty));
        Carry(new(-9f, 50f), new(0f, 50f), new(0f, 60f), new(-9f, 60f), new(-9f, 90f));
        // The 10 m back on the track end the first trip, so AlreadyPaid counts from zero again
        // while Penalties keeps the sum of both.
        Assert.Equal(Penalties - first, referee.AlreadyPaid, 0.001f);
    }

    [Fact]
    public void TheTrackerFindsTheTruckEvenWithoutASampleInRange()
    {
        // With a tolerance of only 0.1 m, the truck is mostly out of reach of a sample, and its
        // progress must still come out near the 20 m driven.
        var tracker = new TrackProgressTracker(Trial.Truck.Placement, Line, toleranceDistance: 0.1f, ignoreY: true);
        Carry(new(0f, 0f), new(0f, 20f));
        Assert.InRange(tracker.CurrentProgress, 18f, 21f);
    }
}
