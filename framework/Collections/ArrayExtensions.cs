using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;

namespace JUXFramework;

/// <summary>
/// Arrays: new ones from old ones, and a few changes in place. <see cref="Take{T}"/>, <see cref="Reverse{T}"/> and
/// <see cref="Append{T}"/> are called by the class name, since LINQ's operations of these names do something else.
/// </summary>
public static class ArrayExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this T[]? array) => array is null || array.Length == 0;

    public static void Clear<T>(this T[] array) => Array.Clear(array);

    public static T[] Concat<T>(this T[] array, T value)
    {
        T[] result = array.Resize(array.Length + 1);
        result[^1] = value;
        return result;
    }

    public static T[] Concat<T>(this T[] array, T[] value) => [.. array, .. value];

    public static T[] Concat<T>(this T[] array, IEnumerable<T> value) => [.. array, .. value];

    /// <summary>Replaces the caller's array by a longer one.</summary>
    public static void Append<T>(ref T[] array, params T[] values) => array = [.. array, .. values];

    public static T[] GetRange<T>(this T[] data, int index, int length) => data.AsSpan(index, length).ToArray();

    /// <summary>The first items of an array. Unlike LINQ's method, this fails when the array is shorter.</summary>
    public static T[] Take<T>(T[] array, int quantity) => array.GetRange(0, quantity);

    /// <summary>A copy with room for more. It can't be shorter than the array.</summary>
    public static T[] Resize<T>(this T[] array, int newLength)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(newLength, array.Length);
        var result = new T[newLength];
        array.CopyTo(result, 0);
        return result;
    }

    public static T[] CloneArray<T>(this T[] array) => (T[])array.Clone();

    /// <summary>A new array of the same length with the value in every slot.</summary>
    public static T[] FillWith<T>(this T[] list, T value)
    {
        var result = new T[list.Length];
        Array.Fill(result, value);
        return result;
    }

    /// <summary>A new array of the same length, with one call of the function for each slot.</summary>
    public static T[] FillWith<T>(this T[] list, Func<T> value)
    {
        var result = new T[list.Length];
        for (int i = 0; i < result.Length; i++)
            result[i] = value();
        return result;
    }

    public static T[] ForEachReturn<T, V>(this V[] list, Func<V, T> create) =>
        Array.ConvertAll(list, item => create(item));

    /// <summary>Replaces a range, both ends included, by its item at the pivot.</summary>
    public static T[] CollapseAroundPivot<T>(this T[] array, int pivotIndex, int startIndex, int endIndex)
    {
        if (pivotIndex < startIndex || pivotIndex > endIndex)
            throw new ArgumentOutOfRangeException(
                nameof(pivotIndex),
                pivotIndex,
                $"The pivot must lie in {startIndex}..{endIndex}."
            );
        return [.. array.AsSpan(0, startIndex), array[pivotIndex], .. array.AsSpan(endIndex + 1)];
    }

    public static int IndexOf<T>(this T[]? items, T item) => items is null ? -1 : Array.IndexOf(items, item);

    /// <summary>The index of the first match, or -1 if there is none or no array.</summary>
    public static int FindIndex<T>(this T[]? items, Func<T, bool> predicate) =>
        ((IEnumerable<T>?)items).FindIndex(predicate);

    public static int[] GetIndexes<T>(this T[] array, Func<T, bool> Predicate) =>
        Enumerable.Range(0, array.Length).Where(index => Predicate(array[index])).ToArray();

    /// <summary>Sorts in place; items with equal keys keep their order.</summary>
    public static void SortBy<T, V>(this T[] array, Func<T, V> keySelector) =>
        array.OrderBy(keySelector).ToArray().CopyTo(array, 0);

    public static void Reverse<T>(T[] array) => Array.Reverse(array);

    public static void Swap<T>(this T[] array, int first, int second) =>
        (array[first], array[second]) = (array[second], array[first]);

    /// <summary>Fills the new grid from the part of the old one that begins at the given cell.</summary>
    public static void CopyInto<T>(this T[,] oldArray, T[,] newArray, int startX, int startY)
    {
        for (int x = 0; x < newArray.GetLength(0); x++)
        for (int y = 0; y < newArray.GetLength(1); y++)
            newArray[x, y] = oldArray[startX + x, startY + y];
    }

    public static T[][] Populate<T>(this T[][] array, Func<int, T[]> Populate)
    {
        for (int i = 0; i < array.Length; i++)
            array[i] = Populate(i);
        return array;
    }

    /// <summary>Formats the items for logs, such as "[ 1, 2, null ]".</summary>
    public static string ToArrayString<T>(this T[] array) => ((IEnumerable<T>)array).ToArrayString();

    /// <inheritdoc cref="ToArrayString{T}(T[])"/>
    public static string ToArrayString<T>(this IEnumerable<T> array) => array.ToArrayString(item => item?.ToString());

    /// <summary>Formats the items for logs, with the caller's text for each one that isn't null.</summary>
    public static string ToArrayString<T>(this T[] array, Func<T, string?> childToString) =>
        array.ToArrayString<T, string?>(item => item is null ? null : childToString(item));

    /// <summary>Formats the items for logs, each replaced by the result of the function.</summary>
    public static string ToArrayString<T, V>(this IEnumerable<T> array, Func<T, V> decorator) =>
        "[ " + string.Join(", ", array.Select(item => decorator(item)?.ToString() ?? "null")) + " ]";
}
