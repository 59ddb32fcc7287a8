using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// Where the items are and where they rest. Everything is measured from their rectangles, so they may differ in size and
// have gaps. A "way" is how far the content must move along its axis.
public partial class ScrollRectSnap
{
    /// <summary>The size of one item as a share of the whole distance that the list can scroll.</summary>
    public float Interval
    {
        get
        {
            if (Count == 0)
                return 1f;
            int active = content.GetActiveChildCount();
            return 1f / ((active > 0 ? active : Count) * (1f - ViewSize / View.ContentInView().Size[Axis]));
        }
    }

    private int Axis => horizontal ? 0 : 1;

    private int Count => content.Exists() ? content.Children.Count : 0;

    private float ViewSize => viewport.Rect.Size[Axis];

    private float ItemSize => GetCurrentItem()!.Rect.Size[Axis];

    /// <summary>
    /// Where the snap point lies in the viewport, and in the item that rests there: 0 at the left or lower edge.
    /// </summary>
    private float SnapShare =>
        anchor switch
        {
            Anchor.Left or Anchor.Bottom => 0f,
            Anchor.Right or Anchor.Top => 1f,
            _ => 0.5f,
        };

    private RectPlacement? GetItem(int index) =>
        Count == 0 ? null : (RectPlacement)content.Children[Math.Clamp(index, 0, Count - 1)];

    private bool IsItem(int index) =>
        content.Children[index].SceneObject is { Active: true } item && item.ActiveInTree == SceneObject.ActiveInTree;

    private bool IsAllowed(int index) =>
        IsItem(index) && (!Constrained || index >= LowerConstraintLimit && index <= UpperConstraintLimit);

    private Vector2 Along(float amount) => horizontal ? new Vector2(amount, 0f) : new Vector2(0f, amount);

    private void Shift(float way)
    {
        if (MathF.Abs(way) > 0.01f)
            SetContentAnchoredPosition(content.AnchoredPosition + Along(way));
    }

    private int CalculateNextIndex(bool forward) => NextIndex(SelectedIndex, forward);

    /// <returns>The same index at the end of the list.</returns>
    private int NextIndex(int from, bool forward)
    {
        int step = forward ? 1 : -1;
        for (int i = Math.Min(from + step, forward ? int.MaxValue : Count - 1); i >= 0 && i < Count; i += step)
            if (IsAllowed(i))
                return i;
        return from;
    }

    // Rows that are walked through stay in the middle of the view, so that the next ones can be seen.
    private int RestIndexFor(int index)
    {
        if (Constrained)
            return Math.Max(LowerConstraintLimit, Math.Min(index, UpperConstraintLimit));
        if (horizontal || movementFromScroll || anchor == Anchor.Center || ItemSize <= 0f)
            return index;
        int rowsBeside = ((int)(ViewSize / ItemSize + 0.01f) - 1) / 2;
        for (int i = 0; i < rowsBeside; i++)
            index = NextIndex(index, forward: anchor == Anchor.Bottom);
        return index;
    }

    private float WayToRest() => WithinRange(WayToSnapPoint(restIndex));

    private float WayToSnapPoint(int index)
    {
        Rect view = viewport.Rect,
            item = GetItem(index)!.RectSeenFrom(viewport);
        float way = view.Min[Axis] + view.Size[Axis] * SnapShare - (item.Min[Axis] + item.Size[Axis] * SnapShare);

        // The padding at the edge of the content stays free at the edge of the view too.
        Edges padding = content.GetComponent<LayoutGroup>()?.Padding ?? default;
        return way
            + anchor switch
            {
                Anchor.Left => padding.Left,
                Anchor.Right => -padding.Right,
                Anchor.Top => -padding.Top,
                Anchor.Bottom => padding.Bottom,
                _ => 0f,
            };
    }

    private float WithinRange(float way) => way + CalculateOffset(Along(way))[Axis];

    /// <summary>
    /// The item whose resting place is nearest to where the content is after this way. Of several that rest at the same
    /// end, the nearest one.
    /// </summary>
    private int FindSelected(float way = 0f)
    {
        int best = SelectedIndex;
        float least = float.MaxValue;
        for (int i = 0; i < Count; i++)
        {
            if (!IsAllowed(i))
                continue;
            float toSnapPoint = WayToSnapPoint(i);
            float distance = MathF.Abs(WithinRange(toSnapPoint) - way) + 0.01f * MathF.Abs(toSnapPoint - way);
            if (distance < least)
                (best, least) = (i, distance);
        }

        return best;
    }

    /// <returns>-1 between and beside the items, and for an item that is out of sight, where an arrow may be.</returns>
    private int GetChildIndexAtPosition(Vector2 screenPoint)
    {
        if (!viewport.ContainsScreenPoint(screenPoint))
            return -1;
        for (int i = 0; i < Count; i++)
            if (IsAllowed(i) && GetItem(i)!.ContainsScreenPoint(screenPoint))
                return i;
        return -1;
    }

    private bool OutOfBounds(int index)
    {
        Rect view = viewport.Rect,
            item = GetItem(index)!.RectSeenFrom(viewport);
        return item.Min[Axis] < view.Min[Axis] - 1f || item.Max[Axis] > view.Max[Axis] + 1f;
    }

    private void RefreshSlack()
    {
        if (!reachesEnds || scrollLocked)
        {
            View.Slack = default;
            return;
        }

        Rect all = content.Rect,
            first = GetItem(IsItem(0) ? 0 : NextIndex(0, true))!.RectSeenFrom(content);
        Rect last = GetItem(IsItem(Count - 1) ? Count - 1 : NextIndex(Count - 1, false))!.RectSeenFrom(content);
        var (low, high) = horizontal ? (first, last) : (last, first);
        float before = (ViewSize - low.Size[Axis]) * SnapShare - (low.Min[Axis] - all.Min[Axis]);
        float after = (ViewSize - high.Size[Axis]) * (1f - SnapShare) - (all.Max[Axis] - high.Max[Axis]);
        View.Slack = horizontal ? new Edges(before, after, 0f, 0f) : new Edges(0f, 0f, after, before);
    }
}
