using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.SelfTest;

/// <summary>
/// A script that plays the game as a player does, with real events of keys, gamepad and pointer. Each line is a step; empty lines and lines
/// that begin with # are skipped. Names are case-insensitive.
/// <code>
/// start                    waits until a mode is open; answers yes to the privacy question and picks English as the language
/// start tutorial           the same, but does not skip the tutorial
/// use pad                  or keys, touch, mouse (the default): the device that the steps below use for controls
/// choose Buy               waits for the control, goes there and presses it; see ShownScreens for the names of controls. While a
///                          page is still counting up a prize, it waits until everything is shown
/// focus Volume             goes there without pressing
/// left                     also right, up, down, submit, back: one press of the key or gamepad button
/// wait screen Options      for a screen, by the name of its template or its component; also: wait gone Options
/// wait control Buy         until the control can be used
/// wait text 20,000         until these words are shown
/// wait phase GarageEntry   for a phase, by the name of its class; also: wait mode GameModeGarage
/// wait 2.5                 seconds, even while the game is paused
/// drive 60                 along the course with a gamepad, until the run ends or for this many seconds
/// drive newcomer 120       the same with keys, in the manner of a newcomer; also: practised, expert, and throttle, which holds
///                          nothing else
/// stunt height 7 flip 300  begins a trick with the player's truck: 7 metres up, its nose rising by 300 degrees a second. Also: roll (onto its
///                          right side), spin (to the right), speed (metres a second), and the place: x, z, heading (degrees)
/// wander 7 300             plays at random, with this seed and for this many seconds
/// patience 200             the seconds that each step may take from here on; 60 at first, and loading does not count
/// picture /tmp/hub.png     saves a picture of the screen, if there is a window
/// cash 200000              gives the player this much more, to afford expensive things
/// show                     prints mode, phase, screens and controls
/// allow disk is full       logged errors with these words are expected
/// key down W               any event of a DeviceScript, including quit
/// 3.5 key up W             any step, but not before this many seconds after the game was first ready for the player
/// </code>
/// </summary>
public sealed class Journey
{
    private readonly List<(int Number, string Text, Func<Traveller, Task> Take)> steps = [];

    private Journey() { }

