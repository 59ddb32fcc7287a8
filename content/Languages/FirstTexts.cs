using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content;

/// <summary>
/// Texts that are needed before there is any content. They are read from the files that the content's translations are
/// made from.
/// </summary>
internal static class FirstTexts
{
    private static readonly string[] files = ["juxframework-language", "foz-language"];

    /// <summary>
    /// Returns a text in the player's language, or in the device's language as long as the game doesn't know the
    /// player's.
    /// </summary>
    public static string Get(string key, params object[] arguments)
    {
        string isoCode = Language.IsReady
            ? Language.ISOCode
            : Language.GetLanguageInfo(SystemLanguages.Of(DeviceInfo.Culture)).isoCode;
        return Get(isoCode, key, arguments);
    }

    public static string Get(string isoCode, string key, params object[] arguments)
    {
        string? text = Find(isoCode, key)
            ?? Find("en", key)
            ?? throw new KeyNotFoundException($"There is no text \"{key}\".");
        text = string.Format(CultureInfo.InvariantCulture, text, arguments);
        return RightToLeftText.IsIn(text) ? RightToLeftText.Prepare(text) : text;
    }

    private static string? Find(string isoCode, string key)
    {
        foreach (string name in files)
        {
            string file = IOPath.Combine(AppContext.BaseDirectory, "content", "Languages", $"{name}-{isoCode}.txt");
            if (!File.Exists(file))
                continue;
            foreach (string line in File.ReadLines(file))
                if (line.StartsWith(key + "=", StringComparison.Ordinal))
                    return line[(key.Length + 1)..];
        }
        return null;
    }
}
