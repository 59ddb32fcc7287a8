using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// A racing line in the making, drawn from above. Every other call applies to the place that <see cref="To"/> added
/// last.
/// </summary>
public sealed class LineLayout(LineKind kind)
{
    public const float TopSpeed = 170f; // kilometres an hour

    private const float LookAheadSeconds = 0.6f,
        LeastLookAhead = 5f;
    private const float GateDepth = 2f; // metres to each side: no truck passes that within one physics step

    private readonly List<TrackNode> nodes = [];

    /// <summary>Leads the line on to a place.</summary>
    /// <param name="speed">The speed of a good driver there, in kilometres an hour.</param>
    /// <param name="halfWidth">Half the width of the track there, in metres.</param>
    /// <param name="right">Metres by which the line lies to the right of the track's middle.</param>
    public LineLayout To(float x, float z, float speed, float halfWidth = 5f, float right = 0f)
    {
        nodes.Add(
            new TrackNode(new Vector3(x, 0f, z), halfWidth + right, halfWidth - right)
            {
                normalizedTargetSpeed = speed / TopSpeed,
                lookAheadDistance = MathF.Max(LeastLookAhead, speed / 3.6f * LookAheadSeconds),
                isStartLine = nodes.Count == 0,
            }
        );
        return this;
    }

    /// <summary>Marks the foot of a ramp: from here to the landing no truck is put back, and no pole is set.</summary>
    public LineLayout TakeOff() => Mark(node => node.isJumpStart = true);

    public LineLayout Land() => Mark(node => node.isJumpEnd = true);

    public LineLayout Split() => Mark(node => (node.isSplit, node.checkpointWidth) = (true, GateDepth));

    public LineLayout Finish() => Mark(node => (node.isFinishLine, node.checkpointWidth) = (true, GateDepth));

    /// <summary>Lays the line on the ground as a soft curve. Nothing may change the ground afterwards.</summary>
    public LevelPlan.Line LayOn(Ground ground)
    {
        foreach (var node in nodes)
            node.position = ground.OnGround(node.position.X, node.position.Z);
        for (int i = 0; i < nodes.Count; i++)
        {
            Vector3 here = nodes[i].position,
                before = nodes[Math.Max(i - 1, 0)].position,
                after = nodes[Math.Min(i + 1, nodes.Count - 1)].position;
            // Each tangent is as long as the way on its side, or the curve would swing out between near neighbours.
            Vector3 way = Vectors.Normalise(Vectors.Normalise(here - before) + Vectors.Normalise(after - here));
            nodes[i].inTangent = -way * Vector3.Distance(before, here);
            nodes[i].outTangent = way * Vector3.Distance(here, after);
        }
        return new LevelPlan.Line
        {
            Kind = kind,
            Nodes = [.. nodes],
            TopSpeed = TopSpeed * InterpolatedPoint.Urge,
        };
    }

    private LineLayout Mark(Action<TrackNode> mark)
    {
        mark(nodes[^1]);
        return this;
    }
}
