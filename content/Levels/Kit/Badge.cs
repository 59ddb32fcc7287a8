using System;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The emblem, motto and colours of a venue, for its logo, its icon, its boards and its flags.</summary>
/// <param name="Emblem">An outline in the path language of SVG, within 0 to 100 and with y downwards.</param>
public sealed record Badge(Color Ground, Color Ink, Color Accent, string Motto, string Emblem)
{
    /// <summary>Picks one of the three colours by any number, for flags and cloths.</summary>
    public Color this[int number] =>
        Math.Abs(number % 3) switch
        {
            0 => Ground,
            1 => Ink,
            _ => Accent,
        };
}
