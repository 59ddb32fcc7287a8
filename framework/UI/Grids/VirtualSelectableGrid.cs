using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A group whose members stand in rows and columns. Moves end at its edges.</summary>
public class VirtualSelectableGrid : VirtualSelectableGroup
{
    private const float SameDistance = 0.1f;
    private const float AfterglowSeconds = 0.1f;

    public ActionableType upAction = ActionableType.Up,
        downAction = ActionableType.Down;

    /// <summary>The number of consecutive members that make one line.</summary>
    public int numRows;

    /// <summary>Whether moves go by the members' positions instead of by their cells.</summary>
    public bool preferClosest = true;

    /// <summary>Raised with the new current member, but not when a pointer has chosen it.</summary>
    public event Action<UiButton>? OnSelectionChanged;

    public void SetMembers(UiButton[] buttons, UiButton defaultButton, int numRows)
    {
        this.numRows = numRows;
        SetMembers(buttons, defaultButton);
    }

    public override void FindNextElement(ActionableType action)
    {
        Vector3 direction =
            action == previousAction ? -Vector3.UnitX
            : action == nextAction ? Vector3.UnitX
            : action == upAction ? Vector3.UnitY
            : action == downAction ? -Vector3.UnitY
            : Vector3.Zero;
        if (direction == Vector3.Zero)
            return;
        int target =
            preferClosest ? FindNextGridCell(direction)
            : direction.X != 0f ? FindCellHorizontal((int)direction.X)
            : FindCellVertical(up: direction.Y > 0f);
        oldIndex = index;
        if (target < 0 || target == index)
            return;
        index = target;
        HighlightCurrent();
        OnSelectionChanged?.Invoke(Current);
    }

    /// <summary>Goes to the nearest member of another line, as when a list has been scrolled there.</summary>
    public void SetNewColumnIndex(int columnIndex)
    {
        int first = columnIndex * numRows;
        if (numRows < 1 || index / numRows == columnIndex || first < 0 || first >= buttons.Length)
            return;
        int nearest = Enumerable
            .Range(first, Math.Min(numRows, buttons.Length - first))
            .MinBy(cell => Distance(cell, index));
        (oldIndex, index) = (index, nearest);
        OnSelectionChanged?.Invoke(Current);
        if (ActiveAndEnabled)
            StartRoutine(PutOutSoon(HandOverLight()));
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        if (pointer is VirtualPointerEventData pad)
            FindNextElement(pad.Type);
    }

    protected override ActionableType ActionOf(MoveDirection direction) =>
        direction switch
        {
            MoveDirection.Up => upAction,
            MoveDirection.Down => downAction,
            _ => base.ActionOf(direction),
        };

    private static IEnumerator PutOutSoon(SceneObject? member)
    {
        try
        {
            yield return Wait.RealSeconds(AfterglowSeconds);
        }
        finally
        {
            GameObjectSelectionUtility.Highlight(member, false);
        }
    }

    /// <returns>-1 when nothing lies that way.</returns>
    private int FindNextGridCell(Vector3 direction)
    {
        int best = -1;
        float bestDistance = float.MaxValue;
        for (int i = 0; i < buttons.Length; i++)
        {
            if (!buttons[i].IsEnabledActiveAndInteractable())
                continue;
            Vector3 offset = buttons[i].Placement.Position - Current.Placement.Position;
            if (Vector3.Dot(offset, direction) <= 0f)
                continue;
            float distance = offset.Length();
            // Of two equally near members, the one towards where we came from: going there and back must end at the
            // start.
            bool isBetter =
                MathF.Abs(distance - bestDistance) <= SameDistance
                    ? Distance(i, oldIndex) < Distance(best, oldIndex)
                    : distance < bestDistance;
            if (isBetter)
                (best, bestDistance) = (i, distance);
        }
        return best;
    }

    private int FindCellHorizontal(int step)
    {
        int first = index / numRows * numRows,
            last = Math.Min(first + numRows, buttons.Length) - 1;
        int cell = index + step;
        while (cell > first && cell < last && buttons[cell] == Current)
            cell += step;
        return Math.Clamp(cell, first, last);
    }

    private int FindCellVertical(bool up)
    {
        int step = up ? -numRows : numRows;
        for (int cell = index + step; cell >= 0 && cell < buttons.Length; cell += step)
            if (buttons[cell] != Current)
                return cell;
        return index;
    }

    private float Distance(int cell, int other) =>
        Vector3.Distance(buttons[cell].Placement.Position, buttons[other].Placement.Position);
}
