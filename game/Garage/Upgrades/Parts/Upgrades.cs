/*
 * Shows a list of parts with the price, state, wear and stat change of the selected one, and
 * passes clicks and list movement on to an IListener. When the list hovers over or focuses an
 * entry, Introduce refreshes the obstacle text and yields the entry's part for the listener. The
 * menu never fills in the details itself: that takes calls to UpdateInfo and to one of the
 * SetCurrent methods. They share equippedPartStat, which SetCurrentEquipped and
 * SetCurrentAsRemovePart replace and UpdateInfo compares with, so a new baseline only shows at the
 * next UpdateInfo.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The shop for one kind of part. It decides nothing: it shows what its phase says, and tells it what the player does.
/// </summary>
public class Upgrades : StoreListMenu<UpgradesUI>
{
    public const string AssetPath = "UI/Upgrades";

    private readonly IListener listener;
    private readonly ListEntries<UpgradeListItemSettings, UpgradeMenuListItem> entries;
    /// <summary>
    /// Null means that there is nothing to compare with; UpdateInfo then counts a part as an
    /// improvement.
    /// </summary>
    private PartStat? equippedPartStat;

    /// <param name="equippedPartStat">What the parts are compared with.</param>
    public Upgrades(
        UpgradeListItemSettings[] settings,
        PartStat? equippedPartStat,
        Placement? probeAnchor,
        IListener listener
    )
        : base(AssetPath)
    {
        this.equippedPartStat = equippedPartStat;
        this.listener = listener;
        entries = new(UI.Scroll, UI.ItemGroup);
        SetText(UI.BackButton, "menu_back");
        SetText(UI.buyButton, "menu_buy");
        SetText(UI.installButton, "menu_install");
        SetText(UI.repairButton, "menu_repair");
        Set(UI.ownText, "upgrades_owned");
        // Runs before the scroll handlers below are attached, so a focus event raised during this
        // call does not reach the listener.
        Update(settings, probeAnchor);

        UI.buyButton.Clicked += () => Act(listener.Buy);
        UI.installButton.Clicked += () => Act(listener.Install);
        UI.repairButton.Clicked += () => Act(listener.Repair);
        WireArrows();
        UI.Scroll.OnItemFocus += (_, index, oldIndex) => listener.FocusOnItem(Introduce(index), index, oldIndex);
        UI.Scroll.OnItemHover += (_, index, oldIndex) => listener.PreviewItem(Introduce(index), index, oldIndex);
        UI.Scroll.OnTransitionValueChanged += listener.TransitionValueChanged;
        // Starts with no state text and no action button, until a SetCurrent method chooses them.
        DisableAllModeText(withButtons: true);
    }

    /// <summary>
    /// An equal comparison falls to the default and gives "hidden". UpdateInfo hides the whole row
    /// in that case anyway.
    /// </summary>
    public static string ArrowFor(Comparison comparison) =>
        comparison switch
        {
            Comparison.Smaller => "downArrow",
            Comparison.Larger => "upArrow",
            _ => "hidden",
        };

    /// <summary>
    /// Shows other settings. The entries of parts that are still there are kept, and so is the selection.
    /// </summary>
    public void Update(UpgradeListItemSettings[] settings, Placement? probeAnchor) =>
        SetScrollPosition(entries.Show(settings, item => new UpgradeMenuListItem(item, probeAnchor)), immediate: true);

    public override Task Back() => listener.Back();

    /// <summary>
    /// With updateButtons false only the text changes, and the action buttons stay as they were.
    /// With it true, a part that is not purchasable still shows its buy button, but disabled.
    /// </summary>
    public void SetCurrentPurchaseable(bool purchasable, bool updateButtons)
    {
        ShowMode(UI.price, updateButtons);
        if (updateButtons)
            Offer(UI.buyButton, purchasable);
    }

    public void SetCurrentOwned(bool updateButtons)
    {
        ShowMode(UI.ownText, updateButtons);
        // SetCurrentAsRemovePart puts "menu_remove" on this same button, so the label has to be
        // set back here.
        SetText(UI.installButton, "menu_install");
        if (updateButtons)
            Offer(UI.installButton, enabled: true);
    }

    /// <param name="stat">What other parts are compared with from now on.</param>
    /// <param name="paintable">Not used.</param>
    public void SetCurrentEquipped(PartStat stat, bool paintable, bool repairable, bool updateButtons)
    {
        // Stored even when updateButtons is false, because the baseline for comparisons does not
        // depend on the buttons.
        equippedPartStat = stat;
        ShowMode(UI.equippedText, updateButtons);
        Set(UI.equippedText, "upgrades_installed");
        if (updateButtons)
            Offer(UI.repairButton, repairable);
    }

    /// <param name="canEquip">Whether there is a part to take off.</param>
    /// <param name="bareStat">If there is none, what other parts are compared with from now on.</param>
    public void SetCurrentAsRemovePart(bool canEquip, PartStat? bareStat = null)
    {
        // Clears everything first; then either the remove button or the "none installed" text
        // appears, not both.
        DisableAllModeText(withButtons: true);
        UI.equippedText.ShowWithParent(!canEquip);
        Set(UI.equippedText, "upgrades_none_installed");
        SetText(UI.installButton, "menu_remove");
        // While a part is fitted, it stays the baseline and bareStat is ignored. Only with nothing
        // fitted does bareStat take over, and a null there clears the baseline.
        if (canEquip)
            Offer(UI.installButton, enabled: true);
        else
            equippedPartStat = bareStat;
    }

    /// <param name="overridePartName">Replaces the part's type in the keys of its texts.</param>
    public void UpdateInfo(PartData part, PartStat displayStat, float wear, string? overridePartName)
    {
        // The same kind goes into the title key and the description key, so an override changes
        // both together. The part's own name key is not affected.
        string kind = overridePartName ?? part.PartTypeName();
        Set(UI.title, "part_type_" + kind);
        Set(UI.partName, part.Info.NameKey());
        Set(UI.description, part.Info.DescriptionKey(kind));
        Set(UI.price, "game_money", part.Price);

        // Without a baseline the change counts as Larger, which gives the up arrow and the good
        // colour.
        var change = equippedPartStat is null ? Comparison.Larger : displayStat.CompareShown(equippedPartStat);
        Set(
            UI.leftStatValue,
            "game_comparison",
            ArrowFor(change),
            displayStat.GetDeltaValueKey(equippedPartStat),
            displayStat.UnitKey()
        );
        // An equal value would get the good colour too, but the next statement hides the row when
        // nothing changes, as it does for a stat of type PartStat.None.
        UI.leftStatValue.Color = change == Comparison.Smaller ? UI.badColour : UI.goodColour;
        UI.leftStatValue.ShowWithParent(displayStat is not PartStat.None && change != Comparison.Equal);

        Set(UI.wear, ShopLayout.WearText(wear));
        // Higher wear is worse: 0.4 is still good, 0.55 is neutral, and 0.7 is already bad.
        UI.wear.Color =
            wear <= 0.4f ? UI.goodColour
            : wear < 0.7f ? UI.neutralColour
            : UI.badColour;
        // The text and colour are set for any part, but the row only shows for one that can wear.
        // This also brings the row back after the other UpdateInfo has hidden it.
        UI.wear.ShowWithParent(part is IWearable);
    }

    /// <summary>Describes the entry that stands for no part.</summary>
    public void UpdateInfo(string partTypeKey)
    {
        // There is no part to read from here, so the rows for wear and stat change are hidden;
        // otherwise they would keep the values of the entry shown before.
        Set(UI.title, "part_type_" + partTypeKey);
        Set(UI.partName, "upgrades_nothing");
        Set(UI.description, "part_not_attached", new LanguageKey("part_type_" + partTypeKey));
        UI.wear.ShowWithParent(false);
        UI.leftStatValue.ShowWithParent(false);
    }

    /// <summary>
    /// Changes the heading alone, from the type, without needing a part or touching the other
    /// details.
    /// </summary>
    internal void SetTitle(Type partType) => Set(UI.title, PartData.PartTypeLanguageKey(partType));

    public void EnableBack(bool enabled) => UI.BackButton.FullyEnabled(enabled);

    public void EnableInstall(bool enabled) => UI.installButton.FullyEnabled(enabled);

    public void EnableBuy(bool enabled) => UI.buyButton.FullyEnabled(enabled);

    public void EnableRepair(bool enabled) => UI.repairButton.FullyEnabled(enabled);

    public void EnableNavigation(bool enabled)
    {
        UI.LeftButton.FullyEnabled(enabled);
        UI.RightButton.FullyEnabled(enabled);
        UI.Scroll.Interactable = enabled;
    }

    /// <summary>
    /// Disables the buttons without hiding them, unlike DisableAllModeText, which deactivates their
    /// scene objects.
    /// </summary>
    public void DisableActionButtons()
    {
        EnableInstall(false);
        EnableBuy(false);
        EnableRepair(false);
    }

    /// <summary>
    /// Squaring makes the details fade faster than the value falls: 0.5 gives an alpha of 0.25,
    /// while 0 and 1 stay as they are.
    /// </summary>
    public void FadeLabel(float value) => UI.infoGroup.Alpha = value * value;

    public void ForceUpdate() => UI.Scroll.ForceUpdate();

    public SceneObject PingBuy() => UI.buyButton.CreateButtonPing();

    public SceneObject PingBack() => UI.BackButton.CreateButtonPing();

    public void HighlightBuy() => UI.buyButton.KeepLit();

    public void HighlightBack()
    {
        UI.BackButton.KeepLit();
        UI.BackButton.SetNavigationMode(NavigationMode.Automatic);
    }

    /// <summary>
    /// ShowMode and DisableAllModeText deactivate the button's scene object, so enabling alone
    /// would not bring it back. Call this after them, not before.
    /// </summary>
    private static void Offer(UiButton button, bool enabled)
    {
        button.SceneObject.SetActive(true);
        button.FullyEnabled(enabled);
    }

    // While the list moves, the buttons still speak of the part that it has left.
    private void Act(Action<PartData?, int> deed)
    {
        // A click during movement is dropped, not kept for later. The payload is null for the
        // entry that removes the fitted part.
        if (UI.Scroll.IsFocused)
            deed(entries.Selected.GetPayload<PartData>(), UI.Scroll.SelectedIndex);
    }

    /// <summary>
    /// Runs for hover as well as focus, so the obstacle text already follows the list while it
    /// moves.
    /// </summary>
    private PartData? Introduce(int index)
    {
        var settings = entries.Settings[index];
        // A lock takes precedence over a restriction, so an entry with both reads
        // "upgrades_locked". With neither, the key is null and the label is hidden.
        LanguageKey? obstacle = settings.IsLocked ? "upgrades_locked" : settings.Restriction?.Reason;
        UI.obstacle.SceneObject.SetActive(obstacle is not null);
        if (obstacle is not null)
            Set(UI.obstacle, obstacle);
        return settings.GetPayload<PartData>();
    }

    private void ShowMode(UiText text, bool withButtons)
    {
        DisableAllModeText(withButtons);
        text.ShowWithParent(true);
    }

    /// <summary>
    /// The three texts exclude each other, so they are all hidden before one is shown. The buttons
    /// are left alone unless withButtons is set.
    /// </summary>
    private void DisableAllModeText(bool withButtons)
    {
        foreach (var text in (ReadOnlySpan<UiText>)[UI.price, UI.ownText, UI.equippedText])
            text.ShowWithParent(false);
        if (!withButtons)
            return;
        foreach (var button in (ReadOnlySpan<UiButton>)[UI.installButton, UI.buyButton, UI.repairButton])
            button.SceneObject.SetActive(false);
    }

    /// <summary>In these calls, a null part stands for the entry that takes the fitted one off.</summary>
    public interface IListener
    {
        Task Back();

        void Buy(PartData? part, int index);

        void Install(PartData? part, int index);

        void Repair(PartData? part, int index);

        /// <summary>Called when the list passes a part.</summary>
        void PreviewItem(PartData? part, int index, int oldIndex);

        /// <summary>Called when the list has come to rest on a part.</summary>
        void FocusOnItem(PartData? part, int index, int oldIndex);

        void TransitionValueChanged(float value);
    }
}
