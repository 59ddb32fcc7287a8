/*
 * Lays out the gallery screen, with a grid for the tiles beside a viewer, and stores the parts in
 * PhotoGalleryUI. The grid stays empty here, because PhotoGallery adds the tiles when it opens.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PhotoGalleryTemplate() : ScreenTemplate<PhotoGalleryUI>(PhotoGallery.AssetPath)
{
    private const float IconsWidth = 800f;

    /// <summary>
    /// Passes true so that the sample shows the frame buttons too.
    /// </summary>
    public override IMenu Sample() => new PhotoGallery(Nobody<PhotoGallery.IListener>(), canSetFavourites: true);

    protected override void Build(RectPlacement screen, PhotoGalleryUI ui)
    {
        ui.note = screen.Header("gallery_title").Note.Says(new("gallery_note", Screenshots.BUFFER_CAPCITY));
        // Three columns of 252 and two gaps of 14 take 784, which fits into the 800 of IconsWidth.
        ui.icons = screen
            .Grid("Icons", 252f, 124f, columns: 3, spacing: 14f)
            .At(TextAlign.TopLeft, Theme.Margin, 316f, IconsWidth, 952f);
        ui.viewer = screen.Piece("Viewer").Fill(Theme.Margin + IconsWidth + 40f, Theme.Margin, 316f, 172f);
        ui.picture = PhotoTile.AddPicture(
            ui.viewer.Panel("Mount").Fill(bottom: 136f).Piece("Frame").Fill(12f, 12f, 12f, 12f)
        );
        var actions = ui.viewer.Answers().Along(TextAlign.Bottom, Theme.ButtonHeight);
        // The place in this array is the index that PhotoGallery hands to its listener, so the
        // order matters. Only the names count from 1.
        ui.frameButtons =
        [
            .. Enumerable.Range(1, Screenshots.FRAME_COUNT).Select(number => actions.Answer($"Frame {number}")),
        ];
        ui.uploadButton = actions.Answer("Share").Says("gallery_share");
        var footer = screen.Footer();
        ui.backButton = footer.Back();
        ui.selectHint = footer.SelectHint();
    }
}
