/*
 * Shows the owned tools through the garage's UpgradeItems, and hides those that enclose the truck
 * while wheels or decals are worked on. A tool can be switched off as a whole or only lose its
 * renderers, and each kind of hiding has its own way back: EnableTools for the first,
 * EnableToolRenderers for the second.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The tools that the player has bought stand in the room.
public abstract partial class GameModeGarageBase
{
    /// <summary>
    /// The last tool that the camera could focus on; a failed focus leaves it as it was.
    /// </summary>
    private ToolUpgradeData? lastSelectedTool;

    protected void EnableTools()
    {
        DisableTools();
        foreach (ToolUpgradeData tool in profile.GetOwnedTools())
            EnableTool(tool, true);
    }

    protected void DisableTools() => garage.UpgradeItems.SetAllUpgradeActive(false);

    protected void EnableTool(ToolUpgradeData upgrade, bool enabled) =>
        garage.UpgradeItems.SetUpgradeEnabled(upgrade, enabled);

    protected void EnableToolRenderers(ToolUpgradeData upgrade, bool enabled) =>
        garage.UpgradeItems.SetUpgradeVisible(upgrade, enabled);

    protected void EnableToolRenderers()
    {
        foreach (ToolUpgradeData tool in profile.GetOwnedTools())
            EnableToolRenderers(tool, true);
    }

    /// <summary>
    /// Hides the tools that block the view of the wheels. They stay solid, since the truck may be standing on one.
    /// </summary>
    protected void HideWheelBlockingTools()
    {
        foreach (ToolUpgradeData tool in ToolsAroundTruck(tool => tool.HideForWheels))
            EnableToolRenderers(tool, false);
    }

    protected void HideDecalBlockingTools()
    {
        foreach (ToolUpgradeData tool in ToolsAroundTruck(tool => tool.HideForDecals))
            EnableTool(tool, false);
    }

    protected void FocusOnTool(ToolUpgradeData upgrade)
    {
        StopFlight();
        if (garage.UpgradeItems.FocusOnUpgrade(upgrade, garageCameras, cameraStatic, out Placement? tool))
        {
            lastSelectedTool = upgrade;
            garageCameras.Framing = new Framing([tool!.Bounds()], cameraStatic, besideCard);
            Global.Shadows.SetTarget(tool);
        }
        else if (lastSelectedTool is not null)
            EnableTool(lastSelectedTool, true); // this garage has no place for it, so the camera stays
    }

    /// <summary>
    /// Runs lazily: the caller hides each tool before the next is measured, and an empty slot
    /// yields none.
    /// </summary>
    private IEnumerable<ToolUpgradeData> ToolsAroundTruck(Func<ToolUpgradeInfo, bool> mayHide)
    {
        if (CurrentTruck is not { } truck)
            yield break;
        foreach (ToolUpgradeData tool in profile.GetOwnedTools().Where(tool => mayHide(tool.Info)))
        {
            MeshRenderer[] renderers = garage.UpgradeItems.GetToolEntity(tool)?.GetComponentsInChildren<MeshRenderer>()
                ?? [];
            if (renderers.Length == 0)
                continue;
            // Starts from a real renderer, because a default box would stretch the result to the
            // world's origin.
            Bounds bounds = renderers[0].Bounds;
            foreach (MeshRenderer renderer in renderers)
                bounds.Encapsulate(renderer.Bounds);
            // Tests only the truck's position, not its extent: with a box from x = -2 to 2, a
            // truck at x = 1 can be inside, one at x = 3 cannot, even if its side reaches in.
            if (bounds.Contains(truck.Placement.Position))
                yield return tool;
        }
    }
}
