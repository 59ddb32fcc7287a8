/*
 * Turns the folders and pictures of DecalContent into records, and adds a folder of its own for
 * the text that players write themselves. Folder makes a category and Decal makes a picture's
 * record; the two are tied by the folder's name, which is the decal's group.
 */
using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Decals;

namespace FOZ.Content.Records;

/// <summary>Decals and the folders that they lie in.</summary>
internal sealed class Decals : IRecordTable
{
    /// <summary>
    /// The number 21 must stay free among the folders of DecalContent, or two categories would
    /// share an id.
    /// </summary>
    private const int TextDecal = 21001,
        TextFolder = 21; // code asks for the decal by its id

    /// <summary>
    /// All folders come before the decals. Each shows its first decal, the one at place 0.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            .. DecalContent.Folders.Select(folder => Folder(folder.Number, folder.Name, shows: folder.IdOf(0))),
            .. DecalContent.Folders.SelectMany(folder =>
                folder.Decals.Select((art, place) => Decal(folder, art, place))
            ),
            Folder(TextFolder, "customtext", shows: TextDecal),
            new DecalInfo
            {
                Id = TextDecal,
                Key = "decal_text",
                Name = "Text",
                Group = "customtext",
                BasePrice = 500,
                Source = DecalContent.Text,
                IconPrefab = DecalContent.Text + DecalContent.IconEnding,
                IsCustomizableDecal = true,
                DefaultSolidMode = true,
                DontFlipOnMirror = true,
                InitialScale = 0.3f,
                MinScale = 0.1f,
                MaxScale = 3f,
            },
        ];

    private static DecalCategoryInfo Folder(int id, string name, int shows) =>
        new()
        {
            Id = id,
            Key = "decal_category_" + name,
            Name = name,
            DisplayedDecalIndex = shows,
        };

    /// <summary>
    /// The price rises by 50 with every second place, as the whole-number division drops the half:
    /// places 0 and 1 cost the folder's price, 2 and 3 cost 50 more, and place 5 costs 100 more.
    /// </summary>
    private static DecalInfo Decal(DecalFolder folder, DecalArt art, int place) =>
        new()
        {
            Id = folder.IdOf(place),
            Key = "decal_" + folder.PictureOf(place),
            Name = art.Name,
            Group = folder.Name,
            BasePrice = folder.Price + place / 2 * 50,
            Source = folder.PictureOf(place),
            IconPrefab = folder.PictureOf(place) + DecalContent.IconEnding,
            DontFlipOnMirror = art.HasText,
            InitialScale = 0.45f,
            MinScale = 0.1f,
            MaxScale = 3f,
        };
}
