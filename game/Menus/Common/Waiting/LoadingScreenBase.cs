using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Covers a load, and shows how far it has come.</summary>
public abstract class LoadingScreenBase : GameMenu<LoadingScreenBaseUI>, ILoadingScreen
{
    private readonly LoadingScreenProgressUpdater updater;

    protected LoadingScreenBase(string assetPath, IProgressEvent progressTracker, bool dontDestroyOnLoad)
        : base(assetPath)
    {
        if (dontDestroyOnLoad)
            DontDestroyOnLoad();
        UI.GetComponent<Canvas>()!.CoversScene = true; // otherwise half of a load would go into drawing what nobody sees
        updater = new LoadingScreenProgressUpdater(this, progressTracker, dontDestroyOnLoad: true);
    }

    public abstract void SetLoadingProgress(float value);

    protected override void OnDestroy()
    {
        updater.Destroy();
        base.OnDestroy();
    }
}
