/*
 * Times the recalculation of world matrices after some parents have turned. Run builds chains of
 * placements once, and each timed run turns some of the roots and then reads the world matrix of
 * all placements, moved or not.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>5,000 placements in small trees; a fifth of them moves, then all are read.</summary>
internal static class Placements
{
    private const int Trees = 1000,
        InTree = 5;

    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(() =>
        {
            var all = new List<Placement>();
            for (int i = 0; i < Trees * InTree; i++)
            {
                var place = new SceneObject("Place").Placement;
                place.LocalPosition = new Vector3(i, 1f, 2f);
                // Each placement hangs on the one before, except at multiples of 5: 0 is a root, 1
                // to 4 form a chain below it, and 5 starts anew.
                if (i % InTree != 0)
                    place.SetParent(all[i - 1]);
                all.Add(place);
            }
            float turn = 0f;
            var sum = Vector3.Zero;
            return Measure.Best(
                () =>
                {
                    turn += 1f;
                    // Steps by 25 and so meets only roots, 200 of them; with the four below each,
                    // 1000 placements move.
                    for (int i = 0; i < all.Count; i += InTree * InTree)
                        all[i].LocalRotation = Rotations.Euler(0f, turn, 0f);
                    foreach (var place in all)
                        sum += place.ToWorld.Translation;
                },
                runs: 200
            );
        });
        yield return new Figure("placements", seconds * 1000, "ms") { Budget = 0.5 };
    }
}
