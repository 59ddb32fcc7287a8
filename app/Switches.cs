using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

namespace FOZ.App;

/// <summary>What the command line asks for.</summary>
public sealed class Switches
{
    private static readonly Dictionary<string, (string Argument, string Help, Action<Switches, string> Set)> known = new()
    {
        ["--help"] = ("", "print this list, and end", (s, _) => s.Help = true),
        ["--mode"] = ("FULLNAME", "open this mode instead of the usual start", (s, text) => s.Mode = text),
        ["--headless"] = ("", "no window and no sound, as fast as it goes", (s, _) => s.Headless = true),
        ["--size"] = ("1280x720", "size of the window", (s, text) => s.Size = ParseSize(text)),
        ["--quit-after"] = ("SECONDS", "end so long after the game first waits for the player", (s, text) => s.QuitAfter = ParseSeconds(text)),
        ["--picture"] = ("FILE", "write the last frame as PNG", (s, text) => s.Picture = text),
        ["--script"] = ("FILE", "play the game from a file, by keys, pointer and gamepads", (s, text) => s.Script = text),
        ["--data"] = ("FOLDER", "where saves and settings go", (s, text) => s.Data = text),
        ["--quality"] = ("low", "how the picture is drawn: low, medium, high or ultra", (s, text) => s.Quality = ParseQuality(text)),
        ["--self-test"] = ("PATH", "run the built-in tests of a group, or / for all, and end", (s, text) => s.SelfTest = (text, true)),
        ["--self-test-stopped"] = ("PATH", "the same with the engine not playing, as in a tool", (s, text) => s.SelfTest = (text, false)),
        ["--stats"] = ("", "one line of JSON with measured figures at the end", (s, _) => s.Stats = true),
        ["--frames"] = ("FILE", "write what each frame took, as a table", (s, text) => s.Frames = text),
    };

    public bool Help { get; private set; }
    public string? Mode { get; private set; }
    public bool Headless { get; private set; }

    /// <summary>Whether somebody sits before the window who can answer.</summary>
    public bool HasPlayer => !Headless && Script is null && QuitAfter is null;

    /// <summary>The same as far as it can be told while they may be wrong.</summary>
    public static bool MayHavePlayer(IEnumerable<string> arguments) =>
        !arguments.Any(name => name is "--headless" or "--script" or "--quit-after" or "--self-test" or "--self-test-stopped");

    /// <summary>Draws into a window that nobody sees.</summary>
    internal bool Hidden { get; set; }

    /// <summary>Without it the window is as the player's settings say.</summary>
    public (int Width, int Height)? Size { get; private set; }
    public float? QuitAfter { get; private set; }
    public string? Picture { get; private set; }
    public string? Script { get; private set; }
    public string? Data { get; private set; }
    public QualityPreset? Quality { get; private set; }
    public bool Stats { get; private set; }
    public string? Frames { get; private set; }
    public (string Path, bool IsPlaying)? SelfTest { get; private set; }

    /// <exception cref="SwitchException">Something is not as it should be; the message says what and lists the switches.</exception>
    public static Switches Parse(IReadOnlyList<string> arguments)
    {
        var switches = new Switches();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            if (!known.TryGetValue(name, out var entry))
            {
                string hint = i > 0 && !name.StartsWith("--", StringComparison.Ordinal) ? " A value with spaces needs quotes around it." : "";
                throw new SwitchException($"There is no switch \"{name}\".{hint}\n{List()}");
            }
            string text = "";
            if (entry.Argument.Length > 0)
            {
                if (i + 1 >= arguments.Count || string.IsNullOrWhiteSpace(arguments[i + 1]) || arguments[i + 1].StartsWith("--", StringComparison.Ordinal))
                    throw new SwitchException($"{name} needs a value: {name} {entry.Argument}");
                text = arguments[++i];
            }
            try { entry.Set(switches, text); }
            catch (FormatException) { throw new SwitchException($"{name} can't be \"{text}\". It looks like this: {name} {entry.Argument}"); }
        }
        if (switches.Headless && switches.Picture is not null) throw new SwitchException("--picture needs a window: leave out --headless.");
        if (switches.Script is { } script && !File.Exists(script)) throw new SwitchException($"There is no script \"{script}\".");
        return switches;
    }

    /// <summary>All that there are, a line each.</summary>
    public static string List()
    {
        var lines = new List<string> { "The switches are:" };
        foreach (var (name, (argument, help, _)) in known) lines.Add($"  {name + " " + argument,-26}{help}");
        return string.Join('\n', lines);
    }

    private static (int Width, int Height) ParseSize(string text)
    {
        string[] parts = text.Split('x');
        if (parts.Length != 2) throw new FormatException();
        return (ParseLength(parts[0]), ParseLength(parts[1]));

        static int ParseLength(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int pixels) && pixels is >= 64 and <= 16384
                ? pixels : throw new FormatException();
    }

    private static QualityPreset ParseQuality(string text) => text.ToLowerInvariant() switch
    {
        "low" => QualityPreset.Low,
        "medium" => QualityPreset.Medium,
        "high" => QualityPreset.High,
        "ultra" => QualityPreset.Advanced,
        _ => throw new FormatException(),
    };

    private static float ParseSeconds(string text) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float seconds) ? seconds : throw new FormatException();
}
