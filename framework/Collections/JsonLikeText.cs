/*
 * Turns a value and everything nested in it into one string by recursion. The public Write creates
 * a single StringBuilder, and the private Write picks a form by the value's runtime type.
 * Dictionaries, lists and arrays call it again for each element, while all helpers append to that
 * same builder. Several types fit more than one case, so the order of the cases is part of the
 * format.
 */
using System;
using System.Collections;
using System.Globalization;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Writes dictionaries and their contents as the text that the analytics service reads. It is JSON with some
/// peculiarities: whole floats end in ".0", enumerations are numbers, and any other type is written as its own text in
/// quotes.
/// </summary>
internal static class JsonLikeText
{
    public static string Write(object? value)
    {
        var text = new StringBuilder();
        Write(text, value);
        return text.ToString();
    }

    private static void Write(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            // Must precede the primitive case, which would write 3f as 3. 2.5f leaves a remainder
            // and falls through to become 2.5; a double of 3 isn't matched here and gives 3.
            case float number when number % 1f == 0f:
                text.Append(CultureInfo.InvariantCulture, $"{number:F1}");
                break;
            // Lower case turns True into true and 1E+20 into 1e+20. Enumerations don't count as
            // primitive, so they reach their own case.
            case not null when value.GetType().IsPrimitive:
                text.Append(Convert.ToString(value, CultureInfo.InvariantCulture)!.ToLowerInvariant());
                break;
            case string characters:
                WriteQuoted(text, characters);
                break;
            case Enum number:
                // The unchecked cast keeps the low 32 bits, so 4294967295 in a uint enumeration is
                // written as -1.
                text.Append(unchecked((int)Convert.ToInt64(number, CultureInfo.InvariantCulture)));
                break;
            case IDictionary dictionary:
                WriteDictionary(text, dictionary);
                break;
            // Must come before IList, which arrays implement too: WriteList uses a single index,
            // and that throws on an array of higher rank.
            case Array array:
                var items = array.GetEnumerator(); // storage order, whatever the rank
                WriteDimension(text, array, 0, items);
                break;
            case IList list:
                WriteList(text, list);
                break;
            // Floor rounds towards negative infinity, so 12.7 becomes 12 and -0.5 becomes -1.
            case Rect area:
                text.Append(
                    CultureInfo.InvariantCulture,
                    $$"""{"X":{{MathF.Floor(area.X)}},"Y":{{MathF.Floor(area.Y)}},"Width":{{MathF.Floor(area.Width)}},"Height":{{MathF.Floor(area.Height)}}}"""
                );
                break;
            default:
                WriteQuoted(text, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
                break;
        }
    }

    private static void WriteDictionary(StringBuilder text, IDictionary dictionary)
    {
        text.Append('{');
        bool first = true;
        foreach (DictionaryEntry entry in dictionary)
        {
            if (!first)
                text.Append(", ");
            first = false;
            // Keys are quoted whatever their type, so the number 5 becomes "5".
            WriteQuoted(text, Convert.ToString(entry.Key, CultureInfo.InvariantCulture) ?? "");
            text.Append(": ");
            Write(text, entry.Value);
        }
        text.Append('}');
    }

    private static void WriteList(StringBuilder text, IList list)
    {
        text.Append('[');
        for (int i = 0; i < list.Count; i++)
        {
            if (i > 0)
                text.Append(", ");
            Write(text, list[i]);
        }
        text.Append(']');
    }

    /// <summary>
    /// Only the innermost dimension advances the shared enumerator. A 2 by 3 array holding 1 to 6
    /// thus becomes [[1, 2, 3], [4, 5, 6]].
    /// </summary>
    private static void WriteDimension(StringBuilder text, Array array, int dimension, IEnumerator items)
    {
        text.Append('[');
        for (int i = 0; i < array.GetLength(dimension); i++)
        {
            if (i > 0)
                text.Append(", ");
            if (dimension + 1 < array.Rank)
            {
                WriteDimension(text, array, dimension + 1, items);
            }
            else
            {
                items.MoveNext();
                Write(text, items.Current);
            }
        }
        text.Append(']');
    }

    // A quote in a truck's name must not end the record.
    private static void WriteQuoted(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (char character in value)
        {
            if (character is '"' or '\\')
                text.Append('\\').Append(character);
            else if (char.IsControl(character))
                text.Append(CultureInfo.InvariantCulture, $"\\u{(int)character:x4}");
            else
                text.Append(character);
        }
        text.Append('"');
    }
}
