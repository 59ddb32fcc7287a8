using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// The rules that make a course fair and keep it within its walls. One that breaks a rule is not made.
/// </summary>
public static class CourseRules
{
    /// <summary>The least metres between a post and anything else: a truck that fits through can turn round it.</summary>
    public const float RoomBesidePost = 5f;

    private const float Step = 2f,
        BehindTheStart = 12f,
        AfterAJump = 14f,
        LanesDiffer = 0.5f, // metres
        RoomToTurn = 7f, // the length of a truck
        PostWidth = 1.5f;

    /// <summary>All that is wrong with a course, in words.</summary>
    /// <param name="outside">Metres that a place lies beyond the wall.</param>
    public static IEnumerable<string> Faults(Course course, bool isRace, Func<Vector2, float> outside)
    {
        var marks = course
            .Ways.SelectMany(way =>
                Way.Marks(0f, way.Length, Step).Select(along => (Way: way, Along: along, way.At(along).Place))
            )
            .ToArray();
        foreach (var (way, along, place) in marks)
        {
            if (outside(place) > -course.HalfWidth - 1f)
                yield return $"it runs into the wall at {Text(place)}";
            // A gate would count a truck that passes it too early, and the referee would lose track of it.
            if (
                isRace
                && marks.Any(other =>
                    (other.Way != way || MathF.Abs(other.Along - along) > course.HalfWidth * 6f)
                    && Vector2.Distance(other.Place, place) < course.HalfWidth * 2f + 1f
                )
            )
                yield return $"it comes too close to itself at {Text(place)}";
        }
        foreach (var way in course.Ways)
        {
            if (outside(way.At(0f).At(-BehindTheStart).Place) > 0f)
                yield return "there is no room for the camera behind its start";
            foreach (var jump in way.Legs.Where(leg => leg.Obstacle is { IsJump: true }))
                if (outside(jump.At(jump.To + AfterAJump).Place) > 0f)
                    yield return $"the jump at {Text(jump.Start.Place)} lands too close to the wall";
        }
        float[] lengths = [.. course.Lanes.Select(lane => lane.Way.Path(0f, lane.Way.FinishAt, lane.Right).Length)];
        if (lengths.Max() - lengths.Min() > LanesDiffer)
            yield return "its lanes differ in length";
    }

    /// <summary>All the places where a truck would get wedged, in words.</summary>
    /// <param name="blocks">The things that stand in the level.</param>
    /// <param name="outside">Metres that a place lies beyond the wall.</param>
    public static IEnumerable<string> NarrowGaps(LevelPlan.Block[] blocks, Func<Vector2, float> outside) =>
        blocks
            .Where((block, i) => IsInTheWay(block) && !LeavesRoom(Footprint.Of(block), blocks[..i], outside))
            .Select(block => $"a truck would get wedged beside the thing at {Text(block.Position.XZ())}");

    /// <summary>
    /// Whether a truck that gets between this thing and the others, or the wall, can turn there. Things may also touch.
    /// </summary>
    /// <inheritdoc cref="NarrowGaps"/>
    public static bool LeavesRoom(Footprint thing, IEnumerable<LevelPlan.Block> blocks, Func<Vector2, float> outside) =>
        !IsNarrow(-thing.Corners.Max(outside), IsPost(thing))
        && !blocks
            .Where(IsInTheWay)
            .Select(Footprint.Of)
            .Any(other => IsNarrow(thing.GapTo(other), IsPost(thing) || IsPost(other)));

    private static bool IsInTheWay(LevelPlan.Block block) => !block.IsDriven && block.Layer == LayerTable.Default;

    private static bool IsPost(Footprint thing) => MathF.Max(thing.Size.X, thing.Size.Y) < PostWidth;

    private static bool IsNarrow(float gap, bool isBesidePost) =>
        gap > 0f && gap < (isBesidePost ? RoomBesidePost : RoomToTurn);

    private static string Text(Vector2 place) => FormattableString.Invariant($"({place.X:0}, {place.Y:0})");
}
