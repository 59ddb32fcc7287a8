using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>
/// How well the television crew films a practised player on every course. Small pictures show how much of the truck is
/// hidden by whatever is drawn, trees and flags too. In races they also show what the camera behind the finish sees.
/// The variable FOZ_COURSES limits this to scenes whose names contain one of its texts.
/// </summary>
internal static class Television
{
    /// <summary>A helper's work: followed by the number of a venue, it films all its courses.</summary>
    public const string Command = "film-courses";

    private const int Steps = 20; // of physics between two pictures
    private const float Seconds = Steps * Clock.StepLength;
    private const float LeastSeen = 0.4f; // the share of a truck that counts as in sight
    private const int Rounds = 2; // of a race

    /// <param name="Seen">The share of the time in which the truck is in sight.</param>
    /// <param name="Hidden">The longest time in which it isn't, in seconds.</param>
    /// <param name="Size">The usual share of the picture's height that the truck takes.</param>
    /// <param name="LooksDown">How far the camera usually looks down, in degrees.</param>
    private sealed record Result(string Scene, string View, double Seen, double Hidden, double Size, double LooksDown);

    public static IEnumerable<Figure> Run()
    {
        Result[] all = Helper.Collect<Result>(
            AllVenues.List.Select((_, index) => new[] { Command, Invariant($"{index}") })
        );
        foreach (
            var film in all.OrderBy(film => film.View, StringComparer.Ordinal)
                .ThenBy(film => film.Scene, StringComparer.Ordinal)
        )
            Console.Error.WriteLine(
                Invariant(
                    $"{film.Scene, -26} {film.View, -12} in sight {film.Seen, 6:0.0} %, hidden for {film.Hidden, 4:0.0} s at most, "
                ) + Invariant($"{film.Size, 3:0} % of the height, from {film.LooksDown, 3:0} degrees above")
            );
        yield return new("television-in-sight-worst", all.Min(film => film.Seen), "%")
        {
            Budget = 97,
            MoreIsBetter = true,
        };
        yield return new("television-hidden-longest", all.Max(film => film.Hidden), "s") { Budget = 5 };
    }

    public static void Film(int venue) =>
        Measure.InEngine(
            () =>
            {
                GameStartUp.Run();
                EngineQuality.StartPreset = QualityPreset.Medium;
                DeviceScript.Parse("").Play(); // takes the platform's events, so that keys arrive
                Show.Prepare();
                TruckGenerator.Initialize();
                Quality.ShadowMapSize = 0;
                string[] wanted = (System.Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "").Split(',');
                foreach (
                    var info in Economy.Events.Where(info =>
                        info.Id == venue + 1 && wanted.Any(((EventInfo.ILevelEvent)info).Scene.Contains)
                    )
                )
                    Film(info);
                return true;
            },
            draws: true,
            isUnattended: true
        );

    private static void Film(EventInfo info)
    {
        Numbers.Random.Seed(1);
        TestPlayer.ReplaceTruck(Shopper.BuyTruck(Tournaments.UsualPower(info), seed: 1));
        bool isOver = false;
        Show.Enter(info, new DifficultyCalculator(info, 0), _ => isOver = true);
        for (int round = 0; round < (info is DragEventBaseInfo ? Rounds : 1) && !isOver; )
        {
            if (Phase.GetActivePhase() is Event run and (Drag or Freestyle or MudBogging))
                Film(((EventInfo.ILevelEvent)info).Scene, run, ++round);
            else if (Phase.GetActivePhase() is DragStandings or DragResults or DragKnockout)
                Phase.GetActivePhase()!.End();
            float next = Clock.Time + 0.5f;
            Show.Until(() => Clock.Time >= next);
        }
    }

    private static void Film(string scene, Event run, int round)
    {
        if (run is Drag)
            Show.Until(() => KeyboardPlayer.MayStart);
        VehicleTruck truck = run is Drag race
            ? KeyboardPlayer.Join(race, Skill.Practised.Manner, round).GetComponent<VehicleTruck>()!
            : Show.Join(Skill.Practised, round);
        SceneCamera player = SceneObject
            .FindAll<SceneCamera>()
            .Single(camera => camera.Enabled && camera.GetComponent<SoundListener>().Exists());
        player.Enabled = false; // which spares the whole picture; it still goes where it should
        var television = new TelevisionCamera("Television", truck, Entity.First<Level>()!.TVCameras);
        using var picture = new TruckPicture(truck.SceneObject);
        List<Moment> course = [],
            finish = [];
        for (int step = 0; Phase.GetActivePhase() == run; step++)
        {
            EngineLoop.Frame(Clock.StepLength);
            if (!truck.Exists() || !player.Exists())
                break;
            television.Update(Clock.StepLength);
            if (step % Steps != 0)
                continue;
            Vector3 place = truck.Placement.Position;
            if (SceneObject.FindAll<SceneCamera>().Any(camera => camera.Name == "Finish Drag"))
                finish.Add(
                    new(
                        place,
                        player.Placement.Position,
                        picture.Take(player.Placement.Position, player.Placement.Rotation, player.FieldOfView)
                    )
                );
            else
                course.Add(
                    new(
                        place,
                        television.Position,
                        picture.Take(television.Position, television.Rotation, television.FieldOfView)
                    )
                );
        }
        television.Destroy();
        Tell(scene, "television", course);
        if (finish.Count > 0)
            Tell(scene, "finish", finish);
    }

    // The error stream also gets the places where the truck was out of sight for more than a moment.
    private static void Tell(string scene, string view, List<Moment> film)
    {
        int hidden = 0,
            longest = 0;
        for (int i = 0; i <= film.Count; i++)
        {
            if (i < film.Count && film[i].Shot.Seen < LeastSeen)
            {
                longest = Math.Max(longest, ++hidden);
                continue;
            }
            if (hidden > 1)
                Console.Error.WriteLine(
                    Invariant(
                        $"{scene}, {view}: hidden for {hidden * Seconds:0.0} s at {film[i - 1].Truck:0} from {film[i - 1].Eye:0}"
                    )
                );
            hidden = 0;
        }
        Helper.Tell(
            new Result(
                scene,
                view,
                100.0 * film.Count(moment => moment.Shot.Seen >= LeastSeen) / film.Count,
                longest * Seconds,
                100.0 * Usual(film.Select(moment => moment.Shot.Size)),
                Usual(
                    film.Select(moment =>
                        MathF.Asin(Vectors.Normalise(moment.Eye - moment.Truck).Y) * Numbers.RadiansToDegrees
                    )
                )
            )
        );
    }

    private static double Usual(IEnumerable<float> values) => values.Order().ElementAt(values.Count() / 2);

    private readonly record struct Moment(Vector3 Truck, Vector3 Eye, TruckPicture.Shot Shot);
}
