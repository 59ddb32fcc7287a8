using System.Numerics;
using EngineLayer;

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
    public static RectPlacement Fill(this RectPlacement rect, float left = 0f, float right = 0f, float top = 0f, float bottom = 0f)
    {
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(left, bottom), new Vector2(-right, -top));
        return rect;
    }

    /// <summary>Stands at a corner, an edge or the middle of the parent, moved inwards by x and y.</summary>
    public static RectPlacement At(this RectPlacement rect, TextAlign place, float x, float y, float width, float height)
    {
        var share = new Vector2((int)place % 3 * 0.5f, 1f - (int)place / 3 * 0.5f);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = share;
        rect.SizeDelta = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(share.X > 0.5f ? -x : x, share.Y > 0.5f ? -y : y);
        return rect;
    }

    /// <summary>The size it asks for in a row, column or list. 0 leaves one to its content.</summary>
    /// <param name="grows">Takes the room that others leave.</param>
    public static RectPlacement Sized(this RectPlacement rect, float width, float height, bool grows = false)
    {
        var element = rect.GetComponent<LayoutElement>() ?? rect.SceneObject.AddComponent<LayoutElement>();
        if (width > 0f) (element.PreferredWidth, element.MinWidth) = (width, grows ? 0f : width);
        if (height > 0f) (element.PreferredHeight, element.MinHeight) = (height, height);
        if (grows) element.FlexibleWidth = 1f;
        return rect;
    }

    public static RectPlacement Column(this RectPlacement parent, string name, float spacing = 20f, Edges padding = default) =>
        Line<LayoutColumn>(parent, name, spacing, padding);

    public static RectPlacement Row(this RectPlacement parent, string name, float spacing = 20f, Edges padding = default) =>
        Line<LayoutRow>(parent, name, spacing, padding);

    /// <summary>Grows with what it holds.</summary>
    public static RectPlacement Fitted(this RectPlacement rect, bool width = false, bool height = true)
    {
        var fitter = rect.SceneObject.AddComponent<LayoutFitter>();
        (fitter.FitsWidth, fitter.FitsHeight) = (width, height);
        return rect;
    }

    private static RectPlacement Line<T>(RectPlacement parent, string name, float spacing, Edges padding) where T : LayoutLine, new()
    {
        var rect = parent.Piece(name);
        var line = rect.SceneObject.AddComponent<T>();
        (line.Spacing, line.Padding) = (spacing, padding);
        return rect;
    }
}
