using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

/// <summary>
/// The paint job of a pro truck. It is drawn in metres, y up, and projected onto the body from the sides and from
/// above.
/// </summary>
/// <param name="Ground">The colour of all that is not drawn on.</param>
/// <param name="Side">
/// Draws a side with the nose to the right. The number says which way letters must run there, 1 or -1.
/// </param>
/// <param name="Above">Draws the right half as seen from above, with the nose upwards.</param>
public sealed record Livery(uint Ground, Action<Sketch, float> Side, Action<Sketch> Above)
{
    public const string Folder = "Trucks/Liveries/";

    private const float PixelsPerMetre = 320f;

    public static string PathOf(BodyPlan body) => Folder + body.Type;

    public Color32[] Paint(SurfaceMap map, SKTypeface letters)
    {
        Rect side = Rect.FromMinMax(new Vector2(-3f, 1.5f), new Vector2(3f, 3.5f)),
            top = Rect.FromMinMax(new Vector2(-0.1f, -3f), new Vector2(1.5f, 3f));
        Artwork Drawn(Rect area, Action<Sketch> draw) =>
            new(area, PixelsPerMetre, canvas => draw(new Sketch(canvas, letters)));
        Artwork right = Drawn(side, sketch => Side(sketch, 1f)),
            left = Drawn(side, sketch => Side(sketch, -1f)),
            above = Drawn(top, Above);
        Color ground = Color.Hex(Ground);
        Color32[] pixels = map.Paint(
            (point, normal) =>
            {
                Color drawn =
                    normal.Y > 0.75f
                        ? above.At(new Vector2(MathF.Abs(point.X), point.Z))
                        : (point.X > 0f ? right : left).At(new Vector2(point.Z, point.Y));
                return Color.Lerp(ground, drawn, drawn.a).WithAlpha(1f);
            }
        );
        int patch = (int)(PanelLayout.UndercoatPatch * map.Size);
        for (int y = 0; y < patch; y++)
        {
            pixels.AsSpan(y * map.Size, patch).Clear();
            pixels.AsSpan(y * map.Size + patch, patch).Fill(ground);
        }
        return pixels;
    }
}
