using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// One way of painting. It keeps the saved paint beside a working one, which follows the colour wheel and is seen on
/// the truck, but reaches the records only when it is applied.
/// </summary>
public interface IPaintUtility
{
    string PaintName { get; }

    /// <summary>What is painted, for the analytics.</summary>
    string PaintCategory { get; }

    int PaintCost { get; }
    PaintMode Mode { get; }

    /// <summary>How many areas have a colour of their own.</summary>
    int ColorableComponents { get; }

    /// <summary>The area that the wheel colours.</summary>
    int ColourIndex { get; set; }

    /// <summary>Whether the paint has a second colour to choose.</summary>
    bool AlternateColorEnabled { get; }

    /// <summary>The paints that would be bought for the present change.</summary>
    PaintData[] GetPurchasables();

    /// <summary>Resets the working paint to the saved one.</summary>
    void RestorePaint();

    /// <summary>Writes the working paint into the records.</summary>
    void ApplyPaint();

    /// <summary>Shows the working paint on the truck and on the orbs.</summary>
    void ApplyVisualPaint();

    /// <param name="markerIndex">0 for the main colour, 1 for the second.</param>
    void ColorChanged(Color colour, int markerIndex, Vector2 wheelPosition);

    Color GetPaintColour(int colourIndex, int markerIndex);
    Material GetOrbMaterial(int orbIndex);
    void CyclePaintTypes();
    void ResetPaintType();
    bool IsInitialPaintType();
    Vector2 GetMarkerPosition(int index);
}
