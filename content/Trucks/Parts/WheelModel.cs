/*
 * Builds the rim of a truck wheel from outlines given as pairs of radius and z. Make turns the
 * barrel, adds the optional outer ring, then joins one face, either Spokes or Dish, with the Hub
 * and pushes both outwards together. The kit's level decides how many outline points, spokes and
 * small details are made, so each helper has to give a sound shape for every level.
 */
using System;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// A deep rim; z points away from the truck. The player colours spokes, barrel, hub, and the disc behind the spokes,
/// the rims of the holes or the ring on a plain dish.
/// </summary>
public static class WheelModel
{
    /// <summary>
    /// Outer radius of the dish. At the two finer levels the barrel's inner wall is near 0.286
    /// there, so the dish's edge sinks into it and leaves no gap.
    /// </summary>
    private const float Inner = 0.292f;

    private static readonly Finish spokes = Metals.Channels[0],
        barrel = Metals.Channels[1],
        hub = Metals.Channels[2],
        disc = Metals.Channels[3];

    public static Part Make(ModelKit kit, WheelForm form)
    {
        var shape = kit.Turned(
            kit.Level switch
            {
                0 => Outline.Of(
                    (0.295f, -0.465f),
                    (0.354f, -0.472f),
                    (0.328f, -0.42f),
                    (0.328f, 0.42f),
                    (0.356f, 0.466f),
                    (0.31f, 0.474f),
                    (0.285f, 0.43f)
                ),
                1 => Outline.Of(
                    (0.295f, -0.465f),
                    (0.354f, -0.472f),
                    (0.356f, 0.466f),
                    (0.31f, 0.474f),
                    (0.285f, 0.43f)
                ), // without the bed of the tyre
                _ => Outline.Of((0.295f, -0.46f), (0.35f, -0.46f), (0.35f, 0.46f), (0.295f, 0.46f)),
            },
            barrel
        );
        if (form.Ring is { } ring)
        {
            shape.Join(
                kit.Turned(
                    Outline.Of((Inner, 0.474f), (0.378f, 0.474f), (0.374f, 0.502f), (0.3f, 0.506f), (0.288f, 0.496f)),
                    ring
                )
            );
            // At radius 0.338 the ring's face is at about z 0.504, so bolts at 0.5035 sit on it.
            if (kit.HasTrinkets)
                shape.Join(ModelKit.Ring(kit.Bolt(0.0125f, Metals.Chrome).Move(0.338f, 0f, 0.5035f), 16));
        }
        // Holes count only when there are no spokes. Face and hub share one shift, which keeps
        // them fitted to each other: the hub's tip goes from 0.412 to 0.507, just past the ring's
        // 0.506.
        shape.Join((form.Spokes > 0 ? Spokes(kit, form) : Dish(kit, form.Holes)).Join(Hub(kit)).Move(0f, 0f, 0.095f));
        var wheel = new Part("Wheel", shape: shape);
        wheel.Add("TyreMountPoint");
        return wheel;
    }

    private static Shape Dish(ModelKit kit, int holes)
    {
        var dish = kit.Turned(
            Outline.Line((0f, 0.26f), (Inner, 0.26f), (Inner, 0.33f), (0.272f, 0.3f), (0.16f, 0.3f), (0f, 0.3f)),
            spokes
        );
        if (kit.Level == 2)
            return dish;
        // Zero holes must leave here, because the radius below divides by their number.
        if (holes == 0)
            return dish.Join(
                kit.Turned(Outline.Of((0.192f, 0.29f), (0.246f, 0.29f), (0.242f, 0.307f), (0.196f, 0.307f)), disc)
            );
        // More holes become smaller ones: 5 give 0.048, 10 give 0.035. With its rim each of the
        // ten is 0.098 wide, against about 0.134 between centres.
        float radius = 0.13f / holes + 0.022f;
        // Nothing is cut out: a raised rim surrounds a flat floor at 0.302, just above the dish's
        // 0.3. Only that floor passes both tests and gets the dark primer.
        var hole = kit.Turned(
                Outline.Line(
                    (0f, 0.29f),
                    (radius + 0.014f, 0.297f),
                    (radius + 0.005f, 0.31f),
                    (radius, 0.302f),
                    (0f, 0.302f)
                ),
                disc,
                kit.IsFinest ? 10 : 8
            )
            .Paint(Metals.Primer, (middle, normal) => normal.Z > 0.99f && middle.Z < 0.304f);
        return dish.Join(ModelKit.Ring(hole.Move(0.217f, 0f, 0f), holes));
    }

    private static Shape Spokes(ModelKit kit, WheelForm form)
    {
        // The middle is narrower than the mean of both ends: 0.05 and 0.03 give 0.032. It takes a
        // quarter of the twist about halfway out, so a twisted spoke curves.
        float waist = (form.Root + form.Tip) * 0.4f,
            bow = form.Twist * 0.25f;
        var spoke = kit.Extruded(
                Outline.Of(
                    (0.1f, -form.Root),
                    (0.2f, bow - waist),
                    (0.285f, form.Twist - form.Tip),
                    (0.285f, form.Twist + form.Tip),
                    (0.2f, bow + waist),
                    (0.1f, form.Root)
                ),
                0.045f,
                spokes,
                form.Spokes > 8 ? 0.004f : 0.011f
            )
            .Paint(Metals.Aluminium, (_, normal) => normal.Z is > 0.3f and < 0.95f) // the edges are turned bright, so that dark spokes show too
            .Warp(point => point with { Z = point.Z + 0.31f - 0.12f * (Inner - point.X) });
        return ModelKit
            .Ring(spoke, kit.Level == 2 ? Math.Min(form.Spokes, 4) : form.Spokes, 22.5f)
            .Join(kit.Drum(0.29f, 0.03f, disc, 0f).Move(0f, 0f, 0.12f));
    }

    /// <summary>The cover of the planetary gear, which shows how strong this truck is.</summary>
    private static Shape Hub(ModelKit kit)
    {
        // Chrome starts above the flange: its last slope has its middle at 0.3365 and keeps the
        // hub's colour, the next at 0.359 does not.
        var shape = kit.Turned(
                Outline.Line(
                    (0f, 0.14f),
                    (0.155f, 0.14f),
                    (0.155f, 0.325f),
                    (0.145f, 0.335f),
                    (0.118f, 0.338f),
                    (0.11f, 0.38f),
                    (0.1f, 0.39f),
                    (0.055f, 0.394f),
                    (0.046f, 0.41f),
                    (0f, 0.412f)
                ),
                hub
            )
            .Paint(Metals.Chrome, (middle, _) => middle.Z > 0.337f);
        return kit.HasTrinkets
            ? shape.Join(ModelKit.Ring(kit.Bolt(0.011f, Metals.Chrome).Move(0.133f, 0f, 0.335f), 10))
            : shape;
    }
}
