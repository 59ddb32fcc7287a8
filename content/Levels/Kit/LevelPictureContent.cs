/*
 * Lists the tasks that make the levels' shared pictures; drawing waits until a task is run with
 * its workbench.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Makes the pictures that all venues share.</summary>
public sealed class LevelPictureContent : IContentMaker
{
    /// <summary>
    /// A new key in LevelMaterials.Pictured gets its task here by itself, but needs a case in
    /// LevelPictures.Make too, or that task throws.
    /// </summary>
    public IEnumerable<ContentTask> Tasks =>
        [
            .. LevelMaterials.Pictured.Keys.Select(material => new ContentTask("Picture of " + material, bench =>
                Add(bench, material)
            )),
            .. GroundGrain.Kinds.Select(kind => new ContentTask("Ground of " + kind, bench =>
                bench.AddPicture(
                    GroundGrain.PathOf(kind),
                    GroundGrain.Make(kind),
                    ReliefPicture.Size,
                    ReliefPicture.Size
                )
            )),
            new("Signs of the venues", Signs.AddSheet),
            new("Picture of people", PeoplePicture.Add),
        ];

    private static void Add(Workbench bench, string material)
    {
        var skin = LevelPictures.Make(material);
        // Alpha is overwritten to make the picture opaque; how much a material shines is one
        // number for all of it, in LevelMaterials.Pictured.
        bench.AddPicture(
            LevelMaterials.PathOf(material),
            Array.ConvertAll(skin.ColorPixels(), pixel => pixel with { a = 255 }),
            skin.Width,
            skin.Height
        );
        bench.AddPicture(LevelMaterials.PathOf(material) + "Bump", skin.NormalPixels(), skin.Width, skin.Height);
    }
}
