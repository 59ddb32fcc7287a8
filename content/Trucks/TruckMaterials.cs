using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>The materials of trucks, one for each sheet that faces can belong to. All trucks share them.</summary>
public static class TruckMaterials
{
    /// <summary>Stands for the trim sheet on parts that the player can colour.</summary>
    public const string Coloured = "Coloured gear";

    /// <summary>The pictures of these materials, without the liveries.</summary>
    public static readonly string[] Skins =
    [
        .. from skin in (string[])[BodyContent.PanelPicture, "Trucks/Gear", "Trucks/Tyre"]
        from map in (string[])["", "Bump", "Gloss"]
        select skin + map,
    ];

    private static readonly string firstCoat = Finish.Paint.Sheet + " on ";
    private static readonly Dictionary<string, Material> materials = [];

    static TruckMaterials() => ShutDown.Add(materials.Clear);

    /// <summary>
    /// The name of a body's own paint: pro trucks have their livery, and the others a first coat under what the player
    /// chooses.
    /// </summary>
    public static string PaintOf(BodyPlan body) =>
        body.Livery is not null ? Livery.PathOf(body) : firstCoat + body.Type;

    /// <param name="sheet">The name of a sheet, or of a body's own paint.</param>
    public static Material Of(string sheet)
    {
        if (!materials.TryGetValue(sheet, out var material))
            materials[sheet] = material = Make(sheet);
        return material;
    }

    private static Material Make(string sheet)
    {
        Material material;
        bool isLivery = sheet.StartsWith(Livery.Folder, StringComparison.Ordinal);
        if (sheet == Finish.Paint.Sheet || isLivery || sheet.StartsWith(firstCoat, StringComparison.Ordinal))
        {
            material = Painted("Game/Car/CarShader", BodyContent.PanelPicture);
            material.Color = Color.Hex(0x08858A);
            material.Values.SetFloat("_Glossiness", 0.95f);
            if (isLivery)
                material.Values.SetTexture("_Decal", Picture(sheet));
            else if (Bodies.All.FirstOrDefault(body => PaintOf(body) == sheet)?.FirstCoat is { } coat)
                material.Values.SetColor("_FirstCoat", Color.Hex(coat));
        }
        else if (sheet == Coloured)
        {
            material = Painted("Game/Car/CarShaderPaintable", "Trucks/Gear");
            material.Values.SetTexture("_Decal", Picture("Trucks/GearChannels"));
            // Colours that apply until a part brings its own.
            foreach (
                var (channel, color) in ((int, uint)[])[(1, 0xB9BBBD), (2, 0x26272A), (3, 0x8E9094), (4, 0x1B1C1E)]
            )
                material.Values.SetColor($"_Color{channel}", Color.Hex(color));
        }
        else if (sheet == TrimSheet.Name)
            material = Painted("Game/Car/Trim", "Trucks/Gear");
        else if (sheet == TyreModel.Rubber.Sheet)
        {
            material = Painted("Game/Car/CarShaderPaintable", "Trucks/Tyre");
            material.Values.SetTexture("_Decal", Picture("Trucks/TyreChannels"));
            material.Values.SetFloat("_IsRubber", 1f);
            for (int channel = 1; channel <= 4; channel++)
                material.Values.SetColor($"_Color{channel}", Color.Black); // bare rubber
        }
        else
            material = new Material("Game/Car/Glass");
        material.Name = sheet;
        return material;
    }

    private static Material Painted(string shader, string pictures)
    {
        var material = new Material(shader) { MainTexture = Picture(pictures) };
        material.Values.SetTexture("_BumpMap", Picture(pictures + "Bump"));
        material.Values.SetTexture("_SpecMap", Picture(pictures + "Gloss"));
        material.Values.SetFloat("_Glossiness", 0.5f);
        return material;
    }

    private static Texture Picture(string path)
    {
        var picture = AssetStore.Load<Texture>(path)
            ?? throw new KeyNotFoundException($"The picture \"{path}\" is missing; regenerate the content.");
        picture.Anisotropy = 8;
        return picture;
    }
}
