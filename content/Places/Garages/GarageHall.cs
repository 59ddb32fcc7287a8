/*
 * Assembles the hall of a garage from its design and saves it. Save is the way in: it adds the
 * floor, four walls, the roof, the boards on the side walls and the bays, then hands the result to
 * PlacePlan. The parts gather in two sceneries, things for signs and furnishings, shell for the
 * building with its lamps and floor paint. The steps share a seeded random and two counters, so
 * their order decides what stands where. Call Save once per instance, as a second call would add
 * everything again.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Models;
using FOZ.Content.Records;
using SkiaSharp;
using static FOZ.Content.Levels.Shapes;
using static FOZ.Content.Places.GarageDesign;
using static FOZ.Content.Places.Joinery;

namespace FOZ.Content.Places;

/// <summary>Builds the room of a garage, with everything in it that never changes.</summary>
internal sealed class GarageHall(GarageDesign design, SKTypeface letters)
{
    private const float SkirtingHeight = 1.3f,
        PostStep = BayWidth / 2f;
    private const uint Dark = 0x1C1D20;
    /// <summary>
    /// Numbers for Sign: adverts take 0 to 11, and the two boards have their own above these.
    /// </summary>
    private const int Adverts = 12,
        BeltSign = 14,
        PhotoSign = 15;

    private readonly Scenery things = new(20f),
        shell = new(20f);
    /// <summary>
    /// Seeded by the number of bays, so a design draws the same numbers at each build. A draw added
    /// or removed shifts those after it, and with them the furnishings.
    /// </summary>
    private readonly SeededRandom random = new(design.Bays);
    /// <summary>
    /// Both counters run on from the back wall to the front one, which so continues the sequence
    /// instead of starting it again.
    /// </summary>
    private int advert,
        furniture;

    private float Width => design.Right - Left;
    private float Depth => Back - design.Front;

    public void Save(Workbench bench)
    {
        AddFloor();
        AddWall(new Vector3(design.Middle.X, 0f, Back), 0f, Width, isLong: true);
        // Doors need a single row: with two, the trucks of the second row stand with their tails
        // to this wall.
        AddWall(new Vector3(design.Middle.X, 0f, design.Front), 180f, Width, isLong: true, hasDoors: design.Rows == 1);
        AddWall(new Vector3(Left, 0f, design.Middle.Z), -90f, Depth);
        AddWall(new Vector3(design.Right, 0f, design.Middle.Z), 90f, Depth);
        AddRoof();
        AddSideWalls();
        for (int bay = 0; bay < design.Bays; bay++)
            AddBay(bay);
        PlacePlan.Save(bench, design.Path, things, shell);
    }

    private void AddFloor()
    {
        Shape floor = Ground(Width, Depth, 0.5f).Move(design.Middle);
        shell.Add(
            new Prop().Add(
                floor,
                PlaceMaterials.Concrete,
                point =>
                {
                    // The distance to the nearest wall darkens the floor's edges: the factor is
                    // 1.2 * 0.55 = 0.66 where Smooth gives 0, and 1.2 where it gives 1. The rule
                    // compares points with the hall's borders, so the floor is moved to its place
                    // first and added at zero.
                    float fromWall = MathF.Min(
                        MathF.Min(point.X - Left, design.Right - point.X),
                        MathF.Min(Back - point.Z, point.Z - design.Front)
                    );
                    return Color.Hex(design.Floor) * (1.2f * (0.55f + 0.45f * Numbers.Smooth(fromWall / 4f)));
                },
                texture: BayWidth
            ),
            Vector3.Zero
        );
    }

    /// <param name="isLong">
    /// Whether the wall runs behind the bays, and has windows and furniture between its posts.
    /// </param>
    private void AddWall(Vector3 foot, float heading, float length, bool isLong = false, bool hasDoors = false)
    {
        // The roof comes down to the eaves at the long walls, but the side walls must reach its
        // ridge.
        float height = isLong ? Eaves : design.Ridge;
        Shape sheet = ModelKit.Surface((int)length, 8, (u, v) => new Vector3((u - 0.5f) * length, v * height, 0f), Any);
        var wall = new Prop()
            .Add(
                sheet,
                design.Wall,
                point => Color.Hex(design.WallColor) * (1f - 0.6f * Numbers.Smooth((point.Y - 2.5f) / 5.5f)),
                texture: 2.6f
            )
            .Add(
                Box(0f, SkirtingHeight / 2f, 0f, length, SkirtingHeight, 0.08f),
                PlaceMaterials.Bricks,
                design.Skirting,
                4f
            )
            .Enamel(Box(0f, SkirtingHeight, 0f, length, 0.09f, 0.13f), design.Lines);
        AddFrame(wall, Box(0f, Eaves - 0.2f, -0.12f, length, 0.36f, 0.24f));
        if (design.HasLightStrips)
            wall.Clean(Box(0f, Eaves - 0.6f, -0.05f, length, 0.06f, 0.04f), PlaceMaterials.CoolNeon);
        shell.Add(wall, foot, heading);
        if (!isLong)
            return;

        // Fields are half a bay wide, with one more at the end so that they are odd in number and
        // the odd ones fall on the bays. Two columns give five fields, at -10, -5, 0, 5 and 10
        // from a middle of x = 5; fields 1 and 3 are then at 0 and 10, where the trucks stand.
        int fields = design.Columns * 2 + 1;
        for (int field = 0; field < fields; field++)
        {
            float x = (field - (fields - 1) / 2f) * PostStep;
            // Takes a place relative to the field's foot, with off leading from the wall into the
            // room whichever way the wall faces.
            Vector3 At(float along, float y, float off = 0f) =>
                foot + Turned(heading).Rotate(new Vector3(x + along, y, -off));
            bool isBehindTruck = field % 2 == 1;
            if (hasDoors && isBehindTruck)
            {
                shell.Add(Furniture.RollerDoor(design.Skirting), At(0f, 0f), heading);
                continue;
            }
            // Comes before NextFurniture, as AddPosts reads the counter which that raises.
            if (!hasDoors)
                AddPosts(At, heading, field == 0);
            shell.Add(Furniture.Window(hasDoors ? 2.6f : 3.4f, 1.35f, 4, Dark), At(0f, 5.5f), heading);
            // Arguments are evaluated from left to right, so the width is drawn before the shift
            // along the wall; swapping them changes both.
            things.Add(Sign(advert++ % Adverts, random.Next(1.5f, 2.1f)), At(random.Next(-0.6f, 0.6f), 3.85f), heading);
            things.Add(NextFurniture(isNarrow: hasDoors), At(0f, 0f, 0.05f), heading);
        }
    }

    private void AddPosts(Func<float, float, float, Vector3> at, float heading, bool isFirst)
    {
        var post = new Prop();
        AddFrame(post, Box(0f, Eaves / 2f, -0.17f, 0.34f, Eaves, 0.34f));
        shell.Add(post, at(PostStep / 2f, 0f, 0f), heading);
        // Other fields add just the post on their far side, so the first one closes the row: five
        // fields have six posts.
        if (isFirst)
            shell.Add(post, at(-PostStep / 2f, 0f, 0f), heading);
        // The counter still holds the pieces placed before this field, so on the back wall the
        // extinguishers hang at fields 1, 4, 7 and so on.
        if (furniture % 3 == 1)
            things.Add(Furniture.Extinguisher(), at(PostStep / 2f, 1.2f, 0.44f), heading);
    }

    private Prop NextFurniture(bool isNarrow)
    {
        // Both props are built before the choice, so a narrow field still uses up the random draws
        // of the right one it drops.
        Prop Pair(Prop left, Prop right) =>
            isNarrow ? left : new Prop().Add(left, new Vector3(-1.15f, 0f, 0f)).Add(right, new Vector3(1.15f, 0f, 0f));
        // Benches come twice in each round of five, at 1 and 3, and are not paired.
        return (furniture++ % 5) switch
        {
            0 => Pair(Furniture.Shelves(random, 0x3A6484), Furniture.Shelves(random, 0x3A6484)),
            1 or 3 => Furniture.Bench(random, design.Cabinets),
            2 => Pair(Furniture.Lockers(design.Cabinets), Furniture.Barrels(random)),
            _ => Pair(Furniture.Spares(design.Lines), Furniture.Shelves(random, 0x6A6E74)),
        };
    }

    private void AddRoof()
    {
        // The height peaks halfway: a share of 0 or 1 gives the eaves, 0.5 the ridge.
        Vector3 Under(float x, float share) => // 0 at the back, 1 at the front
            new(
                x,
                Numbers.Lerp(design.Ridge, Eaves, MathF.Abs(share * 2f - 1f)),
                Numbers.Lerp(Back, design.Front, share)
            );
        // Two steps along v put a row of corners on the ridge; with one, the roof would be a flat
        // sheet between the eaves.
        var roof = new Prop().Add(
            ModelKit.Surface(1, 2, (u, v) => Under(Numbers.Lerp(Left, design.Right, u), v), Any),
            PlaceMaterials.Cladding,
            0x4A4644,
            3f
        );
        for (int purlin = 1; purlin < 8; purlin++)
            AddFrame(roof, Beam(Under(Left, purlin / 8f), Under(design.Right, purlin / 8f), 0.16f, 0.3f));
        // Starts at -7.5 and goes on by 5, which puts the trusses in line with the posts of the
        // back wall.
        for (float x = -PostStep * 1.5f; x < design.Right; x += PostStep)
        {
            Vector3 Tie(float share) => Under(x, share) with { Y = Eaves };
            Shape truss = Beam(Tie(0f), Tie(1f), 0.24f, 0.32f)
                .Join(Beam(Under(x, 0f), Under(x, 0.5f), 0.22f, 0.4f), Beam(Under(x, 0.5f), Under(x, 1f), 0.22f, 0.4f));
            // Each of three points on the tie sends a brace an eighth to either side, so
            // neighbours meet at the rafters: the first reaches 0.125 and 0.375, the second 0.375
            // and 0.625.
            for (int brace = 1; brace < 4; brace++)
                truss.Join(
                    Beam(Tie(brace / 4f), Under(x, brace / 4f - 0.125f), 0.12f, 0.12f),
                    Beam(Tie(brace / 4f), Under(x, brace / 4f + 0.125f), 0.12f, 0.12f)
                );
            AddFrame(roof, truss);
        }
        shell.Add(roof, Vector3.Zero);
    }

    /// <summary>The boards for belts and photos, the shop's name, and what stands below them.</summary>
    private void AddSideWalls()
    {
        // What stands on the floor takes X from the middle of the board, but its Z values are
        // places in the hall, not distances from the board.
        foreach (
            var (middle, heading, sign) in ((Vector3, float, int)[])
                [(design.Belts, 90f, BeltSign), (Photos, -90f, PhotoSign)]
        )
        {
            Prop board = sign == BeltSign ? BeltBoard() : PhotoBoard();
            foreach (int side in (int[])[-1, 1])
                board.Clean(
                    Box(0f, side * 1.48f, -0.03f, 6.5f, 0.1f, 0.12f)
                        .Join(Box(side * 3.2f, 0f, -0.03f, 0.1f, 2.9f, 0.12f)),
                    PlaceMaterials.Enamel,
                    design.Lines
                );
            things.Add(board.Add(Sign(sign, 1.7f), new Vector3(0f, 2.05f, 0f)), middle, heading);
            if (sign != BeltSign) // there, the careers' page has its dots, which would be lost among the handles
                things.Add(Furniture.Drawers(2.4f, 1.05f, design.Cabinets), middle with { Y = 0f }, heading);
            things.Add(Furniture.Spares(design.Lines), middle with { Y = 0f, Z = 1.4f }, heading);
            things.Add(Furniture.Barrels(random), middle with { Y = 0f, Z = -2f }, heading);
            things.Add(Furniture.Shelves(random, 0x6A6E74), middle with { Y = 0f, Z = -5.5f }, heading);
            // Low enough to be read below what the screens say about a truck.
            shell.Add(
                Neon(letters, design.Name, 0.62f, PlaceMaterials.WarmNeon),
                middle with
                {
                    Y = 3.35f,
                    Z = -1.2f,
                },
                heading
            );
            // A hall of one row ends at z = -9.8, so this door has a wall to stand in only where
            // there are two.
            if (design.Rows > 1)
                shell.Add(Furniture.RollerDoor(0x70757C), middle with { Y = 0f, Z = -12f }, heading);
        }
    }

    /// <summary>Walnut planks with a lit niche of velvet for each belt, and a brass plate below it.</summary>
    private static Prop BeltBoard()
    {
        const uint Velvet = 0x6E1218,
            Brass = 0xC79A3E;
        var board = new Prop().Add(Box(0f, 0f, 0f, 6.3f, 2.9f, 0.06f), LevelMaterials.Boards, 0x6A4028, 1.9f);
        // The hooks count from the middle of the board, as do the boxes here. Without careers the
        // loop does not run and the planks stay bare.
        foreach (var (place, size) in BeltHooks(GameRecords.All().OfType<CareerInfo>().Count()))
        {
            // Niches shrink with the hooks' scale to fit their spacing: six careers make rows of
            // three at a scale of 1.5, so a niche is 1.92 wide at a spacing of 2.
            float width = 1.28f * size,
                height = 0.62f * size;
            // The frame is built round the origin and moved last, because BothSides mirrors about
            // x = 0 and would otherwise put the second upright on the other half of the board.
            board
                .Add(Box(place.X, place.Y, -0.035f, width, height, 0.02f), PlaceMaterials.Earth, Velvet, 0.5f)
                .Enamel(
                    Box(0f, height / 2f, 0f, width + 0.05f, 0.035f, 0.05f)
                        .Join(
                            Box(0f, -height / 2f, 0f, width + 0.05f, 0.035f, 0.05f),
                            Box(width / 2f, 0f, 0f, 0.035f, height, 0.05f).BothSides(),
                            Box(0f, -height / 2f - 0.09f, 0f, 0.46f, 0.08f, 0.03f)
                        )
                        .Move(place.X, place.Y, -0.04f),
                    Brass
                )
                .Enamel(
                    Box(place.X, place.Y + height / 2f + 0.09f, -0.2f, 0.7f, 0.05f, 0.09f)
                        .Join(Box(place.X, place.Y + height / 2f + 0.09f, -0.1f, 0.03f, 0.03f, 0.2f)),
                    Brass
                )
                .Clean(
                    Box(place.X, place.Y + height / 2f + 0.06f, -0.2f, 0.64f, 0.02f, 0.05f),
                    PlaceMaterials.Daylight
                );
        }
        return board;
    }

    /// <summary>A cork board, with the mementoes of a season pinned between the frames.</summary>
    private static Prop PhotoBoard()
    {
        var board = new Prop().Add(Box(0f, 0f, 0f, 6.3f, 2.9f, 0.06f), PlaceMaterials.Earth, 0xC08A54, 0.9f);
        (float X, float Y, float Width)[] cards =
        [
            (-2.68f, 1f, 0.62f),
            (-1.62f, 1.08f, 0.7f),
            (1.55f, 1.06f, 0.66f),
            (2.6f, 0.98f, 0.74f),
            (-0.62f, -0.98f, 0.72f),
            (0.36f, -1.04f, 0.6f),
            (-2.5f, -1.2f, 0.44f),
            (2.2f, -1.2f, 0.5f),
        ];
        // As 5 and 12 have no common factor, the eight cards get different adverts: 2, 7, 0, 5,
        // 10, 3, 8, 1. The tilt looks random but is fixed, within -8 to 8 degrees: card 0 gets -8
        // and card 1 gets 47 % 17 - 8 = 5.
        foreach (var (i, (x, y, width)) in cards.Index())
            board.Add(
                new Prop()
                    .Add(Sign((i * 5 + 2) % Adverts, width))
                    .Clean(
                        Kit.Drum(0.022f, 0.03f, Any).Move(0f, width * 0.21f, -0.07f),
                        PlaceMaterials.Enamel,
                        i % 2 == 0 ? 0xD02818u : 0xE8B020u
                    ),
                new Vector3(x, y, -0.015f),
                Rotations.Euler(0f, 0f, i * 47 % 17 - 8f)
            );
        return board;
    }

    /// <summary>Paint on the floor, and long lamps for the trucks to mirror.</summary>
    private void AddBay(int number)
    {
        const float halfWidth = 3.1f,
            halfLength = 4f,
            lampHeight = Eaves - 0.3f;
        var bay = new Prop();
        // The side lines are longer by one line's width and the rear line shorter by the same, so
        // the corners are filled without overlapping paint.
        Shape lines = Box(halfWidth, 0f, 0f, 0.14f, 0.008f, halfLength * 2f + 0.14f)
            .BothSides()
            .Join(Box(0f, 0f, halfLength, halfWidth * 2f - 0.14f, 0.008f, 0.14f));
        // Fifteen slanted stripes close the bay at the truck's nose. They are sheared before the
        // move, since the slant grows with z and would otherwise push them all sideways too.
        for (int stripe = -7; stripe <= 7; stripe++)
            lines.Join(
                Box(0f, 0f, 0f, 0.2f, 0.008f, 0.4f)
                    .Warp(p => p with { X = p.X + p.Z * 0.6f })
                    .Move(stripe * 0.4f, 0f, -halfLength)
            );
        bay.Add(lines, PlaceMaterials.Concrete, Color.Hex(design.Lines) * 1.1f, texture: 3f);
        foreach (float x in (float[])[-3.6f, 0f, 3.6f])
        foreach (float z in (float[])[-4.2f, 3.2f])
            bay.Enamel(Box(x, lampHeight + 0.07f, z, 0.5f, 0.12f, 5.1f), Dark)
                .Clean(Box(x, lampHeight, z, 0.32f, 0.05f, 4.9f), PlaceMaterials.Tubes);
        // Lines and lamps are laid out round the bay's own middle, so the heading turns them with
        // the truck in the second row.
        var (position, heading) = design.Bay(number);
        shell.Add(bay, position, heading);
    }

    /// <summary>
    /// Gives posts, beams and trusses the same finish, wood or paint by the design, so a garage's
    /// framework matches throughout.
    /// </summary>
    private void AddFrame(Prop prop, Shape shape) =>
        prop.Add(
            shape,
            design.IsTimber ? LevelMaterials.Wood : LevelMaterials.Paint,
            design.Frame,
            design.IsTimber ? 0f : 2f
        );
}
