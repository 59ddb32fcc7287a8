/*
 * Computes a piece of terrain from formulas and shows it with the usual effects. Shape gives the
 * height and the weights of mud and loose dirt for a point; MakeGround samples it on a grid and
 * stores the weights as vertex colours. HeightAt hands the same height to derived scenes, so
 * things they place follow the ground when the formula changes.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>A piece of arena: a mound, ruts, loose dirt beside the track and a puddle.</summary>
public class GroundScene : GalleryScene
{
    /// <summary>
    /// Counts cells along a side, not vertices: 240 cells need 241 vertices. Keep it even, so that
    /// step 120 falls exactly on zero in Spread.
    /// </summary>
    private const int Steps = 240;
    private const float Step = 0.35f;

    protected override void Build()
    {
        LookFrom(new Vector3(1.5f, 1.6f, -14f), new Vector3(-1f, 1.3f, 0f));
        Sun.Placement.Rotation = Rotations.Euler(28f, 70f, 0f);
        Show(MakeGround(), new Material("Game/Terrain/Standard 8 Channel"), Vector3.Zero);
        UseEffects();
    }

    /// <summary>
    /// This is the exact formula; between grid points the drawn surface is flat triangles and may
    /// differ a little.
    /// </summary>
    protected static float HeightAt(float x, float z) => Shape(x, z).Height;

    private static Mesh MakeGround()
    {
        var positions = new Vector3[(Steps + 1) * (Steps + 1)];
        var colors = new Color32[positions.Length];
        var triangles = new int[Steps * Steps * 6];
        int next = 0;
        for (int row = 0; row <= Steps; row++)
        for (int column = 0; column <= Steps; column++)
        {
            int i = row * (Steps + 1) + column;
            // Finer in the middle, where the camera is.
            float x = Spread(column),
                z = Spread(row);
            var (height, mud, loose) = Shape(x, z);
            positions[i] = new Vector3(x, height, z);
            // Red carries mud and blue carries loose dirt; green stays empty.
            colors[i] = new Color(mud, 0f, loose, 1f);
            // The last row and column only close the cells before them. Each other vertex begins
            // one cell of two triangles, so next ends at 240 * 240 * 6 and fills the array
            // exactly.
            if (row == Steps || column == Steps)
                continue;
            foreach (int corner in (ReadOnlySpan<int>)[i, i + Steps + 1, i + Steps + 2, i, i + Steps + 2, i + 1])
                triangles[next++] = corner;
        }
        var mesh = new Mesh("Ground")
        {
            Positions = positions,
            Colors = colors,
            Triangles = triangles,
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;

        static float Spread(int step)
        {
            // t runs from -1 to 1. One step from the middle lies only about 0.12 away, while the
            // last step lies at 42 + 300 = 342, because the fifth power takes over towards the
            // rim.
            float t = (step - Steps / 2) * 2f / Steps;
            return t * Steps * Step * 0.5f * (0.35f + 0.65f * t * t) + t * t * t * t * t * 300f;
        }
    }

    private static (float Height, float Mud, float Loose) Shape(float x, float z)
    {
        // Fourth powers make a flat top with steep sides: 1 at the centre, about 0.37 one width
        // away and almost 0 at two.
        float Bump(float cx, float cz, float width, float length) =>
            MathF.Exp(-MathF.Pow((x - cx) / width, 4f) - MathF.Pow((z - cz) / length, 4f));

        float height = MathF.Sin(x * 0.21f) * MathF.Sin(z * 0.17f) * 0.3f + MathF.Sin(x * 1.3f + z * 0.6f) * 0.035f;
        height += Bump(-7f, 3f, 5f, 3f) * 3.2f + Bump(26f, 30f, 22f, 9f) * 6f;
        float rut = 0f;
        // Side takes the values -1 and 1, giving two ruts 1.1 to either side of a line that winds
        // around x = 3.
        for (int side = -1; side <= 1; side += 2)
            rut += MathF.Exp(-MathF.Pow((x - 3f - side * 1.1f - MathF.Sin(z * 0.1f) * 1.5f) / 0.42f, 2f));
        height += -rut * 0.16f + MathF.Exp(-MathF.Pow((x - 3f - MathF.Sin(z * 0.1f) * 1.5f) / 2.2f, 8f)) * 0.05f;
        float puddle = Bump(4f, -5f, 3.2f, 2.2f);
        height -= puddle * 0.3f;
        // Mud is capped because the puddle alone reaches 1.2. Loose dirt begins 2 units from x = 3
        // and is full at 7 units, as 7 / 5 - 0.4 = 1.
        return (height, MathF.Min(1f, puddle * 1.2f + rut * 0.35f), Numbers.Clamp01(MathF.Abs(x - 3f) / 5f - 0.4f));
    }
}
