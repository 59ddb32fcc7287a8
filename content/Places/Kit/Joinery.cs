using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Places;

/// <summary>
/// Pieces that rooms and furniture need besides the plain <see cref="Shapes"/>: round things that are fine enough to
/// stand next to, and pictures, signs and lamps. Things on a wall face along -z.
/// </summary>
internal static class Joinery
{
    /// <summary>A kit one step finer than that of <see cref="Shapes"/>.</summary>
    public static readonly ModelKit Kit = new(1);

    /// <summary>A placeholder, since a prop gives its shapes their material.</summary>
    public static readonly Finish Any = new("Any");

    /// <summary>
    /// An outline turned about the vertical axis through the origin, with as many sides as its size needs.
    /// </summary>
    public static Shape Lathe(params ReadOnlySpan<(float Radius, float Y)> outline) =>
        Kit.Turned(Outline.Line(outline), Any).Upright();

    public static Prop Add(this Prop prop, Shape shape, string material, uint color, float texture = 0f) =>
        prop.Add(shape, material, Color.Hex(color), texture);

    public static Prop Enamel(this Prop prop, Shape shape, uint color) => prop.Add(shape, PlaceMaterials.Enamel, color);

    /// <summary>Level ground round the origin, fine enough to carry stains and shade in its corners.</summary>
    public static Shape Ground(float width, float length, float cell) =>
        ModelKit.Surface(
            (int)(width / cell),
            (int)(length / cell),
            (u, v) => new Vector3((u - 0.5f) * width, 0f, (v - 0.5f) * length),
            Any
        );

    /// <summary>A flat picture round the origin.</summary>
    /// <param name="part">The part of the material's picture to show; all of it if omitted.</param>
    public static Shape Picture(float width, float height, Rect? part = null)
    {
        Rect shown = part ?? Rect.FromMinMax(Vector2.Zero, Vector2.One);
        return ModelKit.Surface(
            1,
            1,
            (u, v) => new Vector3((u - 0.5f) * width, (v - 0.5f) * height, 0f),
            Any,
            (u, v) => shown.Min + new Vector2(u, v) * (shown.Max - shown.Min)
        );
    }

    /// <summary>Adds a shape in its own colours, untouched by the dirt that rises from the floor.</summary>
    public static Prop Clean(this Prop prop, Shape shape, string material, uint color = 0xFFFFFF)
    {
        Mesh mesh = Mesher.Build(shape, material).Mesh;
        mesh.Colors = Array.ConvertAll(mesh.Colors, _ => (Color32)Color.Hex(color));
        return prop.Add(mesh, material);
    }

    /// <summary>One of the tin signs of <see cref="PlacePictures"/>, half as high as wide.</summary>
    public static Prop Sign(int number, float width)
    {
        const int across = PlacePictures.SignsAcross;
        var corner = new Vector2(number % across, across - 1 - number / across);
        Rect part = Rect.FromMinMax((corner + new Vector2(0.005f)) / across, (corner + new Vector2(0.995f)) / across);
        return new Prop()
            .Clean(Picture(width, width / 2f, part).Move(0f, 0f, -0.032f), PlaceMaterials.Signs, 0xE0E0E0)
            .Clean(Box(0f, 0f, -0.01f, width + 0.04f, width / 2f + 0.04f, 0.035f), PlaceMaterials.Enamel, 0x202022);
    }

    /// <summary>Glowing tubes bent round the letters.</summary>
    public static Prop Neon(SKTypeface face, string text, float height, string material)
    {
        using SKPath letters = Sketch.Letters(face, text, 0f, 0f, 100f, slant: 0.14f);
        using var measure = new SKPathMeasure(letters, forceClosed: true);
        var tubes = new Shape();
        do
        {
            int steps = Math.Max(8, (int)(measure.Length / 3f));
            var points = Enumerable
                .Range(0, steps)
                .Select(i => measure.GetPosition(measure.Length * i / steps))
                .ToArray();
            var route = new Route(points.Select(point => At(point.X, point.Y)), isClosed: true);
            tubes.Join(Kit.Swept(Outline.Circle(height * 0.014f, 4), route, Any, up: Vector3.UnitZ));
        } while (measure.NextContour());

        // Tubes alone are thinner than a pixel from across the room. So the faces glow too, in strips whose steps the
        // tubes hide.
        const float fineness = 0.4f;
        letters.Transform(SKMatrix.CreateScale(fineness, fineness));
        using var faces = new SKRegion(letters);
        using var strips = faces.CreateRectIterator();
        while (strips.Next(out SKRectI strip))
            tubes.Join(
                ModelKit.Surface(
                    1,
                    1,
                    (u, v) =>
                        At(
                            Numbers.Lerp(strip.Left, strip.Right, u) / fineness,
                            Numbers.Lerp(strip.Bottom, strip.Top, v) / fineness
                        ),
                    Any
                )
            );
        return new Prop().Clean(tubes, material);

        Vector3 At(float x, float y) => new Vector3(x * 1.15f, -y, -10f) * (height / 100f);
    }
}
