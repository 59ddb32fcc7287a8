using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>A spectator: how they are built and dressed, and what they do.</summary>
internal sealed record Person
{
    private static readonly Color[] shirts =
    [
        Color.Hex(0xB4392B),
        Color.Hex(0x2F5D8A),
        Color.Hex(0xE6DFCF),
        Color.Hex(0x4E7A4B),
        Color.Hex(0xD9A441),
        Color.Hex(0x7A4E7E),
        Color.Hex(0x39424E),
        Color.Hex(0xE08D5B),
        Color.Hex(0x9FB4C2),
        Color.Hex(0x5A4636),
    ];
    private static readonly Color[] trousers =
    [
        Color.Hex(0x35496B),
        Color.Hex(0x4A5D7E),
        Color.Hex(0x6E5B45),
        Color.Hex(0x2E2C2B),
        Color.Hex(0x8C8272),
    ];
    private static readonly Color[] skins =
    [
        Color.Hex(0xE3B08C),
        Color.Hex(0xC98F68),
        Color.Hex(0x8C5A3C),
        Color.Hex(0xF0C4A2),
    ];
    private static readonly Color[] hairs =
    [
        Color.Hex(0x3A2A1E),
        Color.Hex(0x6A4526),
        Color.Hex(0xB08A4A),
        Color.Hex(0x1E1A18),
        Color.Hex(0x4A3424),
        Color.Hex(0xA8A49E),
    ];

    // The poses of an arm: where the elbow and the wrist of the right one are, in metres from between the hips.
    private static readonly Arm hangs = new(new(0.03f, 0.23f, 0.265f), new(-0.05f, -0.02f, 0.26f)),
        inPocket = new(new(0.07f, 0.24f, 0.3f), new(-0.05f, 0.03f, 0.19f)),
        onHip = new(new(0.05f, 0.27f, 0.39f), new(-0.05f, 0.07f, 0.2f)),
        onThigh = new(new(-0.03f, 0.23f, 0.28f), new(-0.26f, 0.13f, 0.2f)),
        folded = new(new(-0.05f, 0.24f, 0.27f), new(-0.21f, 0.28f, 0.04f)),
        claps = new(new(-0.12f, 0.26f, 0.26f), new(-0.3f, 0.4f, 0.09f)),
        takesPicture = new(new(-0.14f, 0.32f, 0.24f), new(-0.3f, 0.52f, 0.12f)),
        thrownUp = new(new(-0.07f, 0.68f, 0.32f), new(-0.1f, 0.94f, 0.27f)),
        punches = new(new(-0.1f, 0.64f, 0.27f), new(-0.12f, 0.92f, 0.17f)),
        points = new(new(-0.2f, 0.4f, 0.25f), new(-0.45f, 0.48f, 0.2f)),
        calls = new(new(-0.13f, 0.38f, 0.32f), new(-0.16f, 0.58f, 0.15f)),
        drinks = new(new(-0.01f, 0.24f, 0.27f), new(-0.24f, 0.32f, 0.2f));

    // The share of people in each pose, and what their arms do.
    private static readonly (float Share, Arm Right, Arm Left)[] standing =
    [
        (0.2f, thrownUp, thrownUp),
        (0.08f, punches, hangs),
        (0.14f, claps, claps),
        (0.07f, takesPicture, takesPicture),
        (0.1f, folded, folded),
        (0.06f, points, inPocket),
        (0.05f, calls, calls),
        (0.09f, drinks, hangs),
        (0.06f, onHip, onHip),
        (0.05f, hangs, onHip),
        (0.05f, inPocket, inPocket),
        (1f, hangs, hangs),
    ];
    private static readonly (float Share, Arm Right, Arm Left)[] sitting =
    [
        (0.12f, thrownUp, thrownUp),
        (0.06f, punches, onThigh),
        (0.2f, claps, claps),
        (0.07f, takesPicture, takesPicture),
        (0.13f, folded, folded),
        (0.05f, points, onThigh),
        (0.13f, drinks, onThigh),
        (1f, onThigh, onThigh),
    ];

    public Color Skin { get; private init; }
    public Color Hair { get; private init; }
    public Color TopColor { get; private init; }
    public Color Trousers { get; private init; }
    public Color Hat { get; private init; }
    public Headwear Wears { get; private init; }

