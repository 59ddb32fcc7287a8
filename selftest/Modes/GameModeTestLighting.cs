/*
 * Loads two lit scenes side by side and switches which of them is active, so that their lighting
 * can be compared. The reload button starts the mode anew with setImmediate on, which activates
 * scene A at the end of Load instead of on a later click.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Two scenes with a sun each. Buttons on the quick overlay choose whose light counts.</summary>
public sealed class GameModeTestLighting(bool setImmediate) : GameModeBase<GameGlobals>
{
    public GameModeTestLighting()
        : this(false) { }

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        // Loading by name needs the scenes in the scene list.
        TestScenes.Register();
        await LoadLevelAsync(
            progress.RegisterEvent("Load Level(s)", ProgressWeight.Huge),
            [TestScenes.LightingA, TestScenes.LightingB]
        );
        if (setImmediate)
            Scenes.SetActiveScene(TestScenes.LightingA);
    }

    public override void OnQUI()
    {
        if (QUI.Button("Reload, Set Active immediate"))
            GameModeMachine.Load(new GameModeTestLighting(true));
        if (QUI.Button("Set A Active"))
            Scenes.SetActiveScene(TestScenes.LightingA);
        if (QUI.Button("Set B Active"))
            Scenes.SetActiveScene(TestScenes.LightingB);
    }
}
