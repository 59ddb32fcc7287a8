/*
 * Runs the menu of part kinds with the radiator as the one choice. The base constructor builds the
 * menu, then this one scrolls to the radiator and shuts back, scrolling and arrows, so that
 * selecting is what is left. The note has no button and waits for the player to select, which the
 * base class handles.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>The kinds of parts, locked at the radiator.</summary>
public class EngineCategoryRadiator : EnginePartCategorySelection, SkipTutorialMenu.IListener
{
    /// <summary>
    /// RaditatorSelect looks up its part category by this key too, so both steps change with it.
    /// </summary>
    internal const string CategoryKey = "radiator";

    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public EngineCategoryRadiator(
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
        // With the radiator third in partCategories, this scrolls to index 2.
        categoryMenu.SetScrollPosition(
            partCategories.FindIndex(category => category.Key == CategoryKey),
            immediate: true
        );
        categoryMenu.EnableBack(false);
        categoryMenu.ScrollIgnoreInput(true);
        categoryMenu.HighlightSelect();
        categoryMenu.EnableArrows(false);
        guide.Ask("tutorial_select_radiator", Right, Mini, () => guide.Ping(categoryMenu.PingSelect()));
        guide.NextDialog();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());
}
