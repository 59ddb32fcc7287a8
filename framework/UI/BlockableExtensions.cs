using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Leads a pad through the controls of the foremost screen.</summary>
public static class BlockableExtensions
{
    private const float Tolerance = 0.02f; // between scores that count as equal

    /// <summary>
    /// Whether the control can't be chosen now: its screen is off, or something of another screen lies over its middle.
    /// </summary>
    /// <param name="includeNonNavigable">Whether a control that keys and pads skip counts as blocked.</param>
    public static bool IsBlocked(this IBlockable source, bool includeNonNavigable)
    {
        if (includeNonNavigable && source.navigation.Mode == NavigationMode.None)
            return true;
        if (!source.canvas.ActiveAndEnabled)
            return true;
        var hit = GraphicsUtility.RaycastFor(
            new Vector3(source.rectTransform.GetWorldRect().Center, 0f),
            source.rectTransform.Root
        );
        return !hit.isValid || hit.graphic!.Placement.Root != source.rectTransform.Root;
    }

    /// <summary>
    /// The control to go to in a direction: straight ahead before aside, and near before far. Null when there is none.
    /// </summary>
    public static Selectable? FindSelectableUnblocked<T>(this T source, Vector2 dir)
        where T : Selectable, IBlockable
    {
        RectPlacement rect = source.Rect;
        Vector3 ahead = new(Vectors.Normalise(dir), 0f),
            aside = new(ahead.Y, -ahead.X, 0f);
        var (sourceMin, sourceMax) = ProjectAgainstVector(aside, rect);
        Vector3 start = rect.Point(GetPointOnRectEdge(rect, rect.InverseDirection(ahead).XY()));

        Selectable? best = null;
        float bestDistance = 0f,
            bestScore = 0f;
        foreach (Selectable other in Selectable.Active)
        {
            if (other == source || other.Navigation.Mode == NavigationMode.None || !other.IsInteractable)
                continue;
            Vector3 way = other.Rect.Point(new Vector3(other.Rect.Rect.Center, 0f)) - start;
            float distance = way.Length(),
                score = Vector3.Dot(ahead, Vectors.Normalise(way));
            if (score <= 0f)
                continue;
            var (min, max) = ProjectAgainstVector(aside, other.Rect);
            if (min > sourceMin && min < sourceMax || max > sourceMin && max < sourceMax)
                score = 1f;

            bool isBetter =
                best is null
                || score >= bestScore - Tolerance
                    && distance < (score <= bestScore + Tolerance ? bestDistance : bestDistance * 3f);
            if (isBetter && !IsCovered(other))
                (best, bestDistance, bestScore) = (other, distance, score);
        }
        return best;
    }

    private static bool IsCovered(Selectable control) =>
        control is IBlockable blockable
            ? blockable.IsBlocked(includeNonNavigable: true)
            : control.SceneObject.GetComponentInParents<Canvas>(includeInactive: true)
                is not { ActiveAndEnabled: true };

    // How far a rectangle reaches to either side.
    private static (float Min, float Max) ProjectAgainstVector(Vector3 perpendicular, RectPlacement rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        float min = float.MaxValue,
            max = float.MinValue;
        foreach (Vector3 corner in corners)
        {
            float reach = Vector3.Dot(corner, perpendicular);
            min = MathF.Min(min, reach);
            max = MathF.Max(max, reach);
        }
        return (min, max);
    }

    // The direction is stretched until it meets the edge of the square around the middle.
    private static Vector3 GetPointOnRectEdge(RectPlacement rect, Vector2 dir)
    {
        if (dir != Vector2.Zero)
            dir /= Maths.MaxAbs(dir.X, dir.Y);
        return new Vector3(rect.Rect.Center + rect.Rect.Size * dir * 0.5f, 0f);
    }
}
