using System;
using System.Linq;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// From a list of categories, by way of front and rear where there are both, to the shop for one kind of part; and back.
public partial class GameModeGarage
{
    private UpgradeCategory currentUpgradeCategory;
    private CategoriesExitMode categorySelectionExitMode;
    private Action? reopenPartShop; // as it was last opened, for the way back from a repair

    private enum UpgradeCategory { Engine = 0, Body = 1 }

    /// <summary>What the choice of front and rear was opened for.</summary>
    private enum CategoriesExitMode { Paintables = 0, Upgrades = 1 }

    protected virtual void BeforeOpenPartCategoryPhase()
    {
        SetMenus(WorkshopMenus);
        controller.IsEnabled = false;
    }

    protected virtual void OpenEnginePartCategoryPhase(Truck truck, Vehicle vehicle)
    {
        BeforeOpenPartCategoryPhase();
        currentUpgradeCategory = UpgradeCategory.Engine;
        vehicle.SetEngineCombineState(false);
        foreach (var other in vehicles.OfType<VehicleTruck>().Where(other => other != vehicle)) other.SetVisibility(false);
        phase = new EnginePartCategorySelection(truck, vehicle, Info.ByType<EnginePartCategoryInfo>(), garage.ProbeAnchor,
            decalTextureCache, Global, this, this);
    }

    protected virtual void OpenBodyPartCategoryPhase(Truck truck, Vehicle vehicle)
    {
        BeforeOpenPartCategoryPhase();
        currentUpgradeCategory = UpgradeCategory.Body;
        vehicle.SetEngineCombineState(false);
        phase = new BodyPartCategorySelection(truck, vehicle, Info.ByType<BodyPartCategoryInfo>(), vehicle.DecalRenderTexture, garage.ProbeAnchor,
            decalTextureCache, Global, this, this);
    }

    protected virtual void BeforeOpenUpgradePhase(Type? partType)
    {
        SetMenus(WorkshopMenus);
        if (partType.Is<WheelData>() || partType.Is<TyreData>()) HideWheelBlockingTools();
    }

    protected virtual void OpenUpgradePhase(Truck truck, PartCategoryInfo category, ICameraFocusable focusable, Type[] modifyTypes,
        PartData? partTofocus = null)
    {
        BeforeOpenUpgradePhase(focusable.GetFocusType());
        reopenPartShop = () => OpenUpgradePhase(truck, category, focusable, modifyTypes);
        VehicleTruck vehicle = vehicles[profile.Trucks.IndexOf(truck)]!;
        vehicle.SetEngineCombineState(false);
        phase = new UpgradePartMenu(truck, vehicle, category, focusable, modifyTypes, profile.Trucks.GetPartVariantSeed(truck), garage.ProbeAnchor,
            decalTextureCache, Global, this, this, partTofocus);
    }

    private static Type[] MountsOf(PartCategoryInfo category) => [.. PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true)];

    private void OpenPartSelectionSubCategoryPhase(Truck truck, Vehicle vehicle, PartCategoryInfo category, CategoriesExitMode mode, int defaultIndex)
    {
        BeforeOpenPartCategoryPhase();
        categorySelectionExitMode = mode;
        phase = new PartSelectionSubCategory(truck, vehicle, category, defaultIndex, garage.ProbeAnchor, decalTextureCache, Global, this, this);
    }

    private void ReopenPartCategories()
    {
        if (currentUpgradeCategory == UpgradeCategory.Body) OpenBodyPartCategoryPhase(SelectedTruck, CurrentTruck!);
        else OpenEnginePartCategoryPhase(SelectedTruck, CurrentTruck!);
    }

    private bool RoutePartCategories(IPhase sender, IData data)
    {
        switch (data)
        {
            case UpgradesPartCategorySelection.Back when sender is PartSelectionSubCategory:
                ReopenPartCategories();
                return true;
            case UpgradesPartCategorySelection.Back:
                CurrentTruck!.SetEngineCombineState(true);
                foreach (var vehicle in vehicles.OfType<VehicleTruck>()) vehicle.SetVisibility(true);
                FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false);
                OpenWorkshop();
                return true;
            case UpgradesPartCategorySelection.PartCategorySelected { PartCategory: var category }:
                if (MountsOf(category) is [_] mount) OpenUpgradePhase(SelectedTruck, category, category, mount);
                else OpenPartSelectionSubCategoryPhase(SelectedTruck, CurrentTruck!, category, CategoriesExitMode.Upgrades, defaultIndex: -1);
                return true;
            case PartSelectionSubCategory.PartTypesSelected chosen:
                OpenUpgradePhase(SelectedTruck, chosen.Category, chosen.Focusable, chosen.SelectedTypes);
                return true;
            default:
                return false;
        }
    }

    private bool RoutePartShop(IData data)
    {
        EnableToolRenderers();
        switch (data)
        {
            case UpgradePartMenu.Back back when MountsOf(back.PartCategory) is { Length: > 1 } mounts:
                // After the single mounts comes the entry for all of them, whose focus is the category itself.
                int index = back.Focusable is PartCategoryInfo ? mounts.Length : Array.IndexOf(mounts, back.Focusable.GetFocusType());
                OpenPartSelectionSubCategoryPhase(SelectedTruck, CurrentTruck!, back.PartCategory, CategoriesExitMode.Upgrades, index);
                return true;
            case UpgradePartMenu.Back:
                ReopenPartCategories();
                return true;
            case UpgradePartMenu.Repair repair:
                OpenRepairPhase([.. repair.RepairTypes.Distinct().Select(SelectedTruck.Equipped).OfType<PartData>()]);
                return true;
            default:
                return false;
        }
    }

    /// <summary>A crate has given a part, and the player wants to fit it.</summary>
    private bool OpenShopForReward(PartData part)
    {
        PartCategoryInfo category = part.Info.GetCategory();
        currentUpgradeCategory = category is BodyPartCategoryInfo ? UpgradeCategory.Body : UpgradeCategory.Engine;
        profile.LastPartIndex = Info.ByType<EnginePartCategoryInfo>().ToList().FindIndex(category.Equals);

        Type[] mounts = MountsOf(category);
        ICameraFocusable focus = mounts.Length == 1 ? part : category;
        OnShowPart(focus, transparentParts: true);
        OpenUpgradePhase(SelectedTruck, category, focus, mounts, part);
        return true;
    }
}
