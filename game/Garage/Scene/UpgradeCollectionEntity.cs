/*
 * Finds the models of a garage's tools and shows, hides or frames them. OnCreated files each
 * GarageUpgrade below this entity by type and level, and the lookups depend on that, so none may
 * come earlier. Nearly all access goes through GetToolEntity.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>All tool models of a garage: at most one for each type and level.</summary>
public class UpgradeCollectionEntity : Entity
{
    private const float FieldOfView = 60f,
        FarClip = 50f,
        FlightSeconds = 0.5f;

    private readonly Dictionary<GarageUpgrades, Dictionary<GarageUpgradeLevel, GarageUpgrade>> upgradeDictionary = [];

    /// <summary>Flies the camera to a tool. False when this garage has no model of its level.</summary>
    public bool FocusOnUpgrade(ToolUpgradeData upgrade, Cameras cameras, CameraStatic cameraStatic, out Placement? tool)
    {
        tool = null;
        if (GetToolEntity(upgrade) is not { } model)
            return false;
        tool = model.Placement;
        Placement view = model.CameraTarget;
        cameras.TransitionTo(
            view.Position,
            view.Rotation,
            FieldOfView,
            new MenuCameraTransition(model.Item, FlightSeconds)
        );
        // The static camera gets the same place and lens as the end of the flight, so that both
        // agree on where the view rests.
        cameraStatic.Move(view);
        (cameraStatic.FieldOfView, cameraStatic.FarClipPlane) = (FieldOfView, FarClip);
        return true;
    }

    public GarageUpgrade? GetToolEntity(ToolUpgradeData upgrade)
    {
        // Despite its name, UpgradeLevel gives the type of the tool. The level comes from its
        // garage: 1 becomes Standard.
        GarageUpgrades type = upgrade.Info.UpgradeLevel;
        // A missing level gives null, which callers skip, but a type without any model throws.
        return upgradeDictionary.TryGetValue(type, out var levels)
            ? levels.GetValueOrDefault((GarageUpgradeLevel)upgrade.Info.GetGarageInfo().Level)
            : throw new InvalidOperationException($"No Upgrades of type {type} were found in the garage.");
    }

    public void SetUpgradeEnabled(ToolUpgradeData upgrade, bool enabled) => GetToolEntity(upgrade)?.SetActive(enabled);

    public void SetUpgradeVisible(ToolUpgradeData upgrade, bool isVisible) =>
        GetToolEntity(upgrade)?.SetVisible(isVisible);

    public void SetAllUpgradeActive(bool isActive)
    {
        foreach (var model in upgradeDictionary.Values.SelectMany(levels => levels.Values))
            model.SetActive(isActive);
    }

    protected override void OnCreated()
    {
        foreach (var model in GetComponentsInChildren<GarageUpgrade>())
        {
            if (!upgradeDictionary.TryGetValue(model.UpgradeType, out var levels))
                upgradeDictionary[model.UpgradeType] = levels = [];
            // Add throws on a second model of the same type and level, instead of silently
            // replacing the first.
            levels.Add(model.UpgradeLevel, model);
        }
    }
}
