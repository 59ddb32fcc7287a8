/*
 * Runs the benchmarks in the table, prints each figure and reports those over budget through the
 * exit code. The same program is also its own helper: when the first argument is the helper's
 * command, it does one piece of work and leaves without touching the table. Otherwise all names
 * are checked, then the chosen rows run in the order of the table. The exit code is 0 when all
 * figures keep their budgets, 1 when one does not, and 2 for an unknown name.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using FOZ.App;
using FOZ.Benchmarks;

// Names on the command line choose what runs; without any, all do. A figure over its budget is named on the error
// stream.
(string Name, Func<IEnumerable<Figure>> Run)[] table =
[
    ("ground-rays", GroundRays.Run),
    ("real-truck-steps", RealTruckSteps.Run),
    ("opponent-runs", Races.RunOpponents),
    ("drag-steps", Races.RunSteps),
    ("rival-times", RivalTimes.Run),
    ("somersaults", Somersaults.Run),
    ("careless", Careless.Run),
    ("handling", HandlingFigures.Run),
    ("television", Television.Run),
    ("economy", Economy.Run),
    ("tournaments", Tournaments.Run),
    ("step-150-bodies", StepBodies.Run),
    ("contacts", Contacts.Run),
    ("passes", Passes.Run),
    ("placements", Placements.Run),
    ("routines", Routines.Run),
    ("objects", Objects.Run),
    ("templates", Templates.Run),
    ("ui-900", UiScreen.Run),
    ("draw-calls", DrawCalls.Run),
    ("culling", Culling.Run),
    ("mesh-uploads", MeshUploads.Run),
    ("mud-press", MudPresses.Run),
    ("decals", Decals.Run),
    ("decal-bake", Decals.RunWholeTruck),
    ("particles", Particles.Run),
    ("truck-build", RealTrucks.RunBuild),
    ("truck-swap", RealTrucks.RunSwap),
    ("dent", RealTrucks.RunDent),
    ("dent-replay", RealTrucks.RunReplay),
    ("resizes", Resizes.Run),
    ("first-puffs", FirstPuffs.Run),
    ("first-visits", FirstVisits.Visit),
    ("voices-64", Voices.Run),
    ("action-reads", ActionReads.Run),
    ("path-nearest", PathQueries.RunNearest),
    ("path-at-distance", PathQueries.RunAtDistance),
    ("saves", Saves.Run),
    ("save-truck", PlayerSaves.RunSaveTruck),
    ("profile-load", PlayerSaves.RunProfileLoad),
    ("records", Records.Run),
    ("random-play", RandomPlay.Run),
    ("courses", Courses.Run),
    ("event-frame", PlayedGame.RunEvent),
    ("event-memory", PlayedGame.RunMemory),
    ("event-load", PlayedGame.RunLoad),
    ("garage-menu-frame", PlayedGame.RunGarage),
];

// Work that fits no case below falls through to the check of names, where the helper's command is
// unknown too, so it ends with code 2.
if (args is [Helper.Command, .. var work])
{
    // Comes before the work, so that the helper is already watching its starter however long the
    // work takes.
    Helper.EndWithStarter();
    switch (work)
    {
        case [Drives.Command, var number]:
            Drives.Make(int.Parse(number, CultureInfo.InvariantCulture));
            return 0;
        case [Tournaments.Command, var number]:
            Tournaments.Play(int.Parse(number, CultureInfo.InvariantCulture));
            return 0;
        case [Somersaults.Command, var scene]:
            Somersaults.Write(scene);
            return 0;
        case [Careless.Command, var scene]:
            Careless.Drive(scene);
            return 0;
        case [StraightOn.Command, var scene]:
            StraightOn.Drive(scene);
            return 0;
        case [Television.Command, var venue]:
            Television.Film(int.Parse(venue, CultureInfo.InvariantCulture));
            return 0;
        case [PlayedGame.Command]:
            PlayedGame.Play();
            return 0;
        case [FirstVisits.Command, var quality]:
            FirstVisits.Play(quality);
            return 0;
        // Takes any number of further arguments and passes on the game's own exit code, where the
        // other cases return 0 once their work is done.
        case [RandomPlay.Command, .. var switches]:
            return RandomPlay.RunGame(switches);
    }
}

// Checks every name before anything runs, so a slip in the last one does not show only after long
// measurements. Upper and lower case count as different.
foreach (string name in args)
    if (!table.Any(row => row.Name == name))
    {
        Console.Error.WriteLine(
            $"There is no benchmark \"{name}\". There are: {string.Join(", ", table.Select(row => row.Name))}"
        );
        return 2;
    }

bool isOver = false;
// Walks the table and not the arguments, so a name given twice runs once.
foreach (var (name, run) in table)
{
    if (args.Length > 0 && !args.Contains(name))
        continue;
    // Many of these methods measure only as the loop asks, so a figure can be printed before the
    // next one is taken. Going through the result twice could measure twice.
    foreach (var figure in run())
    {
        Console.WriteLine(figure);
        if (figure.IsWithinBudget)
            continue;
        // One miss is enough for the exit code, but the remaining benchmarks still run.
        isOver = true;
        Console.Error.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{figure.Name} misses its budget of {figure.Budget:G4} {figure.Unit}"
            )
        );
    }
}
return isOver ? 1 : 0;
