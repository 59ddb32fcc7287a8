/*
 * Exchanges the truck's shown parts for the equipped ones and brings whatever depends on them up
 * to date. ApplyModifiedParts compares the two sets, and RebuildModifiedParts records the
 * differences in partDatas and starts the rebuild by part type. The overrides then act on the
 * results: they drop references to replaced entities, refit the chassis, wheels and panels, renew
 * the effects and hand the drivetrain its new figures.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

// Keeps physics and effects in step with the parts while they are exchanged.
public sealed partial class VehicleTruck
{
    /// <summary>Shows the parts that a truck has equipped now, building only those that differ.</summary>
    /// <param name="fullRebuild">Has no effect: only what differs is ever built.</param>
    /// <returns>Whether anything was built.</returns>
    public Task<bool> ApplyModifiedParts(
        Truck baseTruck,
        CancellationToken token,
        Async.Priority priority,
        bool fullRebuild = false
    )
    {
        // Taken at once: the truck may have changed again before it is this request's turn.
        ModifiedPart[] wanted =
        [
            .. GarageConstants.AllEquipableParts.Select(type => new ModifiedPart(type, baseTruck.Equipped(type))),
        ];
        return DoRebuild(
            async () =>
            {
                // The comparison runs inside the delegate, against what partDatas holds when this
                // request's turn comes, since an earlier request may have changed it.
                var modifications = new List<ModifiedPart>();
                foreach (var equipped in wanted)
                {
                    PartData? shown = partDatas[equipped.type];
                    // The same id is not enough: parts that share it but are not equal are rebuilt
                    // too. A slot that is empty on both sides counts as unchanged.
                    if (shown?.PartID != equipped.part?.PartID || !Equals(shown, equipped.part))
                        modifications.Add(equipped);
                    else if (engineCombined && combineTypes.Contains(equipped.type))
                        modifications.Add(new ModifiedPart(equipped.type, shown));
                }
                if (modifications.Count > 0)
                    await RebuildModifiedParts(modifications, token, priority);
                return modifications.Count > 0;
            },
            priority
        );
    }

    protected override async Task OnPreVisualRebuild(
        IEnumerable<EntityModification> modifications,
        Async.Priority priority
    )
    {
        await base.OnPreVisualRebuild(modifications, priority);
        // Checked after the await, during which the truck may have been destroyed.
        if (!destroyed && !IsDisplayTruck && modifications.Any(change => change.partType.Is<EngineData>()))
            effects?.CreateEngineEffectsController();
    }

    /// <summary>
    /// Runs the same whatever didRebuild says.
    /// </summary>
    protected override Task OnAfterRebuild(bool didRebuild)
    {
        UpdateDrivetrainSettings();
        ResetRigidbodyRestingPositions();
        return Task.CompletedTask;
    }

    protected override void OnPostVisualRebuild()
    {
        LayAsideWhatIsBroken();
        // Points each wheel at the model now fitted and takes size, springs and grip from the new
        // parts, before the wheel effects are created.
        ReadjustWheels();
        UpdateDrivetrainSettings();
        panels?.Refresh();
        if (!IsDisplayTruck)
            effects?.CreateWheelEffectsController(null);
        cab.Refit();
    }

    protected override async Task RebuildAxleSystemInternal(CancellationToken token, Async.Priority priority)
    {
        await base.RebuildAxleSystemInternal(token, priority);
        // The truck may be gone or the request withdrawn by the time the base has finished, so
        // nothing below may touch it then.
        if (token.IsCancellationRequested || destroyed)
            return;
        ForceUpdateSuspension();
        OnRebuildAxlePart(typeof(WheelFrontData));
        OnRebuildAxlePart(typeof(WheelRearData));
        panels?.Refresh();
    }

    protected override void OnRebuildEnginePart(Type partType)
    {
        if (!partType.Is<ChassisData>())
            return;
        _chassisEntity = null;
        FitChassis();
    }

    protected override void OnRebuildBodyPart(Type partType)
    {
        if (partType.Is<SteeringWheelData>())
            _steeringWheelEntity = null;
        else if (partType.Is<SeatData>())
            _seatEntity = null;
        else if (partType.IsBodyPanelType())
            panels?.Renew(partType);
    }

    protected override void OnRebuildAxlePart(Type partType)
    {
        if (!partType.Is<WheelData>())
            return;
        // Wheels are ordered front pair, then rear pair: front wheels give 0 and 1, and any other
        // wheel type gives 2 and 3.
        int left = partType.Is<WheelFrontData>() ? 0 : 2;
        effects?.UpdateVisualWheel(left);
        effects?.UpdateVisualWheel(left + 1);
        ReadjustWheels();
        UpdateDrivetrainSettings();
    }

    protected internal override void OnBuildEnginePart(Type partType, PartEntity part)
    {
        if (part is RadiatorEntity radiator)
            radiator.EnableAnimation(options.AnimationsEnabled());
        else if (part is SuperchargerEntity supercharger)
            supercharger.AnimateBelt = options.AnimationsEnabled();
    }

    private Task RebuildModifiedParts(
        List<ModifiedPart> deltaModifications,
        CancellationToken token,
        Async.Priority priority
    )
    {
        // Must come before the rebuild, which is told only the types: the engine figures, for one,
        // are summed from partDatas. A null part empties its slot.
        foreach (var modification in deltaModifications)
            partDatas[modification.type] = modification.part;
        return RebuildPartsInternal(token, priority, [.. deltaModifications.Select(modification => modification.type)]);
    }
}
