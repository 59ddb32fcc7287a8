/*
 * Builds a venue's shared surroundings in one pass through Make. The venue shapes the ground
 * first, then walls and scenery go onto a Site, and the ground is painted, meshed and drawn before
 * the site is finished.
 */
using System;
using System.Linq;
using System.Numerics;

namespace FOZ.Content.Levels;

/// <summary>
/// Makes what the four courses of a venue share: the land, the walls, and all that stands beyond them.
/// </summary>
internal static class LandMaker
{
    public const string Path = "Land";

    private const float Spacing = 4f; // metres
    private const int TileCells = 64,
        TintSize = 768;
    /// <summary>
    /// Bits, so that a spot inside both rectangles gets 1 | 2 = 3.
    /// </summary>
    private const byte ArenaSides = 1,
        Approach = 2,
        BothPlots = 3;

    public static void Make(Workbench bench, Venue venue)
    {
        var ground = new Ground(Grounds.Land, Spacing).All(
            (Vector2 place, ref GroundSpot spot) =>
            {
                venue.Land(place, Grounds.Outside(place, venue.CornerRadius), ref spot);
                // Set after the venue has had the spot, so its shaping can't overwrite the mark.
                spot.Patch = (byte)(
                    (Grounds.Arena.Contains(place) ? ArenaSides : 0) | (Grounds.Strip.Contains(place) ? Approach : 0)
                );
            }
        );
        var site = new Site(bench, Path, venue, ground);
        // These end at the arena's south side, where ArenaWall leaves a gap as wide as the strip.
        foreach (var wall in Grounds.StripWalls(Grounds.StripEnd, -Grounds.ArenaHalf))
            site.Wall(wall);
        site.Wall(Grounds.StripBack());
        site.Wall(Grounds.ArenaWall(venue.CornerRadius));
        venue.Build(site);

        string tint = site.PaintGround(TintSize, TintSize);
        var parts = GroundMesher.Build(ground, TileCells, [0.3f, 1.2f], leniency: place =>
            1f + MathF.Max(0f, site.Outside(place)) / 55f
        );
        // The overlap is left out, since either plot covers it.
        foreach (var (patch, forms) in parts.Where(part => part.Patch != BothPlots))
        {
            var piece = site.Draw(tint, forms);
            piece.CastsShadows = false;
            piece.GivesWayTo = patch switch
            {
                ArenaSides => Plot.Arena,
                Approach => Plot.Strip,
                _ => Plot.None,
            };
        }
        site.Finish();
    }
}
