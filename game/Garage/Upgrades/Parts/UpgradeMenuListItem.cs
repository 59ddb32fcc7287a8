/*
 * Draws one shop entry: its model, price, comparison arrow, wear, tick and restriction. The model
 * is loaded through the render checker, while OnUpdate writes the labels from the settings. It
 * also compares them with the previous settings, so that a tile whose lock has just gone fades
 * from the dark shade to full colour in Unlock.
 */
using System.Collections;
using System.Threading;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One part on the shop's shelf. A locked one is a dark shape until it comes within reach.</summary>
public class UpgradeMenuListItem(UpgradeListItemSettings settings, Placement? probeAnchor)
    : MenuListItem<UpgradeMenuListItemUI, UpgradeListItemSettings>(settings, AssetPath)
{
    public const string AssetPath = "UI/Components/UpgradeMenuListItem";

    private const float UnlockSeconds = 1f;
    private static readonly Color lockedShade = new(0.22f, 0.22f, 0.22f);

    private UiModels Window => UI.DisplayPanel.GetComponentInParents<UiModels>(includeInactive: true)!;

    protected override IGameObjectLoader GetDisplayLoader(UpgradeListItemSettings settings) => settings.GetLoader();

    protected override void Load(UpgradeListItemSettings settings, CancellationToken token) =>
        LoadWhenDrawn(UI.renderChecker, settings, token);

    protected override void OnDisplayObjectLoaded(SceneObject obj) => MakeStill(obj, probeAnchor);

    protected override void OnUpdate(UpgradeListItemSettings settings, UpgradeListItemSettings? previousSettings)
    {
        // Only a change from locked to unlocked starts the fade. A tile that was never locked
        // keeps the colour it has.
        if (settings.IsLocked)
            Window.Color = lockedShade;
        else if (previousSettings is { IsLocked: true })
            UI.StartRoutine(Unlock());

        var price = new LanguageKey(
            null,
            settings.IsOwned ? "" : $" <sprite name=money>{Language.LocalizeNumber(settings.Price)} "
        );
        // The wrench tells the wear, so parts that can't wear use the hidden one.
        string wrench = settings.Resource.Part is IWearable ? ShopLayout.WrenchFor(settings.Wear) : "hidden";
        Set(UI.priceText, "upgrade_label", Upgrades.ArrowFor(settings.Comparison), price, wrench);
        overlay.ShowNone(settings.IsEmptyPart);
        UI.background.SetActive(settings.IsEquipped);

        // A locked tile doesn't show its restriction, even if it has one.
        bool isRestricted = settings.Restriction is not null && !settings.IsLocked;
        UI.restrictionLabelArea.SceneObject.SetActive(isRestricted);
        if (isRestricted)
            Set(UI.restrictionLabel, settings.Restriction!.Reason);
    }

    private IEnumerator Unlock()
    {
        // The lock can go before the model has loaded, so the fade waits for it, one frame at a
        // time.
        while (!displayItem.Exists())
            yield return null;
        overlay.Unlock();
        // At a share of 0.5 each channel is 0.22 + 0.78 * 0.5 = 0.61.
        yield return UITransitions.Run(UnlockSeconds, share =>
            Window.Color = Color.Lerp(lockedShade, Color.White, share)
        );
    }
}
