using System;
using System.Linq;

namespace JUXFramework.Collections;

/// <summary>A tree of named groups, reached by paths such as "trucks/classic", each with items of its own.</summary>
public class Group<T>(string name)
{
    public string Name { get; private set; } = name;

    /// <summary>
    /// Sorted by name. Every change makes a new array, so one that was returned earlier never changes.
    /// </summary>
    public Group<T>[] SubGroups { get; private set; } = [];

    /// <summary>Sorted by type name, and within a type in the order they were added.</summary>
    public T[] Items { get; private set; } = [];

    public void Add(T item)
    {
        ArgumentNullException.ThrowIfNull(item);
        Items = Items.Concat(item).OrderBy(other => other!.GetType().Name, StringComparer.CurrentCulture).ToArray();
    }

    /// <summary>The group at the end of the path. Groups that are missing on the way are made.</summary>
    public Group<T> AddGroup(string path) => AddGroup(path.Split('/'));

    /// <summary>The group at the end of the path, or null. The empty path is this group.</summary>
    public Group<T>? Find(string path) => path.Length == 0 ? this : FindRecursive(this, path.Split('/'));

    public Group<T> FindOrAdd(string path) => Find(path) ?? AddGroup(path);

    private Group<T> AddGroup(ReadOnlySpan<string> splitPath) =>
        splitPath.IsEmpty ? this : GetOrAdd(splitPath[0]).AddGroup(splitPath[1..]);

    private static Group<T>? FindRecursive(Group<T> parent, ReadOnlySpan<string> paths) =>
        paths.IsEmpty ? parent
        : parent.FindSubGroup(paths[0]) is { } next ? FindRecursive(next, paths[1..])
        : null;

    private Group<T> GetOrAdd(string group)
    {
        if (FindSubGroup(group) is { } existing)
            return existing;
        var added = new Group<T>(group);
        SubGroups = SubGroups.Concat(added).OrderBy(other => other.Name, StringComparer.CurrentCulture).ToArray();
        return added;
    }

    private Group<T>? FindSubGroup(string group) => Array.Find(SubGroups, other => other.Name == group);
}
