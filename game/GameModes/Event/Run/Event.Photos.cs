using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

// The photos that a run takes by itself, those that the player takes, and the gallery of the pause menu.
public abstract partial class Event : PhotoGallery.IListener, ErrorPopup.IListener
{
    protected readonly RenderTexture?[] endRoundPhotoGraphs = new RenderTexture?[3];
    protected Photographer truckPhotographer = null!;

    private bool arePhotosHandedOver;
    private PhotoGallery? galleryMenu;
    private ErrorPopup? errorPopup;

    public void TakeScreenshot() => AsyncErrorHandling.WrapErrors(StoreScreenshot());

    public override void End(IData data)
    {
        arePhotosHandedOver = data is not (EventData or NoData); // only a run's own record is followed by the photo screen
        base.End(data);
    }

    void Pause.IListener.OnOpenGallery()
    {
        InGameControlsVisible(false);
        galleryMenu = new PhotoGallery(this, false);
        galleryMenu.SetActive(true);
    }

    Task PhotoGallery.IListener.Back()
    {
        CloseGallery();
        pause.ShowPauseMenu(true);
        InGameControlsVisible(true);
        return Task.CompletedTask;
    }

    void PhotoGallery.IListener.Upload(ScreenshotFile selectedShot)
    {
        if (selectedShot.IsMissingTexture)
            (errorPopup = new ErrorPopup(this, "popup_screenshot_missing")).Show();
        else
            AsyncErrorHandling.WrapErrors(Share(selectedShot));
    }

    // There are no frames to hang a photo in at a venue, so the gallery doesn't offer it.
    void PhotoGallery.IListener.SetPhotoAsFavourite(ScreenshotFile shot, int index) =>
        screenshots.SetAsFavourite(shot, index);

    void ErrorPopup.IListener.OnContinue(PopupDialog sender)
    {
        if (ReferenceEquals(sender, errorPopup))
            sender.Destroy();
    }

    /// <summary>Takes a photo of the player's truck, in place of the one that the slot held.</summary>
    /// <param name="isDriving">Whether the player is still driving, and would feel how long a fine photo takes.</param>
    protected void TakeRunPhoto(int slot, bool isDriving)
    {
        EngineObject.Destroy(endRoundPhotoGraphs[slot]);
        endRoundPhotoGraphs[slot] = truckPhotographer.TakeArtisticScreenshot(
            CameraFocus.Of(playerTruck),
            cameraBehaviours[0].CullingMask,
            isFine: !isDriving
        );
    }

    private async Task StoreScreenshot()
    {
        var position = cameras.position;
        float lens = cameras.fieldOfView;
        var forward = cameras.forward;
        var picture = truckPhotographer.TakeSnapshot(cameras.GetCamera());
        audio.PlayOneShot("shutter");
        inGameControls.Flash();
        try
        {
            if (await screenshots.TryAddScreenshotAsync(picture) is not { } file)
                return;
            Analytics.Raise(new ScreenshotCaptured(true, file.Id, position, lens, forward));
        }
        finally
        {
            EngineObject.Destroy(picture);
        }
    }

    private async Task Share(ScreenshotFile shot)
    {
        var upload = new FacebookPhotoUpload(shot);
        await upload.Process();
        if (!upload.Success)
            return;
        Analytics.Raise(new ScreenshotsUploaded(shot.Id));
        FacebookPhotoUpload.RegisterEmail(database, Analytics);
    }

    private void CloseGallery()
    {
        galleryMenu.SafeDestroy();
        errorPopup.SafeDestroy();
    }

    private void FreePhotosNotHandedOver()
    {
        if (!arePhotosHandedOver)
            Array.ForEach(endRoundPhotoGraphs, EngineObject.Destroy);
    }
}
