/*
 * Lets the paint screens colour a decal through the same interface as running gear and panels.
 * There is one area with one colour, so the colour methods ignore their index arguments.
 * ColorChanged only stores the new colour; ApplyVisualPaint and ApplyPaint both send it to the
 * painter, but only ApplyPaint makes it the colour that RestorePaint goes back to.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Colours the decal that is being placed, which is free.</summary>
public class DecalPaintUtility : IPaintUtility
{
    private readonly DecalPainter painter;
    private readonly Material orbMaterial = new(PartPaintUtility.orbShader);
    private Color initialColour,
        currentColour;
    private Vector2 currentWheelPosition;

    public DecalPaintUtility(DecalPainter painter)
    {
        this.painter = painter;
        initialColour = currentColour = painter.GetDecalColour();
    }

    /// <summary>
    /// The invariant lower case gives the same key whatever language the system is set to.
    /// </summary>
    public string PaintName => "projector_" + painter.Projector.ColorMode.ToString().ToLowerInvariant();
    public string PaintCategory => "DecalPaint";
    /// <summary>
    /// A decal has no price to ask for, so callers have to check Mode first.
    /// </summary>
    public int PaintCost => throw new NotSupportedException("Make sure that this is implemented if required");
    public PaintMode Mode => PaintMode.Decal;
    public int ColorableComponents => 1;
    public int ColourIndex { get; set; }
    public bool AlternateColorEnabled => false;

    /// <summary>
    /// Gives one paint even when the colour has not changed.
    /// </summary>
    public PaintData[] GetPurchasables() => [new DecalPaintData(currentColour, currentWheelPosition)];

    public void RestorePaint()
    {
        currentColour = initialColour;
        ApplyVisualPaint();
    }

    public void ApplyPaint()
    {
        initialColour = currentColour;
        painter.SetDecalColour(currentColour);
    }

    public void ApplyVisualPaint()
    {
        painter.SetDecalColour(currentColour);
        orbMaterial.Color = currentColour;
    }

    public void ColorChanged(Color colour, int markerIndex, Vector2 wheelPosition) =>
        (currentColour, currentWheelPosition) = (colour, wheelPosition);

    public Color GetPaintColour(int colourIndex, int markerIndex) => currentColour;

    public Material GetOrbMaterial(int orbIndex) => orbMaterial;

    public void CyclePaintTypes() { }

    public void ResetPaintType() { }

    public bool IsInitialPaintType() => true;

    public Vector2 GetMarkerPosition(int index) =>
        throw new NotImplementedException("A decal stores the position of its colour marker itself.");
}
