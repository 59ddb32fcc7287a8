/*
 * Walks a new player through the venue screen and then the game mode screen with a queue of notes.
 * The constructor locks both screens, queues the notes in the order they are read, and shows the
 * first. Explain notes move on by their own button; Ask notes wait for the player, so each one's
 * display callback opens the select button it talks about. OnSelect carries the queue from the
 * venue to the modes.
 */
using System.Linq;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>The first venue, a look at each kind of event, and then freestyle.</summary>
public class SingleEventSelection : EventSelectSingle, SkipTutorialMenu.IListener
{
    // In the order of their cards.
    private static readonly string[] modeKeys =
    [
        "tutorial_gamemode_freestyle",
        "tutorial_gamemode_drag",
        "tutorial_gamemode_quartermile",
        "tutorial_gamemode_mudbogging",
    ];

    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    /// <summary>
    /// The base gets only the first LevelInfo, and First throws if there is none.
    /// </summary>
    public SingleEventSelection(IPhaseData data, IPhaseOwner owner)
        : base([Info.ByType<LevelInfo>().First()], data, owner)
    {
        LockScreens();
        guide.Explain("tutorial_single_event_stats", BottomRight, Mini, 1f, () => guide.Ping(levelSelect.PingStats()));
        guide.Explain("tutorial_single_event_level", BottomLeft, Mini, 1f, () => guide.Ping(levelSelect.PingArrows()));
        // Unlocking happens in the callback, so the venue can't be chosen while the earlier notes
        // are up.
        guide.Ask("tutorial_single_event_select", BottomLeft, Mini, () =>
        {
            guide.Ping(levelSelect.PingSelect());
            levelSelect.EnableSelect(true);
        });

        // The key's index doubles as the scroll position: the drag note, at index 1, scrolls to
        // position 1.
        foreach (var (modeIndex, key) in modeKeys.Index())
            guide.Explain(key, BottomLeft, Mini, 1f, () => Present(modeIndex));
        guide.Ask("tutorial_gamemode_select", BottomLeft, Mini, () =>
        {
            // The tour ended at position 3, so this returns to freestyle at 0. Arrows and
            // scrolling stay off.
            gameModeSelect.SetScrollPosition(0, immediate: false);
            gameModeSelect.SetInteractable(true);
            gameModeSelect.EnableSelect(true);
            guide.Ping(gameModeSelect.PingSelect());
        });
        guide.NextDialog();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    protected override void OnSelect() => guide.NextDialog();

    private void Present(int modeIndex)
    {
        gameModeSelect.SetScrollPosition(modeIndex, immediate: false);
        guide.Ping(gameModeSelect.PingMode());
    }

    private void LockScreens()
    {
        levelSelect.EnableBackButton(false);
        levelSelect.EnableArrowNavigation(false);
        levelSelect.EnableSelect(false);
        levelSelect.EnableArrows(false);
        gameModeSelect.SetInteractable(false); // its cards can be pressed too
        gameModeSelect.EnableBackButton(false);
        gameModeSelect.EnableArrowNavigation(false);
        gameModeSelect.EnableSelect(false);
        gameModeSelect.EnableArrows(false);
        gameModeSelect.EnableScroll(false);
    }
}
