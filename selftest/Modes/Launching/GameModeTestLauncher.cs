/*
 * Lists the events of type T on the overlay and starts the one clicked, while the subclass decides
 * in MakeMode which mode that is. Go replaces the test player's truck before it calls MakeMode, so
 * a subclass finds the new truck already in the saves.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Shows a button on the quick overlay for each event of one kind, which starts it with a truck generated from a seed.
/// </summary>
[TestPlayer.Plays]
public abstract class GameModeTestLauncher<T> : GameModeBase<GameGlobals>
    where T : EventInfo
{
    /// <summary>
    /// One key serves the launchers of all event types, so a seed chosen in one is also used in the
    /// others.
    /// </summary>
    private const string SeedKey = "GameModeTestFreestyle_Seed";

    private float guiSeed = Preferences.GetInt(SeedKey, 1);
    private SceneCamera camera = null!;

    public override void Open()
    {
        camera = TestCameras.Plain();
        QUI.Enabled = true;
        QUI.Show();
    }

    public override void Close() => EngineObject.Destroy(camera.SceneObject);

    public override void OnQUI()
    {
        if (QUI.Slider("Truck Seed", ref guiSeed, 0f, 5000f))
        {
            // Go cuts off fractions, so without rounding a slider at 12.7 would give seed 12.
            guiSeed = MathF.Round(guiSeed);
            Preferences.Set(SeedKey, (int)guiSeed);
        }
        QUI.Label($"{guiSeed}");
        foreach (T info in Info.ByType<T>())
            if (QUI.Button(info.Key))
                Go(info, guiSeed);
    }

    public void Go(T info, float seed)
    {
        Truck truck = TestPlayer.Generate(new Seed((int)seed));
        TestPlayer.ReplaceTruck(truck);
        QUI.Hide();
        GameModeMachine.Load(MakeMode(info, truck));
        StartCoroutine(After());
    }

    protected abstract IGameMode MakeMode(T info, Truck truck);

    private static IEnumerator After()
    {
        yield return Wait.Seconds(2f);
        // Reaches only the lights that exist by now; later ones stay as they are.
        foreach (var light in SceneObject.FindAll<SceneLight>())
            light.IsForced = true;
    }
}
