/*
 * Answers the questions of a colour wheel menu with fixed colours, a price of 0 and nothing to
 * buy, and ignores every change.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Stands in for a paint in the samples of the screens with a colour wheel. It paints nothing but their own orbs.
/// </summary>
internal sealed class SamplePaint(PaintMode mode, string name) : IPaintUtility
{
    public string PaintName => name;
    public string PaintCategory => "";
    public int PaintCost => 0;
    public PaintMode Mode => mode;
    public int ColorableComponents => mode == PaintMode.Colorable ? PaintUtility.MostChannels : 1;
    public int ColourIndex { get; set; }
    public bool AlternateColorEnabled => false;

    public PaintData[] GetPurchasables() => [];

    /// <summary>
    /// Entry 2 of the defaults belongs to the first orb, entry 3 to the second, and so on;
    /// GetMarkerPosition uses entry 2 as well, so the marker stands at the first orb's colour.
    /// </summary>
    public Color GetPaintColour(int colourIndex, int markerIndex) =>
        GarageConstants.DefaultPartColors[colourIndex + 2].Item1;

    public Vector2 GetMarkerPosition(int index) => GarageConstants.DefaultPartColors[2].Item2;

    /// <summary>
    /// A new material for each call, so that recolouring one orb leaves the others alone.
    /// </summary>
    public Material GetOrbMaterial(int orbIndex) =>
        new(PartPaintUtility.orbShader) { Color = GetPaintColour(orbIndex, 0) };

    public bool IsInitialPaintType() => true;

    public void ColorChanged(Color colour, int markerIndex, Vector2 wheelPosition) { }

    public void RestorePaint() { }

    public void ApplyPaint() { }

    public void ApplyVisualPaint() { }

    public void CyclePaintTypes() { }

    public void ResetPaintType() { }
}
