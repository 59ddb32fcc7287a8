/*
 * Leads through the category lists, the choice of mounts and the part shop, and on to repairs. The
 * Open methods set the menus and replace the shared phase; the Route methods push a way back onto
 * waysBack where one is needed and open the next phase. A category with one mount type goes
 * straight to the shop. For others useMounts keeps what the choice is for, and RouteMounts calls
 * it with the result. OpenShopForReward enters at the shop and fills waysBack itself.
 */
using System;
using System.Linq;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// Leads from a list of categories, by way of front and rear where there are both, to the shop for one kind of part; and
// back.
public partial class GameModeGarage
{
    private Action<PartSelectionSubCategory.PartTypesSelected>? useMounts; // what front and rear are being chosen for: the shop or painting

    protected virtual void BeforeOpenPartCategoryPhase() => SetMenus(WorkshopMenus, overShelfWithStats);

    protected virtual void OpenEnginePartCategoryPhase(Truck truck, Vehicle vehicle)
    {
        BeforeOpenPartCategoryPhase();
        vehicle.SetEngineCombineState(false);
        // The other trucks stay hidden until RoutePartCategories shows them again on Back. OfType
        // also passes over slots that are empty.
        foreach (var other in vehicles.OfType<VehicleTruck>().Where(other => other != vehicle))
            other.SetVisibility(false);
        phase = new EnginePartCategorySelection(
            truck,
            vehicle,
            Info.ByType<EnginePartCategoryInfo>(),
            garage.ProbeAnchor,
            decalTextureCache,
            Global,
            this,
            this
        );
    }

    protected virtual void OpenBodyPartCategoryPhase(Truck truck, Vehicle vehicle)
    {
        BeforeOpenPartCategoryPhase();
        vehicle.SetEngineCombineState(false);
        phase = new BodyPartCategorySelection(
            truck,
            vehicle,
            Info.ByType<BodyPartCategoryInfo>(),
            vehicle.DecalRenderTexture,
            garage.ProbeAnchor,
            decalTextureCache,
            Global,
            this,
            this
        );
    }

    protected virtual void BeforeOpenUpgradePhase(Type? partType)
    {
        SetMenus(WorkshopMenus, overShelfWithStats);
        // Tools that stand in front of the wheels are hidden for wheels and tyres; RoutePartShop
        // turns the renderers on again when the shop ends.
        if (partType.Is<WheelData>() || partType.Is<TyreData>())
            HideWheelBlockingTools();
    }

    protected virtual void OpenUpgradePhase(
        Truck truck,
        PartCategoryInfo category,
        ICameraFocusable focusable,
        Type[] modifyTypes,
        PartData? partTofocus = null
    )
    {
        BeforeOpenUpgradePhase(focusable.GetFocusType());
        // Uses the slot of the truck that was passed in, so vehicles must keep the same order as
        // profile.Trucks.
        VehicleTruck vehicle = vehicles[profile.Trucks.IndexOf(truck)]!;
        vehicle.SetEngineCombineState(false);
        phase = new UpgradePartMenu(
            truck,
            vehicle,
            category,
            focusable,
            modifyTypes,
            profile.Trucks.GetPartVariantSeed(truck),
            garage.ProbeAnchor,
            decalTextureCache,
            Global,
            this,
            this,
            partTofocus
        );
    }

