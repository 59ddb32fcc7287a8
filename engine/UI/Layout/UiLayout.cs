using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Lays out screens, children first: widths are measured, then set from the top down, then the same with heights. Only
/// what was marked is done again.
/// </summary>
public static class UiLayout
{
    private const int MostRounds = 10; // layouts that drive each other in a circle must not hang the game

    private static readonly List<RectPlacement> stale = [];
    private static bool isRunning;

    /// <summary>The room that a rectangle asks for along an axis.</summary>
    internal record struct Wish(float Min, float Preferred, float Flexible);

    /// <summary>Marks a rectangle after a change that matters to the layout around it.</summary>
    public static void Mark(RectPlacement rect)
    {
        var top = rect;
        while (top.ParentPlacement is RectPlacement parent && DrivesChildren(parent))
            top = parent;
        if (top.IsLayoutStale || ReferenceEquals(top, rect) && !HasDriver(rect))
            return;
        top.IsLayoutStale = true;
        stale.Add(top);
    }

    /// <summary>
    /// Marks a rectangle whose size has changed, unless the running layout has caused that and will still deal with
    /// what follows.
    /// </summary>
    internal static void MarkResized(RectPlacement rect)
    {
        if (!isRunning)
            Mark(rect);
    }

    /// <summary>Lays out everything that was marked. Happens by itself before each picture.</summary>
    public static void LayoutNow()
    {
        for (int round = 0; stale.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                EngineLog.Warning($"The layout of \"{stale[0].Owner.Name}\" never settles.");
                foreach (var rect in stale)
                    rect.IsLayoutStale = false;
                stale.Clear();
                return;
            }
            int count = stale.Count;
            for (int i = 0; i < count; i++)
            {
                stale[i].IsLayoutStale = false;
                if (!stale[i].IsMarked && stale[i].Owner.ActiveInTree)
                    LayoutNow(stale[i]);
            }
            stale.RemoveRange(0, count);
        }
    }

    /// <summary>Lays out one rectangle and everything below it at once.</summary>
    public static void LayoutNow(RectPlacement rect)
    {
        bool isInner = isRunning;
        isRunning = true;
        try
        {
            Measure(rect, 0);
            Set(rect, 0);
            Measure(rect, 1);
            Set(rect, 1);
        }
        finally
        {
            isRunning = isInner;
        }
    }

    internal static void Reset() => stale.Clear();

    /// <summary>What the elements on a rectangle ask for; 0 where none has an opinion.</summary>
    internal static Wish WishOf(RectPlacement rect, int axis)
    {
        float min = MathF.Max(0f, Ask(rect, axis, 0));
        return new Wish(min, MathF.Max(min, Ask(rect, axis, 1)), MathF.Max(0f, Ask(rect, axis, 2)));
    }

    // The largest answer among those with the highest priority.
    private static float Ask(RectPlacement rect, int axis, int question)
    {
        var components = rect.Owner.Components;
        float best = -1f;
        int priority = int.MinValue;
        for (int i = 0; i < components.Count; i++)
        {
            if (
                components[i] is not ILayoutElement element
                || !components[i].ActiveAndEnabled
                || element.LayoutPriority < priority
            )
                continue;
            float answer = (axis, question) switch
            {
                (0, 0) => element.MinWidth,
                (0, 1) => element.PreferredWidth,
                (0, _) => element.FlexibleWidth,
                (_, 0) => element.MinHeight,
                (_, 1) => element.PreferredHeight,
                _ => element.FlexibleHeight,
            };
            if (answer < 0f)
                continue;
            best = element.LayoutPriority > priority ? answer : MathF.Max(best, answer);
            priority = element.LayoutPriority;
        }
        return best;
    }

    private static void Measure(RectPlacement rect, int axis)
    {
        for (int i = 0; i < rect.ChildList.Count; i++)
            if (IsLaidOut(rect.ChildList[i], out var child))
                Measure(child, axis);
        var components = rect.Owner.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !components[i].ActiveAndEnabled)
                continue;
            if (axis == 0)
                element.MeasureWidth();
            else
                element.MeasureHeight();
        }
    }

    private static void Set(RectPlacement rect, int axis)
    {
        // First the own size, since the children's follow from it.
        SetBy(rect, axis, drivesChildren: false);
        SetBy(rect, axis, drivesChildren: true);
        for (int i = 0; i < rect.ChildList.Count; i++)
            if (IsLaidOut(rect.ChildList[i], out var child))
                Set(child, axis);
    }

    private static void SetBy(RectPlacement rect, int axis, bool drivesChildren)
    {
        var components = rect.Owner.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (
                components[i] is not ILayoutDriver driver
                || driver.DrivesChildren != drivesChildren
                || !components[i].ActiveAndEnabled
            )
                continue;
            if (axis == 0)
                driver.SetWidth();
            else
                driver.SetHeight();
        }
    }

    internal static bool IsLaidOut(Placement place, out RectPlacement rect)
    {
        rect = (place as RectPlacement)!;
        return rect is not null && rect.Owner.ActiveInTree && !rect.IsMarked;
    }

    private static bool DrivesChildren(RectPlacement rect) => HasDriver(rect, onlyOfChildren: true);

    private static bool HasDriver(RectPlacement rect, bool onlyOfChildren = false)
    {
        var components = rect.Owner.Components;
        for (int i = 0; i < components.Count; i++)
            if (
                components[i] is ILayoutDriver driver
                && (driver.DrivesChildren || !onlyOfChildren)
                && components[i].ActiveAndEnabled
            )
                return true;
        return false;
    }
}
