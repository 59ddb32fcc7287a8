/*
 * Splits a signed count of milliseconds into digits and shows each one in a cell of its own. SetUp
 * finds the font, makes the cells if there are none, and ends in RebuildLayout, which fills them
 * through SetTime and hands widths and spacing to a UVTimerLayoutGroup. After that, a new time
 * runs from MilliSeconds through SetTime to SetOffset, which move no cell themselves. Seconds and
 * Minutes convert to and from the same stored count. A time set before there are cells is kept,
 * and appears once SetUp has run.
 */
using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A clock for races. A new time only changes which glyph each of its ten cells shows, so it leaves no garbage.
/// </summary>
public sealed class UVTimer : Component
{
    public const string DEFAULT_FONT_ASSET_LOCATION = "UI/Default_UVTimerFontAsset";
    /// <summary>
    /// These follow the digits 0 to 9 on the sheet. The layout also uses them as indices into the
    /// font's GlyphWidths, so the sheet and the widths must keep this order.
    /// </summary>
    public const int COLON = 10,
        PERIOD = 11,
        PLUS = 12,
        MINUS = 13;

    /// <summary>
    /// An exclusive bound of 100 minutes: 5,999,999 still shows as 99:59.999, while more would need
    /// a third digit for the minutes.
    /// </summary>
    private const long MAX_TIMER_TIME = 6_000_000;
    private const long TEN_MINS_AS_MILLISECONDS = 600_000,
        MINS_AS_MILLISECONDS = 60_000,
        TEN_SECS_AS_MILLISECONDS = 10_000,
        SECS_AS_MILLISECONDS = 1000;

    public Alignment alignment;

    /// <summary>Spacing added to the font's own, in cells.</summary>
    public float fontSpacing;
    public SignDisplay displaySign;
    public DelimiterType delimiterOneType,
        delimiterTwoType;
    public bool showMinutes = true,
        showMilliseconds = true;
    public MillisecondPrecision millisecondPrecision = MillisecondPrecision.Three;

    [Stored]
    private UVTimerFontAsset? fontAsset;

    [Stored]
    private Color tintColor = Color.White;
    private long timeInMilliSeconds;

    /// <summary>
    /// Each value is an index into Glyphs, and SetUp makes one cell per value. Cells that already
    /// exist as children must come in this order too.
    /// </summary>
    public enum GlyphPosition
    {
        Sign,
        TenMinute,
        Minute,
        SeparatorOne,
        TenSecond,
        Second,
        SeparatorTwo,
        ThouMillSec,
        TenMilliSec,
        MilliSec,
    }

    /// <summary>MinusOnly shows the plus too; use None for a clock without a sign.</summary>
    public enum SignDisplay
    {
        All = 0,
        None = 1,
        MinusOnly = 2,
        PositiveOnly = 3,
    }

    /// <summary>
    /// SetTime adds the value to COLON, so Colon gives glyph 10 and Period glyph 11.
    /// </summary>
    public enum DelimiterType
    {
        Colon = 0,
        Period = 1,
    }

    /// <summary>
    /// The numbers fall as the digits rise, so the test for at most Two in SetTime covers Three as
    /// well.
    /// </summary>
    public enum MillisecondPrecision
    {
        Three = 1,
        Two = 2,
        One = 3,
    }

    public enum Alignment
    {
        Left = 0,
        Center = 1,
        Right = 2,
    }

    /// <summary>The glyphs from left to right; empty before the timer has been set up.</summary>
    public IUVTimerGlyph[] Glyphs { get; private set; } = [];

    public Alignment TextAlignment => alignment;

    /// <summary>The time shown, less than 100 minutes in either direction.</summary>
    public long MilliSeconds
    {
        get => timeInMilliSeconds;
        set
        {
            timeInMilliSeconds = value;
            SetTime(value);
        }
    }

    public float Seconds
    {
        get => (float)timeInMilliSeconds / SECS_AS_MILLISECONDS;
        // Rounded because a float product can fall just short of the whole millisecond that was
        // meant, and a cast would then drop it.
        set => MilliSeconds = (long)MathF.Round(value * SECS_AS_MILLISECONDS);
    }

    public float Minutes
    {
        get => (float)timeInMilliSeconds / MINS_AS_MILLISECONDS;
        set => MilliSeconds = (long)(value * MINS_AS_MILLISECONDS);
    }

    /// <summary>Whether minutes are shown. Without them, the clock counts up to 99.999 seconds.</summary>
    public bool ShowMinutes
    {
        get => showMinutes;
        set
        {
            showMinutes = value;
            RebuildLayout();
        }
    }

    public Color TintColor
    {
        get => tintColor;
        set
        {
            tintColor = value;
            foreach (var glyph in Glyphs)
                glyph.Image.Color = value;
        }
    }

