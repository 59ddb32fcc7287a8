using System;
using EngineLayer;
using FOZ.Content;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests that need the game as the program starts it: all content and services, and a new player's saves, but
/// no mode yet.
/// </summary>
public abstract class GameTest : HeadlessTest
{
    protected GameTest()
    {
        TestContent.Make();
        Deliveries.PutOff(DataFolder);
        Start();
    }

    protected static GameGlobals Globals => new GlobalHolder<GameGlobals>().Global;
    protected static IDatabase Saves => Context.Current.Get<IDatabase>();
    protected static Profile Player => Saves.Profile;

    /// <summary>Puts a new truck into the player's garage, and saves it.</summary>
    protected static Truck GiveTruck(int seed = 1)
    {
        var truck = TruckGenerator.CreateTruck(
            new Seed(seed),
            10_000,
            20_000,
            stage: 0,
            missingPanels: false,
            generateColors: true
        );
        Player.AddTruck(truck);
        Saves.SaveTruck(truck);
        return truck;
    }

    /// <summary>Ends the game and starts it again with the same saves.</summary>
    /// <param name="meanwhile">Happens while the game is not running.</param>
    /// <param name="loadsSaves">Whether the saves are loaded; otherwise the test loads them itself.</param>
    protected void Restart(Action? meanwhile = null, bool loadsSaves = true)
    {
        EngineLoop.Stop();
        meanwhile?.Invoke();
        StartEngine();
        Start(loadsSaves);
    }

    private static void Start(bool loadsSaves = true)
    {
        GameStartUp.Run();
        Preferences.Set(Privacy.AnswerKey, 1);
        if (!loadsSaves)
            return;
        RunUntilDone(new GlobalHolder<GameGlobals>().LoadGlobals());
        if (Saves.GeneralSettings.CurrentLanguage == SystemLanguage.Unknown)
            Saves.GeneralSettings.CurrentLanguage = SystemLanguage.English;
    }
}