    /// <summary>The numbers of the face and the top in <see cref="PeoplePicture"/>.</summary>
    public int Face { get; private init; }
    public int Top { get; private init; }
    public bool HasLongHair { get; private init; }
    public bool HasLongSleeves => Top is PeoplePicture.Pullover or PeoplePicture.Jacket;
    public bool IsSeated { get; private init; }
    public Arm Right { get; private init; }
    public Arm Left { get; private init; }

    /// <summary>The badge whose colours are on the scarf that the person holds up, if any.</summary>
    public Badge? Scarf { get; private init; }
    public bool Drinks => Right == drinks;
    public bool TakesPicture => Right == takesPicture;

    /// <summary>The breadth of the body, compared with the average.</summary>
    public float Width { get; private init; }
    public float Size { get; private init; }

    /// <summary>The turn of the upper body; <see cref="Look"/> is that of the head on top of it.</summary>
    public Quaternion Lean { get; private init; }
    public Quaternion Look { get; private init; }

    /// <summary>
    /// The leg that carries the person: 1 for the right one, -1 for the left one. The other one is bent.
    /// </summary>
    public int StandsOn { get; private init; }

    /// <summary>The moment of their jumps, from 0 to below 0.5, so that neighbours don't jump in step.</summary>
    public float Moment { get; private init; }

    /// <param name="badge">The badge of the venue, whose colours many people wear.</param>
    /// <param name="vest">The colour of a vest over their other clothes.</param>
    public static Person Any(SeededRandom random, bool isSeated = false, Badge? badge = null, Color? vest = null)
    {
        bool isChild = vest is null && random.Chance(0.12f);
        int face = isChild ? PeoplePicture.Woman : random.Next(PeoplePicture.Faces);
        var wears = random.NextFloat() switch
        {
            < 0.3f => Headwear.Cap,
            < 0.4f => Headwear.Hat,
            _ => Headwear.None,
        };
        // Cloth is never as bright as a painted board, least of all white cloth in the sun.
        Color top =
            badge is null || random.Chance(0.66f) ? Pick(shirts)
            : random.Chance(0.6f) ? badge.Ground
            : badge.Accent * 0.9f;
        Color cap = badge is null || random.Chance(0.5f) ? Pick(shirts) * 0.8f : badge.Ground,
            straw = Color.Hex(0xD8BC7E) * random.Next(0.6f, 1f);
        var (right, left) = MannerOf(isSeated ? sitting : standing);
        bool isWoman = face == PeoplePicture.Woman;
        return new Person
        {
            Skin = Pick(skins) * 0.95f,
            Hair = Pick(hairs),
            Face = face,
            HasLongHair = isWoman && random.Chance(0.75f),
            Top = vest is null ? random.Next(PeoplePicture.Tops) : PeoplePicture.Jacket,
            TopColor = vest ?? top * random.Next(0.86f, 1.04f),
            Trousers = Pick(trousers) * 1.1f,
            Wears = wears,
            Hat = wears == Headwear.Hat ? straw : cap,
            Scarf = right == thrownUp && left == thrownUp && random.Chance(0.16f) ? badge : null,
            IsSeated = isSeated,
            Right = right,
            Left = left,
            StandsOn = random.Chance(0.5f) ? 1 : -1,
            Width =
                isChild ? 0.95f
                : isWoman ? random.Next(0.82f, 1f)
                : random.Next(0.9f, 1.12f),
            Size = isChild ? random.Next(0.66f, 0.8f) : random.Next(0.93f, 1.08f),
            Lean = Rotations.Euler(random.Next(-4f, 4f), random.Next(-14f, 14f), random.Next(-2f, isSeated ? 16f : 6f)),
            Look = Rotations.Euler(random.Next(-7f, 7f), random.Next(-28f, 28f), random.Next(-10f, 6f)),
            Moment = random.NextFloat() * 0.49f,
        };

        (Arm Right, Arm Left) MannerOf((float Share, Arm Right, Arm Left)[] manners)
        {
            float chance = random.NextFloat();
            int found = 0;
            while (chance >= manners[found].Share)
                chance -= manners[found++].Share;
            return (manners[found].Right, manners[found].Left);
        }

        Color Pick(Color[] from) => from[random.Next(from.Length)];
    }

    /// <summary>The same person in another shirt.</summary>
    public Person In(Color top) => this with { TopColor = top };

    public enum Headwear
    {
        None,
        Cap,
        Hat,
    }

    public readonly record struct Arm(Vector3 Elbow, Vector3 Wrist)
    {
        public bool IsUp => Wrist.Y > 0.8f;
    }
}
