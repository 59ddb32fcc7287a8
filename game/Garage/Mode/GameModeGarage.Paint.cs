/*
 * Opens the list of paintable things and the paint phases, and leads back from them.
 * RoutePaintables first pushes the list onto waysBack, then opens painting directly or, for a
 * category with several mounts, the choice of mounts, whose result arrives in PaintMounts. Panels
 * chosen as such get PaintWithRepair and other parts get Paint, and both go through
 * FocusForPainting first. RoutePaint ends the visit with GoBack, which uses the way that was
 * pushed.
 */
using System;
using System.Linq;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// Leads from the list of what can be painted, by way of front and rear where there are both, to the colour wheel; and
// back.
public partial class GameModeGarage
{
    protected virtual void OpenPaintablesPhase()
    {
        SetMenus(GarageMenu.CashRelated, overShelf);
        PartCategoryInfo[] categories =
        [
            .. Info.ByType<EnginePartCategoryInfo>(),
            .. Info.ByType<BodyPartCategoryInfo>(),
        ];
        phase = new PaintableCategorySelection(
            SelectedTruck,
            CurrentTruck!,
            categories,
            garage.ProbeAnchor,
            decalTextureCache,
            Global,
            this,
            this
        );
    }

    /// <summary>
    /// Colours whatever ColorablesOf finds on the truck. As these have no single part to look at,
    /// the view goes to the chassis, which the truck must have.
    /// </summary>
    protected virtual void OpenPartPaintMenuPhase(Truck truck, VehicleTruck vehicle) =>
        OpenPartPaintMenuPhase(truck, vehicle, truck.Chassis!, PaintableCategorySelection.ColorablesOf(truck));

    /// <summary>
    /// The one part serves both as what the camera looks at and as what is coloured.
    /// </summary>
    protected virtual void OpenPartPaintMenuPhase(PartData colorable, Truck truck, VehicleTruck vehicle) =>
        OpenPartPaintMenuPhase(truck, vehicle, colorable, [colorable]);

    protected virtual void OpenPartPaintMenuPhase(
        Truck truck,
        VehicleTruck vehicle,
        ICameraFocusable focusPart,
        PartData[] colorables
    )
    {
        FocusForPainting(focusPart);
        phase = new Paint(colorables, truck, vehicle, garage.ProbeAnchor, Global, this, this);
    }

    protected virtual void OpenPanelPaintMenuPhase(Truck truck, VehicleTruck vehicle)
    {
        FocusForPainting(truck.Chassis!);
        phase = new PaintWithRepair(
            PaintableCategorySelection.PanelsOf(truck),
            truck,
            vehicle,
            garage.ProbeAnchor,
            Global,
            this,
            this
        );
    }

    protected virtual void OpenPanelPaintMenuPhase(BodyData panel, Truck truck, VehicleTruck vehicle)
    {
        FocusForPainting(panel);
        phase = new PaintWithRepair(new[] { panel }, truck, vehicle, garage.ProbeAnchor, Global, this, this);
    }

    /// <summary>
    /// Shared by the phases for parts and for panels, so that both have the same menus beside the
    /// colours and the same kind of view.
    /// </summary>
    private void FocusForPainting(ICameraFocusable focusPart)
    {
        SetMenus(GarageMenu.CashRelated, besideColors);
        FocusOnPartType(focusPart, paintMode: true, transparentParts: false);
    }

    private bool RoutePaintables(IData data)
    {
        switch (data)
        {
            case PaintableCategorySelection.PaintAllPanels:
                waysBack.Push(OpenPaintablesPhase);
                OpenPanelPaintMenuPhase(SelectedTruck, CurrentTruck!);
                return true;
            case PaintableCategorySelection.PaintAllParts:
                waysBack.Push(OpenPaintablesPhase);
                OpenPartPaintMenuPhase(SelectedTruck, CurrentTruck!);
                return true;
            case UpgradesPartCategorySelection.PartCategorySelected { PartCategory: var category }:
                waysBack.Push(OpenPaintablesPhase);
                // The pattern matches a list of exactly one type, which needs no choice. Front and
                // rear make two, so the player is asked which of them to paint.
                if (MountsOf(category) is [var type])
                    OpenPaintFor(type);
                else
                    OpenPartSelectionSubCategoryPhase(SelectedTruck, CurrentTruck!, category, PaintMounts);
                return true;
            default:
                // Back and the like are handled as in the workshop. RoutePartCategories also knows
                // PartCategorySelected, but opens the shop for it, so the case above has to catch
                // it first.
                return RoutePartCategories(data);
        }
    }

    private void PaintMounts(PartSelectionSubCategory.PartTypesSelected chosen)
    {
        // Mounts with nothing fitted give null, which OfType drops.
        PartData[] parts = [.. chosen.SelectedTypes.Select(SelectedTruck.Equipped).OfType<PartData>()];
        // With nothing to paint, GoBack uses the entry that RouteMounts pushed just before calling
        // this, and so the choice of mounts opens again.
        if (parts.Length == 0)
            GoBack();
        else
            OpenPartPaintMenuPhase(SelectedTruck, CurrentTruck!, chosen.Focusable, parts);
    }

    private void OpenPaintFor(Type type)
    {
        // Expects a fitted part: an empty mount gives null, which matches neither test below and
        // ends in the exception.
        PartData part = SelectedTruck.Equipped(type)!;
        // Tested first, so a body part that is both IPaintable and IChanelColorable is painted as
        // a panel, with repair.
        if (part is BodyData panel and IPaintable)
            OpenPanelPaintMenuPhase(panel, SelectedTruck, CurrentTruck!);
        else if (part is IChanelColorable)
            OpenPartPaintMenuPhase(part, SelectedTruck, CurrentTruck!);
        else
        {
            throw new NotSupportedException(
                $"Attempted to paint item of type {type.Name} which implements neither IChanelColorable nor IPaintable. This is not supported"
            );
        }
    }

    private bool RoutePaint(IData data)
    {
        if (data is not Paint.PaintEndData)
            return false;
        GoBack();
        return true;
    }
}
