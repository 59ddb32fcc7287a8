/*
 * Gives each material name one Material that all pieces of that name share. Of looks in the cache
 * and lets Make build what is missing or no longer exists; Make picks shader and values by the
 * name, and takes a name that isn't one of the constants for the path of a picture. Pictures must
 * be in the asset store by then, or Picture throws. LevelBuilder.Build relies on the sharing: it
 * colours the ground's material before it makes the pieces that show it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>What levels are built of. Colours come from the vertices, so a few materials do for all venues.</summary>
public static class LevelMaterials
{
    public const string Boards = "Boards", Wood = "Wood", Iron = "Iron", Straw = "Straw", Paint = "Paint", Stone = "Stone",
        Leaves = "Leaves", Crowns = "Crowns", People = "People", Glow = "Glow", Water = "Water", Splash = "Splash", Splinters = "Splinters";

    /// <summary>With a picture of their own, and how much they shine.</summary>
    internal static readonly IReadOnlyDictionary<string, float> Pictured = new Dictionary<string, float>
    {
        [Boards] = 0.12f, [Wood] = 0.1f, [Iron] = 0.4f, [Straw] = 0.06f, [Paint] = 0.35f, [Stone] = 0.1f,
    };

    /// <summary>
    /// By name. When Make throws, nothing is stored, so the next call for that name tries again.
    /// </summary>
    private static readonly Dictionary<string, Material> materials = [];

    /// <summary>
    /// LevelPictureContent writes to this path and Make reads from it, with the relief at the same
    /// path plus "Bump"; the two must change together.
    /// </summary>
    public static string PathOf(string picture) => "Levels/Materials/" + picture;

    /// <param name="name">One of the names above, or the path of a picture of the level's own: a ground's tint, or signs.</param>
    public static Material Of(string name)
    {
        // They end with the engine that they were made for.
        if (!materials.TryGetValue(name, out var material) || !material.Exists()) materials[name] = material = Make(name);
        return material;
    }

    /// <summary>
    /// Case counts: a path that ends in "Tint" gets the terrain shader and the venue's colours, one
    /// that ends in "tint" is shown as a plain picture.
    /// </summary>
    internal static bool IsGround(string name) => name.EndsWith("Tint", StringComparison.Ordinal);

    private static Material Make(string name)
    {
        Material material;
        if (Pictured.TryGetValue(name, out float gloss))
        {
            material = new Material("Standard") { MainTexture = Picture(PathOf(name)) };
            material.Values.SetTexture("_BumpMap", Picture(PathOf(name) + "Bump"));
            material.Values.SetFloat("_Glossiness", gloss);
        }
        else if (name == People)
        {
            // People borrow the colours of Paint, but not its relief.
            material = new Material("Game/Crowd") { MainTexture = Picture(PathOf(Paint)) };
            material.Values.SetFloat("_Glossiness", 0.2f);
        }
        else if (name is Leaves or Crowns)
        {
            material = new Material(name == Leaves ? "Game/Foliage" : "Game/Foliage/Crown");
            material.Values.SetFloat("_Glossiness", 0.15f);
        }
        else if (name == Glow)
        {
            material = new Material("Standard");
            material.Values.SetColor("_EmissionColor", new Color(3.2f, 1.9f, 0.8f));
        }
        else if (name == Water)
        {
            material = new Material("Game/Water/Surface");
            material.Values.SetVector("_Color", new Vector4(0.03f, 0.05f, 0.032f, 1f)); // ponds are green
        }
        else if (name == Splash) material = new Material("Game/Particles/Splash");
        else if (name == Splinters) material = new Material("Game/Particles/Paper");
        else if (!IsGround(name)) material = new Material("Standard") { MainTexture = Picture(name) };
        else
        {
            material = new Material("Game/Terrain/Standard 8 Channel") { MainTexture = Picture(name) };
            // Without this, filtering at the picture's border would mix in colours from the
            // opposite edge.
            material.MainTexture.Wrap = TextureWrap.Clamp;
        }
        material.Name = name;
        return material;
    }

    private static Texture Picture(string path)
    {
        var picture = AssetStore.Load<Texture>(path) ?? throw new KeyNotFoundException($"The picture \"{path}\" is missing; make the content again.");
        picture.Anisotropy = 8;
        return picture;
    }
}
