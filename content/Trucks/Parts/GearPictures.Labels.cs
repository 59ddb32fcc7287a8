/*
 * Paints the makers' labels into one block of the material sheet and tells models where to find
 * each of them there. Labels asks StyleOf for the text and materials of a label, draws it, wears
 * it and pastes it into a cell; Sheet then pastes the whole block at FirstLabelStrip. OnLabel
 * computes the same cell from the label's number, four to a row, so its sums and those of the
 * paste must change together.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

// The plates and stickers of the makers.
public static partial class GearPictures
{
    private const int FirstLabelStrip = 36,
        LabelColumns = 4,
        LabelWidth = SheetWidth / LabelColumns;

    /// <summary>
    /// After the colour come the gloss and the share of metal: bare and gold are full metal, iron
    /// only 0.4.
    /// </summary>
    private static readonly Substance bare = new(Color.Hex(0xD6D9DE), 0.7f, 1f),
        black = new(Color.Hex(0x141517), 0.45f),
        white = new(Color.Hex(0xF0EEE6), 0.5f),
        red = new(Color.Hex(0xB81216), 0.6f),
        yellow = new(Color.Hex(0xF2B411), 0.55f),
        blue = new(Color.Hex(0x174E9E), 0.6f),
        gold = new(Color.Hex(0xF2C260), 0.75f, 1f),
        iron = new(Color.Hex(0x5E5F5E), 0.4f, 0.4f);

    /// <summary>The place on the sheet of a point on a label, which reaches from -1 to 1 both ways.</summary>
    public static Vector2 OnLabel(Label label, Vector2 point) =>
        new(
            ((int)label % LabelColumns + 0.5f + point.X * 0.48f) / LabelColumns,
            (FirstLabelStrip + (int)label / LabelColumns + 0.5f + point.Y * 0.45f) / TrimSheet.Strips
        );

    /// <summary>
    /// Labels runs through the whole enum, so a new label without an arm here throws while the
    /// sheet is being painted.
    /// </summary>
    private static (string Text, Substance Plate, Substance Letters, float Slant) StyleOf(Label label) =>
        label switch
        {
            Label.Zapwell => ("ZAPWELL PLUGS", yellow, black, 0f),
            Label.IronFoundry => ("4117-302 CAST", iron, bare, 0f),
            Label.BigBore => ("BIG BORE", black, bare, 0f),
            Label.Stampede => ("STAMPEDE", red, bare, 0.25f),
            Label.StampedePro => ("STAMPEDE PRO", black, gold, 0.25f),
            Label.Arena => ("ARENA EIGHT", bare, red, 0.2f),
            Label.Hurricane => ("HURRICANE", black, bare, 0.3f),
            Label.FieldGear => ("IRONSIDE 4-SPEED", iron, bare, 0f),
            Label.ColdSnap => ("COLD SNAP", white, blue, 0.2f),
            Label.Volthouse => ("VOLTHOUSE 12V", yellow, red, 0f),
            Label.RaceFuel => ("RACE FUEL", yellow, black, 0f),
            Label.Hot => ("! HOT !", red, white, 0f),
            Label.Mudlark => ("MUDLARK", new(Color.Hex(0x262523), 0.25f), white, 0f),
            Label.Switches => ("IGN  FUEL  FAN  KILL", black, white, 0f),
            Label.Fire => ("FIRE", red, white, 0f),
            Label.Tonner => ("FIVE TONNER", iron, bare, 0f),
            _ => throw new ArgumentOutOfRangeException(nameof(label), label, "This label has no style."),
        };

    private static Skin Labels(SKTypeface lettering)
    {
        // The height comes from the count of labels but the place from the value of each, so the
        // values must run from 0 without gaps.
        var labels = Enum.GetValues<Label>();
        // Rounds up to whole rows: 16 labels take 4 strips, a 17th would start a fifth.
        int height = (labels.Length + LabelColumns - 1) / LabelColumns * StripHeight;
        var sheet = new Skin(SheetWidth, height, black);
        foreach (Label label in labels)
        {
            var (text, plate, letters, slant) = StyleOf(label);
            Mask writing = Mask.Drawn(LabelWidth, StripHeight, canvas =>
            {
                // Squeezes the text into its frame if necessary.
                const float edge = 7f,
                    tall = 30f;
                using var font = new SKFont(lettering, 100f) { Hinting = SKFontHinting.None, LinearMetrics = true };
                // Measured at size 100 and scaled to capitals 30 high. Of 256 pixels 228 are free,
                // 14 being kept at either end; a text 300 wide is squeezed to 0.76, a short one is
                // never stretched.
                float width = font.MeasureText(text) * tall / font.Metrics.CapHeight,
                    squeeze = MathF.Min(1f, (LabelWidth - edge * 4f) / width);
                canvas.Translate(LabelWidth / 2f, StripHeight / 2f);
                canvas.Scale(squeeze, -1f);
                Artwork.Write(canvas, text, lettering, 0f, -tall / 2f, tall, SKColors.White, slant);
            });
            // A line three pixels wide, 4 to 6 pixels from the nearest edge. OnLabel cuts off
            // about 5 pixels at the sides and 3 above and below, which keeps neighbouring labels
            // out of view.
            Mask frame = Mask.From(LabelWidth, StripHeight, (x, y) =>
                Math.Min(Math.Min(x, LabelWidth - 1 - x), Math.Min(y, StripHeight - 1 - y)) is >= 4 and < 7 ? 1f : 0f
            );
            // The label's number goes into the seed, so that no two plates are worn alike.
            Mask wear = Mask.Noise(LabelWidth, StripHeight, 12, 4, 4, (uint)label + 71);
            sheet.Paste(
                new Skin(LabelWidth, StripHeight, plate)
                    .Shade(wear, 0.12f)
                    .Lay(letters, writing + frame, 2.5f)
                    .Lay(grease, wear.Edge(0.62f, 0.9f) * 0.4f),
                (int)label % LabelColumns * LabelWidth,
                (int)label / LabelColumns * StripHeight
            );
        }
        return sheet;
    }
}
