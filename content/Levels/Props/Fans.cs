using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>People by the hundred, with no more faces than their distance asks. They look along -x, and many wear the colours of the venue.</summary>
public static class Fans
{
    private const float Waves = 0.5f; // added to the alpha of hands that wave

    private static readonly Vector3 ahead = new(-1f, 0.6f, 0f);

    /// <summary>What somebody does with his arms: where the right elbow and the right hand are.</summary>
    /// <param name="Share">Of all people, who do it with both arms.</param>
    private static readonly (float Share, Vector3 Elbow, Vector3 Hand)[] manners =
    [
        (0.26f, new(-0.07f, 1.6f, 0.34f), new(-0.1f, 1.93f, 0.25f)), // throws them up
        (0.2f, new(-0.12f, 1.15f, 0.27f), new(-0.33f, 1.32f, 0.025f)), // claps
        (0.08f, new(-0.14f, 1.2f, 0.25f), new(-0.33f, 1.53f, 0.07f)), // takes a picture
        (0.16f, new(-0.06f, 1.14f, 0.28f), new(-0.22f, 1.17f, -0.08f)), // has folded them
        (1f, new(0.03f, 1.13f, 0.27f), new(-0.06f, 0.87f, 0.25f)), // lets them hang
    ];

    private const int ThrownUp = 0, TakesPicture = 2, Hanging = 4;

