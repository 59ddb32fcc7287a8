/*
 * Models the career belts in four finishes and the photo frames in three ratios. All pairs each
 * path with the function that builds its model, while BeltPath and FramePath let GarageScene ask
 * for the same models by finish or ratio. A path must therefore be formed here and nowhere else,
 * or the two sides drift apart.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Places;

/// <summary>The belts and framed photos that a career brings to the walls. All face along -z.</summary>
public static class Prizes
{
    private static readonly Finish[] medals = [PlaceMaterials.Gold, PlaceMaterials.Silver, PlaceMaterials.Bronze];

    public static IEnumerable<Showpiece> All =>
        [
            .. medals
                .Append(PlaceMaterials.Dull)
                .Select(metal => Showpiece.Of(BeltPath(metal), kit => Belt(kit, metal))),
            .. ((float[])[PhotoFrameEntity.RATIO_4_3, PhotoFrameEntity.RATIO_16_9, PhotoFrameEntity.RATIO_2_1]).Select(
                ratio => new Showpiece(FramePath(ratio), kit => Frame(kit, ratio))
            ),
        ];

    public static string BeltPath(Finish metal) => "Garage/Belts/" + metal.Sheet;

    /// <summary>
    /// The ratio is rounded to hundredths to make a plain number: 1.7778 becomes 178. Ratios that
    /// round alike would share one path.
    /// </summary>
    public static string FramePath(float ratio) => $"Garage/Frames/{Numbers.RoundToInt(ratio * 100f)}";

    private static Shape Belt(ModelKit kit, Finish metal)
    {
        // A belt in the dull finish uses it for strap and jewel too, so it reads as one blank
        // shape.
        bool isWon = metal != PlaceMaterials.Dull;
        // Shifts each plate towards -z by its own depth, so a thicker one stands out further from
        // the wall.
        Shape Plate(Outline outline, float depth, Finish finish) =>
            kit.Extruded(outline, depth, finish, 0.005f).Move(0f, 0f, -depth);
        Shape belt = Plate(
            Outline
                .Of(
                    (-0.6f, -0.08f),
                    (-0.25f, -0.11f),
                    (-0.13f, -0.23f),
                    (0.13f, -0.23f),
                    (0.25f, -0.11f),
                    (0.6f, -0.08f),
                    (0.6f, 0.08f),
                    (0.25f, 0.11f),
                    (0.13f, 0.23f),
                    (-0.13f, 0.23f),
                    (-0.25f, 0.11f),
                    (-0.6f, 0.08f)
                )
                .Rounded(0.06f),
            0.02f,
            isWon ? PlaceMaterials.Strap : metal
        );
        // Depths rise from strap to small star, 0.02, 0.035, 0.045 and 0.06, so each layer shows
        // in front of the one before it.
        belt.Join(
            Plate(Star(16, 0.215f, 0.175f), 0.035f, metal),
            kit.Drum(0.135f, 0.045f, isWon ? PlaceMaterials.Jewel : metal).Move(0f, 0f, -0.045f),
            Plate(Star(5, 0.125f, 0.052f), 0.06f, metal)
        );
        // Side plates shrink towards the ends of the strap. BothSides comes after the move, so the
        // plate at 0.31 gets its twin at -0.31.
        foreach (var (x, size) in ((float, float)[])[(0.31f, 0.14f), (0.48f, 0.1f)])
            belt.Join(
                Plate(Outline.Box(size * 0.85f, size).Rounded(0.025f), 0.035f, metal)
                    .Join(kit.Ball(size * 0.22f, metal).Move(0f, 0f, -0.035f))
                    .Move(x, 0f, 0f)
                    .BothSides()
            );
        return belt;
    }

    private static Part Frame(ModelKit kit, float ratio)
    {
        // Limits height to 1.05 and width to 1.75. A ratio of 1.333 keeps the full height and is
        // 1.4 wide; a ratio of 2 is cut to 0.875 high and 1.75 wide.
        float height = MathF.Min(1.05f, 1.75f / ratio);
        var frame = new Part(
            "Frame",
            shape: kit.Box(height * ratio + 0.12f, height + 0.12f, 0.05f, PlaceMaterials.Strap, 0.012f)
        );
        // A part of its own, so that GarageScene can find its renderer by name. It lies at -0.028,
        // just beyond half the frame's depth of 0.05.
        frame.Add(
            "Picture",
            new Vector3(0f, 0f, -0.028f),
            shape: Joinery.Picture(height * ratio, height).Paint(new Finish(PlaceMaterials.Photo))
        );
        return frame;
    }

    /// <summary>
    /// Sets 2 * points corners at equal angles from the top, even ones on the outer radius and odd
    /// ones on the inner. Five points give ten corners, 36 degrees apart.
    /// </summary>
    private static Outline Star(int points, float outer, float inner) =>
        new(
            Enumerable
                .Range(0, points * 2)
                .Select(i =>
                    new Vector2(-MathF.Sin(i * MathF.PI / points), MathF.Cos(i * MathF.PI / points))
                    * (i % 2 == 0 ? outer : inner)
                )
        );
}
