/*
 * Runs one painting session, from the first marker on the wheel to a purchase or a way back. The
 * public constructors meet in the one that takes a PaintUtility, which builds the menu, places the
 * markers and then creates the controller for the stick. Marker moves come back through
 * PaintColourChanged, where isPlacingMarker tells a pick from a marker that was merely put in
 * place. Buy leads through PayFor to CompleteTransaction, which applies the paint and ends with
 * Exit. Back restores the old paint and ends the phase, while Cancel restores it and stays.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Paints some parts. The truck shows each colour at once; the records get it only when it has been paid for.
/// </summary>
public class Paint : GaragePhase, ColorWheelMenu<PaintMenuUI>.IListener, PaintColorWheelController.IPaintTarget
{
    protected readonly PaintMenu paintMenu;
    protected readonly PaintUtility paintUtility;
    protected readonly Truck truck;
    protected readonly VehicleTruck vehicle;
    protected readonly PaintColorWheelController controller;

    private readonly IListener listener;
    /// <summary>
    /// True while code moves a marker without meaning a pick. PaintColourChanged then leaves the
    /// colours of the parts alone, but still updates the listener and the menu.
    /// </summary>
    private bool isPlacingMarker;

    /// <param name="parts">All of them must be <see cref="IChanelColorable"/>.</param>
    public Paint(
        PartData[] parts,
        Truck truck,
        VehicleTruck vehicle,
        Placement? probeAnchor,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : this(
            parts,
            new PaintUtility([.. parts.Cast<IChanelColorable>()], vehicle, vehicle.LevelOfDetail),
            truck,
            vehicle,
            probeAnchor,
            data,
            listener,
            owner
        ) { }

    /// <summary>
    /// Needs at least one panel, because the paint of the first is taken for the common coat.
    /// </summary>
    public Paint(
        BodyData[] panels,
        Truck truck,
        VehicleTruck vehicle,
        Placement? probeAnchor,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : this(
            panels,
            new PaintUtility(panels, panels[0].Paint, vehicle, vehicle.LevelOfDetail),
            truck,
            vehicle,
            probeAnchor,
            data,
            listener,
            owner
        ) { }

    public Paint(
        PartData[] parts,
        PaintUtility paintUtility,
        Truck truck,
        VehicleTruck vehicle,
        Placement? probeAnchor,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        Parts = parts;
        this.paintUtility = paintUtility;
        this.truck = truck;
        this.vehicle = vehicle;
        this.listener = listener;

        paintMenu = new PaintMenu(paintUtility, this, probeAnchor);
        paintMenu.EnableAlternateColor(paintUtility.AlternateColorEnabled);
        // The menu must be assigned by now, since the move and the callbacks it sets off use it.
        // Nothing reached from here may use the controller, which is created last.
        PlaceMarker(RestoreMarkers);
        paintMenu.SetActive(true);
        paintMenu.SetActiveOrb(0);
        controller = new PaintColorWheelController(enabled: true, this, data.ControlsSettings.MenuSensitivity);
    }

    public PartData[] Parts { get; }

    /// <summary>
    /// The marker of the main colour. Pro trucks come in a black that nobody has picked on the wheel.
    /// </summary>
    private Vector2 MainMarker =>
        paintUtility.GetMarkerPosition(0) is var picked && picked != Vector2.Zero ? picked : PaintMenu.MARKER_POS_BLACK;

    public override void OnShow() => ShowWheel(true);

    public override void OnHide() => ShowWheel(false);

    /// <summary>
    /// The phase owns all three, even a PaintUtility that was passed to the constructor.
    /// </summary>
    public override void OnDestroy()
    {
        base.OnDestroy();
        paintMenu.Destroy();
        controller.Destroy();
        paintUtility.Destroy();
    }

    // The click doesn't wait for the store, which may have something to say that must be answered.
    public void Buy() => AsyncErrorHandling.WrapErrors(TryPurchasePaint());

    /// <summary>
    /// Drops the picks without leaving the phase. The markers return with picks off in every mode,
    /// or the wheel's report would count as a new choice and paint over what was just restored.
    /// </summary>
    public void Cancel()
    {
        paintUtility.RestorePaint();
        paintUtility.ResetPaintType();
        paintMenu.EnableAlternateColor(paintUtility.AlternateColorEnabled);
        PlaceMarker(RestoreMarkers, picks: false);
        UpdatePaintMenuState();
    }

    public void PaintSwapped(int index)
    {
        paintMenu.SetActiveOrb(index);
        paintUtility.ColourIndex = index;
        paintMenu.EnableAlternateColor(paintUtility.AlternateColorEnabled);
        // MainMarker is read when the move runs, after ColourIndex has changed, so the wheel gets
        // the marker of the new area.
        PlaceMarker(() => paintMenu.SetPosition(MainMarker));
    }

    /// <summary>
    /// Whether there is a second colour is asked again after the cycle, because it can change with
    /// the type. Its marker is placed just when there is one.
    /// </summary>
    public void PaintTypeChanged()
    {
        paintUtility.CyclePaintTypes();
        paintMenu.EnableAlternateColor(paintUtility.AlternateColorEnabled);
        if (paintUtility.AlternateColorEnabled)
            PlacePearlMarker();
        UpdatePaintMenuState();
    }

    public void PaintColourChanged(Color color, Vector2 markerPosition, int markerIndex)
    {
        listener.OnPaintPositionChanged(markerPosition, markerIndex);
        if (!isPlacingMarker)
            paintUtility.ColourChanged(color, markerIndex, markerPosition, applyVisual: true);
        UpdatePaintMenuState();
    }

    public void OnMove(Vector2 delta) => paintMenu.SetPosition(paintMenu.GetMarkerPosition() + delta);

    public void OnAltMove(Vector2 delta) { }

    Task ColorWheelMenu<PaintMenuUI>.IListener.Back()
    {
        // Comes before End, so that the truck has its old colours again when the owner receives
        // the record.
        paintUtility.RestorePaint();
        End(new Back(Parts));
        return Task.CompletedTask;
    }

    /// <summary>
    /// Buy starts this without waiting for it. An override can put its own steps before the
    /// payment.
    /// </summary>
    protected virtual Task TryPurchasePaint()
    {
        EngineLog.Note("Calling Paint Base...");
        return PurchasePaint();
    }

    /// <summary>
    /// The price on the buy button. PurchasePaint builds its bundle from the same purchasables, so
    /// an override has to keep the two in step.
    /// </summary>
    protected virtual int GetTotalCost() => paintUtility.GetPurchasables().TotalCost();

    /// <summary>Switches the stick off while it pays, because what is paid for must be what is applied.</summary>
    protected Task PayFor(IPurchasable product)
    {
        controller.IsEnabled = false;
        return Purchase(product);
    }

    /// <summary>
    /// Undoes the lock from PayFor, so that the player can go on choosing. After a PaintBundle has
    /// been paid for, the phase ends instead.
    /// </summary>
    protected override void OnTransactionFailed(IPurchasable product) => controller.IsEnabled = true;

    protected override void CompleteTransaction(IPurchasable product)
    {
        // Another kind of product applies no paint and leaves the phase open.
        if (product is not PaintBundle)
            return;
        // Collected before the paint is applied, while the purchasables still describe what was
        // paid for. Three panels in one red count as one colour.
        Color[] colours = [.. paintUtility.GetPurchasables().Select(static paint => paint.Colour).Distinct()];
        Analytics.Raise(new FOZ.Analytics.Events.Paint(paintUtility.PaintNameKey, paintUtility.PaintCategory, colours));
        ApplyPurchasedPaint();
        End(new Exit(Parts));
    }

    protected void ApplyPurchasedPaint()
    {
        // Must come before the listener, which saves the truck and would otherwise store the old
        // colours. The achievement looks at the truck too, so it is checked last.
        paintUtility.ApplyPaint();
        UpdatePaintMenuState();
        listener.OnPaintPurchased(Parts, truck);
        Achievements.CheckCarRed(truck);
    }

    private Task PurchasePaint() => PayFor(new PaintBundle(paintUtility.GetPurchasables()));

    /// <summary>
    /// Menu and stick go together, so that the stick can't change a colour on a wheel that is
    /// hidden.
    /// </summary>
    private void ShowWheel(bool isShown)
    {
        paintMenu.SetActive(isShown);
        controller.IsEnabled = isShown;
    }

    // Running gear may come in many colours, and keeps them until the player picks one. Panels show a common coat from
    // the start.
    private void PlaceMarker(Action move) => PlaceMarker(move, picks: paintUtility.Mode != PaintMode.Colorable);

    /// <summary>
    /// The flag holds just while the move runs, so the wheel has to report the new position before
    /// the move returns.
    /// </summary>
    private void PlaceMarker(Action move, bool picks)
    {
        isPlacingMarker = !picks;
        move();
        isPlacingMarker = false;
    }

    private void RestoreMarkers() => paintMenu.RestorePositions([MainMarker, paintUtility.GetMarkerPosition(1)]);

    // A paint that never had a second colour gets its marker where the contrast is.
    private void PlacePearlMarker()
    {
        Vector2 stored = paintUtility.GetMarkerPosition(1);
        Color main = paintUtility.GetPaintColour(0, 0);
        // Weighs the channels by how bright they look, each from 0 to 1. Pure red gives 0.299 and
        // counts as dark, so the marker goes to white; pure yellow gives 0.299 + 0.587 = 0.886, so
        // it goes to black.
        bool isDark = 0.299f * main.r + 0.587f * main.g + 0.114f * main.b < 0.5f;
        // Zero means that no position was stored. This move runs outside PlaceMarker, so what the
        // wheel reports counts as a pick.
        paintMenu.SetPosition(
            stored != Vector2.Zero ? stored
                : isDark ? PaintMenu.MARKER_POS_WHITE
                : PaintMenu.MARKER_POS_BLACK,
            1
        );
        paintUtility.ColourChanged(paintUtility.GetPaintColour(0, 1), 1, stored, applyVisual: false);
    }

    private void UpdatePaintMenuState()
    {
        int area = paintUtility.ColourIndex;
        Material material = paintUtility.GetOrbMaterial(area);
        paintMenu.SetOrbMaterial(area, material);
        paintMenu.SetCentralOrbMaterial(material);
        paintMenu.CheckBrightness(paintUtility.GetPaintColour(area, 0));
        paintMenu.SetPaintName(paintUtility.PaintNameKey);
        // Below 1 there is nothing to pay for, so buying is switched off and not offered at a
        // price of zero.
        if (paintUtility.PaintCost < 1)
            paintMenu.DisableBuy();
        else
            paintMenu.UpdatePaintCost(GetTotalCost());
    }

    public interface IListener
    {
        /// <summary>Called when paint has been bought. The listener must save the truck.</summary>
        void OnPaintPurchased(PartData[] parts, Truck truck);

        /// <summary>
        /// Called for moves made by code as well, not just for the player's picks.
        /// </summary>
        void OnPaintPositionChanged(Vector2 markerPosition, int markerIndex);
    }

    /// <summary>
    /// Lets an owner get at the parts without asking whether the paint was bought.
    /// </summary>
    public abstract class PaintEndData(PartData[] parts) : PhaseData
    {
        public PartData[] Parts => parts;
    }

    /// <summary>The record of a phase in which the paint was bought.</summary>
    public sealed class Exit(PartData[] parts) : PaintEndData(parts);

    /// <summary>
    /// The record of leaving without a purchase, with the former paint already restored.
    /// </summary>
    public sealed class Back(PartData[] parts) : PaintEndData(parts);
}
