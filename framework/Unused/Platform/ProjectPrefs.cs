/*
 * Keeps text values by key behind static methods that share one instance; whole numbers pass
 * through invariant text and bytes through Base64. The dictionary is not stored itself:
 * BeforeStored copies it into two parallel lists, and AfterRead rebuilds it from them.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Values for the whole project, packaged with the content. Changes made while the game runs last as long as it does.
/// </summary>
public sealed class ProjectPrefs : Config, IStoredCalls
{
    private static ProjectPrefs? _prefs;

    private readonly Dictionary<string, string> dictionary = [];

    [Stored]
    private List<string> keys = [];

    [Stored]
    private List<string> values = [];

    private static Dictionary<string, string> Values
    {
        get
        {
            // Fetches the instance on first use, and again if the one held no longer exists.
            if (!_prefs.Exists())
                _prefs = Get<ProjectPrefs>();
            return _prefs.dictionary;
        }
    }

    public static bool ContainsKey(string key) => Values.ContainsKey(key);

    public static void Clear() => Values.Clear();

    public static string[] GetAllKeys() => Values.Keys.ToArray();

    /// <summary>
    /// Throws KeyNotFoundException for a missing key, as GetInt and GetBytes do, so ask ContainsKey
    /// first.
    /// </summary>
    public static string GetString(string key) => Values[key];

    public static void SetString(string key, string value) => Values[key] = value;

    public static int GetInt(string key) => int.Parse(Values[key], CultureInfo.InvariantCulture);

    public static void SetInt(string key, int value) => Values[key] = value.ToString(CultureInfo.InvariantCulture);

    public static byte[] GetBytes(string key) => Convert.FromBase64String(Values[key]);

    public static void SetBytes(string key, byte[] bytes) => Values[key] = Convert.ToBase64String(bytes);

    /// <summary>
    /// Both lists must keep the same order, because AfterRead pairs keys[i] with values[i].
    /// </summary>
    public void BeforeStored() => (keys, values) = ([.. dictionary.Keys], [.. dictionary.Values]);

    public void AfterRead()
    {
        dictionary.Clear();
        for (int i = 0; i < keys.Count; i++)
            dictionary.Add(keys[i], values[i]);
    }
}
