/*
 * Offers the garages in a menu and sells the one after the current level. A choice in the menu
 * goes through SelectUpgrade to Purchase, and CompleteTransaction then tells the listener and ends
 * the phase. Leaving through Back ends it without a sale. Both results carry newTruckData along,
 * so that a truck waiting for room is not lost on either path.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Sells the next larger garage. A truck in the yard may be waiting for the room.</summary>
public class GarageUpgrade : GaragePhase, GarageUpgradeMenu.IListener
{
    private readonly GarageUpgradeMenu garageUpgradeMenu;
    private readonly TruckPurchaseYard.ILoadedTruckData? newTruckData;
    private readonly IListener listener;

    public GarageUpgrade(
        Placement? probeAnchor,
        TruckPurchaseYard.ILoadedTruckData? newTruckData,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        this.newTruckData = newTruckData;
        this.listener = listener;
        int level = profile.Garage.Info.Level;
        GarageInfo[] garages = [.. Info.ByType<GarageInfo>()];
        // At level 2, garages of level 1 and 2 are owned, level 3 is on offer, and level 4 and
        // above are locked, so levels cannot be skipped.
        var items = Array.ConvertAll(garages, garage => new GarageListItemSettings(
            new GarageData(garage),
            garage.UniqueName,
            garage.Level <= level ? DisplayState.Owned
                : garage.Level == level + 1 ? DisplayState.None
                : DisplayState.Locked,
            null
        ));
        garageUpgradeMenu = new GarageUpgradeMenu(items, probeAnchor, this);
        // ConvertAll keeps the order, so an index into garages is also an index into the menu's
        // items. The list starts at the current garage.
        garageUpgradeMenu.TrySelectIndex(Array.FindIndex(garages, garage => garage.Level == level));
        garageUpgradeMenu.SetActive(true);
    }

    public void FocusUpgrade(GarageListItemSettings settings) => garageUpgradeMenu.SetState(settings);

    /// <summary>
    /// Starts the purchase without awaiting it; WrapErrors takes the task, as nothing here could
    /// observe its failure.
    /// </summary>
    public void SelectUpgrade(GarageListItemSettings settings) =>
        AsyncErrorHandling.WrapErrors(Purchase(settings.GetPayload<GarageData>()!));

    public override void OnShow() => garageUpgradeMenu.SetActive(true);

    public override void OnHide() => garageUpgradeMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        garageUpgradeMenu.Destroy();
    }

    /// <summary>
    /// Implemented explicitly because the nested class Back already takes that name in this class.
    /// </summary>
    Task GarageUpgradeMenu.IListener.Back()
    {
        End(new Back(newTruckData));
        return Task.CompletedTask;
    }

    protected override void CompleteTransaction(IPurchasable product)
    {
        // Anything other than a garage is ignored and leaves the phase open.
        if (product is not GarageData garage)
            return;
        ThemeSounds.Play(ThemeSounds.Buy);
        // The listener hears of the garage before the phase ends, so its work comes ahead of
        // whatever follows on the result.
        listener.OnGarageUpgraded(garage);
        End(new PurchasedGarage(garage, newTruckData));
    }

    public interface IListener
    {
        /// <summary>
        /// Called when a garage was bought. The store has already put it into the profile, and saved that.
        /// </summary>
        void OnGarageUpgraded(GarageData garage);
    }

    public sealed class Back(TruckPurchaseYard.ILoadedTruckData? newTruckData) : PhaseData
    {
        public TruckPurchaseYard.ILoadedTruckData? NewTruckData => newTruckData;
    }

    /// <summary>
    /// The garage is the payload of the result; the waiting truck, which may be null, travels
    /// beside it.
    /// </summary>
    public sealed class PurchasedGarage(GarageData garage, TruckPurchaseYard.ILoadedTruckData? newTruckData)
        : PhaseData<GarageData>(garage)
    {
        public TruckPurchaseYard.ILoadedTruckData? NewTruckData => newTruckData;
    }
}
