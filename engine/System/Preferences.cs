using System.Collections.Generic;
using System.Globalization;

namespace EngineLayer;

/// <summary>
/// Small values that the game keeps by key. Changes are written at the end of the frame, and when the game ends.
/// </summary>
public static class Preferences
{
    private static JsonFile<Dictionary<string, string>> file = Open();

    /// <summary>The copy of the file, if that was damaged when the game started.</summary>
    public static string? DamagedCopy => file.DamagedCopy;

    public static DeferredFile File => file;

    private static Dictionary<string, string> Values => file.Content;

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string GetText(string key, string defaultValue = "") =>
        Values.TryGetValue(key, out string? value) ? value : defaultValue;

    /// <summary>Reads a whole number. The default also stands for a value that is none.</summary>
    public static int GetInt(string key, int defaultValue = 0) =>
        int.TryParse(GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : defaultValue;

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out string? former) && former == value)
            return;
        file.Change(values => values[key] = value);
    }

    public static void Remove(string key)
    {
        if (Has(key))
            file.Change(values => values.Remove(key));
    }

    internal static void Start()
    {
        file = Open();
        file.Read();
    }

    private static JsonFile<Dictionary<string, string>> Open() =>
        new(IOPath.Combine(Folders.Settings, "preferences.json"), () => [], values => !values.ContainsValue(null!));
}
