/*
 * Turns presses of the event actions into calls on a target, once per physics step.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Pause, camera and screenshot during an event.</summary>
public class EventController : Controller
{
    protected readonly EventActionSet eventActionSet;
    private readonly IEventTarget target;

    public EventController(bool enabled, IEventTarget target)
        : base(enabled)
    {
        this.target = target;
        // Own ties the set to this controller, so its actions go off when the controller does.
        eventActionSet = Own(new EventActionSet());
    }

    public override void FixedUpdate()
    {
        if (!IsEnabled)
            return;
        // Read first: the pause switches this controller off, and its actions with it.
        bool pause = eventActionSet.Pause.WasPressed,
            switchCameras = eventActionSet.SwitchCameras.WasPressed,
            takeScreenshot = eventActionSet.TakeScreenshot.WasPressed;
        // Presses in the same step are all answered, in this order: with pause and camera
        // together, the camera still switches after Pause has turned the controller off.
        if (pause)
            target.Pause();
        if (switchCameras)
            target.SwitchCameras();
        if (takeScreenshot)
            target.TakeScreenshot();
    }

    public interface IEventTarget : IGameTarget
    {
        void Pause();
        void SwitchCameras();
        void TakeScreenshot();
    }
}
