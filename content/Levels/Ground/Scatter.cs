using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Finds places for many small things by a rule.</summary>
public static class Scatter
{
    /// <summary>Finds places that are about equally dense everywhere, yet never in rows.</summary>
    /// <param name="spacing">Metres between neighbours where the rule says 1.</param>
    /// <param name="share">How likely a place is taken, 0 to 1.</param>
    public static IEnumerable<Vector2> Over(Rect area, float spacing, SeededRandom random, Func<Vector2, float> share)
    {
        for (float y = area.Y; y < area.Max.Y; y += spacing)
        for (float x = area.X; x < area.Max.X; x += spacing)
        {
            var place = new Vector2(x + random.NextFloat() * spacing, y + random.NextFloat() * spacing);
            if (random.Chance(share(place)))
                yield return place;
        }
    }
}
