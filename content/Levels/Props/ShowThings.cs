using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Things that are put up for the day of a show. All stand on y = 0 and face along -x.</summary>
public static class ShowThings
{
    private static readonly Color steel = Color.Hex(0x55565A),
        canvas = Color.Hex(0xF0E8D4);

    /// <summary>A flag whose cloth flies along x, and waves as leaves do.</summary>
    public static Prop Flag(Color color, float height)
    {
        const int Strips = 8,
            Rows = 3;
        const float Length = 2.5f,
            Width = 1.35f;
        var cloth = new LeafMesh();
        for (int i = 0; i < Strips; i++)
        for (int row = 0; row < Rows; row++) // its free end is chequered
        {
            Vector3 up = Vector3.UnitY * ((row - (Rows - 1) / 2f) * Width / Rows);
            Color own = i >= Strips - 3 && (i + row) % 2 == 1 ? canvas : color;
            cloth.Strip(
                Edge(i) + up,
                Edge(i + 1) + up,
                Vector3.UnitY * Width / Rows / 2f,
                Shade(i, own),
                Shade(i + 1, own)
            );
        }
        return new Prop()
            .Add(Box(0f, height / 2f - 0.2f, 0f, 0.1f, height + 0.4f, 0.1f), LevelMaterials.Paint, canvas)
            .Add(cloth.Build("Flag"), LevelMaterials.Leaves);

        Vector3 Edge(int i) =>
            new(Length * i / Strips, height - Width / 2f - i * i * 0.007f, MathF.Sin(i * 1.1f) * 0.02f * i);
        static Color Shade(int i, Color color) =>
            (color * (0.9f + 0.16f * MathF.Cos(i * 1.1f))).WithAlpha(1f - (float)i / Strips);
    }

    /// <summary>Twelve lamps on a mast.</summary>
    public static Prop Floodlight(float height)
    {
        var bank = new Prop()
            .Add(Box(0f, 0f, 0f, 0.3f, 3.9f, 5.2f), LevelMaterials.Paint, steel * 0.5f, 2f)
            .Add(
                Coat.Lamp(0xFFF0D4),
                Times(12, i => Box(-0.18f, i / 4 * 1.2f - 1.2f, i % 4 * 1.2f - 1.8f, 0.1f, 0.85f, 0.85f))
            );
        return new Prop()
            .Add(Rod(-Vector3.UnitY, new(0f, height, 0f), 0.45f, 6, 0.5f), LevelMaterials.Paint, steel, 4f)
            .Add(bank, new Vector3(-0.35f, height, 0f), Rotations.Euler(0f, 0f, 18f));
    }

    /// <summary>A post that leans over the wall, and the cables that run from it along z.</summary>
    public static Prop CatchFence(Coat coat, float length)
    {
        Vector3 knee = new(0.3f, 6.4f, 0f),
            tip = new(-0.3f, 8.2f, 0f);
        // On weak machines thin cables would fall apart into dashes: fewer, thicker and paler ones last further.
        return new Prop { Coarse = Fence(0.22f, steel * 1.5f, knee with { Y = 4.2f }, knee) }.Add(
            Fence(0.05f, steel, knee with { Y = 3.6f }, knee with { Y = 5f }, knee, tip)
        );

        Prop Fence(float thickness, Color color, params Vector3[] heights)
        {
            Vector3 start = Vector3.UnitZ * (-length / 2f),
                end = -start,
                thick = Vector3.UnitY * thickness;
            var cables = new FacetMesh();
            foreach (var at in heights)
                cables.Quad(at + end, at + end + thick, at + start + thick, at + start, color);
            return new Prop()
                .Add(coat.Times(0.8f), Cable([start + knee with { Y = 0f }, start + knee, start + tip], 0.1f))
                .Add(cables.Build(texture: 5f), LevelMaterials.Paint);
        }
    }

