/*
 * Keeps one paint under edit and hands a copy of it to each panel, so one set of controls can
 * repaint several panels. The constructor takes the first panel's paint, or the default, and
 * records what each panel had as the baseline for its price. ColorChanged and CyclePaintTypes
 * alter the edited paint and spread it over the panels in memory, but the truck's renderers change
 * only in ApplyVisualPaint. ApplyPaint writes the result to the panels and makes it the new
 * baseline, while RestorePaint brings the recorded paints back and also needs ApplyVisualPaint to
 * be seen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Gives panels one coat of gloss, matte or pearl. All show the first one's paint from the start, and each that changes
/// is paid for.
/// </summary>
public class TruckPaintUtility : IPaintUtility, IPaintExtensions
{
    private static readonly int SHADER_PROP_DECAL = Shader.IdOf("_Decal"),
        SHADER_PROP_MAIN_TEX = Shader.IdOf("_MainTex"),
        SHADER_PROP_BUMP_MAP = Shader.IdOf("_BumpMap"),
        SHADER_PROP_SPEC_MAP = Shader.IdOf("_SpecMap"),
        SHADER_PROP_COLOR = Shader.IdOf("_Color"),
        SHADER_PROP_PEARL_COLOR = Shader.IdOf("_PearlColor"),
        SHADER_PROP_GLOSSINESS = Shader.IdOf("_Glossiness");

    private readonly PaintData initialPaint;
    private readonly Material orbMaterial;
    private readonly BodyData[] panels;
    /// <summary>
    /// What each panel counts as having, and what it shows now; the price is the difference. Keys
    /// go by identity, so two panels with equal contents keep separate entries.
    /// </summary>
    private readonly Dictionary<BodyData, PaintData> initialPaints = new(ReferenceEqualityComparer.Instance),
        paints = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<BodyData, List<MeshRenderer>> materials = new(ReferenceEqualityComparer.Instance);
    private readonly RendererValues block = new();
    private PaintData paint;

    /// <param name="defaultPaint">The paint for when the first panel has none.</param>
    public TruckPaintUtility(BodyData[] panels, PaintData? defaultPaint, Vehicle vehicle)
    {
        this.panels = panels;
        paint = PaintUtility.Copy(
            panels[0].Paint
                ?? defaultPaint
                ?? throw new ArgumentNullException(nameof(defaultPaint), "The first panel has no paint.")
        );
        // Copied because ColorChanged writes into the paint object itself; a shared one would move
        // the baseline along with the edit.
        initialPaint = PaintUtility.Copy(paint);
        foreach (BodyData panel in panels)
        {
            // A panel without paint counts as having the first one's, so it costs nothing until
            // the colour or type is changed.
            initialPaints[panel] = PaintUtility.Copy(panel.Paint ?? paint);
            materials[panel] = vehicle.GetPaintRenderers(
                vehicle.GetPartEntities(panel.GetType(), includeInherited: false)
            );
        }

        // The order matters from here: the orb's material is picked from the renderers collected
        // above, and ApplyVisualPaint needs both that material and the paints that SpreadPaint
        // fills in.
        orbMaterial = MakeOrbMaterial();
        PaintCategory = panels is [var only] ? only.GetType().Name : "Multi Panels";
        SpreadPaint();
        ApplyVisualPaint();
    }

    public string PaintName => paint.Info.LanguageKey;
    public string PaintCategory { get; }
    public int PaintCost => GetPurchasables().TotalCost();
    public PaintMode Mode => PaintMode.Panel;
    public int ColorableComponents => 1;
    public int ColourIndex { get; set; }
    public bool AlternateColorEnabled => paint is PearlescentPaintData;

    public PaintData GetPaint() => paint;

    /// <summary>A copy of what a panel shows now; null for any other part.</summary>
    public PaintData? GetPaint(PartData part) =>
        part is BodyData panel && paints.TryGetValue(panel, out PaintData? shown) ? PaintUtility.Copy(shown) : null;

    /// <summary>
    /// Finds the panels whose paint differs from their baseline. With baselines of red, red and
    /// blue matte, all three show red at the start, so the result holds one paint, for the blue
    /// panel. These are the stored objects and not copies.
    /// </summary>
    public PaintData[] GetPurchasables() =>
        [.. panels.Where(panel => !LooksLike(paints[panel], initialPaints[panel])).Select(panel => paints[panel])];

    public void RestorePaint()
    {
        paint = PaintUtility.Copy(initialPaint);
        foreach (BodyData panel in panels)
            paints[panel] = PaintUtility.Copy(initialPaints[panel]);
    }

    public void ApplyPaint()
    {
        // Two separate copies, so that the baseline, the panel and the paint on show share no
        // object and later edits reach neither of the first two.
        foreach (BodyData panel in panels)
            (initialPaints[panel], panel.Paint) = (PaintUtility.Copy(paints[panel]), PaintUtility.Copy(paints[panel]));
    }

    public void ApplyVisualPaint()
    {
        foreach (BodyData panel in panels)
        {
            foreach (MeshRenderer renderer in materials[panel])
            {
                if (renderer == null)
                    continue; // a repair may have exchanged the panel
                // Read before writing, because one block serves all the renderers: it has to start
                // from this renderer's values, of which Write replaces just three.
                renderer.GetValues(block);
                Write(paints[panel], block);
                renderer.SetValues(block);
            }
        }

        UpdateOrbMaterial();
    }

    public void ColorChanged(Color colour, int markerIndex, Vector2 wheelPosition)
    {
        bool isMain = markerIndex == 0;
        if (isMain)
            (paint.Colour, paint.WheelPosition) = (colour, wheelPosition);

        // Only pearl has a second colour of its own; in all other paints it follows the first.
        if (AlternateColorEnabled ? !isMain : isMain)
            (paint.PearlColour, paint.PearlWheelPosition) = (colour, wheelPosition);
        SpreadPaint();
    }

    public Color GetPaintColour(int colourIndex, int markerIndex) =>
        markerIndex == 1 ? paint.PearlColour : paint.Colour;

    public Material GetOrbMaterial(int orbIndex) => orbMaterial;

    public bool IsInitialPaintType() => paint.GetType() == initialPaint.GetType();

    public Vector2 GetMarkerPosition(int index) => index == 0 ? paint.WheelPosition : paint.PearlWheelPosition;

    /// <summary>
    /// Goes from gloss to matte, to pearl and back to gloss. The main colour and its place on the
    /// wheel are carried along, but a second colour only goes into Pearl(), so one picked for pearl
    /// isn't handed on to gloss.
    /// </summary>
    public void CyclePaintTypes()
    {
        paint = paint switch
        {
            GlossPaintData => Matte(),
            MattePaintData => Pearl(),
            PearlescentPaintData => Gloss(),
            _ => paint,
        };
        SpreadPaint();
        UpdateOrbMaterial();
    }

    public void ResetPaintType() =>
        paint = initialPaint switch
        {
            GlossPaintData => Gloss(),
            MattePaintData => Matte(),
            PearlescentPaintData => Pearl(),
            _ => paint,
        };

    /// <summary>
    /// Places on the wheel don't count: the same type with both colours within the tolerance is no
    /// change, and is not paid for.
    /// </summary>
    private static bool LooksLike(PaintData paint, PaintData other) =>
        paint.GetType() == other.GetType()
        && paint.Colour.IsApproximately(other.Colour, PaintUtility.Tolerance)
        && paint.PearlColour.IsApproximately(other.PearlColour, PaintUtility.Tolerance);

    private static void Write(PaintData paint, ValueTable values)
    {
        values.SetColor(SHADER_PROP_COLOR, paint.Colour);
        values.SetColor(SHADER_PROP_PEARL_COLOR, paint.PearlColour);
        values.SetFloat(SHADER_PROP_GLOSSINESS, paint.Info.Gloss);
    }

    private GlossPaintData Gloss() => new(paint.Colour, paint.WheelPosition);

    private MattePaintData Matte() => new(paint.Colour, paint.WheelPosition);

    private PearlescentPaintData Pearl() =>
        new(paint.Colour, paint.WheelPosition, paint.PearlColour, paint.PearlWheelPosition);

    /// <summary>
    /// Changes the one material that GetOrbMaterial hands out, so an orb that uses it follows
    /// without being given a new one.
    /// </summary>
    private void UpdateOrbMaterial() => Write(paint, orbMaterial.Values);

    private void SpreadPaint()
    {
        foreach (BodyData panel in panels)
            paints[panel] = PaintUtility.Copy(paint);
    }

    /// <summary>
    /// The material of the panels without their seams, dirt and livery. Lamps and chrome would not show the paint.
    /// </summary>
    private Material MakeOrbMaterial()
    {
        MeshRenderer? painted = panels
            .SelectMany(panel => materials[panel])
            .FirstOrDefault(static renderer => renderer.TakesDecals);
        // Cloned, because the textures and colours written to it would otherwise reach the
        // material that the panels share. The plain orb shader serves when no panel has a renderer
        // that takes decals.
        Material material = painted?.SharedMaterial?.Clone() ?? new Material(PartPaintUtility.orbShader);
        Blank(SHADER_PROP_MAIN_TEX, "UITextures/white");
        Blank(SHADER_PROP_BUMP_MAP, "UITextures/normal");
        Blank(SHADER_PROP_SPEC_MAP, "UITextures/grey");
        Blank(SHADER_PROP_DECAL, "UITextures/clear");
        return material;

        void Blank(int property, string path)
        {
            // If the plain texture can't be loaded, the material keeps the one it has.
            if (Assets.Load<Texture>(path) is { } plain)
                material.Values.SetTexture(property, plain);
        }
    }
}
