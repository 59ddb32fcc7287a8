/*
 * Draws the page that SaveSelect picks, and passes presses, swipes and bubble clicks to its
 * listener without turning the page itself. DisplaySaveFile fills in the texts, fades out the old
 * picture and cancels the former load, then shows the new-game image or starts DownloadImageAsync.
 * A cancelled load still runs to its end and records its texture, but leaves the screen alone.
 * Fade keeps the latest fade of each graphic, so that two don't work against each other.
 */
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// Shows one backup at a time. It also runs before the saves are loaded, so it asks for no settings and no sound.
/// </summary>
public class SaveSelectMenu : GameMenu<SaveSelectUI>, SwipeInputZone.IListener
{
    public const string AssetPath = "UI/SaveSelect";

    private const float FadeSeconds = 0.4f;

    private readonly IListener listener;
    /// <summary>
    /// The latest fade of each graphic, kept so that the next one can stop it. FadeOutCurrentImage
    /// takes out the entry of a picture that leaves.
    /// </summary>
    private readonly Dictionary<Component, TweenRun> fades = [];
    private readonly HashSet<Texture> pictures = []; // loaded for this screen, and destroyed with it
    /// <summary>
    /// Belongs to the latest backup shown. On the new-game page it stays cancelled and isn't
    /// replaced.
    /// </summary>
    private CancellationTokenSource? DownloadImageCancellation;
    /// <summary>
    /// The picture on show, or null. One that is fading out is no longer held here;
    /// FadeOutCurrentImage destroys it.
    /// </summary>
    private UiPicture? screenshotImage;

