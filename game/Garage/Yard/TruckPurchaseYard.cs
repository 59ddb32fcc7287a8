/*
 * Runs the phase in which the player looks through the trucks for sale. Each change of index goes
 * through SwitchTruck, which tells the listener, updates the price, clears the stand and builds
 * the new truck; DisplayTruck then puts it on show and allows buying. The index, the vehicle on
 * show and isPurchasing are shared with the code for buying, leaving and stock. While isPurchasing
 * is set the index must not move, since ShownTruck is looked up anew at every step of the
 * purchase.
 */
using System;
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Shows the trucks that are for sale, one at a time, and sells one of them.</summary>
public partial class TruckPurchaseYard
    : GaragePhase,
        TruckSelection.IListener,
        PurchaseYardNoSpaceMenu.IListener,
        NameTruck.IListener,
        TruckSwap.IListener,
        TruckRefreshPopup.IListener,
        IAdvertRewardAdListener
{
    protected readonly TruckSelection yardTrucksMenu;
    protected readonly TruckSwap truckSwapArrows;

    private readonly IListener listener;
    private readonly Truck[] purchasableTrucks;
    private readonly lint truckIndex;
    private readonly TruckRefreshPopup truckRefreshNotification;
    private readonly bool isTutorial,
        forceReloadGarageOnEnd,
        canShowTimer;
    private bool isBrowsing; // false while the player buys, or is in the options or at a question
    /// <summary>
    /// Null while a truck is being built and after the vehicle was handed over, so Buy does nothing
    /// then.
    /// </summary>
    private VehicleTruck? displayVehicle;
    private CancellationTokenSource? cancellationSource; // of the truck that is being built

    /// <param name="startPurchaseImmediately">Buys <paramref name="selectedTruckData"/> without another press.</param>
    /// <param name="selectedTruckData">The truck to begin with. Its object belongs to the yard from now on.</param>
    public TruckPurchaseYard(
        Truck[] purchasableTrucks,
        OfflineTimedEvent timedEvent,
        bool isTutorial,
        bool firstTimePurchase,
        bool startPurchaseImmediately,
        bool canExit,
        bool garageWasUpgraded,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner,
        ILoadedTruckData? selectedTruckData
    )
        : base(data, owner)
    {
        this.listener = listener;
        this.isTutorial = isTutorial;
        forceReloadGarageOnEnd = garageWasUpgraded;
        canShowTimer = !firstTimePurchase;
        // Puts the loaded truck's own record into the stock, so that the search for its index
        // below finds it.
        this.purchasableTrucks = selectedTruckData is null
            ? purchasableTrucks
            : WithLoadedTruck(purchasableTrucks, selectedTruckData.Data);
        truckIndex = new lint(
            0,
            this.purchasableTrucks.Length - 1,
            Math.Max(0, Array.IndexOf(this.purchasableTrucks, selectedTruckData?.Data))
        );
        displayVehicle = selectedTruckData?.Truck;

        yardTrucksMenu = new TruckSelection(
            this,
            this.purchasableTrucks,
            new BubbleSelect.BubbleStyling(tint: Colors.orange),
            profile.IsSubbed
        );
        truckSwapArrows = new TruckSwap(this);
        truckRefreshNotification = new TruckRefreshPopup(this);
        yardTrucksMenu.EnableBack(canExit);
        // Someone who can't go back and isn't in the tutorial has no garage to return to, so back
        // asks about quitting instead.
        isHome = !canExit && !isTutorial; // the tutorial has its own way out
        if (isHome)
            yardTrucksMenu.OfferExitAndOptions();
        yardTrucksMenu.EnableAdRefresh(!isTutorial && !firstTimePurchase && Adverts.CanShowRewardAd);
        truckSwapArrows.AnswerArrowKeys();
        // Needs the menu, the arrows and the refresh popup, so it comes after all three are made.
        ShowBrowsing(true);
        UpdateTimer(timedEvent);

        // A loaded truck is in the scene already and is only put on show; any other has to be
        // built.
        SwitchTruck(rebuildTruck: selectedTruckData is null);
        // Only a loaded truck can be bought at once, as one that is still being built would make
        // Buy return without effect.
        if (startPurchaseImmediately && selectedTruckData is not null)
            StartCoroutine(DelayImmediatePurchaseNextFrame());
    }

    private Truck ShownTruck => purchasableTrucks[truckIndex];

    public virtual void OnLeft() => Browse(truckIndex.Before());

    public virtual void OnRight() => Browse(truckIndex.After());

    public virtual void OnSelected(int index) => Browse(index);

    public override void OnShow()
    {
        // A truck that is paid for but not yet named must still get its name, so the dialog
        // returns instead of the shelf. Otherwise the truck is built anew, which also brings price
        // and affordability up to date.
        if (nameTruck is not null)
            nameTruck.Show();
        else
        {
            ShowBrowsing(true);
            SwitchTruck(rebuildTruck: true);
        }
    }

    public override void OnHide()
    {
        // Hides the menus but leaves the vehicle standing. The dialogs for room and name are kept,
        // while the question about quitting is destroyed and made again when needed.
        ShowBrowsing(false);
        noSpaceDialog?.SetActive(false);
        nameTruck?.SetActive(false);
        farewell.SafeDestroy();
    }

    public override void OnDestroy()
    {
        // Cancelled before the menu goes, so that the countdown has no reason to touch a destroyed
        // timer.
        countdownCancellation?.Cancel();
        base.OnDestroy();
        yardTrucksMenu.Destroy();
        noSpaceDialog.SafeDestroy();
        nameTruck.SafeDestroy();
        farewell.SafeDestroy();
        truckSwapArrows.Destroy();
        truckRefreshNotification.Destroy();
        // Stops a build that is still running and removes the vehicle, unless HandOverVehicle has
        // already passed it on.
        ClearStand();
    }

    /// <summary>
    /// The stock with a truck that was built earlier in the place of its entry, or before all others when it has none:
    /// what is shown, priced and bought must be one record.
    /// </summary>
    internal static Truck[] WithLoadedTruck(Truck[] stock, Truck loaded)
    {
        // A missing seed is left out of the search, because ReferenceEquals holds for two nulls
        // and would match the first entry without a seed.
        int place = loaded.Seed is null
            ? -1
            : Array.FindIndex(stock, truck => ReferenceEquals(truck.Seed, loaded.Seed));
        // Falls back to the first entry of the same kind of truck when no seed matches.
        if (place < 0)
            place = Array.FindIndex(stock, truck => truck.Info == loaded.Info);
        // With place 1 in a stock of three, entry 0, the loaded truck and entry 2 remain, still
        // three. With place -1 the loaded truck goes in front and there are four. The given array
        // isn't changed.
        return place < 0 ? [loaded, .. stock] : [.. stock[..place], loaded, .. stock[(place + 1)..]];
    }

    private static Placement GetSpawnTransform(Truck truck)
    {
        // The scene must contain a TruckYard, or reading its spawn fails.
        TruckYard yard = SceneObject.FindFirst<TruckYard>()!;
        return GameModeGarageBase.GetStoreTruckSpawnArea(truck) == TruckYard.Area.ProYard
            ? yard.ProYardSpawn
            : yard.BarnFindSpawn;
    }

    private void ShowBrowsing(bool shown)
    {
        isBrowsing = shown;
        yardTrucksMenu.SetActive(shown);
        truckSwapArrows.SetActive(shown);
        // Makes up for a renewal that came while the player was busy, when OnStockRenewed held the
        // popup back.
        if (shown && isStockRenewed)
            truckRefreshNotification.Show();
    }

    private void Browse(int index)
    {
        // Moving on during a purchase would make ShownTruck a different truck from the one being
        // paid for.
        if (isPurchasing)
            return;
        truckIndex.Value = index;
        SwitchTruck(rebuildTruck: true);
    }

    /// <summary>
    /// Brings the menu, the listener and the stand in line with the current index. Without a
    /// rebuild, displayVehicle must already hold the vehicle of that truck.
    /// </summary>
    private void SwitchTruck(bool rebuildTruck)
    {
        Truck truck = ShownTruck;
        Bug.Breadcrumb(
            "Purchase Yard Truck Selection Changed",
            "index",
            truckIndex.Value.ToString(CultureInfo.InvariantCulture),
            "rebuildTruck",
            rebuildTruck.ToString(),
            "truckID",
            truck.TruckID.ToString(CultureInfo.InvariantCulture),
            "truckType",
            truck.TruckType.ToString()
        );
        listener.OnSelectionChanged(truck, truckIndex, purchasableTrucks.Length);
        yardTrucksMenu.SetTruckIndex(truckIndex);
        yardTrucksMenu.SetTruckPrice(truck.Price);
        // Cash equal to the price is enough.
        yardTrucksMenu.SetAffordable(truck.Price <= profile.Cash);
        if (!rebuildTruck)
        {
            DisplayTruck(displayVehicle!);
            return;
        }

        // Cancels the build of the truck before, which must happen before cancellationSource is
        // replaced, or that build could no longer be stopped.
        ClearStand();
        yardTrucksMenu.EnableLoadingIcon(true);
        // Stays off until DisplayTruck, so that no truck can be bought before it is seen.
        yardTrucksMenu.EnableBuy(false);
        cancellationSource = new CancellationTokenSource();
        Placement spawn = GetSpawnTransform(truck);
        AsyncErrorHandling.WrapErrors(CreateTruck(truck, spawn.Position, spawn.Forward, cancellationSource.Token));
    }

    private void ClearStand()
    {
        // Cancelling is harmless when the build has finished; if it hasn't, CreateTruck sees the
        // token and disposes of its own vehicle.
        cancellationSource?.Cancel();
        cancellationSource = null;
        if (displayVehicle.Exists())
            displayVehicle.Destroy();
        displayVehicle = null;
    }

    private async Task CreateTruck(Truck truck, Vector3 position, Vector3 forward, CancellationToken token)
    {
        VehicleTruck vehicle = await VehicleTruck.Create(
            truck,
            Settings.QualitySettings,
            Settings.Audio,
            GameModeGarageBase.ParkedTruck,
            position,
            forward,
            token,
            Async.Priority.Normal
        );
        // The player may have moved on while the truck was built. This method then holds the only
        // reference that the yard has to the vehicle, so it must destroy it here; showing it would
        // put the wrong truck on the stand.
        if (token.IsCancellationRequested)
            vehicle.Destroy();
        else
            DisplayTruck(vehicle);
    }

    private void DisplayTruck(VehicleTruck vehicle)
    {
        displayVehicle = vehicle;
        yardTrucksMenu.EnableBuy(true);
        yardTrucksMenu.EnableLoadingIcon(false);
        vehicle.SceneObject.SetActive(true);
        // ShownTruck still belongs to this vehicle, because each change of index goes on to cancel
        // the build before it.
        listener.OnShowLoadedTruck(vehicle, ShownTruck, truckIndex, purchasableTrucks.Length);
    }

    private IEnumerator DelayImmediatePurchaseNextFrame()
    {
        // Set for one frame to keep the player from browsing away from the truck. It has to be
        // cleared before Buy, which returns at once while it is set.
        isPurchasing = true;
        yield return null;
        isPurchasing = false;
        Buy();
    }
}
