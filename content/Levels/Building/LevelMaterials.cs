/*
 * Makes the materials of levels and hands them out by name. Of looks in a cache and calls Make
 * only for a name that is not there yet; Make chooses the shader by name and fetches pictures
 * through PathOf and Picture, which throws if one is missing. Callers share one instance for each
 * name, so a value set on it shows wherever that material is used, until the cache is cleared at
 * shutdown.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// The materials that levels are built of. Colours come from the vertices, so a few materials do for all venues.
/// </summary>
public static class LevelMaterials
{
    public const string Boards = "Boards",
        Wood = "Wood",
        Iron = "Iron",
        Straw = "Straw",
        Paint = "Paint",
        Stone = "Stone",
        Concrete = "Concrete",
        Rock = "Rock",
        Signs = "Signs",
        Leaves = "Leaves",
        Crowns = "Crowns",
        People = "People",
        Glow = "Glow",
        Water = "Water",
        Splash = "Splash",
        Splinters = "Splinters",
        Birds = "Birds",
        Beam = "Beam",
        Motes = "Motes",
        Screen = "Screen";

    /// <summary>Each venue has a picture of its own by this name.</summary>
    public const string NameBoard = "Name board";

    /// <summary>The ending of a ground material's name, which is also the path of its picture.</summary>
    public const string Tint = "Tint";

    /// <summary>The materials that have a picture of their own, and how much they shine.</summary>
    internal static readonly IReadOnlyDictionary<string, float> Pictured = new Dictionary<string, float>
    {
        [Boards] = 0.12f,
        [Wood] = 0.1f,
        [Iron] = 0.4f,
        [Straw] = 0.06f,
        [Paint] = 0.35f,
        [Stone] = 0.1f,
        [Concrete] = 0.12f,
        [Rock] = 0.06f,
    };

    private static readonly Dictionary<string, Material> materials = [];

    /// <summary>
    /// Runs once, after the field initialisers, so the cache already exists when its clearing is
    /// registered.
    /// </summary>
    static LevelMaterials() => ShutDown.Add(materials.Clear);

    public static string PathOf(string picture) => "Levels/Materials/" + picture;

    public static Material Of(string name)
    {
        // A material enters the cache only after Make has returned, so a missing picture leaves no
        // entry behind and the next call tries again.
        if (!materials.TryGetValue(name, out var material))
            materials[name] = material = Make(name);
        return material;
    }

    /// <summary>
    /// A name without a case of its own, such as Signs, becomes a standard material with the
    /// picture of that name. A new constant therefore needs either a case here or a picture.
    /// </summary>
    private static Material Make(string name)
    {
        Material material;
        // These names need two pictures: Wood loads Levels/Materials/Wood and
        // Levels/Materials/WoodBump, and gets a gloss of 0.1.
        if (Pictured.TryGetValue(name, out float gloss))
        {
            material = new Material("Standard") { MainTexture = Picture(PathOf(name)) };
            material.Values.SetTexture("_BumpMap", Picture(PathOf(name) + "Bump"));
            material.Values.SetFloat("_Glossiness", gloss);
        }
        else if (name == People)
        {
            material = new Material("Game/Crowd") { MainTexture = Picture(PathOf(People)) };
            material.Values.SetFloat("_Glossiness", 0.2f);
        }
        else if (name is Leaves or Crowns)
        {
            material = new Material(name == Leaves ? "Game/Foliage" : "Game/Foliage/Crown");
            material.Values.SetFloat("_Glossiness", 0.15f);
        }
        else
            material = name switch
            {
                Glow => new Material("Game/Lamp"),
                Water => new Material("Game/Water/Surface"),
                Birds => new Material("Game/Flock"),
                Beam => new Material("Game/Beam"),
                Motes => new Material("Game/Motes"),
                Screen => Shining(),
                Splash => new Material("Game/Particles/Splash"),
                Splinters => new Material("Game/Particles/Shard"),
                _ => new Material("Standard") { MainTexture = Picture(PathOf(name)) },
            };
        material.Name = name;
        return material;
    }

    // Dark glass that shows whatever picture it is given.
    private static Material Shining()
    {
        var screen = new Material("Standard");
        screen.Values.SetVector("_Color", new Vector4(0.01f, 0.01f, 0.012f, 1f));
        // The base colour is only about 0.01, so what is seen comes almost wholly from this
        // emission.
        screen.Values.SetVector("_EmissionColor", new Vector4(2.2f, 2.2f, 2.2f, 1f));
        return screen;
    }

    internal static Texture Picture(string path, int anisotropy = 8)
    {
        var picture = AssetStore.Load<Texture>(path)
            ?? throw new KeyNotFoundException($"The picture \"{path}\" is missing; regenerate the content.");
        picture.Anisotropy = anisotropy;
        return picture;
    }
}
