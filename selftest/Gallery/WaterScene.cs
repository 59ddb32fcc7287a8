/*
 * Adds a pond to the terrain of GroundScene. Build runs a wave simulation of 46 steps on three
 * height textures, turns the last heights into normals and gives these to the water material. The
 * pond itself is a copy of the plane whose vertex colours hold depth and opacity.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>A pond with rings that run from something that has fallen in, and the waves of the wind.</summary>
public sealed class WaterScene : GroundScene
{
    private const int Size = 128;

    protected override void Build()
    {
        base.Build();
        LookFrom(new Vector3(4f, 2.4f, -13f), new Vector3(4f, -0.4f, -5f));
        var heights = new RenderTexture[3];
        for (int i = 0; i < heights.Length; i++)
        {
            heights[i] = new RenderTexture(Size, Size);
            // The first step reads textures 0 and 1 before any step has written to them, so they
            // need a known start.
            using (Drawing.Into(heights[i]))
                Drawing.Clear(Color.Black);
        }
        var normals = new RenderTexture(Size, Size);
        var push = new Material("Game/Water/Push");
        var simulation = new Material("Hidden/Game/Water/Simulation");
        var toNormals = new Material("Hidden/Game/Water/Height To Normal");
        for (int step = 0; step < 46; step++)
        {
            // Something falls in at steps 0, 14, 28 and 42, so the picture holds rings of four
            // ages, the youngest after four passes.
            if (step % 14 == 0)
                using (Drawing.Into(heights[1]))
                    Drawing.Quad(new Rect(0.48f, 0.48f, 0.05f, 0.05f), push);
            // Index 0 is the step before, 1 the present one and 2 the target. The swap afterwards
            // moves the result to 1 and frees the oldest texture for writing, so a pass never
            // reads its own target.
            simulation.Values.SetTexture("_PreviousTex", heights[0]);
            Drawing.Picture(heights[1], heights[2], simulation);
            (heights[0], heights[1], heights[2]) = (heights[1], heights[2], heights[0]);
        }
        Drawing.Picture(heights[1], normals, toNormals);

        var water = new Material("Game/Water/Surface");
        water.Values.SetTexture("_WorldNormal", normals);
        water.Values.SetFloat("_Fade", 1f);
        // The map lies over the plane of 10 x 10.
        water.Values.SetMatrix(
            "_OrthCamViewProj",
            new Matrix4x4(0.2f, 0f, 0f, 0f, 0f, 0f, 0f, 0f, 0f, 0.2f, 0f, 0f, 0f, 0f, 0f, 1f)
        );
        // The clone keeps the pond's colours off the plane that other scenes use.
        var mesh = MeshShapes.Plane.Clone();
        mesh.Colors = System.Array.ConvertAll(mesh.Positions, place =>
        {
            // Depth falls from 1 in the middle to 0 at radius 4.5, measured before the mesh is
            // scaled. Opacity is full from depth 0.25 on, so only the outer rim fades.
            float depth = Numbers.Clamp01(1f - new Vector2(place.X / 4.5f, place.Z / 4.5f).LengthSquared());
            return (Color32)new Color(depth, 0f, 0f, Numbers.Clamp01(depth * 4f));
        });
        Show(mesh, water, new Vector3(4f, 0.02f, -5f), new Vector3(0.75f, 1f, 0.55f));
    }
}
