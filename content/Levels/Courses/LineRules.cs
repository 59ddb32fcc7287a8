/*
 * Checks a finished racing line in three passes, over its gates, its jumps and the way between its
 * nodes, and yields one sentence for each breach. The first two passes read only the flags and
 * widths of the nodes; the third samples the curve through them and compares each sample with the
 * ground and the standing blocks. The passes run lazily, while the caller enumerates, so the
 * ground must have its final shape by then.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Path = JUXFramework.Paths.Path;

namespace FOZ.Content.Levels;

/// <summary>
/// The rules that events take for granted about a racing line. A level whose line breaks one is not made.
/// </summary>
public static class LineRules
{
    private const float WidestSpacing = 5f; // metres; the referee looks for a truck only a few samples ahead
    private const int DragSplits = 3; // as many as there are times made up for the rivals
    private const float HalfTruck = 2f,
        EvenOver = 1.5f; // metres

    /// <summary>All that is wrong with a line, in words.</summary>
    /// <param name="blocks">The things that stand in the level.</param>
    public static IEnumerable<string> Faults(LevelPlan.Line line, Ground ground, IEnumerable<LevelPlan.Block> blocks)
    {
        // With fewer nodes there is no first or last stretch, and the index of the last but one,
        // which the later checks use, would be negative.
        if (line.Nodes.Length < 2)
            return ["it needs at least two nodes"];
        return GateFaults(line).Concat(JumpFaults(line.Nodes)).Concat(WayFaults(line, ground, blocks));
    }

    private static IEnumerable<string> GateFaults(LevelPlan.Line line)
    {
        TrackNode[] timed = [.. line.Nodes.Where(node => node.isSplit || node.isFinishLine)];
        foreach (var node in timed.Where(node => node.checkpointWidth <= 0f))
            yield return $"the gate at {Place(node)} has no depth, so a fast truck could pass it undetected";
        if (line.Kind != LineKind.Freestyle && !timed.Any(node => node.isFinishLine))
            yield return "it has no finish";
        // The finish counts as one of the three, so a drag line needs two splits before it.
        if (line.Kind == LineKind.Drag && timed.Length != DragSplits)
            yield return $"it has {timed.Length} splits with the finish, not {DragSplits}";
    }

    private static IEnumerable<string> JumpFaults(TrackNode[] nodes)
    {
        bool inJump = false;
        for (int i = 0; i < nodes.Length; i++)
        {
            if (nodes[i].isJumpEnd && !inJump)
                yield return $"a jump ends at {Place(nodes[i])} without having begun";
            // True from the take-off node up to the node before the landing, so it tells whether
            // the stretch from node i to i + 1 is flown. With ten nodes a jump may therefore land
            // at node 8, but not at node 9.
            inJump = (inJump || nodes[i].isJumpStart) && !nodes[i].isJumpEnd;
            if (inJump && (i == 0 || i >= nodes.Length - 2))
                yield return $"the jump at {Place(nodes[i])} lies on its first or last stretch, where trucks are always put back";
        }
    }

    private static IEnumerable<string> WayFaults(
        LevelPlan.Line line,
        Ground ground,
        IEnumerable<LevelPlan.Block> blocks
    )
    {
        var path = new Path(line.Nodes, looped: false, line.Spacing);
        int firstEnds = path.GetInterpolatedPointIndex(1),
            lastBegins = path.GetInterpolatedPointIndex(line.Nodes.Length - 2);
        LevelPlan.Block[] walls = [.. blocks.Where(block => !block.IsDriven)];
        for (int i = 0; i < path.InterpPointCount; i++)
        {
            Vector3 point = path.InterpPoints[i];
            if (i > 0 && path.GetDistanceBetweenInterpolatedNodes(i - 1, i) > WidestSpacing)
                yield return $"its samples lie more than {WidestSpacing} m apart at {Place(point)}";
            // Slope matters only on the first and last stretch, and is not measured where there is
            // no ground. The Y of the normal shrinks as the ground gets steeper.
            if (!ground.Covers(point.XZ()))
                yield return $"it leaves the ground at {Place(point)}";
            else if (
                (i <= firstEnds || i > lastBegins)
                && ground.NormalOver(point.XZ(), EvenOver).Y < RacingLine.UNEVEN_GROUND_DOT
            )
                yield return $"trucks would be put back on a slope at {Place(point)}";
            if (walls.Any(wall => Touches(wall, point)))
                yield return $"something stands in its way at {Place(point)}";
        }
    }

    private static bool Touches(LevelPlan.Block block, Vector3 point)
    {
        // In the block's own axes, how far the point lies beyond each face; negative means within.
        // A point 3.5 m sideways from the middle of a block 4 m wide gives 1.5, which is too
        // close.
        Vector3 outside =
            Vector3.Abs(Quaternion.Inverse(block.Rotation).Rotate(point - block.Position)) - block.Size / 2f;
        // Height is left out, so a block above the line counts as well.
        return MathF.Max(outside.X, outside.Z) < HalfTruck;
    }

    private static string Place(Vector3 point) => FormattableString.Invariant($"({point.X:0}, {point.Z:0})");
}
