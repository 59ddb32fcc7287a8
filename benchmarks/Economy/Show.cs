using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// A freestyle or mud-bogging run by keys in the game's own mode, so that lights, judges and the way back on the wheels are those that players meet.
/// </summary>
internal static class Show
{
    /// <summary>Once, after the game has started.</summary>
    public static void Prepare()
    {
        new SceneObject("GameModeMachine").AddComponent<GameModeMachine>().startGameMode = typeof(GameModeBase).FullName!;
        var saves = TestPlayer.Prepare();
        Until(() => saves.IsCompleted && GameModeMachine.IsOpen);
        saves.GetAwaiter().GetResult();
    }

    public static Drive Perform(EventInfo info, Truck record, Skill skill)
    {
        float power = record.GetMaxPower(useWear: true);
        TestPlayer.ReplaceTruck(record);
        Event.EventData? result = null;
        var difficulty = new DifficultyCalculator(info, 0);
        GameModeMachine.Load(info is FreestyleEventInfo arena
            ? new Freestyle(arena, difficulty, data => result = data)
            : new MudBogging((MudBoggingEventInfo)info, difficulty, data => result = data));
        Until(() => GameModeMachine.IsOpen && !GameModeMachine.IsLoading && Phase.GetActivePhase() is Phases.Freestyle or Phases.MudBogging);

        VehicleTruck truck = SceneObject.FindAll<VehicleTruck>().Single();
        using var deeds = new DeedCounter(truck);
        var player = truck.SceneObject.AddComponent<KeyboardPlayer>();
        (player.Style, player.Line) = (skill.Manner, Entity.First<TrackSpawn>()!.Track);
        Until(() => result is not null);
        IEventScore own = result!.Results!.First(score => score.Competitor is PlayerCompetitorData);
        return new(((EventInfo.ILevelEvent)info).Scene, skill.Name, power, result.EventTime, own.Score, result.TruckWear, record.GetOverallBodyDamage(), deeds.Sum);
    }

    /// <summary>A frame is a physics step, so that no press is missed.</summary>
    public static void Until(Func<bool> condition)
    {
        while (!condition()) EngineLoop.Frame(Clock.StepLength);
    }

    private sealed class Freestyle(FreestyleEventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onResult)
        : GameModeFreestyle(info, difficulty, skipIntro: true)
    {
        public override void OnData(IPhase sender, IData data)
        {
            base.OnData(sender, data);
            if (data is Event.EventData result) onResult(result);
        }
    }

    private sealed class MudBogging(MudBoggingEventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onResult)
        : GameModeMudBogging(info, difficulty, skipIntro: true)
    {
        public override void OnData(IPhase sender, IData data)
        {
            base.OnData(sender, data);
            if (data is Event.EventData result) onResult(result);
        }
    }
}
