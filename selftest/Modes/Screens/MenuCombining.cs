/*
 * Batches the canvases of a main menu and a decal menu, then destroys the decal menu, which shows
 * how the remaining one copes. The mode is the listener of both menus and leaves their callbacks
 * empty, so clicks on them have no effect here.
 */
using System.Collections;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Two menus on one canvas. The second disappears after ten seconds.</summary>
public sealed class MenuCombining : ScreenTestMode, MainMenu.IListener, DecalMainMenu.IListener
{
    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        var mainMenu = new MainMenu(this, showUpgrade: true);
        var decalMenu = new DecalMainMenu(this);
        mainMenu.SetActive(true);
        CanvasUtility.Batch(mainMenu.canvas, decalMenu.canvas!);
        decalMenu.SetActive(true);
        _ = StartCoroutine(Wait(decalMenu));
    }

    public void Upgrades() { }

    public void Career() { }

    public void SingleEvent() { }

    public void BuyTruck() { }

    public void Gallery() { }

    public void Add() { }

    public void Edit() { }

    public Task Back() => Task.CompletedTask;

    private static IEnumerator Wait(DecalMainMenu decalMenu)
    {
        // Qualified because Wait alone would mean this method.
        yield return EngineLayer.Wait.RealSeconds(10f);
        decalMenu.Destroy();
    }
}
