using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A text on a screen. Tags change pieces of it: &lt;b&gt;, &lt;i&gt;, &lt;size=…&gt;, &lt;color=#RRGGBBAA or name&gt;,
/// &lt;font=…&gt;, &lt;mspace=…&gt;, &lt;sub&gt;, &lt;sprite name=…&gt;.
/// </summary>
public class UiText : Graphic, ILayoutElement
{
    private const float BoldBy = 0.9f; // pixels of the glyph atlas, on each side
    private const float ItalicRun = 0.2f;

    private readonly TextLayout layout = new();

    [Stored]
    private char[] characters = [];

    [Stored]
    private int length;
    private string? asString;

    [Stored]
    private UiFont? font;

    [Stored]
    private float fontSize = 36f,
        minSize,
        letterSpacing,
        lineSpacing = 1f;

    [Stored]
    private TextAlign align;

    [Stored]
    private TextOverflow overflow;

    [Stored]
    private bool wraps = true,
        isPlain,
        rightToLeft,
        isBold,
        capitals;

    private bool isShaped;
    private Texture? spriteTexture;
    private Vector2 arrangedFor = new(-1f);
    private float preferredWidth = -1f,
        preferredHeight = -1f;

    public string Text
    {
        get => asString ??= new string(characters, 0, length);
        set
        {
            if (SetText(value))
                asString = value;
        }
    }

    public UiFont Font
    {
        get =>
            font
            ?? FontTable.Default
            ?? throw new InvalidOperationException("The font table is empty: add fonts before the first text.");
        set => Change(ref font, value);
    }

    /// <summary>Height of an em in units of the canvas.</summary>
    public float FontSize
    {
        get => fontSize;
        set => Change(ref fontSize, value);
    }

    /// <summary>The text may shrink to this size to fit its rectangle; 0 keeps it as it is.</summary>
    public float MinSize
    {
        get => minSize;
        set => Change(ref minSize, value);
    }

    public TextAlign Align
    {
        get => align;
        set => Change(ref align, value);
    }
    public TextOverflow Overflow
    {
        get => overflow;
        set => Change(ref overflow, value);
    }
    public bool Wraps
    {
        get => wraps;
        set => Change(ref wraps, value);
    }
    public bool IsBold
    {
        get => isBold;
        set => Change(ref isBold, value);
    }

    /// <summary>Shows small letters as capitals; the text itself stays as it is.</summary>
    public bool Capitals
    {
        get => capitals;
        set => Change(ref capitals, value);
    }

    /// <summary>Extra room between letters, in ems.</summary>
    public float LetterSpacing
    {
        get => letterSpacing;
        set => Change(ref letterSpacing, value);
    }

