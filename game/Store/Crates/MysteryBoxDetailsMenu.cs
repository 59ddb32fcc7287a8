/*
 * Lets the player choose a kind of crate, look at its model and ask for it to be opened, while the
 * listener does the actual work. Fill makes a button for each crate, and each choice goes through
 * MoveTo, which shows the details and calls OnCrateSelected. The setters then tell the menu
 * whether the crate can be opened and what stands in the place of the timer. The constructor
 * selects nothing, so no crate is shown before the first call of MoveTo, SelectAirFreight or
 * Update.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The kinds of crate with how many the player has, and the selected one on a turntable.</summary>
public sealed class MysteryBoxDetailsMenu : GameMenu<MysteryBoxDetailsUI>
{
    public const string AssetPath = "UI/MysteryBoxDetailsMenu";
    public const string AirFreightKey = "mysterybox_airfreight";

    /// <summary>The folder of the crates' models, which are named like the crates' icons.</summary>
    public const string ModelFolder = "Crates/";

    private readonly IListener listener;
    /// <summary>
    /// In the order of the list on screen; MoveTo takes an index into it. Fill replaces it all, so
    /// an index from before is no longer valid.
    /// </summary>
    private readonly List<(CrateListItemSettings Settings, UiButton Button)> items = [];
    private CrateInfo? selected;
    /// <summary>
    /// What the open button depends on, kept so that a change of one can be weighed with the other
    /// two. isAdReady starts as true, so a required advert blocks the button only after
    /// SetAdsAvailable(false).
    /// </summary>
    private bool isOwned,
        isAdRequired,
        isAdReady = true;

    public MysteryBoxDetailsMenu(IEnumerable<CrateListItemSettings> settings, IListener listener, bool isSubbed)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        this.listener = listener;
        UI.backButton.onClickAsync += listener.Back;
        UI.openButton.onClickAsync += listener.OpenCrate;
        UI.extraCratesButton.Clicked += listener.ExtraCratesSelected;
        Set(UI.timerCaption, isSubbed ? "mysterybox_next_free_subscriber" : "mysterybox_next_free");
        Fill(settings);
        DisableAllContextButtons();
        ShowAdsPanel(false);
    }

    public interface IListener
    {
        Task Back();
        void ExtraCratesSelected();
        Task OpenCrate();
        void OnCrateSelected(CrateInfo crateType);
    }

    /// <summary>Selects a crate, and tells the listener.</summary>
    /// <param name="immediate">Makes no difference: the list is too short to glide.</param>
    public void MoveTo(int index, bool immediate)
    {
        // Brings any index into range: with three crates, 7 becomes 2, and the -1 of a search that
        // found nothing becomes 0, the first crate. There must be at least one crate, since
        // Math.Clamp throws when its upper limit is -1.
        CrateListItemSettings item = items[Math.Clamp(index, 0, items.Count - 1)].Settings;
        // Compares with the previous choice, so it has to come before selected is set. Choosing
        // the same crate again keeps its model, but still refreshes the texts and tells the
        // listener.
        if (!item.Crate.Equals(selected))
            ShowModel(item.Crate);
        selected = item.Crate;
        Set(UI.crateName, selected.NameKey);
        Set(UI.description, selected.NameKey + "_description");
        Set(UI.count, "mysterybox_count", item.CrateCount);
        listener.OnCrateSelected(selected);
    }

    /// <summary>Shows new settings. The selected crate stays selected, if it is still among them.</summary>
    public void Update(IEnumerable<CrateListItemSettings> settings)
    {
        // The new items must be in place before the search. If the selected crate is gone, or none
        // was selected yet, the first one is taken. MoveTo calls OnCrateSelected in each case, so
        // a listener that called Update from there would go round in circles.
        Fill(settings);
        MoveTo(items.FindIndex(item => item.Settings.Crate.Equals(selected)), immediate: true);
    }

    public void SetCrateAvailability(bool available) => UpdateOpenButton(ref isOwned, available);

    public void SetAdRequired(bool required) => UpdateOpenButton(ref isAdRequired, required);

    public void SetAdsAvailable(bool available) => UpdateOpenButton(ref isAdReady, available);

    public void ShowAdsPanel(bool shown) => UI.adsPanel.SceneObject.SetActive(shown);

    /// <summary>
    /// Hides the timer and the button to buy more. The open and back buttons are left as they are.
    /// </summary>
    public void DisableAllContextButtons() => EnableTimer(false);

    public void EnableMaxedOutTimer() => ShowInTimer("general_maxed_out");

    public void EnableWaitingTimer() => ShowInTimer("general_waiting");

    public void EnableUnavailableTimer() => ShowInTimer("general_unavailable_offline");

    /// <summary>The timer and the button to buy more share one place.</summary>
    public void EnableTimer(bool enabled)
    {
        UI.timerPanel.SceneObject.SetActive(enabled);
        UI.extraCratesButton.SceneObject.SetActive(false);
    }

    public void EnablePurchaseButton()
    {
        // Must come first, because it hides the purchase button as well. Where purchases aren't
        // allowed, both stay hidden.
        EnableTimer(false);
        UI.extraCratesButton.SceneObject.SetActive(Platform.Current.InAppPurchasesAllowed);
    }

    /// <summary>
    /// Uses the total hours, so that a wait of more than a day isn't cut short: 1 day, 2 hours, 3
    /// minutes and 4 seconds reads 26:03:04. Fractions of a second are dropped.
    /// </summary>
    public void UpdateTimer(TimeSpan left) =>
        ShowInTimer(
            new LanguageKey(
                null,
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}"
                )
            )
        );

    // For the tutorial.
    public void EnableBackButton(bool enabled) => UI.backButton.FullyEnabled(enabled);

    public void EnableExtraCratesButton(bool enabled) => UI.extraCratesButton.FullyEnabled(enabled);

    public void SelectAirFreight() => MoveTo(AirFreightIndex(), immediate: true);

    /// <summary>
    /// The air freight crate must be in the list. An index of -1 throws here, whereas
    /// SelectAirFreight would fall back to the first crate.
    /// </summary>
    public SceneObject PingTutorialCrate() =>
        items[AirFreightIndex()].Button.Rect.CreateBoxPingAtLocation(1f, 1.06f, 7f);

    public SceneObject PingOpen() => UI.openButton.Rect.CreateBoxPingAtLocation(1f, 1.08f, 7f);

    /// <summary>
    /// Sets the button without regard to the three conditions, and lasts only until one of their
    /// setters is called.
    /// </summary>
    public void ForceOpen(bool canOpen)
    {
        UI.openButton.FullyEnabled(canOpen);
        SetText(UI.openButton, canOpen ? "menu_open_crate" : "menu_unavailable");
    }

    private int AirFreightIndex() => items.FindIndex(item => item.Settings.Crate.Key == AirFreightKey);

    /// <summary>
    /// Takes the field by reference, so that the new value is stored before all three are weighed.
    /// An owned crate whose required advert isn't ready gives a disabled button with
    /// "menu_unavailable".
    /// </summary>
    private void UpdateOpenButton(ref bool condition, bool value)
    {
        condition = value;
        ForceOpen(isOwned && (!isAdRequired || isAdReady));
        // Has to follow ForceOpen, which sets a text of its own. Owning none is the more precise
        // reason, so it replaces "menu_unavailable".
        if (!isOwned)
            SetText(UI.openButton, "mysterybox_none");
    }

    private void ShowInTimer(LanguageKey text)
    {
        EnableTimer(true);
        Set(UI.timer, text);
    }

    private void Fill(IEnumerable<CrateListItemSettings> settings)
    {
        // The old buttons carry indices into the old list, so they have to go together with it.
        foreach (var (_, button) in items)
            EngineObject.Destroy(button.SceneObject);
        items.Clear();
        foreach (var (index, item) in settings.Index())
        {
            UiButton button = UI
                .list.Button(item.Crate.Key, Translate("mysterybox_count", item.CrateCount))
                .With(Icon.Crate)
                .Says(item.Crate.NameKey);
            button.Clicked += () => MoveTo(index, immediate: true);
            items.Add((item, button));
        }
    }

    private void ShowModel(CrateInfo crate)
    {
        EngineObject.Destroy(UI.model.DisplayItem);
        // A crate whose model can't be found gives null, which leaves the turntable empty while
        // the rest of the details still appear.
        SceneObject? model = Assets.Load<Template>(ModelFolder + crate.IconName)?.Make();
        model?.SetAllChildrenToLayer("UI");
        UI.model.DisplayItem = model;
    }
}
