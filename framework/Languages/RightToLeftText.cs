using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;

namespace JUXFramework;

/// <summary>
/// Converts Arabic and Hebrew texts to the form in which they are seen: letters joined, and the last one first. Numbers
/// and Latin words keep their own order. Tags are written backwards, so that they are tags again once the whole text
/// has been reversed. Brackets stay as they are, since drawing the text mirrors them.
/// </summary>
public static partial class RightToLeftText
{
    private const char Lam = '\u0644',
        Tatweel = '\u0640';
    private const char FirstForm = '\uFE80',
        FirstLigature = '\uFEF5';
    private const string Alefs = "\u0622\u0623\u0625\u0627"; // in the order of their ligatures with lam, two forms each

    // Unicode lists the forms of each letter side by side: isolated, final, and for letters that join onwards also
    // initial and medial.
    private static readonly Dictionary<char, char[]> forms = Enumerable
        .Range(FirstForm, FirstLigature - FirstForm)
        .Select(static code => (char)code)
        .GroupBy(static form => form.ToString().Normalize(NormalizationForm.FormKC)[0])
        .ToDictionary(static letter => letter.Key, static letter => letter.ToArray());

    public static string Prepare(string text) =>
        TagOrLeftToRight()
            .Replace(Join(text), static match => match.Groups["tag"].Success ? match.Value : match.Value.Reverse())
            .Reverse();

    /// <summary>Whether a text has Hebrew or Arabic letters, joined or not.</summary>
    public static bool IsIn(string text) =>
        text.Any(static letter => letter is >= '\u0590' and <= '\u06FF' or >= FirstForm and <= '\uFEFC');

    // Letters, marks and digits of all other scripts, and what may stand between two of them: all but brackets.
    private const string Letter = @"[\p{L}\p{M}\p{Nd}\p{Cs}-[\u0590-\u065F\u066A-\u08FF\uFB1D-\uFEFC]]";
    private const string Signs = @"[^\p{L}\p{M}\p{Nd}\p{Cs}()\[\]{}<>«»\n\u0590-\u065F\u066A-\u08FF\uFB1D-\uFEFC]*";

    // A run may hold spaces and signs, but neither begins nor ends with them; signs and units stay with their number.
    // Anything in a player's name that looks like a tag is escaped, and doesn't count as one.
    [GeneratedRegex(
        $@"(?<tag><(?!\u2060)[^>]*?>)|(?:(?<!\p{{L}})[+\-$×](?=\d)|(?<!\S)[./](?=[A-Za-z]))?{Letter}(?:{Signs}{Letter})*[%°]?"
    )]
    private static partial Regex TagOrLeftToRight();

    private static string Join(string text)
    {
        var joined = new StringBuilder(text.Length);
        bool isJoinedBefore = false;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            if (IsMark(letter))
            {
                joined.Append(letter);
                continue;
            }
            int next = i + 1;
            while (next < text.Length && IsMark(text[next]))
                next++;
            char following = next < text.Length ? text[next] : ' ';
            int ending = isJoinedBefore ? 1 : 0;

            if (letter == Lam && Alefs.IndexOf(following) is >= 0 and var alef)
            {
                joined.Append((char)(FirstLigature + 2 * alef + ending)).Append(text, i + 1, next - i - 1);
                i = next;
                isJoinedBefore = false;
                continue;
            }
            isJoinedBefore = FormCount(letter) == 4 && FormCount(following) >= 2;
            joined.Append(forms.TryGetValue(letter, out char[]? own) ? own[(isJoinedBefore ? 2 : 0) + ending] : letter);
        }
        return joined.ToString();
    }

    private static int FormCount(char letter) => letter == Tatweel ? 4 : forms.GetValueOrDefault(letter)?.Length ?? 0;

    private static bool IsMark(char character) => char.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark;
}
