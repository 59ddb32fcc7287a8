namespace FOZ.Content.Decals;

/// <summary>
/// Decals of one kind. A decal's id follows from its folder's number and its place here, so new ones go to the end.
/// </summary>
/// <param name="Price">The price of the first decal; later ones cost more.</param>
public sealed record DecalFolder(int Number, string Name, int Price, DecalArt[] Decals)
{
    public int IdOf(int place) => Number * 1000 + place + 1;

    public string PictureOf(int place) => $"{Name}_{Decals[place].Name.ToLowerInvariant().Replace(' ', '_')}";
}