    public UVTimerFontAsset? FontAsset
    {
        get => fontAsset;
        set
        {
            fontAsset = value;
            // An inactive object only stores the font here. On an active one, null makes SetUp
            // load the default font.
            if (SceneObject.ActiveInTree)
                SetUp();
        }
    }

    /// <summary>Call this after changing what is shown, or how.</summary>
    public void RebuildLayout()
    {
        if (Glyphs.Length == 0)
            return;
        // This comes before the layout because it decides which cells are active, and only those
        // are measured and placed.
        SetTime(timeInMilliSeconds);
        var layout = SceneObject.GetOrAddComponent<UVTimerLayoutGroup>();
        layout.Timer = this;
        layout.GlyphWidths = fontAsset!.GlyphWidths;
        // Set last: the setter lays out the cells at once, and needs the timer and the widths for
        // it.
        layout.Spacing = fontAsset.DefaultSpacing + fontSpacing;
    }

    protected override void OnCreated() => SetUp();

    private void SetUp()
    {
        fontAsset ??= AssetStore.Load<UVTimerFontAsset>(DEFAULT_FONT_ASSET_LOCATION);
        if (fontAsset == null)
            return;
        // Any child at all counts as an existing set of cells, so a second call, such as for
        // another font, reuses them.
        if (Placement.Children.Count == 0)
            foreach (var _ in Enum.GetValues<GlyphPosition>())
                new SceneObject("Quad", isRect: true) { Layer = SceneObject.Layer }
                    .AddComponent<UVTimerEffect>()
                    .Placement.AffixTo(Placement);

        // SetTime hides cells by deactivating them. Without the inactive ones, the indices of
        // GlyphPosition would no longer fit.
        Glyphs = GetComponentsInChildren<IUVTimerGlyph>(includeInactive: true);
        foreach (var glyph in Glyphs)
            (glyph.Image.Sprite, glyph.Image.IsTarget) = (fontAsset.FontAtlas, false);
        // Assigned through the property so that the cells just collected take on the stored tint.
        TintColor = tintColor;
        RebuildLayout();
    }

    private void SetTime(long milliseconds)
    {
        // Tested before the check for cells, so a value out of range fails even when nothing can
        // be shown yet. It also keeps long.MinValue from Math.Abs, which would overflow.
        if (milliseconds is >= MAX_TIMER_TIME or <= -MAX_TIMER_TIME)
            throw new NotSupportedException("The timer only supports values of 99 minutes or less.");
        if (Glyphs.Length == 0)
            return;
        long left = Math.Abs(milliseconds);
        // Zero gets the plus. With PositiveOnly a negative time gets it too, and its digits are
        // those of the absolute value.
        SetOffset(
            GlyphPosition.Sign,
            milliseconds < 0 && displaySign != SignDisplay.PositiveOnly ? MINUS : PLUS,
            displaySign != SignDisplay.None
        );
        // This needs no remainder, since the range check keeps it at 9 or less.
        SetOffset(GlyphPosition.TenMinute, left / TEN_MINS_AS_MILLISECONDS, showMinutes);
        SetOffset(GlyphPosition.Minute, left / MINS_AS_MILLISECONDS % 10, showMinutes);
        SetOffset(GlyphPosition.SeparatorOne, COLON + (int)delimiterOneType, showMinutes);
        // With minutes, 83,456 reads 01:23.456. Without them nothing is taken off, so the seconds
        // run past 59 and it reads 83.456.
        if (showMinutes)
            left %= MINS_AS_MILLISECONDS;
        SetOffset(GlyphPosition.TenSecond, left / TEN_SECS_AS_MILLISECONDS % 10, isShown: true);
        SetOffset(GlyphPosition.Second, left / SECS_AS_MILLISECONDS % 10, isShown: true);
        SetOffset(GlyphPosition.SeparatorTwo, COLON + (int)delimiterTwoType, showMilliseconds);
        // The tenths of a second. A lower precision hides the digits after it and does not round:
        // 1,999 with One ends in 01.9.
        SetOffset(GlyphPosition.ThouMillSec, left / 100 % 10, showMilliseconds);
        SetOffset(
            GlyphPosition.TenMilliSec,
            left / 10 % 10,
            showMilliseconds && millisecondPrecision <= MillisecondPrecision.Two
        );
        SetOffset(
            GlyphPosition.MilliSec,
            left % 10,
            showMilliseconds && millisecondPrecision == MillisecondPrecision.Three
        );
    }

    /// <summary>
    /// Writes only what differs, because setting Offset on a UVTimerEffect marks its mesh even if
    /// the value is the same. A hidden cell gets its glyph as well, so it is up to date when it is
    /// shown again.
    /// </summary>
    private void SetOffset(GlyphPosition position, long offset, bool isShown)
    {
        var glyph = Glyphs[(int)position];
        if (glyph.SceneObject.Active != isShown)
            glyph.SceneObject.SetActive(isShown);
        if (glyph.Offset != offset)
            glyph.Offset = offset;
    }
}
