/*
 * Lets the player tune the adjustable settings of the fitted parts. The menu reports a selection
 * through SelectAdjustable, which sets current; the value methods then act on current through
 * Change. Change alters the setting, starts the matching update of the vehicle and tells the
 * listener, which has to save. Close reports the settings whose values differ from those at the
 * start.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Tunes the fitted parts. Each step is saved, and seen on the truck, at once.</summary>
public class GarageAdjustments : TruckPartModifier, AdjustableMenu.IListener
{
    private const float SettlingSeconds = 0.75f;

    private readonly IListener actions;
    private readonly VehicleTruck vehicle;
    /// <summary>
    /// Has the same order as the menu's items. Sorting by type name keeps that order independent of
    /// how the truck lists its settings, which matters because the profile remembers the selection
    /// by index.
    /// </summary>
    private readonly List<Adjustable> adjustables;
    private readonly AdjustableMenu adjustableMenu;
    private Adjustable current = null!; // the menu selects one as it is made

    public GarageAdjustments(
        Truck truck,
        VehicleTruck vehicle,
        Placement? probeAnchor,
        IPhaseData data,
        IListener actions,
        IPhaseOwner owner
    )
        : base(truck, data, owner)
    {
        this.actions = actions;
        this.vehicle = vehicle;
        adjustables =
        [
            .. truck
                .GetEquippedAdjustables()
                .OrderBy(static pair => pair.Key.GetType().Name, StringComparer.Ordinal)
                .Select(static pair => new Adjustable(pair.Key, pair.Value, pair.Value.GetValue())),
        ];
        CategoryListItemSettings[] items =
        [
            .. adjustables.Select(each => AdjustableMenu.Describe(truck, each.adjustable)),
        ];
        // The menu selects an entry inside its constructor and so calls SelectAdjustable before
        // this field is assigned. That method must therefore not use adjustableMenu, and the
        // fields it does use have to be set above.
        adjustableMenu = new AdjustableMenu(items, probeAnchor, profile.LastAdjustmentIndex, this);
        adjustableMenu.SetActive(true);
    }

    public void SelectAdjustable(IAdjustable selected, int menuIndex)
    {
        profile.LastAdjustmentIndex = menuIndex;
        // Finds the entry by identity, since the menu hands back the very object that it was given
        // as payload.
        current = adjustables.Find(each => ReferenceEquals(each.adjustable, selected))!;
        vehicle.TransparentForType(selected.AffectedPartType);

        // How high the truck stands is only seen from some way off.
        actions.OnShowPart(
            selected is SuspensionHeightAdjustable ? current.part : truck.Equipped(selected.AffectedPartType)!,
            transparentParts: false
        );
    }

    public void IncrementValue() => Change(current.adjustable.IncrementValue);

    public void DecrementValue() => Change(current.adjustable.DecrementValue);

    public void Default() => Change(current.adjustable.Reset);

    public async Task Back()
    {
        // The phase does not end while the vehicle is being rebuilt. The menu may be destroyed
        // during the wait, so that is checked before ending.
        await Wait.Until(() => !vehicle.IsRebuilding);
        if (!adjustableMenu.IsDestroyed)
            End(new Done());
    }

    public override void OnShow() => adjustableMenu.SetActive(true);

    public override void OnHide() => adjustableMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        adjustableMenu.Destroy();
    }

    protected override void Close()
    {
        // Compares with the values captured in the constructor, so a setting moved from 0.5 to 0.7
        // and back to 0.5 is not reported.
        var changed = adjustables.Where(static each => each.adjustable.GetValue() != each.initialValue);
        Analytics.RaiseTruckAdjustments(
            changed.Select(static each => KeyValuePair.Create(each.part, each.adjustable)),
            profile
        );
    }

    /// <summary>
    /// The value must change first, because the visuals are built from it. The update is not
    /// awaited, so the listener can save without waiting for a frame to be rebuilt.
    /// </summary>
    private void Change(Action change)
    {
        change();
        AsyncErrorHandling.WrapErrors(UpdateVisuals(current));
        actions.OnPartAdjusted(current.part);
    }

    /// <summary>
    /// Takes the changed setting as a parameter because current may move on to another one during
    /// the awaits.
    /// </summary>
    private async Task UpdateVisuals(Adjustable changed)
    {
        switch (changed.part)
        {
            // Has to stand before the general chassis case, which would otherwise catch the
            // suspension height and rebuild the whole frame for it.
            case ChassisData when changed.adjustable is SuspensionHeightAdjustable:
                vehicle.ReadjustSuspension(fullRebuild: false);
                vehicle.WaitForRigidbodyRestingPositions(SettlingSeconds);
                break;
            case ChassisData chassis:
                // Only another record than the one it has makes the vehicle build the frame anew.
                await vehicle.SetPartData(
                    chassis.GetType(),
                    chassis.Duplicate(),
                    shouldRebuild: true,
                    CancellationToken.None,
                    Async.Priority.Background
                );
                // The duplicate only served to trigger the rebuild. This gives the vehicle the
                // truck's own chassis record again, without building a second time.
                await vehicle.SetPartData(
                    typeof(ChassisData),
                    truck.Chassis,
                    shouldRebuild: false,
                    CancellationToken.None,
                    Async.Priority.Background
                );
                break;
            case SuspensionData:
                vehicle.ReadjustSuspension(fullRebuild: false);
                break;
            case TyreData:
                vehicle.ReadjustWheels();
                break;
        }

        // Applied again after the update, for the setting that is selected now, which need not be
        // the one that was changed. Skipped once the menu is gone.
        if (!adjustableMenu.IsDestroyed)
            vehicle.TransparentForType(current.adjustable.AffectedPartType);
    }

    public interface IListener : UpgradesPartCategorySelection.IListener
    {
        /// <summary>Called when a part was adjusted. The listener must save it.</summary>
        void OnPartAdjusted(PartData part);
    }

    public sealed class Done : PhaseData;

    /// <summary>
    /// Ties a setting to the part it belongs to and to its value when the phase began, which Close
    /// needs.
    /// </summary>
    private sealed record Adjustable(PartData part, IAdjustable adjustable, float initialValue);
}
