/*
 * Opens one of three screens at a time, so that their lists can be tried by hand. Each button
 * gives Show a factory, and Show swaps the current screen for the new one. The mode is itself the
 * listener of these screens, and its empty callbacks mean that a choice made on them goes no
 * further.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Buttons on the quick overlay open three screens with snapping lists.</summary>
public sealed class ScrollRectSnapTest
    : ScreenTestMode,
        UpgradePartMenu.IListener,
        IOptionsListener,
        OptionsScreen.IListener,
        EventTypeCareer.IListener
{
    private readonly DecalTextureCache decalTextureCache = new();

    public override void OnQUI()
    {
        // The overlay may be drawn while Load is still waiting for the vehicle.
        if (!loaded)
            return;
        if (QUI.Button("Horizontal"))
            Show(() =>
                new UpgradePartMenu(
                    truck,
                    vehicleTruck,
                    Info.ByKey<EnginePartCategoryInfo>("block"),
                    truck.Block!,
                    [typeof(BlockData)],
                    Seed.Random(),
                    new SceneObject("Pro Banker").Placement,
                    decalTextureCache,
                    Global,
                    this,
                    this,
                    null
                )
            );
        if (QUI.Button("Vertical"))
            Show(() => new OptionsScreenGarage(this, Global, this, this));
        if (QUI.Button("Championship"))
            Show(() => new EventTypeCareer(Info.ByType<CareerInfo>(), Global, this, this));
    }

    public override Task Unload()
    {
        // One cache serves each opening of the upgrade screen, so it is cleared when the mode ends
        // and not when a screen is swapped.
        decalTextureCache.Clear();
        return base.Unload();
    }

    public void OnInstallPart(PartData? part, Truck truck) { }

    public void OnPreviewPart(KeyValuePair<Type, PartData?>[] temporaryParts) { }

    public void OnFocusOnPart(KeyValuePair<Type, PartData?>[] temporaryParts, ICameraFocusable focusPart) { }

    public void Done() { }

    public void OnCareerStageStarted(CareerData newCareer) { }

    public void OnCareerStageSelected(CareerInfo selectedCareer) { }

    /// <summary>
    /// Takes a factory, not a finished screen, so that the former screen is destroyed before the
    /// constructor of the next one runs. On the first call there may be none to destroy.
    /// </summary>
    private void Show(Func<Phase> makePhase)
    {
        phase?.Destroy();
        phase = makePhase();
    }
}