    /// <summary>The distance between lines, as a factor of the font's own.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Change(ref lineSpacing, value);
    }

    /// <summary>Whether tags are shown as they were typed.</summary>
    public bool Plain
    {
        get => isPlain;
        set => Change(ref isPlain, value);
    }

    /// <summary>
    /// Whether the text comes in reading order, its letters already joined, and is set from right to left.
    /// </summary>
    public bool RightToLeft
    {
        get => rightToLeft;
        set => Change(ref rightToLeft, value);
    }

    /// <summary>Width and height of the text if nothing forces it to wrap.</summary>
    public Vector2 PreferredSize => MeasureFor(float.PositiveInfinity);

    /// <summary>The rectangle around all that is inked, seen from the pivot.</summary>
    public Rect GlyphBounds
    {
        get
        {
            Arrange();
            Vector2 low = new(float.MaxValue),
                high = new(float.MinValue);
            foreach (ref readonly Glyph glyph in layout.Glyphs)
            {
                if (glyph.Face is null)
                    continue;
                Rect ink = glyph.Face.InkOf(glyph.Id);
                if (ink.Width <= 0f)
                    continue;
                Vector2 origin = TopLeft + new Vector2(glyph.X + glyph.OffsetX, glyph.Y + glyph.OffsetY);
                low = Vector2.Min(low, origin + ink.Min * glyph.Size);
                high = Vector2.Max(high, origin + ink.Max * glyph.Size);
            }
            return low.X > high.X ? default : EngineLayer.Rect.FromMinMax(low, high);
        }
    }

    /// <summary>Whether it holds a letter that none of its fonts has.</summary>
    public bool LacksGlyphs
    {
        get
        {
            Arrange();
            foreach (ref readonly Glyph glyph in layout.Glyphs)
                if (glyph is { Face: not null, Id: 0 })
                    return true;
            return false;
        }
    }

    public int LineCount
    {
        get
        {
            Arrange();
            return layout.LineCount;
        }
    }

    float ILayoutElement.MinWidth => -1f;
    float ILayoutElement.MinHeight => -1f;
    float ILayoutElement.FlexibleWidth => -1f;
    float ILayoutElement.FlexibleHeight => -1f;
    float ILayoutElement.PreferredWidth => preferredWidth;
    float ILayoutElement.PreferredHeight => preferredHeight;
    int ILayoutElement.LayoutPriority => 0;

    /// <summary>The texture of the sprites in the text. They must share one, as those of a sheet do.</summary>
    protected internal override Texture? Texture => spriteTexture;

    private protected override bool BakesColor => true;
    private Vector2 TopLeft => Rect.Rect.Min + new Vector2(0f, Rect.Rect.Height);

    /// <summary>Makes one piece of a text show as it was typed, whatever tags it holds.</summary>
    public static string Escape(string text) => text.Replace("<", $"{RichText.Guard}<{RichText.Guard}");

    /// <summary>
    /// The same as setting <see cref="Text"/>, without a string: for numbers that change all the time.
    /// </summary>
    /// <returns>Whether the text has changed.</returns>
    public bool SetText(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(characters.AsSpan(0, length)))
            return false;
        if (characters.Length < value.Length)
            characters = new char[Math.Max(16, value.Length + value.Length / 2)];
        value.CopyTo(characters);
        length = value.Length;
        asString = null;
        MarkText();
        return true;
    }

    /// <summary>
    /// Whether its lines begin at the right: always for a text that is set so, and for one of Hebrew or Arabic letters
    /// alone.
    /// </summary>
    internal bool BeginsRight
    {
        get
        {
            EnsureShaped();
            return layout.BeginsRight;
        }
    }

    /// <summary>The upright line before a character, seen from the pivot.</summary>
    internal Rect CaretAt(int character)
    {
        Arrange();
        var (x, top, height) = layout.CaretAt(character);
        return new Rect(TopLeft.X + x, TopLeft.Y - top - height, 0f, height);
    }

    /// <summary>The gap between characters nearest to a point seen from the pivot.</summary>
    internal int CharacterAt(Vector2 point)
    {
        Arrange();
        return layout.CharacterAt((point - TopLeft) * new Vector2(1f, -1f));
    }

    void ILayoutElement.MeasureWidth() => preferredWidth = PreferredSize.X;

    void ILayoutElement.MeasureHeight() =>
        preferredHeight = MeasureFor(wraps ? Rect.Rect.Width : float.PositiveInfinity).Y;

    protected override void Fill(UiMesh mesh, Rect rect)
    {
        Arrange();
        Color32 plain = Color;
        spriteTexture = null;
        foreach (ref readonly Glyph glyph in layout.Glyphs)
        {
            Color32 color = glyph.HasColor ? ((Color)glyph.Color).WithAlpha(glyph.Color.a / 255f * Color.a) : plain;
            if (glyph.Face is not null)
                AddGlyph(mesh, glyph, TopLeft, color);
            else if (glyph.Sprite is { } sprite)
            {
                spriteTexture = sprite.Texture;
                float below = glyph.Size * 0.15f; // sprites stand a little below the base line, like round letters
                mesh.AddPicture(
                    new Rect(TopLeft.X + glyph.X, TopLeft.Y + glyph.Y - below, glyph.Advance, glyph.Size),
                    sprite.Rect,
                    new Color32(255, 255, 255, color.a)
                );
            }
        }
    }

    internal static void AddGlyph(UiMesh mesh, in Glyph glyph, Vector2 topLeft, Color32 color)
    {
        ref readonly GlyphPlace place = ref glyph.Face!.PlaceOf(glyph.Id);
        if (place.Width == 0)
            return;
        float scale = glyph.Size / FontFace.OutlineSize;
        Vector2 origin = topLeft + new Vector2(glyph.X + glyph.OffsetX, glyph.Y + glyph.OffsetY);
        var rect = new Rect(
            origin.X + place.Left * scale,
            origin.Y + place.Bottom * scale,
            place.Width * scale,
            place.Height * scale
        );
        mesh.AddPicture(rect, new Rect(place.X, place.Y, place.Width, place.Height), color, UiVertexKind.Glyph);
        if (!glyph.IsBold && !glyph.IsItalic)
            return;
        foreach (ref UiVertex vertex in mesh.Vertices[^4..])
        {
            if (glyph.IsBold)
                vertex.Softness = BoldBy;
            if (glyph.IsItalic)
                vertex.Position.X += (vertex.Position.Y - origin.Y) * ItalicRun;
        }
    }

    private TextSettings Settings =>
        new(new TextStyle(Font, fontSize) { IsBold = isBold })
        {
            IsPlain = isPlain,
            IsRightToLeft = rightToLeft,
            Wraps = wraps,
            Overflow = overflow,
            Align = align,
            Capitals = capitals,
            SmallestShare = minSize > 0f ? Math.Min(1f, minSize / fontSize) : 1f,
            LineSpacing = lineSpacing,
            LetterSpacing = letterSpacing,
        };

    private Vector2 MeasureFor(float width)
    {
        EnsureShaped();
        arrangedFor = new Vector2(-1f);
        return layout.Measure(width);
    }

    private void Arrange()
    {
        EnsureShaped();
        Vector2 room = Rect.Rect.Size;
        if (arrangedFor == room)
            return;
        arrangedFor = room;
        layout.Arrange(room, Settings);
    }

    private void EnsureShaped()
    {
        if (isShaped)
            return;
        isShaped = true;
        layout.Shape(characters.AsSpan(0, length), Settings);
    }

    private void Change<T>(ref T field, T value)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkText();
    }

    private void MarkText()
    {
        isShaped = false;
        arrangedFor = new Vector2(-1f);
        MarkMesh();
        UiLayout.Mark(Rect);
    }
}
