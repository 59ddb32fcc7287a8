/*
 * Holds what the camera controllers share: a target, an on/off state and a set of input actions.
 * Derived classes bind controls to the actions, and their Update passes the resulting axes on to
 * the target. Drags and the wheel use Pan and Zoom, sticks and triggers use PanStick and
 * ZoomTriggers, so that each kind can be scaled in its own way. Changing the bindings can replace
 * the whole action set, so reach it through its property each time and keep no action from it.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Turns drags, sticks and fingers into movements of a camera around something.</summary>
public abstract class CameraController : ZorvBehaviour
{
    protected readonly ICameraTarget target;
    private bool isEnabled;

    protected CameraActionSet actionSet { get; private set; } = new();

    public bool IsEnabled
    {
        get => isEnabled;
        // The hook runs at each assignment, even without a change, and still sees the old state.
        set
        {
            if (value)
                OnEnable();
            else
                OnDisable();
            isEnabled = actionSet.Enabled = value;
        }
    }

    /// <summary>
    /// Runs before the derived constructors, and the assignment to IsEnabled already calls a hook:
    /// an override may rely on the target and on field initialisers, but not on what a derived
    /// constructor sets.
    /// </summary>
    protected CameraController(bool enabled, ICameraTarget target)
        : base("")
    {
        this.target = target;
        IsEnabled = enabled;
        AddEventUpdate();
    }

    /// <summary>Makes the controller for a control type. The keyboard and the mouse work with all of them.</summary>
    public static CameraController GetController(
        ControlType control,
        bool enabled,
        bool useLeftStick,
        bool invertYAxis,
        ICameraTarget target
    ) =>
        control is ControlType.Touch or ControlType.Tilt
            ? new CameraTouchController(enabled, useLeftStick, invertYAxis, target)
            : new CameraGamePadController(enabled, useLeftStick, invertYAxis, target);

    public abstract override void Update();

    public virtual void OnDeviceClassChanged(InputDeviceClass deviceClass) { }

    public override void Destroy()
    {
        base.Destroy();
        actionSet.Destroy();
    }

    /// <summary>
    /// Adds bindings to the current set and clears none; to replace them, call RenewActions first.
    /// </summary>
    protected abstract void SetBindings();

    /// <summary>Replaces the actions with new ones that have no bindings.</summary>
    protected void RenewActions()
    {
        actionSet.Destroy();
        // The new set takes over the current state, so rebinding a controller that is off leaves
        // its actions off.
        actionSet = new CameraActionSet { Enabled = isEnabled };
    }

    public interface ICameraTarget
    {
        /// <summary>
        /// Receives a movement for this frame, not a place. It can be zero, as the mouse and touch
        /// paths call it without checking.
        /// </summary>
        void MoveCamera(Vector2 position);

        /// <param name="distance">Positive to come closer.</param>
        void ZoomCamera(float distance);
    }

    protected sealed class CameraActionSet : ActionSet
    {
        public InputAction ZoomIn { get; }
        public InputAction ZoomOut { get; }
        public InputAxis Zoom { get; }
        public InputAction PanLeft { get; }
        public InputAction PanRight { get; }
        public InputAction PanUp { get; }
        public InputAction PanDown { get; }
        public InputAxisPair Pan { get; }
        public InputAction PanStickLeft { get; }
        public InputAction PanStickRight { get; }
        public InputAction PanStickUp { get; }
        public InputAction PanStickDown { get; }
        public InputAxisPair PanStick { get; }
        public InputAction ZoomInTrigger { get; }
        public InputAction ZoomOutTrigger { get; }
        public InputAxis ZoomTriggers { get; }

        public CameraActionSet()
            : base(InputClock.Frame)
        {
            ZoomIn = CreateAction("ScrollUp");
            ZoomOut = CreateAction("ScrollDown");
            // The negative side comes first, so ZoomIn yields the positive values that bring the
            // camera closer.
            Zoom = CreateAxis(ZoomOut, ZoomIn);
            PanLeft = CreateAction("MouseLeft");
            PanRight = CreateAction("MouseRight");
            PanUp = CreateAction("MouseUp");
            PanDown = CreateAction("MouseDown");
            Pan = CreateAxisPair(PanLeft, PanRight, PanDown, PanUp);
            PanStickLeft = CreateAction("PanLeftStick");
            PanStickRight = CreateAction("PanRightStick");
            PanStickUp = CreateAction("PanUpStick");
            PanStickDown = CreateAction("PanDownStick");
            PanStick = CreateStick(PanStickLeft, PanStickRight, PanStickDown, PanStickUp);
            ZoomInTrigger = CreateAction("ZoomInTrigger");
            ZoomOutTrigger = CreateAction("ZoomOutTrigger");
            ZoomTriggers = CreateAxis(ZoomOutTrigger, ZoomInTrigger);
        }
    }
}
