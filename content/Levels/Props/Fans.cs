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
                    Limb(new(0f, 0f, side * 0.11f), 0.07f, new(0f, 0.86f, side * 0.085f), 0.1f, trousers * 0.45f, trousers * 0.8f);
                    var (_, elbow, hand) = manners[IsUp(side) ? ThrownUp : manner];
                    Vector3 mirrored = new(1f, 1f, side);
                    float wave = IsUp(side) ? Waves : 0f;
                    Limb(new(0.01f, 1.39f, side * 0.215f), 0.07f, elbow * mirrored, 0.05f, shirt * 0.95f, shirt * 0.8f);
                    Limb(elbow * mirrored, 0.045f, hand * mirrored, 0.035f, skin * 0.9f, skin, wave);
                }
                Limb(new(0f, 0.82f, 0f), 0.16f, new(-0.01f, 1.37f, 0f), 0.215f, shirt * 0.6f, shirt);
                Limb(new(-0.01f, 1.37f, 0f), 0.215f, new(0.01f, 1.5f, 0f), 0.08f, shirt, shirt * 1.05f);
                Limb(new(-0.01f, 1.48f, 0f), 0.055f, new(-0.02f, 1.61f, 0f), 0.1f, skin * 0.75f, skin);
                Limb(new(-0.02f, 1.61f, 0f), 0.1f, new(-0.015f, 1.7f, 0f), 0.1f, skin, skin);
                Limb(new(-0.015f, 1.69f, 0f), 0.112f, new(0.02f, 1.81f, 0f), 0.06f, hair, hair * 1.1f);
                for (int side = -1; side <= 1; side += 2) Mark(-0.105f, 1.635f, side * 0.045f, 0.018f, 0.014f, skin * 0.12f); // eyes
                if (manner == ThrownUp || punches) Mark(-0.125f, 1.555f, 0f, 0.03f, 0.022f, Color.Hex(0x4A1512)); // shouts
                if (hasCap) near.Quad(At(-0.1f, 1.69f, 0.09f), At(-0.1f, 1.705f, -0.09f), At(-0.21f, 1.69f, -0.06f), At(-0.21f, 1.69f, 0.06f),
                    (hair * 0.8f).WithAlpha(moment), Vector3.UnitY);
                if (manner == TakesPicture) Mark(-0.36f, 1.55f, 0f, 0.085f, 0.045f, Color.Hex(0x1C1E22));
                if (manner == ThrownUp && moment * 22f % 1f < 0.16f) Scarf();
            }

            Vector3 At(float x, float y, float z) => Put(new(x, y, z));
            Vector3 Put(Vector3 point) => foot + turn.Rotate(point) * size;

            // Two faces that meet in front: from the side, and in a low sun, it is as good as round.
            void Limb(Vector3 from, float fromRadius, Vector3 to, float toRadius, Color below, Color above, float wave = 0f)
            {
                Vector3 along = Vector3.Normalize(to - from), fore = -Vector3.UnitX - along * Vector3.Dot(-Vector3.UnitX, along);
                fore = Vector3.Normalize(fore);
                Vector3 aside = Vector3.Cross(along, fore), light = fore + Vector3.UnitY * 0.45f;
                Vector3 start = Put(from + fore * fromRadius * 0.7f), end = Put(to + fore * toRadius * 0.7f);
                Color first = below.WithAlpha(moment), last = above.WithAlpha(moment + wave);
                near.Quad(Put(from + aside * fromRadius), Put(to + aside * toRadius), end, start, first, turn.Rotate(light + aside * 0.8f), last);
                near.Quad(start, end, Put(to - aside * toRadius), Put(from - aside * fromRadius), first, turn.Rotate(light - aside * 0.8f), last);
            }

            void Mark(float x, float y, float z, float halfWidth, float halfHeight, Color color) =>
                near.Quad(At(x, y - halfHeight, z + halfWidth), At(x, y + halfHeight, z + halfWidth), At(x, y + halfHeight, z - halfWidth),
                    At(x, y - halfHeight, z - halfWidth), color.WithAlpha(moment), ahead);

            void Flat(FacetMesh mesh, float z, (float Y, float Half) low, (float Y, float Half) high, Color below, Color above) =>
                mesh.Quad(At(-0.06f, low.Y, z + low.Half), At(-0.06f, high.Y, z + high.Half), At(-0.06f, high.Y, z - high.Half), At(-0.06f, low.Y, z - low.Half),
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
}
