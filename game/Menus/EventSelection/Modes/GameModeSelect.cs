/*
 * Runs the carousel in which the player picks a kind of event. The constructor keeps the bundles
 * whose flag is set, moves their cards into the list and wires the buttons; from then on an index
 * means the same entry in the bundles, the cards and the bubbles. Clicks on cards and bubbles
 * scroll here, while the arrows just tell the listener, which moves the carousel through
 * ScrollLeft and ScrollRight. Selecting runs the action of the bundle in the middle.
 */
using System;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A carousel with a card for each kind of event on offer.</summary>
public sealed partial class GameModeSelect : GameMenu<GameModesUI>
{
    public const string AssetPath = "UI/GameModes";

    private readonly GameModeBundle[] bundles;

    public GameModeSelect(EventTypes available, IListener listener)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        UI.BackButton.onClickAsync += listener.Back;
        UI.SelectButton.Clicked += SelectMode;
        // An arrow doesn't scroll by itself, so the listener can refuse the step.
        UI.RightButton.Clicked += listener.Right;
        UI.LeftButton.Clicked += listener.Left;

        GameModeBundle[] all =
        [
            new(EventTypes.Freestyle, UI.FreestyleIcon, listener.FreestyleSelected),
            new(EventTypes.Drag, UI.DragIcon, listener.DragSelected),
            new(EventTypes.QuarterMile, UI.QuarterMileIcon, listener.QuarterMileSelected),
            new(EventTypes.MudBogging, UI.MudBoggingIcon, listener.MudBoggingSelected),
            new(EventTypes.Practice, UI.PracticeIcon, listener.PracticeSelected),
        ];
        // The cards keep the order of the array above, not that of the flag values. Flags without
        // an entry there are ignored, so 255 gives five cards.
        bundles = Array.FindAll(all, bundle => available.HasFlag(bundle.Event));
        foreach (GameModeBundle bundle in bundles)
        {
            // The template leaves the cards hidden and outside the list. Adding them in the order
            // of the bundles makes a card's place equal to its index.
            bundle.Icon.Rect.SetParent(UI.ListArea, keepWorldPlacement: false);
            bundle.Icon.SceneObject.SetActive(true);
            bundle.Icon.Clicked += () => OnModeButtonClicked(bundle);
            SetGameModeText(bundle.Icon.Caption(), KeyOf(bundle.Event));
        }

