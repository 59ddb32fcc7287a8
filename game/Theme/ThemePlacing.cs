using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Short ways to say where a piece of a screen stands. Sizes are those of a 2560 x 1440 screen.</summary>
public static class ThemePlacing
{
    /// <summary>A new empty piece, as large as its parent until it is placed otherwise.</summary>
    public static RectPlacement Piece(this RectPlacement parent, string name)
    {
        var rect = new SceneObject(name, isRect: true).Rect!;
        rect.SceneObject.Layer = LayerTable.UI;
        rect.SetParent(parent, keepWorldPlacement: false);
        return rect.Fill();
    }

    /// <summary>Keeps these distances from the edges of the parent.</summary>
    public static RectPlacement Fill(
        this RectPlacement rect,
        float left = 0f,
        float right = 0f,
        float top = 0f,
        float bottom = 0f
    )
    {
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.OffsetMin = new Vector2(left, bottom);
        rect.OffsetMax = new Vector2(-right, -top);
        return rect;
    }

    /// <summary>Places it at a corner, an edge or the middle of the parent, moved inwards by x and y.</summary>
    public static RectPlacement At(
        this RectPlacement rect,
        TextAlign place,
        float x,
        float y,
        float width,
        float height
    )
    {
        var share = new Vector2((int)place % 3 * 0.5f, 1f - (int)place / 3 * 0.5f);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = share;
        rect.SizeDelta = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(share.X > 0.5f ? -x : x, share.Y > 0.5f ? -y : y);
        return rect;
    }

    /// <summary>Sets the size that it asks for in a row, column or list. 0 leaves that side to its content.</summary>
    /// <param name="grows">Whether it takes the room that others leave.</param>
    public static RectPlacement Sized(this RectPlacement rect, float width, float height, bool grows = false)
    {
        var element = rect.GetComponent<LayoutElement>() ?? rect.SceneObject.AddComponent<LayoutElement>();
        if (width > 0f)
            (element.PreferredWidth, element.MinWidth) = (width, grows ? 0f : width);
        if (height > 0f)
            (element.PreferredHeight, element.MinHeight) = (height, height);
        if (grows)
            element.FlexibleWidth = 1f;
        return rect;
    }

    public static RectPlacement Column(
        this RectPlacement parent,
        string name,
        float spacing = 20f,
        Edges padding = default
    ) => Line<LayoutColumn>(parent, name, spacing, padding);

    public static RectPlacement Row(
        this RectPlacement parent,
        string name,
        float spacing = 20f,
        Edges padding = default
    ) => Line<LayoutRow>(parent, name, spacing, padding);

    /// <summary>Cells of one size, row by row.</summary>
    /// <param name="columns">0 for as many as fit.</param>
    public static RectPlacement Grid(
        this RectPlacement parent,
        string name,
        float cellWidth,
        float cellHeight,
        int columns = 0,
        float spacing = 20f
    )
    {
        var grid = parent.Piece(name).SceneObject.AddComponent<LayoutGrid>();
        grid.CellSize = new Vector2(cellWidth, cellHeight);
        grid.Spacing = new Vector2(spacing);
        grid.Columns = columns;
        return grid.Rect;
    }

    /// <summary>Places it along the whole length of one edge of the parent: Left, Right, Top or Bottom.</summary>
    /// <param name="inset">The distance from that edge.</param>
    /// <param name="ends">The length that is kept free at both ends.</param>
    public static RectPlacement Along(
        this RectPlacement rect,
        TextAlign edge,
        float thickness,
        float inset = 0f,
        float ends = 0f
    )
    {
        bool isUpright = edge is TextAlign.Left or TextAlign.Right;
        if (isUpright)
            rect.At(edge, inset, 0f, thickness, -2f * ends);
        else
            rect.At(edge, 0f, inset, -2f * ends, thickness);
        rect.AnchorMin = isUpright ? rect.AnchorMin with { Y = 0f } : rect.AnchorMin with { X = 0f };
        rect.AnchorMax = isUpright ? rect.AnchorMax with { Y = 1f } : rect.AnchorMax with { X = 1f };
        return rect;
    }

    /// <summary>
    /// Lets the pieces of this row or column keep their own size and stand together at one place of it.
    /// </summary>
    public static RectPlacement Aligned(this RectPlacement line, TextAlign align)
    {
        var layout = line.GetComponent<LayoutLine>()!;
        layout.Stretches = false;
        layout.Align = align;
        return line;
    }

    /// <summary>
    /// Adds a piece that takes the room left in a row or column, and so pushes the next pieces to its end.
    /// </summary>
    public static RectPlacement Spacer(this RectPlacement line)
    {
        var spacer = line.Piece("Spacer");
        var element = spacer.SceneObject.AddComponent<LayoutElement>();
        if (line.GetComponent<LayoutRow>() != null)
            element.FlexibleWidth = 1f;
        else
            element.FlexibleHeight = 1f;
        return spacer;
    }

    /// <summary>Keeps the row or column around it from moving it, for backgrounds and corner marks.</summary>
    public static RectPlacement Loose(this RectPlacement rect)
    {
        rect.SceneObject.GetOrAddComponent<LayoutElement>().Ignored = true;
        return rect;
    }

    /// <summary>
    /// Places a text, a picture or a control, and hands it back: <c>ui.name = card.Heading("").At(...)</c>.
    /// </summary>
    public static T At<T>(this T piece, TextAlign place, float x, float y, float width, float height)
        where T : Component => piece.Placed(piece.SceneObject.Rect!.At(place, x, y, width, height));

    /// <inheritdoc cref="At{T}"/>
    public static T Fill<T>(this T piece, float left = 0f, float right = 0f, float top = 0f, float bottom = 0f)
        where T : Component => piece.Placed(piece.SceneObject.Rect!.Fill(left, right, top, bottom));

    /// <inheritdoc cref="At{T}"/>
    public static T Along<T>(this T piece, TextAlign edge, float thickness, float inset = 0f, float ends = 0f)
        where T : Component => piece.Placed(piece.SceneObject.Rect!.Along(edge, thickness, inset, ends));

    /// <inheritdoc cref="At{T}"/>
    public static T Sized<T>(this T piece, float width, float height, bool grows = false)
        where T : Component => piece.Placed(piece.SceneObject.Rect!.Sized(width, height, grows));

    /// <summary>Makes it inactive until the menu shows it.</summary>
    public static T Hidden<T>(this T piece)
        where T : Component
    {
        piece.SceneObject.SetActive(false);
        return piece;
    }

    /// <summary>Makes it grow with what it holds.</summary>
    public static RectPlacement Fitted(this RectPlacement rect, bool width = false, bool height = true)
    {
        var fitter = rect.SceneObject.AddComponent<LayoutFitter>();
        (fitter.FitsWidth, fitter.FitsHeight) = (width, height);
        return rect;
    }

    private static RectPlacement Line<T>(RectPlacement parent, string name, float spacing, Edges padding)
        where T : LayoutLine, new()
    {
        var rect = parent.Piece(name);
        var line = rect.SceneObject.AddComponent<T>();
        line.Spacing = spacing;
        line.Padding = padding;
        return rect;
    }

    private static T Placed<T>(this T piece, RectPlacement _) => piece;
}
