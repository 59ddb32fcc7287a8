using System;
using System.Numerics;

namespace EngineLayer;

// Where the content is, and where it may go.
public partial class UiScrollView
{
    /// <summary>Where the content is, 0..1 on each axis, from the lower left end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(ShareAlong(0), ShareAlong(1));
        set
        {
            MoveToShare(value.X, 0);
            MoveToShare(value.Y, 1);
        }
    }

    /// <summary>Places the content along the axes that scroll.</summary>
    public void MoveTo(Vector2 position)
    {
        Vector2 now = Content!.AnchoredPosition;
        if (!Horizontal)
            position.X = now.X;
        if (!Vertical)
            position.Y = now.Y;
        if (position != now)
            Content.AnchoredPosition = position;
    }

    public void MoveToShare(float share, int axis)
    {
        if (!Content.Exists())
            return;
        Rect view = Viewport.Rect,
            all = ContentInView();
        float change = view.Min[axis] - share * (all.Size[axis] - view.Size[axis]) - all.Min[axis];
        if (MathF.Abs(change) < 0.01f)
            return;
        Vector2 position = Content.AnchoredPosition;
        position[axis] += change;
        StopMovement();
        MoveTo(position);
    }

    /// <summary>How far the content, after such a movement, must go back to fill the view again.</summary>
    public Vector2 Overshoot(Vector2 movement)
    {
        if (Movement == ScrollMovement.Unrestricted)
            return default;
        Rect view = Viewport.Rect,
            all = ContentInView();
        Vector2 offset = default;
        for (int axis = 0; axis < 2; axis++)
        {
            if (!Scrolls(axis))
                continue;
            float low = all.Min[axis] + movement[axis],
                high = all.Max[axis] + movement[axis];
            if (low > view.Min[axis] + 0.001f)
                offset[axis] = view.Min[axis] - low;
            else if (high < view.Max[axis] - 0.001f)
                offset[axis] = view.Max[axis] - high;
        }
        return offset;
    }

    /// <summary>
    /// The content as seen from the view. If it is smaller than the view, it counts as just as large.
    /// </summary>
    public Rect ContentInView()
    {
        Rect view = Viewport.Rect,
            all = InView(Content!);
        all = Rect.FromMinMax(
            all.Min - new Vector2(Slack.Left, Slack.Bottom),
            all.Max + new Vector2(Slack.Right, Slack.Top)
        );
        Vector2 lacking = Vector2.Max(view.Size - all.Size, Vector2.Zero);
        return new Rect(all.Min - lacking * Content!.Pivot, all.Size + lacking);
    }

    /// <summary>
    /// How far content gives way when it is pulled beyond its end: ever more slowly, up to the size of the view.
    /// </summary>
    public static float Rubber(float offset, float viewSize) =>
        (1f - 1f / (MathF.Abs(offset) * 0.55f / viewSize + 1f)) * viewSize * Numbers.Sign(offset);

    private bool Scrolls(int axis) => axis == 0 ? Horizontal : Vertical;

    private Rect InView(RectPlacement rect) => rect.RectSeenFrom(Viewport);

    private float ShareAlong(int axis)
    {
        if (!Content.Exists())
            return 0f;
        Rect view = Viewport.Rect,
            all = ContentInView();
        float hidden = all.Size[axis] - view.Size[axis];
        return hidden > 0.01f ? (view.Min[axis] - all.Min[axis]) / hidden : axis;
    }
}
