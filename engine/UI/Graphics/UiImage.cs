/*
 * Draws a sprite, or a plain shape when there is none, and can show just a share of it. Setters
 * that change the look mark the mesh, and the next Refresh in Graphic then calls Fill. Fill picks
 * the sprite, fits the rectangle to its aspect if asked, and adds either one cut rectangle or a
 * fan of triangles. To layout, the image reports the sprite's size as its preferred size.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Shows a sprite; without one a plain rectangle.</summary>
public class UiImage : Graphic, ILayoutElement
{
    [Stored]
    private Sprite? sprite,
        overrideSprite;

    [Stored]
    private ImageFill fill;

    [Stored]
    private float fillAmount = 1f;

    [Stored]
    private bool keepsAspect;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (ReferenceEquals(sprite, value))
                return;
            sprite = value;
            MarkMesh();
            // The preferred size comes from this sprite, so the layout must be told too. The
            // override leaves that size alone and only needs a new mesh.
            UiLayout.Mark(Rect);
        }
    }

    /// <summary>Shown in place of the sprite for a while, as buttons do.</summary>
    public Sprite? OverrideSprite
    {
        get => overrideSprite;
        set
        {
            if (ReferenceEquals(overrideSprite, value))
                return;
            overrideSprite = value;
            MarkMesh();
        }
    }

    public ImageFill FillFrom
    {
        get => fill;
        set => Set(ref fill, value);
    }

    /// <summary>The share that is shown, 0..1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Set(ref fillAmount, Numbers.Clamp01(value));
    }

    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Set(ref keepsAspect, value);
    }

    /// <summary>
    /// Checked at each use, so an override that no longer exists gives way to the sprite, and then
    /// to the plain shape.
    /// </summary>
    private Sprite? Shown =>
        overrideSprite.Exists() ? overrideSprite
        : sprite.Exists() ? sprite
        : null;

    protected internal override Texture? Texture => Shown?.Texture;

    float ILayoutElement.MinWidth => -1f;
    float ILayoutElement.MinHeight => -1f;
    float ILayoutElement.FlexibleWidth => -1f;
    float ILayoutElement.FlexibleHeight => -1f;
    float ILayoutElement.PreferredWidth => sprite.Exists() ? sprite.Size.X : -1f;
    float ILayoutElement.PreferredHeight => sprite.Exists() ? sprite.Size.Y : -1f;
    int ILayoutElement.LayoutPriority => 0;

    void ILayoutElement.MeasureWidth() { }

    void ILayoutElement.MeasureHeight() { }

    protected override void Fill(UiMesh mesh, Rect rect)
    {
        var shown = Shown;
        if (shown is not null && keepsAspect)
            rect = FitInside(rect, shown.Aspect);
        // The amount counts only for a partial fill: Whole draws everything even at 0.
        if (fillAmount <= 0f && fill != ImageFill.Whole || rect.Width <= 0f || rect.Height <= 0f)
            return;
        Rect uv = shown?.Rect ?? default;
        var white = new Color32(255, 255, 255);
        // A full circle needs no fan and takes the other branch, where CutTo leaves the rectangle
        // as it is.
        if (fill is ImageFill.Clockwise or ImageFill.Counterclockwise && fillAmount < 1f)
            AddFan(mesh, rect, uv, white, shown is null);
        else
        {
            rect = CutTo(rect);
            // Cut by the same share as the rectangle, so that the picture is uncovered rather than
            // squeezed.
            uv = CutTo(uv);
            if (shown is null)
                mesh.AddShape(rect, white, white);
            else
                mesh.AddPicture(rect, uv, white);
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkMesh();
    }

    /// <summary>
    /// The largest rectangle of the aspect around the same centre: 200 by 100 becomes 100 by 100
    /// for aspect 1, and 200 by 50 for aspect 4.
    /// </summary>
    internal static Rect FitInside(Rect rect, float aspect)
    {
        var size =
            rect.Width > rect.Height * aspect
                ? new Vector2(rect.Height * aspect, rect.Height)
                : new Vector2(rect.Width, rect.Width / aspect);
        return new Rect(rect.Center - size * 0.5f, size);
    }

    /// <summary>
    /// Filling from the right or top also moves the near edge: with X 0, width 200 and amount 0.25,
    /// FromRight gives X 150 and width 50.
    /// </summary>
    private Rect CutTo(Rect rect) =>
        fill switch
        {
            ImageFill.FromLeft => rect with { Width = rect.Width * fillAmount },
            ImageFill.FromRight => rect with
            {
                X = rect.X + rect.Width * (1f - fillAmount),
                Width = rect.Width * fillAmount,
            },
            ImageFill.FromBottom => rect with { Height = rect.Height * fillAmount },
            ImageFill.FromTop => rect with
            {
                Y = rect.Y + rect.Height * (1f - fillAmount),
                Height = rect.Height * fillAmount,
            },
            _ => rect,
        };

    // A slice of cake that begins at the top: triangles from the middle to the edge of the rectangle.
    private void AddFan(UiMesh mesh, Rect rect, Rect uv, Color32 color, bool isPlain)
    {
        const int pieces = 32;
        // Signed angle of the slice: a quarter clockwise is a quarter turn, split evenly among the
        // pieces.
        float whole = fillAmount * MathF.Tau * (fill == ImageFill.Clockwise ? 1f : -1f);
        UiVertex middle = At(new Vector2(0.5f));
        UiVertex last = At(OnEdge(0f));
        for (int i = 1; i <= pieces; i++)
        {
            UiVertex next = At(OnEdge(whole * i / pieces));
            mesh.AddTriangle(middle, last, next);
            last = next;
        }

        UiVertex At(Vector2 share) =>
            new()
            {
                Position = new Vector3(rect.Min + rect.Size * share, 0f),
                Uv = uv.Min + uv.Size * share,
                Color = color,
                // A plain fan counts as the inside of a shape far larger than itself.
                Kind = isPlain ? UiVertexKind.Shape : UiVertexKind.Picture,
                Shape = isPlain ? new Vector4(1e6f, 1e6f, 0f, 0f) : default,
            };

        // Stretches the direction until its longer part is 0.5, which lands on the border of the
        // unit square. Angle 0 gives (0.5, 1), the middle of the top; a quarter turn gives (1,
        // 0.5), the middle of the right side.
        static Vector2 OnEdge(float angle)
        {
            var direction = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
            float reach = 0.5f / Math.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
            return new Vector2(0.5f) + direction * reach;
        }
    }
}
