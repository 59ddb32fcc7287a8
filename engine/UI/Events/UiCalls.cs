/*
 * Holds ready-made delegates that each call one method of a handler interface with the event they
 * are given. UiEvents.Send takes such a delegate with a target object and an event, looks for
 * active components of the delegate's interface and runs it on each, logging whatever it throws.
 * The type arguments tie an interface to an event class, so the compiler infers both for Send and
 * rejects an event of the wrong class. The lambdas capture nothing, so one shared instance of each
 * is enough.
 */
using System;

namespace EngineLayer;

/// <summary>
/// The calls of the usual handlers, for <see cref="UiEvents.Send"/>; made once, so that events leave no garbage.
/// </summary>
public static class UiCalls
{
    public static readonly Action<IPointerEnterHandler, PointerEvent> PointerEnter = static (handler, e) =>
        handler.OnPointerEnter(e);
    public static readonly Action<IPointerExitHandler, PointerEvent> PointerExit = static (handler, e) =>
        handler.OnPointerExit(e);
    public static readonly Action<IPointerDownHandler, PointerEvent> PointerDown = static (handler, e) =>
        handler.OnPointerDown(e);
    public static readonly Action<IPointerUpHandler, PointerEvent> PointerUp = static (handler, e) =>
        handler.OnPointerUp(e);
    public static readonly Action<IPointerClickHandler, PointerEvent> PointerClick = static (handler, e) =>
        handler.OnPointerClick(e);
    public static readonly Action<IInitializePotentialDragHandler, PointerEvent> InitializePotentialDrag = static (
        handler,
        e
    ) => handler.OnInitializePotentialDrag(e);
    public static readonly Action<IBeginDragHandler, PointerEvent> BeginDrag = static (handler, e) =>
        handler.OnBeginDrag(e);
    public static readonly Action<IDragHandler, PointerEvent> Drag = static (handler, e) => handler.OnDrag(e);
    public static readonly Action<IEndDragHandler, PointerEvent> EndDrag = static (handler, e) => handler.OnEndDrag(e);
    public static readonly Action<IScrollHandler, PointerEvent> Scroll = static (handler, e) => handler.OnScroll(e);
    /// <summary>
    /// UiEvents.Select sends Deselect to the former object first, then this to the new one. Both
    /// get the same event object, renewed before each call, so a handler should not hold on to it.
    /// </summary>
    public static readonly Action<ISelectHandler, UiEvent> Select = static (handler, e) => handler.OnSelect(e);
    public static readonly Action<IDeselectHandler, UiEvent> Deselect = static (handler, e) => handler.OnDeselect(e);
    public static readonly Action<IUpdateSelectedHandler, UiEvent> UpdateSelected = static (handler, e) =>
        handler.OnUpdateSelected(e);
    public static readonly Action<IMoveHandler, MoveEvent> Move = static (handler, e) => handler.OnMove(e);
    public static readonly Action<ISubmitHandler, UiEvent> Submit = static (handler, e) => handler.OnSubmit(e);
    public static readonly Action<ICancelHandler, UiEvent> Cancel = static (handler, e) => handler.OnCancel(e);
}
