using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>The calls of the handlers that the framework adds; see <see cref="UiCalls"/> for the others.</summary>
public static class CustomExecuteEvents
{
    public delegate Task? AsyncEventFunction<T>(T handler, PointerEvent eventData);

    public static readonly AsyncEventFunction<IPointerAsyncClickHandler> pointerAsyncClickHandler = static (
        handler,
        pointer
    ) => handler.OnPointerClickAsync(pointer);

    public static readonly Action<IPointerHoverHandler, PointerEvent> pointerHoverHandler = static (handler, pointer) =>
        handler.OnPointerHover(pointer);

    /// <summary>
    /// Sends a whole click: the usual one, then the asynchronous one, whose work all screens wait for.
    /// </summary>
    public static void Click(SceneObject target, PointerEvent pointer)
    {
        var events = UiEvents.Current;
        UiEvents.Send(target, pointer, UiCalls.PointerClick);
        events.DisableUntilTaskCompletes(ExecuteAsync(target, pointer, pointerAsyncClickHandler));
    }

    /// <returns>The task of the last handler on the object; a completed one when there is none.</returns>
    public static Task ExecuteAsync<T>(SceneObject target, PointerEvent eventData, AsyncEventFunction<T> function)
        where T : class
    {
        Task? begun = null;
        UiEvents.Send<T, PointerEvent>(target, eventData, (handler, pointer) => begun = function(handler, pointer));
        return begun ?? Task.CompletedTask;
    }
}
