using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Look;

/// <summary>Courses as players get to see them: from above, from the gate camera, and from behind a truck on its way round.</summary>
internal static class CourseSheet
{
    public const string Folder = "Courses/", LowFolder = "Courses-Low/";

    private const float ChaseLens = 60f;

    /// <summary>Each step leaves one view on the screen.</summary>
    public static IEnumerable<int> Show(Regex pattern)
    {
        bool isLow = !AllVenues.Courses.Any(course => pattern.IsMatch(Folder + course.Venue.SceneOf(course.Kind)));
        (Venue Venue, CourseKind Kind)[] courses =
            [.. AllVenues.Courses.Where(course => pattern.IsMatch((isLow ? LowFolder : Folder) + course.Venue.SceneOf(course.Kind)))];
        Quality.Use(isLow ? QualityLevel.Low : QualityLevel.High);
        int views = courses.Length == 1 ? 12 : 4;
        return courses.SelectMany(course => Views(course.Venue, course.Kind, views));
    }

    private static IEnumerable<int> Views(Venue venue, CourseKind kind, int views)
    {
        var load = SceneList.Load(venue.SceneOf(kind))!;
        while (load.keepWaiting) EngineLoop.Frame(0.02);
        var line = Entity.First<TrackSpawn>()!.Track.InterpolatedPoints;
        var truck = SampleTrucks.Show(SampleTrucks.All()["Trucks/Pro1"]()).Placement;
        var camera = new SceneObject("Photographer").AddComponent<SceneCamera>();
        camera.SceneObject.AddComponent<PostLayer>();
        (camera.FieldOfView, camera.Near) = (ChaseLens, 0.3f);

        if (views > 4 || kind == CourseKind.Freestyle)
        {
            Placement gate = Entity.First<Level>()!.GateCameraPos;
            yield return Expose(gate.Position, gate.Position + gate.Forward);
            views--;
        }
        if (Grounds.PlotOf(kind) == Plot.Arena)
        {
            yield return Expose(new Vector3(0f, 120f, -105f), new Vector3(0f, 0f, -16f));
            views--;
        }
        for (int i = 0; i < views; i++)
        {
            var point = line[(line.Length - 20) * i / views];
            Vector3 place = point.Position.SetY(point.WorldHeight), ahead = Vectors.Normalise(point.Forward.RemoveY());
            truck.SetPose(place, Rotations.Look(Vectors.ProjectOnPlane(ahead, point.GroundNormal), point.GroundNormal));
            yield return Expose(place - ahead * 9.5f + Vector3.UnitY * 5f, place + ahead * 6f + Vector3.UnitY * 2.6f);
        }

        int Expose(Vector3 from, Vector3 aim)
        {
            camera.Placement.SetPose(from, Rotations.Look(aim - from));
            EngineLoop.Frame(0.0);
            return 0;
        }
    }
}
