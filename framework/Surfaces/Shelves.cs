using System;

namespace JUXFramework;

/// <summary>Sorts the numbers from 0 on into groups, the shelves, which lie one after another in memory.</summary>
internal sealed class Shelves
{
    private readonly int[] starts,
        numbers;

    /// <param name="shelfOf">For each number its shelf; -1 for none.</param>
    public Shelves(int count, int[] shelfOf)
    {
        starts = new int[count + 1];
        foreach (int shelf in shelfOf)
            if (shelf >= 0)
                starts[shelf + 1]++;
        for (int shelf = 0; shelf < count; shelf++)
            starts[shelf + 1] += starts[shelf];

        numbers = new int[starts[count]];
        int[] next = [.. starts];
        for (int number = 0; number < shelfOf.Length; number++)
            if (shelfOf[number] >= 0)
                numbers[next[shelfOf[number]]++] = number;
    }

    public ReadOnlySpan<int> On(int shelf) => On(shelf, shelf);

    /// <summary>The numbers on a row of shelves, including the last one.</summary>
    public ReadOnlySpan<int> On(int first, int last) => numbers.AsSpan(starts[first], starts[last + 1] - starts[first]);
}
