/*
 * Turns the command line into checked values for the rest of the program. Parse looks up each
 * argument in the table known, and the entry's Set converts and stores the value. The converters
 * report bad text as a FormatException, which Parse turns into a SwitchException that shows the
 * usage. Rules that concern two switches or the disk are checked after the loop, so the order of
 * switches doesn't matter. List prints the same table, so a new entry appears in the help by
 * itself.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

namespace FOZ.App;

/// <summary>What the command line asks for.</summary>
public sealed class Switches
{
    /// <summary>
    /// An empty Argument marks a switch that takes no value, and its Set then receives an empty
    /// text. Otherwise Argument is shown both in the list and in error messages, as in "--size
    /// needs a value: --size 1280x720".
    /// </summary>
    private static readonly Dictionary<string, (string Argument, string Help, Action<Switches, string> Set)> known =
        new()
        {
            ["--help"] = ("", "print this list and quit", (s, _) => s.Help = true),
            ["--mode"] = ("NAME", "start in another game mode, given by its full class name", (s, text) =>
                s.Mode = text
            ),
            ["--headless"] = ("", "run without window and sound, as fast as possible", (s, _) => s.Headless = true),
            ["--size"] = ("1280x720", "set the window size", (s, text) => s.Size = ParseSize(text)),
            ["--quit-after"] = ("SECONDS", "quit this long after the game is first ready for the player", (s, text) =>
                s.QuitAfter = ParseSeconds(text)
            ),
            ["--picture"] = ("FILE", "save the last frame as a PNG", (s, text) => s.Picture = text),
            ["--script"] = ("FILE", "play the game from a script of key, pointer and gamepad events", (s, text) =>
                s.Script = text
            ),
            ["--data"] = ("FOLDER", "set the folder for saves and settings", (s, text) => s.Data = text),
            ["--quality"] = ("low", "set the picture quality: low, medium, high or ultra", (s, text) =>
                s.Quality = ParseQuality(text)
            ),
            ["--self-test"] = ("PATH", "run a group of built-in tests, or / for all, and quit", (s, text) =>
                s.SelfTest = (text, true)
            ),
            ["--self-test-stopped"] = ("PATH", "the same with the engine not playing, as in a tool", (s, text) =>
                s.SelfTest = (text, false)
            ),
            ["--stats"] = ("", "print performance figures as one line of JSON at the end", (s, _) => s.Stats = true),
            ["--frames"] = ("FILE", "write a table of what each frame took", (s, text) => s.Frames = text),
        };

    /// <summary>
    /// Parse reads on after --help, so a wrong switch behind it still throws.
    /// </summary>
    public bool Help { get; private set; }
    public string? Mode { get; private set; }
    public bool Headless { get; private set; }

    /// <summary>Whether a player sits before the window who can answer.</summary>
    public bool HasPlayer => !Headless && Script is null && QuitAfter is null;

    /// <summary>Whether there may be a player, judging by switches that may still be wrong.</summary>
    public static bool MayHavePlayer(IEnumerable<string> arguments) =>
        !arguments.Any(name =>
            name is "--headless" or "--script" or "--quit-after" or "--self-test" or "--self-test-stopped"
        );

    /// <summary>Whether to draw into a window that nobody sees.</summary>
    internal bool Hidden { get; set; }

    /// <summary>The size of the window; null for the one in the player's settings.</summary>
    public (int Width, int Height)? Size { get; private set; }
    /// <summary>
    /// Null means no limit. Zero is a limit like others, and it also makes HasPlayer false.
    /// </summary>
    public float? QuitAfter { get; private set; }
    public string? Picture { get; private set; }
    public string? Script { get; private set; }
    /// <summary>
    /// Self-tests write to a subfolder of it or, if it is null, to a temporary folder that is
    /// deleted afterwards.
    /// </summary>
    public string? Data { get; private set; }
    public QualityPreset? Quality { get; private set; }
    public bool Stats { get; private set; }
    public string? Frames { get; private set; }
    /// <summary>
    /// If both self-test switches are given, the later one wins, since each overwrites the whole
    /// pair. Program runs the tests without a Session, and of the other values it passes on only
    /// Data.
    /// </summary>
    public (string Path, bool IsPlaying)? SelfTest { get; private set; }

    /// <exception cref="SwitchException">
    /// Something is not as it should be; the message says what and lists the switches.
    /// </exception>
    public static Switches Parse(IReadOnlyList<string> arguments)
    {
        var switches = new Switches();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            // The lookup minds case, so "--Help" is unknown.
            if (!known.TryGetValue(name, out var entry))
            {
                // With --data My Saves, "My" becomes the value and "Saves" arrives here as a name,
                // which earns the hint. The first argument can't be the rest of a value.
                string hint =
                    i > 0 && !name.StartsWith("--", StringComparison.Ordinal)
                        ? " A value with spaces needs quotes around it."
                        : "";
                throw new SwitchException($"There is no switch \"{name}\".{hint}\n{List()}");
            }
            string text = "";
            if (entry.Argument.Length > 0)
            {
                // In "--picture --stats" the file name was forgotten; this stops "--stats" from
                // being taken for it. A single dash passes, so "-5" is left for the switch's own
                // Set to judge.
                if (
                    i + 1 >= arguments.Count
                    || string.IsNullOrWhiteSpace(arguments[i + 1])
                    || arguments[i + 1].StartsWith("--", StringComparison.Ordinal)
                )
                    throw new SwitchException($"{name} needs a value: {name} {entry.Argument}");
                // Steps past the value, so that the loop doesn't read it as a switch.
                text = arguments[++i];
            }
            try
            {
                entry.Set(switches, text);
            }
            catch (FormatException)
            {
                throw new SwitchException($"{name} can't be \"{text}\". Usage: {name} {entry.Argument}");
            }
        }
        if (switches.Headless && switches.Picture is not null)
            throw new SwitchException("--picture needs a window: leave out --headless.");
        // A folder of that name fails here too, as File.Exists is true only for files. The steps
        // in the script are checked later, when Session parses them.
        if (switches.Script is { } script && !File.Exists(script))
            throw new SwitchException($"There is no script \"{script}\".");
        return switches;
    }

    /// <summary>All switches, a line each.</summary>
    public static string List()
    {
        var lines = new List<string> { "The switches are:" };
        // The column is 26 wide, and the longest entry, "--self-test-stopped PATH", takes 24. One
        // of 26 or more would run into its help text.
        foreach (var (name, (argument, help, _)) in known)
            lines.Add($"  {name + " " + argument, -26}{help}");
        return string.Join('\n', lines);
    }

    private static (int Width, int Height) ParseSize(string text)
    {
        // Only a small x separates the lengths: "1280X720" gives one part and "1x2x3" three, and
        // both are refused.
        string[] parts = text.Split('x');
        if (parts.Length != 2)
            throw new FormatException();
        return (ParseLength(parts[0]), ParseLength(parts[1]));

        // NumberStyles.None allows digits alone, so signs, spaces and an empty part fail, as does
        // a number too big for an int. Both limits are included: 64 passes, 63 doesn't.
        static int ParseLength(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int pixels)
            && pixels is >= 64 and <= 16384
                ? pixels
                : throw new FormatException();
    }

    private static QualityPreset ParseQuality(string text) =>
        text.ToLowerInvariant() switch
        {
            "low" => QualityPreset.Low,
            "medium" => QualityPreset.Medium,
            "high" => QualityPreset.High,
            "ultra" => QualityPreset.Advanced,
            _ => throw new FormatException(),
        };

    /// <summary>
    /// "1.5" is read alike under all system languages, while "1,5", "-1" and "1e3" are refused.
    /// </summary>
    private static float ParseSeconds(string text) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float seconds)
            ? seconds
            : throw new FormatException();
}