    /// <summary>
    /// Abstract part types are left out. The order matters, because ComeBackToMounts turns a type
    /// into its index in this list.
    /// </summary>
    private static Type[] MountsOf(PartCategoryInfo category) =>
        [.. PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true)];

    /// <summary>
    /// The action is kept in useMounts until the player has chosen. A defaultIndex of -1 is for a
    /// first visit; on the way back it is the entry that was chosen before.
    /// </summary>
    private void OpenPartSelectionSubCategoryPhase(
        Truck truck,
        Vehicle vehicle,
        PartCategoryInfo category,
        Action<PartSelectionSubCategory.PartTypesSelected> use,
        int defaultIndex = -1
    )
    {
        BeforeOpenPartCategoryPhase();
        useMounts = use;
        phase = new PartSelectionSubCategory(
            truck,
            vehicle,
            category,
            defaultIndex,
            garage.ProbeAnchor,
            decalTextureCache,
            Global,
            this,
            this
        );
    }

    /// <summary>
    /// Whatever is not a body category is shown among the engine categories.
    /// </summary>
    private void OpenCategoriesAround(PartCategoryInfo category)
    {
        if (category is BodyPartCategoryInfo)
            OpenBodyPartCategoryPhase(SelectedTruck, CurrentTruck!);
        else
            OpenEnginePartCategoryPhase(SelectedTruck, CurrentTruck!);
    }

    /// <param name="focusable">The category itself for all of its mounts, or the part of a single one.</param>
    private void OpenPartShop(PartCategoryInfo category, ICameraFocusable focusable, PartData? partToFocus = null) =>
        OpenUpgradePhase(
            SelectedTruck,
            category,
            focusable,
            focusable is PartCategoryInfo ? MountsOf(category) : [focusable.GetFocusType()!],
            partToFocus
        );

    /// <summary>
    /// The counterpart of PaintMounts: both fit useMounts, and which of them was passed decides
    /// where the same choice of mounts leads.
    /// </summary>
    private void ShopForMounts(PartSelectionSubCategory.PartTypesSelected chosen) =>
        OpenPartShop(chosen.Category, chosen.Focusable);

    private bool RoutePartCategories(IData data)
    {
        switch (data)
        {
            case UpgradesPartCategorySelection.Back:
                // Undoes what opening a category list did to the engine and the other trucks,
                // before the view and the menus go back.
                CurrentTruck!.SetEngineCombineState(true);
                foreach (var vehicle in vehicles.OfType<VehicleTruck>())
                    vehicle.SetVisibility(true);
                FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false);
                GoBack();
                return true;
            case UpgradesPartCategorySelection.PartCategorySelected { PartCategory: var category }:
                // Holds the category but no truck: SelectedTruck is read when the entry runs, so
                // the list opens for the truck that is selected then.
                waysBack.Push(() => OpenCategoriesAround(category));
                if (MountsOf(category) is [_])
                    OpenPartShop(category, category);
                else
                    OpenPartSelectionSubCategoryPhase(SelectedTruck, CurrentTruck!, category, ShopForMounts);
                return true;
            default:
                return false;
        }
    }

    private bool RouteMounts(IData data)
    {
        switch (data)
        {
            case UpgradesPartCategorySelection.Back:
                GoBack();
                return true;
            case PartSelectionSubCategory.PartTypesSelected chosen:
                // Must come before the call below, since PaintMounts may call GoBack at once and
                // then needs this entry. The action is passed by value, so the entry keeps it even
                // if useMounts is set to another one later.
                ComeBackToMounts(chosen.Category, chosen.Focusable, useMounts!);
                useMounts!(chosen);
                return true;
            default:
                return false;
        }
    }

    private void ComeBackToMounts(
        PartCategoryInfo category,
        ICameraFocusable chosen,
        Action<PartSelectionSubCategory.PartTypesSelected> use
    )
    {
        Type[] mounts = MountsOf(category);
        // With front and rear as mounts, the category gives 2, the rear type gives 1 and the front
        // type 0. A type that is not in the list gives -1, the same as no default.
        int index = chosen is PartCategoryInfo ? mounts.Length : Array.IndexOf(mounts, chosen.GetFocusType()); // the entry for all of them comes last
        waysBack.Push(() => OpenPartSelectionSubCategoryPhase(SelectedTruck, CurrentTruck!, category, use, index));
    }

    private bool RoutePartShop(IData data)
    {
        // Done before looking at the data, because going back and going to repair both leave the
        // view in which tools may be hidden.
        EnableToolRenderers();
        switch (data)
        {
            case UpgradePartMenu.Back:
                GoBack();
                return true;
            case UpgradePartMenu.Repair repair:
                // Brings the player back to the same shop, with the same category and focus, once
                // the repair is done.
                waysBack.Push(() => OpenPartShop(repair.PartCategory, repair.Focusable));
                // Repeated types are dropped first, so that no type is looked up twice; types with
                // nothing fitted give null and fall out in OfType.
                OpenRepairPhase([.. repair.RepairTypes.Distinct().Select(SelectedTruck.Equipped).OfType<PartData>()]);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Opens the shop for a part from a crate, which the player wants to fit. The ways back are the same as if they had
    /// gone to the shop themselves.
    /// </summary>
    private bool OpenShopForReward(PartData part)
    {
        PartCategoryInfo category = part.Info.GetCategory();
        // Counts among the engine categories, and is -1 for a category that is not one of them.
        profile.LastPartIndex = Info.ByType<EnginePartCategoryInfo>().ToList().FindIndex(category.Equals);
        waysBack.Push(() => OpenCategoriesAround(category));
        bool hasOneMount = MountsOf(category).Length == 1;
        // Lies on top of the categories, so going back passes the choice of mounts first. Passing
        // the category as the choice makes the entry for all mounts the selected one.
        if (!hasOneMount)
            ComeBackToMounts(category, category, ShopForMounts);

        // Also decides what the shop offers: given the part, OpenPartShop lists that part's type
        // alone; given the category, it lists the types of all its mounts.
        ICameraFocusable focus = hasOneMount ? part : category;
        OnShowPart(focus, transparentParts: true);
        OpenPartShop(category, focus, part);
        return true;
    }
}
