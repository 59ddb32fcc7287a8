using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Shows the photos of a run, and shares those that the player likes. The photos still belong to the caller.
/// </summary>
public class EndPhotoScreen : GameGlobalsPhase, EventEndPhotoScreen.IListener
{
    private readonly RenderTexture?[] photos;
    private readonly ScreenshotFile?[] savedPhotos;
    private readonly bool[] uploaded;
    private readonly EventEndPhotoScreen photoScreen;
    private readonly CameraDirector cameras;

    public EndPhotoScreen(RenderTexture?[] photos, Placement cameraHolder, IPhaseData settings, IPhaseOwner owner)
        : base(owner)
    {
        this.photos = photos;
        savedPhotos = new ScreenshotFile?[photos.Length];
        uploaded = new bool[photos.Length];
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("PhotoScreen", cameraHolder, 60f));
        photoScreen = new EventEndPhotoScreen(photos, this);
        photoScreen.SetActive(true);
    }

    public void UploadAll() => AsyncErrorHandling.WrapErrors(Share(null));

    public void Upload(int index) => AsyncErrorHandling.WrapErrors(Share(index));

    /// <summary>Whether a photo has gone into the gallery already.</summary>
    internal bool HasStored(RenderTexture photo) => Array.IndexOf(photos, photo) is var i and >= 0 && uploaded[i];

    void EventEndPhotoScreen.IListener.Continue() => End(new Continue(uploaded));

    public override void OnShow() { }

    public override void OnHide() { }

    public override void OnDestroy()
    {
        photoScreen.SafeDestroy();
        cameras.Destroy();
    }

    /// <param name="only">The index of the photo to share, or null for all of them.</param>
    private async Task Share(int? only)
    {
        if (await Store(only) is not { } files)
            return;
        var upload = new FacebookPhotoUpload(files);
        await upload.Process();
        if (upload.Success)
            FacebookPhotoUpload.RegisterEmail(database, Analytics);
    }

    /// <returns>Null when it has failed, which the player has been told.</returns>
    private async Task<List<ScreenshotFile>?> Store(int? only)
    {
        var popup = new CommunicatingPopup(CommunicatingPopup.MessageState.ProcessingPhotos, false, null);
        try
        {
            await popup.Show();
            var files = new List<ScreenshotFile>();
            for (int i = 0; i < photos.Length; i++)
            {
                if (photos[i] is not { } photo || (only ?? i) != i)
                    continue;
                files.Add(savedPhotos[i] ??= await screenshots.AddScreenshotAsync(photo));
                uploaded[i] = true;
            }
            return files;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning("A photo could not be stored: " + exception.Message);
            _ = new ErrorPopup(new LanguageKey("event_photo_not_saved")).Show();
            return null;
        }
        finally
        {
            popup.Destroy();
        }
    }

    /// <param name="uploadedPhotos">For each photo, whether it has gone into the gallery.</param>
    public class Continue(bool[] uploadedPhotos) : PhaseData
    {
        public bool[] UploadedPhotos => uploadedPhotos;
    }
}
