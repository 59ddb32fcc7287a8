using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;

namespace JUXFramework;

/// <summary>
/// Sequence operations that LINQ lacks. Where LINQ has an operation of the same name and shape, ours is a plain static
/// method: code that uses both namespaces would otherwise not compile, or call the other one unnoticed.
/// </summary>
public static class IEnumerableExtensions
{
    public delegate T AddValue<T>(T total, T valueToAdd);
    public delegate T AverageValue<T>(T total, int itemCount);
    public delegate void ForEachAction<in T>(T item, int index);
    public delegate void ForEachActionLast<in T>(T item, int index, bool isLast);

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? enumerable) =>
        enumerable is null || !enumerable.Any();

    /// <summary>The number of items, or 0 for null.</summary>
    public static int SafeCount<T>(this IEnumerable<T>? enumerable) => enumerable?.Count() ?? 0;

    public static IEnumerable<T> Concat<T>(this IEnumerable<T> enumerable, T value) => enumerable.Append(value);

    /// <summary>Each distinct item once, except the given one.</summary>
    public static IEnumerable<T> Except<T>(this IEnumerable<T> source, T except) => Enumerable.Except(source, [except]);

    /// <summary>The first item with each key.</summary>
    public static IEnumerable<T> DistinctBy<T, TKey>(IEnumerable<T> items, Func<T, TKey> property) =>
        Enumerable.DistinctBy(items, property);

    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> value, Action<T> action)
    {
        foreach (T item in value)
            action(item);
        return value;
    }

    public static void ForEach<T>(this IEnumerable<T> enumerable, ForEachAction<T> action)
    {
        int index = 0;
        foreach (T item in enumerable)
            action(item, index++);
    }

    /// <summary>
    /// Also tells the action whether it has the last item. Counts first, so the sequence is walked twice.
    /// </summary>
    public static void ForEachLast<T>(this IEnumerable<T> enumerable, ForEachActionLast<T> action)
    {
        int last = enumerable.Count() - 1,
            index = 0;
        foreach (T item in enumerable)
            action(item, index, index++ == last);
    }

    /// <summary>
    /// Walks two sequences side by side to the end of the longer one; the shorter one yields default values after its
    /// end.
    /// </summary>
    public static void With<T, V>(this IEnumerable<T> list1, IEnumerable<V> list2, Action<T?, V?> action)
    {
        foreach (var (first, second) in Pairs(list1, list2))
            action(first, second);
    }

    /// <inheritdoc cref="With{T,V}(IEnumerable{T},IEnumerable{V},Action{T,V})"/>
    public static List<K> With<T, V, K>(this IEnumerable<T> list1, IEnumerable<V> list2, Func<T?, V?, K> function) =>
        Pairs(list1, list2).Select(pair => function(pair.First, pair.Second)).ToList();

    private static IEnumerable<(T? First, V? Second)> Pairs<T, V>(IEnumerable<T> list1, IEnumerable<V> list2)
    {
        using var firsts = list1.GetEnumerator();
        using var seconds = list2.GetEnumerator();
        while (true)
        {
            bool hasFirst = firsts.MoveNext(),
                hasSecond = seconds.MoveNext();
            if (!hasFirst && !hasSecond)
                yield break;
            yield return (hasFirst ? firsts.Current : default, hasSecond ? seconds.Current : default);
        }
    }

    public static T Get<T>(this IEnumerable<T> enumerable, int index)
    {
        int count = 0;
        foreach (T item in enumerable)
            if (count++ == index)
                return item;
        throw new Exception(
            $"Provided index was larger than the total number of items in the enumeration: Provided {index}, Count {count}"
        );
    }

    /// <summary>A part of the sequence, which must be long enough.</summary>
    public static T[] GetRange<T>(this IEnumerable<T> data, int index, int length)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        T[] range = data.Skip(index).Take(length).ToArray();
        return range.Length == length
            ? range
            : throw new ArgumentOutOfRangeException(
                nameof(length),
                length,
                $"From index {index} on, there are only {range.Length} items."
            );
    }

    /// <summary>The item at that position, or the last one if there is no such position.</summary>
    public static T? IndexOrLast<T>(this IEnumerable<T> items, int n)
    {
        T? last = default;
        int index = 0;
        foreach (T item in items)
        {
            last = item;
            if (index++ == n)
                break;
        }
        return last;
    }

    /// <summary>The index of the first match, or -1 if there is none or no sequence.</summary>
    public static int FindIndex<T>(this IEnumerable<T>? items, Func<T, bool> predicate)
    {
        if (items is null)
            return -1;
        ArgumentNullException.ThrowIfNull(predicate);
        int index = 0;
        foreach (T item in items)
        {
            if (predicate(item))
                return index;
            index++;
        }
        return -1;
    }

    public static int IndexOf<T>(this IEnumerable<T>? items, T item) =>
        items.FindIndex(other => EqualityComparer<T>.Default.Equals(other, item));

    /// <summary>The item after the first match, or the default value if there is none.</summary>
    public static T? Next<T>(this IEnumerable<T> source, T item)
    {
        bool found = false;
        foreach (T current in source)
        {
            if (found)
                return current;
            found = EqualityComparer<T>.Default.Equals(current, item);
        }
        return default;
    }

    /// <summary>
    /// The item before the first match. The very first item is never compared, since nothing precedes it.
    /// </summary>
    public static T? Previous<T>(this IEnumerable<T> source, T item)
    {
        using var items = source.GetEnumerator();
        if (!items.MoveNext())
            return default;
        for (T previous = items.Current; items.MoveNext(); previous = items.Current)
            if (EqualityComparer<T>.Default.Equals(items.Current, item))
                return previous;
        return default;
    }

    /// <summary>The first item, or a new one if that is missing. An empty sequence is an error.</summary>
    public static T FirstOrNew<T>(this IEnumerable<T?> enumerable)
        where T : new() => enumerable.First() ?? new T();

    /// <summary>Adds up items of any type, by the caller's own addition.</summary>
    public static T Sum<T>(this IEnumerable<T> enumerable, AddValue<T> add) =>
        enumerable.Aggregate((total, item) => add(total, item));

    public static TSelect Sum<TBase, TSelect>(
        this IEnumerable<TBase> enumerable,
        Func<TBase, TSelect> select,
        AddValue<TSelect> add
    ) => enumerable.Select(select).Sum(add);

    public static T Average<T>(this IEnumerable<T> enumerable, AddValue<T> add, AverageValue<T> average)
    {
        List<T> items = [.. enumerable];
        return average(items.Sum(add), items.Count);
    }

    /// <summary>Whether the selected values are all equal. A null equals nothing, not even another null.</summary>
    public static bool AreAllEqual<T, V>(this IEnumerable<T> enumerable, Func<T, V> Select)
    {
        using var items = enumerable.GetEnumerator();
        if (!items.MoveNext())
            return true;
        V previous = Select(items.Current);
        while (items.MoveNext())
        {
            V current = Select(items.Current);
            if (previous is null || current is null || !EqualityComparer<V>.Default.Equals(current, previous))
                return false;
            previous = current;
        }
        return true;
    }

    public static bool StartsWith<T>(
        this IEnumerable<T> source,
        IEnumerable<T> prefix,
        IEqualityComparer<T>? comparer = null
    )
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(prefix);
        comparer ??= EqualityComparer<T>.Default;
        using var items = source.GetEnumerator();
        foreach (T expected in prefix)
            if (!items.MoveNext() || !comparer.Equals(items.Current, expected))
                return false;
        return true;
    }

    public static string Join(
        this IEnumerable<string>? value,
        string seperator,
        bool prefixed = false,
        bool suffixed = false
    )
    {
        if (value.IsNullOrEmpty())
            return "";
        return (prefixed ? seperator : "") + string.Join(seperator, value) + (suffixed ? seperator : "");
    }

    /// <summary>Follows a chain to its end.</summary>
    public static IEnumerable<T> Traverse<T>(this T? item, Func<T, T?> childSelector)
        where T : class
    {
        for (T? current = item; current is not null; current = childSelector(current))
            yield return current;
    }

    /// <summary>Walks a tree, each node before its children and the last child first.</summary>
    public static IEnumerable<T> Traverse<T>(this T item, Func<T, IEnumerable<T>> childSelector) =>
        Traverse([item], childSelector);

    /// <inheritdoc cref="Traverse{T}(T,Func{T,IEnumerable{T}})"/>
    public static IEnumerable<T> Traverse<T>(this IEnumerable<T> items, Func<T, IEnumerable<T>> childSelector)
    {
        var open = new Stack<T>(items);
        while (open.TryPop(out T? node))
        {
            yield return node;
            foreach (T child in childSelector(node))
                open.Push(child);
        }
    }
}
