/*
 * Runs the parts shop as a tutorial step built around one purchase. The constructor shuts the ways
 * out and queues three notes and a request to buy. The request sets isBuyingAsked, scrolls to the
 * part and points at the buy button. After the purchase, the action buttons are shut and the way
 * back is opened and pointed at.
 */
using EngineLayer;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>Explains the shop, and makes the player buy a first part there.</summary>
public class RaditatorSelect : UpgradePartMenu, SkipTutorialMenu.IListener
{
    /// <summary>
    /// Positions in the list, counted from 0, so the list needs at least 8 entries.
    /// </summary>
    private const int BetterEntry = 1,
        LockedEntry = 7;

    private readonly TutorialGuide guide = new();
    /// <summary>
    /// True from the request until Buy is accepted; otherwise the action buttons stay shut and Buy
    /// does nothing. It is already false while the base constructor runs, so FocusOnItem can rely
    /// on it there.
    /// </summary>
    private bool isBuyingAsked;

    protected override ICompanion Companion => guide;

    public RaditatorSelect(
        Truck truck,
        VehicleTruck vehicle,
        Seed variantSeed,
        Placement? probeAnchor,
        DecalTextureCache decalTextureCache,
        IPhaseData data,
        IListener actions,
        IPhaseOwner owner
    )
        : base(
            truck,
            vehicle,
            Info.ByKey<EnginePartCategoryInfo>(EngineCategoryRadiator.CategoryKey),
            truck.Radiator!,
            [typeof(RadiatorData)],
            variantSeed,
            probeAnchor,
            decalTextureCache,
            data,
            actions,
            owner
        )
    {
        upgradeMenu.EnableBack(false);
        upgradeMenu.DisableActionButtons();
        upgradeMenu.EnableNavigation(false);
        upgradeMenu.ScrollIgnoreInput(true);
        guide.Explain("tutorial_parts_explanation_1", Right, Mini, 1.5f);
        guide.Explain("tutorial_parts_explanation_2", Right, Mini, 1f);
        guide.Explain("tutorial_parts_explanation_3", Right, Mini, 1f, FocusOnLocked);
        guide.Ask("tutorial_parts_buy_prompt", Right, Mini, FocusOnPart);
        guide.NextDialog();
    }

    public override void FocusOnItem(PartData? part, int index, int oldIndex)
    {
        base.FocusOnItem(part, index, oldIndex);
        if (!isBuyingAsked)
            upgradeMenu?.DisableActionButtons(); // also called while the base is being made
    }

    public override void Buy(PartData? part, int index)
    {
        if (!isBuyingAsked)
            return;
        TutorialGuide.ChipIn(profile, part!.Price);
        // Cleared before the purchase, so a second press during it does nothing.
        isBuyingAsked = false;
        base.Buy(part, index);
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    protected override void ItemPurchaseComplete()
    {
        guide.NextDialog();
        guide.Ping(upgradeMenu.PingBack());
        upgradeMenu.HighlightBack();
        upgradeMenu.DisableActionButtons();
        upgradeMenu.EnableBack(true);
        upgradeMenu.LockScrollInput(true);
    }

    private void FocusOnLocked() => upgradeMenu.SetScrollPosition(LockedEntry, immediate: false);

    private void FocusOnPart()
    {
        // Set before scrolling, because the scroll brings on FocusOnItem, which would otherwise
        // disable the buy button again.
        isBuyingAsked = true;
        upgradeMenu.SetScrollPosition(BetterEntry, immediate: false);
        guide.Ping(upgradeMenu.PingBuy());
        upgradeMenu.HighlightBuy();
    }
}
