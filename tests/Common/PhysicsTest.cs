/*
 * Builds small physics scenes in code and moves them on by whole physics steps. Make sets up one
 * collider on a scene object of its own, and MakeFloor and MakeBody go through it. The two mesh
 * makers return bare geometry that is not yet in the scene.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>Base of physics tests: a few things to drop, and ground to drop them on.</summary>
public abstract class PhysicsTest : HeadlessTest
{
    /// <summary>
    /// Each frame is one physics step long, so this advances the simulation by exactly count steps.
    /// </summary>
    protected static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            EngineLoop.Frame(Clock.StepLength);
    }

    protected static T Make<T>(Vector3 position, Action<T>? set = null, int layer = LayerTable.Default)
        where T : Collider, new()
    {
        // The object stays inactive until the collider has its place and settings, so that
        // activation finds the finished shape and not a new collider's defaults.
        var target = new SceneObject(typeof(T).Name, active: false) { Layer = layer };
        target.Placement.Position = position;
        var collider = target.AddComponent<T>();
        set?.Invoke(collider);
        target.SetActive(true);
        return collider;
    }

    /// <summary>
    /// The body joins after Make has activated the object, so the callback can change only the
    /// collider; settings of the body are made on the returned value.
    /// </summary>
    protected static PhysicsBody MakeBody<T>(Vector3 position, Action<T>? set = null, int layer = LayerTable.Default)
        where T : Collider, new() => Make(position, set, layer).SceneObject.AddComponent<PhysicsBody>();

    /// <summary>
    /// One metre thick and centred half a metre down, the box has its top at y = 0, so heights in a
    /// test are heights above the floor.
    /// </summary>
    protected static BoxCollider MakeFloor(float friction = 0.6f) =>
        Make<BoxCollider>(new Vector3(0f, -0.5f, 0f), box =>
        {
            box.Size = new Vector3(100f, 1f, 100f);
            box.Friction = friction;
        });

    /// <summary>Makes ground of squares of one metre around the origin.</summary>
    protected static Mesh MakeGrid(int squares, Func<float, float, float> height)
    {
        // A side of n squares has n + 1 points: 2 squares give 9 points, from -1 to 1 on both
        // axes, and 24 triangle indices.
        int row = squares + 1;
        var points = new Vector3[row * row];
        var triangles = new int[squares * squares * 6];
        for (int z = 0; z < row; z++)
        for (int x = 0; x < row; x++)
        {
            var (px, pz) = (x - squares * 0.5f, z - squares * 0.5f);
            points[z * row + x] = new Vector3(px, height(px, pz), pz);
        }
        int next = 0;
        for (int z = 0; z < squares; z++)
        for (int x = 0; x < squares; x++)
        {
            int corner = z * row + x;
            // Two triangles a square, wound so that the cross product of their first two edges
            // points up, the same rule that turns the sides of MakeBoxMesh outwards.
            foreach (int offset in (ReadOnlySpan<int>)[0, row, 1, 1, row, row + 1])
                triangles[next++] = corner + offset;
        }
        return new Mesh("Ground") { Positions = points, Triangles = triangles };
    }

    /// <summary>A closed box with its solid sides outwards.</summary>
    protected static Mesh MakeBoxMesh(Vector3 size)
    {
        var points = new Vector3[8];
        // Bits 0, 1 and 2 of the index choose the side in x, y and z: corner 5, binary 101, lies
        // at (0.5, -0.5, 0.5) times the size. The triangles below depend on this numbering.
        for (int i = 0; i < 8; i++)
            points[i] = size * new Vector3((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2 & 1) - 0.5f);
        return new Mesh("Box")
        {
            Positions = points,
            Triangles =
            [
                0,
                2,
                1,
                1,
                2,
                3,
                4,
                5,
                6,
                5,
                7,
                6,
                0,
                1,
                4,
                1,
                5,
                4,
                2,
                6,
                3,
                3,
                6,
                7,
                0,
                4,
                2,
                2,
                4,
                6,
                1,
                3,
                5,
                3,
                7,
                5,
            ],
        };
    }
}
