/*
 * Adds a selection to the inherited collection. Select checks membership once, when it stores the
 * value; the readers return what was stored without looking at the collection again.
 */
using System;
using System.Diagnostics.CodeAnalysis;

namespace JUXFramework;

/// <summary>A collection that remembers one of its members, even once that has been removed.</summary>
[Serializable]
public class SelectedCollection<T> : Collection<T>
    where T : IData
{
    private T? selected;

    public void Select(T value)
    {
        if (!Contains(value))
            throw new Exception("Value does not exist in SelectedCollection it must be added first");
        selected = value;
    }

    public T? Selected() => selected;

    public bool TryGet([NotNullWhen(true)] out T? selected)
    {
        selected = this.selected;
        return selected is not null;
    }

    public T SelectedOrDefault(T defaultValue)
    {
        // Checked before the selection is looked at, so a null default throws even when something
        // is selected.
        if (defaultValue is null)
            throw new Exception("Default value for SelectedCollection cannot be null");
        return selected is null ? defaultValue : selected;
    }
}
