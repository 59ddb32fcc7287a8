using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Where a track meets mud.</summary>
public static class TrackMudUtility
{
    private const float Step = 0.1f,
        Margin = 2f; // metres

    /// <summary>
    /// Returns a range for each patch that the middle half of the track crosses, in the order of the patches.
    /// </summary>
    public static List<PatchIntersection> GetMudPatchRanges(IReadOnlyList<Mud> patches, RacingLine line)
    {
        Rect[] areas = GetAllMudBounds(patches);
        var ranges = new PatchIntersection?[patches.Count];
        for (int step = 0; step * Step < line.Path.Length; step++)
        {
            var place = line.Path.GetPointOnSpline(step * Step);
            TrackNode before = line.Nodes[place.previousControlNode],
                after = line.Nodes[place.nextControlNode];
            Vector3 side = Vector3.Cross(place.direction, -Vector3.UnitY) * 0.5f;
            Vector3 left =
                place.closestPoint
                - side * Numbers.Lerp(before.leftDist, after.leftDist, place.controlNodeInterpolation);
            Vector3 right =
                place.closestPoint
                + side * Numbers.Lerp(before.rightDist, after.rightDist, place.controlNodeInterpolation);
            for (int i = 0; i < areas.Length; i++)
                if (Maths.LineRectangleOverlap(left.XZ(), right.XZ(), areas[i]))
                    ranges[i] = new PatchIntersection(
                        patches[i],
                        ranges[i]?.min ?? step * Step - Margin,
                        step * Step + Margin
                    );
        }
        return [.. ranges.OfType<PatchIntersection>()];
    }

    /// <summary>The areas of the patches as seen from above, in x and z.</summary>
    public static Rect[] GetAllMudBounds(IReadOnlyList<Mud> patches) =>
        [
            .. patches
                .Select(patch => patch.GetComponentsInChildren<MeshRenderer>().GetBounds())
                .Select(box => new Rect(box.Min.X, box.Min.Z, box.Size.X, box.Size.Z)),
        ];
}