    /// <summary>
    /// A mast, and ropes hung with pennants that run from it along z: a fence twice as high, and not to be overlooked.
    /// </summary>
    public static Prop HighNet(Coat coat, Badge badge, float length)
    {
        const int Pennants = 7;
        const float Height = 15f;
        var cloth = new FacetMesh();
        foreach (float y in (float[])[8.6f, 11.6f, Height - 0.2f])
            for (int i = 0; i < Pennants; i++)
            {
                Vector3 from = OnRope(y, i),
                    to = OnRope(y, i + 1),
                    thick = Vector3.UnitY * 0.07f;
                cloth.Quad(to, to + thick, from + thick, from, steel);
                cloth.Triangle(to, from, (from + to) / 2f - Vector3.UnitY * 0.8f, badge[i + (int)y]);
            }
        return new Prop()
            .Add(coat, Rod(Vector3.Zero, Vector3.UnitY * Height, 0.16f, 4))
            .Add(cloth.Build(texture: 5f), LevelMaterials.Paint);

        Vector3 OnRope(float y, int knot) =>
            new(0f, y - MathF.Sin(knot * MathF.PI / Pennants) * 0.45f, knot * length / Pennants);
    }

    /// <summary>Two towers and a girder between them along z, with a sign on both its sides.</summary>
    public static Prop Gantry(float span, float height, Coat coat, Badge badge, Prop sign)
    {
        float half = span / 2f;
        var gantry = new Prop().Add(coat, Truss(new(0f, height - 0.5f, -half), new(0f, height - 0.5f, half), 1f));
        foreach (int side in (int[])[-1, 1])
            gantry
                .Add(coat, Truss(new(0f, -0.3f, side * half), new(0f, height, side * half), 1f))
                .Add(new Coat(LevelMaterials.Paint, badge.Accent, 3f), Block(0f, -0.3f, side * half, 1.3f, 2.6f, 1.3f))
                .Add(Flag(badge[side + 1], 3f), new Vector3(0f, height, side * half), Turned(-70f))
                .Add(sign, new Vector3(side * -0.7f, height - 1.9f, 0f), Turned(90f - side * 90f));
        return gantry;
    }

    /// <summary>A deck on four legs, 3 m square, from which the judges see over the jumps.</summary>
    public static Prop JudgesTower(float deck, Coat coat, Badge badge)
    {
        var tower = new Prop()
            .Add(coat, Box(0f, deck - 0.07f, 0f, 3f, 0.14f, 3f))
            .Add(
                Lathe(4, (0f, 2.3f), (2.4f, 2.3f), (0f, 3.3f)).Turn(0f, 45f, 0f).Move(0f, deck, 0f),
                LevelMaterials.Iron,
                badge.Ground,
                3f
            );
        var side = new Prop()
            .Add(Box(-1.47f, deck + 0.4f, 0f, 0.05f, 0.8f, 2.9f), LevelMaterials.Boards, badge.Ink, 2f)
            .Add(
                coat,
                Block(-1.35f, -0.3f, 1.35f, 0.18f, deck + 2.6f, 0.18f),
                Beam(new(-1.35f, 0.2f, 1.35f), new(-1.35f, deck - 0.2f, -1.35f), 0.1f)
            );
        for (int i = 0; i < 4; i++)
            tower.Add(side, default, Turned(i * 90f));
        return tower;
    }

