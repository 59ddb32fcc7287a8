/*
 * Presses ruts into mud in three stages. GenerateContext casts rays on the calling thread and
 * collects the points where a pair of ruts meets one patch. ApplyDeformationToContext then presses
 * those points on worker threads, with a lock for each patch. Last, if asked to, GenerateRuts
 * recalculates the normals of the affected patches and applies their meshes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Presses pairs of ruts into what is seen of the mud; what the wheels stand on stays as it is. Nothing else may touch
/// the mud until that is done.
/// </summary>
public static class MudRutGenerator
{
    /// <summary>
    /// Rays start this far above the path's points, so mud that lies higher is not found.
    /// </summary>
    public const float RAYCAST_HEIGHT_OFFSET = 200f;

    private const float DebugStep = 0.5f;

    /// <param name="applyChanges">Without it the ruts are pressed, but not shown yet.</param>
    public static async Task GenerateRuts(
        MudRutGeneratorSettings[] settings,
        bool applyChanges,
        int layerMask,
        IProgressEvent? progressEvent
    )
    {
        var finding = progressEvent?.RegisterEvent("Complete Job(s)", ProgressWeight.Large);
        var pressing = progressEvent?.RegisterEvent("Wait For Deform Threads", ProgressWeight.Small);
        var patches = SceneObject.FindAll<Mud>();
        // Makes one entry for each range in which a rut crosses a patch, so a rut with three
        // ranges gives three jobs.
        var crossings = settings
            .SelectMany(rut =>
                TrackMudUtility.GetMudPatchRanges(patches, rut.path.BaseTrack).Select(range => (Rut: rut, Range: range))
            )
            .ToArray();

        // Rays belong to the main thread, so they are cast a crossing at a time.
        var contexts = new List<GeneratorContext>();
        foreach (var (rut, range) in crossings)
        {
            contexts.Add(GenerateContext(rut, range, layerMask));
            finding?.Progress = (float)contexts.Count / crossings.Length;
            await Async.Yield(Async.Priority.High);
        }
        // Also completes the progress when there are no crossings, since the loop then reports
        // nothing.
        finding?.Progress = 1f;

        // Read once before the jobs start, so the worker threads get a plain number and need not
        // ask the clock.
        float timeStep = Clock.StepLength;
        // The jobs start together but are awaited in array order, so progress can lag behind the
        // jobs that are already done.
        Task[] presses = [.. contexts.Select(context => Task.Run(() => ApplyDeformationToContext(context, timeStep)))];
        for (int i = 0; i < presses.Length; i++)
        {
            await presses[i];
            pressing?.Progress = (i + 1f) / presses.Length;
        }
        pressing?.Progress = 1f;
        // The patches are already deformed here; only their normals and the visible mesh are still
        // to be updated.
        if (!applyChanges)
            return;

        // Several crossings can share a patch. Without Distinct, two tasks would recalculate the
        // same normals at once.
        Mud[] affected = [.. contexts.Select(context => context.mudSurface).Distinct()];
        // The normals must be complete before the meshes are applied below.
        await Task.WhenAll(affected.Select(patch => Task.Run(patch.RecalculateNormals)));
        // A patch may have been destroyed during the waits above.
        foreach (var patch in affected)
            if (patch.Exists())
                patch.ApplyMeshDeformation();
    }

    /// <summary>
    /// Draws a pair of ruts in the developer overlay. Must be called in each frame in which it is to show.
    /// </summary>
    public static void DrawDebug(MudRutGeneratorSettings settings)
    {
        // The settings' hash is the seed, so a pair of ruts keeps its colour from frame to frame.
        var random = new SeededRandom(settings.GetHashCode());
        var color = new Color(random.Next(0f, 1f), random.Next(0f, 1f), random.Next(0f, 1f));
        // Draws whole steps only and stops short of the end: a length of 2 gives three lines, the
        // last one ending at 1.5.
        for (float along = DebugStep; along < settings.path.Length; along += DebugStep)
            DevOverlay.Line(
                settings.path.GetPointOnSpline(along - DebugStep),
                settings.path.GetPointOnSpline(along),
                color
            );
    }

    /// <summary>
    /// Draws the area at height 0, with its Y as the world's Z. The sides are red at low Z, cyan at
    /// high X, yellow at high Z and green at low X.
    /// </summary>
    public static void DrawDebugBounds(Rect area)
    {
        Vector3 low = new(area.Min.X, 0f, area.Min.Y),
            high = new(area.Max.X, 0f, area.Max.Y);
        DevOverlay.Line(low, low with { X = high.X }, new Color(1f, 0f, 0f));
        DevOverlay.Line(low with { X = high.X }, high, new Color(0f, 1f, 1f));
        DevOverlay.Line(high, high with { X = low.X }, new Color(1f, 1f, 0f));
        DevOverlay.Line(high with { X = low.X }, low, new Color(0f, 1f, 0f));
    }

    /// <summary>
    /// Casts two rays down at each step along the range and keeps the hits on this patch. With
    /// three steps or more, the first pair of origins is extended from the next two: 4 and 6 give 2
    /// * 4 - 6 = 2.
    /// </summary>
    private static GeneratorContext GenerateContext(
        MudRutGeneratorSettings settings,
        PatchIntersection range,
        int layerMask
    )
    {
        // Rounds down: a range from 10 to 13 with steps of 0.4 gives 7 steps, the last at 12.4. A
        // range shorter than one step gives no points.
        int steps = (int)((range.max - range.min) / settings.deformDistance);
        var origins = new Vector3[2 * steps];
        var directions = new Vector3[steps];
        for (int i = 0; i < steps; i++)
        {
            var place = settings.path.GetPointOnSpline(range.min + i * settings.deformDistance);
            Vector3 above = place.position + Vector3.UnitY * RAYCAST_HEIGHT_OFFSET,
                aside = place.right * (settings.rutSettings.RutSeperation * 0.5f);
            // Left origins have even indices and right ones odd, so i / 2 leads from a ray to its
            // direction: rays 6 and 7 share direction 3.
            origins[2 * i] = above - aside;
            origins[2 * i + 1] = above + aside;
            directions[i] = place.forward;
        }
        // The first direction of a path is the least accurate.
        if (steps >= 3)
            (origins[0], origins[1]) = (2f * origins[2] - origins[4], 2f * origins[3] - origins[5]);

        // A ray that hits nothing, or something other than this patch, adds no point, so either
        // rut of the pair can have gaps.
        var points = new List<DeformData>();
        for (int i = 0; i < origins.Length; i++)
            if (
                PhysicsWorld.Raycast(
                    new Ray(origins[i], -Vector3.UnitY),
                    float.PositiveInfinity,
                    out var hit,
                    layerMask
                )
                && hit.Collider.GetComponent<Mud>() == range.mudObject
            )
                points.Add(new DeformData(hit.Point, directions[i / 2], hit.Normal));
        return new GeneratorContext(range.mudObject, settings.rutSettings, points);
    }

    // Runs on a worker thread. Ruts on the same patch take turns.
    private static void ApplyDeformationToContext(GeneratorContext context, float timeStep)
    {
        MudRutSettings rut = context.settings;
        float halfWidth = rut.RutWidth * 0.5f;
        try
        {
            // The lock lasts for the whole crossing, so two jobs never deform one patch at once,
            // while other patches go on in parallel.
            lock (context.mudSurface)
                foreach (var point in context.points)
                {
                    var impact = ImpactData.Circle(
                        rut.ImpactMass,
                        halfWidth,
                        halfWidth,
                        point.forward,
                        rut.ImpactDeform,
                        rut.ImpactDisplace
                    );
                    // Upload and normals are left out here, because GenerateRuts does them once
                    // for each patch after all the jobs.
                    context.mudSurface.DeformAtPoint(
                        point.hitPoint,
                        point.groundNormal,
                        impact,
                        timeStep,
                        uploadMeshData: false,
                        recalculateNormals: false,
                        rut.RutIntensity
                    );
                }
        }
        catch (Exception exception)
        {
            // The task still counts as completed, so the other ruts go on. Points pressed before
            // the exception stay in the mud.
            EngineLog.Exception(exception); // a missing rut must not stop the event
        }
    }

    /// <summary>
    /// The input of one press job, gathered beforehand so that the worker thread casts no rays.
    /// </summary>
    private sealed record GeneratorContext(Mud mudSurface, MudRutSettings settings, List<DeformData> points);

    /// <summary>
    /// One spot to press, with the path's direction there and the normal of the ground that the ray
    /// hit.
    /// </summary>
    private readonly record struct DeformData(Vector3 hitPoint, Vector3 forward, Vector3 groundNormal);
}
