/*
 * Reads language files into one ordered table and looks texts up by key. The constructor passes
 * each path to AddTranslation in turn, so the files share one set of keys and their order matters.
 * Loading stops with an exception at the first missing file or malformed line, and entries read
 * before that stay in the table.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The texts of one language by their keys. Each line of a file is <c>key=text</c>; nothing is trimmed or unescaped,
/// and there are no comments.
/// </summary>
public sealed class TranslationTable() : IEnumerable<KeyValuePair<string, string>>
{
    private readonly OrderedDictionary<string, string> translations = [];

    public TranslationTable(IEnumerable<string> filePaths, DuplicateMode mode)
        : this()
    {
        foreach (string path in filePaths)
            AddTranslation(path, mode);
    }

    /// <summary>
    /// Throws for an unknown key; TryGetValue reports it instead.
    /// </summary>
    public string this[string key] => translations[key];

    public bool TryGetValue(string key, out string? text) => translations.TryGetValue(key, out text);

    /// <summary>
    /// Copies the entries, so files added later don't change a list already handed out.
    /// </summary>
    public IReadOnlyList<KeyValuePair<string, string>> GetKeyPairs() => [.. translations];

    public void AddTranslation(string path, DuplicateMode mode)
    {
        var file = Assets.Load<TextAsset>(path)
            ?? throw new InvalidLanguageSelectionException(
                $"Unable to load language file '{path}' as it does not exist."
            );
        using var reader = new StreamReader(new MemoryStream(file.Bytes)); // respects a byte-order mark, which spreadsheets write
        while (reader.ReadLine() is { } line)
        {
            if (line.Length == 0)
                continue;
            // Only the first '=' separates: "a=b=c" gives key "a" and text "b=c", and "a=" gives
            // an empty text.
            int equals = line.IndexOf('=');
            if (equals < 0)
                throw new ArgumentException($"Line in language file '{path}' did not contain '=' character");
            if (equals == 0)
                throw new ArgumentException($"Line in language file '{path}' has no key");
            string key = line[..equals];
            if (mode == DuplicateMode.Exception && translations.ContainsKey(key))
                throw new ArgumentException($"Tried to add key {key} to a TranslationTable that already contains it");
            // In other modes than Exception the later text wins, but the key keeps its earlier
            // place in the order.
            translations[key] = line[(equals + 1)..];
        }
    }

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => translations.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
