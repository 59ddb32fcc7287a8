/*
 * Splits a text into runs by script and puts font tags around the Chinese and Arabic ones. The
 * stack holds the languages whose runs are open, innermost last, with Unknown at the bottom for
 * untagged text.
 */
using System.Collections.Generic;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>Shows texts of mixed scripts, such as the names of other players.</summary>
public static class FontCompatibilityText
{
    /// <summary>Wraps Chinese and Arabic in the fonts that the field's <see cref="FontCache"/> names.</summary>
    public static void SetTextWithCache(UiText inputField, string text)
    {
        var cache = inputField.GetComponent<FontCache>()!;
        var open = new Stack<SystemLanguage>([SystemLanguage.Unknown]);
        var result = new StringBuilder();
        foreach (char character in text)
        {
            var language = LanguageOf(character);
            // A language that is already open is returned to by closing what lies inside it; a new
            // one is nested. For "a中b", 中 opens a tag and b, being Unknown, closes it:
            // a<font="X">中</font>b, where X is the cached name.
            if (open.Contains(language))
                CloseDownTo(language);
            else
            {
                open.Push(language);
                result.Append("<font=\"").Append(cache.GetFont(language)).Append("\">");
            }
            result.Append(character);
        }
        CloseDownTo(SystemLanguage.Unknown);
        inputField.Text = result.ToString();

        // The language must be on the stack, or the loop would empty it and Peek would throw.
        void CloseDownTo(SystemLanguage language)
        {
            for (; open.Peek() != language; open.Pop())
                result.Append("</font>");
        }
    }

    /// <summary>
    /// Looks at single UTF-16 units, so both halves of a surrogate pair count as Unknown and stay
    /// together.
    /// </summary>
    private static SystemLanguage LanguageOf(char character) =>
        (int)character switch
        {
            (>= 0x4E00 and <= 0x9FFF) or (>= 0x3400 and <= 0x4DFF) or (>= 0x3000 and <= 0x303F) =>
                SystemLanguage.Chinese,
            (>= 0x0600 and <= 0x06FF)
            or (>= 0x0750 and <= 0x077F)
            or (>= 0x08A0 and <= 0x08FF)
            or (>= 0xFB50 and <= 0xFDFF) => SystemLanguage.Arabic,
            _ => SystemLanguage.Unknown,
        };
}
