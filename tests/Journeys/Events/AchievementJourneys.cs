/*
 * Plays whole events through the interface and checks which achievements they earn and which they
 * must not. Journeys that check wins call Listen after entering the hub and before the run, so
 * that the codes collect in one list. Runs are entered with a game mode, steered by simulated keys
 * and ended by finishing, giving up or breaking the truck. Where driving alone would take too
 * long, damage and statistics are set directly and only the last stretch is played.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Achievements that depend on how a run is driven.</summary>
public sealed class AchievementJourneys : EventJourney
{
    /// <summary>
    /// Filled by the handler that Listen adds. It is not cleared between the runs of a test, so a
    /// later check covers the earlier runs as well.
    /// </summary>
    private readonly List<string> won = [];

    [Fact]
    public void FinishingWithoutBrakingOrWaitingEarnsNoFear()
    {
        StartInHub();
        Listen();
        var strip = AtHomestead<QuarterMileEventInfo>("quartermile");
        Enter(() => new GameModeQuarterMile(strip, Easy(strip), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait 5", "key down W");
        // The test holds the throttle by key and leaves only the steering to a driver made for the
        // player's lane, so the truck reaches the finish.
        var steering = ((Drag)ActivePhase!).playerLane.MakeDriver(Easy(strip));
        steering.IsEnabled = true;
        Play("wait phase DragStandings", "key up W");
        steering.Destroy();
        Assert.Contains("no_fear", won);
    }

    /// <summary>
    /// Three runs, each of which breaks a different condition: the first is given up, the second
    /// brakes, and the third waits too long before it drives.
    /// </summary>
    [Fact]
    public void BrakingWaitingOrGivingUpDoesNotEarnNoFear()
    {
        StartInHub();
        Listen();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(arena, Easy(arena), true));
        Play("wait phase Freestyle", "wait 6", "key press W", "wait 0.1");
        Pause();
        // Retrying starts a new run. The pause after it falls in the middle of the wait for the
        // start, so the throttle comes after 4 and 3 seconds of play.
        Play("choose retryRun", "wait phase Freestyle", "wait 4");
        Pause();
        Play("choose resumeRun", "wait 3", "key press W", "wait 0.1");
        EndRun();
        Play("wait phase FreestyleLeaderboard");
        PassResults();
        Assert.DoesNotContain("no_fear", won);

        Enter(() => new GameModeFreestyle(arena, Easy(arena), true));
        Play("wait phase Freestyle", "key down W", "wait 6", "key press S", "wait 0.1", "key up W");
        // Ends the second run as a finished one, so that the short press of the brake is what
        // counts against it and not giving up.
        Do(() => Array.ForEach([0, 1, 2, 3], TruckInRun.BreakWheel)); // so the run is over
        Play("wait phase FreestyleLeaderboard");
        Assert.DoesNotContain("no_fear", won);

        Enter(() => new GameModeFreestyle(arena, Easy(arena), true));
        // Here the truck neither brakes nor gives up; it only stands for 120 seconds first.
        Play("wait phase Freestyle", "wait 120", "key down W", "wait phase FreestyleLeaderboard", "key up W");
        Assert.DoesNotContain("no_fear", won);
    }

    [Fact]
    public void AFreestyleRunInReverseEarnsTheBackwardsMan()
    {
        StartInHub();
        Listen();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(arena, Easy(arena), true));
        // Reverse is driven twice with a pause between, and the forward key is not touched in this
        // run.
        Play(
            "wait phase Freestyle",
            "wait 6",
            "key down S",
            "wait 2",
            "key up S",
            "wait 1",
            "key down S",
            "wait 3",
            "key up S"
        );
        EndRun();
        Play("wait phase FreestyleLeaderboard");
        Assert.Contains("the_backwards_man", won);
    }

    [Fact]
    public void TheConesOfHomesteadCanAllBeToppledInOneRun()
    {
        StartInHub();
        Listen();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(arena, Easy(arena), true));
        Play("wait phase Freestyle", "wait 6");
        DestructableCone[] cones = [.. SceneObject.FindAll<DestructableCone>()];
        // Takes the next cone still standing and stops when none is left. A cone may be missed and
        // tried again, within 24 tries in all.
        for (int tries = 0; tries < 24 && Array.Find(cones, cone => !cone.Hit) is { } next; tries++)
        {
            // Drives at the cone with a front wheel, from where no other cone stands, and once all have come to rest:
            // while a truck is being set down, nothing that topples counts.
            Vector3 way = Array.Find([Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ], way =>
                Array.TrueForAll(cones, cone =>
                    cone.Hit || Vector3.Distance(cone.Placement.Position, StartFor(next, way)) > 5f
                )
            );
            TruckInRun.RespawnFlat(StartFor(next, way), way);
            // The truck settles for 1.2 seconds, drives for 2, and then everything gets 3 seconds
            // to come to rest before the next cone is judged.
            Play("wait 1.2", "key down W", "wait 2", "key up W", "wait 3");
        }
        Assert.Contains("traffic_management", won);

        // Starts 8 before the cone and to one side by the wheel's distance from the middle.
        // Heading along +Z, the cross product is +X, so the truck stands to the left of the cone
        // and its right wheels run over it.
        static Vector3 StartFor(DestructableCone cone, Vector3 way) =>
            cone.Placement.Position - way * 8f - Vector3.Cross(Vector3.UnitY, way) * MonsterTruckBase.WheelX;
    }

    [Fact]
    public void DentsFromEarlierEventsEarnNoAchievements()
    {
        StartInHub();
        Listen();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(arena, Easy(arena), false));
        Play("wait phase FreestyleStandings");
        // Dented between the entry and the run, as if by an earlier event, so the run itself
        // begins with a wreck.
        foreach (PartData part in Player.Trucks.Selected!.EquippedParts())
            if (TruckInRun.Damage[part.PartID] is { } dents)
                dents.DamageAverage = 0.9f;
        // Proves that the damage is above the limit for a wreck; otherwise the checks below would
        // pass without testing anything.
        Assert.InRange(Player.Trucks.Selected.GetOverallBodyDamage(), Achievements.WreckedDamage, 1f);
        Play("choose next", "wait phase Freestyle", "wait 6", "key down W", "wait 12", "key up W");
        Assert.DoesNotContain("twisted_metal", won);
        Assert.DoesNotContain("wreckless", won);
    }

    [Fact]
    public void RammingWallsInPracticeCanCostAllFourWheels()
    {
        StartInHub();
        Listen();
        // Worn out before the event loads, so that the truck in the run is built from worn parts.
        foreach (PartData part in Player.Trucks.Selected!.EquippedParts())
            part.Wear = 1f;
        Enter(() => new GameModePractice(AtHomestead<PracticeEventInfo>("practice")));
        Play("wait phase Practice", "wait 6");

        // From the start it takes 15 to 40 minutes of the hour that a practice run lasts; these are the last of them.
        foreach (PartData part in Player.Trucks.Selected!.EquippedParts())
            if (TruckInRun.Damage[part.PartID] is { } dents)
                dents.DamageAverage = 0.9f;
        // Dropped on its roof from 6 up, so that one more hit is added to the dents just set; the
        // key R then puts it back on its wheels.
        Do(() =>
        {
            TruckInRun.Placement.Position += 6f * Vector3.UnitY;
            TruckInRun.Placement.Rotation *= Rotations.Euler(0f, 0f, 180f);
        });
        Play("wait 3", "key press R", "wait 1");
        // Both must be among the codes won; others may be there too.
        Assert.Superset(new HashSet<string> { "twisted_metal", "wreckless" }, won.ToHashSet());

        // Both axles are brought close to breaking, so that a few rounds of ramming are enough.
        for (int axle = 0; axle < 2; axle++)
            TruckInRun.AxleDamageController!.SetAxleDamage(axle, 0.9f);
        // Goes on until the achievement is won or the practice run ends, in which case the check
        // below fails.
        for (int round = 0; ActivePhase is Practice && !won.Contains("low_rider"); round++)
        {
            // Changing the side of the reverse turn from round to round sends the truck at
            // different walls.
            string side = round % 2 == 0 ? "A" : "D";
            Play(
                "key down W",
                "wait 7",
                "key up W",
                "key down S",
                $"key down {side}",
                "wait 3",
                $"key up {side}",
                "key up S"
            );
            // After every fourth round: 3, 7, 11 and so on.
            if (round % 4 == 3)
                Play("key press R", "wait 0.5"); // it may lie on its roof
        }
        Assert.Contains("low_rider", won);
    }

    /// <summary>
    /// The progress of achievements that grow from run to run. The run below adds less than a hundredth, except for the
    /// one caravan.
    /// </summary>
    private static readonly Dictionary<string, float> lifetime = new()
    {
        ["ultimate_bogger"] = 0.2f,
        ["pro_snorkeler"] = 0.5f,
        ["sunday_driver"] = 0.3f,
        ["big_air"] = 0.4f,
        ["braap_braaap"] = 0.6f,
        ["wrecking_crew"] = 0.12f,
    };

    [Fact]
    public void ARunAddsToLifetimeStatisticsAndAchievementProgress()
    {
        StartInHub();
        Statistics life = Player.Statistics;
        // Earlier runs are imitated by adding to the statistics directly, so that the progress
        // stands just where the table above expects it.
        life.AddTimeInMud(720f);
        life.AddTimeInWater(1800f);
        life.AddTravelDistance(75_000f);
        life.AddAirDistance(4000f);
        for (int i = 0; i < 3000; i++)
            life.AddAcceleration();
        for (int i = 0; i < 2; i++)
            life.AddSmashedCaravan();
        Enter(() => new GameModePractice(AtHomestead<PracticeEventInfo>("practice")));
        Play("wait phase Practice", "key down W", "wait 2.5");
        Assert.Equal(0f, TruckInRun.Speed, 0.3f); // the lights are not green yet
        // The key has been held down for 5.5 seconds in all, which counts as one acceleration.
        Play("wait 3", "key up W");
        Assert.InRange(TruckInRun.Speed, 3f, 30f);
        // Raises the event of a breaking caravan instead of driving into one, so that exactly one
        // is counted.
        Do(() => DestructableCaravan.OnCaravanBreak.Invoke(SceneObject.FindFirst<DestructableCaravan>()!, 3));
        Play("wait 0.2");
        // Sets the truck down on the ground nearest to the middle of the water, without depending
        // on a drive to get there.
        Do(() =>
            TruckInRun.RespawnFlat(
                Event.FindClosestTerrainLocation(
                    SceneObject.FindFirst<Water>()!.GetComponent<Collider>()!.Bounds.Center
                ),
                Vector3.UnitZ
            )
        );
        Play("wait 4");
        EndRun();
        // The figures are read only after the run has ended and the garage is back.
        Play("wait phase GarageEntry");
        // Two caravans and 3000 accelerations from before, and one of each from this run.
        Assert.Equal((3, 3001), (life.CaravansSmashed, life.TimesAccelerated));
        // Of the 4 seconds in the water, between 2 and 5 must have been added to the 1800.
        Assert.InRange(life.TimeInWater, 1802f, 1805f);
        // This run met no mud, so the figure must be exactly what was put in.
        Assert.Equal(720f, life.TimeInMud);
        Assert.Equal(lifetime, lifetime.ToDictionary(pair => pair.Key, pair => ProgressOf(pair.Key)));
    }

    /// <summary>
    /// Records only what is won after the call, so it has to come before the run that is to be
    /// judged.
    /// </summary>
    private void Listen() =>
        new GlobalHolder<GameGlobals>().Global.Achievements.Won += info => won.Add(info.AchievementCode);
}