        UI.BubbleSelect.SetBubbleCount(bundles.Length);
        UI.BubbleSelect.OnBubbleClicked += index => ScrollIfFree(index);
        UI.Scroll.OnItemFocus += (_, index, _) => UI.BubbleSelect.SetSelected(index);
        SetScrollPosition(0, immediate: true);
        SetText(UI.BackButton, "menu_back");
        SetText(UI.SelectButton, "menu_select");
    }

    /// <summary>Tractor pulls, truck tugs and wheelie contests have no card.</summary>
    [Flags]
    public enum EventTypes
    {
        /// <summary>
        /// Each kind is one bit, so a set fits in one value: Freestyle and MudBogging together are
        /// 33. The names matter too, since KeyOf builds text keys from them: renaming Freestyle
        /// would change "gamemode_freestyle".
        /// </summary>
        Freestyle = 1,
        Drag = 2,
        QuarterMile = 4,
        TractorPull = 8,
        TruckTug = 16,
        MudBogging = 32,
        WheelieKing = 64,
        Practice = 128,
    }

    public interface IListener
    {
        Task Back();
        void Left();
        void Right();
        void QuarterMileSelected();
        void DragSelected();
        void FreestyleSelected();
        void MudBoggingSelected();
        void PracticeSelected();
    }

    /// <summary>
    /// Ties a kind to its card and to the listener method that runs when it is chosen.
    /// </summary>
    public sealed record GameModeBundle(EventTypes Event, UiButton Icon, Action Action);

    public int SelectedIndex => UI.Scroll.SelectedIndex;

    /// <summary>The text key for the name of a kind of event.</summary>
    public static string KeyOf(EventTypes kind) =>
        kind switch
        {
            EventTypes.Drag => "gamemode_obstaclecourse",
            EventTypes.QuarterMile => "gamemode_muddrag",
            _ => "gamemode_" + kind.ToString().ToLowerInvariant(),
        };

    /// <summary>
    /// Formats a name like a logo: as a single word, whose first part is small if there were several words.
    /// </summary>
    public static string AsLogo(string name) =>
        (Word().Count(name) > 1 ? Word().Replace(name, "<sub>$0</sub>", count: 1) : name).Replace(" ", "");

    /// <summary>Only English names still read well with their words run together.</summary>
    public static LanguageKey LogoOf(string key) =>
        Language.Current == SystemLanguage.English
            ? new LanguageKey(null, AsLogo(Language.GetTranslation(key)))
            : new LanguageKey(key);

    public void SetTitle(LanguageKey key) => UI.title.Says(key);

    public void SetGameModeText(UiText text, string key) => Set(text, LogoOf(key));

    public void SelectMode()
    {
        // With no kind on offer there is nothing to index, so the press does nothing.
        if (bundles.Length > 0)
            bundles[SelectedIndex].Action();
    }

    public void ScrollLeft() => UI.Scroll.MoveLeft();

    public void ScrollRight() => UI.Scroll.MoveRight();

    public void SetScrollPosition(int position, bool immediate)
    {
        // With five cards, position 9 becomes 4. The check must come first, as Math.Clamp throws
        // when the upper limit is -1.
        if (bundles.Length > 0)
            UI.Scroll.MoveTo(Math.Clamp(position, 0, bundles.Length - 1), immediate);
    }

    // For the tutorial.
    public void EnableBackButton(bool enabled) => UI.BackButton.FullyEnabled(enabled);

    public void EnableSelect(bool enabled) => UI.SelectButton.FullyEnabled(enabled);

    /// <summary>
    /// Changes just the interactable flag of both arrows, where EnableArrows goes through
    /// FullyEnabled.
    /// </summary>
    public void EnableArrowNavigation(bool enabled) =>
        UI.LeftButton.Interactable = UI.RightButton.Interactable = enabled;

    /// <summary>
    /// This also holds back clicks on cards and bubbles, which go through ScrollIfFree.
    /// SetScrollPosition doesn't look at it.
    /// </summary>
    public void EnableScroll(bool enabled) => UI.Scroll.ScrollEnabled = enabled;

    public SceneObject PingMode() =>
        TutorialExtensions.CreateBoxPingAtLocation(UI.BoxTarget, 0.95f, 1.1f, 7f).Upright();

    public void EnableArrows(bool enabled)
    {
        UI.LeftButton.FullyEnabled(enabled);
        UI.RightButton.FullyEnabled(enabled);
    }

    public SceneObject PingSelect()
    {
        UI.SelectButton.SetNavigationMode(NavigationMode.Automatic);
        return UI.SelectButton.CreateButtonPing();
    }

    /// <summary>
    /// A click on a card at the side brings it to the middle; a click on the middle card selects
    /// it. The latter asks the select button first, so switching that off blocks this way in as
    /// well.
    /// </summary>
    private void OnModeButtonClicked(GameModeBundle bundle)
    {
        int index = Array.IndexOf(bundles, bundle);
        if (index != SelectedIndex)
            ScrollIfFree(index);
        else if (UI.SelectButton.Interactable)
            SelectMode();
    }

    private void ScrollIfFree(int index)
    {
        if (UI.Scroll.ScrollEnabled)
            SetScrollPosition(index, immediate: false);
    }

    /// <summary>
    /// Matches whole words made of letters. "Mud Bogging" has two, so AsLogo gives
    /// "&lt;sub&gt;Mud&lt;/sub&gt;Bogging"; a single word gets no tag, and "4x4" doesn't count as a
    /// word.
    /// </summary>
    [GeneratedRegex(@"\b(\p{L})+\b")]
    private static partial Regex Word();
}
