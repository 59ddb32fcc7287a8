/*
 * Records a paint job with up to four numbered colours, and holds the colour format that decal
 * records share.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class Paint : Analytic
{
    public Paint(string paintType, string partCategory, params IEnumerable<Color> colours)
        : base("paint")
    {
        Add("paintType", paintType);
        Add("partCategory", partCategory);
        // Numbering starts at colour1; a fifth colour is dropped, and unused numbers are left out.
        foreach (var (index, colour) in colours.Take(4).Index())
            Add($"colour{index + 1}", Describe(colour));
    }

    /// <summary>
    /// The invariant culture keeps the decimal point in each language, as in RGBA(1.000, 0.500,
    /// 0.000, 1.000).
    /// </summary>
    internal static string Describe(Color colour) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"RGBA({colour.r:F3}, {colour.g:F3}, {colour.b:F3}, {colour.a:F3})"
        );
}
