/*
 * Keeps a position in a list of names and writes the chosen name to a label. Offer must come
 * first, as it supplies both the names and the label. Clicks, submits and sideways moves go
 * through the Index setter, which wraps, punches the look and notifies; SetSilently is its storing
 * step and does none of that.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ;

/// <summary>One of several named values, changed to either side: by keys and pad, or by a press on the half that points there.</summary>
public sealed class Choice : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Stored] private string[] options = [];
    [Stored] private UiText? label;
    [Stored] private int index;

    public Action<int>? ValueChanged { get; set; }

    public int Index
    {
        get => index;
        set
        {
            // The remainder of a negative number is negative, so the length is added before the
            // second one: with 4 options, -1 becomes 3 and 4 becomes 0.
            int wrapped = options.Length == 0 ? 0 : (value % options.Length + options.Length) % options.Length;
            if (wrapped == index) return;
            SetSilently(wrapped);
            if (GetComponent<ButtonLook>() is { } look) look.Punch();
            ValueChanged?.Invoke(index);
        }
    }

    public void Offer(IReadOnlyList<string> names, int chosen, UiText shownIn)
    {
        (options, label) = ([.. names], shownIn);
        SetSilently(chosen);
    }

    /// <summary>
    /// Doesn't wrap, so the value must be a valid position in the options.
    /// </summary>
    public void SetSilently(int value)
    {
        index = value;
        if (label.Exists()) label.Text = options[index];
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable || !label.Exists()) return;
        bool isOnLeft = label.Rect.TryScreenToLocal(pointer.Position, out var point) && point.X < label.Rect.Rect.Center.X;
        Index += isOnLeft ? -1 : 1;
    }

    public void OnSubmit(UiEvent e)
    {
        e.Use();
        if (IsInteractable) Index++;
    }

    public override void OnMove(MoveEvent move)
    {
        if (move.Direction is MoveDirection.Left or MoveDirection.Right && IsInteractable) Index += move.Direction == MoveDirection.Right ? 1 : -1;
        else base.OnMove(move);
    }
}
