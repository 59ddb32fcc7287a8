/*
 * Covers where gates are put in mud, what driving through them scores, and how ruts are pressed
 * into the mud. A test first shapes Line and regenerates it where needed, then adds mud, and only
 * then calls PlaceGates, because the gates depend on both. The truck is driven, carried, or left
 * in place while the enter and exit methods are called by hand. The two listeners at the end
 * record what is reported.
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

/// <summary>Pairs of poles in the mud, and the points for driving between them.</summary>
public sealed class MudGateTests : HairpinTest
{
    [Fact]
    public void GatesStandInMudButNotInJumpsAndCountOnce()
    {
        // Leaves a straight line with nodes at 0, 50 and 70 m. The middle tangent is computed
        // again because its next neighbour has moved.
        Line.Nodes = [.. Line.Nodes[..2], new TrackNode(new Vector3(0f, 0f, 70f), 5f, 5f)];
        Line.Nodes[1].CalculateTangents(Line.Nodes[0].position, Line.Nodes[2].position);
        Line.RegenerateTrack();
        Trial.AddMud(21f, 60);
        float[] open = Array.ConvertAll(PlaceGates(), gate => MathF.Round(gate.DistanceAlongPath));
        Assert.Equal([20f, 30f, 40f, 50f, 60f, 70f], open);

        // The jump starts at 50 m and has no end, so the gates at 60 and 70 m must disappear.
        Line.Nodes[1].isJumpStart = true;
        // Clears the first set, so that the truck meets only the new gates.
        foreach (var gate in SceneObject.FindAll<MudBoggingGate>())
            EngineObject.DestroyNow(gate.SceneObject);
        MudBoggingGate[] gates = PlaceGates();
        Assert.All(gates, gate => Assert.InRange(gate.DistanceAlongPath, 19f, 50.1f));
        gates[0].AddListener(new GateListener(Heard));
        // Stops between the gates at 20 and 30 m, so just one entry and one exit may be heard.
        Trial.Drive(10f, () => Trial.HoldSpeed(8f), () => Trial.Position.Z > 26f);
        Assert.Equal(["in", "out"], Heard);
    }

    /// <summary>
    /// A jump leads from 30 to 46 m. Mud lies before it, in it and behind it, and across the line where that turns.
    /// </summary>
    [Fact]
    public void MudGatesFitATruckAndNeverDirectlyFollowALanding()
    {
        TrackNode[] jump = [new(new Vector3(0f, 0f, 30f), 5f, 5f), new(new Vector3(0f, 0f, 46f), 5f, 5f)];
        // The two jump nodes take the place of the node at 50 m, and only they get new tangents.
        Line.Nodes = [Line.Nodes[0], .. jump, .. Line.Nodes[2..]];
        for (int i = 1; i < 3; i++)
            Line.Nodes[i].CalculateTangents(Line.Nodes[i - 1].position, Line.Nodes[i + 1].position);
        Line.Nodes[1].isJumpStart = Line.Nodes[2].isJumpEnd = true;
        Line.RegenerateTrack();
        Trial.AddMud(5f, 4);
        Trial.AddMud(21f, 30);
        Trial.AddMud(66f, 41);
        MudBoggingGate[] gates = PlaceGates();
        // The gate at 27 m stands before the take-off at 30. The mud in the jump and at its
        // landing gets none, and the spacing of 10 m starts afresh at 67 in the next mud.
        Assert.Equal([7f, 27f, 67f, 77f, 87f, 97f, 107f], gates.Select(gate => MathF.Round(gate.DistanceAlongPath)));
        float[] widths = Array.ConvertAll(gates, gate =>
        {
            MudBoggingPole[] poles = gate.GetComponentsInChildren<MudBoggingPole>();
            Assert.All(poles, pole => Assert.InRange(pole.Placement.Forward.Z, -1.01f, -0.4f)); // they face oncoming trucks
            return Vector3.Distance(poles[0].Placement.Position, poles[1].Placement.Position);
        });
        Assert.All(widths[..3], width => Assert.Equal(9f, width, 0.1f)); // 8 m between two poles of 1 m
        Assert.InRange(widths[^1], 9.5f, 12f); // where a truck's tail swings out
    }

    /// <summary>
    /// The mud reaches 6 m to either side of the start; the line passes it 9 m away, and the track reaches further to
    /// one side.
    /// </summary>
    [Theory]
    [InlineData(9f, 12f, 2f, 1)]
    [InlineData(9f, 2f, 12f, 0)]
    [InlineData(-9f, 2f, 12f, 1)]
    public void MudBelongsToACourseWhereItsTrackReachesIt(float x, float left, float right, int patches)
    {
        // With the line at 9 and the mud's edge at 6, the left side has to reach more than 3 m: 9
        // - 12 = -3 lies in the mud, 9 - 2 = 7 does not. At -9 the right side counts instead: -9 +
        // 12 = 3 is past the edge at -6.
        Line.Nodes =
        [
            new TrackNode(new Vector3(x, 0f, 0f), left, right),
            new TrackNode(new Vector3(x, 0f, 60f), left, right),
        ];
        foreach (var node in Line.Nodes)
            node.CalculateTangents(Line.Nodes[0].position, Line.Nodes[1].position);
        Line.RegenerateTrack();
        Trial.AddMud(21f, 20);
        Assert.Equal(patches, TrackMudUtility.GetMudPatchRanges(SceneObject.FindAll<Mud>(), Line).Count);
    }

    [Fact]
    public void ConsecutiveGatesPayMoreUntilAPoleFalls()
    {
        Line.Nodes = [.. Line.Nodes[..2], new TrackNode(new Vector3(0f, 0f, 100f), 5f, 5f)];
        Line.Nodes[1].CalculateTangents(Line.Nodes[0].position, Line.Nodes[2].position);
        Line.RegenerateTrack();
        Trial.AddMud(21f, 60);
        MudBoggingGate[] gates = PlaceGates();
        var listener = new ScoreListener();
        var scorer = new MudBoggingScorer(Trial.Truck, gates, StartReferee(), listener);
        Assert.True(Trial.Drive(20f, () => Trial.HoldSpeed(8f), () => Trial.Position.Z > 46f));
        // Gates stand every 10 m from 20, so number 3 is at 50 m, just ahead of the truck, and
        // number 5 is at 70.
        Break(3, pole: 0);
        Assert.True(Trial.Drive(20f, () => Trial.HoldSpeed(8f), () => Trial.Position.Z > 66f));
        Break(5, pole: 1);
        Assert.True(Trial.Drive(20f, () => Trial.HoldSpeed(8f), () => Trial.Position.Z > 86f));
        int gate = Config.Get<MudBoggingConfig>().GatePassScore;
        // The gates at 20, 30 and 40 m pay 1, 2 and 3 times the score, 6 in all. The pole that
        // falls at 50 resets the multiplier, so 60 pays 1; the one at 70 does so again, and 80
        // pays 1.
        Assert.Equal([gate, 3 * gate, 6 * gate, 7 * gate, 8 * gate], listener.Totals);
        Assert.Equal((8 * gate, 5, 2), (scorer.TotalScore, scorer.GatesPassed, scorer.PolesDestroyed));
        scorer.Destroy();

        // Raises the collision event directly, so that a pole falls without the truck having to
        // hit it.
        void Break(int index, int pole) =>
            Destructable.OnCollision.Invoke(gates[index].GetComponentsInChildren<MudBoggingPole>()[pole], default!);
    }

    /// <param name="index">The number of the gate. The truck is on its way to the first.</param>
    [Theory]
    [InlineData(0, 1f, GatePassTrick.GateState.passed)]
    [InlineData(0, -1f, GatePassTrick.GateState.cancelled)]
    [InlineData(2, 1f, GatePassTrick.GateState.tooFar)]
    public void OnlyDrivingThroughTheNextGateCountsAsPassingIt(int index, float way, GatePassTrick.GateState state)
    {
        Trial.AddMud(21f, 60);
        MudBoggingGate gate = PlaceGates()[index];
        var trick = new GatePassTrick(Trial.Truck, [gate], StartReferee());
        // Ends 2 m before the first gate at 20 m. The gate with index 2 is 22 m away, which makes
        // it too far.
        Carry(new(0f, 0f), new(0f, 18f));
        Trial.Truck.SetRolling(5f);
        trick.OnGateEnterd(gate, Trial.Truck);
        // The direction on leaving decides: forwards the gate is passed, backwards the pass is
        // cancelled.
        Trial.Truck.SetRolling(5f * way);
        trick.OnGateExit(gate, Trial.Truck);
        // Only a passed gate closes; after a cancelled or distant try it can still be used.
        Assert.Equal((state, state != GatePassTrick.GateState.passed), (trick.State, gate.IsOpen));
    }

    [Fact]
    public void BackingOutOfAGateResetsTheMultiplier()
    {
        Trial.AddMud(21f, 60);
        MudBoggingGate gate = PlaceGates()[0];
        // Starts at 4 so that a reset to 1 can be told from a multiplier that was never raised.
        var scorer = new MudBoggingScorer(Trial.Truck, [gate], StartReferee(), new ScoreListener())
        {
            ScoreMultiplier = 4f,
        };
        Carry(new(0f, 0f), new(0f, 18f));
        EngineLoop.Advance(1f);
        foreach (float speed in (float[])[5f, -5f])
        {
            Trial.Truck.SetRolling(speed);
            foreach (var trick in scorer.All)
                if (speed > 0f)
                    trick.OnGateEnterd(gate, Trial.Truck);
                else
                    trick.OnGateExit(gate, Trial.Truck);
            // The scorer takes up what its tricks have noted when a frame runs, so the multiplier
            // is read afterwards.
            EngineLoop.Frame(0.1);
            Assert.Equal(speed > 0f ? 4f : 1f, scorer.ScoreMultiplier);
        }
        scorer.Destroy();
    }

    /// <summary>Gates lie 10 m apart from 20 m on, and the second one has been passed.</summary>
    [Fact]
    public void TheCrowdGroansOncePerRowOfMissedGates()
    {
        Trial.AddMud(21f, 60);
        MudBoggingGate[] gates = PlaceGates();
        var watch = new GateWatch(gates);
        var groans = new List<int>();
        for (int progress = 0; progress < 90; progress++)
        {
            // A pass shows to the watch as a closed gate, here the one at 30 m.
            if (progress == 32)
                gates[1].DeactivateGate();
            if (watch.IsDisappointed(progress))
                groans.Add(progress);
        }
        // The gate missed at 20 m brings the groan at 30. The pass at 32 ends that row, so the
        // gate missed at 40 brings another at 50, and the later ones belong to the same row.
        Assert.Equal([30, 50], groans);
    }

    [Fact]
    public void RutsAreSunkIntoTheMudWithoutChangingTheirSettings()
    {
        Trial.AddMud(10f, 40);
        EnterMainThread();
        Mesh mud = SceneObject.FindFirst<Mud>()!.GetComponent<MeshHolder>()!.Mesh!;
        // A copy, to keep the heights from before the pressing.
        Vector3[] before = [.. mud.Positions];
        var settings = new RandomizedMudRutSettings { TrackWidthPercentage = 0.3f };
        var pressing = RandomizedMudRutGenerator.GenerateRuts(
            2,
            applyChanges: true,
            new Seed(1),
            [Line],
            0.2f,
            2.7f,
            null,
            [settings]
        );
        RunUntil(() => pressing.IsCompleted);
        Assert.True(pressing.IsCompletedSuccessfully);
        // The lower bound shows that there are ruts, the upper one that most of the surface has
        // kept its height.
        Assert.InRange(
            mud.Positions.Zip(before).Count(point => point.Second.Y - point.First.Y > 0.1f),
            50,
            before.Length / 2
        );
        // The generator is given widths of its own, and must not write them into the settings
        // object.
        Assert.Equal(2f, settings.RutSeperation);
    }

    private MudBoggingGate[] PlaceGates()
    {
        // A test may place gates twice, and the template needs registering only once.
        if (!TemplateStore.Has("Pole"))
            TemplateStore.Register("Pole", root =>
            {
                root.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
                root.AddComponent<MeshRenderer>();
                root.AddComponent<PhysicsBody>();
                root.AddComponent<MudBoggingPole>();
            });
        var generator = new TrackPoleGenerator(
            AssetStore.Load<Template>("Pole")!,
            Line,
            10f,
            8f,
            10f,
            canPlaceInJump: false,
            6f,
            null
        );
        // Placing is a task, so it has to finish before the gates are asked for.
        RunUntilDone(generator.PlacePoles());
        return generator.GetGates();
    }

    private sealed class ScoreListener : MudBoggingScorer.IListener
    {
        /// <summary>
        /// Holds running totals, not the points of single gates.
        /// </summary>
        public List<int> Totals { get; } = [];

        public void OnPendingScoreUpdated(MudBoggingTrick trick, int score, float multiplier, bool forcePunch) { }

        public void OnScoreUpdated(int score) => Totals.Add(score);

        public void OnPoleHit() { }
    }

    /// <summary>
    /// Writes into the list it is given, so its entries appear in the test's own Heard.
    /// </summary>
    private sealed class GateListener(List<string> heard) : IMudBoggingGateListener
    {
        public void OnGatePoleDestroyed(MudBoggingGate gate, MudBoggingPole pole) => heard.Add("pole");

        public void OnGateExit(MudBoggingGate gate, VehicleTruck target) => heard.Add("out");

        public void OnGateEnterd(MudBoggingGate gate, VehicleTruck target) => heard.Add("in");
    }
}
