using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A photo to press, in its own proportions, with a mark for being chosen.</summary>
public sealed class PhotoTile : ButtonExtended
{
    private UiPicture picture = null!;
    private SceneObject mark = null!;

    public static PhotoTile Add(RectPlacement parent, Icon markIcon, float markSize)
    {
        var tile = parent.Tile<PhotoTile>("Photo");
        tile.picture = AddPicture(tile.Rect.Piece("Frame").Fill(8f, 8f, 8f, 8f));
        var badge = tile
            .picture.Rect.Shape("Mark", ThemeColors.Cash)
            .At(TextAlign.TopRight, 10f, 10f, markSize, markSize);
        badge.Radius = markSize * 0.5f;
        badge.Rect.Icon(markIcon, markSize * 0.66f, ThemeColors.TextOnAccent);
        tile.mark = badge.Hidden().SceneObject;
        return tile;
    }

    /// <summary>
    /// A picture that fits itself into its parent, once <see cref="Show(UiPicture, Texture)"/> has given it a texture.
    /// </summary>
    public static UiPicture AddPicture(RectPlacement parent)
    {
        UiPicture picture = parent.Picture("Picture");
        picture.SceneObject.AddComponent<AspectFitter>().Mode = AspectMode.InsideParent;
        return picture;
    }

    public static void Show(UiPicture picture, Texture texture)
    {
        picture.Picture = texture;
        picture.GetComponent<AspectFitter>()!.Aspect = (float)texture.Width / texture.Height;
    }

    public void Show(Texture texture) => Show(picture, texture);

    public void Mark(bool isMarked) => mark.SetActive(isMarked);
}
