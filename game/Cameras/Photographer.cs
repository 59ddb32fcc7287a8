using System;
using System.Collections.Generic;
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

    private const float Lens = 60f; // degrees
    private const float SteepRise = 2.5f; // metres up for each one aside: between a wall and a bank there is only room above
    private const int MostRows = 1440; // a tournament keeps a dozen photos on the graphics card until its end

    private readonly Material clearAlphaMat = new("Hidden/ClearAlpha");

    public Photographer()
    {
        // Makes its shader now, since doing so with the first photo would halt a run.
        var speck = new RenderTexture(1, 1);
        FillHoles(speck);
        EngineObject.DestroyNow(speck);
    }

    /// <summary>What the camera shows, as large as the window.</summary>
    public RenderTexture TakeSnapshot(SceneCamera camera) => TakeSnapshot(camera, Window.Width, Window.Height);

    /// <summary>A picture of a truck from somewhere beside it.</summary>
    public RenderTexture TakeArtisticScreenshot(Placement truck, int cullingMask)
    {
        var camera = new SceneObject("Snapshot cam").AddComponent<SceneCamera>();
        camera.FieldOfView = Lens;
        camera.LayerMask = cullingMask;
        camera.Placement.Position = FindCameraPosition(truck);
        camera.Placement.LookAt(truck.Position);
        float scale = MathF.Min(1f, (float)MostRows / Window.Height);
        var picture = TakeSnapshot(camera, (int)(Window.Width * scale), (int)(Window.Height * scale));
        EngineObject.DestroyNow(camera.SceneObject);
        return picture;
    }

    /// <summary>
    /// One of six places round a truck, or above them, from which as little as possible hides it. If all are too tight,
    /// the roomiest one.
    /// </summary>
    public static Vector3 FindCameraPosition(Placement truck)
    {
        // A truck can lie on its side or stand on its nose.
        Vector3 ahead = MathF.Abs(truck.Forward.Y) < 0.9f ? truck.Forward : truck.Up;
        Vector3 forward = Vectors.Normalise(ahead.RemoveY()),
            right = Vector3.Cross(Vector3.UnitY, forward);
        var free = new List<Vector3>();
        var roomiest = truck.Position;
        float most = 0f;
        for (float rise = 0f; rise <= SteepRise && free.Count == 0; rise += SteepRise)
        for (int along = -1; along <= 1; along++)
            foreach (var side in (ReadOnlySpan<Vector3>)[right, -right])
            {
                var ray = new Ray(truck.Position, side + forward * along + Vector3.UnitY * rise);
                float room = RoomTowards(ray, truck.Root);
                if (room >= MAX_CAMERA_DISTANCE)
                    free.Add(ray.PointAt(Numbers.Random.Next(MIN_CLEARANCE_DISTANCE, MAX_CAMERA_DISTANCE)));
                else if (room > MIN_CLEARANCE_DISTANCE)
                    free.Add(ray.PointAt(room));
                else if (room > most)
                    (roomiest, most) = (ray.PointAt(room), room);
            }
        return free.Count > 0 ? ClearestOf(free, truck) : AboveGround(roomiest);
    }

    public void Destroy() => EngineObject.Destroy(clearAlphaMat);

    private RenderTexture TakeSnapshot(SceneCamera camera, int width, int height)
    {
        var drawn = new RenderTexture(width, height, depthBits: 16);
        var formerTarget = camera.Target;
        camera.Target = drawn;
        camera.RenderNow();
        camera.Target = formerTarget;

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
    private static Vector3 ClearestOf(List<Vector3> places, Placement truck)
    {
        var posts = SceneObject.FindAll<DragSplitsEntity>();
        var clearest = truck.Position;
        int fewest = int.MaxValue;
        foreach (var place in places.Shuffle())
        {
            Vector3 eye = AboveGround(place);
            int hidden = CountHidden(truck, eye, posts);
            if (hidden == 0)
                return eye;
            if (hidden < fewest)
                (clearest, fewest) = (eye, hidden);
        }
        return clearest;
    }

    /// <summary>How many of five points from a truck's tail to its nose can't be seen from a place.</summary>
    /// <param name="posts">The posts of split lights, which rays don't meet, since trucks drive through them.</param>
    private static int CountHidden(Placement truck, Vector3 eye, DragSplitsEntity[] posts)
    {
        const float Apart = 1.2f,
            Radius = 0.3f,
            PostRadius = 0.3f; // metres
        int hidden = 0;
        for (int i = -2; i <= 2; i++)
        {
            Vector3 point = truck.Position + truck.Forward * (i * Apart);
            float way = Vector3.Distance(eye, point);
            bool isHidden =
                PhysicsWorld.SphereCast(new Ray(eye, point - eye), Radius, way, out var hit, LayerTable.AllLayers)
                && !hit.Collider.Placement.IsBelow(truck.Root);
            foreach (var post in posts)
            {
                Vector2 place = post.Placement.Position.XZ(),
                    nearest = Maths.GetClosestPointOnLine(eye.XZ(), point.XZ(), place);
                isHidden |= Vector2.Distance(nearest, place) < Radius + PostRadius;
            }
            if (isHidden)
                hidden++;
        }
        return hidden;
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
