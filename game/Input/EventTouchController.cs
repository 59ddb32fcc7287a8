/*
 * Lets screen buttons pause, switch cameras and take screenshots. A screen writes into the values,
 * programmatic bindings pass them to the actions of the base class, and its FixedUpdate calls the
 * target. Nothing here calls the target directly, so a screen button obeys the same on and off
 * state as a key.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Also answers the buttons on the screen, which write into the values that the listener shows.</summary>
public sealed class EventTouchController : EventController, EventTouchController.IEventTouchControllerListener
{
    /// <summary>
    /// Ready before the constructors run, as the bindings need them.
    /// </summary>
    private readonly BindingSourceValue pauseBinding = new(),
        cameraBinding = new(),
        takeScreenshotBinding = new();

    public BindingSourceValue Pause => pauseBinding;
    public BindingSourceValue CameraSwitch => cameraBinding;
    public BindingSourceValue TakeScreenshot => takeScreenshotBinding;

    public EventTouchController(bool enabled, IEventTarget target)
        : base(enabled, target)
    {
        eventActionSet.Pause.AddBinding(new BindingSourceProgrammatic(pauseBinding, "PauseProgrammatic"));
        eventActionSet.SwitchCameras.AddBinding(new BindingSourceProgrammatic(cameraBinding, "SwitchProgrammatic"));
        eventActionSet.TakeScreenshot.AddBinding(
            new BindingSourceProgrammatic(takeScreenshotBinding, "SwitchProgrammatic")
        );
    }

    public interface IEventTouchControllerListener
    {
        BindingSourceValue Pause { get; }
        BindingSourceValue CameraSwitch { get; }
        BindingSourceValue TakeScreenshot { get; }
    }
}
