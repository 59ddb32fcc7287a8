/*
 * Turns the cameras, lines and split posts of a LevelPlan into scene objects. Add makes the Level
 * component first, because Mark places the gate, television and fly-by views under it. It then
 * makes a start object for each line, and for a drag race of two lanes it adds the posts from
 * SplitLights.Along.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>Puts into a scene what events look up there: the level's cameras, its starts and their lines.</summary>
internal static class LevelMarkers
{
    public static void Add(LevelPlan plan, HeightMapData heights)
    {
        var level = new SceneObject("Level").AddComponent<Level>();
        level.heightMap = heights;
        level.gateCameraPos = Mark(level, plan.Gate);
        level.tvCameras = [.. plan.Television.Select(view => Mark(level, view))];
        level.SceneObject.AddComponent<CameraLevelPanInfo>().sequences =
        [
            .. plan.FlyBy.Select(shot => new CameraLevelPanSequence
            {
                Start = Mark(level, shot.From),
                End = Mark(level, shot.To),
                Time = shot.Seconds,
                FoV = shot.Lens,
            }),
        ];
        foreach (var line in plan.Lines)
            AddStart(line);
        // Splits need exactly two lines, the first of them a drag lane. Their order in the plan
        // decides which is track 1.
        if (plan.Lines is not [{ Kind: LineKind.Drag } first, var second])
            return;
        var splits = level.SceneObject.AddComponent<LevelDragSplits>();
        splits.track1Lights.lights = SplitLights.Along(first);
        splits.track2Lights.lights = SplitLights.Along(second);
    }

    private static void AddStart(LevelPlan.Line line)
    {
        var thing = new SceneObject(line.Kind + " start");
        // The start faces along the line's first tangent without its height, so it stays level on
        // a slope. The line needs at least one node.
        thing.Placement.SetPose(line.Nodes[0].position, Rotations.Look(line.Nodes[0].outTangent.RemoveY()));
        TrackSpawn start = line.Kind switch
        {
            LineKind.Drag => thing.AddComponent<DragLevelSpawn>(),
            LineKind.MudBogging => thing.AddComponent<MudBoggingLevelSpawn>(),
            _ => thing.AddComponent<FreestyleLevelSpawn>(),
        };
        start.spawn = thing.Placement;
        start.fovStart = Mark(start, line.Opening);
        start.track = thing.AddComponent<RacingLine>();
        start.track.Nodes = line.Nodes;
        start.track.InterpDist = line.Spacing;
        start.track.maxSpeed = line.TopSpeed;
    }

    private static Placement Mark(Component owner, LevelPlan.View view)
    {
        var mark = new SceneObject(view.Name).Placement;
        // Position and aim are world coordinates, so the pose is set before the mark has a parent.
        mark.SetPose(view.Position, Rotations.Look(view.Aim - view.Position));
        mark.SetParent(owner.Placement);
        return mark;
    }
}