    /// <summary>The face of a 16:9 screen, along z and upwards from the origin.</summary>
    public static Mesh ScreenFace(float width)
    {
        float half = width / 2f,
            height = width * 9f / 16f;
        var face = new Mesh("Screen")
        {
            Positions = [new(0f, 0f, half), new(0f, height, half), new(0f, height, -half), new(0f, 0f, -half)],
            Normals = [.. Enumerable.Repeat(-Vector3.UnitX, 4)],
            Uvs = [new(0f, 0f), new(0f, 1f), new(1f, 1f), new(1f, 0f)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        face.RecalculateBounds();
        return face;
    }

    /// <summary>The frame that holds a screen, with loudspeakers at its sides.</summary>
    public static Prop ScreenFrame(float width, float above, Coat coat, Badge badge)
    {
        float height = width * 9f / 16f;
        Coat dark = Coat.Painted(0x1C1E22);
        return new Prop()
            .Add(dark, Block(0.6f, above - 0.35f, 0f, 1f, height + 0.7f, width + 0.7f))
            .Add(
                new Coat(LevelMaterials.Paint, badge.Ground, 4f),
                Block(0.5f, above + height + 0.35f, 0f, 1f, 1f, width + 0.7f),
                Block(0.5f, above - 1.05f, 0f, 1f, 0.7f, width + 0.7f)
            )
            .Add(
                new Coat(LevelMaterials.Paint, badge.Accent, 4f),
                Block(-0.04f, above + height + 0.5f, 0f, 0.1f, 0.16f, width + 0.7f)
            )
            .Add(
                coat,
                Times(2, i =>
                    Truss(
                        new(1.9f, -1f, (i - 0.5f) * width * 0.72f),
                        new(1.9f, above + height, (i - 0.5f) * width * 0.72f),
                        1f
                    )
                )
            )
            .Add(
                dark,
                Times(10, i => Block(0.3f, above + i / 2 * 1.5f, (i % 2 - 0.5f) * (width + 2.6f), 1f, 1.35f, 1.5f))
            )
            .Add(
                dark.Times(1.6f),
                Times(10, i =>
                    Block(-0.22f, above + 0.15f + i / 2 * 1.5f, (i % 2 - 0.5f) * (width + 2.6f), 0.06f, 1.05f, 1.2f)
                )
            );
    }

    /// <summary>Steps for one person, who looks over the wall.</summary>
    public static Prop MarshalsSteps(float deck, Coat coat) =>
        new Prop()
            .Add(
                coat,
                Block(0.1f, -0.5f, 0f, 1.1f, deck + 0.5f, 1.5f),
                Block(1.1f, -0.5f, 0f, 0.9f, deck * 0.62f, 1.5f)
            )
            .Add(
                new Coat(LevelMaterials.Paint, Color.Hex(0xF0641C), 3f),
                Block(-0.47f, deck - 0.7f, 0f, 0.06f, 0.6f, 1.4f)
            );

    /// <summary>
    /// A large flag with its hand at the origin, and the arm. It is waved about z, and seen from both sides.
    /// </summary>
    public static Prop MarshalsFlag(Badge badge)
    {
        const int Columns = 5,
            Rows = 3;
        const float Size = 0.3f,
            Low = 0.75f;
        var cloth = new FacetMesh();
        for (int i = 0; i < Columns * Rows; i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            Vector3 Corner(int right, int up) =>
                new(
                    0.03f + (column + right) * Size,
                    Low + (row + up) * Size,
                    MathF.Sin((column + right) * 1.3f) * 0.1f
                );
            Color color = (i + row * (Columns + 1)) % 2 == 0 ? Color.Hex(0xF4C020) : badge.Ground;
            cloth.Quad(Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0), color, new Vector3(0f, 0.5f, -1f));
            cloth.Quad(Corner(1, 0), Corner(1, 1), Corner(0, 1), Corner(0, 0), color, new Vector3(0f, 0.5f, 1f));
        }
        return new Prop()
            .Add(
                new Coat(LevelMaterials.Paint, canvas),
                Rod(new(0f, -0.1f, 0f), new(0f, Low + Rows * Size, 0f), 0.03f, 4)
            )
            .Add(
                new Coat(LevelMaterials.Paint, Color.Hex(0xF0641C)),
                Rod(new(0f, -0.55f, 0.1f), Vector3.Zero, 0.06f, 4)
            )
            .Add(cloth.Build(texture: 5f), LevelMaterials.Paint);
    }

    /// <summary>The light of a lamp that shines from the origin to a point, in dusty air.</summary>
    public static Prop LightBeam(Vector3 to, float widthThere, Color color)
    {
        const int Sides = 24,
            Rings = 12;
        const float Lamp = 1.4f, // its radius in metres
            Begins = 0.1f; // the share of the way on which the beam fades in, so that no end shows at the lamp either
        float length = to.Length(),
            spread = (widthThere / 2f - Lamp) / length;
        Quaternion turn = Rotations.Look(to);
        var points = Enumerable
            .Range(0, (Rings + 1) * (Sides + 1))
            .Select(i => (Along: i / (Sides + 1) / (float)Rings, Around: i % (Sides + 1) * MathF.Tau / Sides))
            .ToArray();
        var mesh = new Mesh("Beam")
        {
            Positions =
            [
                .. points.Select(point =>
                    turn.Rotate(
                        Side(point.Around) * Numbers.Lerp(Lamp, widthThere / 2f, point.Along)
                            + Vector3.UnitZ * (length * point.Along)
                    )
                ),
            ],
            // Square to its slanting side, or its rim would still be bright where it turns out of sight.
            Normals =
            [
                .. points.Select(point => turn.Rotate(Vectors.Normalise(Side(point.Around) - Vector3.UnitZ * spread))),
            ],
            Colors =
            [
                .. points.Select(point =>
                    (Color32)color.WithAlpha(Numbers.Smooth(point.Along / Begins) * MathF.Pow(1f - point.Along, 1.4f))
                ),
            ],
            Triangles =
            [
                .. Enumerable
                    .Range(0, Rings * (Sides + 1))
                    .Where(i => i % (Sides + 1) < Sides)
                    .SelectMany(i => (int[])[i, i + 1, i + Sides + 2, i, i + Sides + 2, i + Sides + 1]),
            ],
        };
        mesh.RecalculateBounds();
        return new Prop { Coarse = new Prop() }.Add(mesh, LevelMaterials.Beam);

        static Vector3 Side(float around) => new(MathF.Cos(around), MathF.Sin(around), 0f);
    }

    /// <summary>A tyre dug in upright along z, and painted.</summary>
    public static Prop TyreMarker(Color color)
    {
        return new Prop { Coarse = Arch(pieces: 9, sides: 6) }.Add(Arch(pieces: 11, sides: 8));

        // The paint has worn off the tread.
        Prop Arch(int pieces, int sides) =>
            new Prop().Add(
                Cable(
                    Way.Marks(-110f, 110f, 220f / pieces)
                        .Select(GroundPath.Direction)
                        .Select(way => new Vector3(0f, way.Y * 0.48f + 0.05f, way.X * 0.52f)),
                    0.21f,
                    sides
                ),
                LevelMaterials.Paint,
                point => (point with { X = 0f }).Length() > 0.62f ? Color.Hex(0x3A342E) : color,
                2f
            );
    }

    /// <summary>A stake with a bright top.</summary>
    public static Prop Stake(Color color, string material = LevelMaterials.Paint) =>
        new Prop()
            .Add(Rod(new(0f, -0.2f, 0f), new(0f, 0.8f, 0f), 0.08f, 4), LevelMaterials.Paint, canvas, 2f)
            .Add(Rod(new(0f, 0.8f, 0f), new(0f, 1.4f, 0f), 0.13f, 4), material, color, 2f);

    /// <summary>A round tent in two colours, 11 m across.</summary>
    public static Prop Marquee(Color color)
    {
        const int Gores = 14;
        var tent = new Prop().Add(Flag(color, 2.6f), new Vector3(0f, 5.8f, 0f), scale: 0.7f);
        foreach (int half in (int[])[0, 1])
        {
            Shape gores = Lathe(Gores, (5.2f, 0f), (5.2f, 2.3f), (5.5f, 2.2f), (5.5f, 2.7f), (2.4f, 4f), (0f, 6f));
            gores.Faces.RemoveAll(face => Sector(gores.Middle(face), Gores) % 2 == half);
            tent.Add(gores, LevelMaterials.Paint, half == 0 ? color : canvas, 20f);
        }
        return tent;
    }
}
