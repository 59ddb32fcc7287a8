using System;
using System.Collections;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Removes a run of entries from a row: they slide into one that stays, and the rest closes the gap.</summary>
public sealed class ListCollapseUtility
{
    private readonly CollapsePivot pivot;
    private readonly float backgroundOffset;
    private readonly RectPlacement content;
    private readonly ScrollRectSnap scrollRect;
    private readonly Action? callback;

    /// <param name="left">How many entries before the one that stays are removed; <paramref name="right"/> is the number after it.</param>
    /// <param name="backgroundOffset">How far the entries are pushed back on their way.</param>
    public ListCollapseUtility(
        RectPlacement content,
        ScrollRectSnap scrollRect,
        int pivotIndex,
        int left,
        int right,
        float backgroundOffset,
        Action? callback
    )
    {
        pivot = new CollapsePivot(
            pivotIndex,
            Math.Min(left, pivotIndex),
            Math.Min(right, content.Children.Count - pivotIndex - 1)
        );
        this.content = content;
        this.scrollRect = scrollRect;
        this.backgroundOffset = backgroundOffset;
        this.callback = callback;
    }

    /// <param name="time">Seconds of game time.</param>
    public void CollapseList(float time) => scrollRect.StartRoutine(Collapse(time));

    private IEnumerator Collapse(float time)
    {
        bool wasEnabled = scrollRect.Enabled;
        scrollRect.Enabled = false;
        yield return null;

        // The entries stay in the list, where they are still clipped; only its layout must stop arranging them.
        var layout = content.GetComponent<LayoutGroup>();
        if (layout != null)
            layout.Enabled = false;
        Placement[] items = [.. content.Children];
        Vector3[] starts = Array.ConvertAll(items, static item => item.LocalPosition);
        for (float began = Clock.Time; Clock.Time - began < time; )
        {
            Slide(items, starts, Numbers.Clamp01((Clock.Time - began) / time));
            yield return null;
        }

        // The list goes on showing the same entry, wherever that is now.
        int selected = Math.Clamp(scrollRect.SelectedIndex, 0, items.Length - 1);
        Placement shown = items[pivot.Swallows(selected) ? pivot.pivotIndex : selected];
        Slide(items, starts, 1f);
        for (int i = 0; i < items.Length; i++)
            if (pivot.Swallows(i))
                EngineObject.DestroyNow(items[i].SceneObject);

        Vector2 ownPivot = content.Pivot;
        content.SetPivot(ownPivot with { X = 0f });
        content.SizeDelta = content.SizeDelta with { X = content.SizeDelta.X / items.Length * content.Children.Count };
        if (layout != null)
            layout.Enabled = true;
        scrollRect.MoveTo(shown.SiblingIndex, immediate: true);
        content.SetPivot(ownPivot);
        scrollRect.Enabled = wasEnabled;
        callback?.Invoke();
    }

    private void Slide(Placement[] items, Vector3[] starts, float share)
    {
        float eased = share * share * (3f - 2f * share);
        for (int i = 0; i < items.Length; i++)
        {
            Vector3 goal =
                starts[pivot.PlaceOf(i)] + (pivot.Swallows(i) ? Vector3.UnitZ * backgroundOffset : Vector3.Zero);
            items[i].LocalPosition = Vector3.Lerp(starts[i], goal, eased);
        }
    }

    public readonly record struct CollapsePivot(int pivotIndex, int left, int right)
    {
        internal bool Swallows(int index) => index != pivotIndex && PlaceOf(index) == pivotIndex;

        internal int PlaceOf(int index) =>
            index < pivotIndex - left ? index + left
            : index > pivotIndex + right ? index - right
            : pivotIndex;
    }
}
