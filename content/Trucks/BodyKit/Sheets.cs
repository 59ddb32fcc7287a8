using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>The parts of which all panels are made: grids of pressed sheet, and lamps.</summary>
public static class Sheets
{
    private const float Thickness = 0.018f,
        EdgeRadius = 0.008f;

    /// <summary>
    /// Painted sheet over columns of points. Seen from outside, the columns go to the right and each runs upwards.
    /// </summary>
    /// <param name="map">
    /// Texture coordinates in metres, for grids that are too bent to be measured along their lines.
    /// </param>
    public static Shape Grid(IReadOnlyList<Vector3[]> columns, Func<Vector3, Vector2>? map = null)
    {
        int across = columns.Count - 1,
            up = columns[0].Length - 1;
        Vector3 At(float u, float v) => columns[Numbers.RoundToInt(u * across)][Numbers.RoundToInt(v * up)];
        return ModelKit.Surface(across, up, At, Finish.Paint, map is null ? null : (u, v) => map(At(u, v)));
    }

    /// <summary>
    /// Gives painted sheet its back. Only the finest form has round edges: from afar they would be dots of light along
    /// every gap.
    /// </summary>
    public static Shape Pressed(this Shape surface, ModelKit kit) =>
        kit.IsFinest
            ? surface.Thicken(Thickness, EdgeRadius, 1, Finish.Undercoat)
            : surface.Thicken(Thickness, 0f, 0, Finish.Undercoat);

    /// <summary>Returns numbers at even steps from one to another, both included.</summary>
    public static IEnumerable<float> Steps(float from, float to, int steps) =>
        Enumerable.Range(0, steps + 1).Select(step => Numbers.LerpFree(from, to, (float)step / steps));

    /// <summary>
    /// Makes a panel. Whatever dents and breaks has one material: the painted sheet is the panel itself, and all else
    /// hangs below it.
    /// </summary>
    public static Part Panel(string name, Shape shape, int layer = LayerTable.Default)
    {
        Shape sheet = shape.Take(face => face.Finish.Sheet == Finish.Paint.Sheet);
        if (sheet.Faces.Count == 0)
            return new Part(name, shape: shape) { Layer = layer };
        var panel = new Part(name, shape: sheet) { Layer = layer };
        if (shape.Faces.Count > 0)
            panel.Children.Add(new Part("Trim", shape: shape) { Layer = layer });
        return panel;
    }

    /// <summary>Adds the glass of a panel. The view from the driver's seat leaves it out.</summary>
    public static Part Glazed(this Part panel, ModelKit kit, Shape panes)
    {
        if (panes.Faces.Count > 0)
            panel.Children.Add(
                new Part("Windows", shape: kit.Level == 1 ? panes.Lined(0.003f) : panes.Thicken(0.008f, 0.002f, 1))
                {
                    Layer = LayerTable.ThirdPersonOnly,
                    IsClear = true,
                }
            );
        return panel;
    }

    /// <summary>A barrel with a mirror in it and a bright bulb in front of the mirror, looking along z.</summary>
    public static Shape RoundLamp(ModelKit kit, float radius, Finish shell)
    {
        float r = radius;
        if (kit.Level == 2)
            return kit.Drum(r, r * 0.3f, Metals.Lamp);
        int sides = kit.IsFinest ? 14 : 8;
        Shape lamp = kit.Turned(
                Outline.Line(
                    (0f, -r * 0.7f),
                    (r * 0.7f, -r * 0.55f),
                    (r, 0f),
                    (r * 1.02f, r * 0.3f),
                    (r * 0.88f, r * 0.32f),
                    (0f, r * 0.1f)
                ),
                shell,
                sides
            )
            .Join(
                kit.Turned(
                    Outline.Line(
                        (0f, 0f),
                        (r * 0.87f, 0f),
                        (r * 0.87f, r * 0.3f),
                        (r * 0.55f, r * 0.44f),
                        (0f, r * 0.5f)
                    ),
                    Metals.Lamp,
                    sides
                )
            );
        // A stone guard, and the cap that keeps the bulb from dazzling.
        return !kit.HasTrinkets
            ? lamp
            : lamp.Join(
                kit.Drum(r * 0.24f, r * 0.08f, shell, r * 0.03f).Move(0f, 0f, r * 0.49f),
                kit.Box(r * 1.84f, r * 0.07f, r * 0.06f, shell, 0f).Move(0f, 0f, r * 0.5f),
                kit.Box(r * 0.07f, r * 1.84f, r * 0.06f, shell, 0f).Move(0f, 0f, r * 0.5f)
            );
    }
}
