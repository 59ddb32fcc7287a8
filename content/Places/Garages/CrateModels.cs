/*
 * Builds crate models from simple solids, with one recipe for both looks. Crate makes each face
 * with Side, flat round the origin and facing -z, then pushes it out by half the crate and turns
 * it into place round a plain core. Parachute and Brace are joined to a face before that move, so
 * they travel with it. The finishes come in a Look.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using FOZ.Content.Models;

namespace FOZ.Content.Places;

/// <summary>
/// The crates as the player sees them before opening one: a shipping crate of boards, and its black and gold cousin.
/// </summary>
public static class CrateModels
{
    private const float Width = 1.3f,
        Height = 0.9f,
        Depth = 0.95f,
        Batten = 0.11f,
        Thickness = 0.035f;
    private const int Boards = 6;

    public static IEnumerable<Showpiece> All =>
        [
            Showpiece.Of(MysteryBoxDetailsMenu.ModelFolder + "crate_airfreight", kit =>
                Crate(
                    kit,
                    new(PlaceMaterials.Pine, PlaceMaterials.OldPine, PlaceMaterials.Dull, PlaceMaterials.Stencil)
                )
            ),
            Showpiece.Of(MysteryBoxDetailsMenu.ModelFolder + "crate_premium", kit =>
                Crate(kit, new(PlaceMaterials.Strap, PlaceMaterials.Strap, PlaceMaterials.Gold, PlaceMaterials.Gold))
            ),
        ];

    private static Shape Crate(ModelKit kit, Look look)
    {
        Shape front = Side(kit, look, Width, Height).Join(Parachute(kit, look.Mark)).Move(0f, 0f, -Depth / 2f);
        // The push comes before the turn, which is about the origin and so swings the panel round
        // to an end of the crate.
        Shape end = Side(kit, look, Depth, Height).Join(Brace(kit, look)).Move(0f, 0f, -Width / 2f).Turn(0f, 90f, 0f);
        Shape lid = Side(kit, look, Width, Depth).Move(0f, 0f, -Height / 2f).Turn(90f, 0f, 0f);
        Shape skid = kit.Box(0.12f, 0.09f, Depth + 0.1f, look.Frame, 0.01f)
            .Move(Width * 0.36f, -Height / 2f - 0.045f, 0f);
        // The core is 2 cm smaller than the crate: it closes the gaps between the boards without
        // reaching their outer faces.
        return kit.Box(Width - 0.02f, Height - 0.02f, Depth - 0.02f, PlaceMaterials.Strap)
            .Join(front.Clone().Turn(0f, 180f, 0f), front, end.BothSides(), lid, skid.BothSides());
    }

    /// <summary>Boards in a frame with iron corners, facing along -z.</summary>
    private static Shape Side(ModelKit kit, Look look, float width, float height)
    {
        var side = new Shape();
        // Boards are 12 mm lower than their share, which leaves gaps: for a height of 0.9 the
        // pitch is 0.15 and a board 0.138. The remainder by 3 sets them 0, 4 or 8 mm forward.
        for (int board = 0; board < Boards; board++)
            side.Join(
                kit.Box(width - 0.02f, height / Boards - 0.012f, Thickness, look.Boards, 0.007f)
                    .Move(0f, (board + 0.5f) * height / Boards - height / 2f, -0.004f * (board % 3))
            );
        // Puts the outer edge of the battens one thickness past the panel: for a width of 1.3, x
        // is 0.63 and the edge lies at 0.685.
        float x = (width - Batten) / 2f + Thickness,
            y = (height - Batten) / 2f + Thickness;
        side.Join(kit.Box(Batten, height, Thickness, look.Frame, 0.008f).Move(x, 0f, -Thickness).BothSides());
        foreach (float up in (float[])[-1f, 1f])
        {
            side.Join(kit.Box(width, Batten, Thickness, look.Frame, 0.008f).Move(0f, up * y, -Thickness - 0.002f));
            Shape corner = kit.Box(0.19f, 0.19f, 0.03f, look.Metal, 0.012f)
                .Join(kit.Ball(0.022f, PlaceMaterials.Silver).Move(0f, 0f, -0.012f));
            side.Join(corner.Move(x - 0.025f, up * (y - 0.025f), -Thickness - 0.014f).BothSides());
        }
        return side;
    }

    /// <summary>
    /// Lies 4 mm behind the uprights of the frame, which therefore cover its ends.
    /// </summary>
    private static Shape Brace(ModelKit kit, Look look) =>
        kit.Box(1.05f, Batten, Thickness, look.Frame, 0.008f)
            .Turn(0f, 0f, float.RadiansToDegrees(MathF.Atan2(Height, Depth)))
            .Move(0f, 0f, 0.004f - Thickness);

    /// <summary>The mark of the air freight: a box under a canopy.</summary>
    private static Shape Parachute(ModelKit kit, Finish paint)
    {
        var dome = new Outline(
            Enumerable
                .Range(0, 13)
                .Select(i => new Vector2(0.27f * MathF.Cos(i * MathF.PI / 12f), 0.21f * MathF.Sin(i * MathF.PI / 12f)))
        );
        Shape mark = kit.Extruded(dome, 0.008f, paint)
            .Move(0f, 0.07f, 0f)
            .Join(kit.Box(0.15f, 0.12f, 0.016f, paint).Move(0f, -0.22f, 0.008f));
        // The cords run from the canopy's lower edge to the top of the box, -0.22 + 0.06 = -0.16,
        // and draw in to a fifth of their spread.
        foreach (float x in (float[])[-0.25f, -0.09f, 0.09f, 0.25f])
            mark.Join(kit.Rod(new(x, 0.07f, 0.004f), new(x * 0.2f, -0.16f, 0.004f), 0.008f, paint));
        return mark.Move(0f, 0f, -Thickness);
    }

    private sealed record Look(Finish Boards, Finish Frame, Finish Metal, Finish Mark);
}
