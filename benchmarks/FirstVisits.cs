/*
 * Plays the game by script and counts the shaders made while the player can see the screen. Visit
 * asks Helper for one playthrough at each of three qualities and adds up the counts. Play does one
 * of them: it runs the Garage script, then loads an event for each venue in turn and plays the Run
 * script there, with OtherQuality and Results added at some. The game's frames go through the
 * local RunFrame, which does the counting, and Helper.Tell hands the total back.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.App;
using FOZ.Phases;
using JUXFramework;
using IODirectory = System.IO.Directory;

namespace FOZ.Benchmarks;

/// <summary>
/// Counts the shaders whose making a new player sees as a halt. The player goes through the whole garage and to an
/// event at each venue, changes the quality in the middle of a run, drives on, and sees one run of each kind to its
/// results. What is made behind a loading screen doesn't count.
/// </summary>
internal static class FirstVisits
{
    /// <summary>A helper's work, followed by the quality to play at.</summary>
    public const string Command = "visit-all";

    /// <summary>
    /// Walks through the garage screens one by one. After most returns it waits for the phase it
    /// came from, since the next choice needs that screen's controls. It ends with a change of
    /// quality and waits for the event button, which is the state in which Play begins to load
    /// events.
    /// </summary>
    private const string Garage = """
        patience 600
        start tutorial
        choose noButton
        wait control BuyButton
        choose BuyButton
        wait control doneButton
        choose doneButton
        wait phase GarageEntry
        wait 1
        cash 500000
        choose ScreenshotButton
        wait 2
        choose MysteryBox
        wait 2
        back
        wait phase GarageEntry
        choose CareerButton
        wait 3
        back
        wait phase GarageEntry
        wait 2
        choose GalleryButton
        wait 3
        back
        wait phase GarageEntry
        wait 2
        choose UpgradesButton
        wait phase UpgradesCategorySelection
        choose Parts
        wait 2
        back
        wait phase UpgradesCategorySelection
        choose Panels
        wait 2
        back
        wait phase UpgradesCategorySelection
        choose Paint
        wait 2
        back
        wait phase UpgradesCategorySelection
        choose Tools
        wait 2
        back
        wait phase UpgradesCategorySelection
        choose Decals
        wait 2
        choose addButton
        wait 1
        choose decal_badges_star
        wait phase DecalSelection
        choose decal_badges_star
        wait phase DecalAddPhase
        wait 1
        choose buyButton
        wait phase DecalMenu
        wait 1
        back
        wait phase UpgradesCategorySelection
        back
        wait phase GarageEntry
        choose Options
        choose graphicsButton
        choose options_quality_preset
        choose doneButton
        wait control SingleEventButton
        wait 2
        """;

    // A landing on the roof breaks panels and lamps.
    private const string Run = """
        drive practised 8
        stunt height 5 roll 170
        wait 2
        key down F10
        wait 0.2
        key up F10
        wait 1
        key down C
        wait 0.2
        key up C
        wait 1
        """;

    /// <summary>
    /// Follows on from Run in the same event and drives on for longer, then stays for what comes
    /// after.
    /// </summary>
    private const string Results = """
        drive practised 300
        wait 8
        """;

    /// <summary>
    /// Opens the pause menu, changes the preset and resumes, so that the Run script can be played
    /// again in the same event at another quality.
    /// </summary>
    private const string OtherQuality = """
        key down Escape
        wait 0.2
        key up Escape
        wait screen PauseMenu
        choose options
        choose graphicsButton
        choose options_quality_preset
        choose doneButton
        choose resumeRun
        wait 1
        """;

    public static IEnumerable<Figure> Visit()
    {
        // Each inner list is the command and quality for one playthrough. The type int[] has to
        // match what Play passes to Helper.Tell, an array with a single count.
        int made = Helper
            .Collect<int[]>(
                [
                    [Command, "low"],
                    [Command, "high"],
                    [Command, "ultra"],
                ],
                draws: false
            )
            .Sum(counts => counts.Sum());
        yield return new Figure("first-visits", made, "shaders compiled in play") { Budget = 0 };
    }

    public static void Play(string quality)
    {
        // A new, empty data folder for each playthrough keeps earlier progress out, so that the
        // game begins as for a new player.
        string folder = IODirectory.CreateTempSubdirectory("foz-benchmark-").FullName;
        Switches switches = Switches.Parse(["--size", "640x360", "--quality", quality, "--data", folder]);
        switches.Hidden = true;
        // RunFrame shares these two variables: it adds to the count and uses the place in its
        // message, which stays empty during the garage.
        int made = 0;
        string place = "";
        try
        {
            // Disposed at the end of the try block and so before the finally block deletes the
            // folder that the game was given.
            using var game = new Playthrough(switches, 1.0 / 60.0) { RunFrame = RunFrame };
            game.Start();
            game.Play(Garage);
            // The order decides which kind a venue gets, since next picks from this array by its
            // remainder.
            EventInfo.ILevelEvent[][] kinds =
            [
                [.. Info.ByType<FreestyleEventInfo>()],
                [.. Info.ByType<DragEventInfo>()],
                [.. Info.ByType<MudBoggingEventInfo>()],
                [.. Info.ByType<QuarterMileEventInfo>()],
            ];
            int next = 0;
            // Grouping by level gives one round for each venue, however many events it has.
            foreach (var venue in kinds.SelectMany(events => events).GroupBy(info => info.GetLevelInfo()).Reverse())
            {
                // Kinds take turns: for next = 5 the index is 5 % 4 = 1, a drag event. First
                // throws if the venue has no event of that kind, so new venues or another order
                // need a look at this line.
                var info = venue.First(info => kinds[next % kinds.Length].Contains(info));
                place = info.Scene + ", ";
                GameModeMachine.Load(PlayedGame.ModeOf((EventInfo)info, skipIntro: true));
                game.WaitUntil(() => !GameModeMachine.IsLoading && Phase.GetActivePhase() is Event);
                game.Play(Run);
                // Holds for the rounds 0, 4, 8 and so on, the freestyle ones; these drive once
                // before and once after the change of quality.
                if (next % kinds.Length == 0)
                {
                    game.Play(OtherQuality);
                    game.Play(Run);
                }
                // Compares before it adds one, so rounds 0 to 3 go on to the results, one for each
                // kind.
                if (next++ < kinds.Length)
                    game.Play(Results);
            }
            Helper.Tell((int[])[made]);
        }
        finally
        {
            IODirectory.Delete(folder, recursive: true);
        }

        void RunFrame(double seconds)
        {
            // Taken before the frame runs: a frame that begins behind the loading screen counts as
            // hidden even if the loading ends within it.
            bool isHidden = GameModeMachine.IsLoading || !GameModeMachine.IsOpen || Canvas.IsSceneCovered;
            int before = Shader.ProgramsMade;
            EngineLoop.Frame(seconds);
            if (isHidden || Shader.ProgramsMade == before)
                return;
            // Adds only what this one frame made, and the message to the error stream tells at
            // which quality, place and phase it happened.
            made += Shader.ProgramsMade - before;
            Console.Error.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{quality}, {place}{Phase.GetActivePhase()?.GetType().Name}: {Shader.ProgramsMade - before} shaders, the last {ShaderProgram.Latest}"
                )
            );
        }
    }
}
