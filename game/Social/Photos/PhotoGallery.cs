/*
 * Shows the photos as tiles beside a large view of one of them, which can be shared or put in a
 * frame. The constructor wires the buttons to the listener, adds a tile for each photo and opens
 * the first. A click on a tile runs Open, which swaps the large picture and lets ShowFavourites
 * refresh the stars and the frame buttons. The menu destroys the textures that it owns, in Open
 * and in OnDestroy.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>The player's photos, the newest first. Only the one that is open is loaded in full.</summary>
public sealed class PhotoGallery : GameMenu<PhotoGalleryUI>
{
    public const string AssetPath = "UI/PhotoGallery";

    private readonly Screenshots screenshots = Context.Current.Get<Screenshots>();
    private readonly List<(ScreenshotFile Photo, PhotoTile Tile)> tiles = [];
    private readonly List<Texture> icons = [];
    /// <summary>
    /// Null only while there are no photos. The viewer with the buttons that use it is hidden then,
    /// which is why their handlers may assume a value.
    /// </summary>
    private ScreenshotFile? open;
    /// <summary>
    /// The large texture that this menu has to destroy. Null if the open photo's file is missing,
    /// as what is shown then doesn't belong to the menu.
    /// </summary>
    private Texture? picture;

    public PhotoGallery(IListener listener, bool canSetFavourites)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        UI.backButton.onClickAsync += listener.Back;
        // The field is read at the moment of the click, so the listener gets the photo that is
        // open then, not the one from when the menu was built.
        UI.uploadButton.Clicked += () => listener.Upload(open!);
        foreach (var (index, button) in UI.frameButtons.Index())
        {
            button.SceneObject.SetActive(canSetFavourites);
            button.Clicked += () =>
            {
                listener.SetPhotoAsFavourite(open!, index);
                // Reads the favourites back from the screenshots, so the listener must have stored
                // the new one before SetPhotoAsFavourite returns.
                ShowFavourites();
            };
        }
        foreach (ScreenshotFile photo in screenshots.Reverse())
            AddTile(photo);
        UI.viewer.SceneObject.SetActive(tiles.Count > 0);
        UI.selectHint.SceneObject.SetActive(tiles.Count > 0);
        if (tiles.Count == 0)
        {
            UI.note.Rect.SetSizeAlong(1, 150f); // it takes more than one line, and nothing lies below
            PhotoHint.AddTo(UI.note);
            return;
        }
        // With frames, the note from the template stays as it is.
        if (!canSetFavourites)
            Set(UI.note, "gallery_room", Screenshots.BUFFER_CAPCITY);
        Open(tiles[0].Photo);
    }

    public interface IListener
    {
        Task Back();
        void Upload(ScreenshotFile data);
        void SetPhotoAsFavourite(ScreenshotFile data, int index);
    }

    /// <summary>Makes a button open the photos, those that have just been taken among them.</summary>
    internal static void OpenBy(ButtonExtended button, Action open) =>
        button.onClickAsync += async () =>
        {
            await Context.Current.Get<Screenshots>().WaitForNew();
            if (button.Exists() && button.canvas.ActiveAndEnabled) // the player may have left its menu meanwhile
                open();
        };

    protected override void OnDestroy()
    {
        base.OnDestroy();
        icons.ForEach(EngineObject.Destroy);
        EngineObject.Destroy(picture);
    }

    private void AddTile(ScreenshotFile photo)
    {
        var tile = PhotoTile.Add(UI.icons, Icon.Star, 44f);
        Texture icon = photo.LoadIconTexture();
        if (!photo.IsMissingIcon)
            icons.Add(icon); // what stands in for a missing file is shared
        tile.Show(icon);
        tile.Clicked += () => Open(photo);
        tiles.Add((photo, tile));
    }

    private void Open(ScreenshotFile photo)
    {
        EngineObject.Destroy(picture);
        open = photo;
        Texture loaded = photo.LoadTexture(markNonReadable: true);
        picture = photo.IsMissingTexture ? null : loaded;
        PhotoTile.Show(UI.picture, loaded);
        ShowFavourites();
    }

    /// <summary>
    /// Has to run after each change of the open photo or of the favourites. A star marks a photo
    /// that is in some frame, while a frame button only says whether its own frame holds the open
    /// photo. If that is the favourite at index 1, the second button reads "gallery_in_frame" with
    /// the number 2. An index past the end of the favourites matches no photo, so that button keeps
    /// the plain caption.
    /// </summary>
    private void ShowFavourites()
    {
        foreach (var (photo, tile) in tiles)
            tile.Mark(screenshots.IsFavourite(photo));
        foreach (var (index, button) in UI.frameButtons.Index())
            SetText(
                button,
                screenshots.Favourites.ElementAtOrDefault(index) == open!.Name ? "gallery_in_frame" : "gallery_frame",
                index + 1
            );
    }
}