    public SaveSelectMenu(int fileCount, IListener listener)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        this.listener = listener;
        UI.CancelButton.onClickAsync += listener.Cancel;
        UI.LeftButton.Clicked += listener.Left;
        UI.RightButton.Clicked += listener.Right;
        UI.SelectButton.Clicked += listener.Select;
        UI.DeleteButton.Clicked += listener.Delete;
        UI.BubbleSelect.OnBubbleClicked += listener.SelectLevel;
        UI.SwipeZone.RegisterListener(this);
        // The count includes the page of the new game, so three backups give four bubbles.
        SetFileCount(fileCount);
        SetText(UI.SelectButton, "menu_select");
        Set(UI.ImageMissingText, "remote_save_image_missing");
        Set(UI.LocalText, "save_select_local");
    }

    public interface IListener
    {
        Task Cancel();
        void Left();
        void Right();
        void Select();
        void Delete();
        void SelectLevel(int index);
    }

    public void SetLeftInteractable(bool value) => UI.LeftButton.Interactable = value;

    public void SetRightInteractable(bool value) => UI.RightButton.Interactable = value;

    public void SetSelectedIndex(int index) => UI.BubbleSelect.SetSelected(index);

    public void SetFileCount(int count) => UI.BubbleSelect.SetBubbleCount(count, destroyImmediate: true);

    public void DisplaySaveFile(ISaveFileSlot slot)
    {
        // A backup that has lost its details has a plain text instead of a key.
        string description = slot.Description ?? "";
        // The space is the test: "new_save_profile" has none and is looked up as a key, while
        // "Saved game" would be shown as it stands.
        Set(
            UI.DescriptionText,
            description.Contains(' ', System.StringComparison.Ordinal)
                ? new LanguageKey(null, description)
                : description
        );
        UI.DateText.Text = slot.DateText;
        FadeOutCurrentImage();
        // Without this, a slow load for the former page could put its picture on this one.
        DownloadImageCancellation?.Cancel();
        UI.DeleteButton.Interactable = slot.SaveFile is not null;
        // Switches the parent, so that what surrounds the text goes with it. It shows only for a
        // backup whose origin is the local storage.
        UI.LocalText.Placement.Parent!.SceneObject.SetActive(
            slot.SaveFile is { } file && file.Origin == Context.Current.Get<RemoteStorageLocal>()
        );
        if (slot.SaveFile is null)
        {
            ShowNewProfileImage();
            return;
        }
        // The image may still be visible if the page before was the new game.
        Fade(UI.NewProfileImage, 0f);
        DownloadImageCancellation = new CancellationTokenSource();
        DownloadImageAsync(slot, DownloadImageCancellation.Token);
    }

    public void ShowNewProfileImage()
    {
        ShowInFrame(spinner: false, missingText: false);
        // Starts from transparent, whatever an earlier fade has left.
        UI.NewProfileImage.Alpha = 0f;
        Fade(UI.NewProfileImage, 1f);
        Fade(UI.LoadBackground, 1f);
    }

    /// <summary>
    /// Removes the picture without a fade. Its texture stays in the set of pictures until
    /// OnDestroy.
    /// </summary>
    public void DestroyCurrentImage()
    {
        if (screenshotImage.Exists())
            EngineObject.Destroy(screenshotImage.SceneObject);
        screenshotImage = null;
    }

    void SwipeInputZone.IListener.Up() { }

    void SwipeInputZone.IListener.Down() { }

    void SwipeInputZone.IListener.Left()
    {
        // A swipe doesn't pass through the button, so the button's state is checked here to stop
        // at the first page.
        if (UI.LeftButton.Interactable)
            listener.Left();
    }

    void SwipeInputZone.IListener.Right()
    {
        if (UI.RightButton.Interactable)
            listener.Right();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Keeps a load that is still running from adding a picture to the destroyed screen.
        DownloadImageCancellation?.Cancel();
        foreach (var picture in pictures)
            EngineObject.Destroy(picture);
    }

    private async void DownloadImageAsync(ISaveFileSlot slot, CancellationToken cancellation)
    {
        ShowInFrame(spinner: true, missingText: false);
        // A screenshot that is already loaded is used at once; one that is missing, or whose
        // texture has been destroyed, is loaded first.
        if (slot.DownloadState != EScreenshotDownloadState.Success || !slot.Screenshot.Exists())
        {
            _ = Fade(UI.LoadBackground, 0f);
            await slot.LoadScreenshotAsync();
        }
        // The state is read again after the load, which may have failed. Null then leads to the
        // missing text.
        var picture = slot.DownloadState == EScreenshotDownloadState.Success ? slot.Screenshot : null;
        if (picture.Exists())
            pictures.Add(picture);
        // Checked only after the texture is recorded, because a cancelled load has still produced
        // one that must be destroyed.
        if (cancellation.IsCancellationRequested)
            return;

        ShowInFrame(spinner: false, missingText: !picture.Exists());
        _ = Fade(UI.LoadBackground, picture.Exists() ? 0f : 1f);
        if (!picture.Exists())
            return;
        screenshotImage = UI.ImageFrame.Picture("Screenshot Image");
        screenshotImage.Picture = picture;
        screenshotImage.Alpha = 0f;
        var fitter = screenshotImage.SceneObject.AddComponent<AspectFitter>();
        fitter.Mode = AspectMode.InsideParent;
        // The cast comes before the division to keep the fraction: 1920 by 1080 gives about 1.78,
        // where whole numbers would give 1.
        fitter.Aspect = (float)picture.Width / picture.Height;
        _ = Fade(screenshotImage, 1f);
    }

    private async void FadeOutCurrentImage()
    {
        if (screenshotImage is not { } leaving)
            return;
        // Cleared before the await, so that the next picture can take the field while this one
        // fades.
        screenshotImage = null;
        await Fade(leaving, 0f);
        fades.Remove(leaving);
        // The picture may have been destroyed during the fade, for instance together with the
        // screen.
        if (leaving.Exists())
            EngineObject.Destroy(leaving.SceneObject);
    }

    private void ShowInFrame(bool spinner, bool missingText)
    {
        UI.ImageLoadSpinner.SceneObject.SetActive(spinner);
        UI.ImageMissingText.SceneObject.SetActive(missingText);
    }

    /// <summary>
    /// Stops the graphic's former fade before it starts another, since both would set the same
    /// alpha. The new fade is returned so that a caller can await it.
    /// </summary>
    private TweenRun Fade(Graphic graphic, float alpha)
    {
        fades.GetValueOrDefault(graphic)?.Stop();
        return fades[graphic] = graphic.alphaTo(FadeSeconds, alpha, Ease.Linear);
    }
}
