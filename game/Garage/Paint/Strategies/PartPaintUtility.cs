/*
 * Keeps one ColorChannel for each area, with one paint in it for each part, so that a picked
 * colour reaches all parts at once. ColorChanged sets the working paints of the area in
 * ColourIndex, ApplyVisualPaint shows them, and ApplyPaint saves them and writes them into the
 * parts. The price comes from the difference between saved and working paints, so GetPurchasables
 * has to be read before ApplyPaint, after which it is empty. The part's index is the same in
 * paintItems, in targetRenderers and inside a channel.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Paints the areas of frames, axles, wheels and tyres. Each changed area of each part is paid for.</summary>
public class PartPaintUtility : IPaintUtility
{
    internal const string orbShader = "Standard";

    /// <summary>
    /// Listed in the order of the channels: channel 0 sets _Color1 and channel 3 sets _Color4.
    /// </summary>
    private static readonly int[] SHADER_PROP_COLORS =
    [
        Shader.IdOf("_Color1"),
        Shader.IdOf("_Color2"),
        Shader.IdOf("_Color3"),
        Shader.IdOf("_Color4"),
    ];

    private readonly int availablePaintChannels;
    private readonly IChanelColorable[] paintItems;
    private readonly ColorChannel[] channels;
    private readonly List<MeshRenderer>[] targetRenderers;
    private readonly Material[] orbMaterials;
    private readonly RendererValues block = new();

    public PartPaintUtility(IChanelColorable[]? parts, Vehicle vehicle)
    {
        if (parts is null or [])
            throw new ArgumentException(
                $"Attempting to paint {(parts is null ? "null" : "0")} items, this is not allowed"
            );
        // A channel takes a paint from every part, so counts such as 2, 2 and 3 are refused: two
        // of the parts have no third area.
        int[] counts = Array.ConvertAll(parts, static part => part.Channels);
        if (counts.Any(count => count != counts[0]))
            throw new ArgumentException(
                $"If painting multiple items, all items must have the same number of channels => [ {string.Join(", ", counts)} ]"
            );

        // Has to be set before the channels are made, because SavedChannel reads it.
        paintItems = parts;
        availablePaintChannels = counts[0];
        channels = [.. Enumerable.Range(0, availablePaintChannels).Select(SavedChannel)];
        orbMaterials = Array.ConvertAll(channels, static _ => new Material(orbShader));
        targetRenderers = Array.ConvertAll(parts, part =>
            vehicle
                .GetPartEntities(part.GetType(), includeInherited: false)
                .SelectMany(static entity => entity.MeshRenderers)
                .ToList()
        );
        PaintCategory = parts is [var only] ? only.GetType().Name : "Multi Parts";

        if (parts.Any(static part => part is ChassisData))
            vehicle.TransparentForType(typeof(ChassisData));
        // Comes last, as it needs the channels, renderers and orb materials from above.
        ApplyVisualPaint();
    }

    public string PaintName => "Part Paint";
    public string PaintCategory { get; }
    public int PaintCost => GetPurchasables().TotalCost();
    public PaintMode Mode => PaintMode.Colorable;
    public int ColorableComponents => availablePaintChannels;
    public int ColourIndex { get; set; }
    public bool AlternateColorEnabled => false;

    /// <summary>
    /// Goes through the parts, and for each through the areas. Two wheels with one recoloured area
    /// give two paints, but only one if the other wheel already had that colour.
    /// </summary>
    public PaintData[] GetPurchasables() =>
        [
            .. Enumerable
                .Range(0, paintItems.Length)
                .SelectMany(part =>
                    channels
                        .Where(channel => channel.PaintHasChanged(part, PaintUtility.Tolerance))
                        .Select(channel => PaintUtility.Copy(channel.GetPaint(part)))
                ),
        ];

    public void RestorePaint()
    {
        foreach (ColorChannel channel in channels)
        {
            EngineLog.Note("Restore (Before)");
            channel.LogDebugInfo();
            channel.Restore();
            EngineLog.Note("Restore (After)");
            channel.LogDebugInfo();
        }
    }

    public void ApplyPaint()
    {
        foreach (var (index, channel) in channels.Index())
        {
            channel.ApplyChanges();
            // This also writes areas whose change was too small to be paid for.
            for (int part = 0; part < paintItems.Length; part++)
                paintItems[part].SetColor(index, channel.GetPaint(part).Colour, channel.GetPaint(part).WheelPosition);
        }
    }

    public void ApplyVisualPaint()
    {
        // With 5 areas, only the first 4 have a shader property and are set on the renderers.
        int shown = Math.Min(channels.Length, SHADER_PROP_COLORS.Length);
        for (int part = 0; part < paintItems.Length; part++)
        {
            foreach (MeshRenderer renderer in targetRenderers[part])
            {
                // One block serves all renderers, so it takes on this renderer's own values before
                // the colours in it are replaced.
                renderer.GetValues(block);
                for (int channel = 0; channel < shown; channel++)
                    block.SetColor(SHADER_PROP_COLORS[channel], channels[channel].GetPaint(part).Colour);
                renderer.SetValues(block);
            }
        }

        for (int channel = 0; channel < channels.Length; channel++)
            orbMaterials[channel].Color = GetPaintColour(channel, 0);
    }

    /// <summary>
    /// ColourIndex must lie between 0 and ColorableComponents - 1.
    /// </summary>
    public void ColorChanged(Color colour, int markerIndex, Vector2 wheelPosition) =>
        channels[ColourIndex].SetColor(colour, wheelPosition);

    /// <summary>
    /// The first part speaks for all, though until a colour is picked the others may differ from
    /// it. There is no second colour, so markerIndex is ignored.
    /// </summary>
    public Color GetPaintColour(int colourIndex, int markerIndex) => channels[colourIndex].GetPaint(0).Colour;

    public Material GetOrbMaterial(int orbIndex) => orbMaterials[orbIndex];

    public void CyclePaintTypes() =>
        throw new NotSupportedException(
            "PaintUtility.CyclePaintTypes(): Only vehicles can have different types of paint"
        );

    public void ResetPaintType() { }

    public bool IsInitialPaintType() => true;

    /// <summary>
    /// The area comes from ColourIndex and not from the argument, and the first part again speaks
    /// for all.
    /// </summary>
    public Vector2 GetMarkerPosition(int index) => channels[ColourIndex].GetPaint(0).WheelPosition;

    private ColorChannel SavedChannel(int channel) =>
        new([
            .. paintItems.Select(part => new EnginePaintData(part.GetColor(channel), part.GetMarkerPosition(channel))),
        ]);
}
