using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Neighbours who came to watch: no two dressed, built or moved alike. They look along -x.</summary>
public static class People
{
    private static readonly ModelKit kit = new(2);
    private static readonly Finish any = new("Any");

    internal static readonly Color[] Shirts =
    [
        Color.Hex(0xB4392B), Color.Hex(0x2F5D8A), Color.Hex(0xE6DFCF), Color.Hex(0x4E7A4B),
        Color.Hex(0xD9A441), Color.Hex(0x7A4E7E), Color.Hex(0x39424E), Color.Hex(0xE08D5B),
    ];
    internal static readonly Color[] Trousers = [Color.Hex(0x35496B), Color.Hex(0x4A5D7E), Color.Hex(0x6E5B45), Color.Hex(0x2E2C2B)];
    internal static readonly Color[] Skins = [Color.Hex(0xE3B08C), Color.Hex(0xC98F68), Color.Hex(0x8C5A3C), Color.Hex(0xF0C4A2)];
    internal static readonly Color[] Hairs = [Color.Hex(0x3A2A1E), Color.Hex(0x7A5530), Color.Hex(0xC9B79A), Color.Hex(0x1E1A18)];

    /// <param name="isSeated">Then the origin is the seat, else the ground.</param>
    /// <param name="vest">Worn over whatever else they put on.</param>
    public static Prop Make(SeededRandom random, bool isSeated, Color? vest = null)
    {
        float size = random.Chance(0.18f) ? random.Next(0.66f, 0.8f) : random.Next(0.93f, 1.08f); // children came as well
        Color shirt = Pick(Shirts), trouser = Pick(Trousers), skin = Pick(Skins), hair = Pick(Hairs);
        if (vest is { } given) shirt = given;
        float hip = isSeated ? 0.06f : 0.88f, lean = random.Next(-6f, 10f);
        var person = new Prop();
        foreach (int side in (int[])[-1, 1])
        {
            float apart = side * random.Next(0.09f, 0.14f);
            if (isSeated)
            {
                Limb(new(0f, hip, apart), new(-0.42f, hip + 0.02f, apart * 1.3f), 0.085f, trouser);
                Limb(new(-0.42f, hip + 0.02f, apart * 1.3f), new(-0.4f, hip - 0.42f, apart * 1.3f), 0.065f, trouser);
            }
            else Limb(new(0f, hip, apart * 0.8f), new(random.Next(-0.08f, 0.08f), 0f, apart * 1.3f), 0.085f, trouser);
        }
        var body = new Vector3(-MathF.Sin(lean * Numbers.DegreesToRadians), MathF.Cos(lean * Numbers.DegreesToRadians), 0f);
        Vector3 shoulders = new Vector3(0f, hip, 0f) + body * 0.5f, head = shoulders + body * 0.25f + new Vector3(-0.03f, 0f, 0f);
        person.Add(kit.Swept(Outline.Box(0.32f, 0.22f).Rounded(0.1f, 2),
            Route.Through(new(0f, hip - 0.03f, 0f), shoulders * 0.5f + new Vector3(0f, hip * 0.5f, 0f), shoulders), any,
            t => 0.92f + t * 0.28f, up: Vector3.UnitX), LevelMaterials.People, shirt);
        person.Add(kit.Ball(0.115f, any, 6).Scale(1f, 1.2f, 1f).Move(head), LevelMaterials.People, skin);
        foreach (int side in (int[])[-1, 1])
            person.Add(kit.Box(0.02f, 0.026f, 0.034f, any).Move(head + new Vector3(-0.107f, 0.02f, side * 0.045f)), LevelMaterials.People, skin * 0.12f);
        Limb(shoulders - body * 0.03f, head, 0.06f, skin * 0.85f);
        person.Add(kit.Box(0.05f, 0.04f, 0.03f, any).Move(head + new Vector3(-0.11f, -0.015f, 0f)), LevelMaterials.People, skin * 0.95f); // a nose
        if (random.Chance(0.45f)) // a straw hat
            person.Add(Upright(kit.Turned(Outline.Line((0f, 0f), (0.25f, 0f), (0.12f, 0.03f), (0.1f, 0.13f), (0f, 0.14f)), any, 8))
                .Move(head + new Vector3(0f, 0.06f, 0f)),
                LevelMaterials.People, random.Chance(0.7f) ? Color.Hex(0xE2C88C) : Pick(Shirts));
        else person.Add(kit.Ball(0.12f, any, 6).Scale(1f, 0.8f, 1.05f).Move(head + new Vector3(0.035f, 0.085f, 0f)), LevelMaterials.People, hair);

        float mood = random.NextFloat();
        foreach (int side in (int[])[-1, 1])
        {
            Vector3 shoulder = shoulders + new Vector3(0f, -0.05f, side * 0.2f);
            bool isUp = mood < 0.28f || mood < 0.42f && side > 0;
            Vector3 elbow = shoulder + (isUp ? new Vector3(-0.08f, 0.22f, side * random.Next(0.05f, 0.16f)) : new Vector3(-0.08f, -0.25f, side * 0.06f));
            Vector3 hand = elbow + (isUp ? new Vector3(-0.05f, 0.27f, side * random.Next(-0.08f, 0.12f)) : mood < 0.7f ? new Vector3(-0.22f,
                0.09f, -side * 0.16f) : new Vector3(-0.2f, -0.1f, -side * 0.02f));
            Limb(shoulder, elbow, 0.05f, shirt);
            Limb(elbow, hand, 0.042f, skin);
        }
        // Nobody jumps in step with their neighbour.
        byte moment = (byte)random.Next(0, 126);
        foreach (var (_, mesh) in person.Meshes)
        {
            mesh.Colors = Array.ConvertAll(mesh.Colors, color => color with { a = moment });
            mesh.Uvs = []; // cloth and skin have no worn paint on them
        }
        return new Prop().Add(person, default, Rotations.Euler(0f, random.Next(-25f, 25f), 0f), size);

        Color Pick(Color[] from) => from[random.Next(from.Length)];
        void Limb(Vector3 from, Vector3 to, float radius, Color color) =>
            person.Add(kit.Swept(Outline.Circle(radius, 6), Route.Through(from, to), any, t => 1f - t * 0.25f), LevelMaterials.People, color);
    }
}
