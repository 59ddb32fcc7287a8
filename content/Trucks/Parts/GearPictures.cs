/*
 * Paints, wholly in code, the sheet of materials that truck parts share, the tyre, and the
 * pictures that say where the player's colours go. Sheet makes one strip for each listed finish,
 * pastes them by strip number, and then adds the dials and labels. Most painters begin with a
 * blank strip of one substance and lay relief, shade, scratches and dirt over it, in that order
 * where it matters. Models find their places through OnDial and OnLabel, and ChannelShares and
 * TyreChannelShares divide their pictures as Sheet and Tyre do, so a border moved in one must be
 * moved in its partner. Fixed seeds are given to the noise.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

/// <summary>
/// The pictures of everything on a truck that isn't paint: the sheet of bare materials, and the tyre.
/// </summary>
public static partial class GearPictures
{
    /// <summary>
    /// A row of the sheet holds four squares of 256 pixels: three dials and the number plate. They
    /// are four strips high, so they take strips 28 to 31, and no finish may have its strip there.
    /// </summary>
    private const int SheetWidth = 1024,
        StripHeight = 64,
        FirstDialStrip = 28,
        DialSize = 256;

    /// <summary>The number plate shares the sheet with the dials. Its height is this share of its width.</summary>
    internal const int Plate = 3;
    /// <summary>
    /// As square 3, the plate is found through OnDial too: x runs from -1 to 1, but y only from
    /// -0.4 to 0.4.
    /// </summary>
    internal const float PlateShape = 0.4f;

    /// <summary>
    /// Dirt shared by many painters, and grease by the labels as well; a change here shows all over
    /// the truck.
    /// </summary>
    private static readonly Substance rust = new(Color.Hex(0x6B3A1E), 0.12f),
        dust = new(Color.Hex(0x8A7358), 0.1f),
        grease = new(Color.Hex(0x1E1A16), 0.45f);

    /// <summary>One strip for each finish of <see cref="Metals"/>, in their order.</summary>
    public static Skin Sheet(SKTypeface lettering)
    {
        // Strips that nothing is pasted on stay plain grey.
        var sheet = new Skin(SheetWidth, StripHeight * TrimSheet.Strips, new Substance(Color.Grey, 0.5f));
        (Finish Finish, Func<Skin> Make)[] strips =
        [
            (Metals.Steel, () => Worn(new(Color.Hex(0x77746F), 0.6f, 1f), 0.25f)),
            (Metals.Chrome, () => Polished(Color.Hex(0xEDEEF0))),
            (Metals.Black, () => Coated(Color.Hex(0x222326), 0.42f)),
            (Metals.Frame, () => Coated(Color.Hex(0xC4C3BD), 0.5f)),
            (Metals.Loud, () => Coated(Color.Hex(0xFF5A14), 0.6f)),
            (Metals.Iron, () => Cast(new(Color.Hex(0x666868), 0.42f, 0.35f))),
            (Metals.Aluminium, () => Milled(Color.Hex(0xD6D9DE), 0.55f)),
            (Metals.Copper, () => Milled(Color.Hex(0xF2C260), 0.72f)),
            (Metals.Rubber, () => Cast(new(Color.Hex(0x262523), 0.25f))),
            (Metals.Red, () => Coated(Color.Hex(0xC1151A), 0.72f)),
            (Metals.Belt, Belt),
            (Metals.Leather, () => Leather(Color.Hex(0x2A2B2F))),
            (Metals.Plastic, () => Cast(new(Color.Hex(0x2B2C2E), 0.35f))),
            (Metals.Primer, () => Coated(Color.Hex(0x2E2F31), 0.2f)),
            (Metals.Lamp, () => Lens(Color.Hex(0xF6F3E6))),
            (Metals.RedLamp, () => Lens(Color.Hex(0xC7110F))),
            (Metals.AmberLamp, () => Lens(Color.Hex(0xF58A0B))),
            (Metals.HotSteel, HotSteel),
            (Metals.BlueFitting, () => Milled(Color.Hex(0x2F84F2), 0.7f)),
            (Metals.Glass, () => Worn(new(Color.Hex(0x14181B), 0.96f), 0.02f)),
            (Metals.Mesh, Mesh),
            (Metals.Yellow, () => Coated(Color.Hex(0xF2B411), 0.6f)),
            (Metals.Rusty, () =>
                Cast(new(Color.Hex(0x57514B), 0.3f, 0.5f)).Lay(rust, Clouds(48, 25, 3).Edge(0.45f, 0.75f) * 0.6f, 0.3f)
            ),
            .. Metals.Channels.Select(channel => (channel, (Func<Skin>)(() => Coated(Color.Hex(0xF4F4F4), 0.62f)))),
            (Metals.Cloth, () =>
                Strip(new(Color.Hex(0xA8181C), 0.04f)).Raise(Grain(61), 0.5f).Shade(Clouds(30, 62, 4), 0.14f)
            ),
            (Metals.Braid, Braid),
            (Metals.Gunmetal, () => Milled(Color.Hex(0x5A5E66), 0.74f)),
            (Metals.Carbon, Carbon),
            (Metals.TreadPlate, TreadPlate),
            (Metals.Fins, Fins),
            (Metals.Webbing, Webbing),
            (Metals.Ceramic, () =>
                Coated(Color.Hex(0xDAD8D0), 0.7f)
                    .Lay(new(Color.Hex(0xA8854C), 0.5f), Clouds(9, 81).Edge(0.55f, 0.85f) * 0.6f)
            ),
            (Metals.Wrap, Wrap),
        ];
        // The strips are painted in parallel, so a painter must not write to anything shared.
        // ToArray waits for all of them, and only then does a single thread paste into the sheet.
        // They may arrive in any order, because the place comes from finish.Strip and not from the
        // position in the list.
        foreach (var (finish, piece) in strips.AsParallel().Select(strip => (strip.Finish, strip.Make())).ToArray())
            sheet.Paste(piece, 0, finish.Strip * StripHeight);
        // These come after the finishes because they cover several strips at once: the dials start
        // at pixel row 1792, the labels at 2304.
        return sheet
            .Paste(Dials(lettering), 0, FirstDialStrip * StripHeight)
            .Paste(Labels(lettering), 0, FirstLabelStrip * StripHeight);
    }

    /// <summary>
    /// A picture as high as the sheet that tells where each of the player's four colours goes, one to a channel.
    /// </summary>
    public static Color32[] ChannelShares(int width, int height) =>
        [
            .. Enumerable
                .Range(0, width * height)
                .Select(pixel =>
                {
                    // The row is multiplied before it is divided, so the picture may be lower than
                    // the sheet. With two rows to a strip, rows 0 and 1 give strip 0 and rows 2
                    // and 3 give strip 1.
                    int strip = pixel / width * TrimSheet.Strips / height;
                    // A pixel outside the four channel strips gets 0 in all channels, alpha
                    // included, and so takes none of the player's colours.
                    byte Share(int channel) => Metals.Channels[channel].Strip == strip ? byte.MaxValue : byte.MinValue;
                    return new Color32(Share(0), Share(1), Share(2), Share(3));
                }),
        ];

    /// <summary>
    /// A picture that tells the same for a tyre: the wall with its name, the ring at the rim, the lugs, and the ground
    /// between them.
    /// </summary>
    public static Color32[] TyreChannelShares(int width, int height) =>
        [
            .. Enumerable
                .Range(0, width * height)
                .Select(pixel =>
                    ((pixel / width + 0.5f) / height) switch
                    {
                        < 0.135f => new Color32(0, byte.MaxValue, 0, 0),
                        < 0.37f => new Color32(byte.MaxValue, 0, 0, 0),
                        < 0.75f => new Color32(0, 0, 0, byte.MaxValue),
                        _ => new Color32(0, 0, byte.MaxValue, 0),
                    }
                ),
        ];

    /// <summary>
    /// The place on the sheet of a point on one of the dials, which reach from -1 to 1 and are seen from -z.
    /// </summary>
    public static Vector2 OnDial(int dial, Vector2 point) =>
        new(
            (dial + 0.5f + point.X * 0.48f) * DialSize / SheetWidth,
            (FirstDialStrip * StripHeight + DialSize * (0.5f + point.Y * 0.48f)) / (StripHeight * TrimSheet.Strips)
        );

    /// <summary>Oil pressure, engine speed, water temperature.</summary>
    private static Skin Dials(SKTypeface lettering)
    {
        (string Name, int Steps, int Needle, float Red)[] dials =
        [
            ("OIL", 6, 3, 0f),
            ("RPM x1000", 9, 1, 0.8f),
            ("WATER", 6, 2, 0.85f),
        ];
        // Runs the same drawing once for each dial, in units that reach from -1 to 1 over its
        // square with y upwards. OnDial shows only 0.96 of the square, so a mark at 0.9 appears at
        // about 0.94 of the face's radius.
        Mask Draw(Action<SKCanvas, int> draw) => Mask.Drawn(SheetWidth, DialSize, canvas =>
            {
                for (int dial = 0; dial < dials.Length; dial++)
                {
                    // Without Save and Restore, each dial's shift and scale would be added to
                    // those of the one before.
                    canvas.Save();
                    canvas.Translate((dial + 0.5f) * DialSize, DialSize / 2f);
                    canvas.Scale(DialSize / 2f, -DialSize / 2f);
                    draw(canvas, dial);
                    canvas.Restore();
                }
            });
        // Turns a share of the scale into a point on the face. The arm sweeps 4.4 radians, about
        // 252 degrees, clockwise: 0 is at the lower left (-0.81, -0.59), 0.5 straight up, and 1 at
        // the lower right.
        static (float X, float Y) Arm(float share, float length) =>
            (-MathF.Sin((share - 0.5f) * 4.4f) * -length, MathF.Cos((share - 0.5f) * 4.4f) * length);
        // White only marks where something is drawn; the colour comes from the substance that is
        // laid through the mask. This pen also draws the frame of the number plate.
        using var line = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 0.035f,
        };
        using var thick = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 0.07f,
            StrokeCap = SKStrokeCap.Round,
        };
        var marks = Draw(
            (canvas, dial) =>
            {
                // Two marks to a step, both ends included: 6 steps give 13 marks. The even ones
                // are longer and bear the numbers 0 to 6.
                for (int step = 0; step <= dials[dial].Steps * 2; step++)
                {
                    float share = step / (dials[dial].Steps * 2f);
                    var (x, y) = Arm(share, 0.9f);
                    var (innerX, innerY) = Arm(share, step % 2 == 0 ? 0.74f : 0.82f);
                    canvas.DrawLine(x, y, innerX, innerY, line);
                    // The pattern always matches; it is there to name the two halves of the point.
                    // Lowering the text by 0.08, half its height, centres it on the arm.
                    if (step % 2 == 0 && Arm(share, 0.58f) is var (textX, textY))
                        Artwork.Write(canvas, $"{step / 2}", lettering, textX, textY - 0.08f, 0.16f, SKColors.White);
                }
                Artwork.Write(canvas, dials[dial].Name, lettering, 0f, -0.55f, 0.13f, SKColors.White);
            }
        );
        var red = Draw(
            (canvas, dial) =>
            {
                // The cast matters: 1 of 9 steps is a share of 0.11, while whole numbers would
                // give 0 and leave the needle at the start of the scale.
                var (x, y) = Arm(dials[dial].Needle / (float)dials[dial].Steps, 0.72f);
                // Starts a fifth of the needle's length behind the hub, as a counterweight does.
                canvas.DrawLine(-x * 0.2f, -y * 0.2f, x, y, thick);
                // Dots from the start of the red zone to the end of the scale, close enough to
                // merge into a band. A start of 0 fails the first test, so the oil dial has no
                // zone.
                for (float share = dials[dial].Red; share is > 0f and <= 1f; share += 0.02f)
                    if (Arm(share, 0.94f) is var (markX, markY))
                        canvas.DrawCircle(markX, markY, 0.03f, thick);
            }
        );
        Mask Plated(Action<SKCanvas> draw) => Mask.Drawn(SheetWidth, DialSize, canvas =>
            {
                canvas.Translate((Plate + 0.5f) * DialSize, DialSize / 2f);
                // Uses the 0.48 of OnDial, unlike the dials, so a unit here is exactly a unit on
                // the model's plate.
                canvas.Scale(DialSize * 0.48f, -DialSize * 0.48f);
                draw(canvas);
            });
        using var full = new SKPaint { Color = SKColors.White, IsAntialias = true };
        // Reaches 0.05 beyond the plate on all sides, so that the dark ground doesn't show along
        // its edges.
        Mask tin = Plated(canvas => canvas.DrawRect(-1.05f, -PlateShape - 0.05f, 2.1f, PlateShape * 2f + 0.1f, full));
        Mask print = Plated(canvas =>
        {
            canvas.DrawRoundRect(-0.96f, 0.04f - PlateShape, 1.92f, PlateShape * 2f - 0.08f, 0.06f, 0.06f, line);
            Artwork.Write(canvas, "BIG 4X4", lettering, 0f, -0.26f, 0.42f, SKColors.White);
            Artwork.Write(canvas, "MUD COUNTY", lettering, 0f, 0.22f, 0.09f, SKColors.White);
        });
        // The needle is laid after the marks so that it covers them, and the print after the tin
        // that it stands on.
        return new Skin(SheetWidth, DialSize, new Substance(Color.Hex(0x0C0D0F), 0.6f))
            .Lay(new(Color.Hex(0xF2EFE6), 0.5f), marks)
            .Lay(new(Color.Hex(0xFF3A12), 0.5f), red, 1f)
            .Lay(new(Color.Hex(0xF4B81C), 0.5f), tin)
            .Lay(new(Color.Hex(0x16181C), 0.4f), print, 2f);
    }

    private static Skin Strip(Substance substance) => new(SheetWidth, StripHeight, substance);

    /// <summary>
    /// A strip is 16 times as wide as it is high, so 32 across and 2 up would give even patches;
    /// smaller counts across stretch them along the strip.
    /// </summary>
    private static Mask Clouds(int across, uint seed, int up = 2) =>
        Mask.Noise(SheetWidth, StripHeight, across, up, 4, seed);

    private static Mask Grain(uint seed) => Mask.Noise(SheetWidth, StripHeight, 256, 16, 2, seed);

    private static Mask Scratches(int count, uint seed) => Mask.Scratches(SheetWidth, StripHeight, count, 0.12f, seed);

    /// <summary>Bare metal, brushed along its length, with the marks of use.</summary>
    private static Skin Worn(Substance metal, float age)
    {
        // Few patches across and many up make long, thin streaks. Shade and gloss share the mask,
        // so that both follow the same brush marks.
        var brushed = Mask.Noise(SheetWidth, StripHeight, 8, 32, 3, 3);
        // Age drives the dirt: steel at 0.25 gets rust at strength 0.5, glass at 0.02 hardly any.
        // The last number of Lay is relief, so scratches are sunk at -0.3 and rust stands out at
        // 0.5.
        return Strip(metal)
            .Shade(brushed, 0.12f)
            .Polish(brushed, 0.08f)
            .Polish(Clouds(20, 4), 0.25f * (0.3f + age))
            .Lay(new Substance(metal.Color * 1.15f, metal.Gloss, metal.Metal), Scratches(120, 5) * 0.5f, -0.3f)
            .Lay(grease, Clouds(14, 6).Edge(0.6f, 0.8f) * age)
            .Lay(rust, Clouds(24, 7).Edge(0.62f, 0.74f) * (age * 2f), 0.5f);
    }

    /// <summary>Plated and rubbed with a cloth every Sunday.</summary>
    private static Skin Polished(Color color) =>
        Strip(new(color, 0.97f, 1f))
            .Polish(Clouds(16, 8), 0.06f)
            .Lay(new(color * 0.7f, 0.6f, 1f), Scratches(30, 9) * 0.3f);

    /// <summary>Powder coat: a fine skin of its own, chipped here and there down to the metal.</summary>
    private static Skin Coated(Color color, float gloss)
    {
        // Only the peaks of a fine noise pass this high and narrow window, which leaves small
        // chips with hard edges. The seed is fixed, so coats of different colours are chipped in
        // the same places.
        var chips = Clouds(150, 11, 8).Edge(0.87f, 0.9f);
        return Strip(new(color, gloss))
            .Raise(Grain(12), 0.1f)
            .Shade(Clouds(12, 13), 0.08f)
            .Lay(new(Color.Hex(0x56534E), 0.4f), chips * 0.7f, -0.3f)
            .Lay(new(color * 0.8f, gloss * 0.6f), Scratches(60, 14) * 0.4f, -0.4f)
            .Lay(dust, Clouds(10, 15).Edge(0.5f, 0.95f) * 0.35f);
    }

    /// <summary>Light metal, bare or dyed: smooth, with a trace of the tool.</summary>
    private static Skin Milled(Color color, float gloss) =>
        Strip(new(color, gloss, 0.88f))
            .Polish(Clouds(16, 26), 0.08f)
            .Raise(Grain(27), 0.06f)
            .Lay(new(color * 1.1f, gloss, 1f), Scratches(50, 28) * 0.3f)
            .Lay(grease, Clouds(12, 29).Edge(0.7f, 1f) * 0.15f);

    /// <summary>
    /// Takes a whole substance instead of a colour, so that iron, rubber and plastic can share this
    /// rough skin; its grain is five times as strong as that of powder coat.
    /// </summary>
    private static Skin Cast(Substance material) =>
        Strip(material)
            .Raise(Grain(21), 0.5f)
            .Shade(Clouds(40, 22, 4), 0.08f)
            .Polish(Clouds(16, 23), 0.2f)
            .Lay(grease, Clouds(12, 24).Edge(0.62f, 0.95f) * 0.3f);

    /// <summary>
    /// The relief falls from 1 to 0 and rises again every 16 pixels, which makes 64 ribs. As 1024
    /// is a multiple of 16, they continue unbroken where the strip repeats.
    /// </summary>
    private static Skin Lens(Color color) =>
        Strip(new(color, 0.93f))
            .Raise(Mask.From(SheetWidth, StripHeight, (x, _) => MathF.Abs(x % 16 - 8f) / 8f), 1.2f)
            .Lay(dust, Clouds(18, 31).Edge(0.6f, 1f) * 0.2f);

    /// <summary>Heat leaves straw, bronze and blue on a pipe.</summary>
    private static Skin HotSteel()
    {
        // All three colours read the same noise through rising windows, so they lie round the same
        // hot spots in order. At 0.58 the straw is full, the purple has begun and the blue has
        // not; blue is laid last, over the hottest places.
        var heat = Clouds(7, 41);
        return Strip(new(Color.Hex(0xA59A8C), 0.7f, 1f))
            .Lay(new(Color.Hex(0xA8793F), 0.7f, 1f), heat.Edge(0.4f, 0.55f))
            .Lay(new(Color.Hex(0x6E4A6B), 0.68f, 1f), heat.Edge(0.52f, 0.62f))
            .Lay(new(Color.Hex(0x3F5C86), 0.68f, 1f), heat.Edge(0.6f, 0.72f))
            .Polish(Clouds(30, 42), 0.2f)
            .Lay(rust, Clouds(40, 43).Edge(0.68f, 0.8f) * 0.6f);
    }

    /// <summary>
    /// Ribs of four pixels with gaps of four, 128 along the strip.
    /// </summary>
    private static Skin Belt() =>
        Strip(new(Color.Hex(0x1A1A1A), 0.3f))
            .Raise(Mask.From(SheetWidth, StripHeight, (x, _) => x % 8 < 4 ? 1f : 0f), 2f)
            .Settle(dust, 4, 2f, 0.5f);

    /// <summary>
    /// 400 by 25 cells are each 2.56 pixels both ways, so the grain of the leather isn't stretched.
    /// </summary>
    private static Skin Leather(Color color) =>
        Strip(new(color, 0.4f))
            .Raise(!Mask.Cells(SheetWidth, StripHeight, 400, 25, 51), 0.22f)
            .Shade(Clouds(24, 52, 4), 0.1f)
            .Polish(Clouds(16, 53, 4), 0.2f);

    /// <summary>Expanded metal: bright strands round dark holes.</summary>
    private static Skin Mesh()
    {
        // Two sets of slanting lines cross and leave diamond holes; a strand covers 3 of every 16
        // steps.
        var strands = Mask.From(SheetWidth, StripHeight, (x, y) =>
        {
            // The added 256 keeps the second remainder from going negative in the upper rows.
            // Being a multiple of 16, it doesn't move the pattern.
            float a = (x * 2 + y) % 16 - 8f,
                b = (x * 2 - y + StripHeight * 4) % 16 - 8f;
            return MathF.Abs(a) > 6f || MathF.Abs(b) > 6f ? 1f : 0f;
        });
        return Strip(new(Color.Hex(0x08090A), 0.1f)).Lay(new(Color.Hex(0x3C3E41), 0.5f, 0.6f), strands, 3f);
    }

    /// <summary>Steel wire woven round a hose.</summary>
    private static Skin Braid()
    {
        // Two slanting counts make a chequered weave: where their sum is even a wire lies on top,
        // at 0.55 or 1 by turns, and elsewhere there is a gap at 0.1. At (0, 0) the counts are 0
        // and 8, a dull wire; at (2, 0) they are 1 and 9, a bright one; at (0, 4) they are 0 and
        // 7, a gap.
        var wires = Mask.From(SheetWidth, StripHeight, (x, y) =>
        {
            int over = (x * 4 + y) / 8,
                under = (x * 4 - y + StripHeight) / 8;
            return (over + under) % 2 == 0 ? 0.55f + 0.45f * (over % 2) : 0.1f;
        });
        return Strip(new(Color.Hex(0x5B5D61), 0.55f, 1f)).Lay(new(Color.Hex(0xD2D5DA), 0.7f, 1f), wires, 1.5f);
    }

    /// <summary>Two threads over and two under, beneath clear lacquer.</summary>
    private static Skin Carbon() =>
        Strip(new(Color.Hex(0x101114), 0.86f))
            .Lay(
                new(Color.Hex(0x33363C), 0.9f),
                Mask.From(SheetWidth, StripHeight, (x, y) => (x / 2 + y / 2) % 4 < 2 ? 1f : 0f)
            );

    /// <summary>The core of a cooler: thin sheets, so close that they look like cloth from afar.</summary>
    private static Skin Fins()
    {
        // Sheets and gaps are one pixel each, so from afar they blend to an even 0.475.
        var sheets = Mask.From(SheetWidth, StripHeight, (x, _) => x % 2 == 0 ? 0.75f : 0.2f);
        return Strip(new(Color.Hex(0x141517), 0.2f))
            .Lay(new(Color.Hex(0x6A6E74), 0.45f, 0.7f), sheets, 2f)
            .Lay(dust, Clouds(14, 82).Edge(0.5f, 0.9f) * 0.35f);
    }

    /// <summary>Belts that hold a driver, with their seams.</summary>
    private static Skin Webbing() =>
        Strip(new(Color.Hex(0xE8470C), 0.08f))
            .Shade(Mask.From(SheetWidth, StripHeight, (x, y) => (x + y) % 4 < 2 ? 0.65f : 0.35f), 0.3f)
            .Lay(
                new(Color.Hex(0x1C1C1E), 0.1f),
                Mask.From(SheetWidth, StripHeight, (_, y) => Math.Abs(y - StripHeight / 2) is > 14 and < 18 ? 1f : 0f)
            );

    /// <summary>Cloth wound round a hot pipe, one turn over the edge of the last.</summary>
    private static Skin Wrap()
    {
        // Each turn climbs over 12 pixels and then drops to 0, which is the edge lying over the
        // next turn. The whole division y / 6 shifts it by a pixel every six rows, so the cloth
        // winds at a slant. Relief and shade share the mask to keep the edges together.
        var turns = Mask.From(SheetWidth, StripHeight, (x, y) => (x + y / 6) % 12 / 12f);
        return Strip(new(Color.Hex(0xA38A62), 0.05f))
            .Raise(turns, 4f)
            .Shade(turns, 0.28f)
            .Shade(Clouds(20, 83), 0.2f)
            .Lay(new(Color.Hex(0x4A3A28), 0.1f), Clouds(10, 84).Edge(0.55f, 0.85f) * 0.6f);
    }

    /// <summary>Light metal with raised bars that keep a boot from slipping; the bars are rubbed bright.</summary>
    private static Skin TreadPlate()
    {
        // One bar to a cell of 8 by 16 pixels, leaning the other way in every second cell like a
        // chequerboard. u and v count from the middle of the cell; the limit on v ends the bar
        // short of the cell's border, so that bars don't run into each other.
        var bars = Mask.From(SheetWidth, StripHeight, (x, y) =>
        {
            int column = x / 8,
                row = y / 16,
                u = x % 8 - 4,
                v = y % 16 - 8;
            return MathF.Abs((column + row) % 2 == 0 ? u * 2f - v : u * 2f + v) < 3f && MathF.Abs(v) < 7f ? 1f : 0f;
        });
        // Grease is settled after the bars are laid, since their relief must exist by then.
        return Milled(Color.Hex(0x9DA1A6), 0.45f)
            .Lay(new(Color.Hex(0xE4E7EA), 0.7f, 1f), bars, 2.5f)
            .Settle(grease, 3, 2f, 0.5f);
    }

    /// <summary>
    /// Rubber: the sidewall with its name below, then the dusty ground between the lugs, then the lugs from foot to
    /// top.
    /// </summary>
    public static Skin Tyre(SKTypeface lettering)
    {
        const int width = 2048,
            height = 1024;
        // Shares of the picture's height. 0.75 is also where TyreChannelShares goes from ground to
        // lugs, so both must move together.
        const float wallTop = 0.5f,
            groundTop = 0.75f;
        var rubber = new Substance(Color.Hex(0x2C2C2E), 0.26f);
        // Measures to the middle of a row, just as TyreChannelShares does, so that borders agree
        // between the two pictures.
        float Height(int row) => (row + 0.5f) / height;
        // Includes its lower end but not its upper one, so bands that meet at 0.5 neither overlap
        // nor leave a gap.
        Mask Band(float from, float to) =>
            Mask.From(width, height, (_, y) => Height(y) >= from && Height(y) < to ? 1f : 0f);
        Mask clouds = Mask.Noise(width, height, 24, 12, 5, 61),
            grain = Mask.Noise(width, height, 256, 128, 2, 62);

        // Drawn in metres: one metre is about 569 pixels across but 1143 up, so the letters look
        // squeezed in the picture and right on the tyre.
        var letters = Mask.Drawn(width, height, canvas =>
        {
            // The wall is 0.43 m deep and at its letters 3.6 m round: both directions have their own scale.
            canvas.Scale(width / 3.6f, height * 0.48f / 0.43f);
            float line = height / (height * 0.48f / 0.43f); // the picture's lower edge, in metres
            // The name stands twice, at a quarter and at three quarters of the way round, so that
            // one is opposite the other.
            for (int name = 0; name < 2; name++)
            {
                canvas.Save();
                // The lower edge is at 0.896 m. Letters from 0.15 to 0.265 m above it fill heights
                // 0.167 to 0.296, between the rings at 0.135 and 0.36.
                canvas.Translate(0.9f + name * 1.8f, line - 0.15f);
                canvas.Scale(1f, -1f);
                Artwork.Write(canvas, "MUDLARK", lettering, -0.25f, 0f, 0.115f, SKColors.White);
                Artwork.Write(canvas, "66x43.00-25", lettering, 0.46f, 0f, 0.05f, SKColors.White);
                canvas.Restore();
            }
        });
        // Half widths are shares of the height: 0.006 makes a ring about 12 rows thick. The first
        // lies on the border between rim and wall in TyreChannelShares, the other two on either
        // side of its border at 0.37.
        bool IsRing(float place) =>
            MathF.Abs(place - 0.135f) < 0.006f
            || MathF.Abs(place - 0.36f) < 0.008f
            || MathF.Abs(place - 0.375f) < 0.003f;
        var rings = Mask.From(width, height, (_, y) => IsRing(Height(y)) ? 1f : 0f);
        // Foot of a lug dark and dusty, its top rubbed light.
        var rubbed = Mask.From(width, height, (_, y) => Numbers.InverseLerp(0.9f, 0.965f, Height(y)));
        // Full at the bottom of the lugs and gone by 0.87. Without the test for groundTop, the
        // wall and the ground would count as foot too.
        var foot = Mask.From(width, height, (_, y) =>
            Height(y) > groundTop ? 1f - Numbers.InverseLerp(0.76f, 0.87f, Height(y)) : 0f
        );
        // Letters and rings are blurred for the relief, to soften their slopes, but the colour
        // uses the sharp letters. Rubbing and scratches are multiplied by the same mask, which
        // keeps them to the tops of the lugs; dust comes after the lettering and so dulls it as
        // well.
        return new Skin(width, height, rubber)
            .Raise(grain, 0.8f)
            .Shade(clouds, 0.18f)
            .Raise(letters.Blurred(1), 5f)
            .Raise(rings.Blurred(1), 4f)
            .Lay(new(Color.Hex(0xD8D2C4), 0.3f), letters * 0.85f)
            .Lay(new(Color.Hex(0x4A443D), 0.3f), rubbed * clouds.Edge(0.3f, 0.6f) * 0.8f)
            .Lay(dust, Band(wallTop, groundTop) * clouds.Edge(-0.2f, 0.8f) * 0.6f)
            .Lay(dust, foot * clouds.Edge(-0.1f, 0.9f) * 0.6f)
            .Lay(dust, Band(0f, wallTop) * clouds.Edge(0.35f, 0.9f) * 0.35f)
            .Lay(new(Color.Hex(0x3B362F), 0.2f), Mask.Scratches(width, height, 500, 0.05f, 63) * rubbed * 0.6f, -0.5f);
    }
}
