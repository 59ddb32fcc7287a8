using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Decals and the folders that they lie in.</summary>
internal sealed class Decals : IRecordTable
{
    private const int TextDecal = 21001; // code knows it

    public IEnumerable<Info> Records =>
    [
        Folder(1, "decal_category_flames", "flames", shows: 1001),
        Decal(1001, "flames", "flames_classic", price: 400),
        Decal(1002, "flames", "flames_ghost", price: 900),

        Folder(2, "decal_category_stripes", "stripes", shows: 2001),
        Decal(2001, "stripes", "stripes_twin", price: 300),
        Decal(2002, "stripes", "stripes_slash", price: 500),

        Folder(3, "decal_category_badges", "badges", shows: 3001),
        Decal(3001, "badges", "badge_wheat", price: 250),
        Decal(3002, "badges", "badge_skull", price: 700),

        Folder(4, "decal_category_numbers", "numbers", shows: 4001),
        Decal(4001, "numbers", "number_7", price: 200, hasText: true),
        Decal(4002, "numbers", "number_88", price: 200, hasText: true),

        Folder(5, "decal_category_customtext", "customtext", shows: TextDecal),
        new DecalInfo
        {
            Id = TextDecal, Key = "decal_text", Name = "Text", Group = "customtext", Source = "text", IconPrefab = "text_icon", BasePrice = 500,
            IsCustomizableDecal = true, DefaultSolidMode = true, DontFlipOnMirror = true, InitialScale = 1f, MinScale = 0.1f, MaxScale = 3f,
        },
    ];

    private static DecalCategoryInfo Folder(int id, string key, string name, int shows) =>
        new() { Id = id, Key = key, Name = name, DisplayedDecalIndex = shows };

    /// <param name="picture">In the package of decals, with an icon beside it.</param>
    /// <param name="hasText">Then it must not be mirrored.</param>
    private static DecalInfo Decal(int id, string folder, string picture, int price, bool hasText = false) => new()
    {
        Id = id, Key = "decal_" + picture, Name = picture, Group = folder, Source = picture, IconPrefab = picture + "_icon", BasePrice = price,
        DontFlipOnMirror = hasText, InitialScale = 1f, MinScale = 0.1f, MaxScale = 3f,
    };
}
