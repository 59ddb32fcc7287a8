using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>The coarse shapes of the pick-up that nobody sees: what it hits things with, and what decides how it dents.</summary>
public static class PickupHulls
{
    /// <summary>Each names a mesh, and a template that has it as its collider.</summary>
    public const string Bare = "Truck01_SimpleCOL", WithCanopy = "Truck01_CanopyCOL";

    private const float KnotStep = 0.36f; // about half of what one hit reaches
    private const float Nose = PickupBody.NoseZ, Tail = PickupBody.TailZ, Door = PickupBody.FrontDoorZ, Back = PickupBody.BackZ;

    public static void Register()
    {
        foreach (string name in (string[])[Bare, WithCanopy])
            TemplateStore.Register(name, root =>
            {
                root.Layer = LayerTable.Vehicle;
                root.AddComponent<MeshCollider>().Mesh = AssetStore.Load<Mesh>(name);
                root.AddComponent<BodyColliderEntity>().centerOfMassOffset = MonsterTruckBase.CentreOfMass;
            });
    }

    /// <summary>Close to the skin, since decals are aimed at it too. On a moving truck only its convex hull counts.</summary>
    public static Mesh Body(bool hasCanopy)
    {
        var kit = new ModelKit(0);
        float back = hasCanopy ? Tail + 0.1f : Back;
        var lower = kit.Profile(Outline.Of((Tail - 0.05f, 1.72f), (Nose + 0.1f, 1.72f), (Nose + 0.05f, 2.46f), (Door, 2.6f), (Tail - 0.02f, 2.54f)),
            2.1f, Finish.Paint);
        var upper = kit.Profile(Outline.Of((back, 2.5f), (Door + 0.1f, 2.5f), (0.42f, 3.12f), (back + 0.18f, 3.12f)), 1.94f, Finish.Paint)
            .Warp(point => point.Y > 3f ? point with { X = point.X * 0.8f } : point);
        return MeshOf(lower.Join(upper));
    }

    /// <summary>What a lost tyre rolls on.</summary>
    public static Mesh Tyre() =>
        MeshOf(new ModelKit(0).Turned(Outline.Line((0f, -0.53f), (0.62f, -0.53f), (TyreModel.Radius, -0.36f), (TyreModel.Radius, 0.36f),
        (0.62f, 0.53f), (0f, 0.53f)), Finish.Paint, 24));

    public static DamageSkeletonSetup Skeletons() => new()
    {
        DeformLimitMeshs = [.. Enumerable.Range(0, 3).Select(Limit)],
        Hood = MeshOf(Net((Door + 0.08f, Nose), (-0.84f, 2.52f), (0f, 2.6f), (0.84f, 2.52f))),
        Front = MeshOf(Net((Door, Nose), [(1f, 1.76f), (1.02f, 2.3f), (0.85f, 2.5f)], isOnBothSides: true)),
        Cabin = MeshOf(Net((Back, Door), [(0.2f, 1.76f), (0.99f, 1.76f), (0.97f, 2.5f), (0.76f, 3.08f), (0.2f, 3.08f)], isOnBothSides: true)
            .Join(Wall(Door, 2.12f, 2.5f), Wall(Back, 2.12f, 2.5f))),
        Canopy = MeshOf(Net((Tail, Back), (-0.9f, 2.56f), (-0.78f, 3.02f), (0.78f, 3.02f), (0.9f, 2.56f))),
        Rear = MeshOf(Net((Tail, Back), (-0.96f, 2.52f), (-1.02f, 1.9f), (1.02f, 1.9f), (0.96f, 2.52f))),
        Grill = MeshOf(Wall(Nose, 1.92f, 2.42f)),
        Tray = MeshOf(Wall(Tail, 1.88f, 2.48f)),
        FrontBumper = MeshOf(Wall(Nose + 0.1f, 1.7f, 1.9f)),
        RearBumper = MeshOf(Wall(Tail - 0.08f, 1.7f, 1.9f)),
    };

    /// <summary>Frame, engine and roll cage in one lump. The better the chassis, the closer it comes to the skin.</summary>
    private static Mesh Limit(int stage)
    {
        float gap = 0.3f - 0.08f * stage;
        var side = Outline.Of((Tail + gap, 1.4f), (Nose - gap, 1.4f), (Nose - gap, 2.5f - gap), (Door - gap / 2f, 2.6f - gap),
            (0.4f - gap / 2f, 3.12f - gap), (Back + gap, 3.12f - gap), (Back + gap / 2f, 1.9f - gap / 2f), (Tail + gap, 1.9f - gap / 2f));
        return MeshOf(new ModelKit(0).Profile(side, 2f * (1.03f - gap), Finish.Paint)
            .Warp(point => point.Y > 2.7f ? point with { X = point.X * 0.78f } : point));
    }

    private static Shape Net((float From, float To) along, params (float X, float Y)[] section) => Net(along, section, isOnBothSides: false);

    /// <summary>A line seen from the front, pulled along the truck. Above the belt line it keeps behind the windscreen.</summary>
    private static Shape Net((float From, float To) along, (float X, float Y)[] section, bool isOnBothSides)
    {
        Vector2[] corners = Array.ConvertAll(section, point => new Vector2(point.X, point.Y));
        Vector2[] line = [.. corners.Zip(corners.Skip(1)).SelectMany(edge => Enumerable.Range(0, StepsIn(Vector2.Distance(edge.First, edge.Second)))
            .Select(step => Vector2.Lerp(edge.First, edge.Second, (float)step / StepsIn(Vector2.Distance(edge.First, edge.Second))))), corners[^1]];
        var net = ModelKit.Surface(line.Length - 1, StepsIn(along.To - along.From), (u, v) =>
        {
            Vector2 at = line[Numbers.RoundToInt(u * (line.Length - 1))];
            float end = along.To == Door ? Door - MathF.Max(at.Y - 2.52f, 0f) : along.To;
            return new Vector3(at, Numbers.LerpFree(along.From, end, v));
        }, Finish.Paint);
        return isOnBothSides ? net.BothSides() : net;
    }

    /// <summary>Across the truck.</summary>
    private static Shape Wall(float z, float low, float high) =>
        ModelKit.Surface(StepsIn(2f), StepsIn(high - low), (u, v) => new Vector3(u * 2f - 1f, Numbers.LerpFree(low, high, v), z), Finish.Paint);

    private static int StepsIn(float length) => Math.Max(1, Numbers.RoundToInt(length / KnotStep));

    /// <summary>One vertex for each point, whatever its edges.</summary>
    private static Mesh MeshOf(Shape shape)
    {
        Mesh drawn = Mesher.Build(shape, "").Mesh;
        int[] triangles = Array.ConvertAll(drawn.Triangles, vertex => shape.Points.IndexOf(drawn.Positions[vertex]));
        var mesh = new Mesh { Positions = [.. shape.Points], Triangles = triangles };
        mesh.RecalculateBounds();
        return mesh;
    }
}
