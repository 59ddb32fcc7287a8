/*
 * Turns the name that a piece of a place or showpiece carries into a material, which is made once
 * and then shared. Of looks in a dictionary and calls Make for a name it has not met. Make sets
 * colour, gloss, metal and light through Plain, Pictured and Glowing, or hands trim and tyre
 * rubber to TruckMaterials and names it does not list to LevelMaterials. Pictures come from the
 * paths that PathOf gives, so the content tasks must have saved them there first.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Models;
using FOZ.Content.Trucks;

namespace FOZ.Content.Places;

/// <summary>The materials of garages and showpieces, besides those of levels and of trucks.</summary>
public static class PlaceMaterials
{
    /// <summary>
    /// Where a material has a picture, its name is also the end of the picture's path, so a change
    /// to the text calls for making the content again.
    /// </summary>
    public const string Concrete = "Concrete",
        Earth = "Earth",
        Bricks = "Bricks",
        Cladding = "Cladding",
        Signs = "Signs",
        Enamel = "Enamel",
        Matte = "Matte",
        Tubes = "Tubes",
        Daylight = "Daylight",
        WarmNeon = "Warm neon",
        CoolNeon = "Cool neon",
        Photo = "Photo";

    /// <summary>Finishes for showpieces, which bring no colours of their own.</summary>
    public static readonly Finish Gold = new("Gold"),
        Silver = new("Silver"),
        Bronze = new("Bronze"),
        Strap = new("Strap"),
        Dull = new("Dull"),
        Jewel = new("Jewel"),
        Pine = new("Pine"),
        OldPine = new("Old pine"),
        Stencil = new("Stencil");

    private static readonly Dictionary<string, Material> materials = [];

    /// <summary>
    /// Once the dictionary is cleared, the next call of Of makes its material anew.
    /// </summary>
    static PlaceMaterials() => ShutDown.Add(materials.Clear);

    public static string PathOf(string picture) => "Places/Materials/" + picture;

    public static Material Of(string name)
    {
        // Callers that ask for the same name get the same object, so a value set on it shows on
        // everything that wears it.
        if (!materials.TryGetValue(name, out var material))
            materials[name] = material = Make(name);
        return material;
    }

    /// <summary>
    /// The rubber's sheet name is no constant and so cannot be a pattern; the last arm compares it
    /// before falling back to the levels.
    /// </summary>
    private static Material Make(string name) =>
        name switch
        {
            Concrete => Pictured(name, gloss: 0.8f),
            Earth or Bricks => Pictured(name, gloss: 0.1f),
            Cladding => Pictured(name, gloss: 0.55f),
            Signs => Plain(0xFFFFFF, gloss: 0.4f, picture: Signs),
            Photo => Glowing(Plain(0xB0B0B0, gloss: 0.5f, picture: Photo), new Vector3(0.35f), Photo),
            Enamel => Plain(0xFFFFFF, gloss: 0.62f),
            Matte => Plain(0xFFFFFF, gloss: 0.05f),
            Tubes => Glowing(Plain(0xFFFFFF), new Vector3(9f, 9.2f, 9.6f)),
            Daylight => Glowing(Plain(0x101010), new Vector3(1.9f), Daylight),
            WarmNeon => Glowing(Plain(0x201010), new Vector3(7f, 1.15f, 0.12f)),
            CoolNeon => Glowing(Plain(0x101020), new Vector3(0.25f, 3.2f, 4.6f)),
            "Gold" => Plain(0xFFC94A, gloss: 0.62f, metal: 0.65f),
            "Silver" => Plain(0xE4E8EE, gloss: 0.62f, metal: 0.65f),
            "Bronze" => Plain(0xD2824A, gloss: 0.62f, metal: 0.65f),
            "Strap" => Plain(0x2A2220, gloss: 0.5f),
            "Dull" => Plain(0x55585E, gloss: 0.2f),
            "Jewel" => Plain(0xD01818, gloss: 0.9f),
            "Pine" => Plain(0xA8865E, gloss: 0.2f),
            "Old pine" => Plain(0x80603E, gloss: 0.2f),
            "Stencil" => Plain(0xE8480C, gloss: 0.3f),
            TrimSheet.Name => TruckMaterials.Of(name),
            _ => name == TyreModel.Rubber.Sheet ? TruckMaterials.Of(name) : LevelMaterials.Of(name),
        };

    private static Material Plain(uint color, float gloss = 0.3f, float metal = 0f, string? picture = null)
    {
        var material = new Material("Standard") { Color = Color.Hex(color) };
        if (picture is not null)
            material.MainTexture = Picture(picture);
        material.Values.SetFloat("_Glossiness", gloss);
        material.Values.SetFloat("_Metallic", metal);
        return material;
    }

    /// <summary>
    /// White leaves the picture's own colours untinted. Two pictures must exist, such as Bricks and
    /// BricksBump; PlacePlan.Load throws if either is missing.
    /// </summary>
    private static Material Pictured(string picture, float gloss)
    {
        Material material = Plain(0xFFFFFF, gloss, picture: picture);
        material.Values.SetTexture("_BumpMap", Picture(picture + "Bump"));
        return material;
    }

    /// <param name="light">The emitted light, in linear colours.</param>
    private static Material Glowing(Material material, Vector3 light, string? picture = null)
    {
        // Changes the material it is given and returns that same one. Parts of the light may
        // exceed 1, as the 9 of Tubes does.
        material.Values.SetVector("_EmissionColor", new Vector4(light, 1f));
        if (picture is not null)
            material.Values.SetTexture("_EmissionMap", Picture(picture));
        return material;
    }

    private static Texture Picture(string name)
    {
        var picture = PlacePlan.Load<Texture>(PathOf(name));
        picture.Anisotropy = 8;
        return picture;
    }
}
