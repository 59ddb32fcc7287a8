/*
 * Fills the list from which the player picks what to paint, and previews the picked entry. Two
 * fixed rows come first, all panels at index 0 and all running gear at index 1, and the rows of
 * the base class follow from index 2. The fixed rows carry PaintAllPanels or PaintAllParts as
 * payload, by which OnPreviewItem knows them. The picked index is kept in the profile:
 * SetSelectedIndex writes it, and FirstShown reads it when the list is next opened.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>What can be painted: all panels, all running gear, and then each kind of part by itself.</summary>
public class PaintableCategorySelection(
    Truck truck,
    Vehicle vehicle,
    IEnumerable<PartCategoryInfo> partCategories,
    Placement? probeAnchor,
    DecalTextureCache decalTextureCache,
    IPhaseData data,
    UpgradesPartCategorySelection.IListener actions,
    IPhaseOwner owner
)
    : UpgradesPartCategorySelection(
        truck,
        vehicle,
        partCategories,
        FirstShown(truck),
        probeAnchor,
        decalTextureCache,
        data,
        actions,
        owner
    )
{
    private static CabinInfo AnyCabin => Info.ByType<CabinInfo>().First();

    /// <summary>
    /// Equipped panels that take no paint are left out, so the array can be empty, and the code
    /// here tests its length.
    /// </summary>
    public static BodyData[] PanelsOf(Truck truck) =>
        [.. truck.EquippedParts().OfType<BodyData>().Where(static panel => panel.IsPaintable())];

    public static PartData[] ColorablesOf(Truck truck) =>
        [.. truck.EquippedParts().Where(static part => part is IChanelColorable)];

    // The list doesn't open on the whole body where that takes no paint.
    private static int FirstShown(Truck truck) =>
        Math.Max(profile.LastPaintableIndex, truck.Info.Customizable && PanelsOf(truck).Length > 0 ? 0 : 1);

    /// <summary>
    /// FirstShown counts on this order. On a truck without paintable panels a stored index of 0
    /// becomes 1, the running gear, while a stored 3 stays 3.
    /// </summary>
    protected override List<ListItemSettings> GetCategoryListItems(IEnumerable<PartCategoryInfo> partCategories) =>
        [AllPanels(), AllParts(), .. base.GetCategoryListItems(partCategories)];

    /// <summary>
    /// The first equipped part that fits stands for the whole category; the result is null if none
    /// of them can be coloured.
    /// </summary>
    protected override PartData? GetDisplayPart(PartCategoryInfo category) =>
        truck.GetEquippedColorables().FirstOrDefault(part => part.Info.GetCategory().Equals(category));

    /// <summary>
    /// IPaintable is tested first, so a part that is also IColorable gets the settings with the
    /// decal cache. Other parts give null.
    /// </summary>
    protected override ListItemSettings? GetCategorySettings(
        PartData displayPart,
        LanguageKey displayKey,
        object payload
    ) =>
        displayPart switch
        {
            IPaintable => new CategoryListItemDecalCacheSettings(
                displayPart,
                truck,
                vehicle,
                decalCache,
                displayKey,
                DisplayState.Owned,
                null,
                payload
            ),
            IColorable => new CategoryListItemSettings(
                displayPart,
                truck,
                displayKey,
                DisplayState.Owned,
                null,
                payload
            ),
            _ => null,
        };

    protected override void OnPreviewItem(IData? categoryType)
    {
        if (categoryType is PaintAllParts)
            listener.OnShowPart(truck.Chassis!, transparentParts: true);
        else if (categoryType is PaintAllPanels)
            listener.OnShowPart(
                PanelsOf(truck).Length > 0 ? new WholeBody() : new CabinData(AnyCabin),
                transparentParts: true
            );
        else
            base.OnPreviewItem(categoryType);
    }

    protected override void SetSelectedIndex(int index) => profile.LastPaintableIndex = index;

    /// <summary>
    /// The row stays in the list even if it cannot be used, with the reason as its restriction, so
    /// that the rows after it keep their index. A truck that is not customizable gets Unavailable,
    /// even if it has no panels either.
    /// </summary>
    private CategoryListItemDecalTextureSettings AllPanels()
    {
        BodyData[] panels = PanelsOf(truck);
        ICompatibilityRestriction? restriction =
            !truck.Info.Customizable ? new CompatibilityRestrictions.Unavailable()
            : panels.Length == 0 ? new CompatibilityRestrictions.NoPanels()
            : null;
        return new(
            panels,
            truck,
            vehicle.DecalRenderTexture,
            "category_allpanels",
            DisplayState.None,
            restriction,
            AnyCabin,
            new PaintAllPanels()
        );
    }

    // The shocks take no paint, but without them the wheels would seem to float.
    private CategoryListItemTruckSettings AllParts()
    {
        Type[] shocks = [typeof(SuspensionFrontData), typeof(SuspensionRearData)];
        // The shocks are passed twice: among all the types of the row, and alone, so that they can
        // be told from the parts that take paint.
        return new(
            truck,
            ColorablesOf(truck).Select(static part => part.GetType()).Concat(shocks),
            shocks,
            "category_allparts",
            DisplayState.None,
            new PaintAllParts()
        );
    }

    /// <summary>Makes the camera show the whole body: the cab alone would not tell what is painted.</summary>
    private sealed class WholeBody : ICameraFocusable
    {
        public Type GetFocusType() => typeof(BodyData);

        public string GetFocusVariant() => "";
    }

    /// <summary>
    /// Holds no data of its own, since its type is what OnPreviewItem tests.
    /// </summary>
    public sealed class PaintAllPanels : PhaseData;

    public sealed class PaintAllParts : PhaseData;
}
