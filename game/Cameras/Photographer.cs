using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Takes pictures as large as the screen, without the screens in front of it. Each is the caller's to destroy.
/// </summary>
public class Photographer
{
    public const float MIN_CLEARANCE_DISTANCE = 4f,
        MAX_CAMERA_DISTANCE = 7f,
        MIN_GROUND_CLEARANCE = 0.5f;

    private const float Lens = 60f, // degrees
        WidestLens = 95f; // where a wall is close
    private const float StepBack = 0.5f; // metres
    private const float SteepRise = 2.5f; // metres up for each one aside: between a wall and a bank there is only room above
    private const int MostRows = 1440; // a tournament keeps a dozen photos on the graphics card until its end

    private readonly Material clearAlphaMat = new("Hidden/ClearAlpha");
    private readonly List<Vector3> places = []; // from which the truck's photos were taken, as seen from the truck

    public Photographer()
    {
        // Makes its shader now, since doing so with the first photo would halt a run.
        var speck = new RenderTexture(1, 1);
        FillHoles(speck);
        EngineObject.DestroyNow(speck);
    }

    /// <summary>What the camera shows, as large as the window.</summary>
    public RenderTexture TakeSnapshot(SceneCamera camera) =>
        TakeSnapshot(camera, Window.Width, Window.Height, isFine: true);

    /// <summary>A picture of a truck from somewhere beside it.</summary>
    /// <param name="isFine">
    /// Whether it is as sharp as the window even where the world is drawn smaller. Without a graphics card, that halts
    /// the game for twice as long.
    /// </param>
    public RenderTexture TakeArtisticScreenshot(Placement truck, int cullingMask, bool isFine)
    {
        var camera = new SceneObject("Snapshot cam").AddComponent<SceneCamera>();
        camera.LayerMask = cullingMask;
        Vector3 eye = FindCameraPosition(truck, [.. places.Select(truck.Point)]);
        places.Add(truck.InversePoint(eye));
        camera.Placement.Position = eye;
        camera.Placement.LookAt(truck.Position);
        camera.FieldOfView = Numbers.Clamp(LensFor(eye, truck.Position, CornersOf(truck)), Lens, WidestLens);
        float scale = MathF.Min(1f, (float)MostRows / Window.Height);
        var picture = TakeSnapshot(camera, (int)(Window.Width * scale), (int)(Window.Height * scale), isFine);
        EngineObject.DestroyNow(camera.SceneObject);
        return picture;
    }

    /// <summary>
    /// One of six places round a truck, or above them, from which as little as possible hides it, and far enough away
    /// to show it whole. Where there is a choice, the sun shines on the side that is seen. If all places are too tight,
    /// the roomiest one.
    /// </summary>
    /// <param name="earlier">
    /// Where earlier photos were taken from. If the truck still stands there, another side is better.
    /// </param>
    public static Vector3 FindCameraPosition(Placement truck, params IReadOnlyCollection<Vector3> earlier)
    {
        // A truck can lie on its side or stand on its nose.
        Vector3 ahead = MathF.Abs(truck.Forward.Y) < 0.9f ? truck.Forward : truck.Up;
        Vector3 forward = Vectors.Normalise(ahead.RemoveY()),
            right = Vector3.Cross(Vector3.UnitY, forward);
        var free = new List<(Ray Way, float Room)>();
        var roomiest = truck.Position;
        float most = 0f;
        for (float rise = 0f; rise <= SteepRise && free.Count == 0; rise += SteepRise)
        for (int along = -1; along <= 1; along++)
            foreach (var side in (ReadOnlySpan<Vector3>)[right, -right])
            {
                var ray = new Ray(truck.Position, side + forward * along + Vector3.UnitY * rise);
                float room = RoomTowards(ray, truck.Root);
                if (room > MIN_CLEARANCE_DISTANCE)
                    free.Add((ray, room));
                else if (room > most)
                    (roomiest, most) = (ray.PointAt(room), room);
            }
        return free.Count > 0 ? ClearestOf(free, truck, earlier) : AboveGround(roomiest);
    }

    public void Destroy() => EngineObject.Destroy(clearAlphaMat);

    private RenderTexture TakeSnapshot(SceneCamera camera, int width, int height, bool isFine)
    {
        var drawn = new RenderTexture(width, height, depthBits: 16);
        var formerTarget = camera.Target;
        (camera.Target, camera.IsFine) = (drawn, isFine);
        camera.RenderNow();
        (camera.Target, camera.IsFine) = (formerTarget, false);

        // The photo itself needs no depth.
        var picture = new RenderTexture(width, height) { Name = "Snapshot" };
        Drawing.Picture(drawn, picture);
        EngineObject.DestroyNow(drawn);

        FillHoles(picture);
        return picture;
    }

    /// <summary>How far a camera can go from a truck. What belongs to the truck itself is no obstacle.</summary>
    private static float RoomTowards(Ray ray, Placement truck)
    {
        const float Radius = 0.3f,
            Beyond = 0.01f; // metres
        float gone = 0f;
        while (gone < MAX_CAMERA_DISTANCE)
        {
            var rest = new Ray(ray.PointAt(gone), ray.Direction);
            if (!PhysicsWorld.SphereCast(rest, Radius, MAX_CAMERA_DISTANCE - gone, out var hit, LayerTable.AllLayers))
                return MAX_CAMERA_DISTANCE;
            gone += hit.Distance;
            if (!hit.Collider.Placement.IsBelow(truck))
                return gone;
            gone += Beyond;
        }
        return MAX_CAMERA_DISTANCE;
    }

