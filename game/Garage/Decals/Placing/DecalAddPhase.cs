/*
 * Connects the decal menu with the painter for as long as one decal is being placed. Presses in
 * the menu arrive here, are handed to the painter, and the painter's state is then read back to
 * refresh the buttons. Buy leads through CompleteTransaction to CompleteBuyAndEnd, where the
 * painter inserts the decal, calls back SaveDecals and bakes. The phase then ends with Placed, or
 * with Cancel if the player gives up.
 */
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Lets the player place one decal and pay for it: a new one, or one that was taken off the truck to be edited. Until
/// then the truck keeps what it had.
/// </summary>
public partial class DecalAddPhase
    : GaragePhase,
        DecalBuyMenu.IDecalBuyListener,
        MaxDecalPopup.IListener,
        DecalPainterAdd.IAddListener
{
    protected readonly DecalBuyMenu decalMenu;
    protected readonly DecalPainterAdd painter;

    private readonly bool isNewDecal,
        decalPurchased;
    private readonly IListener listener;
    private readonly DecalData selectedDecalData;
    private readonly Truck truck;
    private readonly VehicleTruck vehicleTruck;
    private readonly int layerToInsert,
        maxDecalCount;
    private readonly CameraDirector cameraDirector;
    /// <summary>
    /// Made when the limit is first met, then shown again.
    /// </summary>
    private MaxDecalPopup? limitPopup;

    /// <param name="decalCollectionData">
    /// The truck's own decals for a new one; otherwise a copy without the one that is edited.
    /// </param>
    /// <param name="decalPurchased">Whether the decal costs nothing.</param>
    public DecalAddPhase(
        VehicleTruck vehicleTruck,
        Collider decalCollider,
        DecalCollectionData decalCollectionData,
        CameraMenuOrbit camera,
        CameraDirector cameraDirector,
        CameraController controller,
        DecalCameraRestrictorEntity cameraRestrictor,
        DecalPlacement selectedDecal,
        bool decalPurchased,
        bool isNewDecal,
        int maxDecalsAllowed,
        Truck truck,
        IPhaseData data,
        bool invertYAxis,
        IListener listener,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        this.truck = truck;
        this.vehicleTruck = vehicleTruck;
        this.listener = listener;
        this.cameraDirector = cameraDirector;
        this.decalPurchased = decalPurchased;
        this.isNewDecal = isNewDecal;
        // Must be read before the painter is made, which replaces a layer of -1 with the number of
        // decals.
        layerToInsert = selectedDecal.Layer;
        maxDecalCount = maxDecalsAllowed;
        selectedDecalData = new DecalData(selectedDecal.Info);
        shouldForceSolidMode = selectedDecal.Info.DefaultSolidMode;

        // Made before the painter, as OnCameraModeChanged uses the menu.
        decalMenu = new DecalBuyMenu(selectedDecal, decalPurchased, this);

        // The touch controllers serve mouse, keys and pad as well, and a computer may have a touch screen.
        painter = new DecalPainterAdd(
            vehicleTruck,
            decalCollider,
            decalCollectionData,
            selectedDecal,
            isNewDecal,
            camera,
            cameraDirector,
            controller,
            cameraRestrictor,
            ControlType.Touch,
            invertYAxis,
            this
        );
        // Makes up for the calls that were ignored while the painter was being made.
        OnCameraModeChanged(painter.CameraMode);
        decalMenu.SetPaintColour(selectedDecal.Color);
        decalMenu.EnableBuy(true);
        decalMenu.SetActive(true);
        RefreshGestureButtons();
        RefreshLayer();
    }

    public void Move() => SetMode(GestureMode.Move);

    public void Rotate() => SetMode(GestureMode.Rotate);

    public void RotateStepped() => SetMode(GestureMode.RotateStepped);

    public void Scale() => SetMode(GestureMode.Scale);

    /// <summary>
    /// Changes the decal and its projector at once, without a bake.
    /// </summary>
    public void Flip() => painter.ToggleFlip(!painter.DecalIsFlipped);

    public void Mirror() => painter.ToggleMirrorMode();

    public void LayerUp() => ChangeLayer(painter.LayerUp(CancellationToken.None));

    public void LayerDown() => ChangeLayer(painter.LayerDown(CancellationToken.None));

    public void OnInputDeviceClassChanged() => RefreshGestureButtons();

    public void Camera()
    {
        decalMenu.SetViewDirection(Direction.None);
        SetMode(GestureMode.Camera);
    }

    public void CameraAlignment()
    {
        painter.MoveToNextOrthographicView(skipTransition: false);
        // Asked for after the move, so that the menu shows the new view.
        decalMenu.SetViewDirection(painter.OrthoDirection);
        RefreshGestureButtons();
    }

    public void OnCameraModeChanged(DecalCameraMode mode)
    {
        if (painter == null)
            return; // the painter also calls this while it is being made
        bool isOrthographic = mode == DecalCameraMode.Orthographic;
        listener.OnCameraModeChanged(mode);
        cameraDirector.ToggleDepthOfFieldOrtho(isOrthographic);
        decalMenu.SetViewDirection(isOrthographic ? painter.OrthoDirection : Direction.None);
    }

    public void SaveDecals(DecalCollectionData decals)
    {
        // The painter calls this before it bakes. For an edited decal, this is where the copied
        // collection replaces the truck's own.
        truck.DecalData = decals;
        listener.OnDecalPurchased(truck);
    }

    /// <summary>
    /// Gives back the input that Buy took away, so the player can go on placing the decal or
    /// cancel.
    /// </summary>
    public void OnContinue(PopupDialog sender)
    {
        painter.AllowControllerInput(true);
        sender.Hide();
    }

    public override void OnShow()
    {
        painter.AllowControllerInput(true);
        painter.SetActive(true);
        decalMenu.SetActive(true);
    }

    /// <summary>
    /// An open colour wheel is destroyed rather than hidden, so OnShow brings back the tools.
    /// </summary>
    public override void OnHide()
    {
        painter.SetActive(false);
        decalMenu.SetActive(false);
        DestroyColourMenu();
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (painter != null)
            painter.OnQUI();
    }

    /// <summary>
    /// The bundle is unloaded last, together with all objects loaded from it, when the painter and
    /// the menus that may show them are gone. Exit also cancels a first bake that is still running.
    /// </summary>
    public override void OnDestroy()
    {
        listener.SetAllVehiclesEnabled();
        painter.Exit();
        base.OnDestroy();
        decalMenu.Destroy();
        limitPopup.SafeDestroy();
        DestroyColourMenu();
        Assets.UnloadBundle(GameAssetBundles.Decals, unloadAllLoadedObject: true);
    }

    /// <summary>
    /// Input stays off from here on. It returns through OnContinue if the limit is reached, or
    /// through OnTransactionFailed if the payment fails.
    /// </summary>
    void DecalBuyMenu.IDecalBuyListener.Buy()
    {
        cameraDirector.ToggleDepthOfFieldOrtho(false);
        painter.AllowControllerInput(false);
        // Only a new decal adds to the number. With a limit of 20, a truck with 20 decals gets the
        // popup and one with 19 does not. Without decal data the comparison with null is false,
        // and the purchase goes on.
        if (isNewDecal && truck.DecalData?.Decals.Count >= maxDecalCount)
            (limitPopup ??= new MaxDecalPopup("popup_max_decals", "menu_continue", this)).Show();
        else if (decalPurchased)
            CompleteTransaction(selectedDecalData);
        else
            AsyncErrorHandling.WrapErrors(Purchase(selectedDecalData));
    }

    async Task DecalBuyMenu.IDecalBuyListener.Cancel()
    {
        cameraDirector.ToggleDepthOfFieldOrtho(false);
        // Both buttons are off during the bake, so that neither can start a second ending.
        decalMenu.EnableCancel(false);
        decalMenu.EnableBuy(false);
        await vehicleTruck.BuildAndApplyDecals(
            null,
            saveDecalsToTruck: false,
            CancellationToken.None,
            Async.Priority.Background
        );
        // Passes on the layer from the start of the phase, even if the player has moved the decal
        // since.
        End(new Cancel(layerToInsert, isNewDecal));
    }

    /// <summary>
    /// A free decal comes here straight from Buy. The interface is disabled until the bake is over
    /// and the phase has ended, so nothing can be pressed in between.
    /// </summary>
    protected override void CompleteTransaction(IPurchasable product)
    {
        if (product is DecalData)
            UiEvents.Current.DisableUntilTaskCompletes(CompleteBuyAndEnd());
    }

    protected override void OnTransactionFailed(IPurchasable product) => painter.AllowControllerInput(true);

    /// <summary>
    /// Statistics, the achievement and the event follow only after the bake. An edited decal is
    /// counted as well as a new one.
    /// </summary>
    private async Task CompleteBuyAndEnd()
    {
        await painter.PerformBuy();
        profile.Statistics.AddAppliedDecal();
        database.SaveStatistics();
        Achievements.CheckMasterEliteStickerer(profile.Statistics.DecalsApplied);
        Analytics.Raise(new DecalPlaced(painter.CurrentDecal));
        End(new Placed(layerToInsert, isNewDecal));
    }

    private void SetMode(GestureMode mode)
    {
        painter.EnableMode(mode);
        RefreshGestureButtons();
        // The painter may not have the orbit camera available, and then the camera button must not
        // stay selected.
        if (!painter.OrbitCameraIsAvailable)
            decalMenu.ForceDeselectCameraButton();
    }

    /// <summary>
    /// The menu can be refreshed without waiting for the task: the painter sets the new layer
    /// before its first await, and only the mask comes later. A move beyond the top or bottom
    /// leaves the layer as it was.
    /// </summary>
    private void ChangeLayer(Task move)
    {
        AsyncErrorHandling.WrapErrors(move);
        RefreshLayer();
    }

    /// <summary>
    /// The count leaves out the decal being placed, so with three others its layer runs from 0 to
    /// 3.
    /// </summary>
    private void RefreshLayer() => decalMenu.SetLayer(painter.CurrentDecal.Layer, painter.GetDecalCount());

    private void RefreshGestureButtons() =>
        decalMenu.UpdateGestureButtons(painter.GestureMode, painter.OrbitCameraIsAvailable);

    public interface IListener
    {
        /// <summary>Called when the truck's decals have changed. The listener must save them.</summary>
        void OnDecalPurchased(Truck truck);

        void OnCameraModeChanged(DecalCameraMode mode);
        void SetAllVehiclesEnabled();
    }

    /// <param name="layer">The layer that the decal had when the phase began, or -1 for a new one.</param>
    public abstract class EndDecalAddData(int layer, bool isNewDecal) : ReturnData<int>(layer)
    {
        public bool IsNewDecal => isNewDecal;
    }

    public sealed class Cancel(int layer, bool isNewDecal) : EndDecalAddData(layer, isNewDecal);

    public sealed class Placed(int layer, bool isNewDecal) : EndDecalAddData(layer, isNewDecal);
}
