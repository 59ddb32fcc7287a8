/*
 * Holds the paints of one area for several parts, saved and working, matched by index. SetColor
 * gives all working paints the same colour, PaintHasChanged compares the two sets, and
 * ApplyChanges or Restore copies one over the other. The paints are cloned on the way, because
 * SetColor writes into them in place and would otherwise alter the saved ones too.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One area of all the parts that are painted together: a saved and a working paint for each part.</summary>
public class ColorChannel(PaintData[] originalPaints)
{
    private readonly PaintData[] currentPaints = Array.ConvertAll(originalPaints, PaintUtility.Copy);

    /// <summary>
    /// This is the working paint itself, so a caller that wants to keep it has to copy it.
    /// </summary>
    public PaintData GetPaint(int paintableIndex) => currentPaints[paintableIndex];

    public void SetColor(Color color, Vector2 markerPosition)
    {
        foreach (PaintData paint in currentPaints)
            (paint.Colour, paint.WheelPosition) = (color, markerPosition);
    }

    public void ApplyChanges() => Copy(currentPaints, originalPaints);

    public void Restore() => Copy(originalPaints, currentPaints);

    /// <summary>
    /// Only the colour counts: a marker that moved without changing the colour is no change.
    /// </summary>
    public bool PaintHasChanged(int paintableIndex, float epsilon) =>
        !originalPaints[paintableIndex].Colour.IsApproximately(currentPaints[paintableIndex].Colour, epsilon);

    public void LogDebugInfo() =>
        EngineLog.Log($"Original: {Describe(originalPaints)} | Current: {Describe(currentPaints)}");

    private static void Copy(PaintData[] from, PaintData[] to) =>
        Array.ConvertAll(from, PaintUtility.Copy).CopyTo(to, 0);

    private static string Describe(PaintData[] paints) =>
        $"[ {string.Join(", ", paints.Select(static paint => paint.Colour.ToHexRGB()).Select(static hex => $"<color={hex}>{hex}</color>"))} ]";
}
