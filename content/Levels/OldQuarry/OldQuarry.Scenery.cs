/*
 * Dresses the quarry: wall pieces, markers and furniture for the arena, and in Build what stands
 * around it. Build raises terraced cliffs, leads a railway past them, sets up the works and then
 * scatters trees. Many of its numbers depend on the cliff's foot line and profile or on measures
 * inside LimeWorks, so they must change together. ChalkAt is handed to the cliffs to colour them
 * point by point.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class OldQuarry
{
    private static readonly Color leaves = Color.Hex(0x587840);

    public override Prop Wall(SeededRandom random)
    {
        var wall = new Prop();
        // Whole-number division makes i / 2 the row and i % 2 the place along it. Each block draws
        // two random numbers; with two for the moss and one for the coarse form, a wall piece
        // draws 11.
        for (int i = 0; i < 4; i++)
            wall.Add(
                LimeWorks.Chalk.Times(random.Next(0.72f, 0.98f)),
                Block(0.7f + random.Next(0f, 0.2f), i / 2 * 1.3f - 0.2f, i % 2 * 3f - 1.5f, 1.4f, 1.26f, 2.9f)
            );
        // Cushions of moss. They must draw just two random numbers, because those that follow decide where things stand
        // in the arena.
        float middle = random.Next(-1f, 1f),
            length = random.Next(2f, 4f);
        // Sizes and places come from remainders of i, which cost no draws: i * 3 % 4 gives 0, 3,
        // 2, 1. The height of 2.38 is just above the upper blocks, which end at 2.36.
        wall.Add(
            Coat.Concrete(0x587038),
            Times(4, i =>
                Ball(1f, 7)
                    .Scale(0.3f + i * 3 % 4 * 0.1f, 0.14f, length * (0.12f + i * 2 % 3 * 0.07f))
                    .Move(0.45f + i * 5 % 4 * 0.2f, 2.38f, middle + (i - 1.5f) * length * 0.3f)
            )
        );
        return new Prop
        {
            Coarse = new Prop().Add(
                LimeWorks.Chalk.Times(random.Next(0.72f, 0.98f)),
                Block(0.7f, -0.2f, 0f, 1.4f, 2.6f, 5.9f)
            ),
        }.Add(wall);
    }

    public override Prop Marker(bool isOdd) =>
        isOdd ? ShowThings.Stake(Color.Hex(0xE8481C)) : Rocks.Boulder(2, new Vector3(0.8f, 0.6f, 1.1f), Color.White);

    public override Furniture[] Furnish() =>
        [
            new(LimeWorks.Blocks(3)),
            new(Plants.Tree(5, 11f, leaves, 0.7f, isNear: true), Trunk: 0.7f),
            new(Rocks.Boulder(6, new Vector3(5f, 4.5f, 6f), LimeWorks.Chalk.Color)),
            new(Vehicles.Digger(0xA8502C)),
            new(LimeWorks.Blocks(2)),
            new(Plants.Tree(6, 9f, leaves, isNear: true), Trunk: 0.7f),
        ];

    public override Breakable[] Trifles => [Breakables.Sacks, Breakables.RustyDrum];

    public override Furniture Curio() => new(Curios.Ammonite());

    public override void Build(Site site)
    {
        site.Stand(new Pose(87f, -8f, 0f), 70f, 9);
        // The first stand's pose turned half round the arena's middle.
        site.Stand(new Pose(-87f, 8f, 180f), 70f, 9, hasRoof: false);
        site.Floodlights(22f, (91f, 40f), (-91f, 52f), (91f, -54f), (-91f, -40f));

        Way foot = Grounds.Horseshoe(34f, CornerRadius);
        // Pairs of distance outwards from the foot and height there. From 5 to 7 the rock climbs
        // from 4 to 19, from 7 to 15 lies a ledge, and behind the rim at 34 the land falls to 0 at
        // 150.
        site.Cliff(
            foot,
            [
                (0f, 0f),
                (5f, 4f),
                (7f, 19f),
                (15f, 20f),
                (17f, 34f),
                (26f, 35f),
                (28f, 50f),
                (34f, 53f),
                (70f, 56f),
                (150f, 0f),
            ],
            ChalkAt
        );
        (float, float)[] cutting = [(0f, 0f), (3f, 3f), (5f, 16f), (11f, 17f), (13f, 27f), (36f, 30f), (80f, 0f)];
        // The two ways run in opposite directions because the profile rises to the right of a way:
        // here towards +x, on the next line towards -x, with 68 between their feet.
        site.Cliff(new Way(34f, -370f, 0f).On(230f), cutting, ChalkAt);
        site.Cliff(new Way(-34f, -190f, 180f).On(230f), cutting, ChalkAt);

        // The railway comes out of one rock face and goes into the other.
        const float Line = 104f,
            Hidden = 195f;
        // Ten arches of 20 around x = 44 reach from -56 to 144, and the girders from -120 to -56,
        // so the two meet.
        site.Add(LimeWorks.Viaduct(10), 44f, Line, 90f);
        site.Add(LimeWorks.Girders(64f), -88f, Line, 90f);
        // The steam must leave the chimney of the enlarged train: its top at y = 5.2, z = 4.8
        // becomes 6.76 and 6.24 at scale 1.3, just below the point given here.
        site.AddTravelling(
            new Prop().Add(LimeWorks.Train(), scale: 1.3f),
            [new(-Hidden, LimeWorks.ViaductHeight, Line), new(Hidden, LimeWorks.ViaductHeight, Line)],
            metresPerSecond: 9f,
            along: Hidden,
            new(new Vector3(0f, 7f, 6.2f), 1.8f, Color.Hex(0xF8F8F6, 1f))
        );
        var kilns = new Pose(-88f, 92f, 225f);
        site.Add(LimeWorks.Kilns(), kilns);
        // Matches the chimney in Kilns, which stands at x = 9, z = 23 and is 53 high.
        site.Smoke(kilns.At(23f, 9f), 53f, 2.6f, Color.Hex(0x70706E, 0.8f));
        site.Marshals();
        site.BigScreen(-36f, 94f);
        site.Flock(new Vector3(30f, 44f, 80f), 24, 26f, 1.5f, Color.Hex(0x20242A)); // jackdaws
        site.Flock(new Vector3(-70f, 60f, 30f), 14, 20f, 1.5f, Color.Hex(0x20242A));
        site.Add(LimeWorks.Kilns(), -40f, -140f, 180f, 0.9f);
        site.Add(LimeWorks.Derrick(), 98f, 70f, -120f);
        site.Add(LimeWorks.Derrick(), 70f, -100f, -30f);
        site.Add(Signs.Hoarding(Signs.Name(22f), 5f, Structure), -60f, -92f, 90f);

        Prop[] birches = [.. Enumerable.Range(0, 3).Select(i => Plants.Tree(10 + i, 12f + i * 2f, leaves, 0.7f))];
        site.Woods(birches, 10f, (place, outside) =>
            outside is > 14f and < 30f && place.Y is < 60f and > -130f ? 0.2f : 0f
        );
        Prop[] hedges =
        [
            .. Enumerable.Range(0, 4).Select(i => Plants.DistantTree(30 + i, 8f + i, 10f, Color.Hex(0x3C5834))),
        ];
        // The first case that fits wins, so a patch of wood overrides a hedge.
        site.Woods(hedges, 11f, (place, outside) => outside is < 130f or > 560f ? 0f
            : Lie.Noise(place, 110f, 4f) > 0.28f ? 0.6f
            : Lie.Field(place).IsHedge ? 0.7f
            : 0f);
        Prop[] scrub =
        [
            .. Enumerable.Range(0, 4).Select(i => Plants.DistantTree(i, 6f + i * 2.5f, 9f, Color.Hex(0x44623A))),
        ];
        foreach (float along in Way.Marks(70f, foot.Length - 70f, 5f))
        {
            // Woods come up to the edge here and there; between them stands a lone tree.
            bool isWood = Lie.Noise(foot.At(along).Place, 42f, 5f) > -0.06f;
            // The rows lie 37 to 41, 44 to 48 and 51 to 55 from the foot, behind the rim. Their
            // heights of 50.5 to 52.5 are below the profile there, which sinks the trees' feet
            // into the ground.
            for (int row = 0; row < 3; row++)
                if (
                    site.Random.Chance(
                        isWood ? 0.85f
                        : row == 0 ? 0.07f
                        : 0f
                    )
                )
                    site.AddTree(
                        site.Any(scrub),
                        foot.At(along + site.Random.Next(-2.5f, 2.5f))
                            .At(0f, 37f + row * 7f + site.Random.Next(0f, 4f))
                            .Place,
                        group: row == 0 ? 0 : 1,
                        site.Random.Next(0.55f, 0.9f) + row * 0.25f,
                        height: 50.5f + row
                    );
            // 11 is the middle of the lowest ledge, where the profile is at 19.5; 18 again sinks
            // the foot.
            if (site.Random.Chance(0.22f))
                site.AddTree(site.Any(scrub), foot.At(along).At(0f, 11f).Place, group: 1, 0.5f, height: 18f);
        }
    }

    // Lines of flint run through it, and moss comes down from every ledge.
    private Color ChalkAt(Vector3 point, float level)
    {
        // The sine repeats every 7 metres of height and only its crests pass 0.75, which makes
        // thin bands. The noise shifts them up and down along the face.
        float flint = Lie.Between(0.75f, 1f, MathF.Sin(point.Y * 0.9f + Lie.Noise(point.XZ(), 50f) * 4f));
        // Height counts only 0.3, so the patches stretch into streaks that run down the face.
        float moss = Lie.Between(
            0.2f,
            0.45f,
            Lie.Noise(new Vector2(point.X + point.Z * 0.8f, point.Y * 0.3f + point.Z * 0.2f), 11f, 4f)
        );
        // Flint greys the chalk by at most 55 percent. Moss alone covers up to 70 percent, and a
        // higher level overrides it, up to full green at 1.
        return Color.Lerp(
            Color.Lerp(Color.Hex(0xF8F0DC), Color.Hex(0x9CA0A2), flint * 0.55f),
            Color.Hex(0x587440),
            MathF.Max(level, moss * 0.7f)
        );
    }
}
