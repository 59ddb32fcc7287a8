using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Passes what the player does on to the screens: keeps the selection, finds what lies under a pointer and delivers
/// events. The input module on the same object decides which events there are.
/// </summary>
public sealed class UiEvents : Component
{
    private static readonly List<UiEvents> active = [];

    private readonly UiEvent selectionEvent = new();
    private UiInputModule? module;
    private bool isSelecting;
    private (int Frame, PressEffect Effect) latestChange,
        carriedChange;

    /// <summary>The one in use, which is the first enabled.</summary>
    public static UiEvents? Current => active.Count > 0 ? active[0] : null;

    /// <summary>The selected object, to which moves, submits and cancels go.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>The object that was selected before the selection was cleared: keys and pad go on from there.</summary>
    internal SceneObject? LastSelected { get; private set; }

    /// <summary>Pixels that a press must move to become a drag.</summary>
    public int DragThreshold { get; set; } = 10;

    /// <summary>The drag threshold for a finger, which wobbles over more pixels the finer the display is.</summary>
    internal float FingerDragThreshold => DragThreshold * MathF.Max(1f, DeviceInfo.NativeMode.Height / 720f);

    /// <summary>
    /// The greatest change since the picture that the player saw when making the presses of this frame.
    /// </summary>
    internal PressEffect Changed =>
        (PressEffect)Math.Max((int)In(latestChange, Clock.FrameCount), (int)In(carriedChange, Clock.FrameCount));

    /// <summary>
    /// The greatest change by a press in the last frame, whose picture the player had not seen when making this frame's
    /// presses.
    /// </summary>
    internal PressEffect ChangedBefore => In(latestChange, Clock.FrameCount - 1);

    /// <summary>
    /// Reports the effect of a press. Those that follow in the same frame only count as far as they can have been
    /// meant.
    /// </summary>
    public void Tell(PressEffect effect)
    {
        if (effect > In(latestChange, Clock.FrameCount))
            latestChange = (Clock.FrameCount, effect);
    }

    /// <summary>Lets a change of the last frame still count.</summary>
    internal void CarryOver(PressEffect effect) => carriedChange = (Clock.FrameCount, effect);

    /// <summary>
    /// Makes the screens handle what was pressed before a control. For code that handles it itself, earlier in the
    /// frame.
    /// </summary>
    /// <returns>Whether the control still means what it did when it was pressed.</returns>
    public bool CatchUp(InputControl control)
    {
        if (module is StandardInputModule standard && standard.Exists())
            standard.AnswerUntil(control);
        return ActiveAndEnabled && Changed != PressEffect.Screen;
    }

    /// <summary>Selects an object. The former one is told first, then the new one.</summary>
    public void Select(SceneObject? target)
    {
        if (isSelecting)
            return; // a handler must not turn the selection back while it changes
        if (target == Selected)
            return;
        isSelecting = true;
        try
        {
            var former = Selected;
            if (former.Exists())
                LastSelected = former;
            Selected = target; // first, so that the former one sees that it no longer is
            selectionEvent.Renew();
            Send(former, selectionEvent, UiCalls.Deselect);
            selectionEvent.Renew();
            Send(target, selectionEvent, UiCalls.Select);
        }
        finally
        {
            isSelecting = false;
        }
    }

    /// <summary>Whether a pointer is over something of a screen.</summary>
    public bool IsPointerOver(int pointerId = -1) => module.Exists() && module.IsPointerOver(pointerId);

    /// <summary>Everything under a pointer, the foremost first.</summary>
    public static void FindHits(PointerEvent pointer, List<UiHit> hits)
    {
        hits.Clear();
        if (DevOverlay.IsOver(pointer.Position))
            return;
        var testers = HitTester.Active;
        for (int i = 0; i < testers.Count; i++)
            if (testers[i].ActiveAndEnabled)
                testers[i].Collect(pointer, hits);
        if (hits.Count > 1)
            hits.Sort(byNearness);
    }

    /// <summary>Calls every handler of the kind on one object; false when it has none.</summary>
    public static bool Send<THandler, TEvent>(SceneObject? target, TEvent e, Action<THandler, TEvent> call)
        where THandler : class
        where TEvent : UiEvent
    {
        if (!target.Exists() || !target.ActiveInTree)
            return false;
        bool isHandled = false;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not THandler handler || !components[i].ActiveAndEnabled)
                continue;
            isHandled = true;
            try
            {
                call(handler, e);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, components[i]);
            }
            if (target.IsRemoved)
                break;
        }
        return isHandled;
    }

    /// <summary>Sends an event to the object, or the first above it that has a handler, and returns that one.</summary>
    public static SceneObject? SendUp<THandler, TEvent>(SceneObject? start, TEvent e, Action<THandler, TEvent> call)
        where THandler : class
        where TEvent : UiEvent
    {
        var target = FindHandler<THandler>(start);
        return Send(target, e, call) ? target : null;
    }

    /// <summary>The object or the first above it that handles events of a kind.</summary>
    public static SceneObject? FindHandler<THandler>(SceneObject? start)
        where THandler : class
    {
        if (!start.Exists())
            return null;
        for (Placement? place = start.OwnPlacement; place is not null; place = place.ParentPlacement)
        {
            var components = place.Owner.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is THandler && components[i].ActiveAndEnabled)
                    return place.Owner;
        }
        return null;
    }

    internal static void Process()
    {
        if (Current is not { } current)
            return;
        if (current.Selected is not null && !current.Selected.Exists())
            current.Selected = null;
        // A module of the game's own may throw.
        try
        {
            current.ChooseModule();
            if (current.module.Exists())
                current.module.Process();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, current.module);
        }
    }

    private static PressEffect In((int Frame, PressEffect Effect) change, int frame) =>
        change.Frame == frame ? change.Effect : PressEffect.Value;

    private void ChooseModule()
    {
        UiInputModule? chosen = null;
        var components = SceneObject.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not UiInputModule { ActiveAndEnabled: true } candidate)
                continue;
            candidate.UpdateModule();
            if (chosen is null || Rank(candidate) > Rank(chosen))
                chosen = candidate;
        }
        chosen ??= SceneObject.AddComponent<StandardInputModule>();
        if (ReferenceEquals(chosen, module))
            return;
        if (module.Exists())
            module.Deactivate();
        module = chosen;
        module.Activate();

        // The standard module only stands in for a missing one; between equals, the one in use stays.
        int Rank(UiInputModule candidate) =>
            (candidate.GetType() == typeof(StandardInputModule) ? 0 : 4)
            + (candidate.ShouldActivate ? 2 : 0)
            + (ReferenceEquals(candidate, module) ? 1 : 0);
    }

    private static readonly Comparison<UiHit> byNearness = static (a, b) =>
    {
        if (!ReferenceEquals(a.Tester, b.Tester))
        {
            int result = b.Tester!.OrderPriority.CompareTo(a.Tester!.OrderPriority);
            if (result == 0)
                result = b.Tester.RenderPriority.CompareTo(a.Tester.RenderPriority);
            if (result != 0)
                return result;
        }
        if (a.Order != b.Order)
            return b.Order.CompareTo(a.Order);
        if (a.Depth != b.Depth && ReferenceEquals(a.Tester, b.Tester))
            return b.Depth.CompareTo(a.Depth);
        return a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Index.CompareTo(b.Index);
    };

    private protected override void WhenActivated() => active.Add(this);

    private protected override void WhenDeactivated()
    {
        active.Remove(this);
        if (module.Exists())
            module.Deactivate();
        module = null;
    }
}
