using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>People by the hundred, a few faces each. They look along -x, and many wear the colours of the venue.</summary>
public static class Fans
{
    public static Prop Fill(Vector3[] feet, Badge badge, SeededRandom random)
    {
        FacetMesh near = new(), far = new();
        foreach (var foot in feet)
        {
            float size = random.Next(0.9f, 1.14f), moment = random.NextFloat(); // alpha says when each one jumps
            Quaternion turn = Rotations.Euler(random.Next(-5f, 5f), random.Next(-30f, 30f), 0f);
            Color shirt = (random.Chance(0.3f) ? badge[random.Next(3)] : Pick(People.Shirts)) * random.Next(0.75f, 1.05f), skin = Pick(People.Skins);
            Ridge(0f, 0.85f, 0.15f, 0.19f, Pick(People.Trousers));
            Ridge(0.85f, 1.45f, 0.19f, 0.27f, shirt);
            Ridge(1.45f, 1.68f, 0.08f, 0.125f, skin);
            Flat(near, 0f, 1.66f, 1.77f, 0.13f, 0.08f, random.Chance(0.3f) ? shirt : Pick(People.Hairs));
            for (int side = -1; side <= 1; side += 2)
                if (moment * 7f % 1f < (side < 0 ? 0.22f : 0.36f)) Flat(near, side * 0.3f, 1.35f, 2f, 0.06f, 0.045f, skin);
            Flat(far, 0f, 0.5f, 1.45f, 0.22f, 0.3f, shirt);
            far.Triangle(At(0f, 1.38f, 0f), At(0.06f, 1.76f, 0.17f), At(0.06f, 1.76f, -0.17f), skin.WithAlpha(moment));

            Vector3 At(float x, float y, float z) => foot + turn.Rotate(new Vector3(x, y, z)) * size;

            void Flat(FacetMesh mesh, float z, float low, float high, float below, float above, Color color) =>
                mesh.Quad(At(-0.05f, low, z + below), At(-0.05f, high, z + above), At(-0.05f, high, z - above), At(-0.05f, low, z - below),
                    color.WithAlpha(moment), new Vector3(-1f, 0.6f, 0f));

            // Two faces that meet in front, so that something shows from the side as well.
            void Ridge(float low, float high, float below, float above, Color color)
            {
                Vector3 foreLow = At(-below * 0.8f, low, 0f), foreHigh = At(-above * 0.7f, high, 0f);
                near.Quad(At(0.1f, low, below), At(0.1f, high, above), foreHigh, foreLow, color.WithAlpha(moment), new Vector3(-1f, 0.6f, 0.6f));
                near.Quad(foreLow, foreHigh, At(0.1f, high, -above), At(0.1f, low, -below), color.WithAlpha(moment), new Vector3(-1f, 0.6f, -0.6f));
            }
        }
        return new Prop { Coarse = new Prop().Add(far.Build(), LevelMaterials.People) }.Add(near.Build(), LevelMaterials.People);

        Color Pick(Color[] from) => from[random.Next(from.Length)];
    }
}
