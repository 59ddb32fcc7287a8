using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>The kinds of parts once more, on the way out.</summary>
public class EngineCategoryBack : EnginePartCategorySelection, SkipTutorialMenu.IListener
{
    public EngineCategoryBack(
        Truck truckData,
        Vehicle vehicle,
        IEnumerable<PartCategoryInfo> partCategories,
        Placement? probeAnchor,
        DecalTextureCache decalTextureCache,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(truckData, vehicle, partCategories, probeAnchor, decalTextureCache, data, listener, owner)
    {
        categoryMenu.EnableSelect(false);
        categoryMenu.ScrollIgnoreInput(true);
        categoryMenu.PingBack();
        categoryMenu.HighlightBack();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    /// <summary>Does nothing, because the tile in the middle can still be pressed.</summary>
    public override void SelectItem(IData? categoryType, int index) { }
}
