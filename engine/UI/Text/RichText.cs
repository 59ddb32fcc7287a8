/*
 * Splits marked-up text into bare characters and a list of runs that say from which character each
 * style holds. Read walks the text once and hands whatever stands between "<" and ">" to TryApply,
 * which changes the current style or refuses, in which case the "<" is kept as a character. Each
 * opening tag is remembered with the style before it, and TryClose uses that to undo it. The lists
 * are cleared and filled again by each Read, so results must be used before the next one.
 */
using System;
using System.Collections.Generic;
using System.Globalization;

namespace EngineLayer;

/// <summary>
/// Takes the tags out of a text: b, i, size, color, font, mspace, sub, sprite. What looks like a tag but is none stays
/// as it was typed.
/// </summary>
internal sealed class RichText
{
    /// <summary>Stands beside a "&lt;" that opens no tag; takes no room itself.</summary>
    public const char Guard = '\u2060';

    /// <summary>
    /// Holds a sprite's place among the characters, so that its run covers exactly one index.
    /// </summary>
    private const char SpriteMark = '\uFFFC';
    private const float SubSize = 0.75f;

    private readonly List<(Tag Tag, TextStyle Before)> open = [];

    /// <summary>The text without its tags.</summary>
    public List<char> Characters { get; } = [];

    /// <summary>Where each style begins.</summary>
    public List<(int Start, TextStyle Style, Sprite? Sprite)> Runs { get; } = [];

    /// <summary>
    /// KindOf parses these names straight from the text, so renaming a member changes the tag that
    /// users type.
    /// </summary>
    private enum Tag
    {
        None,
        B,
        I,
        Size,
        Color,
        Font,
        Mspace,
        Sub,
        Sprite,
    }