    // Usually the first one is clear. Trying them all could take half a frame on the fine ground of a mud bog.
    private static Vector3 ClearestOf(
        List<(Ray Way, float Room)> places,
        Placement truck,
        IReadOnlyCollection<Vector3> earlier
    )
    {
        Vector3[] corners = CornersOf(truck);
        var clearest = truck.Position;
        int fewest = int.MaxValue;
        Vector3 sunlight = SceneLight.Sun?.Placement.Forward ?? -Vector3.UnitY;
        var order = places
            .Shuffle()
            .OrderBy(place => IsUsed(place.Way, earlier))
            .ThenBy(place => Vector3.Dot(place.Way.Direction.RemoveY(), sunlight) > 0f);
        foreach (var (way, room) in order)
        {
            float distance =
                room < MAX_CAMERA_DISTANCE ? room : Numbers.Random.Next(MIN_CLEARANCE_DISTANCE, MAX_CAMERA_DISTANCE);
            Vector3 eye = AboveGround(way.PointAt(distance));
            while (distance < room && LensFor(eye, truck.Position, corners) > Lens)
            {
                distance = MathF.Min(distance + StepBack, room);
                eye = AboveGround(way.PointAt(distance));
            }
            int hidden = CountHidden(truck, eye);
            if (hidden == 0)
                return eye;
            if (hidden < fewest)
                (clearest, fewest) = (eye, hidden);
        }
        return clearest;
    }

    private static bool IsUsed(Ray way, IReadOnlyCollection<Vector3> earlier)
    {
        const float Aside = 1f; // metres, since the truck may have rolled on a little
        Vector2 truck = way.Origin.XZ(),
            end = way.PointAt(MAX_CAMERA_DISTANCE).XZ();
        return earlier.Any(eye =>
            Vector2.Distance(Maths.GetClosestPointOnLine(truck, end, eye.XZ()), eye.XZ()) < Aside
        );
    }

    /// <summary>How many of five points from a truck's tail to its nose can't be seen from a place.</summary>
    private static int CountHidden(Placement truck, Vector3 eye)
    {
        const float Apart = 1.2f,
            Radius = 0.3f; // metres
        int hidden = 0;
        for (int i = -2; i <= 2; i++)
        {
            Vector3 point = truck.Position + truck.Forward * (i * Apart);
            float way = Vector3.Distance(eye, point);
            if (
                PhysicsWorld.SphereCast(new Ray(eye, point - eye), Radius, way, out var hit, LayerTable.AllLayers)
                && !hit.Collider.Placement.IsBelow(truck.Root)
            )
                hidden++;
        }
        return hidden;
    }

    /// <summary>The corners of the boxes round everything that is drawn of a truck.</summary>
    private static Vector3[] CornersOf(Placement truck) =>
        [
            .. truck
                .Root.GetComponentsInChildren<MeshRenderer>()
                .Where(static renderer => renderer.Enabled)
                .SelectMany(static renderer =>
                    renderer.SceneObject.GetComponent<MeshHolder>()?.SharedMesh is { } mesh
                        ? Framing.CornersOf(mesh.Bounds).Select(renderer.Placement.Point)
                        : []
                ),
        ];

    /// <summary>The field of view, in degrees, with which a camera that looks at a target shows all the points.</summary>
    private static float LensFor(Vector3 eye, Vector3 target, Vector3[] points)
    {
        Quaternion toView = Quaternion.Inverse(Rotations.Look(target - eye));
        float aspect = (float)Window.Width / Window.Height,
            slope = 0f;
        foreach (Vector3 point in points)
        {
            Vector3 seen = toView.Rotate(point - eye);
            float across = MathF.Max(MathF.Abs(seen.X) / aspect, MathF.Abs(seen.Y));
            slope = MathF.Max(slope, across / MathF.Max(seen.Z, 0.1f));
        }
        return 2f * MathF.Atan(slope) * Numbers.RadiansToDegrees;
    }

    // Smoke and glass leave holes in the alpha channel, which a photo must not have.
    private void FillHoles(RenderTexture picture)
    {
        clearAlphaMat.Values.SetFloat("_Alpha", 1f);
        using (Drawing.Into(picture))
            Drawing.Quad(new Rect(0f, 0f, 1f, 1f), clearAlphaMat);
    }

    private static Vector3 AboveGround(Vector3 point)
    {
        var down = new Ray(point + Vector3.UnitY, -Vector3.UnitY);
        return PhysicsWorld.SphereCast(
            down,
            MIN_GROUND_CLEARANCE,
            1f + MIN_GROUND_CLEARANCE,
            out var ground,
            LayerTable.AllLayers,
            withTriggers: true
        )
            ? point with
            {
                Y = ground.Point.Y + MIN_GROUND_CLEARANCE,
            }
            : point;
    }
}
