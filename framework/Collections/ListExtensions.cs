using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

public static class ListExtensions
{
    public static void Swap<T>(this IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    /// <summary>Shuffles in place with the game's shared random source.</summary>
    public static List<T> Shuffle<T>(this List<T> list) => list.Shuffle(Numbers.Random);

    /// <summary>Shuffles in place; the same seed gives the same order.</summary>
    public static List<T> Shuffle<T>(this List<T> list, SeededRandom random)
    {
        // The shuffle slightly favours some orders. It stays that way, since stored seeds depend on exactly these
        // draws.
        for (int i = 0; i < list.Count; i++)
            list.Swap(i, random.Next(list.Count));
        return list;
    }

    public static List<T> Clone<T>(this List<T> list)
        where T : ICloneable => list.Select(item => (T)item.Clone()).ToList();

    /// <summary>
    /// Inserts an item into a list in ascending order: after equal items at the end, before equal items at the start.
    /// </summary>
    public static void AddSorted<T>(this List<T> list, T item)
        where T : IComparable<T>
    {
        if (list.Count == 0 || list[^1].CompareTo(item) <= 0)
        {
            list.Add(item);
        }
        else if (list[0].CompareTo(item) < 0)
        {
            int index = list.BinarySearch(item);
            list.Insert(index < 0 ? ~index : index, item);
        }
        else
        {
            list.Insert(0, item);
        }
    }
}
