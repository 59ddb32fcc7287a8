/*
 * Filters which presses reach the screens and relays device changes to static events. Provide sets
 * up the one object that carries the module across scenes. Each module makes a DeviceManager with
 * itself as listener, and the manager's callbacks raise the events. Submit and Click ask
 * ControlFocus before the base class acts.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Brings input to the screens, and tells the whole game about the devices it comes from.</summary>
public sealed class GameInputModule : CustomStandaloneInputModule, DeviceManager.IListener
{
    private DeviceManager? deviceManager;

    // These outlive any one scene and its module: unsubscribe.
    public static event Action? OnActiveDeviceLost;
    public static event Action? OnLostDeviceFound;
    public static event Action<InputDeviceClass>? OnActiveDeviceChanged;

    /// <summary>
    /// Runs before the first use of the class, thus before anyone can subscribe. At shutdown it
    /// drops all subscribers, as static events would otherwise keep them.
    /// </summary>
    static GameInputModule() =>
        ShutDown.Add(() =>
        {
            OnActiveDeviceLost = null;
            OnLostDeviceFound = null;
            OnActiveDeviceChanged = null;
        });

    /// <summary>
    /// The handler for a changed device raises its event but doesn't write this.
    /// </summary>
    public InputDeviceClass CurrentDeviceClass { get; set; } = InputDeviceClass.Mouse;

    /// <summary>Sees to it that screens get input, from now to the end of the run.</summary>
    public static void Provide()
    {
        // Repeated calls do no harm: a module that is found is left as it is.
        if (SceneObject.FindFirst<GameInputModule>() != null)
            return;
        var events = new SceneObject("Events");
        events.AddComponent<UiEvents>();
        events.AddComponent<GameInputModule>();
        SceneList.Keep(events);
    }

    protected override void Submit()
    {
        if (ControlFocus.TakesPresses(SubmitRelay.TargetOf(Events.Selected)))
            base.Submit();
    }

    protected override void Click(SceneObject target, PointerEvent pointer)
    {
        // A negative pointer id means the mouse, unless the event is a virtual pointer's. Id -1
        // counts as mouse, id 0 doesn't, and a virtual event with id -1 doesn't either.
        if (ControlFocus.TakesPresses(target, byMouse: pointer.PointerId < 0 && pointer is not VirtualPointerEventData))
            base.Click(target, pointer);
    }

    protected override void OnCreated() => deviceManager = new DeviceManager(this);

    protected override void OnLateFrame()
    {
        if (UiEvents.Current is { } events)
            ControlFocus.Keep(events);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Null if OnCreated has not run.
        deviceManager?.Destroy();
    }

    void DeviceManager.IListener.OnActiveDeviceLost(InputDevice device) => OnActiveDeviceLost?.Invoke();

    void DeviceManager.IListener.OnLostDeviceFound(InputDevice device) => OnLostDeviceFound?.Invoke();

    void DeviceManager.IListener.OnActiveDeviceChanged(InputDevice device) =>
        OnActiveDeviceChanged?.Invoke(device.DeviceClass);
}
