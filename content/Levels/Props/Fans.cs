using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>People by the hundred, a few faces each. They look along -x, and many wear the colours of the venue.</summary>
public static class Fans
{
    private static readonly Vector3 left = new(-1f, 0.5f, 0.7f), right = new(-1f, 0.5f, -0.7f), ahead = new(-1f, 0.6f, 0f);

    public static Prop Fill(Vector3[] feet, Badge badge, SeededRandom random)
    {
        FacetMesh near = new(), plain = new(), far = new();
        foreach (var foot in feet)
        {
            float size = random.Chance(0.12f) ? random.Next(0.68f, 0.82f) : random.Next(0.9f, 1.1f); // some have brought their children
            float moment = random.NextFloat(); // alpha says when each one jumps
            Quaternion turn = Rotations.Euler(random.Next(-5f, 5f), random.Next(-35f, 35f), 0f);
            // Cloth is never as bright as a painted board, least of all white cloth in the sun.
            Color shirt = random.Chance(0.34f) ? random.Chance(0.6f) ? badge.Ground : badge.Accent * 0.85f : Pick(People.Shirts) * 0.8f;
            shirt *= random.Next(0.7f, 1f);
            Color skin = Pick(People.Skins) * 0.92f, hair = random.Chance(0.3f) ? shirt : Pick(People.Hairs), trousers = Pick(People.Trousers);
            Flat(near, 0f, (0f, 0.14f), (0.85f, 0.17f), trousers * 0.45f, trousers * 0.75f);
            Ridge((0.82f, 0.16f), (1.3f, 0.25f), shirt * 0.6f, shirt);
            Ridge((1.3f, 0.25f), (1.5f, 0.09f), shirt, shirt * 1.05f);
            Flat(near, 0f, (1.47f, 0.055f), (1.66f, 0.11f), skin * 0.8f, skin);
            Flat(near, 0f, (1.655f, 0.125f), (1.8f, 0.07f), hair, hair);
            for (int side = -1; side <= 1; side += 2)
            {
                if (moment * 7f % 1f >= (side < 0 ? 0.2f : 0.32f)) continue;
                foreach (var mesh in (FacetMesh[])[near, plain]) Flat(mesh, side * 0.27f, (1.34f, 0.065f), (1.98f, 0.035f), shirt * 0.9f, skin);
            }
            if (moment * 11f % 1f < 0.04f) Scarf();
            Flat(plain, 0f, (0f, 0.14f), (0.82f, 0.17f), trousers * 0.45f, trousers * 0.75f);
            Flat(plain, 0f, (0.82f, 0.17f), (1.47f, 0.24f), shirt * 0.65f, shirt);
            Flat(plain, 0f, (1.47f, 0.09f), (1.79f, 0.11f), skin, hair);
            // Broad, or whole rows would slip through between the pixels.
            Flat(far, 0f, (0f, 0.2f), (1.44f, 0.3f), trousers * 0.3f, shirt);
            Flat(far, 0f, (1.44f, 0.1f), (1.76f, 0.14f), skin, hair);

            Vector3 At(float x, float y, float z) => foot + turn.Rotate(new Vector3(x, y, z)) * size;

            void Flat(FacetMesh mesh, float z, (float Y, float Half) low, (float Y, float Half) high, Color below, Color above) =>
                mesh.Quad(At(-0.06f, low.Y, z + low.Half), At(-0.06f, high.Y, z + high.Half), At(-0.06f, high.Y, z - high.Half), At(-0.06f, low.Y, z - low.Half),
                    below.WithAlpha(moment), ahead, above.WithAlpha(moment));

            // Two faces that meet in front, so that something shows from the side as well.
            void Ridge((float Y, float Half) low, (float Y, float Half) high, Color below, Color above)
            {
                Vector3 foreLow = At(-low.Half * 0.7f, low.Y, 0f), foreHigh = At(-high.Half * 0.7f, high.Y, 0f);
                near.Quad(At(0.1f, low.Y, low.Half), At(0.1f, high.Y, high.Half), foreHigh, foreLow, below.WithAlpha(moment), left, above.WithAlpha(moment));
                near.Quad(foreLow, foreHigh, At(0.1f, high.Y, -high.Half), At(0.1f, low.Y, -low.Half), below.WithAlpha(moment), right, above.WithAlpha(moment));
            }

            // Held up with both hands.
            void Scarf()
            {
                for (int i = 0; i < 4; i++)
                    near.Quad(At(-0.1f, 1.95f, 0.5f - i * 0.25f), At(-0.1f, 2.13f, 0.5f - i * 0.25f), At(-0.1f, 2.13f, 0.25f - i * 0.25f),
                        At(-0.1f, 1.95f, 0.25f - i * 0.25f), (i % 2 == 0 ? badge.Accent : badge.Ground).WithAlpha(moment), ahead);
            }
        }
        return new Prop { Coarse = Of(plain), Distant = Of(far) }.Add(Of(near));

        static Prop Of(FacetMesh people) => new Prop().Add(people.Build(), LevelMaterials.People);

        Color Pick(Color[] from) => from[random.Next(from.Length)];
    }
}
