using EngineLayer;

namespace FOZ;

/// <summary>What a player can do beside the driving.</summary>
public sealed class EventActionSet : ActionSet
{
    public InputAction Pause { get; }
    public InputAction SwitchCameras { get; }
    public InputAction TakeScreenshot { get; }

    public EventActionSet() : base(InputClock.Step)
    {
        Pause = CreateAction("Pause");
        Pause.AddDefaultBinding(InputControl.Start);
        Pause.AddDefaultBinding(InputControl.Options);
        Pause.AddDefaultBinding(InputControl.Menu);
        Pause.AddDefaultBinding(Key.Escape);
        SwitchCameras = CreateAction("SwitchCameras");
        SwitchCameras.AddDefaultBinding(InputControl.Action4);
        SwitchCameras.AddDefaultBinding(Key.C);
        TakeScreenshot = CreateAction("TakeScreenshot");
        TakeScreenshot.AddDefaultBinding(InputControl.Capture);
        TakeScreenshot.AddDefaultBinding(Key.F10);
    }
}
