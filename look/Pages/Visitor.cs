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
using Environment = System.Environment;

namespace FOZ.Look;

/// <summary>
/// Plays the game for a tour, in a hidden window, and takes pictures of what a player would see. Only the frames
/// around a picture are drawn, so that it doesn't matter how far apart the pages are.
/// </summary>
internal sealed class Visitor : IDisposable
{
    /// <summary>Introduces the name of a picture that has been taken, on a line of its own.</summary>
    public const string AtRest = "AT REST ",
        InMotion = "IN MOTION ";

    private const float FrameSeconds = 3 * Clock.StepLength; // whole physics steps, or the speed of a load would decide how a truck drives
    private const float SettlingSeconds = 2.5f; // screens slide in and sums are counted up
    private const int LongestWayBack = 8; // pages
    private const int FramesAtRest = 40, // decals are painted and edges get smooth over some frames
        FramesInMotion = 3;

    private readonly string folder;
    private readonly string data = Directory.CreateTempSubdirectory("foz-look-").FullName;
    private readonly Playthrough game;
    private readonly LookOptions options;
    private readonly EnglishNames names;

    /// <param name="folder">Where the pictures go.</param>
    public Visitor(string folder, LookOptions options)
    {
        this.folder = folder;
        this.options = options;
        Deliveries.PutOff(data);
        Environment.SetEnvironmentVariable("XDG_PICTURES_DIR", IOPath.Combine(data, "pictures")); // for photos that are shared
        var (width, height) = options.Size ?? (1280, 720);
        string size = string.Create(CultureInfo.InvariantCulture, $"{width}x{height}");
        var switches = Switches.Parse(["--size", size, "--quality", options.Quality, "--data", data]);
        switches.Hidden = true;
        game = new Playthrough(switches, FrameSeconds);
        game.Start();
        EngineLoop.DrawsFrames = false;
        names = new EnglishNames();
        Play("patience 200");
        if (options.UsesPad)
            Play("use pad");
    }

    public static IDatabase Saves => Context.Current.Get<IDatabase>();
    public static Profile Player => Saves.Profile;

    /// <summary>How the names of the pictures begin.</summary>
    public string Prefix { get; set; } = "";

    /// <summary>The page that is being shown, or was shown last.</summary>
    public string Current { get; private set; } = "start";

    /// <summary>The pages that could not be shown, and why.</summary>
    public List<(string Page, string Reason)> Failures { get; } = [];

    /// <summary>The file that holds the picture of a page.</summary>
    public static string FileOf(string folder, string page) => IOPath.Combine(folder, page + ".png");

    /// <param name="steps">Steps of a <see cref="Journey"/>, separated by semicolons. They name controls in English.</param>
    public void Play(string steps)
    {
        foreach (string step in steps.Split("; "))
            game.Play(Translate(step));
    }

    public void WaitUntil(Func<bool> condition) => game.WaitUntil(condition);

    /// <summary>
    /// Makes most things that happen by chance the same in every run, so that they don't change the pictures.
    /// </summary>
    public static void FixChance()
    {
        Numbers.Random.Seed(1);
        Seed.RepeatFrom(1);
    }

    /// <summary>Runs an action on the game's own thread, between two frames.</summary>
    public void Do(Action action) =>
        game.Run(() =>
        {
            action();
            return Task.CompletedTask;
        });

    /// <summary>Begins to load a mode, behind a loading screen.</summary>
    public void Load(IGameMode mode) =>
        Do(() =>
        {
            FixChance();
            GameModeMachine.Load(mode);
        });

    public void Enter(IGameMode mode)
    {
        Load(mode);
        WaitUntil(() => GameModeMachine.Mode == mode && !GameModeMachine.IsLoading);
    }

    /// <summary>Makes the game speak the language of the pictures.</summary>
    public void SetLanguage() =>
        Do(() =>
        {
            var settings = Saves.GeneralSettings;
            settings.CurrentLanguage = options.Language;
            new GlobalHolder<GameGlobals>().Global.OnGeneralOptionsChanged(settings, settings);
        });

    /// <summary>Opens the garage anew, with what the player owns now.</summary>
    public void ReloadGarage()
    {
        Load(new GameModeGaragePicker());
        Play("wait 0.5; wait phase GarageEntry");
    }

    /// <summary>Goes to a page, and takes a picture once everything on it has come to rest.</summary>
    public void Show(string page, string steps = "wait 0")
    {
        Begin(page);
        Play($"{steps}; wait {SettlingSeconds.ToString(CultureInfo.InvariantCulture)}");
        Take(page, FramesAtRest);
        Console.WriteLine($"{AtRest}{Prefix}-{page}");
    }

    /// <summary>Plays some steps, and takes a picture of the very moment.</summary>
    public void Catch(string page, string steps)
    {
        Begin(page);
        Play(steps);
        Take(page, FramesInMotion);
        Console.WriteLine($"{InMotion}{Prefix}-{page}");
    }

    /// <summary>Visits pages of the garage, and goes on if one can't be shown.</summary>
    /// <param name="table">See <see cref="Page.ReadAll"/>.</param>
    public void VisitAll(string table)
    {
        foreach (Page page in Page.ReadAll(table))
        {
            try
            {
                ReturnToHub();
                Show(page.Name, page.Steps);
            }
            catch (JourneyException failure)
            {
                Failures.Add((page.Name, failure.Message));
                ReloadGarage();
            }
        }
    }

    /// <summary>Goes through pages of which each leads to the next.</summary>
    /// <param name="table">See <see cref="Page.ReadAll"/>.</param>
    public void FollowAll(string table)
    {
        foreach (Page page in Page.ReadAll(table))
            Show(page.Name, page.Steps);
    }

    /// <summary>Opens one box after the other, until the prize of the crate is won.</summary>
    public void OpenCrate()
    {
        int before = Player.Statistics.CratesOpened;
        for (int box = 1; Player.Statistics.CratesOpened == before; box++)
            Play($"choose Box {box}");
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

    private void Begin(string page)
    {
        Current = page;
        FixChance();
    }

    // One English text may have several translations, so this waits until one of them is there.
    private string Translate(string step)
    {
        if (Language.Current == SystemLanguage.English)
            return step;
        var (word, isShown) = step switch
        {
            _ when step.StartsWith("choose ", StringComparison.Ordinal) => ("choose ", FindsControl),
            _ when step.StartsWith("focus ", StringComparison.Ordinal) => ("focus ", FindsControl),
            _ when step.StartsWith("wait text ", StringComparison.Ordinal) => ("wait text ", ShownScreens.ShowsText),
            _ => ("", (Func<string, bool>)FindsControl),
        };
        string[] texts = [.. names.Of(step[word.Length..])];
        if (word == "" || texts.Length == 1)
            return step;
        WaitUntil(() => Array.Exists(texts, text => isShown(text)));
        return word + Array.Find(texts, text => isShown(text));

        static bool FindsControl(string name) => ShownScreens.FindControl(name) != null;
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
            Play("back; wait 1");
        }
    }

    private void Take(string page, int frames)
    {
        EngineLoop.DrawsFrames = true;
        for (int frame = 0; frame < frames; frame++)
            EngineLoop.Frame(Clock.StepLength);
        Drawing.SaveScreen(FileOf(folder, $"{Prefix}-{page}"));
        EngineLoop.DrawsFrames = false;
    }
}
