using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// A freestyle or mud-bogging run by keys in the game's own mode, so that lights, judges and the way back on the wheels
/// are those that players meet.
/// </summary>
internal static class Show
{
    private const float SmashingSpeed = 50f; // kilometres an hour; what is only there to be looked at or circled on is slower
    private const float MudSpeed = 12f; // metres a second

    /// <summary>Call this once, after the game has started.</summary>
    public static void Prepare()
    {
        new SceneObject("GameModeMachine").AddComponent<GameModeMachine>().startGameMode =
            typeof(GameModeBase).FullName!;
        var saves = TestPlayer.Prepare();
        Until(() => saves.IsCompleted && GameModeMachine.IsOpen);
        saves.GetAwaiter().GetResult();
    }

    public static Drive Perform(EventInfo info, Truck record, Skill skill, int seed)
    {
        Numbers.Random.Seed((uint)seed);
        float power = record.GetMaxPower(useWear: true);
        TestPlayer.ReplaceTruck(record);
        Event.EventData? result = null;
        var difficulty = new DifficultyCalculator(info, 0);
        Load(info, difficulty, data => result = data);
        using var deeds = new DeedCounter(Join(skill, seed));
        Until(() => result is not null);
        return new(
            ((EventInfo.ILevelEvent)info).Scene,
            skill.Name,
            power,
            result!.EventTime,
            PointsIn(result),
            result.TruckWear,
            record.GetOverallBodyDamage(),
            deeds.Sum
        );
    }

    /// <summary>Begins an event, and returns when its run begins.</summary>
    public static void Load(EventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onResult)
    {
        Enter(info, difficulty, onResult);
        Until(() => Phase.GetActivePhase() is Freestyle or MudBogging);
    }

    /// <summary>Loads an event of any kind, without its intro.</summary>
    public static void Enter(EventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onResult) =>
        Enter(IEventMode.Make(info, difficulty, skipIntro: true), onResult);

    public static void Enter(IEventMode mode, Action<Event.EventData> onResult)
    {
        mode.Scored += onResult;
        GameModeMachine.Load(mode);
        Until(() => GameModeMachine.IsOpen && !GameModeMachine.IsLoading);
    }

    /// <summary>Gives the run's truck to a player.</summary>
    public static VehicleTruck Join(Skill skill, int seed)
    {
        VehicleTruck truck = SceneObject.FindAll<VehicleTruck>().Single();
        var player = truck.SceneObject.AddComponent<KeyboardPlayer>();
        player.Style = skill.Manner;
        player.Line = Entity.First<TrackSpawn>()!.Track;
        player.Seed = seed;
        player.Sights = Phase.GetActivePhase() is Freestyle ? SightsHere() : [];
        return truck;
    }

    private static Sight[] SightsHere()
    {
        var venue = AllVenues.List.Single(venue =>
            SceneList.Loaded.Any(scene => scene.Name == venue.SceneOf(CourseKind.Freestyle))
        );
        Course course = venue.CourseOf(CourseKind.Freestyle);
        return
        [
            .. course
                .Obstacles.Where(sight => sight.Obstacle.Length > 0f || sight.Obstacle.Speed >= SmashingSpeed)
                .Select(sight => new Sight(Bearing(sight.Start), sight.Obstacle.Length, sight.Obstacle.Speed / 3.6f)
                {
                    IsJump = sight.Obstacle.IsJump,
                    IsForBackflips = sight.Obstacle.IsForBackflips,
                }),
            .. from way in course.Ways
            from bog in way.Bogs
            from start in (Pose[])[way.At(bog.From), way.At(bog.To).Turn(180f)]
            select new Sight(Bearing(start), bog.To - bog.From, MudSpeed),
        ];

        static Bearing Bearing(Pose pose) => new(pose.Place, pose.Heading);
    }

    public static float PointsIn(Event.EventData result) =>
        result.Results!.First(score => score.Competitor is PlayerCompetitorData).Score;

    /// <summary>Runs frames until a condition holds. Each is a physics step long, so that no press is missed.</summary>
    public static void Until(Func<bool> condition)
    {
        while (!condition())
            EngineLoop.Frame(Clock.StepLength);
    }
}
