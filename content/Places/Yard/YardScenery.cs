/*
 * Models the scenery of the yard and saves it: land and plants, an old barn with its contents, and
 * a show stand on a paved lot. Save has AddLand, Barn, FillBarn and ProStand fill two collections,
 * near and far, and then hands both to PlacePlan. The stand is modelled round its own origin and
 * moved to ProLot as a whole. One seeded random source feeds the land, the barn and its contents
 * in turn, so the order of calls and draws decides the layout.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;
using static FOZ.Content.Levels.Shapes;
using static FOZ.Content.Places.Joinery;

namespace FOZ.Content.Places;

/// <summary>
/// A dealer's farm: an open barn round the origin, and beside it a paved lot for the expensive trucks. Customers look
/// along +z.
/// </summary>
internal sealed class YardScenery(SKTypeface letters)
{
    public const float PodiumHeight = 0.22f;

    /// <summary>
    /// Barn and FillBarn derive part of their positions from these, but the doorway's 5.2, the
    /// frame's 6.85 and many of the contents are plain numbers. Check those too when a size
    /// changes.
    /// </summary>
    private const float BarnHalfWidth = 7f,
        BarnFront = -1.5f,
        BarnBack = 8f,
        BarnEaves = 5.4f,
        BarnRidge = 8.2f;
    private const uint Timber = 0x8A6C4C,
        BarnRed = 0x9C3220,
        Orange = 0xFF6A13,
        Dark = 0x1C1E22;
    private const int ForSaleSign = 12,
        ProSign = 13;

    /// <summary>
    /// Save puts the stand here, AddLand keeps tufts off the paving round it, and YardScene derives
    /// the podium's spawn point and camera from it.
    /// </summary>
    public static readonly Vector3 ProLot = new(44f, 0f, 0f);

    private readonly Scenery near = new(44f),
        far = new(400f);
    private readonly SeededRandom random = new(12);

    /// <summary>
    /// The collections and the random source live as long as the instance, so use a new instance
    /// for each save: a second call would add everything again, with other random values.
    /// </summary>
    public void Save(Workbench bench, string path)
    {
        AddLand();
        near.Add(Barn(), Vector3.Zero);
        FillBarn();
        near.Add(ProStand(), ProLot);
        PlacePlan.Save(bench, path, near, far);
    }

    /// <summary>How trodden the ground is: 1 on bare earth, 0 on the meadow.</summary>
    private static float Trodden(Vector3 point)
    {
        // Shifts the edge by up to 0.7 either way, so that it does not run in a straight line.
        float ragged = MathF.Sin(point.X * 0.9f + MathF.Sin(point.Z * 0.7f) * 2f) * 0.7f;
        // Max takes whichever side is further out, so bare earth needs both X within about 8.5 and
        // Z below about 9, and fades over the next 2.5. There is no limit towards -z, so the strip
        // runs on in front of the barn.
        return 1f - Numbers.Smooth((MathF.Max(MathF.Abs(point.X) - 8.5f, point.Z - 9f) + ragged) / 2.5f);
    }

    private void AddLand()
    {
        // Fine round the yard, and ever coarser towards the hills.
        Shape land = Ground(2f, 2f, 0.025f)
            .Warp(point =>
            {
                // Works on each axis by itself: 0.5 lands at 15 + 16.9 = 31.9, and 1 at 30 + 270 =
                // 300. The stretch grows from 30 at the centre to 30 + 4 * 270 = 1110 at 1, which
                // makes cells there 37 times as long.
                Vector3 spread = point * 30f + point * Vector3.Abs(point * point * point) * 270f;
                // The land stays flat up to 90 from the origin, which keeps the barn and the paved
                // lot level, and reaches full height at 290. The waves make that height 17 give or
                // take 12, so from 5 to 29.
                float hills =
                    Numbers.Smooth((spread.Length() - 90f) / 200f)
                    * (17f + 8f * MathF.Sin(spread.X * 0.021f) + 4f * MathF.Sin(spread.Z * 0.033f));
                return spread with { Y = hills };
            });
        far.Add(new Prop().Add(Tinted(land), PlaceMaterials.Earth), Vector3.Zero);

        Prop[] tufts =
        [
            .. Enumerable
                .Range(0, 4)
                .Select(i => Plants.Tuft(i, 26, 0.3f + i * 0.1f, 0.5f, Color.Hex(0x4A5226), Color.Hex(0xA8A050))),
        ];
        // These are 1500 tries, not 1500 tufts: a spot on paving or bare earth is dropped. Turn
        // and size are drawn only for tufts that are placed, so a change to either test also
        // shifts all later random values.
        for (int i = 0; i < 1500; i++)
        {
            var spot = new Vector3(random.Next(-30f, 62f), 0f, random.Next(-6f, 26f));
            // Half of the 38 by 26 paving that ProStand lays. No lower limit for Z is needed, as
            // spots start at -6 and the paving at -13.
            bool isPaved = MathF.Abs(spot.X - ProLot.X) < 19f && spot.Z < 13f;
            if (!isPaved && Trodden(spot) < 0.5f)
                far.Add(tufts[i % 4], spot, random.Next(0f, 360f), random.Next(0.8f, 1.4f));
        }
        Prop[] trees =
        [
            Plants.Tree(3, 13f, Color.Hex(0x6E8438)),
            Plants.Tree(4, 16f, Color.Hex(0x84903C), slim: 0.35f),
        ];
        for (int i = 0; i < 13; i++)
            far.Add(
                trees[i % 2],
                new Vector3(-52f + i * 10f, 0f, random.Next(24f, 42f)),
                i * 70f,
                random.Next(0.8f, 1.15f)
            );
        for (int i = 0; i < 90; i++)
        {
            // The directions run from -120 to 93.6 degrees off +z, which leaves a gap behind the
            // customers. The trees stand at height 0, so their distance must stay near 90, where
            // the hills begin to rise.
            Vector3 spot = Turned(i * 2.4f - 120f).Rotate(Vector3.UnitZ) * random.Next(85f, 110f);
            far.Add(Plants.DistantTree(i, random.Next(8f, 14f), random.Next(8f, 13f), Color.Hex(0x5E7438)), spot);
        }
        for (int i = 0; i < 9; i++)
            near.Add(FarmThings.Fence(i), new Vector3(-9f - i * 3f, 0f, 12f), 90f);
        near.Add(FarmBuildings.Silo(12f), new Vector3(-17f, 0f, 19f), -60f);
        near.Add(FarmThings.Tractor(), new Vector3(-11.5f, 0f, 6f), 150f);
    }

    private static Mesh Tinted(Shape land)
    {
        Mesh mesh = Mesher.Build(land.MapBox(4f), "Land").Mesh;
        // Positions are read after the warp, so the patterns here and in Trodden are measured in
        // the yard's own units, not in those of the flat grid.
        mesh.Colors = Array.ConvertAll(mesh.Positions, point =>
        {
            Color meadow = Color.Lerp(
                Color.Hex(0x6E7436),
                Color.Hex(0xA8944C),
                0.5f + 0.5f * MathF.Sin(point.X * 0.06f + MathF.Sin(point.Z * 0.05f) * 3f)
            );
            // Two wheel tracks at X = 1.5 and -1.5: there the earth is darkened to 0.8, and it is
            // back to full brightness 0.9 to either side. They fade out with the bare earth, as
            // the meadow colour is not darkened.
            float ruts = 1f - 0.2f * (1f - Numbers.Smooth(MathF.Abs(MathF.Abs(point.X) - 1.5f) / 0.9f));
            return (Color32)Color.Lerp(meadow, Color.Hex(0xA4805C) * ruts, Trodden(point)).WithAlpha(1f);
        });
        return mesh;
    }

    /// <summary>A barn that is open at the front, and so old that the evening shines through its boards.</summary>
    private Prop Barn()
    {
        // Gives values beyond the walls too, for the overhang: at 7.7 it is 8.2 - 2.8 * 1.1 =
        // 5.12, which is below the eaves.
        static float RoofAt(float x) => Numbers.LerpFree(BarnRidge, BarnEaves, MathF.Abs(x) / BarnHalfWidth);
        const float board = 0.34f,
            depth = BarnBack - BarnFront,
            middle = (BarnBack + BarnFront) / 2f;
        var barn = new Prop();
        void Board(Shape shape, uint color) =>
            barn.Add(shape, LevelMaterials.Boards, Color.Hex(color) * random.Next(0.75f, 1.1f), board * 8f);
        for (float x = board / 2f - BarnHalfWidth; x < BarnHalfWidth; x += board)
        {
            // Beyond 5.2 the front boards reach the ground. Between, they start at the eaves, with
            // slightly uneven ends, and leave the doorway open.
            float top = RoofAt(x),
                foot = MathF.Abs(x) > 5.2f ? 0f : BarnEaves - random.Next(0f, 0.08f);
            // Boards are set 0.34 apart but cut narrower by 0.005 to 0.05, and what is missing is
            // the gap that light shines through.
            Board(Box(x, top / 2f, BarnBack, board - random.Next(0.005f, 0.05f), top, 0.04f), Timber);
            Board(Box(x, (top + foot) / 2f, BarnFront, board - 0.015f, top - foot, 0.04f), BarnRed);
        }
        for (float z = BarnFront; z < BarnBack; z += board)
            foreach (int side in (int[])[-1, 1])
                Board(
                    Box(side * BarnHalfWidth, BarnEaves / 2f, z, 0.04f, BarnEaves, board - random.Next(0.005f, 0.06f)),
                    Timber
                );
        // Frame, trim and roof are modelled only for x from 0 up, and BothSides adds the other
        // half at the end. Join adds to the shape it is called on, which the loop below relies on.
        Shape frame = Box(6.85f, 2.6f, middle, 0.12f, 0.2f, depth)
            .Join(Box(3.5f, 2.6f, BarnBack - 0.1f, 7f, 0.2f, 0.12f));
        foreach (float z in (float[])[BarnFront + 0.2f, middle, BarnBack - 0.25f])
            frame.Join(
                Box(5.2f, BarnEaves / 2f, z, 0.3f, BarnEaves, 0.3f),
                Box(3.5f, BarnEaves - 0.1f, z, 7f, 0.32f, 0.26f),
                Beam(new(5.2f, 3.9f, z), new(3.9f, BarnEaves - 0.1f, z), 0.18f, 0.18f),
                Beam(new(7f, BarnEaves - 0.1f, z), new(0f, BarnRidge - 0.1f, z), 0.2f, 0.26f)
            );
        Shape trim = Box(5.2f, BarnEaves / 2f, BarnFront - 0.06f, 0.26f, BarnEaves, 0.08f)
            .Join(Box(2.66f, BarnEaves, BarnFront - 0.07f, 5.32f, 0.26f, 0.08f));
        // The extra length of 1 and the shift by -0.5 below let the roof stand out by 0.5 at the
        // front and the back.
        Shape roof = Kit.Extruded(
            Outline.Of((0f, BarnRidge), (7.7f, RoofAt(7.7f)), (7.7f, RoofAt(7.7f) + 0.1f), (0f, BarnRidge + 0.1f)),
            depth + 1f,
            Any
        );
        return barn.Add(frame.BothSides(), LevelMaterials.Wood, Timber)
            .Add(trim.BothSides(), LevelMaterials.Boards, 0xE9DFC8, 2f)
            .Add(roof.Move(0f, 0f, BarnFront - 0.5f).BothSides(), LevelMaterials.Iron, 0x9A948C, 4f);
    }

    private void FillBarn()
    {
        Prop bale = FarmThings.SmallBale();
        // Layers of 7, 6, 5, 4, 3 and 2 bales, 27 in all. They get shorter at the +x end, and
        // every other layer is shifted by 0.3 so that the joints do not line up.
        for (int layer = 0; layer < 6; layer++)
        for (int i = 0; i < 7 - layer; i++)
            near.Add(
                bale,
                new Vector3(-6.1f + i * 1.28f + layer % 2 * 0.3f, layer * 0.5f, 7.2f + random.Next(-0.1f, 0.1f)),
                90f + random.Next(-5f, 5f),
                1.25f
            );
        near.Add(FarmThings.RoundBale(), new Vector3(-5.6f, 0f, 3.4f), 20f);
        near.Add(bale, new Vector3(-4.9f, 0f, -2.6f), 70f, 1.2f);
        near.Add(bale, new Vector3(-5.1f, 0.48f, -2.5f), 100f, 1.2f);
        near.Add(Furniture.Shelves(random, 0x6A4A34), new Vector3(3.4f, 0f, BarnBack - 0.2f));
        near.Add(Furniture.Spares(0x8A4E2C), new Vector3(-6.8f, 0f, 0.6f), -90f);
        near.Add(Furniture.Barrels(random), new Vector3(-7.4f, 0f, BarnFront - 0.2f));
        // The boards are 0.04 thick, so their face is 0.02 in front of BarnFront, and the sign
        // hangs 0.02 clear of it.
        near.Add(Sign(ForSaleSign, 1.7f), new Vector3(-6.15f, 3.1f, BarnFront - 0.04f));
        near.Add(Sign(0, 1.8f), new Vector3(-6.9f, 3.6f, 5.2f), -90f);
        near.Add(Sign(6, 1.8f), new Vector3(-2f, 4f, BarnBack - 0.05f));
        Prop straw = Plants.Tuft(9, 30, 0.09f, 0.7f, Color.Hex(0xA3844C), Color.Hex(0xE0C478), width: 0.012f);
        for (int i = 0; i < 150; i++)
            far.Add(straw, new Vector3(random.Next(-7f, 7f), 0f, random.Next(-4f, 7f)), i * 40f);
    }

    /// <summary>A lit podium in front of a team's trailer, under a gantry of lamps.</summary>
    private Prop ProStand()
    {
        // The paving lies 0.02 above the land, as two surfaces at the same height would flicker.
        // For the same reason the glowing ring has a radius of 4.32, just outside the podium's
        // 4.3.
        var stand = new Prop()
            .Add(Ground(38f, 26f, 2f).Move(0f, 0.02f, 0f), PlaceMaterials.Concrete, 0x70747C, 9f)
            .Add(
                Lathe((0f, 0f), (4.3f, 0f), (4.3f, 0.16f), (4.2f, PodiumHeight), (0f, PodiumHeight)),
                PlaceMaterials.Concrete,
                0x4A4C52,
                20f
            )
            .Clean(Lathe((0f, 0.08f), (4.32f, 0.08f), (4.32f, 0.13f), (0f, 0.13f)), PlaceMaterials.WarmNeon)
            .Add(Box(-3f, 2.75f, 9.3f, 17f, 3.7f, 2.6f), PlaceMaterials.Matte, 0x1A1C22)
            .Enamel(Box(-3f, 1.25f, 9.3f, 17.1f, 0.36f, 2.7f).Join(Box(-3f, 4.6f, 9.3f, 17.1f, 0.14f, 2.7f)), Orange)
            .Add(Neon(letters, "PRO YARD", 0.68f, PlaceMaterials.WarmNeon), new Vector3(2.58f, 2.75f, 8f))
            .Add(Sign(ProSign, 3.4f), new Vector3(-9.2f, 3f, 7.98f));
        foreach (float x in (float[])[-10f, -8.8f, 2.6f, 3.8f])
            stand.Add(Furniture.Tyre(), new Vector3(x, 0.5f, 8.3f), scale: 0.6f);
        var truss = new Shape();
        Vector3[] corners = [new(-9f, 0f, 5.5f), new(-9f, 6.2f, 5.5f), new(7f, 6.2f, 5.5f), new(7f, 0f, 5.5f)];
        // Pairs each corner with the next: up the left post, across, and down the right one.
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            // At right angles to the beam and within the plane of the gantry, so the two rails run
            // 0.44 apart.
            Vector3 apart = Vector3.Cross(Vectors.Normalise(to - from), Vector3.UnitZ) * 0.22f;
            truss.Join(Kit.Rod(from + apart, to + apart, 0.04f, Any), Kit.Rod(from - apart, to - apart, 0.04f, Any));
            // Rounded down, then spread over the whole length: a post of 6.2 gets 13 braces of
            // 0.477 each, the crossbar of 16 gets 35.
            int braces = (int)(Vector3.Distance(from, to) / 0.45f);
            // Flipping the offset after each brace makes the next one start on the rail where the
            // last one ended, which gives an unbroken zigzag.
            for (int i = 0; i < braces; i++, apart = -apart)
                truss.Join(
                    Kit.Rod(
                        Vector3.Lerp(from, to, (float)i / braces) + apart,
                        Vector3.Lerp(from, to, (i + 1f) / braces) - apart,
                        0.02f,
                        Any
                    )
                );
        }
        stand.Enamel(truss, 0xC8CACE);
        // The lamps run from -7.6 to 5.6, centred under the crossbar, which runs from -9 to 7.
        for (int i = 0; i < 7; i++)
            stand
                .Enamel(Box(-7.6f + i * 2.2f, 5.7f, 5.4f, 0.55f, 0.42f, 0.3f), Dark)
                .Clean(Box(-7.6f + i * 2.2f, 5.7f, 5.24f, 0.45f, 0.32f, 0.02f), PlaceMaterials.Tubes);
        // Signs and flags share a spacing of 2.5, and the flags are shifted by 1.2 so that they
        // stand about halfway between signs.
        for (int i = 0; i < 6; i++)
            stand
                .Add(Sign(i, 2.4f), new Vector3(-13f, 0.75f, 7f - i * 2.5f), Turned(-90f))
                .Add(
                    ShowThings.Flag(Color.Hex(i % 2 == 0 ? Orange : Sketch.White), 6f),
                    new Vector3(-13.4f, 0f, 8.2f - i * 2.5f),
                    Turned(120f)
                );
        return stand
            .Add(Furniture.Drawers(1.8f, 1.2f, Orange), new Vector3(-6.6f, 0f, 5f), Turned(-20f))
            .Add(Furniture.Spares(Orange), new Vector3(-9.6f, 0f, 3f), Turned(-50f));
    }
}
