using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>
/// The name of one entry in a storage: a path of text elements, such as "FOZ.Indexes.Parts/7.FOZ.Indexes.Parts".
/// </summary>
public sealed class StorageKey : IEnumerable<string>, IEquatable<StorageKey>
{
    private static readonly int[] hash_primes = [13, 17, 19, 23, 29, 31, 37, 41, 43, 47];
    private static readonly string[] deviceNames = ["PRN", "AUX", "CLOCK$", "NUL", "CON"];

    private readonly string[] path;

    public StorageKey(IEnumerable<string?> path)
        : this(path?.ToArray()!) { }

    public StorageKey(params string?[] path)
    {
        ValidatePath(path);
        this.path = [.. path!];
    }

    /// <summary>Whether every system accepts the elements as a path that stays below its folder.</summary>
    public static bool IsPlainPath(string[] path) =>
        Array.TrueForAll(path, element => element.Length > 0 && ElementIsValid(element));

    public static StorageKey FromFullPath(string path)
    {
        ArgumentNullException.ThrowIfNull(path);
        if (path.Contains('\\'))
            throw new ArgumentException($"Path must be supplied with forward slashes only '{path}'.");
        return new StorageKey(path.Split('/'));
    }

    public string Name => path[^1];
    public int Length => path.Length;
    public StorageKey? Parent => path.Length < 2 ? null : new StorageKey(path[..^1]);

    /// <summary>
    /// Whether every system accepts the key as a path that stays below its folder. Check this for keys that come from
    /// elsewhere.
    /// </summary>
    public bool IsPlain => IsPlainPath(path);

    /// <summary>The key's own array: read it, never change it.</summary>
    public string[] ToArray() => path;

    public override string ToString() => string.Join('/', path);

    // These look at the joined text, so "FOZ.Parts/7" starts with "FOZ.Pa". HasPrefix compares whole elements.
    public bool StartsWith(string startsWith, string seperator) =>
        string.Join(seperator, path).StartsWith(startsWith, StringComparison.Ordinal);

    public bool Contains(string contains, string seperator) =>
        string.Join(seperator, path).Contains(contains, StringComparison.Ordinal);

    public bool EndsWith(string endsWith, string seperator) =>
        string.Join(seperator, path).EndsWith(endsWith, StringComparison.Ordinal);

    /// <summary>Whether the key lies under another one, or is that key.</summary>
    public bool HasPrefix(StorageKey prefix)
    {
        ArgumentNullException.ThrowIfNull(prefix);
        return path.AsSpan().StartsWith(prefix.path);
    }

    public IEnumerator<string> GetEnumerator() => ((IEnumerable<string>)path).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public bool Equals(StorageKey? other) =>
        ReferenceEquals(this, other) || (other is not null && path.AsSpan().SequenceEqual(other.path));

    public override bool Equals(object? obj) => Equals(obj as StorageKey);

    public override int GetHashCode()
    {
        int hash = 0;
        for (int i = 0; i < path.Length; i++)
            hash = unchecked(hash + hash_primes[i % hash_primes.Length] * path[i].GetHashCode());
        return hash;
    }

    private static void ValidatePath(string?[] path)
    {
        ArgumentNullException.ThrowIfNull(path);
        for (int i = 0; i < path.Length; i++)
        {
            if (string.IsNullOrWhiteSpace(path[i]))
                throw new InvalidOperationException(
                    $"Invalid element '{path[i] ?? "{null}"}' was found at index {i} in the specified path. All elements must be non-null and non-whitespace."
                );
            // Only while developing: a name that slipped into a player's saves must stay readable.
            if (Debug.isDebugBuild && !ElementIsValid(path[i]!))
                throw new InvalidOperationException(
                    $"Invalid element '{path[i]}' was found at index {i} in the specified path. All elements must not contain invalid characters or names. "
                        + "See \"Naming Files, Paths, and Namespaces\" in the Windows documentation."
                );
        }
        if (path.Length == 0)
            throw new ArgumentException("Cannot be an empty enumerable.", nameof(path));
    }

    /// <summary>Whether every system accepts the element as a file name.</summary>
    private static bool ElementIsValid(string element)
    {
        foreach (char c in element)
            if (c < ' ' || "\\?*:\";|/<>".Contains(c))
                return false;
        if (element[^1] == '.' || char.IsWhiteSpace(element[^1]))
            return false;

        int dot = element.IndexOf('.');
        string stem = (dot < 0 ? element : element[..dot]).ToUpperInvariant();
        bool isPort =
            stem.Length == 4
            && (stem.StartsWith("COM", StringComparison.Ordinal) || stem.StartsWith("LPT", StringComparison.Ordinal))
            && char.IsDigit(stem[3]);
        return !isPort && !deviceNames.Contains(stem);
    }
}
