/*
 * Checks what is reported and recorded while a truck goes from the start to the finish: gates
 * passed, split lights, debris, estimated times, placings and analytics. The gate tests set up
 * nodes and flags first, then build a checkpoint manager on the inherited Line and truck, move the
 * truck with Carry and read the reports in Heard; the test passes itself in as the receiver. The
 * estimate, ranking and analytics tests instead hand in progress or gate numbers directly.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>A race from its lane to the finish, and what is recorded of it.</summary>
public sealed class RaceTests : HairpinTest
{
    /// <summary>
    /// The finish counts as a split too, and split numbers run on from lap to lap. With two laps,
    /// the first passing of the finish line is only split 1; the second is reported as the finish
    /// and then as split 3. The shifts of 4 m stay within the 5 m reach of the track.
    /// </summary>
    [Theory]
    [InlineData(0f, 1, 0f, "split 0, finish, split 1")]
    [InlineData(2f, 1, 4f, "split 0, finish, split 1")] // out along the right edge of the track, and back along the left one
    [InlineData(0f, 2, -4f, "split 0, split 1, split 2, finish, split 3")]
    [InlineData(2f, 2, 0f, "split 0, split 1, split 2, finish, split 3")]
    public void EachGateIsReportedOnceInEachLap(float gateDepth, int laps, float aside, string reports)
    {
        foreach (var node in Line.Nodes)
            node.checkpointWidth = gateDepth;
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), laps, this);
        // Three rounds are driven even if the race has only one lap or two, so a gate that still
        // reported after the finish would lengthen the list.
        for (int lap = 0; lap < 3; lap++)
            Carry(Array.ConvertAll(Hairpin, place => place + new Vector2(aside, 0f)));
        Assert.Equal(reports, string.Join(", ", Heard));
    }

    /// <summary>
    /// The other lane lies this far beside the finish, on either side. The hairpin crosses it towards its start.
    /// </summary>
    [Theory]
    [InlineData(13f, true)]
    [InlineData(-13f, true)]
    [InlineData(40f, false)] // across an arena
    [InlineData(-40f, false)]
    public void CrossingTheNextLanesFinishLineAlsoCounts(float apart, bool isHome)
    {
        Vector2 aside = new(-apart, 0f);
        var other = new SceneObject("Lane").AddComponent<RacingLine>();
        other.Nodes = Array.ConvertAll(Hairpin[4..], place => new TrackNode((place + aside).MapXZ(), 5f, 5f));
        // An end node has a neighbour on one side only and uses its own position for the other:
        // node 0 takes nodes 0 and 1, node 2 takes nodes 1 and 2.
        for (int i = 0; i < 3; i++)
            other
                .Nodes[i]
                .CalculateTangents(other.Nodes[Math.Max(i - 1, 0)].position, other.Nodes[Math.Min(i + 1, 2)].position);
        other.Nodes[1].isFinishLine = true;
        new SceneObject("Start").AddComponent<DragLevelSpawn>().track = other;
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), 1, this);
        // The truck is carried only past the shifted finish, from 10 m on one side to 10 m on the
        // other, so it never drives over its own line.
        Carry(Hairpin[5] + aside + new Vector2(0f, 10f), Hairpin[5] + aside - new Vector2(0f, 10f));
        Assert.Equal(isHome, Heard.Contains("finish"));
    }

    [Fact]
    public void SplitLightsTurnGreenOnceTheTruckHasPassed()
    {
        DragSplitsEntity[] posts = Array.ConvertAll([0, 1, 2, 3], _ =>
        {
            var post = new SceneObject("Post").AddComponent<DragSplitsEntity>();
            post.yellowLights = [new SceneObject("Yellow")];
            post.greenLights = [new SceneObject("Green")];
            return post;
        });
        // Each pair is one gate: posts 0 and 1 stand at the first split, posts 2 and 3 at the
        // second, which is the finish.
        DragSplitsPair[] pairs =
        [
            new() { left = posts[0], right = posts[1] },
            new() { left = posts[2], right = posts[3] },
        ];
        var lights = new DragSplitLightController(new EventDragSplits { lights = pairs });
        _ = new DragCheckpointManager(
            Line,
            Trial.Truck,
            new Timer(0f),
            new DragSplits(2),
            StartReferee(),
            lights,
            1,
            this
        );
        var shown = new List<string> { Lit() };
        // This leg and the next share place 2, so the path has no gap. The first split lies on
        // this leg, the finish on the next.
        Carry(Hairpin[..3]);
        shown.Add(Lit());
        Carry(Hairpin[2..]);
        shown.Add(Lit());
        Assert.Equal(["Yellow Yellow Yellow Yellow", "Green Green Yellow Yellow", "Green Green Green Green"], shown);

        // Lists the active lamps post by post, yellow before green, so a post that showed both or
        // none would change the number of words.
        string Lit()
        {
            var lamps = posts.SelectMany(post => post.yellowLights.Concat(post.greenLights));
            return string.Join(' ', lamps.Where(lamp => lamp!.Active).Select(lamp => lamp!.Name));
        }
    }

    /// <summary>The lane reaches 5 m to either side.</summary>
    [Fact]
    public void DebrisFromEarlierRacesIsClearedFromTheMiddleOfTheLane()
    {
        var start = new SceneObject("Start").AddComponent<DragLevelSpawn>();
        start.track = Line;
        // The sixth thing lies in the middle like the first, but gets no debris component below.
        // Debris at 0 and 1 m must go, while debris at 4 m stays although it is still within the
        // lane.
        PhysicsBody[] things = Array.ConvertAll([0f, -1f, 1f, 4f, -4f, 0f], aside =>
        {
            var thing = new SceneObject("Thing").AddComponent<PhysicsBody>();
            thing.Placement.Position = new Vector3(aside, 0.5f, 40f);
            return thing;
        });
        foreach (var broken in things[..^1])
            broken.SceneObject.AddComponent<Destructable.Debris>();
        var driver = new PlayerCompetitorData(TestTrucks.Middling(), 0);
        // Building the lane does the clearing, so the things must lie there before this.
        var lane = new DragLane(
            new Phases.DragEntrant(driver, Trial.Truck, start, 0),
            Rules,
            new Timer(0f),
            this,
            null
        );
        Assert.Equal([false, false, false, true, true, true], things.Select(thing => thing.SceneObject.Active)); // the last is whole
        lane.Destroy();
    }

    /// <summary>The first split lies 50 m from the start. Before it, the truck has passed none.</summary>
    [Theory]
    [InlineData(20f, 100f, 2, false)]
    [InlineData(70f, 100f, 2, false)]
    [InlineData(20f, 15f, 1, false)] // the time is up before the finish
    [InlineData(20f, 100f, 0, true)]
    public void AnUnfinishedRunGetsEstimatedSplitTimes(float progress, float available, int splitsReached, bool isWreck)
    {
        // From 20 m it is 30 m to the first split, which gives 9 + 30 / 10 = 12 s. That fits into
        // the case with 15 s, but the finish does not.
        const float Speed = 10f,
            Elapsed = 9f,
            FirstSplit = 6f;
        var gates = new CheckpointManager(Line, Trial.Truck, new Timer(0f));
        var splits = new DragSplits(2);
        // Beyond 50 m the first gate has been passed, so its measured time is entered beforehand
        // and must survive; only the finish is then estimated.
        if (progress > 50f)
            splits.RegisterCheckpoint(0, FirstSplit);
        if (isWreck)
            Array.ForEach([0, 1, 2, 3], Trial.Truck.BreakWheel);
        EventScoring.GenerateRemainingDragSplit(Trial.Truck, splits, Line, gates, progress, Elapsed, available, Speed);
        Assert.Equal(splitsReached, splits.NextSplitIndex);
        if (splitsReached == 0)
            return;
        Assert.Equal(progress > 50f ? FirstSplit : Elapsed + (50f - progress) / Speed, splits.GetSplit(0), 0.05f);
        if (splitsReached == 2)
            Assert.Equal(
                Elapsed + (Line.GetTrackDistanceToPoint(Line.Finish!.position) - progress) / Speed,
                splits.TotalTime,
                0.05f
            );
    }

    [Fact]
    public void FinishersRankFirstAndCheckpointsCountOnlyInOrder()
    {
        Line.Nodes[1].isCheckpoint = true;
        var race = new RaceManager(Line, [new("A"), new("B"), new("C")], laps: 1);
        race.BeginRace();
        // Car 0 reports checkpoint 1 without 0, so being first over the line below gains it
        // nothing. Cars 2 and 1 pass both in order and rank as they cross; the second crossing of
        // car 2 changes no place.
        foreach (var (car, checkpoint) in ((int, int)[])[(0, 1), (2, 0), (1, 0), (2, 1), (1, 1)])
            race.RegisterCheckPoint(car, checkpoint);
        foreach (int car in (int[])[0, 2, 1, 2])
            race.RegisterStartCross(car);
        Assert.Equal([2, 1, 0], race.Placings);
        Assert.Throws<InvalidOperationException>(() => race.Laps = 2);
    }

    [Fact]
    public void AnalyticsRecordSkippedCheckpointsAndTheDrive()
    {
        var analytics = new TrackAnalytics(Trial.Truck, Line, new Timer(0f), [], humanDriver: true);
        Trial.Drive(2f, () => Trial.Truck.Hold(throttle: 1f));
        analytics.OnCheckPoint(0);
        // Going from gate 0 straight to 2 leaves out gate 1, so result 2 is marked and holds -1
        // instead of an average speed. Both calls fill the same NodeResults, by gate number.
        analytics.OnSplit(2);
        Assert.InRange(analytics.NodeResults[0]!.avgVelToNode, 3f, 12f);
        Assert.Equal((true, -1f), (analytics.NodeResults[2]!.skippedPrevious, analytics.NodeResults[2]!.avgVelToNode));
        Assert.Equal(5 + 3 * 32, analytics.GetRecordingData().Length);
    }
}
