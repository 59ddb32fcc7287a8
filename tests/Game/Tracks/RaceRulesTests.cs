/*
 * Checks the rules of a race on a small hairpin course: gates and splits, penalties for shortcuts
 * and for leaving the track, the guide line, mud gates and their scoring, and a computer-driven
 * truck. The constructor builds the truck and the line. Most rule tests then call StartReferee,
 * which puts the truck at the start, and move it along a plan with Carry, while driving tests let
 * the trial simulate it. Managers and referees report back through the two listener interfaces,
 * which collect names in heard and seconds in the penalty fields for the assertions. Nodes have to
 * be final before RegenerateTrack, and that has to run before the line is used.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Tracks;

/// <summary>Gates, referee, guide, poles and an opponent on a hairpin: 100 m out, 30 m to the right, and 100 m back.</summary>
public sealed class RaceRulesTests : GameTest, CheckpointManager.IListener, TrackReferee.IListener
{
    /// <summary>
    /// Places are x and z, seen from above. Index 1 becomes the split, 3 the checkpoint in the bend
    /// and 5 the finish; 6 is the run-out behind it. To the finish it is about 100 + 47 + 50 = 197
    /// m, with the bend taken as a half circle of 15 m radius.
    /// </summary>
    private static readonly Vector2[] hairpin = [new(0f, 0f), new(0f, 50f), new(0f, 100f), new(15f, 115f), new(30f, 100f), new(30f, 50f), new(30f, 0f)];

    private readonly Trial trial;
    private readonly RacingLine line;
    private readonly List<string> heard = [];
    /// <summary>
    /// penalties sums both kinds of penalty, and largestPenalty keeps the greatest single report,
    /// which shows whether a sum came in small parts or in one lump. offTrackPenalties is the share
    /// for leaving the track; the rest is for shortcuts.
    /// </summary>
    private float penalties, largestPenalty, offTrackPenalties;

    /// <summary>
    /// Expected penalties are worked out from these settings, so the tests follow when the speeds
    /// or multipliers in the data change.
    /// </summary>
    private static DragEventInfo Rules => Info.ByType<DragEventInfo>().First();

    public RaceRulesTests()
    {
        trial = new Trial(TestTrucks.Middling());
        line = new SceneObject("Line").AddComponent<RacingLine>();
        line.Nodes = Array.ConvertAll(hairpin, place => new TrackNode(place.MapXZ(), 5f, 5f) { normalizedTargetSpeed = 0.3f, lookAheadDistance = 8f });
        // A tangent comes from the nodes on both sides. At the ends the index is clamped, so node
        // 0 uses itself and node 1, and node 6 uses node 5 and itself.
        for (int i = 0; i < hairpin.Length; i++)
            line.Nodes[i].CalculateTangents(line.Nodes[Math.Max(i - 1, 0)].position, line.Nodes[Math.Min(i + 1, hairpin.Length - 1)].position);
        line.Nodes[1].isSplit = line.Nodes[3].isCheckpoint = line.Nodes[5].isFinishLine = true;
        line.InterpDist = 2f;
        // The path is built from the nodes and InterpDist, so this comes last. A test that moves
        // or widens nodes later has to call it again.
        line.RegenerateTrack();
    }

    /// <summary>
    /// The finish gate also counts as a split, so a lap has two, numbered on from lap to lap: 0 and
    /// 1, then 2 and 3. In the last lap "finish" comes before the split of the same gate.
    /// </summary>
    [Theory]
    [InlineData(0f, 1, 0f, "split 0, finish, split 1")]
    [InlineData(2f, 1, 4f, "split 0, finish, split 1")] // out along the right edge of the track, and back along the left one
    [InlineData(0f, 2, -4f, "split 0, split 1, split 2, finish, split 3")]
    [InlineData(2f, 2, 0f, "split 0, split 1, split 2, finish, split 3")]
    public void EachGateIsReportedOnceInEachLap(float gateDepth, int laps, float aside, string reports)
    {
        foreach (var node in line.Nodes) node.checkpointWidth = gateDepth;
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), laps, this);
        // Three laps are driven although only one or two count, so a gate that still reported
        // after the end would add to the list.
        for (int lap = 0; lap < 3; lap++) Carry(Array.ConvertAll(hairpin, place => place + new Vector2(aside, 0f)));
        Assert.Equal(reports, string.Join(", ", heard));
    }

    /// <summary>The other lane lies this far beside the finish, on either side. The hairpin crosses it towards its start.</summary>
    [Theory]
    [InlineData(13f, true)]
    [InlineData(-13f, true)]
    [InlineData(40f, false)] // across an arena
    [InlineData(-40f, false)]
    public void CrossingTheNextLanesFinishLineAlsoCounts(float apart, bool isHome)
    {
        Vector2 aside = new(-apart, 0f);
        var other = new SceneObject("Lane").AddComponent<RacingLine>();
        // The last three places of the hairpin, moved sideways, form a straight lane whose middle
        // node is the finish. With 13 it crosses at x = 17, with -13 at x = 43.
        other.Nodes = Array.ConvertAll(hairpin[4..], place => new TrackNode((place + aside).MapXZ(), 5f, 5f));
        for (int i = 0; i < 3; i++) other.Nodes[i].CalculateTangents(other.Nodes[Math.Max(i - 1, 0)].position, other.Nodes[Math.Min(i + 1, 2)].position);
        other.Nodes[1].isFinishLine = true;
        // The manager is not handed the other lane. It can only come across it through this spawn
        // in the scene, which therefore has to exist before the manager is made.
        new SceneObject("Start").AddComponent<DragLevelSpawn>().track = other;
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), 1, this);
        // Starts 10 m before the other finish and ends about 10 m behind it. The truck has not
        // passed the split at 50 m on the way out, so a finish counts without it.
        Carry(hairpin[5] + aside + new Vector2(0f, 10f), hairpin[5] + aside - new Vector2(0f, 10f));
        Assert.Equal(isHome, heard.Contains("finish"));
    }

    [Fact]
    public void SplitLightsTurnGreenOnceTheTruckHasPassed()
    {
        DragSplitsEntity[] posts = Array.ConvertAll([0, 1, 2, 3], _ =>
        {
            var post = new SceneObject("Post").AddComponent<DragSplitsEntity>();
            (post.yellowLights, post.greenLights) = ([new SceneObject("Yellow")], [new SceneObject("Green")]);
            return post;
        });
        // The first pair belongs to split 0 and the second to the finish, which is split 1.
        DragSplitsPair[] pairs = [new() { left = posts[0], right = posts[1] }, new() { left = posts[2], right = posts[3] }];
        var lights = new DragSplitLightController(new EventDragSplits { lights = pairs });
        _ = new DragCheckpointManager(line, trial.Truck, new Timer(0f), new DragSplits(2), StartReferee(), lights, 1, this);
        var shown = new List<string> { Lit() };
        // Ends just short of (0, 100), past the split at 50 m but with the whole bend and the
        // finish still ahead, so only the first pair may change.
        Carry(hairpin[..3]);
        shown.Add(Lit());
        Carry(hairpin[2..]);
        shown.Add(Lit());
        Assert.Equal(["Yellow Yellow Yellow Yellow", "Green Green Yellow Yellow", "Green Green Green Green"], shown);

        // Lists the names of the lamps that are on, post by post, so a post that showed both
        // colours or none would change the text.
        string Lit() => string.Join(' ', posts.SelectMany(post => post.yellowLights.Concat(post.greenLights)).Where(lamp => lamp!.Active).Select(lamp => lamp!.Name));
    }

    /// <summary>The lane reaches 5 m to either side.</summary>
    [Fact]
    public void DebrisFromEarlierRacesIsClearedFromTheMiddleOfTheLane()
    {
        var start = new SceneObject("Start").AddComponent<DragLevelSpawn>();
        start.track = line;
        // Five pieces of debris and one whole thing lie in a row across the lane. The last shares
        // its place with the first, so only being whole can save it.
        PhysicsBody[] things = Array.ConvertAll([0f, -1f, 1f, 4f, -4f, 0f], aside =>
        {
            var thing = new SceneObject("Thing").AddComponent<PhysicsBody>();
            thing.Placement.Position = new Vector3(aside, 0.5f, 40f);
            return thing;
        });
        foreach (var broken in things[..^1]) broken.SceneObject.AddComponent<Destructable.Debris>();
        var driver = new PlayerCompetitorData(TestTrucks.Middling(), 0);
        // Creating the lane is what clears it, so the things have to be in the scene before this
        // line.
        var lane = new DragLane(new Phases.DragEntrant(driver, trial.Truck, start, 0), Rules, new Timer(0f), this, null);
        // Debris up to 1 m from the line is gone, while that at 4 m stays although it is still on
        // the lane.
        Assert.Equal([false, false, false, true, true, true], things.Select(thing => thing.SceneObject.Active)); // the last is whole
        lane.Destroy();
    }

    [Fact]
    public void CuttingTheHairpinCostsMoreTimeThanItSaves()
    {
        TrackReferee referee = StartReferee();
        Carry(hairpin);
        Assert.Equal(0f, penalties);
        Assert.False(referee.CheckReverseFinish(5));
        // The old referee must go before the next one is made, or both would report the same
        // shortcut and the sum would double.
        referee.Destroy();

        referee = StartReferee();
        // Crossing at z = 70 replaces about 30 + 47 + 30 = 107 m by 30 m and so saves about 77.
        Carry(new(0f, 0f), new(0f, 70f), new(30f, 70f), new(30f, 40f));
        // Part of a penalty can still be held back by the referee, so the sum is complete only
        // after this call.
        referee.ApplyPendingPenalties(); // as the finish does
        const float MetresSaved = 70f;
        // The lower bound is the time that the saved metres would have taken at average speed; 70
        // leaves some room below the 77 worked out above.
        Assert.InRange(penalties, MetresSaved / Rules.AverageSpeed, 60f);
        // The end of the way at (30, 40) lies about 100 + 47 + 60 = 207 m along the line, so the
        // shortcut has been accepted as progress.
        Assert.InRange(referee.Tracker.CurrentProgress, 190f, 220f);
    }

    /// <summary>
    /// In the first case the truck stays 10 m from the way back, whose track is only 5 m wide on
    /// that side. In the second it joins that track at z = 40, beyond the finish at z = 50, so
    /// there is nothing to gain.
    /// </summary>
    [Theory]
    [InlineData(20f, 70f, 50f)] // nearer to the way back, but not on it
    [InlineData(30f, 40f, 10f)] // behind the finish
    public void LeavingTheTrackWithoutGainCostsNoPenalty(float x, float from, float to)
    {
        StartReferee();
        Carry(new(0f, 0f), new(0f, from), new(x, from), new(x, to));
        Assert.Equal(0f, penalties);
    }

    [Fact]
    public void DrivingOffTrackBeyondTheFinishCostsNoPenalty()
    {
        StartReferee();
        Carry(hairpin[..^1]);
        // The truck goes on 2 m past the finish and 9 m beside the line, which is 4 m off the
        // track, and stays out there for 48 m.
        Carry(new(39f, 48f), new(39f, 0f));
        Assert.Equal(0f, penalties);
    }

    [Fact]
    public void ALongShortcutIsPenalisedInSmallSteps()
    {
        StartReferee();
        Carry(new(0f, 0f), new(0f, 20f));
        // The truck leaps from (0, 20) to the way back with no steps between, and drives 14 m
        // there.
        Carry(new(30f, 90f), new(30f, 76f));
        float first = penalties;
        Assert.InRange(first, 2f, 8f);
        Carry(new(30f, 76f), new(30f, 52f));
        // After 14 + 24 = 38 m on the way back the sum should have grown about 2.7 times. The
        // penalty is thus paid bit by bit while driving, and not as a whole on arrival.
        Assert.InRange(penalties, first * 1.5f, first * 4f);
        Assert.InRange(largestPenalty, 2f, 8f);
    }

    /// <summary>
    /// A way starts after a leap from (0, 20). The second is off the track at first and enters it
    /// at about z = 58, only 8 m before the line. The third passes the finish 12 m to its side and
    /// then crosses it in the wrong direction, which still counts as home. The last also crosses it
    /// that way, but comes round the start and must not count.
    /// </summary>
    public static TheoryData<string, Vector2[], bool> WaysToTheFinish => new()
    {
        { "a long shortcut", [new(30f, 80f), new(30f, 40f)], true },
        { "one that ends right before the line", [new(24f, 60f), new(33f, 40f)], true },
        { "one past the line, and back over it", [new(30f, 90f), new(30f, 70f), new(42f, 55f), new(42f, 30f), new(30f, 30f), new(30f, 60f)], true },
        { "backwards, round the start", [new(0f, -20f), new(30f, -20f), new(30f, 70f)], false },
    };

    /// <summary>
    /// The cases are enumerated only when the tests run, so the arrays of Vector2 need not be
    /// serialised while tests are discovered.
    /// </summary>
    [Theory]
    [MemberData(nameof(WaysToTheFinish), DisableDiscoveryEnumeration = true)]
    public void AShortcutToTheFinishCountsButIsFullyPenalised(string name, Vector2[] way, bool isHome)
    {
        TrackReferee referee = StartReferee();
        var splits = new DragSplits(line.SplitCount);
        _ = new DragCheckpointManager(line, trial.Truck, new Timer(0f), splits, referee, null, 1, this);
        Carry(new(0f, 0f), new(0f, 20f));
        Carry(way);
        Assert.True(splits.DidNotFinish != isHome, name);
        // Turns seconds back into metres, as a shortcut costs metres / AverageSpeed *
        // SkipPenaltyMultiplier. From (0, 20) to the finish it is about 80 + 47 + 50 = 177 m,
        // within the range below. Pending penalties are not applied by hand here, so the finish
        // itself has to do that.
        float paid = penalties * Rules.AverageSpeed / Rules.SkipPenaltyMultiplier;
        if (isHome) Assert.InRange(paid, 165f, 190f); // metres from there to the line
    }

    /// <summary>On a course that winds inwards, each place is a little nearer to the middle than the last one.</summary>
    [Fact]
    public void CuttingAcrossTheMiddleGainsNoUnearnedProgress()
    {
        Vector2 middle = new(60f, 0f);
        // The 21 nodes stand 15 degrees apart and cover 300 degrees, while the radius shrinks from
        // 60 to 30 m. They replace the hairpin along with its split and finish.
        line.Nodes = [.. Enumerable.Range(0, 21).Select(i => new TrackNode(At(i * 15f).MapXZ(), 5f, 5f))];
        line.RegenerateTrack();
        TrackReferee referee = StartReferee();
        Carry(At(0f), At(15f), middle);
        // About 15.5 m to the second place and 58.5 m to the middle make 74, rounded up a little.
        // Progress may not exceed what was really driven, though all parts of the course are about
        // equally near from the middle.
        const float Driven = 76f;
        Assert.InRange(referee.Tracker.MaxProgress, 15f, Driven);
        Carry(middle, At(240f), At(300f));
        referee.ApplyPendingPenalties();
        // The 70 are the way out of the middle: 36 m to the place at 240 degrees and a chord of
        // about 33 m to the one at 300.
        float saved = line.Path.Length - Driven - 70f;
        Assert.InRange(penalties, saved / Rules.AverageSpeed * Rules.SkipPenaltyMultiplier, 60f);

        Vector2 At(float degrees)
        {
            var (sine, cosine) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
            // At 0 degrees this gives (0, 0), the usual start, and at 90 degrees (60, 51), so the
            // course sets off along +Z and bends to the right.
            return middle + new Vector2(-cosine, sine) * (60f - degrees * 0.1f);
        }
    }

    [Theory]
    [InlineData(3f, false)]
    [InlineData(30f, true)]
    public void OnlyLongTripsOffTheTrackArePenalised(float metres, bool isPenalised)
    {
        StartReferee();
        // The track ends 5 m from the line, so going out to 9 m and back adds 4 m off the track at
        // either end: 11 m in all for the short trip, 38 m for the long one.
        Carry(new(0f, 0f), new(0f, 10f), new(-9f, 10f), new(-9f, 10f + metres), new(0f, 10f + metres));
        Assert.Equal(isPenalised, penalties > 0f);
    }

    /// <summary>This track reaches 3 m to the left of its line, and 12 to the right.</summary>
    [Theory]
    [InlineData(9f, true)]
    [InlineData(-9f, false)]
    public void ATrackMayBeWiderOnOneSide(float aside, bool isOnTrack)
    {
        foreach (var node in line.Nodes) (node.leftDist, node.rightDist) = (3f, 12f);
        line.RegenerateTrack();
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), 1, this);
        StartReferee();
        // The whole drive stays 9 m to one side. On the right that is within the 12 m of track; on
        // the left it is 6 m beyond the edge, so the split is not counted and a penalty is due
        // instead.
        Carry(new(aside, 1f), new(aside, 70f));
        Assert.Equal((isOnTrack, !isOnTrack), (heard.Contains("split 0"), penalties > 0f));
        // Depends on where the truck is now: on the track it may go on from 70 m, off it the place
        // is 10 m further back.
        Assert.Equal(isOnTrack ? 70f : 60f, Phases.Event.GetRespawnProgress(70f, line, trial.Truck));
    }

    [Fact]
    public void ShortTripsOffTheTrackAreForgivenIfFarEnoughApart()
    {
        StartReferee();
        // A trip is about 4 + 5 + 4 = 13 m off the track, and here 20 m on the line follow it.
        Array.ForEach([5f, 30f, 55f], from => LeaveTrack(from, next: from + 25f));
        Assert.Equal(0f, penalties);
        // The same trips again, but with only 2 m on the line between them, so they are added up
        // and no longer forgiven.
        Array.ForEach([5f, 12f, 19f], from => LeaveTrack(from, next: from + 7f));
        Assert.True(penalties > 0f);

        void LeaveTrack(float from, float next) => Carry(new(0f, from), new(-9f, from), new(-9f, from + 5f), new(0f, from + 5f), new(0f, next));
    }

    /// <summary>The truck has been on the way back, and now drives on between the two.</summary>
    [Fact]
    public void AnAbandonedShortcutDoesNotExcuseDrivingOffTrack()
    {
        StartReferee();
        // At (26, 60) the truck is on the way back, then it turns round and drives 35 m at x = 9,
        // between the two tracks that end at x = 5 and begin at x = 25.
        Carry(new(0f, 0f), new(0f, 60f), new(26f, 60f), new(9f, 60f), new(9f, 95f));
        Assert.InRange(offTrackPenalties, 4f * Rules.OffTrackPenaltyMultiplier, 6f * Rules.OffTrackPenaltyMultiplier);
        // Equal sums mean that nothing was charged for the shortcut that was given up.
        Assert.Equal(offTrackPenalties, penalties);
    }

    [Fact]
    public void OffTrackPenaltiesAreReportedContinuously()
    {
        TrackReferee referee = StartReferee();
        Carry(new(0f, 0f), new(0f, 10f), new(-9f, 10f), new(-9f, 90f));
        float seconds = penalties;
        Assert.InRange(seconds, 8f * Rules.OffTrackPenaltyMultiplier, 12f * Rules.OffTrackPenaltyMultiplier);
        // With at least 8 multipliers in the sum and at most 1.2 in one report, there must have
        // been seven reports or more.
        Assert.InRange(largestPenalty, 0f, 1.2f * Rules.OffTrackPenaltyMultiplier);
        referee.ApplyPendingPenalties();
        Assert.Equal((seconds, seconds), (penalties, offTrackPenalties)); // no lump is left for the finish
    }

    [Fact]
    public void TheTrackerFindsTheTruckEvenWithoutASampleInRange()
    {
        // Samples lie 2 m apart on the line and the tolerance is 0.1 m, so at most half-metre
        // steps the truck has none in range and the tracker must find its place another way.
        var tracker = new TrackProgressTracker(trial.Truck.Placement, line, toleranceDistance: 0.1f, ignoreY: true);
        Carry(new(0f, 0f), new(0f, 20f));
        Assert.InRange(tracker.CurrentProgress, 18f, 21f);
    }

    [Fact]
    public void TheGuideLineLeadsTheTruckBackOntoTheCourse()
    {
        var band = new WaypointRenderer(line.GetPreFinishLinePath(false), 0.6f, 1.5f, 1f, new LevelGround(), loop: false);
        // The band starts invisible and gains half its strength in a second, so it is at full
        // strength after the 2.5 s below.
        var manager = new LineManager(band, null, StartReferee().Tracker, trial.Truck.Placement);
        Assert.Equal(0f, Strength(), 0.05f);
        EngineLoop.Advance(1f);
        Assert.Equal(0.5f, Strength(), 0.05f);
        EngineLoop.Advance(1.5f);
        Assert.Equal(1f, Strength());
        Carry(new(0f, 0f), new(-12f, 20f));
        // The truck is at about z = 20 and 12 m beside the line. The target is on the line, 8 m
        // further along, which is the look-ahead distance of the nodes.
        Assert.InRange(Vector3.Distance(new Vector3(0f, 0f, 28f), manager.TargetPosition), 0f, 1.5f);
        // The band is drawn only part of the way, to about 60 m ahead of the truck, and so ends
        // well before the bend at z = 115.
        Assert.InRange(band.GetComponent<MeshHolder>()!.SharedMesh!.Bounds.Max.Z, 75f, 85f);
        Carry(new(0f, 20f), new(0f, 60f), new(0f, 25f));
        Assert.InRange(manager.TargetPosition.Z, 25f, 33f); // from where the truck is, not from where it has been
        // Update is meant to run in every frame, so it must not leave any garbage behind. The
        // count is for this thread only.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) manager.Update();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Builds the band anew for its whole path, so it now reaches across to the way back at x =
        // 30.
        band.RegenerateTrack();
        Assert.InRange(band.GetComponent<MeshHolder>()!.SharedMesh!.Bounds.Max.X, 29f, 33f);

        float Strength() => band.GetComponent<MeshRenderer>()!.Material!.Values.GetFloat("_Alpha");
    }

    [Fact]
    public void GatesStandInMudButNotInJumpsAndCountOnce()
    {
        // Cuts the course down to a straight of 70 m, so that no bend affects where gates stand.
        line.Nodes = [.. line.Nodes[..2], new TrackNode(new Vector3(0f, 0f, 70f), 5f, 5f)];
        line.Nodes[1].CalculateTangents(line.Nodes[0].position, line.Nodes[2].position);
        line.RegenerateTrack();
        trial.AddMud(21f, 60);
        float[] open = Array.ConvertAll(PlaceGates(), gate => MathF.Round(gate.DistanceAlongPath));
        Assert.Equal([20f, 30f, 40f, 50f, 60f, 70f], open);

        line.Nodes[1].isJumpStart = true;
        // The first set has to be gone at once, or its gates would still stand in the truck's way
        // beside the new ones.
        foreach (var gate in SceneObject.FindAll<MudBoggingGate>()) EngineObject.DestroyNow(gate.SceneObject);
        MudBoggingGate[] gates = PlaceGates();
        // The node at 50 m now starts a jump, and no end is marked. The gates at 60 and 70 m must
        // therefore be missing.
        Assert.All(gates, gate => Assert.InRange(gate.DistanceAlongPath, 19f, 50.1f));
        gates[0].AddListener(new GateListener(heard));
        // Stops past the first gate at 20 m and before the next one at 30 m, so one entry and one
        // exit are to be heard.
        trial.Drive(10f, () => trial.HoldSpeed(8f), () => trial.Position.Z > 26f);
        Assert.Equal(["in", "out"], heard);
    }

    /// <summary>A jump leads from 30 to 46 m. Mud lies before it, in it and behind it, and across the line where that turns.</summary>
    [Fact]
    public void MudGatesFitATruckAndNeverDirectlyFollowALanding()
    {
        TrackNode[] jump = [new(new Vector3(0f, 0f, 30f), 5f, 5f), new(new Vector3(0f, 0f, 46f), 5f, 5f)];
        // The two ends of the jump take the place of the node at 50 m. Their tangents are worked
        // out below because the nodes on both sides of them have changed.
        line.Nodes = [line.Nodes[0], .. jump, .. line.Nodes[2..]];
        for (int i = 1; i < 3; i++) line.Nodes[i].CalculateTangents(line.Nodes[i - 1].position, line.Nodes[i + 1].position);
        line.Nodes[1].isJumpStart = line.Nodes[2].isJumpEnd = true;
        line.RegenerateTrack();
        trial.AddMud(5f, 4);
        trial.AddMud(21f, 30);
        trial.AddMud(66f, 41);
        MudBoggingGate[] gates = PlaceGates();
        // No gate stands between 30 and 46 m, where the jump is, nor soon after the landing,
        // though mud lies there as well: the next one follows at 67 m.
        Assert.Equal([7f, 27f, 67f, 77f, 87f, 97f, 107f], gates.Select(gate => MathF.Round(gate.DistanceAlongPath)));
        float[] widths = Array.ConvertAll(gates, gate =>
        {
            MudBoggingPole[] poles = gate.GetComponentsInChildren<MudBoggingPole>();
            // Trucks come along +Z, so a pole that faces them looks towards -Z. Gates near the
            // bend are turned with the line, which is why values up to -0.4 are allowed.
            Assert.All(poles, pole => Assert.InRange(pole.Placement.Forward.Z, -1.01f, -0.4f)); // they face oncoming trucks
            return Vector3.Distance(poles[0].Placement.Position, poles[1].Placement.Position);
        });
        Assert.All(widths[..3], width => Assert.Equal(9f, width, 0.1f)); // 8 m between two poles of 1 m
        Assert.InRange(widths[^1], 9.5f, 12f); // where a truck's tail swings out
    }

    /// <summary>The mud reaches 6 m to either side of the start; the line passes it 9 m away, and the track reaches further to one side.</summary>
    [Theory]
    [InlineData(9f, 12f, 2f, 1)]
    [InlineData(9f, 2f, 12f, 0)]
    [InlineData(-9f, 2f, 12f, 1)]
    public void MudBelongsToACourseWhereItsTrackReachesIt(float x, float left, float right, int patches)
    {
        line.Nodes = [new TrackNode(new Vector3(x, 0f, 0f), left, right), new TrackNode(new Vector3(x, 0f, 60f), left, right)];
        foreach (var node in line.Nodes) node.CalculateTangents(line.Nodes[0].position, line.Nodes[1].position);
        line.RegenerateTrack();
        trial.AddMud(21f, 20);
        // With the line at x = 9 and 12 m of track to its left, the track reaches x = -3 and so
        // meets the mud, which ends at x = 6. With 2 m it stops at x = 7 and misses it. The third
        // case mirrors the first.
        Assert.Equal(patches, TrackMudUtility.GetMudPatchRanges(SceneObject.FindAll<Mud>(), line).Count);
    }

    [Fact]
    public void ConsecutiveGatesPayMoreUntilAPoleFalls()
    {
        line.Nodes = [.. line.Nodes[..2], new TrackNode(new Vector3(0f, 0f, 100f), 5f, 5f)];
        line.Nodes[1].CalculateTangents(line.Nodes[0].position, line.Nodes[2].position);
        line.RegenerateTrack();
        trial.AddMud(21f, 60);
        MudBoggingGate[] gates = PlaceGates();
        var listener = new ScoreListener();
        var scorer = new MudBoggingScorer(trial.Truck, gates, StartReferee(), listener);
        // At 46 m the gates at 20, 30 and 40 m have been passed, and the one at 50 m, number 3, is
        // next.
        Assert.True(trial.Drive(20f, () => trial.HoldSpeed(8f), () => trial.Position.Z > 46f));
        Break(3, pole: 0);
        Assert.True(trial.Drive(20f, () => trial.HoldSpeed(8f), () => trial.Position.Z > 66f));
        Break(5, pole: 1);
        Assert.True(trial.Drive(20f, () => trial.HoldSpeed(8f), () => trial.Position.Z > 86f));
        int gate = Config.Get<MudBoggingConfig>().GatePassScore;
        // The gates pay 1, 2, 3, 1 and 1 times the score. Gates 3 and 5 lose a pole before the
        // truck arrives and earn nothing, and either loss sets the multiplier back to one.
        Assert.Equal([gate, 3 * gate, 6 * gate, 7 * gate, 8 * gate], listener.Totals);
        Assert.Equal((8 * gate, 5, 2), (scorer.TotalScore, scorer.GatesPassed, scorer.PolesDestroyed));
        scorer.Destroy();

        // Raises the collision event itself, so a pole falls for the scorer at an exact moment
        // without the truck having to hit it.
        void Break(int index, int pole) => Destructable.OnCollision.Invoke(gates[index].GetComponentsInChildren<MudBoggingPole>()[pole], default!);
    }

    /// <param name="index">The number of the gate. The truck is on its way to the first.</param>
    [Theory]
    [InlineData(0, 1f, GatePassTrick.GateState.passed)]
    [InlineData(0, -1f, GatePassTrick.GateState.cancelled)]
    [InlineData(2, 1f, GatePassTrick.GateState.tooFar)]
    public void OnlyDrivingThroughTheNextGateCountsAsPassingIt(int index, float way, GatePassTrick.GateState state)
    {
        trial.AddMud(21f, 60);
        MudBoggingGate gate = PlaceGates()[index];
        var trick = new GatePassTrick(trial.Truck, [gate], StartReferee());
        // Brings the truck, and with it the referee's tracker, to just before the first gate at 20
        // m. Gate 2 is then about 20 m away, with another one in between.
        Carry(new(0f, 0f), new(0f, 18f));
        trial.Truck.SetRolling(5f);
        // The gate's events are called directly, so only the direction of rolling at entry and at
        // exit decides. Entering forwards and leaving backwards means that the truck has backed
        // out.
        trick.OnGateEnterd(gate, trial.Truck);
        trial.Truck.SetRolling(5f * way);
        trick.OnGateExit(gate, trial.Truck);
        // Only a gate that was passed is closed. After the other outcomes it stays open, so it can
        // still be tried.
        Assert.Equal((state, state != GatePassTrick.GateState.passed), (trick.State, gate.IsOpen));
    }

    [Fact]
    public void BackingOutOfAGateResetsTheMultiplier()
    {
        trial.AddMud(21f, 60);
        MudBoggingGate gate = PlaceGates()[0];
        var scorer = new MudBoggingScorer(trial.Truck, [gate], StartReferee(), new ScoreListener()) { ScoreMultiplier = 4f };
        Carry(new(0f, 0f), new(0f, 18f));
        EngineLoop.Advance(1f);
        foreach (float speed in (float[])[5f, -5f])
        {
            trial.Truck.SetRolling(speed);
            // All tricks of the scorer are told, as any of them may act on the event.
            foreach (var trick in scorer.All)
                if (speed > 0f) trick.OnGateEnterd(gate, trial.Truck);
                else trick.OnGateExit(gate, trial.Truck);
            // The multiplier is read after a frame, so that the scorer has had a chance to take up
            // what its tricks have noticed.
            EngineLoop.Frame(0.1);
            Assert.Equal(speed > 0f ? 4f : 1f, scorer.ScoreMultiplier);
        }
        scorer.Destroy();
    }

    /// <summary>Gates lie 10 m apart from 20 m on, and the second one has been passed.</summary>
    [Fact]
    public void TheCrowdGroansOncePerRowOfMissedGates()
    {
        trial.AddMud(21f, 60);
        MudBoggingGate[] gates = PlaceGates();
        var watch = new GateWatch(gates);
        var groans = new List<int>();
        for (int progress = 0; progress < 90; progress++)
        {
            // Closes the gate at 30 m shortly after its place, as if the truck had driven through
            // it.
            if (progress == 32) gates[1].DeactivateGate();
            if (watch.IsDisappointed(progress)) groans.Add(progress);
        }
        // The gate at 20 m is missed, which shows at 30. Passing the next one ends that row. The
        // gate at 40 m is missed again, which shows at 50, and the misses after it belong to the
        // same row and stay silent.
        Assert.Equal([30, 50], groans);
    }

    [Fact]
    public void RutsAreSunkIntoTheMudWithoutChangingTheirSettings()
    {
        trial.AddMud(10f, 40);
        EnterMainThread();
        Mesh mud = SceneObject.FindFirst<Mud>()!.GetComponent<MeshHolder>()!.Mesh!;
        // This has to be a copy, since the ruts are pressed into the positions of this very mesh.
        Vector3[] before = [.. mud.Positions];
        var settings = new RandomizedMudRutSettings { TrackWidthPercentage = 0.3f };
        var pressing = RandomizedMudRutGenerator.GenerateRuts(2, applyChanges: true, new Seed(1), [line], 0.2f, 2.7f, null, [settings]);
        // The ruts are made by a task, so the game has to run on until it has ended; only then can
        // the mesh be compared.
        RunUntil(() => pressing.IsCompleted);
        Assert.True(pressing.IsCompletedSuccessfully);
        // Counts the points that sank by more than 0.1 m. There must be enough of them to form
        // ruts, but no more than half of the mud may go down.
        Assert.InRange(mud.Positions.Zip(before).Count(point => point.Second.Y - point.First.Y > 0.1f), 50, before.Length / 2);
        Assert.Equal(2f, settings.RutSeperation);
    }

    [Theory]
    [InlineData(0f, 0f, 0)]
    [InlineData(180f, 0f, 0)] // facing the wrong way
    [InlineData(0f, 180f, 1)] // on its roof
    public void AnOpponentReachesTheFinishFromAnyStartingPose(float heading, float roll, int respawns)
    {
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), 1, this);
        // StartReferee has put the truck at the origin, which the distance check below relies on.
        var driver = MakeDriver(StartReferee().Tracker);
        trial.Drive(1f, () => { });
        Assert.InRange(trial.Position.Length(), 0f, 0.5f); // it waits until it is switched on
        trial.Truck.Placement.SetPose(Vector3.UnitY * (roll > 0f ? 3.4f : 0f), Rotations.Euler(0f, heading, roll));
        driver.IsEnabled = true;
        Assert.True(trial.Drive(60f, () => { }, () => heard.Contains("finish")), $"It is at {trial.Position}, in {driver.CurrentState}.");
        // Only the truck on its roof needs to be put back. One that faces the wrong way has to
        // turn round by itself.
        Assert.Equal(respawns, driver.RespawnCount);
    }

    [Theory]
    [InlineData(50f)]
    [InlineData(-50f)]
    public void AnOpponentReversingFromAWallTurnsTowardsTheCourse(float heading)
    {
        var driver = MakeDriver(StartReferee().Tracker);
        trial.Truck.RespawnFlat(new Vector3(0f, 0f, 20f), Rotations.About(Vector3.UnitY, heading).Rotate(Vector3.UnitZ));
        var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
        wall.Size = new Vector3(12f, 8f, 1f);
        wall.Placement.SetPose(trial.Position + trial.Truck.Placement.Forward * 5f, trial.Truck.Placement.Rotation);
        driver.IsEnabled = true;
        Assert.True(trial.Drive(15f, () => { }, () => driver.CurrentState is VehicleStates.Reverse), $"He is in {driver.CurrentState}.");
        float before = trial.Truck.Placement.Forward.Z;
        trial.Drive(10f, () => { }, () => driver.CurrentState is not VehicleStates.Reverse);
        // The nose must have come at least 0.1 nearer to +Z, the direction of the course at this
        // place. From the 0.64 of a 50 degree heading, that would be 0.74 or more.
        Assert.InRange(trial.Truck.Placement.Forward.Z, before + 0.1f, 1f);
    }

    [Fact]
    public void AnOpponentPushedAheadReturnsWithoutAPenalty()
    {
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), 1, this);
        TrackReferee referee = StartReferee();
        var driver = new AIVehicleController(trial.Truck, TestTrucks.Middling(), line, referee.Tracker, Info.ByType<DriverTraitInfo>().First())
        {
            Referee = referee, IsEnabled = true,
        };
        Assert.True(trial.Drive(20f, () => { }, () => trial.Position.Z > 65f));
        trial.Truck.RespawnFlat(new Vector3(26f, 0f, 65f), -Vector3.UnitZ);
        Assert.True(trial.Drive(60f, () => { }, () => heard.Contains("finish")), $"It is at {trial.Position}, in {driver.CurrentState}.");
        // The course is finished after exactly one respawn. Had the driver kept the ground gained
        // by the push, the referee would have charged a shortcut.
        Assert.Equal((1, 0f), (driver.RespawnCount, penalties));
    }

    /// <summary>The first split lies 50 m from the start. Before it, the truck has passed none.</summary>
    [Theory]
    [InlineData(20f, 100f, 2, false)]
    [InlineData(70f, 100f, 2, false)]
    [InlineData(20f, 15f, 1, false)] // the time is up before the finish
    [InlineData(20f, 100f, 0, true)]
    public void AnUnfinishedRunGetsEstimatedSplitTimes(float progress, float available, int splitsReached, bool isWreck)
    {
        const float Speed = 10f, Elapsed = 9f, FirstSplit = 6f;
        var gates = new CheckpointManager(line, trial.Truck, new Timer(0f));
        var splits = new DragSplits(2);
        // At 70 m the first split has really been passed, so its time of 6 s is registered and
        // must not be replaced by an estimate.
        if (progress > 50f) splits.RegisterCheckpoint(0, FirstSplit);
        // With all four wheels broken the truck could not have gone on, so no split may be
        // estimated for it.
        if (isWreck) Array.ForEach([0, 1, 2, 3], trial.Truck.BreakWheel);
        EventScoring.GenerateRemainingDragSplit(trial.Truck, splits, line, gates, progress, Elapsed, available, Speed);
        Assert.Equal(splitsReached, splits.NextSplitIndex);
        if (splitsReached == 0) return;
        // From 20 m at 10 m/s the split is reached after 9 + 30 / 10 = 12 s. This is within the 15
        // s of the third case, while the finish, at about 26.7 s, is not.
        Assert.Equal(progress > 50f ? FirstSplit : Elapsed + (50f - progress) / Speed, splits.GetSplit(0), 0.05f);
        if (splitsReached == 2) Assert.Equal(Elapsed + (line.GetTrackDistanceToPoint(line.Finish!.position) - progress) / Speed, splits.TotalTime, 0.05f);
    }

    /// <summary>The track itself allows any speed.</summary>
    [Fact]
    public void AnOpponentBrakesForTheHairpin()
    {
        foreach (var node in line.Nodes) node.normalizedTargetSpeed = 1f;
        line.RegenerateTrack();
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), 1, this);
        _ = MakeDriver(StartReferee().Tracker, isEnabled: true);
        float fastest = 0f, widest = 0f;
        Assert.True(trial.Drive(60f, () =>
        {
            fastest = MathF.Max(fastest, trial.Speed);
            // Looks up the nearest point of the line in each step, so a single moment off the
            // track is enough to fail the range below.
            widest = MathF.Max(widest, (line.GetClosestPoint(trial.Position).Position - trial.Position).RemoveY().Length());
        }, () => heard.Contains("finish")));
        Assert.InRange(fastest, 15f, 40f);
        Assert.InRange(widest, 0f, 5f); // up to the edge of the track
        Assert.InRange(trial.Seconds, 10f, 18f);
    }

    [Fact]
    public void AStuckOpponentIsPutBackOnTheTrack()
    {
        TrackProgressTracker tracker = StartReferee().Tracker;
        // Must come after StartReferee, which still has to place the truck.
        trial.Truck.rigidbody.Frozen = FrozenAxes.All;
        var driver = MakeDriver(tracker, isEnabled: true);
        Assert.True(trial.Drive(6f, () => { }, () => driver.RespawnCount > 0));
    }

    /// <summary>The opponent fails in the middle of a jump, which leads from 50 to 100 m.</summary>
    [Fact]
    public void AnOpponentThatFailsAJumpTwiceIsPlacedBeyondIt()
    {
        line.Nodes[1].isJumpStart = line.Nodes[2].isJumpEnd = true;
        line.RegenerateTrack();
        TrackProgressTracker tracker = StartReferee().Tracker;
        var driver = MakeDriver(tracker, isEnabled: true);
        bool[] isBehind = Array.ConvertAll([1, 2, 3], time =>
        {
            trial.Truck.Placement.SetPose(new Vector3(0f, 3.4f, 75f), Rotations.Euler(0f, 0f, 180f));
            tracker.MoveTo(75f);
            Assert.True(trial.Drive(3f, () => { }, () => driver.RespawnCount == time));
            float progress = tracker.CurrentProgress;
            trial.Drive(0.5f, () => { }); // on its wheels again
            // The jump ends at 100 m, so more progress than that means that the truck was placed
            // beyond it.
            return progress > 100f;
        });
        Assert.Equal([false, true, false], isBehind);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOpponentStuckAstrideAWallIsPutBackSooner(bool isAstride)
    {
        var driver = MakeDriver(StartReferee().Tracker);
        // The driver is off, so the handbrake keeps the truck in place while the time since its
        // placement runs on.
        trial.Drive(5f, () => trial.Truck.Hold(handbrake: 1f)); // some time after the truck was set down
        driver.IsEnabled = true;
        trial.Truck.rigidbody.Frozen = FrozenAxes.All;
        if (isAstride) trial.AddWall(trial.Position + Vector3.UnitY, new Vector3(4f, 2f, 0.2f));
        Assert.True(trial.Drive(10f, () => { }, () => driver.RespawnCount > 0));
        // Without the wall the truck is put back as well, but only after 3.08 s or more.
        Assert.Equal(isAstride, trial.Seconds < 3.08f);
    }

    [Theory]
    [InlineData(50f, true)]
    [InlineData(-50f, true)]
    [InlineData(0f, false)]
    public void AnOpponentBrakesWhenApproachingAJumpAtAnAngle(float heading, bool brakes)
    {
        line.Nodes[1].isJumpStart = line.Nodes[2].isJumpEnd = true;
        line.RegenerateTrack();
        TrackProgressTracker tracker = StartReferee().Tracker;
        trial.Truck.RespawnFlat(new Vector3(0f, 0f, 48f), Rotations.About(Vector3.UnitY, heading).Rotate(Vector3.UnitZ));
        trial.Truck.SetRolling(8f);
        tracker.MoveTo(48f);
        AIVehicleController driver = MakeDriver(tracker, isEnabled: true);
        trial.Drive(0.1f, () => { });
        Assert.Equal(brakes, driver.CurrentState is VehicleStates.ApproachingJumpAtBadAngle);
        Assert.Equal(brakes, trial.Truck.Controls.Brake > 0f);
    }

    /// <summary>The opponent drives 220 m, some of them through mud.</summary>
    [Theory]
    [InlineData(false, 24f)]
    [InlineData(false, 32f)]
    [InlineData(true, 24f)]
    [InlineData(true, 30f)]
    public void AnOpponentFinishesCloseToItsTargetTime(bool isStrip, float seconds)
    {
        // The finish is at 220 m, and the last 80 m are run-out, so that the line does not end
        // where the drive does.
        line.Nodes = Array.ConvertAll([0f, 110f, 220f, 300f], z => new TrackNode(new Vector3(0f, 0f, z), 5f, 5f) { lookAheadDistance = 8f });
        for (int i = 0; i < 4; i++) line.Nodes[i].CalculateTangents(line.Nodes[Math.Max(i - 1, 0)].position, line.Nodes[Math.Min(i + 1, 3)].position);
        line.Nodes[2].isFinishLine = true;
        line.RegenerateTrack();
        trial.AddMud(120f, 50);
        _ = new CheckpointManager(line, trial.Truck, new Timer(0f), 1, this);
        var clock = new Timer(200f);
        _ = new AIVehicleController(trial.Truck, TestTrucks.Middling(), line, StartReferee().Tracker, Info.ByType<DriverTraitInfo>().First())
        {
            Pace = new Pace(line, clock, seconds, isStrip), IsEnabled = true,
        };
        clock.Start();
        Assert.True(trial.Drive(60f, () => { }, () => heard.Contains("finish")));
        Assert.InRange(trial.Seconds / seconds, 0.92f, 1.08f);
    }

    /// <summary>A track that reaches 12 m to one side of its line, and 3 to the other.</summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(-1f)]
    public void AnOpponentKeepsToItsSideOfAWideTrack(float side)
    {
        foreach (var node in line.Nodes) (node.leftDist, node.rightDist) = side > 0f ? (3f, 12f) : (12f, 3f);
        line.RegenerateTrack();
        TrackProgressTracker tracker = StartReferee().Tracker;
        float[] steering = Array.ConvertAll([side, -side], aside =>
        {
            // On the wide side the truck is 6 m inside the edge, on the narrow side 3 m beyond it.
            trial.Truck.RespawnFlat(new Vector3(6f * aside, 0f, 20f), Rotations.About(Vector3.UnitY, 3f * aside).Rotate(Vector3.UnitZ));
            tracker.MoveTo(20f);
            var driver = MakeDriver(tracker, isEnabled: true);
            trial.Drive(0.1f, () => { });
            driver.Destroy();
            return trial.Truck.Controls.Steering * -aside; // back to the line
        });
        // Positive values steer towards the line. On the wide side the driver may correct at most
        // half as strongly, but must not steer further out.
        Assert.InRange(steering[0], 0f, 0.5f * steering[1]);
    }

    [Theory]
    [InlineData(25f)]
    [InlineData(-25f)]
    public void AnOpponentLevelsItsTruckInTheAir(float noseUp)
    {
        var driver = MakeDriver(StartReferee().Tracker);
        // The first fall is without the driver and serves as the measure for the second, which
        // starts from the same pose with his help.
        float[] pitches = Array.ConvertAll([false, true], isHelped =>
        {
            driver.IsEnabled = isHelped;
            trial.Truck.RespawnFlat(new Vector3(0f, 12f, 0f), Vector3.UnitZ);
            trial.Truck.Placement.Rotation = Rotations.Euler(-noseUp, 0f, 0f);
            trial.Drive(1.2f, () => { });
            return trial.Pitch;
        });
        Assert.True(MathF.Abs(pitches[1]) < MathF.Abs(pitches[0]) - 2f, $"By itself it comes to {pitches[0]} degrees, with his help to {pitches[1]}.");
    }

    [Fact]
    public void AFinishedOpponentStopsBeforeAWall()
    {
        var driver = MakeDriver(StartReferee().Tracker);
        trial.AddWall(new Vector3(0f, 2f, 45f), new Vector3(20f, 4f, 1f));
        trial.Truck.SetRolling(8f);
        trial.Truck.Hold(throttle: 0.5f);
        driver.IsEnabled = true;
        // The driver is told of the finish before a single step has run, so the whole drive is its
        // slowing down. The throttle held before that must not carry the truck into the wall.
        driver.OnCompleteRace();
        float hardest = 0f, before = trial.Speed;
        trial.Drive(12f, () => (hardest, before) = (MathF.Max(hardest, before - trial.Speed), trial.Speed));
        Assert.InRange(trial.Position.Z, 25f, 40f);
        Assert.InRange(trial.Speed, 0f, 0.1f);
        Assert.InRange(hardest, 0f, 0.3f); // metres a second, in one step
    }

    [Fact]
    public void FinishersRankFirstAndCheckpointsCountOnlyInOrder()
    {
        line.Nodes[1].isCheckpoint = true;
        var race = new RaceManager(line, [new("A"), new("B"), new("C")], laps: 1);
        race.BeginRace();
        // Nodes 1 and 3 are the checkpoints, numbered 0 and 1. Car 0 reports number 1 without
        // number 0, so it does not count; the other two take both in order.
        foreach (var (car, checkpoint) in ((int, int)[])[(0, 1), (2, 0), (1, 0), (2, 1), (1, 1)]) race.RegisterCheckPoint(car, checkpoint);
        // Car 0 crosses first but has no valid checkpoints, so it does not finish. Car 2 is first
        // and car 1 second, and the repeated crossing of car 2 must change nothing.
        foreach (int car in (int[])[0, 2, 1, 2]) race.RegisterStartCross(car);
        Assert.Equal([2, 1, 0], race.Placings);
        // The number of laps is fixed once the race has begun.
        Assert.Throws<InvalidOperationException>(() => race.Laps = 2);
    }

    [Fact]
    public void AnalyticsRecordSkippedCheckpointsAndTheDrive()
    {
        var analytics = new TrackAnalytics(trial.Truck, line, new Timer(0f), [], humanDriver: true);
        trial.Drive(2f, () => trial.Truck.Hold(throttle: 1f));
        analytics.OnCheckPoint(0);
        // Number 1 is left out, so node 2 is marked as following a gap, and its average speed is
        // -1, as there is nothing to measure it from.
        analytics.OnSplit(2);
        Assert.InRange(analytics.NodeResults[0]!.avgVelToNode, 3f, 12f);
        Assert.Equal((true, -1f), (analytics.NodeResults[2]!.skippedPrevious, analytics.NodeResults[2]!.avgVelToNode));
        Assert.Equal(5 + 3 * 32, analytics.GetRecordingData().Length);
    }

    /// <summary>
    /// Reports become plain text in one list, so that the order of splits and finish can be
    /// compared as well.
    /// </summary>
    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex) => heard.Add($"split {checkpointIndex}");
    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck) => heard.Add("finish");
    void TrackReferee.IListener.OnPenaltyApplied(float timePenalty) => Penalise(timePenalty);

    /// <summary>
    /// Off-track time arrives here and not at OnPenaltyApplied, so it has to be added to the common
    /// sum too.
    /// </summary>
    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float timePenalty)
    {
        offTrackPenalties += timePenalty;
        Penalise(timePenalty);
    }

    private void Penalise(float seconds) => (penalties, largestPenalty) = (penalties + seconds, MathF.Max(largestPenalty, seconds));

    private AIVehicleController MakeDriver(TrackProgressTracker tracker, bool isEnabled = false) =>
        new(trial.Truck, TestTrucks.Middling(), line, tracker, Info.ByType<DriverTraitInfo>().First()) { IsEnabled = isEnabled };

    private TrackReferee StartReferee()
    {
        // The truck is put at the start first, so that the new tracker begins there. A test
        // therefore has to call this before it places the truck itself.
        trial.Truck.RespawnFlat(Vector3.Zero, Vector3.UnitZ);
        return new(line, trial.Truck, new TrackProgressTracker(trial.Truck.Placement, line, Rules.MaximumTrackSkip, ignoreY: true), Rules, this);
    }

    /// <summary>Moves the truck straight from each place to the next, half a metre in a step.</summary>
    private void Carry(params Vector2[] places)
    {
        // The corner belongs to the next leg, and the last place is not quite reached: from 0 to
        // 20 m the truck ends at 19.5. Between two calls it leaps, without any steps.
        foreach (var (from, to) in places.Zip(places.Skip(1)))
            for (float along = 0f; along < Vector2.Distance(from, to); along += 0.5f)
            {
                trial.Truck.RespawnFlat((from + Vector2.Normalize(to - from) * along).MapXZ(), (to - from).MapXZ());
                // A frame after each placement lets the gates, the tracker and the referee notice
                // it; without it they would see only the last place.
                EngineLoop.Frame(Clock.StepLength);
            }
    }

    private MudBoggingGate[] PlaceGates()
    {
        // Some tests place gates twice, so the template is registered only if it is not there yet.
        if (!TemplateStore.Has("Pole"))
            TemplateStore.Register("Pole", root =>
            {
                root.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
                root.AddComponent<MeshRenderer>();
                root.AddComponent<PhysicsBody>();
                root.AddComponent<MudBoggingPole>();
            });
        var generator = new TrackPoleGenerator(AssetStore.Load<Template>("Pole")!, line, 10f, 8f, 10f, canPlaceInJump: false, 6f, null);
        // Placing the poles has to be run to its end before the gates can be fetched.
        RunUntilDone(generator.PlacePoles());
        return generator.GetGates();
    }

    /// <summary>
    /// Gives the guide line flat ground at height 0, so that its test needs no terrain.
    /// </summary>
    private sealed class LevelGround : IHeightMap
    {
        public float GetHeightAt(Vector2 position) => 0f;
    }

    /// <summary>
    /// Keeps each new total and leaves out pending scores and pole hits, so the steps between
    /// totals show what a gate has paid.
    /// </summary>
    private sealed class ScoreListener : MudBoggingScorer.IListener
    {
        public List<int> Totals { get; } = [];

        public void OnPendingScoreUpdated(MudBoggingTrick trick, int score, float multiplier, bool forcePunch) { }
        public void OnScoreUpdated(int score) => Totals.Add(score);
        public void OnPoleHit() { }
    }

    /// <summary>
    /// Writes into the list of the test that made it. A knocked pole would appear as "pole" and so
    /// spoil the expected pair of "in" and "out".
    /// </summary>
    private sealed class GateListener(List<string> heard) : IMudBoggingGateListener
    {
        public void OnGatePoleDestroyed(MudBoggingGate gate, MudBoggingPole pole) => heard.Add("pole");
        public void OnGateExit(MudBoggingGate gate, VehicleTruck target) => heard.Add("out");
        public void OnGateEnterd(MudBoggingGate gate, VehicleTruck target) => heard.Add("in");
    }
}
