/*
 * Tells the player that the game has to stop, with an error code and the folder of the report.
 * Provide registers a factory for it with FatalErrorManager at start-up, and SetProgress lets a
 * running task move the bar afterwards.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The last screen of a run that can't go on.</summary>
public sealed class FatalErrorMenu : GameMenu<FatalErrorMenuUI>, FatalErrorManager.IScreen
{
    public const string AssetPath = "UI/FatalError";

    /// <param name="reportFolder">Null when no report could be written.</param>
    public FatalErrorMenu(string code, string? reportFolder)
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        DontDestroyOnLoad();
        Set(
            UI.message,
            "fatal_error_message",
            code,
            new LanguageKey(reportFolder is null ? "report_failed" : "report_written")
        );
        UI.folder.Text = reportFolder ?? "";
        // Without a folder there is nothing to copy. Hiding the button also keeps its handler from
        // running with null.
        UI.copyButton.SceneObject.SetActive(reportFolder is not null);
        UI.copyButton.Clicked += () => Desktop.Clipboard = reportFolder!;
        UI.quitButton.Clicked += () => EngineLoop.Quit(withExitCode: 1);
    }

    public void SetProgress(float progress)
    {
        // Progress can still arrive once the screen has gone, and is then ignored.
        if (IsDestroyed)
            return;
        UI.progress.SceneObject.SetActive(true);
        UI.progress.Progress = progress;
    }

    [StartUpStep]
    private static void Provide() => FatalErrorManager.Presenter = (code, folder) => new FatalErrorMenu(code, folder);
}
