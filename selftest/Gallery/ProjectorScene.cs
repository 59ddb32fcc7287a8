/*
 * Shows the same star decal on seven spheres, with a different shader keyword from one to the
 * next. Build gives each sphere its own projector and decal material, while the spheres share a
 * paint and the decals share one texture. MakeStar computes that texture pixel by pixel, with the
 * shape in the alpha channel.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>One decal in all its colourings, projected onto curved bodies.</summary>
public sealed class ProjectorScene : GalleryScene
{
    private static readonly string[] modes =
    [
        "",
        "MODE_GRAY",
        "MODE_SOLID",
        "MODE_OUTLINE",
        "MODE_OUTLINE_REVERSED",
        "MODE_GLOW",
        "MODE_PATTERN",
    ];

    protected override void Build()
    {
        LookFrom(new Vector3(0f, 1.6f, -11f), new Vector3(0f, 1f, 0f));
        Sun.Placement.Rotation = Rotations.Euler(35f, 30f, 0f);
        Show(
            MeshShapes.Plane,
            new Material("Standard") { Color = Color.Hex(0x8E6A50) },
            Vector3.Zero,
            new Vector3(20f, 1f, 20f)
        );
        var paint = Paint(Color.Hex(0x1B2C7A));
        var star = MakeStar();
        for (int i = 0; i < modes.Length; i++)
        {
            var place = new Vector3((i - 3) * 1.5f, 1f, 0f);
            var body = Show(MeshShapes.Sphere, paint, place, Vector3.One * 1.4f);
            var projector = new SceneObject("Projector").AddComponent<Projector>();
            // The projector stands 2 units in front of the sphere's centre, on the camera's side.
            // With Far also at 2 its reach ends at the centre, so the far half of the sphere stays
            // out of it.
            projector.Placement.Position = place - Vector3.UnitZ * 2f;
            projector.HalfHeight = 0.5f;
            projector.Far = 2f;
            projector.Targets = [body];
            // A material for each sphere is needed because the keyword is set on the material.
            var decal = new Material("Game/Projector/Decal");
            decal.Values.SetTexture("_DecalMap", star);
            decal.Values.SetColor("_DecalColor", Color.Hex(0xFF6A13));
            decal.Values.SetFloat("_Scale", 0.9f);
            decal.Values.SetFloat("_Outline", 0.8f);
            if (modes[i].Length > 0)
                decal.Keywords.Set(modes[i], true);
            projector.Material = decal;
        }
    }

    /// <summary>Yellow above and red below, so that an upside-down picture is noticed.</summary>
    private static Texture MakeStar()
    {
        const int size = 128;
        var pixels = new Color32[size * size];
        for (int y = 0; y < size; y++)
        for (int x = 0; x < size; x++)
        {
            // Moves the origin to the middle of the picture: pixel 0 becomes -1, pixel 64 becomes
            // 0 and pixel 127 about 0.98.
            var place = new Vector2(x - size / 2, y - size / 2) / (size / 2);
            // With X given first, the angle counts from straight up, so one point of the star
            // faces upwards. Times five makes five points, and the edge swings between 0.28 and
            // 0.72 from the middle.
            float turn = System.MathF.Atan2(place.X, place.Y) * 5f,
                reach = 0.5f + 0.22f * System.MathF.Cos(turn);
            // The factor 40 lets alpha rise from 0 to 1 over 0.025, about 1.6 pixels, which
            // softens the edge.
            float inside = Numbers.Clamp01((reach - place.Length()) * 40f);
            // The blend weight is 0 at y = -0.25, 0.5 in the middle and 1 at y = 0.25, so the
            // colours change within the central quarter of the height.
            pixels[y * size + x] = Color
                .Lerp(Color.Hex(0xD8201C), Color.Hex(0xFFD23C), place.Y * 2f + 0.5f)
                .WithAlpha(inside);
        }
        return new Texture(size, size)
        {
            Name = "Star",
            Wrap = TextureWrap.Clamp,
            Pixels = pixels,
        };
    }
}
