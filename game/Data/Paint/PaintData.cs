using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A coat of paint.</summary>
public abstract class PaintData : PurchasableData
{
    /// <summary>Where white lies on the colour wheel.</summary>
    protected static readonly Vector2 whitePosition = new(88f, 400f);

    protected PaintData() { }

    protected PaintData(PaintInfo info)
        : this(info, Color.White, whitePosition) { }

    protected PaintData(PaintInfo info, Color colour, Vector2 wheelPosition)
        : this(info, colour, wheelPosition, colour, wheelPosition) { }

    protected PaintData(
        PaintInfo info,
        Color colour,
        Vector2 wheelPosition,
        Color pearlColour,
        Vector2 pearlWheelPosition
    )
        : base(info)
    {
        Colour = colour;
        WheelPosition = wheelPosition;
        PearlColour = pearlColour;
        PearlWheelPosition = pearlWheelPosition;
    }

    [Saved]
    public Color Colour { get; set; }

    /// <summary>What a pearlescent paint turns to at flat angles; like the colour for all others.</summary>
    [Saved]
    public Color PearlColour { get; set; }

    /// <summary>Where the colour was picked on the colour wheel.</summary>
    [Saved]
    public Vector2 WheelPosition { get; set; }

    [Saved]
    public Vector2 PearlWheelPosition { get; set; }

    public new PaintInfo Info => (PaintInfo)base.Info;
}
