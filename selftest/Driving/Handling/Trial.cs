using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// One truck at the origin of packed dirt without end, heading along z, and whatever is put in its way. All of it is
/// destroyed when the trial is disposed.
/// </summary>
public sealed class Trial : IDisposable
{
    private const float DirtDrag = 0.5f,
        LaneWidth = 24f;

    private readonly SceneObject place = new("Trial");

    public VehicleTruck Truck { get; }

    /// <summary>The time since the last <see cref="Drive"/> began.</summary>
    public float Seconds { get; private set; }

    public Vector3 Position => Truck.Placement.Position;
    public float Speed => Truck.rigidbody.Velocity.XZ().Length();

    /// <summary>Degrees that the nose is above the horizon.</summary>
    public float Pitch => MathF.Asin(Numbers.Clamp(Truck.Placement.Forward.Y, -1f, 1f)) * Numbers.RadiansToDegrees;

    /// <summary>Degrees a second, to the right.</summary>
    public float YawRate => Truck.rigidbody.AngularVelocity.Y * Numbers.RadiansToDegrees;

    /// <summary>Degrees between where the truck points and where its tail goes.</summary>
    public float Slide
    {
        get
        {
            Vector3 way = Truck.axles.rearAxle!.rigidbody.Velocity.RemoveY();
            return way.Length() > 1f ? Vectors.Angle(Truck.Placement.Forward.RemoveY(), way) : 0f;
        }
    }

    public bool IsUpright => Truck.Placement.Up.Y > 0.8f;

    public Trial(Truck truck)
    {
        var dirt = Add("Dirt", LayerTable.T4m).AddComponent<BoxCollider>();
        dirt.Center = new Vector3(0f, -2f, 400f);
        dirt.Size = new Vector3(1000f, 4f, 1600f);
        dirt.SceneObject.AddComponent<Surface>().drag = DirtDrag;
        Truck = TestTrucks.Make(truck, Vector3.Zero);
        Drive(1f, () => { });
    }

    /// <summary>
    /// Lets a driver act before each physics step, for the given number of seconds or until a condition holds.
    /// </summary>
    /// <returns>Whether the condition came to hold.</returns>
    public bool Drive(float seconds, Action driver, Func<bool>? until = null)
    {
        for (Seconds = 0f; Seconds < seconds; Seconds += Clock.StepLength)
        {
            if (until?.Invoke() == true)
                return true;
            driver();
            EngineLoop.Frame(Clock.StepLength);
        }
        return false;
    }

    public void HoldSpeed(float speed, float steering = 0f) =>
        Truck.Hold(Numbers.Clamp01(0.3f + (speed - Speed) * 0.5f), steering);

    /// <summary>Raised ground across the way: heights over metres along z.</summary>
    public void AddRamp(IEnumerable<Vector2> profile)
    {
        Vector2[] points = [.. profile];
        AddGround(
                "Ramp",
                Grid(1, points.Length - 1, (column, row) =>
                    new Vector3((column - 0.5f) * LaneWidth, points[row].Y, points[row].X)
                )
            )
            .AddComponent<Surface>()
            .drag = DirtDrag;
    }

    /// <summary>A crushed car with its side to the truck.</summary>
    public void AddScrapCar(float z, float height, float sideDegrees)
    {
        float foot = 0.5f + height / MathF.Tan(sideDegrees * Numbers.DegreesToRadians);
        Vector2[] section = [new(-foot, 0f), new(-0.5f, height), new(0.5f, height), new(foot, 0f)];
        var car = AddGround(
            "Scrap car",
            Grid(1, 3, (column, row) => new Vector3((column - 0.5f) * 4.6f, section[row].Y, z + foot + section[row].X))
        );
        car.AddComponent<Surface>().drag = DirtDrag;
    }

