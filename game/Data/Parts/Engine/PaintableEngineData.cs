/*
 * Stores a colour and a colour wheel position for each area, under one shared index. SetColor
 * changes both together so that the wheel marker matches the colour. Duplicate and
 * PostProcessClone give each copy its own storage.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>Running gear with four areas to colour.</summary>
public abstract class PaintableEngineData : EngineData, IChanelColorable
{
    /// <summary>
    /// SetAllColors counts to this, while Channels reports Colors.Count, so it must match the
    /// length of both defaults.
    /// </summary>
    private const int ChannelCount = 4;

    protected PaintableEngineData() { }

    protected PaintableEngineData(EngineInfo info)
        : base(info) { }

    [Saved]
    public ColorSwatch Colors { get; set; } =
        new([
            new Color(0.518f, 0.008f, 0.082f),
            new Color(0f, 0.004f, 0f),
            new Color(1f, 1f, 1f),
            new Color(0f, 0.004f, 0f),
        ]);

    /// <summary>Where each colour was picked on the colour wheel.</summary>
    [Saved]
    public Vector2[] WheelPositions { get; set; } =
    [new(-269.9f, 316.9f), new(349.5f, 242f), new(88.5f, 396.2f), new(349.5f, 242f)];

    int IChanelColorable.Channels => Colors.Count;
    bool IColorable.CanColor => true;

    public Color GetColor(int chanel) => Colors[chanel];

    public Vector2 GetMarkerPosition(int chanel) => WheelPositions[chanel];

    public void SetColor(int chanel, Color color, Vector2 markerPosition) =>
        (Colors[chanel], WheelPositions[chanel]) = (color, markerPosition);

    /// <summary>
    /// The base makes a shallow copy that shares the swatch and the array. Without replacing them,
    /// recolouring the copy would recolour this part too.
    /// </summary>
    public override PartData Duplicate()
    {
        var copy = (PaintableEngineData)base.Duplicate();
        copy.Colors = new ColorSwatch(Colors);
        copy.WheelPositions = (Vector2[])WheelPositions.Clone();
        return copy;
    }

    public override void PostProcessClone(PartData originalData)
    {
        base.PostProcessClone(originalData);
        // A source without colour areas leaves the default colours in place.
        if (originalData is not PaintableEngineData original)
            return;
        Colors = new ColorSwatch(original.Colors);
        // CopyTo fills the existing array, which must be at least as long as the source's.
        original.WheelPositions.CopyTo(WheelPositions, 0);
    }

    protected void SetAllColors(Color color, Vector2 markerPosition)
    {
        for (int chanel = 0; chanel < ChannelCount; chanel++)
            SetColor(chanel, color, markerPosition);
    }
}
