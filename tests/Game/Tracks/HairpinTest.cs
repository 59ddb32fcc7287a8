/*
 * Builds the course for the track tests and moves a truck along it. The constructor lays the line,
 * StartReferee puts the truck at the start and returns a referee that reports back to this class,
 * and Carry steps the game while the truck moves. The reports add up in Heard and the penalty
 * properties for as long as the instance lives.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests with a truck at the start of a hairpin: 100 m out, 30 m to the right, and 100 m back.
/// </summary>
public abstract class HairpinTest : GameTest, CheckpointManager.IListener, TrackReferee.IListener
{
    protected HairpinTest()
    {
        Trial = new Trial(TestTrucks.Middling());
        Line = new SceneObject("Line").AddComponent<RacingLine>();
        Line.Nodes = Array.ConvertAll(Hairpin, place => new TrackNode(place.MapXZ(), 5f, 5f)
        {
            normalizedTargetSpeed = 0.3f,
            lookAheadDistance = 8f,
        });
        // A second pass, because tangents need the neighbours' positions. The ends have one
        // neighbour and use themselves for the other: node 0 takes 0 and 1, node 6 takes 5 and 6.
        for (int i = 0; i < Hairpin.Length; i++)
            Line.Nodes[i]
                .CalculateTangents(
                    Line.Nodes[Math.Max(i - 1, 0)].position,
                    Line.Nodes[Math.Min(i + 1, Hairpin.Length - 1)].position
                );
        // The split is 50 m out, the checkpoint at the top of the bend, and the finish halfway
        // back, which leaves 50 m of line behind it.
        Line.Nodes[1].isSplit = Line.Nodes[3].isCheckpoint = Line.Nodes[5].isFinishLine = true;
        Line.InterpDist = 2f;
        // Comes last because the path is worked out from the nodes set above.
        Line.RegenerateTrack();
    }

    protected static Vector2[] Hairpin { get; } =
    [new(0f, 0f), new(0f, 50f), new(0f, 100f), new(15f, 115f), new(30f, 100f), new(30f, 50f), new(30f, 0f)];

    protected static DragEventInfo Rules => Info.ByType<DragEventInfo>().First();

    protected Trial Trial { get; }
    protected RacingLine Line { get; }

    /// <summary>What a <see cref="CheckpointManager"/> has reported to the test.</summary>
    protected List<string> Heard { get; } = [];

    /// <summary>The seconds that the referee has given the truck so far.</summary>
    protected float Penalties { get; private set; }

    protected float LargestPenalty { get; private set; }
    protected float OffTrackPenalties { get; private set; }

    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex) =>
        Heard.Add($"split {checkpointIndex}");

    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck) => Heard.Add("finish");

    void TrackReferee.IListener.OnPenaltyApplied(float timePenalty) => Penalise(timePenalty);

    /// <summary>
    /// Counts in the total as well as in its own sum.
    /// </summary>
    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float timePenalty)
    {
        OffTrackPenalties += timePenalty;
        Penalise(timePenalty);
    }

    protected TrackReferee StartReferee()
    {
        // Placed before the tracker is made, so that progress begins at the start of the line.
        Trial.Truck.RespawnFlat(Vector3.Zero, Vector3.UnitZ);
        return new(
            Line,
            Trial.Truck,
            new TrackProgressTracker(Trial.Truck.Placement, Line, Rules.MaximumTrackSkip, ignoreY: true),
            Rules,
            this
        );
    }

    /// <summary>Moves the truck straight from each place to the next, half a metre in a step.</summary>
    protected void Carry(params Vector2[] places)
    {
        // Pairs each place with the next, so three places make two legs and a single one moves
        // nothing.
        foreach (var (from, to) in places.Zip(places.Skip(1)))
            for (float along = 0f; along < Vector2.Distance(from, to); along += 0.5f)
            {
                // The truck faces the way it goes. A leg stops one step short of its end: 20 m
                // ends at 19.5. Equal places give no steps, so a zero vector is never normalised.
                Trial.Truck.RespawnFlat((from + Vector2.Normalize(to - from) * along).MapXZ(), (to - from).MapXZ());
                EngineLoop.Frame(Clock.StepLength);
            }
    }

    private void Penalise(float seconds)
    {
        Penalties += seconds;
        LargestPenalty = MathF.Max(LargestPenalty, seconds);
    }
}
