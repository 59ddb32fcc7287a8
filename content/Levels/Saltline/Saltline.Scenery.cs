/*
 * Furnishes the surroundings of the courses: walls and markers, things to break, and the fixed
 * scenery that Build places on a Site. Build first sets up stands, marshals and screen, then the
 * airfield's buildings, then aircraft and flags. Its four airliner props are made once from
 * liveries and shared by the parked airliners and the one that flies over, so an index means the
 * same colour in both arrays.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class Saltline
{
    private static readonly uint[] liveries = [0xD8402A, 0x2C6CB8, 0xE8A820, 0x1C8C80];

    /// <summary>
    /// Doubling the drawn number gives even indices only, so the stripes never take the colour at
    /// Badge[1].
    /// </summary>
    public override Prop Wall(SeededRandom random) =>
        new Prop()
            .Add(Coat.Concrete(0xF0F0EC), Section([(-0.1f, -0.3f), (1.2f, -0.3f), (0.8f, 2.4f), (0.2f, 2.4f)], 5.9f))
            .Add(
                new Coat(LevelMaterials.Paint, Badge[random.Next(2) * 2], 5f),
                Times(2, i =>
                    Side([(-1.4f, 0f), (0f, 0f), (1.2f, 2.42f), (-0.2f, 2.42f)], 0.8f).Move(0.3f, 0f, i * 3f - 1.5f)
                )
            );

    public override Prop Marker(bool isOdd) =>
        isOdd ? ShowThings.Stake(Color.Hex(0xFF5A14)) : ShowThings.TyreMarker(Color.Hex(0x26262A));

    public override Furniture[] Furnish() =>
        [
            new(Breakables.TyrePiles),
            new(Airfield.Engine()),
            new(Breakables.Windsock, Trunk: 0.3f),
            new(Airfield.Fin(liveries[1])),
            new(Airfield.Bowser()),
        ];

    public override Breakable[] Trifles => [Breakables.RedSuitcase, Breakables.BlueSuitcase];

    public override Furniture Curio() => new(Curios.Saucer());

    public override void Build(Site site)
    {
        site.Stand(new Pose(87f, 0f, 0f), 80f, 9);
        site.Stand(new Pose(-87f, 0f, 180f), 80f, 9);
        site.Marshals();
        site.BigScreen(30f, 94f);
        site.Flock(new Vector3(-20f, 66f, 90f), 5, 40f, 4f, Color.Hex(0x26242A)); // vultures
        site.Smoke(new Pose(-210f, 260f, 0f), 2f, 6f, Color.Hex(0xE4E4E0, 0.3f)); // a dust devil
        site.Add(Airfield.Dish(), 34f, 140f, 205f);
        foreach (var (x, z) in ((float, float)[])[(150f, 230f), (260f, 310f), (-120f, 300f)])
            site.Add(Airfield.Dish(), x, z, 205f, 0.8f);
        site.Add(Airfield.Tower(), -58f, 94f, -90f);
        site.Add(Airfield.Tower(), 28f, -230f, 0f, 0.8f);
        site.Add(Airfield.Hangar(), 128f, -80f, 20f);
        site.Add(Signs.Hoarding(Signs.Name(26f), 5f, Structure), 56f, -92f, 90f);

        Prop[] planes = [.. liveries.Select(paint => Airfield.Airliner(paint, isWhole: true).Thinned(0.6f))];
        site.Add(planes[1], new Pose(-16f, 116f, 140f), 1.6f, height: 2f);
        site.Add(planes[2], new Pose(104f, 92f, -120f), 1.4f, height: 1.8f);
        site.Add(planes[3], new Pose(-116f, 72f, 100f), 1.4f, height: 1.8f);
        // The same prop also flies over: its path is about 4807 m long, which takes 60 s at 80
        // m/s.
        site.Add(planes[0], new Pose(-84f, -114f, 50f), 1.4f, height: 1.8f);
        // One airliner still flies over, once a minute.
        site.AddTravelling(
            new Prop().Add(planes[0], scale: 1.3f),
            [new(-2400f, 190f, 420f), new(2400f, 190f, 160f)],
            metresPerSecond: 80f,
            along: 2050f
        );
        // Nine more stand in the distance, 28 m apart from z = -165 to -389. Each third one goes
        // to x = 52 with its heading mirrored, and a random turn of up to 12 degrees keeps them
        // from looking ruled.
        for (int i = 0; i < 9; i++)
            site.Add(
                planes[i % 4],
                new Pose(
                    i % 3 == 2 ? 52f : -52f,
                    -165f - i * 28f,
                    (i % 3 == 2 ? -110f : 110f) + site.Random.Next(-12f, 12f)
                ),
                1.25f,
                1.6f
            );
        // Integer division puts the flags up in pairs: 0 and 1 share z = -350, 14 and 15 share z =
        // -126. Badge has to accept indices up to 15 here.
        for (int i = 0; i < 16; i++)
            site.Add(ShowThings.Flag(Badge[i], 9f), i % 2 * 42f - 21f, -350f + i / 2 * 32f, -40f, 1.2f);
    }
}
