/*
 * Stands between the paint screens and one IPaintUtility, which the constructor picks by the
 * target and which then stays the same. Questions are passed straight on. Changes to the paint are
 * passed on and followed by ApplyVisualPaint, so that they are seen without a second call; only
 * ColourChanged leaves that choice to its caller. PaintMenu takes its orb materials from here, so
 * Destroy has to wait until the menu no longer needs them.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>What the screens paint with, whether the target is running gear, panels or a decal.</summary>
public class PaintUtility
{
    public const int MostChannels = 4;

    /// <summary>Colours that are nearer than this in red, green and blue count as the same, and cost nothing.</summary>
    public const float Tolerance = 0.01f;

    private readonly IPaintUtility paintUtility;

    public PaintUtility(IChanelColorable[] colorables, Vehicle vehicle, int lod) =>
        (paintUtility, truckLod) = (new PartPaintUtility(colorables, vehicle), lod);

    public PaintUtility(BodyData[] panels, PaintData? defaultPaint, Vehicle vehicle, int lod) =>
        (paintUtility, truckLod) = (new TruckPaintUtility(panels, defaultPaint, vehicle), lod);

    /// <summary>
    /// No vehicle is given here, so truckLod stays 0.
    /// </summary>
    public PaintUtility(DecalPainter painter) => paintUtility = new DecalPaintUtility(painter);

    /// <summary>For a screen with no truck behind it.</summary>
    internal PaintUtility(IPaintUtility strategy) => paintUtility = strategy;

    public int truckLod { get; }
    public string PaintNameKey => paintUtility.PaintName;
    public string PaintCategory => paintUtility.PaintCategory;
    public int PaintCost => paintUtility.PaintCost;
    public PaintMode Mode => paintUtility.Mode;
    public bool AlternateColorEnabled => paintUtility.AlternateColorEnabled;
    /// <summary>
    /// Kept to the four orbs that the menu has: a part with 6 areas counts as 4.
    /// </summary>
    public int ColorableComponents => Math.Clamp(paintUtility.ColorableComponents, 0, MostChannels);
    public int ColourIndex
    {
        get => paintUtility.ColourIndex;
        set => paintUtility.ColourIndex = value;
    }

    public Color GetPaintColour(int colourIndex, int markerIndex) =>
        paintUtility.GetPaintColour(colourIndex, markerIndex);

    public Material GetOrbMaterial(int orbIndex) => paintUtility.GetOrbMaterial(orbIndex);

    public PaintData[] GetPurchasables() => paintUtility.GetPurchasables();

    public Vector2 GetMarkerPosition(int index) => paintUtility.GetMarkerPosition(index);

    public bool IsInitialPaintType() => paintUtility.IsInitialPaintType();

    public void ApplyVisualPaint() => paintUtility.ApplyVisualPaint();

    public void ApplyPaint()
    {
        paintUtility.ApplyPaint();
        ApplyVisualPaint();
    }

    /// <summary>Resets the paint, in the records and on the truck.</summary>
    public void RestorePaint()
    {
        paintUtility.RestorePaint();
        // The strategy resets only its working paint, so this step is what carries it into the
        // records and onto the truck.
        ApplyPaint();
    }

    /// <summary>
    /// With applyVisual false the colour is stored, but is not seen until the next
    /// ApplyVisualPaint.
    /// </summary>
    public void ColourChanged(Color colour, int markerIndex, Vector2 wheelPosition, bool applyVisual)
    {
        paintUtility.ColorChanged(colour, markerIndex, wheelPosition);
        if (applyVisual)
            ApplyVisualPaint();
    }

    public void ResetPaintType()
    {
        paintUtility.ResetPaintType();
        ApplyVisualPaint();
    }

    public void CyclePaintTypes()
    {
        paintUtility.CyclePaintTypes();
        ApplyVisualPaint();
    }

    /// <summary>
    /// Returns false and a null provider if the present way of painting does not implement T, as
    /// PartPaintUtility and DecalPaintUtility do not.
    /// </summary>
    public bool Extensions<T>(out T? provider)
        where T : class, IPaintUtilityExtension => (provider = paintUtility as T) is not null;

    /// <summary>Destroys the materials of the orbs.</summary>
    public void Destroy()
    {
        // Uses the strategy's own count and not the limited one, so that materials past the fourth
        // are destroyed too.
        for (int orb = 0; orb < paintUtility.ColorableComponents; orb++)
            EngineObject.Destroy(GetOrbMaterial(orb));
    }

    internal static PaintData Copy(PaintData paint) => (PaintData)paint.Clone();
}