    /// <exception cref="FormatException">A line is not a valid step; the message says which.</exception>
    public static Journey Parse(string script)
    {
        var journey = new Journey();
        foreach (var (index, line) in script.Split('\n', StringSplitOptions.TrimEntries).Index())
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            try
            {
                journey.steps.Add((index + 1, line, ParseStep(line)));
            }
            catch (FormatException)
            {
                throw new FormatException($"Line {index + 1} of the script is not a valid step: \"{line}\"");
            }
        }
        return journey;
    }

    /// <exception cref="JourneyException">A step could not be taken, or an error was logged.</exception>
    public async Task Play(Traveller traveller)
    {
        foreach (var (number, text, take) in steps)
        {
            try
            {
                await take(traveller);
                traveller.CheckLog();
            }
            catch (Exception exception) when (exception is JourneyException or FormatException or System.IO.IOException)
            {
                throw new JourneyException(
                    $"Line {number} of the script, \"{text}\": {exception.Message}\n{ShownScreens.Describe()}"
                );
            }
        }
    }

    private static Func<Traveller, Task> ParseStep(string line)
    {
        var (word, rest) = Split(line);
        if (TryNumber(word, out float time))
        {
            var step = ParseStep(rest);
            return async traveller =>
            {
                await traveller.WaitUntilTime(time);
                await step(traveller);
            };
        }
        return (word, rest) switch
        {
            ("start", "" or "tutorial") => traveller => traveller.Start(keepsTutorial: rest != ""),
            ("use", "mouse" or "touch" or "keys" or "pad") => traveller =>
                traveller.Hands.Use(Enum.Parse<Hands.Device>(rest, ignoreCase: true)),
            ("drive", _) when TryNumber(rest, out float length) => async traveller =>
            {
                await traveller.Hands.Use(Hands.Device.Pad);
                await CourseSight.Drive(length);
            },
            ("stunt", not "") => BeginStunt(Stunt.Parse(rest)),
            ("wander", _)
                when rest.Split(' ') is [var first, var second]
                    && TryNumber(first, out float seed)
                    && TryNumber(second, out float span) => traveller =>
                new Wanderer(traveller, (int)seed).Wander(span),
            ("drive", _)
                when rest.Split(' ') is [var manner, var span]
                    && KeyboardPlayer.Manner.Named(manner) is { } style
                    && TryNumber(span, out float driving) => _ => Drive(style, driving),
            ("choose", not "") => traveller => traveller.Reach(rest, presses: true),
            ("focus", not "") => traveller => traveller.Reach(rest, presses: false),
            ("left" or "right" or "up" or "down", "") => traveller =>
                traveller.Hands.Move(Enum.Parse<MoveDirection>(word, ignoreCase: true)),
            ("submit", "") => traveller => traveller.Hands.Submit(),
            ("back", "") => traveller => traveller.Hands.Back(),
            ("wait", _) => ParseWait(rest),
            ("patience", _) when TryNumber(rest, out float seconds) => AtOnce(traveller =>
                traveller.Patience = seconds
            ),
            ("picture", not "") => _ => TakePicture(rest),
            ("cash", _) when TryNumber(rest, out float cash) => AtOnce(_ => GiveCash((int)cash)),
            ("show", "") => AtOnce(_ => Console.WriteLine(ShownScreens.Describe())),
            ("allow", not "") => AtOnce(traveller => traveller.Allow(rest)),
            _ => ParseEvent(line),
        };
    }

    private static Func<Traveller, Task> ParseWait(string text)
    {
        if (TryNumber(text, out float seconds))
            return async _ => await Wait.RealSeconds(seconds);
        var (what, name) = Split(text);
        Func<bool> condition = (what, name) switch
        {
            ("screen", not "") => () => ShownScreens.Shows(name),
            ("gone", not "") => () => !ShownScreens.Shows(name),
            ("control", not "") => () => ShownScreens.FindControl(name) != null,
            ("text", not "") => () => ShownScreens.ShowsText(name),
            ("phase", not "") => () => IsCalled(Phase.GetActivePhase(), name),
            ("mode", not "") => () =>
                GameModeMachine.IsOpen && !GameModeMachine.IsLoading && IsCalled(GameModeMachine.Mode, name),
            _ => throw new FormatException(),
        };
        return traveller => traveller.WaitUntil(condition);
    }

    private static Func<Traveller, Task> ParseEvent(string line)
    {
        var send = DeviceScript.ParseEvent(line);
        return async _ =>
        {
            send();
            await MainThread.NextFrame();
        };
    }

    private static async Task Drive(KeyboardPlayer.Manner style, float seconds)
    {
        await Wait.Until(() => KeyboardPlayer.MayStart);
        VehicleTruck truck = FindPlayersTruck();
        var player = truck.SceneObject.AddComponent<KeyboardPlayer>();
        player.Style = style;
        player.Line = SceneObject
            .FindAll<TrackSpawn>()
            .MinBy(lane => Vector3.Distance(lane.Spawn.Position, truck.Placement.Position))!
            .Track;
        Phase? run = Phase.GetActivePhase();
        float end = Clock.Time + seconds;
        await Wait.Until(() => Clock.Time >= end || !player.Exists() || Phase.GetActivePhase() != run); // awaiting each frame would create garbage
        EngineObject.Destroy(player);
    }

    private static Func<Traveller, Task> BeginStunt(Stunt stunt) => AtOnce(_ => stunt.Begin(FindPlayersTruck()));

    // The player's truck is the one nearest to the camera.
    private static VehicleTruck FindPlayersTruck()
    {
        Vector3 eye = SceneObject
            .FindAll<SceneCamera>()
            .First(camera => camera.Enabled && camera.Target is null)
            .Placement.Position;
        return SceneObject.FindAll<VehicleTruck>().MinBy(truck => Vector3.Distance(truck.Placement.Position, eye))
            ?? throw new JourneyException("There is no truck.");
    }

    private static async Task TakePicture(string file)
    {
        if (!EngineLoop.HasWindow)
            return;
        await Wait.RealSeconds(0.5f); // screens slide in
        await Wait.EndOfFrame;
        Drawing.SaveScreen(file);
    }

    private static void GiveCash(int amount)
    {
        IDatabase saves = Context.Current.Get<IDatabase>();
        saves.Profile.AddCash((Cash)amount);
        saves.SaveProfile();
    }

    private static Func<Traveller, Task> AtOnce(Action<Traveller> action) =>
        traveller =>
        {
            action(traveller);
            return Task.CompletedTask;
        };

    private static bool IsCalled(object? thing, string name) =>
        thing is not null && ("." + thing.GetType().FullName).EndsWith("." + name, StringComparison.OrdinalIgnoreCase);

    private static bool TryNumber(string text, out float number) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);

    private static (string Word, string Others) Split(string text) =>
        text.Split(' ', 2, StringSplitOptions.TrimEntries) is [var word, var rest] ? (word, rest) : (text, "");
}
