/*
 * Answers the workshop menus: points the camera at a part, the truck or a tool, refreshes the
 * figures and saves what has changed. Previews hand their temporary parts to RefreshTruckStats and
 * save nothing, while installing, adjusting and repairing write to the database. Showing and
 * previewing parts need a selected truck.
 */
using System;
using System.Collections.Generic;
using FOZ.Phases;

namespace FOZ;

// Parts, setup, repairs, tools and larger garages.
public abstract partial class GameModeGarageListenerBase
    : UpgradePartMenu.IListener,
        GarageAdjustments.IListener,
        Repairs.IListener,
        ToolUpgrades.IListener,
        Phases.GarageUpgrade.IListener
{
    public void OnShowPart(ICameraFocusable focusPart, bool transparentParts)
    {
        // The swap below holds for whichever part type has a restriction on this truck, and it
        // relies on the truck having a block.
        Truck truck = profile.Trucks.Selected!;
        // The place of an intercooler is empty until the truck has a turbocharger, so the engine is shown instead.
        if (truck.GetCompatibilityRestrictionForPartType(focusPart.GetFocusType()!) is not null)
            focusPart = truck.Block!;
        FocusOnPartType(focusPart, paintMode: false, transparentParts);
        RefreshTruckStats(truck, showTruckName: true);
    }

    public void OnShowSideOfTruck() => FocusOnTruck();

    public void OnPreviewPart(KeyValuePair<Type, PartData?>[] temporaryParts) =>
        RefreshTruckStats(profile.Trucks.Selected!, temporaryParts, showTruckName: true);

    public void OnFocusOnPart(KeyValuePair<Type, PartData?>[] temporaryParts, ICameraFocusable focusPart)
    {
        // The first entry decides, so the array must not be empty. For a chassis the camera stays
        // put and just the figures change.
        if (temporaryParts[0].Value is not ChassisData)
            FocusOnPartType(focusPart, paintMode: false, transparentParts: true);
        OnPreviewPart(temporaryParts);
    }

    public void OnInstallPart(PartData? part, Truck truck)
    {
        database.SaveTruck(truck);
        RefreshTruckStats(truck, showTruckName: true);
        Global.Vibration.Vibrate();
        Global.Achievements.CheckBigRig(truck);
    }

    public void OnPartAdjusted(PartData part)
    {
        RefreshTruckStats(profile.Trucks.Selected, showTruckName: true);
        // One part is written here, not the whole truck.
        database.SavePart(part);
        UpdateOrbitCameraAngle(profile.Trucks.SelectedIndex);
    }

    public void OnRepair(Truck truck, PartData[] partDatas)
    {
        database.SaveTruck(truck);
        RefreshTruckStats(truck, showTruckName: true);
    }

    public void OnToolSelected(ToolUpgradeData tool)
    {
        EnableTools();
        // Comes after the general call, so that the chosen tool's own setting is the last one
        // applied before the camera turns to it.
        EnableTool(tool, true);
        FocusOnTool(tool);
    }

    public void OnToolPurchased(ToolUpgradeData tool) => database.SaveProfile();

    public void OnGarageUpgraded(GarageData garage) => Global.Achievements.CheckProWorkspace(profile);
}
