using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text;
using Newtonsoft.Json;
using IOPath = System.IO.Path;

namespace EngineLayer;

/// <summary>Small values that the game keeps by key. Changes are written at the end of the frame, and when the game ends.</summary>
public static class Preferences
{
    private static readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    private static bool isChanged, hasFailed;

    private static string File => IOPath.Combine(Folders.Settings, "preferences.json");

    public static bool Has(string key) => values.ContainsKey(key);

    public static string GetText(string key, string defaultValue = "") => values.TryGetValue(key, out string? value) ? value : defaultValue;

    /// <summary>The default also stands for a value that is no whole number.</summary>
    public static int GetInt(string key, int defaultValue = 0) =>
        int.TryParse(GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        if (values.TryGetValue(key, out string? former) && former == value) return;
        values[key] = value;
        isChanged = true;
    }

    public static void Remove(string key) => isChanged |= values.Remove(key);

    internal static void Start()
    {
        values.Clear();
        isChanged = hasFailed = false;
        try
        {
            if (!System.IO.File.Exists(File)) return;
            var stored = JsonConvert.DeserializeObject<Dictionary<string, string>>(System.IO.File.ReadAllText(File)) ?? throw new JsonException("it is empty");
            foreach (var (key, value) in stored) values[key] = value;
        }
        catch (JsonException exception)
        {
            string aside = File + ".damaged";
            EngineLog.Warning($"The preferences are damaged and start anew; the old file is kept as \"{aside}\". ({exception.Message})");
            Try(() => System.IO.File.Move(File, aside, overwrite: true));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The preferences can't be read: {exception.Message}");
        }
    }

    public static void WriteChanges()
    {
        if (!isChanged) return;
        isChanged = false;
        Try(() => Folders.WriteWhole(File, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(values, Formatting.Indented)), survivesPowerCuts: false));
    }

    // The game goes on without: the values stay in memory, and the next change tries again.
    private static void Try(Action action)
    {
        try
        {
            action();
            hasFailed = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!hasFailed) EngineLog.Warning($"The preferences can't be kept: {exception.Message}");
            hasFailed = true;
        }
    }
}
