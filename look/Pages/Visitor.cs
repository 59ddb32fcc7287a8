using System;
using System.Collections.Generic;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.App;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Directory = System.IO.Directory;

namespace FOZ.Look;

/// <summary>
/// Plays the game for a tour, in a hidden window, and takes pictures of what a player would see. Only the frames
/// around a picture are drawn, so that it doesn't matter how far apart the pages are.
/// </summary>
internal sealed class Visitor : IDisposable
{
    private const float FrameSeconds = 3 * Clock.StepLength; // whole physics steps, or the speed of a load would decide how a truck drives
    private const float SettlingSeconds = 2.5f; // screens slide in and sums are counted up
    private const int LongestWayBack = 8;
    private const int DrawnFrames = 12; // a garage at rest gets smooth edges over some frames

    private readonly string folder;
    private readonly string data = Directory.CreateTempSubdirectory("foz-look-").FullName;
    private readonly Playthrough game;

    /// <param name="folder">Where the pictures go.</param>
    public Visitor(string folder, PageOptions options)
    {
        this.folder = folder;
        Deliveries.PutOff(data);
        var (width, height) = options.Size;
        string size = string.Create(CultureInfo.InvariantCulture, $"{width}x{height}");
        var switches = Switches.Parse(
            ["--size", size, "--quality", options.Quality, "--data", data, "--mode", typeof(GameModeGaragePicker).FullName!]
        );
        switches.Hidden = true;
        game = new Playthrough(switches, FrameSeconds);
        game.Start();
        EngineLoop.IsUnattended = true;
        Play("patience 200", "start");
    }

    public static IDatabase Saves => Context.Current.Get<IDatabase>();
    public static Profile Player => Saves.Profile;

    /// <summary>The pages that could not be shown, and why.</summary>
    public List<(string Page, string Reason)> Failures { get; } = [];

    public void Play(params string[] steps) => game.Play(steps);

    public void WaitUntil(Func<bool> condition) => game.WaitUntil(condition);

    /// <summary>Runs an action on the game's own thread, between two frames.</summary>
    public void Do(Action action) =>
        game.Run(() =>
        {
            action();
            return Task.CompletedTask;
        });

    /// <summary>Visits pages of the garage, and goes on if one can't be shown.</summary>
    /// <param name="prefix">How the names of the pictures begin.</param>
    /// <param name="table">See <see cref="Page.ReadAll"/>.</param>
    public void VisitAll(string prefix, string table)
    {
        foreach (Page page in Page.ReadAll(table))
        {
            try
            {
                ReturnToHub();
                Play([.. page.Steps, $"wait {SettlingSeconds}"]);
                Take($"{prefix}-{page.Name}");
            }
            catch (JourneyException failure)
            {
                Failures.Add(($"{prefix}-{page.Name}", failure.Message));
                ReloadGarage();
            }
        }
    }

    /// <summary>Opens the garage anew, with what the player owns now.</summary>
    public void ReloadGarage()
    {
        Do(static () => GameModeMachine.Load(new GameModeGaragePicker()));
        Play("wait 0.5", "wait phase GarageEntry");
    }

    /// <summary>Takes a picture of the screen as it is now.</summary>
    public void Take(string page)
    {
        EngineLoop.IsUnattended = false;
        for (int frame = 0; frame < DrawnFrames; frame++)
            EngineLoop.Frame(Clock.StepLength);
        Drawing.SaveScreen(IOPath.Combine(folder, page + ".png"));
        EngineLoop.IsUnattended = true;
        Console.WriteLine(page);
    }

    private void ReturnToHub()
    {
        for (int steps = 0; ShownScreens.FindControl(nameof(MainMenuUI.UpgradesButton)) == null; steps++)
        {
            if (steps == LongestWayBack)
            {
                ReloadGarage();
                return;
            }
            Play("back", "wait 1");
        }
    }

    public void Dispose()
    {
        try
        {
            game.Dispose();
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }
}
