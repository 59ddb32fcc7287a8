using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using static JUXFramework.ShortIdWords;

namespace JUXFramework;

/// <summary>Identifies this device, for support and statistics. It proves nothing: anybody can claim an id.</summary>
public static class ZorvID
{
    /// <summary>A random id, made when the game first ran here.</summary>
    public static string ID { get; } = DeviceInfo.Id;

    /// <summary>The id in a form that people can read out, such as "AbackAmberAardvark05".</summary>
    public static string ShortID { get; } = GenerateShortId(ID);

    internal static string GenerateShortId(string id)
    {
        string reversed = id.Reverse();
        int animal = Maths.PosMod(Hash(id), animals.Length);
        int adjective = Maths.PosMod(Hash(reversed.Skip(4)), adjectives.Length);
        int color = Maths.PosMod(Hash(reversed), colors.Length);
        int number = Maths.PosMod(Hash(id.Skip(4)), 100);
        return ProcessPhrase(adjectives, adjective)
            + ProcessPhrase(colors, color)
            + ProcessPhrase(animals, animal)
            + number.ToString("00", CultureInfo.InvariantCulture);
    }

    // A hash of our own, since the platform's changes with every run.
    internal static int Hash(IEnumerable<char> text)
    {
        uint even = 5381,
            odd = 5381;
        bool isEven = true;
        foreach (char c in text.TakeWhile(c => c != 0))
        {
            if (isEven)
                even = unchecked(even * 33) ^ c;
            else
                odd = unchecked(odd * 33) ^ c;
            isEven = !isEven;
        }
        return unchecked((int)(even + odd * 1566083941));
    }

    // Invariant: a device set to Turkish would write "İcky" and so change its id.
    private static string ProcessPhrase(string[] phraseDatabase, int index)
    {
        string word = phraseDatabase[index].ToLowerInvariant();
        return char.ToUpperInvariant(word[0]) + word[1..];
    }
}
