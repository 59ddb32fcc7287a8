using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What the tables of events and careers share: twelve rows at the right, and the venue's logo at the left.
/// </summary>
internal static class StandingsLayout
{
    public const float SideWidth = 640f,
        SideTop = 300f;

    private const int RowsAbovePlayer = 4,
        LastTopRow = 11;
    private const float TableWidth = 1140f,
        RowHeight = 72f,
        RowGap = 6f,
        CaptionHeight = 56f,
        HeaderWidth = 1080f,
        NoteWidth = 620f;

    /// <summary>The row at which the table opens, so that the player's is in view with some rivals above it.</summary>
    public static int TopRow(int playerIndex) => Math.Clamp(playerIndex - RowsAbovePlayer, 0, LastTopRow);

    /// <summary>
    /// Like <see cref="Theme.Header"/>, but the title ends before the table, and the note before the sign that hangs
    /// over a strip.
    /// </summary>
    public static (UiText Title, UiText Note) Header(RectPlacement screen)
    {
        var (title, note) = screen.Header();
        title.Rect.SizeDelta = title.Rect.SizeDelta with { X = HeaderWidth };
        note.Rect.SizeDelta = note.Rect.SizeDelta with { X = NoteWidth };
        return (title, note);
    }

    public static UiImage Logo(RectPlacement screen) =>
        screen.Image("Logo").At(TextAlign.TopLeft, Theme.Margin, SideTop, SideWidth, SideWidth / 2f);

    public static (RectPlacement Captions, ScrollRectSnap Rows) Table(RectPlacement screen)
    {
        var table = screen.Piece("Table").At(TextAlign.TopRight, Theme.Margin, 214f, TableWidth, 1010f);
        var captions = table
            .Shape("Captions", ThemeColors.PanelSolid, Theme.Slant)
            .Along(TextAlign.Top, CaptionHeight)
            .Rect;
        return (captions, table.Rows(spacing: RowGap).Fill(right: -44f, top: CaptionHeight).PassedBy());
    }

    /// <returns>The row, and the outline that marks it as the player's.</returns>
    public static (RectPlacement Plate, Graphic Mark) Row(RectPlacement list)
    {
        var plate = list.Shape("Row", ThemeColors.Panel, Theme.Slant).Sized(0f, RowHeight).Rect;
        var mark = plate.Shape("Mark", ThemeColors.Cash, Theme.Slant);
        mark.Border = 4f;
        return (plate, mark);
    }

    public static (UiText Place, UiText Name, UiText Value) Captions(RectPlacement row) =>
        Columns(align => Caption(row, align));

    public static (UiText Place, UiText Name, UiText Value) Cells(RectPlacement row)
    {
        var (place, name, value) = Columns(align => Cell(row, align));
        name.Plain = true;
        name.Overflow = TextOverflow.Ellipsis;
        place.Capitals = false;
        return (place, name, value);
    }

    /// <summary>A further column of values, between the name and the last one.</summary>
    public static (UiText Caption, UiText Cell) InnerColumn(RectPlacement captions, RectPlacement row) =>
        (
            Caption(captions, TextAlign.Right).Along(TextAlign.Right, 250f, 290f),
            Cell(row, TextAlign.Right).Along(TextAlign.Right, 250f, 290f)
        );

    private static UiText Caption(RectPlacement row, TextAlign align) => row.Quiet(32f, align);

    private static UiText Cell(RectPlacement row, TextAlign align) => row.Heading("", 54f, align);

    private static (UiText Place, UiText Name, UiText Value) Columns(Func<TextAlign, UiText> text) =>
        (
            text(TextAlign.Left).Along(TextAlign.Left, 120f, 36f),
            text(TextAlign.Left).Fill(left: 166f, right: 550f),
            text(TextAlign.Right).Along(TextAlign.Right, 250f, 36f)
        );
}
