/*
 * Describes two paint jobs, each as a base colour and two drawing callbacks, one for the flanks
 * and one for the view from above. They draw in the truck's own measures, with its length along x
 * on a flank and along y from above, and later shapes cover earlier ones. Scales therefore goes
 * down before the lizard's other shapes, and Name comes last on each flank to keep the lettering
 * on top.
 */
using FOZ.Content.Decals;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

/// <summary>The paint jobs of the pro trucks.</summary>
internal static class Liveries
{
    private const uint Soot = 0x121216,
        Ember = 0xE01E0A,
        Orange = 0xFF6A13,
        Amber = 0xFFC21E,
        Jungle = 0x0C5A30,
        Lime = 0x8CE020;

    /// <summary>Black, with fire streaming back from the nose.</summary>
    public static Livery Bull =>
        new(
            Soot,
            (side, facing) =>
            {
                side.Fill("M-3 1.5H3V1.84H-3Z", 0x54565C).Line("M-3 1.86H3", Orange, 0.025f);
                // With 0.9 added, the fires reach 4.8, 3.6 and 2.2, so each layer leaves the tips
                // of the longer one behind it in view. In the opposite order the longest would
                // cover the others.
                foreach (
                    var (reach, colors) in ((float, uint[])[])
                        [(3.9f, [Ember, Ember, Orange]), (2.7f, [Amber, Orange, Orange]), (1.3f, [Ember, Soot, Soot])]
                )
                    side.Fade(Motifs.Fire(4f, 1.6f, 2.8f, reach + 0.9f, tongues: 5), colors, isAcross: true);
                // Name flips the text about the point given here, so the anchor stays in place
                // whichever way the flank faces.
                Name(side, facing, "VOZI DORUD", -1.72f, 2.5f, 0.26f, 1.65f, Sketch.White, Soot);
                Name(side, facing, "11", -1.75f, 2.93f, 0.24f, 0.5f, Amber, Ember);
            },
            above =>
                above
                    .Box(0.1f, -3f, 0.2f, 4f, Orange)
                    .Box(0.34f, -3f, 0.04f, 4f, Sketch.White)
                    .At(0f, 0f, 1f, 90f, hood =>
                        hood.Fade(Motifs.Fire(4f, -1.3f, 0.1f, 3f, tongues: 5), [Ember, Orange, Amber], isAcross: true)
                            .Fade(Motifs.Fire(3.6f, -1.3f, 0.1f, 1.6f, tongues: 5), [Ember, Soot, Soot], isAcross: true)
                    )
        );

    /// <summary>Green scales, a pale belly, and a claw through the door.</summary>
    public static Livery Lizard =>
        new(
            Jungle,
            (side, facing) =>
            {
                Scales(side, -3f, 1.9f, 34, 14);
                side.Fade("M-3 1.5H3V2.12Q1.4 1.9 0 2.02T-3 2.2Z", [Amber, Lime], edge: 0.02f, edgeColor: Soot)
                    .Repeat(3, (claw, i) =>
                        claw.At(-1.3f - i * 0.26f, 2.5f, 1f, 0f, mark =>
                            mark.Fill("M.2 .2Q.02 0-.26-.2Q-.1 .06 .2 .2Z", Amber, 0.015f, Soot)
                        )
                    )
                    .Fill("M1.75 2.46Q2.1 2.52 2.42 2.33Q2 2.25 1.75 2.46Z", Amber, 0.025f, Soot)
                    .Fill(Sketch.Oval(2.1f, 2.39f, 0.022f, 0.075f), Soot);
                Name(side, facing, "ZUDEZI", 0.12f, 2.27f, 0.34f, 1.5f, Sketch.White, Soot);
                Name(side, facing, "13", -2.38f, 2.48f, 0.22f, 0.4f, Sketch.White, Soot);
            },
            above =>
            {
                // Starts half a scale before the centre line, and 55 rows of 0.11 cover the length
                // from -3 to about 3.
                Scales(above, -0.09f, -3f, 9, 55);
                above.Fill("M-.1-3H.1L.2 1L.1 3H-.1Z", Lime, 0.02f, Soot);
            }
        );

    private static void Scales(Sketch skin, float left, float low, int across, int up)
    {
        const float width = 0.18f,
            height = 0.11f;
        // Rows rise by one radius, so each covers the upper half of the row beneath, and odd rows
        // shift by half a scale to close the gaps. One scale in five is bright, a place further
        // along in each row: i = 0 and 5 in row 0, 1 and 6 in row 1.
        for (int row = 0; row < up; row++)
        for (int i = 0; i < across; i++)
            skin.Fade(
                Sketch.Oval(left + (i + row % 2 * 0.5f) * width, low + row * height, width * 0.52f, height),
                [(i * 7 + row * 3) % 5 == 0 ? 0x58C028u : 0x1E9640u, Jungle],
                edge: 0.006f,
                edgeColor: 0x06301A
            );
    }

    /// <summary>Letters are drawn with y downwards, and must not be mirrored on the left side.</summary>
    private static void Name(
        Sketch side,
        float facing,
        string text,
        float x,
        float y,
        float height,
        float widest,
        uint color,
        uint edge
    ) =>
        side.Under(SKMatrix.CreateScale(facing, -1f, x, y), upright =>
            upright.Write(text, x, y, height, color, widest, 0.2f, 0.022f, edge)
        );
}
