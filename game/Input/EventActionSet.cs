/*
 * Creates the pause, camera and screenshot actions together with their pad controls and keys; a
 * derived controller may still add bindings to them.
 */
using EngineLayer;

namespace FOZ;

/// <summary>What a player can do beside the driving.</summary>
public sealed class EventActionSet : ActionSet
{
    public InputAction Pause { get; }
    public InputAction SwitchCameras { get; }
    public InputAction TakeScreenshot { get; }

    public EventActionSet()
        : base(InputClock.Step)
    {
        Pause = CreateAction("Pause");
        // Any one of the three pad controls pauses, so it doesn't matter which of them a pad has.
        Pause.AddBinding(InputControl.Start);
        Pause.AddBinding(InputControl.Options);
        Pause.AddBinding(InputControl.Menu);
        Pause.AddBinding(Key.Escape);
        SwitchCameras = CreateAction("SwitchCameras");
        SwitchCameras.AddBinding(InputControl.Action4);
        SwitchCameras.AddBinding(Key.C);
        TakeScreenshot = CreateAction("TakeScreenshot");
        TakeScreenshot.AddBinding(InputControl.Capture);
        TakeScreenshot.AddBinding(Key.F10);
    }
}