    /// <summary>
    /// Runs always begins with the basis at 0. Several runs may share a start, as in
    /// "&lt;b&gt;&lt;i&gt;x"; the last of them covers the characters. With isPlain, tags and guards
    /// are kept as characters.
    /// </summary>
    public void Read(ReadOnlySpan<char> text, in TextStyle basis, bool isPlain, bool capitals = false)
    {
        Characters.Clear();
        Runs.Clear();
        open.Clear();
        TextStyle style = basis;
        Runs.Add((0, style, null));
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c == '\r' || c == Guard && !isPlain)
                continue;
            int end = c == '<' && !isPlain ? text[i..].IndexOf('>') : -1;
            // At least one character must stand between the brackets, since TryApply reads the
            // first. After a refusal only the "<" is kept and reading goes on behind it, so in "a
            // < b <i>c" the real tag is still found.
            if (end > 1 && TryApply(text.Slice(i + 1, end - 1), ref style, basis, out var sprite))
            {
                Runs.Add((Characters.Count, style, sprite));
                if (sprite is not null)
                {
                    Characters.Add(SpriteMark);
                    // Ends the sprite's run after its one mark. "a" + sprite + "b" gives runs at
                    // 0, 1 and 2, and only the one at 1 has the sprite.
                    Runs.Add((Characters.Count, style, null));
                }
                // Lands on the ">", which the loop's own step then passes.
                i += end;
            }
            else if (capitals && c == 'ß')
                AddCapitalSharpS(style.Font);
            else
                Characters.Add(capitals ? char.ToUpperInvariant(c) : c);
        }
    }

    // Few fonts have this young letter; the two that it stands for are as good.
    private void AddCapitalSharpS(UiFont font)
    {
        // The fallback adds two characters for one, so positions in Characters can run ahead of
        // those in the text even without tags.
        if (font.HasItself('ẞ'))
            Characters.Add('ẞ');
        else
            Characters.AddRange("SS");
    }

    /// <summary>
    /// Returns true if the tag is used up, and false if it should stay as typed.
    /// </summary>
    private bool TryApply(ReadOnlySpan<char> tag, ref TextStyle style, in TextStyle basis, out Sprite? sprite)
    {
        sprite = null;
        if (tag[0] == '/')
            return TryClose(KindOf(tag[1..]), ref style);
        int equals = tag.IndexOf('=');
        var kind = KindOf(tag[..(equals < 0 ? tag.Length : equals)].TrimEnd());
        // Spaces around the equals sign and quotes around the value are allowed: size = "24" gives
        // the kind Size and the value 24.
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
        // Has to be taken before the switch changes the style, since TryClose goes back to it.
        TextStyle before = style;
        // A value that fails its condition drops to the default case, so "<size=big>" stays
        // visible in the text.
        switch (kind)
        {
            case Tag.B:
                style.IsBold = true;
                break;
            case Tag.I:
                style.IsItalic = true;
                break;
            case Tag.Sub:
                // Scales the current size, so a sub within a sub has 0.5625 of the size around
                // both.
                style.Size *= SubSize;
                break;
            // Shares are taken of the basis, not of the current size: with a basis of 20, "50%"
            // within "50%" is 10 again, not 5.
            case Tag.Size when TryLength(value, basis.Size, out float size):
                style.Size = size;
                break;
            case Tag.Mspace when TryLength(value, basis.Size, out float advance):
                style.FixedAdvance = advance;
                break;
            case Tag.Color when TryColor(value, out style.Color):
                style.HasColor = true;
                break;
            case Tag.Font when FontTable.Find(value) is { } font:
                style.Font = font;
                break;
            default:
                // "<sprite name=money>": the name follows a word, not the tag itself.
                if (!tag.StartsWith("sprite", StringComparison.OrdinalIgnoreCase) || equals < 0)
                    return false;
                // Returns before the tag is added to the open ones, since a sprite has nothing to
                // close. An unknown sprite leaves the tag as typed.
                sprite = SpriteTable.Find(value);
                return sprite is not null;
        }
        open.Add((kind, before));
        return true;
    }

    private bool TryClose(Tag kind, ref TextStyle style)
    {
        if (kind == Tag.None)
            return false;
        // Searches from the latest tag backwards, so nested tags of one kind close from the inside
        // out. In "<b><i>x</b>y</i>" the bold entry is taken from beneath the italic one, and y
        // stays italic.
        for (int i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].Tag != kind)
                continue;
            // Tags may overlap: only what this one changed goes back.
            TextStyle before = open[i].Before;
            open.RemoveAt(i);
            switch (kind)
            {
                case Tag.B:
                    style.IsBold = before.IsBold;
                    break;
                case Tag.I:
                    style.IsItalic = before.IsItalic;
                    break;
                // Both change the same field, but each closes only a tag of its own kind.
                case Tag.Size or Tag.Sub:
                    style.Size = before.Size;
                    break;
                case Tag.Mspace:
                    style.FixedAdvance = before.FixedAdvance;
                    break;
                case Tag.Color:
                    (style.Color, style.HasColor) = (before.Color, before.HasColor);
                    break;
                case Tag.Font:
                    style.Font = before.Font;
                    break;
            }
            break;
        }
        return true; // a tag too many is dropped
    }

    /// <summary>
    /// Enum.TryParse also accepts numbers, so without the letter test "&lt;1&gt;" would mean B. An
    /// empty name, as in "&lt;/&gt;", fails to parse before its first letter is read.
    /// </summary>
    private static Tag KindOf(ReadOnlySpan<char> name) =>
        Enum.TryParse(name, ignoreCase: true, out Tag tag) && tag != Tag.Sprite && char.IsLetter(name[0])
            ? tag
            : Tag.None;

    // "24", "1.5em" or "80%".
    private static bool TryLength(ReadOnlySpan<char> value, float em, out float length)
    {
        (float factor, int unit) =
            value.EndsWith("em", StringComparison.OrdinalIgnoreCase) ? (em, 2)
            : value.EndsWith("px", StringComparison.OrdinalIgnoreCase) ? (1f, 2)
            : value.EndsWith("%") ? (em / 100f, 1)
            : (1f, 0);
        // With an em of 20, "1.5em" gives 30, "80%" gives 16 and "24" stays 24. An empty value
        // doesn't parse.
        bool isNumber = float.TryParse(value[..^unit], NumberStyles.Float, CultureInfo.InvariantCulture, out length);
        length *= factor;
        // The parser accepts "NaN" and "Infinity", which would spoil every position in a layout.
        return isNumber && float.IsFinite(length) && length >= 0f;
    }

    private static bool TryColor(ReadOnlySpan<char> value, out Color32 color)
    {
        color = new Color32(255, 255, 255);
        if (value.StartsWith("#"))
        {
            if (
                value.Length is not (7 or 9)
                || !uint.TryParse(value[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits)
            )
                return false;
            if (value.Length == 7)
                bits = bits << 8 | 255;
            color = new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
            return true;
        }
        // A name that is not in the table makes TryApply refuse the tag, which then stays in the
        // text.
        foreach (var (name, named) in colorNames)
            if (value.Equals(name, StringComparison.OrdinalIgnoreCase))
            {
                color = named;
                return true;
            }
        return false;
    }

    /// <summary>
    /// Adding a name here turns tags that were shown as typed into working ones.
    /// </summary>
    private static readonly (string Name, Color32 Color)[] colorNames =
    [
        ("white", new(255, 255, 255)),
        ("black", new(0, 0, 0)),
        ("grey", new(128, 128, 128)),
        ("gray", new(128, 128, 128)),
        ("red", new(255, 0, 0)),
        ("green", new(0, 128, 0)),
        ("lime", new(0, 255, 0)),
        ("blue", new(0, 0, 255)),
        ("yellow", new(255, 235, 4)),
        ("orange", new(255, 128, 0)),
        ("cyan", new(0, 255, 255)),
        ("magenta", new(255, 0, 255)),
        ("purple", new(160, 32, 240)),
        ("brown", new(165, 42, 42)),
    ];
}
