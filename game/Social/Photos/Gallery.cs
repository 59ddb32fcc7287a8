/*
 * Runs the phase in which the player looks through photos. The constructor opens the photo folder,
 * builds the PhotoGallery menu with this phase as its listener, and shows a NoPhotosDialog if
 * there is nothing to look at. The menu then calls Upload, SetPhotoAsFavourite and Back; the phase
 * ends through Back or through the dialog's button. Sharing and writing the preferences run as
 * tasks that no caller awaits, so they can outlast the menu.
 */
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The player looks through the photos, and hangs some up in the garage. Ends without data.</summary>
public class Gallery : GaragePhase, PhotoGallery.IListener, ErrorPopup.IListener, NoPhotosDialog.IListener
{
    private readonly PhotoGallery galleryMenu;
    private readonly PhotoFrameCollectionEntity? frameCollectionEntity;
    private readonly NoPhotosDialog? noPhotosDialog;
    private ErrorPopup? errorPopup;

    /// <param name="frameCollectionEntity">Null in a garage without frames.</param>
    public Gallery(PhotoFrameCollectionEntity? frameCollectionEntity, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.frameCollectionEntity = frameCollectionEntity;
        // The result doesn't stop the gallery from opening. It only decides what the dialog says:
        // how to take a photo, or which folder is unusable.
        bool hasFolder = screenshots.TryOpenFolder();
        galleryMenu = new PhotoGallery(this, canSetFavourites: frameCollectionEntity != null);
        galleryMenu.SetActive(true);
        if (screenshots.Count > 0)
            return;
        noPhotosDialog = new NoPhotosDialog(
            hasFolder ? null : new LanguageKey("folder_unusable", Screenshots.FolderPath),
            this
        );
        noPhotosDialog.Show();
    }

    public override void OnShow() { }

    public override void OnHide() { }

    public override void OnDestroy()
    {
        base.OnDestroy();
        galleryMenu.Destroy();
        noPhotosDialog?.Destroy();
        errorPopup?.Destroy();
    }

    public Task Back()
    {
        End();
        return Task.CompletedTask;
    }

    public void Upload(ScreenshotFile data)
    {
        if (data.IsMissingTexture)
            (errorPopup = new ErrorPopup(this, "popup_screenshot_missing")).Show();
        else
            AsyncErrorHandling.WrapErrors(Share(data));
    }

    public void SetPhotoAsFavourite(ScreenshotFile data, int index)
    {
        // The frame collection can't be null here, because the menu shows its frame buttons only
        // if the constructor was given one.
        frameCollectionEntity!.SetTexture(data, index);
        screenshots.SetAsFavourite(data, index);
        Analytics.Raise(new ScreenshotFavourite(index, data.Id));
        AsyncErrorHandling.WrapErrors(TellIfUnsaved());
    }

    void ErrorPopup.IListener.OnContinue(PopupDialog sender) => sender.Destroy();

    /// <summary>
    /// Ends the whole phase, whereas the error popup only closes itself and leaves the player in
    /// the gallery.
    /// </summary>
    void NoPhotosDialog.IListener.OnContinue(PopupDialog sender) => End();

    private async Task TellIfUnsaved()
    {
        // The frame and the favourite have already changed by now, so a failed write is reported
        // but not undone.
        if (await Preferences.File.TryWrite())
            return;
        var reason = new LanguageKey("gallery_frame_unsaved", Folders.Settings);
        if (galleryMenu.IsDestroyed)
            await GameDatabase.ShowNotice(reason); // the disk is so slow that the player may be driving by now
        else
        {
            errorPopup?.Destroy(); // it may be about another photo
            errorPopup = new ErrorPopup(reason);
            await errorPopup.Show();
        }
    }

    private async Task Share(ScreenshotFile photo)
    {
        var upload = new FacebookPhotoUpload(photo);
        await upload.Process();
        // Only a successful upload is counted and goes on to RegisterEmail.
        if (!upload.Success)
            return;
        Analytics.Raise(new ScreenshotsUploaded(photo.Id));
        FacebookPhotoUpload.RegisterEmail(database, Analytics);
    }
}
