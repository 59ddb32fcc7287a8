/*
 * Fills the shared trophy screen with an event's title and the unlocked venue's logo and picture.
 * The base constructor runs first, so the title set here replaces its championship title.
 */
using EngineLayer;

namespace FOZ;

/// <summary>The trophy of a single event, beside the venue that it has opened.</summary>
public class EventFinalScreen : FinalScreen<EventFinalScreenUI>
{
    public const string AssetPath = "UI/EventFinalScreen";

    public EventFinalScreen(int position, LevelInfo unlockedLevel, IListener listener)
        : base(position, true, listener, AssetPath)
    {
        Set(UI.titleText, "event_complete");
        Set(UI.nextUnlockText, "event_next_unlocked");
        Show(UI.levelLogo, unlockedLevel.Logo);
        Show(UI.levelImage, unlockedLevel.Image);
    }

    private static void Show(UiImage image, string path)
    {
        image.Sprite = Assets.Load<Sprite>(path);
        // Without a sprite the image is switched off, so no empty box is drawn.
        image.Enabled = image.Sprite != null;
    }
}
