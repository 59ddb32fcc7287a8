/*
 * Builds a walled test ground whose shape comes from a formula alone. Make asks MakeMesh for a
 * grid of one-metre cells, uses that one mesh for both drawing and collision, and closes the edges
 * with walls. HeightAt gives each grid point its height, and callers can ask it for the height
 * anywhere else.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Ground to measure trucks on, in lanes that run forward from z = 0: see the constants. It is the same each time, so
/// that figures can be compared.
/// </summary>
public static class ProvingGround
{
    /// <summary>The middle of each lane, in metres to the right.</summary>
    public const float Flat = 0f,
        Slope = 40f,
        Jump = 80f,
        Washboard = -40f,
        Bumps = -80f;

    /// <summary>The slope rises by 15 degrees between these places.</summary>
    public const float SlopeBegin = 40f,
        SlopeEnd = 70f;

    /// <summary>The lip of the jump, and how high it is.</summary>
    public const float JumpEdge = 80f,
        JumpHeight = 4f;

    private const int Columns = 220,
        Rows = 420;
    private const float Back = 40f; // metres of ground behind z = 0
    private const float WallHeight = 14f; // over the top of the slope too

    public static SceneObject Make()
    {
        // The layer matters: TestTruck.Respawn finds the ground with a ray that hits only T4m.
        var ground = new SceneObject("Proving Ground") { Layer = LayerTable.T4m, Tag = "Ground" };
        var mesh = MakeMesh();
        ground.AddComponent<MeshHolder>().Mesh = mesh;
        ground.AddComponent<MeshRenderer>().SharedMaterial = new Material("Game/Terrain/Standard 8 Channel");
        ground.AddComponent<MeshCollider>().Mesh = mesh;
        ground.AddComponent<Surface>().drag = 0.5f;
        // Each pass adds one side wall, at x = -110 or 110, and one end wall, at z = -40 or 380.
        // Walls are centred on y = 0, so half of their doubled height is below ground.
        foreach (int side in (int[])[-1, 1])
        {
            AddWall(
                ground,
                new Vector3(side * Columns / 2f, 0f, Rows / 2f - Back),
                new Vector3(2f, WallHeight * 2f, Rows)
            );
            AddWall(
                ground,
                new Vector3(0f, 0f, (side + 1) * Rows / 2f - Back),
                new Vector3(Columns, WallHeight * 2f, 2f)
            );
        }
        return ground;
    }

    public static float HeightAt(float x, float z)
    {
        // Full height up to 10 m from the middle, half at 12 m, nothing from 14 m. Lanes lie 40 m
        // apart, so they never overlap.
        float Lane(float middle) => Numbers.Clamp01((14f - MathF.Abs(x - middle)) / 4f);

        float slope =
            MathF.Tan(15f * Numbers.DegreesToRadians) * Numbers.Clamp(z - SlopeBegin, 0f, SlopeEnd - SlopeBegin);
        // The ramp climbs from z = 56 to 4 m at z = 80, then drops to nothing. The landing rises
        // from z = 94 to 3.2 m at z = 98 and runs out at z = 124.
        float toEdge = z - JumpEdge;
        float ramp =
            toEdge <= 0f ? JumpHeight * Smooth((toEdge + 24f) / 24f)
            : toEdge < 14f ? 0f
            : JumpHeight * 0.8f * Smooth((44f - toEdge) / 26f);
        if (toEdge is >= 14f and < 18f)
            ramp = JumpHeight * 0.8f * (toEdge - 14f) / 4f;
        float washboard = z is > 20f and < 200f ? 0.09f * MathF.Sin(z * MathF.Tau / 4f) : 0f;
        // The left half is shifted by half a wave: its bumps peak at z = 28, 44 and so on, the
        // right ones at 36, 52. Without Max the even power would turn the troughs into bumps too.
        float bumps = z is > 20f and < 200f
            ? 0.35f * MathF.Pow(MathF.Max(0f, MathF.Sin(z * MathF.Tau / 16f + (x < Bumps ? MathF.PI : 0f))), 4f)
            : 0f;
        return slope * Lane(Slope) + ramp * Lane(Jump) + washboard * Lane(Washboard) + bumps * Lane(Bumps);
    }

    private static void AddWall(SceneObject ground, Vector3 middle, Vector3 size)
    {
        var wall = new SceneObject("Wall");
        wall.Placement.SetParent(ground.Placement);
        (wall.Placement.Position, wall.Placement.LocalScale) = (middle, size);
        wall.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
        wall.AddComponent<MeshRenderer>().SharedMaterial = new Material("Standard");
        wall.AddComponent<BoxCollider>();
    }

    // A curve at the foot, straight at the lip.
    private static float Smooth(float t)
    {
        // Unclamped, a negative t would raise the ground before the foot: t = -1 gives 2.
        t = Numbers.Clamp01(t);
        return t * t * (1.5f - 0.5f * t);
    }

    private static Mesh MakeMesh()
    {
        var positions = new Vector3[(Columns + 1) * (Rows + 1)];
        var colors = new Color32[positions.Length];
        var triangles = new int[Columns * Rows * 6];
        int next = 0;
        for (int row = 0; row <= Rows; row++)
        for (int column = 0; column <= Columns; column++)
        {
            int i = row * (Columns + 1) + column;
            float x = column - Columns / 2,
                z = row - Back;
            positions[i] = new Vector3(x, HeightAt(x, z), z);
            // Blue depends on the distance to the nearest multiple of 40, where the lanes are: 0
            // up to 4 m, 0.5 at 8 m, 1 from 12 m.
            colors[i] = new Color(0f, 0f, Numbers.Clamp01(MathF.Abs(Numbers.Repeat(x + 20f, 40f) - 20f) / 8f - 0.5f));
            if (row == Rows || column == Columns)
                continue;
            // Both triangles go round the same way, so that their normals point up.
            foreach (int corner in (ReadOnlySpan<int>)[i, i + Columns + 1, i + Columns + 2, i, i + Columns + 2, i + 1])
                triangles[next++] = corner;
        }
        var mesh = new Mesh("Proving Ground")
        {
            Positions = positions,
            Colors = colors,
            Triangles = triangles,
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;
    }
}
