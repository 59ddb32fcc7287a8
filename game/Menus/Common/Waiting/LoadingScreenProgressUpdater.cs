/*
 * Reads the progress anew in each Update and passes it on unchanged. It has no end of its own: the
 * owner must destroy it, as LoadingScreenBase does in OnDestroy.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Hands the progress of a load to its screen, once a frame.</summary>
public sealed class LoadingScreenProgressUpdater : ZorvBehaviour
{
    private readonly ILoadingScreen loadingScreen;
    private readonly IProgressEvent progressTracker;

    public LoadingScreenProgressUpdater(
        ILoadingScreen loadingScreen,
        IProgressEvent progressTracker,
        bool dontDestroyOnLoad
    )
        : base("", dontDestroyOnLoad)
    {
        this.loadingScreen = loadingScreen;
        this.progressTracker = progressTracker;
        // Comes last, so that both fields are set before the first Update.
        AddEventUpdate();
    }

    public override void Update() => loadingScreen.SetLoadingProgress(progressTracker.Progress);
}
