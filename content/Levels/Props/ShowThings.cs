using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.FarmBuildings;

namespace FOZ.Content.Levels;

/// <summary>What is put up for the day of a show. All stand on y = 0 and face along -x.</summary>
public static class ShowThings
{
    public static readonly Color[] FlagColors = [Color.Hex(0xC8341C), Color.Hex(0xF0E8D4), Color.Hex(0xF0A828), Color.Hex(0x1F8F92)];

    private static readonly ModelKit kit = new(2);
    private static readonly Finish any = new("Any");
    private static readonly Color timber = Color.Hex(0x8F7A62), steel = Color.Hex(0x55565A), canvas = Color.Hex(0xF0E8D4);

    /// <summary>Its cloth flies along x, and waves as leaves do.</summary>
    public static Prop Flag(Color color, float height)
    {
        const int Strips = 5;
        const float Length = 2.4f, Width = 1.3f;
        var cloth = new LeafMesh();
        for (int i = 0; i < Strips; i++) cloth.Strip(Edge(i), Edge(i + 1), Vector3.UnitY * Width / 2f, Shade(i), Shade(i + 1));
        return new Prop().Add(Box(0f, height / 2f - 0.2f, 0f, 0.1f, height + 0.4f, 0.1f), LevelMaterials.Paint, canvas)
            .Add(cloth.Build("Flag"), LevelMaterials.Leaves);

        Vector3 Edge(int i) => new(Length * i / Strips, height - Width / 2f - i * i * 0.014f, MathF.Sin(i * 1.9f) * 0.16f);
        Color Shade(int i) => (color * (0.9f + 0.12f * MathF.Cos(i * 1.9f))).WithAlpha(1f - (float)i / Strips);
    }

    /// <summary>Eight lamps on a mast, already lit for the evening.</summary>
    public static Prop Floodlight()
    {
        const float Height = 16f;
        var mast = new Prop().Add(kit.Swept(Outline.Circle(0.28f, 6), Route.Through(default, new(0f, Height, 0f)), any, t => 1f - t * 0.5f),
            LevelMaterials.Iron, steel);
        var bank = new Prop().Add(Box(0f, 0f, 0f, 0.3f, 2.1f, 4f), LevelMaterials.Iron, steel * 0.6f, 2f);
        for (int i = 0; i < 8; i++) bank.Add(Box(-0.18f, i / 4 * 0.95f - 0.48f, i % 4 * 0.95f - 1.43f, 0.1f, 0.68f, 0.68f), LevelMaterials.Glow, canvas, 1f);
        return mast.Add(bank, new Vector3(-0.25f, Height, 0f), Rotations.Euler(0f, 0f, 18f));
    }

    /// <summary>Two timber towers and a girder between them along z, for a sign to hang on.</summary>
    public static Prop Gantry(float span, float height)
    {
        var gantry = new Prop();
        foreach (int side in (int[])[-1, 1])
        {
            float z = side * span / 2f;
            foreach (float aside in (float[])[-0.45f, 0.45f])
                gantry.Add(Box(0.2f, height / 2f, z + aside, 0.26f, height + 0.6f, 0.22f), LevelMaterials.Wood, timber);
            for (int i = 0; i < (int)height; i++) Brace(new(0.2f, i, z - (i % 2 - 0.5f) * 0.9f), new(0.2f, i + 1f, z + (i % 2 - 0.5f) * 0.9f));
            gantry.Add(Flag(FlagColors[side + 1], 3f), new Vector3(0.2f, height, z), Turned(side * 20f - 70f));
        }
        foreach (float y in (float[])[height - 1.1f, height]) gantry.Add(Box(0.2f, y, 0f, 0.22f, 0.2f, span), LevelMaterials.Wood, timber);
        for (int i = 0; i < (int)span; i++)
            Brace(new(0.2f, height - i % 2 * 1.1f, i - span / 2f), new(0.2f, height - (1 - i % 2) * 1.1f, i + 1f - span / 2f));
        return gantry;

        void Brace(Vector3 from, Vector3 to) => gantry.Add(Beam(from, to, 0.1f), LevelMaterials.Wood, timber * 1.15f);
    }

    /// <summary>A deck on four legs, 3 m square, from which the judges see over the jumps.</summary>
    public static Prop JudgesTower(float deck)
    {
        var tower = new Prop().Add(Box(0f, deck - 0.07f, 0f, 3f, 0.14f, 3f), LevelMaterials.Wood, timber, 1.4f)
            .Add(Upright(kit.Turned(Outline.Line((0f, 2.3f), (2.6f, 2.3f), (0f, 3.3f)), any, 4)).Turn(0f, 45f, 0f).Move(0f, deck, 0f),
                LevelMaterials.Iron, FlagColors[0], 3f);
        var side = new Prop().Add(Box(-1.35f, deck / 2f + 1f, 1.35f, 0.18f, deck + 2.6f, 0.18f), LevelMaterials.Wood, timber)
            .Add(Box(-1.47f, deck + 0.4f, 0f, 0.05f, 0.8f, 2.9f), LevelMaterials.Boards, canvas, 2f);
        foreach (float z in (float[])[-1.35f, 1.35f]) side.Add(Beam(new(-1.35f, 0.2f, z), new(-1.35f, deck - 0.2f, -z), 0.1f), LevelMaterials.Wood, timber);
        for (int i = 0; i < 4; i++) tower.Add(side, default, Turned(i * 90f));
        return tower;
    }

    /// <summary>A round tent in two colours, 11 m across.</summary>
    public static Prop Marquee(Color color)
    {
        const int Gores = 14;
        var outline = Outline.Line((5.2f, 0f), (5.2f, 2.3f), (5.5f, 2.2f), (5.5f, 2.7f), (2.4f, 4f), (0f, 6f));
        var tent = new Prop().Add(Flag(FlagColors[2], 2.6f), new Vector3(0f, 5.8f, 0f), scale: 0.7f);
        foreach (int half in (int[])[0, 1])
        {
            Shape gores = Upright(kit.Turned(outline, any, Gores));
            gores.Faces.RemoveAll(face => GoreOf(gores.Middle(face)) % 2 == half);
            tent.Add(gores, LevelMaterials.Paint, half == 0 ? color : canvas, 20f);
        }
        return tent;

        static int GoreOf(Vector3 point) => (int)((MathF.Atan2(point.Z, point.X) / MathF.Tau + 0.5f) * Gores);
    }
}
