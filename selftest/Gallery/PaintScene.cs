/*
 * Shows four rows of seven lying capsules that share one car material and differ by renderer
 * values or vertex colours. Build passes Put a column, a row and a callback. Put makes the panel,
 * fills the common values object with an orange default, runs the callback and hands the values to
 * the panel. Stain is the way for effects that are read from the vertex colours.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>
/// Paints side by side: gloss, pearl and matte above; below, wear, scratches, mud and water from none to full.
/// </summary>
public sealed class PaintScene : GalleryScene
{
    /// <summary>
    /// One object serves all panels in turn, so Put has to clear it before each use.
    /// </summary>
    private readonly RendererValues values = new();

    protected override void Build()
    {
        LookFrom(new Vector3(0f, 3.2f, -13.5f), new Vector3(0f, 2.6f, 0f));
        var ground = new Material("Standard") { Color = Color.Hex(0x8E6A50) };
        ground.Values.SetFloat("_Glossiness", 0.1f);
        Show(MeshShapes.Plane, ground, Vector3.Zero, new Vector3(20f, 1f, 20f));

        var paint = new Material("Game/Car/CarShader");
        Color teal = Color.Hex(0x0FA79C),
            red = Color.Hex(0xC8201A),
            violet = Color.Hex(0x4A2BC2),
            magenta = Color.Hex(0xE0348C),
            white = Color.Hex(0xEDE9DE);
        (Color Main, Color Pearl, float Gloss)[] paints =
        [
            (teal, teal, 1f),
            (red, red, 1f),
            (white, white, 0.9f),
            (violet, magenta, 1f),
            (Color.Hex(0x12705F), Color.Hex(0xC8A020), 1f),
            (red, red, 0.1f),
            (teal, teal, 0.1f),
        ];
        for (int i = 0; i < paints.Length; i++)
        {
            var (main, pearl, gloss) = paints[i];
            Put(paint, i, 3, panel =>
            {
                values.SetColor("_Color", main);
                values.SetColor("_PearlColor", pearl);
                values.SetFloat("_Glossiness", gloss);
            });
        }
        for (int i = 0; i < 7; i++)
        {
            // Dividing by a float gives 0, 1/6 and so on up to 1; with whole numbers the first six
            // columns would all be 0.
            float amount = i / 6f;
            Put(paint, i, 2, _ => values.SetFloat("_RustStrength", amount));
            Put(paint, i, 1, panel => Stain(panel, new Color(0f, amount, 0f, 1f)));
            Put(paint, i, 0, panel =>
            {
                Stain(panel, new Color(amount, 0f, 0f, 1f));
                // Odd columns are wet and even ones dry. The callback reads the loop variable i,
                // which a for loop shares between its rounds; that works because Put runs the
                // callback before it returns.
                values.SetFloat("_Wetness", i % 2 == 1 ? 1f : 0f);
            });
        }
    }

    /// <summary>
    /// Column 3 is the middle at x = 0, with columns 0 and 6 at -5.25 and 5.25. Rows count upwards
    /// from y = 0.75 to 5.25.
    /// </summary>
    private void Put(Material paint, int column, int row, Action<MeshRenderer> change)
    {
        var panel = Show(
            MeshShapes.Capsule,
            paint,
            new Vector3((column - 3) * 1.75f, row * 1.5f + 0.75f, 0f),
            new Vector3(1.3f, 0.8f, 1.1f)
        );
        panel.Placement.Rotation = Rotations.Euler(0f, 0f, 90f);
        values.Clear();
        values.SetColor("_Color", Color.Hex(0xE8700A));
        values.SetColor("_PearlColor", Color.Hex(0xE8700A));
        values.SetFloat("_Glossiness", 1f);
        // Runs after the defaults, so that its values win, and before SetValues, so that they
        // reach the panel.
        change(panel);
        panel.SetValues(values);
    }

    private static void Stain(MeshRenderer panel, Color color)
    {
        // Show assigned the common capsule as SharedMesh. The colours differ from panel to panel
        // and must not end up on that common mesh, hence Mesh here.
        var mesh = panel.GetComponent<MeshHolder>()!.Mesh!;
        var colors = new Color32[mesh.VertexCount];
        Array.Fill(colors, color);
        mesh.Colors = colors;
    }
}
