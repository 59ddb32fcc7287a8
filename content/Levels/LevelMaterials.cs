using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>What levels are built of. Colours come from the vertices, so a few materials do for all venues.</summary>
public static class LevelMaterials
{
    public const string Boards = "Boards", Wood = "Wood", Iron = "Iron", Straw = "Straw", Paint = "Paint", Stone = "Stone", Leaves = "Leaves", Glow = "Glow", Water = "Water";

    /// <summary>With a picture of their own, and how much they shine.</summary>
    internal static readonly IReadOnlyDictionary<string, float> Pictured = new Dictionary<string, float>
    {
        [Boards] = 0.12f, [Wood] = 0.1f, [Iron] = 0.4f, [Straw] = 0.06f, [Paint] = 0.35f, [Stone] = 0.1f,
    };

    private static readonly Dictionary<string, Material> materials = [];

    public static string PathOf(string picture) => "Levels/Materials/" + picture;

    /// <param name="name">One of the names above, or the path of a ground's tint picture.</param>
    public static Material Of(string name)
    {
        // They end with the engine that they were made for.
        if (!materials.TryGetValue(name, out var material) || !material.Exists()) materials[name] = material = Make(name);
        return material;
    }

    private static Material Make(string name)
    {
        Material material;
        if (Pictured.TryGetValue(name, out float gloss))
        {
            material = new Material("Standard") { MainTexture = Picture(PathOf(name)) };
            material.Values.SetTexture("_BumpMap", Picture(PathOf(name) + "Bump"));
            material.Values.SetFloat("_Glossiness", gloss);
        }
        else if (name is Leaves or Glow or Water)
        {
            material = new Material("Standard");
            material.Values.SetFloat("_Glossiness", name == Water ? 0.97f : 0.18f);
            if (name == Glow) material.Values.SetColor("_EmissionColor", new Color(3.2f, 1.9f, 0.8f));
        }
        else
        {
            material = new Material("Game/Terrain/Standard 8 Channel") { MainTexture = Picture(name) };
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
