using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.UnitTests.Journeys;

/// <summary>Base of journeys through the events at the first venue.</summary>
public abstract class EventJourney : GarageJourney
{
    protected static IPhase? ActivePhase => Phase.GetActivePhase();

    /// <summary>The player's, in an event without an opponent.</summary>
    protected static VehicleTruck TruckInRun => SceneObject.FindAll<VehicleTruck>().Single();

    protected static T AtHomestead<T>(string kind) where T : EventInfo => Info.ByKey<T>($"event_{kind}_venue8_single");
    protected static DifficultyCalculator Easy(EventInfo info) => new(info, 0);

    /// <summary>Bytes, in the middling one of the next 200 frames: a sound that begins, a new trick or a crash makes some.</summary>
    protected static long GarbageOfAFrame()
    {
        var bytes = new long[200];
        for (int i = 0; i < bytes.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            EngineLoop.Frame(1.0 / 60.0);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes.Order().ElementAt(bytes.Length / 2);
    }

    protected void Enter(Func<IGameMode> mode)
    {
        Play("patience 400");
        Run(() =>
        {
            GameModeMachine.Load(mode());
            return Task.CompletedTask;
        });
    }

    protected void Pause() => Play("key down Escape", "wait 0.1", "key up Escape", "wait screen PauseMenu");

    /// <summary>From an event's last table, past whatever else it shows.</summary>
    protected void GoHome()
    {
        while (ActivePhase is Phases.EndPhotoScreen or Phases.UnlockScreen or EventLeaderboard.IListener)
        {
            var shown = ActivePhase;
            Play("wait 1");
            Run(() =>
            {
                if (shown is EventLeaderboard.IListener table) table.Next();
                else ((Phase)shown).End();
                return Task.CompletedTask;
            });
            Play("wait 0.2");
        }
        Play("wait mode GameModeGarage");
    }
}
