using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.SelfTest;

/// <summary>
/// Plays at random: uses controls that it sees, drives about, and hits keys and buttons blindly. It prints each new
/// screen, and what the player owns at the beginning and when the game ends.
/// </summary>
public sealed class Wanderer
{
    public const string ScreenLine = "wander screen: ",
        OwnsLine = "wander owns: ",
        SecondsLine = "wander seconds: ";

    /// <summary>Printed when the game was left at its first questions, before the player received any cash.</summary>
    public const string OwnsNothing = "nothing yet";

    // Longer than any timed event.
    private const float SecondsToBeStuck = 300f;
    private const int Allowance = 60_000;

    private static readonly string[] keys =
    [
        "Escape",
        "Return",
        "Space",
        "Tab",
        "UpArrow",
        "DownArrow",
        "LeftArrow",
        "RightArrow",
        "Q",
        "E",
        "R",
        "C",
        "V",
        "F",
        "M",
        "X",
        "Z",
        "P",
        "Backspace",
    ];
    private static readonly string[] buttons =
    [
        "south",
        "east",
        "west",
        "north",
        "start",
        "back",
        "left_shoulder",
        "right_shoulder",
        "left_stick",
        "right_stick",
        "dpad_up",
        "dpad_down",
        "dpad_left",
        "dpad_right",
    ];

    private readonly Traveller traveller;
    private readonly Random random;
    private readonly bool isPatient; // drives courses to their end and moves on from screen to screen, so that late screens are seen too
    private readonly HashSet<string> seen = [];
    private readonly float began = Clock.UnscaledTime;

    internal Wanderer(Traveller traveller, int seed)
    {
        this.traveller = traveller;
        random = new Random(seed);
        isPatient = random.Next(2) == 0;
    }

    private static IDatabase Saves => Context.Current.Get<IDatabase>();
    private Hands Hands => traveller.Hands;

    /// <exception cref="JourneyException">An error was logged, or no input leads out of the current screen.</exception>
    internal async Task Wander(float seconds)
    {
        TellBelongings();
        EngineLoop.Quitting += TellBelongings;
        Saves.Profile.AddCash((Cash)Allowance); // random play alone would never earn enough for the dearer things
        Saves.Profile.AddAirFreightCrate();
        Saves.SaveProfile();
        await Hands.Use(Hands.Device.Pad);

        string place = "";
        float arrived = began;
        while (Clock.UnscaledTime - began < seconds)
        {
            await traveller.WaitUntil(() => !GameModeMachine.IsLoading || Traveller.IsGameReady);
            await (Clock.UnscaledTime - arrived > SecondsToBeStuck * 0.7f ? TryToLeave() : DoSomething());
            traveller.CheckLog();
            string now = LookAround();
            if (now != place)
            {
                place = now;
                arrived = Clock.UnscaledTime;
                TellTime(); // now, since a killed process can't print it at the end
            }
            if (Clock.UnscaledTime - arrived > SecondsToBeStuck)
                throw new JourneyException("Random play is stuck: no input leads away from here.");
        }
    }

    private void TellBelongings()
    {
        TellTime();
        if (Saves.Profile is { } player)
            Console.WriteLine(
                OwnsLine
                    + (
                        player.StartedTutorial
                            ? $"{player.Cash} {string.Join(' ', player.Trucks.Select(truck => truck.TruckID))}"
                            : OwnsNothing
                    )
            );
    }

    private void TellTime() =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{SecondsLine}{Clock.UnscaledTime - began:0}"));

    private string LookAround()
    {
        string[] screens = [.. ShownScreens.Names.Where(name => name != "TrackSelectorPopup")]; // it appears whenever the song changes
        foreach (string screen in screens.Where(seen.Add))
            Console.WriteLine(ScreenLine + screen);
        return $"{Phase.GetActivePhase()?.GetType()} {string.Join(' ', screens.Order())}";
    }

    private Task DoSomething()
    {
        // Quitting is rare, or no run would last a minute.
        if (ShownScreens.ShowsText(Language.GetTranslation("menu_quit")) && random.Next(40) > 0)
            return Hands.Back();
        if (Phase.GetActivePhase() is Phases.Event && Clock.TimeScale > 0f)
        {
            if (isPatient && random.Next(20) > 0)
                return CourseSight.Drive(10f);
            if (random.Next(8) > 0)
                return Drive();
        }
        if (isPatient && random.Next(2) == 0)
            return GoOn();
        return random.Next(20) switch
        {
            < 11 => GoForAControl(),
            < 14 => Repeatedly($"key press {Any(keys)}"),
            < 16 => Repeatedly($"pad press {Any(buttons)}"),
            16 => Drag(),
            17 => Repeatedly(Any(["text Mud <b>{0}", "mouse scroll 1", "mouse scroll -1"])),
            _ => Pause(random.NextSingle() * 2f),
        };
    }

    // Presses once and gives it time to take effect. Otherwise a long drive, or presses that undo each other, would
    // look as if the game was stuck.
    private async Task TryToLeave()
    {
        if (random.Next(2) == 0)
            await GoForAControl();
        else
        {
            await Hands.Use(Hands.Device.Keys);
            await Hands.Back();
        }
        await Pause(0.5f);
    }

    // Presses the control that the screen has selected itself.
    private async Task GoOn()
    {
        await Hands.Submit();
        await Pause(random.NextSingle() * 3f);
    }

    private async Task GoForAControl()
    {
        if (ShownScreens.Controls.ToArray() is not { Length: > 0 } controls)
            return;
        Selectable control = Any(controls);
        await Hands.Use(Any(Enum.GetValues<Hands.Device>()));
        for (int step = 0; step < 12 && control.Exists(); step++)
            if (await Hands.Approach(control, presses: true))
                break;
        await Pause(random.NextSingle() * 0.6f);
    }

    private async Task Drive()
    {
        string pedal = random.Next(6) > 0 ? "right_trigger" : "left_trigger";
        DeviceScript.Send($"pad axis {pedal} 1");
        DeviceScript.Send($"pad axis leftx {Any(["0", "0", "0", "0.4", "-0.4", "1", "-1"])}");
        await Pause(1f + random.NextSingle() * 5f);
        DeviceScript.Send($"pad axis {pedal} 0");
        DeviceScript.Send("pad axis leftx 0");
    }

    private async Task Drag()
    {
        foreach (
            string step in (string[])
                [$"mouse move {AnyPoint()}", "mouse down left", $"mouse move {AnyPoint()}", "mouse up left"]
        )
        {
            DeviceScript.Send(step);
            await Pause(0.05f);
        }
    }

    // Presses too fast for the game to answer in between.
    private async Task Repeatedly(string deviceEvent)
    {
        for (int presses = random.Next(1, 4); presses > 0; presses--)
        {
            DeviceScript.Send(deviceEvent);
            await Pause(random.NextSingle() * 0.1f);
        }
    }

    private static async Task Pause(float seconds) => await Wait.RealSeconds(seconds);

    private string AnyPoint() => $"{random.Next(Window.Width)} {random.Next(Window.Height)}";

    private T Any<T>(T[] choices) => choices[random.Next(choices.Length)];
}