    /// <summary>Adds water of the given depth over the dirt, from a place on.</summary>
    public void AddPond(float z, float length, float depth)
    {
        var pond = Add("Pond", LayerTable.Water, active: false);
        pond.Placement.Position = new Vector3(0f, depth, z + length / 2f);
        pond.AddComponent<MeshHolder>().SharedMesh = Grid(12, 50, (column, row) =>
            new Vector3((column / 12f - 0.5f) * LaneWidth, 0f, (row / 50f - 0.5f) * length)
        );
        pond.AddComponent<MeshRenderer>().SharedMaterial = new Material("Game/Water/Surface");
        var box = pond.AddComponent<BoxCollider>();
        box.IsTrigger = true;
        box.Size = new Vector3(LaneWidth, depth, length);
        var water = pond.AddComponent<Water>();
        water.maxDepth = depth;
        water.splash = water.spray = Add("Splash", LayerTable.Water, active: false).AddComponent<ParticleEmitter>();
        water.audioLowSpeed = water.audioHighSpeed = AssetStore.Load<SoundClip>("Sounds/water_loop")!;
        pond.SetActive(true);
    }

    /// <summary>A bed of deep mud that begins at a place.</summary>
    public void AddMud(float z, int length)
    {
        const float Level = 0.8f,
            Cell = 0.5f;
        var mesh = Grid(24, 2 * length, (column, row) =>
            new Vector3((column - 12) * Cell, MathF.Min(row * Cell * 0.1f, Level), z + row * Cell)
        );
        var mud = AddGround("Mud", mesh, active: false).AddComponent<Mud>();
        mud.grip = 0.75f;
        mud.drag = 1.5f;
        mud.colliderSink = 0.45f;
        mud.verticalDisplacementCurve = new AnimationCurveObject(
            KeyCurve.Straight((0f, -0.8f), (0.5f, -0.8f), (1f, 0.45f), (1.35f, 0f))
        );
        mud.horizontalDisplacementCurve = new AnimationCurveObject(KeyCurve.Straight((0f, 0f)));
        mud.SceneObject.SetActive(true);
    }

    public void AddWall(Vector3 centre, Vector3 size) => AddWall(centre, size, LayerTable.Default);

    public void AddWall(Vector3 centre, Vector3 size, int layer) => AddWall(centre, size, layer, leanDegrees: 0f);

    /// <param name="leanDegrees">How far its face leans back, as the end of a ramp does.</param>
    public void AddWall(Vector3 centre, Vector3 size, int layer, float leanDegrees)
    {
        SceneObject wall = Add("Wall", layer);
        wall.Placement.SetPose(centre, Rotations.Euler(leanDegrees, 0f, 0f));
        wall.AddComponent<BoxCollider>().Size = size;
    }

    /// <summary>A big bale across the way that can be shoved along.</summary>
    public void AddBale(float z, float mass)
    {
        SceneObject bale = Add("Bale", LayerTable.Default);
        bale.Placement.Position = new Vector3(0f, 1.3f, z);
        bale.AddComponent<BoxCollider>().Size = new Vector3(2.9f, 2.6f, 1.9f);
        bale.AddComponent<PhysicsBody>().Mass = mass;
    }

    public void Dispose()
    {
        EngineObject.Destroy(Truck.SceneObject);
        EngineObject.Destroy(place);
        EngineLoop.Frame(0.0);
    }

    private SceneObject Add(string name, int layer, bool active = true)
    {
        var thing = new SceneObject(name, active: active) { Layer = layer };
        thing.Placement.SetParent(place.Placement);
        return thing;
    }

    private SceneObject AddGround(string name, Mesh mesh, bool active = true)
    {
        var ground = Add(name, LayerTable.T4m, active);
        ground.AddComponent<MeshHolder>().Mesh = mesh;
        ground.AddComponent<MeshRenderer>();
        ground.AddComponent<MeshCollider>().Mesh = mesh;
        return ground;
    }

    private static Mesh Grid(int columns, int rows, Func<int, int, Vector3> pointAt)
    {
        int stride = columns + 1;
        Vector3[] points = [.. Enumerable.Range(0, stride * (rows + 1)).Select(i => pointAt(i % stride, i / stride))];
        var corners = Enumerable.Range(0, stride * rows).Where(i => i % stride < columns);
        var mesh = new Mesh
        {
            Positions = points,
            Colors = Array.ConvertAll(points, _ => new Color32(255, 0, 0)),
            Triangles = [.. corners.SelectMany(i => (int[])[i, i + stride, i + stride + 1, i, i + stride + 1, i + 1])],
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;
    }
}