    public static Prop Fill(Vector3[] feet, Badge badge, SeededRandom random)
    {
        FacetMesh near = new(), plain = new(), far = new();
        foreach (var foot in feet)
        {
            float size = random.Chance(0.12f) ? random.Next(0.68f, 0.82f) : random.Next(0.9f, 1.1f); // some have brought their children
            float moment = random.NextFloat() * 0.49f; // alpha says when each one jumps
            Quaternion turn = Rotations.Euler(random.Next(-5f, 5f), random.Next(-35f, 35f), 0f);
            // Cloth is never as bright as a painted board, least of all white cloth in the sun.
            Color shirt = random.Chance(0.34f) ? random.Chance(0.6f) ? badge.Ground : badge.Accent * 0.85f : Pick(People.Shirts) * 0.8f;
            shirt *= random.Next(0.7f, 1f);
            bool hasCap = random.Chance(0.3f);
            Color skin = Pick(People.Skins) * 0.92f, hair = hasCap ? shirt : Pick(People.Hairs), trousers = Pick(People.Trousers);
            int manner = Manner();
            bool punches = manner == Hanging && random.Chance(0.3f); // one fist in the air

            Figure();
            Flat(plain, 0f, (0f, 0.14f), (0.82f, 0.17f), trousers * 0.45f, trousers * 0.75f);
            Flat(plain, 0f, (0.82f, 0.17f), (1.47f, 0.24f), shirt * 0.65f, shirt);
            Flat(plain, 0f, (1.47f, 0.09f), (1.79f, 0.11f), skin, hair);
            for (int side = -1; side <= 1; side += 2)
                if (IsUp(side)) Flat(plain, side * 0.27f, (1.34f, 0.065f), (1.98f, 0.035f), shirt * 0.9f, skin);
            // Broad, or whole rows would slip through between the pixels.
            Flat(far, 0f, (0f, 0.2f), (1.44f, 0.3f), trousers * 0.3f, shirt);
            Flat(far, 0f, (1.44f, 0.1f), (1.76f, 0.14f), skin, hair);

            int Manner()
            {
                float chance = random.NextFloat();
                int found = 0;
                while (chance >= manners[found].Share) chance -= manners[found++].Share;
                return found;
            }

            bool IsUp(int side) => manner == ThrownUp || punches && side > 0;

            // All that a truck's driver sees from the foot of the stand: a face, shoulders, and what the hands do.
            void Figure()
            {
                for (int side = -1; side <= 1; side += 2)
                {
                    Body(0f, new(0f, 0f, side * 0.11f, 0.07f, trousers * 0.45f), new(0f, 0.86f, side * 0.085f, 0.1f, trousers * 0.8f));
                    var (_, elbow, hand) = manners[IsUp(side) ? ThrownUp : manner];
                    Ring bent = new(elbow.X, elbow.Y, elbow.Z * side, 0.05f, shirt * 0.8f);
                    Body(0f, new(0.01f, 1.39f, side * 0.215f, 0.07f, shirt * 0.95f), bent);
                    Body(IsUp(side) ? Waves : 0f, bent with { Radius = 0.045f, Color = skin * 0.9f }, new(hand.X, hand.Y, hand.Z * side, 0.035f, skin));
                }
                Body(0f, new(0f, 0.82f, 0f, 0.165f, shirt * 0.6f), new(-0.01f, 1.08f, 0f, 0.17f, shirt * 0.8f), new(-0.01f, 1.36f, 0f, 0.21f, shirt),
                    new(0.01f, 1.5f, 0f, 0.07f, shirt * 1.05f));
                Body(0f, new(-0.01f, 1.46f, 0f, 0.055f, skin * 0.7f), new(-0.015f, 1.55f, 0f, 0.07f, skin * 0.9f), new(-0.02f, 1.62f, 0f, 0.1f, skin),
                    new(-0.015f, 1.71f, 0f, 0.1f, skin));
                Body(0f, new(-0.015f, 1.685f, 0f, 0.112f, hair), new(0f, 1.77f, 0f, 0.1f, hair * 1.05f), new(0.02f, 1.82f, 0f, 0.03f, hair * 1.1f));
                for (int side = -1; side <= 1; side += 2) Mark(-0.105f, 1.635f, side * 0.045f, 0.018f, 0.014f, skin * 0.12f); // eyes
                if (manner == ThrownUp || punches) Mark(-0.125f, 1.555f, 0f, 0.03f, 0.022f, Color.Hex(0x4A1512)); // shouts
                if (hasCap) near.Quad(At(-0.1f, 1.69f, 0.09f), At(-0.1f, 1.705f, -0.09f), At(-0.21f, 1.69f, -0.06f), At(-0.21f, 1.69f, 0.06f),
                    (hair * 0.8f).WithAlpha(moment), Vector3.UnitY);
                if (manner == TakesPicture) Mark(-0.36f, 1.55f, 0f, 0.085f, 0.045f, Color.Hex(0x1C1E22));
                if (manner == ThrownUp && moment * 22f % 1f < 0.16f) Scarf();
            }

            Vector3 At(float x, float y, float z) => Put(new(x, y, z));
            Vector3 Put(Vector3 point) => foot + turn.Rotate(point) * size;

            // The front half of something round that goes through these rings.
            void Body(float wave, params ReadOnlySpan<Ring> rings)
            {
                const int Columns = 4;
                var corners = new (Vector3, Vector3, Color)[rings.Length * Columns];
                for (int i = 0; i < corners.Length; i++)
                {
                    var (row, column) = Math.DivRem(i, Columns);
                    Ring ring = rings[row];
                    Vector3 along = Vector3.Normalize(rings[Math.Min(row + 1, rings.Length - 1)].Middle - rings[Math.Max(row - 1, 0)].Middle);
                    Vector3 fore = Vector3.Normalize(-Vector3.UnitX + along * along.X), aside = Vector3.Cross(along, fore);
                    var (sin, cos) = MathF.SinCos((column / (Columns - 1f) - 0.5f) * MathF.PI);
                    Vector3 way = fore * cos - aside * sin;
                    corners[i] = (Put(ring.Middle + way * ring.Radius), turn.Rotate(way + Vector3.UnitY * 0.35f),
                        ring.Color.WithAlpha(moment + (row > 0 ? wave : 0f)));
                }
                near.Sheet(Columns, corners);
            }

            void Mark(float x, float y, float z, float halfWidth, float halfHeight, Color color) =>
                near.Quad(At(x, y - halfHeight, z + halfWidth), At(x, y + halfHeight, z + halfWidth), At(x, y + halfHeight, z - halfWidth),
                    At(x, y - halfHeight, z - halfWidth), color.WithAlpha(moment), ahead);

            void Flat(FacetMesh mesh, float z, (float Y, float Half) low, (float Y, float Half) high, Color below, Color above) =>
                mesh.Quad(At(-0.06f, low.Y, z + low.Half), At(-0.06f, high.Y, z + high.Half),
                    At(-0.06f, high.Y, z - high.Half), At(-0.06f, low.Y, z - low.Half),
                    below.WithAlpha(moment), ahead, above.WithAlpha(moment));

            // Held up with both hands.
            void Scarf()
            {
                for (int i = 0; i < 4; i++)
                    near.Quad(At(-0.13f, 1.9f, 0.5f - i * 0.25f), At(-0.13f, 2.08f, 0.5f - i * 0.25f), At(-0.13f, 2.08f, 0.25f - i * 0.25f),
                        At(-0.13f, 1.9f, 0.25f - i * 0.25f), (i % 2 == 0 ? badge.Accent : badge.Ground).WithAlpha(moment + Waves), ahead);
            }
        }
        return new Prop { Coarse = Of(plain), Distant = Of(far) }.Add(Of(near));

        static Prop Of(FacetMesh people) => new Prop().Add(people.Build(), LevelMaterials.People);

        Color Pick(Color[] from) => from[random.Next(from.Length)];
    }

    /// <summary>Where a figure is so thick, and of this colour.</summary>
    private readonly record struct Ring(float X, float Y, float Z, float Radius, Color Color)
    {
        public Vector3 Middle => new(X, Y, Z);
    }
}
