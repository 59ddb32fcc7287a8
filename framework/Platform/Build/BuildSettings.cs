/*
 * Reads the assembly's metadata attributes once, on first use, into a dictionary that lives as
 * long as the process. Keys and values are held as Base64 of their UTF-8 bytes, so each lookup
 * encodes its key and decodes what it finds.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Text;

namespace JUXFramework;

/// <summary>Facts that were fixed when the game was built: the build writes them into the assembly.</summary>
public static class BuildSettings
{
    /// <summary>
    /// Two attributes with the same key make ToDictionary throw, and the class then stays unusable.
    /// A null value becomes empty text.
    /// </summary>
    private static readonly Dictionary<string, string> settings = typeof(BuildSettings)
        .Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .ToDictionary(fact => Base64Encode(fact.Key), fact => Base64Encode(fact.Value ?? ""));

    public static string? Get(string key) =>
        settings.TryGetValue(Base64Encode(key), out string? value) ? Base64Decode(value) : null;

    /// <summary>
    /// Affects only this run; the assembly keeps the setting.
    /// </summary>
    public static void Remove(string key) => settings.Remove(Base64Encode(key));

    /// <summary>Always fails, since only the build can add settings.</summary>
    public static void Add(string key, string value) =>
        throw new InvalidOperationException(
            "Unable to add to Build Settings during play-mode. The Add method will be stripped at build-time."
        );

    public static IEnumerable<KeyValuePair<string, string>> Enumerate() =>
        settings.Select(entry => KeyValuePair.Create(Base64Decode(entry.Key), Base64Decode(entry.Value)));

    /// <summary>
    /// The Select hides the dictionary, so callers can't cast the result back and change it.
    /// </summary>
    public static IEnumerable<KeyValuePair<string, string>> EnumerateBase64() => settings.Select(entry => entry);

    private static string Base64Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    private static string Base64Decode(string data) => Encoding.UTF8.GetString(Convert.FromBase64String(data));
}
