using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.App;

/// <summary>A mode that happens at one place: loads it behind the loading screen, and leaves nothing of it behind.</summary>
/// <param name="scene">The name it is registered under.</param>
internal abstract class PlaceMode(string scene, string title, string subtitle) : GameModeBase<GameGlobals>
{
    public sealed override async Task Load(IProgressEvent progress)
    {
        LoadingScreen.Show(title, subtitle, () => progress.Progress);
        await base.Load(progress);
        await LoadLevelAsync(progress, [scene]);
        await PlaceTrucks();
    }

    public override void Open()
    {
        base.Open();
        Begin();
        LoadingScreen.Hide();
    }

    // Before the next place is loaded: two at once would need twice the memory, and this one must not be heard any more.
    public override void Close()
    {
        base.Close();
        foreach (var root in SceneList.Active.Roots) EngineObject.Destroy(root);
    }

    /// <summary>Still behind the loading screen.</summary>
    protected abstract Task PlaceTrucks();

    /// <summary>The place is there; adds what is special about this mode.</summary>
    protected abstract void Begin();
}
