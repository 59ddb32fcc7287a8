/*
 * Carries a part from the shop's buttons onto the truck. Buy and Install both pass through
 * AfterConfirming, which acts at once or keeps the deed until the player answers Yes. A completed
 * purchase locks the list, gives the truck a copy for each mount, renews the offers and then fits
 * the part by the same InstallPartAndUpdateMenu that owned parts use. EndPurchase frees the list
 * after a pause, unless installCancelSource was cancelled by a later purchase or by the end of the
 * phase.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// Buying, fitting and taking off.
public partial class UpgradePartMenu
{
    private const float PurchasePauseSeconds = 1f;

    private YesNoConfirmDialog? confirmDialog;
    private Action? onConfirmYes;
    private CancellationTokenSource? installCancelSource;

    /// <summary>
    /// The part must not be null: the null entry takes a part off and has nothing to buy.
    /// </summary>
    public virtual void Buy(PartData? part, int index) =>
        AfterConfirming(part, () => AsyncErrorHandling.WrapErrors(BuyPart(part!)));

    public virtual void Install(PartData? part, int index)
    {
        // OwnsPart has to accept the null of the entry that takes a part off, because the report
        // below reads the part's ids.
        if (truck.OwnsPart(part))
        {
            AfterConfirming(part, () => InstallPartAndUpdateMenu(part));
            return;
        }

        Bug.Breadcrumb(
            "UpgradePartMenu Install",
            new Dictionary<string, object?>
            {
                ["index"] = index,
                ["part id"] = part!.PartID,
                ["part truck id"] = part.TruckID,
                ["part info id"] = part.Info.Id,
            },
            Bug.BreadcrumbType.Log
        );
        Bug.Report(
            new InvalidOperationException("Tried to install a part not owned by the selected truck."),
            Bug.Severity.Warning
        );
    }

    public virtual void Yes(YesNoConfirmDialog sender)
    {
        // An answer from a dialog that was since replaced or dismissed must not run the current
        // deed.
        if (sender != confirmDialog)
            return;
        // DismissDialog clears the deed, so it is copied first. It then runs with no dialog
        // pending.
        var accepted = onConfirmYes;
        DismissDialog();
        accepted?.Invoke();
    }

    public virtual void No(YesNoConfirmDialog sender)
    {
        if (sender == confirmDialog)
            DismissDialog();
    }

    protected override void CompleteTransaction(IPurchasable product)
    {
        if (product is not PartData part)
            return;
        if (!EquipableTypes.Contains(part.GetType()))
            throw new InvalidOperationException($"A {part.GetType().Name} is not part of {PartCategory}.");
        upgradeMenu.LockScrollInput(true);
        // A second purchase within the pause stops the first one from freeing the list too early.
        installCancelSource?.Cancel();
        installCancelSource = new CancellationTokenSource();
        AsyncErrorHandling.WrapErrors(EndPurchase(installCancelSource.Token)); // first, so that the list comes free whatever happens

        ThemeSounds.Play(ThemeSounds.Buy);
        // The copies come before the new offers, which look up what the truck owns.
        truck.AddTwins(part, EquipableTypes);
        offers = MakeOffers();
        // The bought part may be for another mount than the listed one, so the listed mount's own
        // copy is fitted.
        InstallPartAndUpdateMenu(OwnedTwin(part, MainType));
    }

    /// <summary>Called a moment after a purchase.</summary>
    protected virtual void ItemPurchaseComplete() => upgradeMenu.LockScrollInput(false);

    /// <returns>
    /// The question to ask before other parts are lost that can't work with this one, or null when none are.
    /// </returns>
    private LanguageKey? CheckIfUserPromptRequired(PartData? part)
    {
        LanguageKey intercooler = "part_type_intercooler",
            turbocharger = "part_type_turbocharger";
        bool hasTurbo = truck.HasEquipped<TurbochargerData>();
        // A null part has no type, so those cases go by MainType. A blower bought for a truck with
        // a turbo raises a question; without the turbo it falls through to null and is fitted
        // unasked.
        return part switch
        {
            SuperchargerData when hasTurbo => new(
                "add_super_remove_turbo",
                new LanguageKey("part_type_" + part.PartTypeName())
            ),
            BlowerData or ExhaustData when hasTurbo => new(
                "change_na_part_remove_turbo",
                new LanguageKey("part_type_" + part.PartTypeName())
            ),
            TurbochargerData when truck.HasEquipped<SuperchargerData>() => new("add_turbo_remove_super"),
            null when MainType == typeof(IntercoolerData) => new(
                "remove_intercooler_remove_turbo",
                intercooler,
                turbocharger
            ),
            null when MainType == typeof(TurbochargerData) => new(
                "remove_intercooler_remove_turbo",
                turbocharger,
                intercooler
            ),
            _ => null,
        };
    }

    private void AfterConfirming(PartData? part, Action deed)
    {
        if (CheckIfUserPromptRequired(part) is not { } question)
        {
            deed();
            return;
        }

        // An unanswered question is dropped together with its deed, so that one at most is
        // pending.
        DismissDialog();
        confirmDialog = new YesNoConfirmDialog(question, this);
        onConfirmYes = deed;
        confirmDialog.Show();
    }

    private void DismissDialog()
    {
        confirmDialog.SafeDestroy();
        confirmDialog = null;
        onConfirmYes = null;
    }

    private async Task BuyPart(PartData part)
    {
        if (await Store.Purchase(part, truck))
            OnTransactionSuccess(part);
        else
            OnTransactionFailed(part);
        // The player may have left during the purchase, which destroys the menu. Otherwise it is
        // refreshed after success and failure alike.
        if (!upgradeMenu.IsDestroyed)
            upgradeMenu.ForceUpdate();
    }

    private async Task EndPurchase(CancellationToken token)
    {
        // Cancelling doesn't shorten the wait; the token is only checked after it.
        await Wait.RealSeconds(PurchasePauseSeconds);
        if (!token.IsCancellationRequested)
            ItemPurchaseComplete();
    }

    private void InstallPartAndUpdateMenu(PartData? part)
    {
        if (part is not null)
            truck.AddTwins(part, ModifyTypes); // a crate may have given it for one mount only
        // Each mount is changed and reported by itself. With front and rear in ModifyTypes that
        // makes two equips, each with the copy made for its mount.
        foreach (Type type in ModifyTypes)
            Analytics.RaiseTruckUpgraded(
                part is null ? truck.Unequip(type) : truck.Equip(OwnedTwin(part, type)!),
                profile
            );

        ThemeSounds.Play(ThemeSounds.Upgrade);
        // The listener saves the truck, so this must wait until all the mounts have changed.
        actions.OnInstallPart(part, truck);
        // Describe reads from the truck what is owned and fitted, so it must follow the changes
        // above.
        upgradeMenu.Update(offers.Describe(vehicle, decalCache), probeAnchor);
        upgradeMenu.SetScrollPosition(offers.IndexOf(part), immediate: true);
    }
}
