/*
 * Base of the controllers that turn input into changes of a decal. GetController picks the
 * subclass by control type, ControllerMode picks the gesture, and DoCurrentGesture calls the
 * matching abstract method, which reads actionSet and passes the result to target. The actions are
 * created here without bindings; the subclasses' constructors add those.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Moves, turns and scales the decal that is being placed.</summary>
public abstract class DecalController : Controller
{
    protected readonly DecalActionSet actionSet;
    protected readonly IDecalTarget target;

    /// <summary>
    /// Starts as Camera, for which DoCurrentGesture has no case, so the decal stays put until
    /// another mode is set.
    /// </summary>
    public GestureMode ControllerMode { get; set; } = GestureMode.Camera;

    protected DecalController(bool enabled, IDecalTarget target)
        : base(enabled)
    {
        this.target = target;
        // Made before the body of any subclass constructor runs, so these can add their bindings
        // straight away.
        actionSet = Own(new DecalActionSet());
    }

    /// <summary>The keyboard and the mouse work with every controller.</summary>
    public static DecalController GetController(ControlType control, bool enabled, IDecalTarget target) =>
        control is ControlType.Touch or ControlType.Tilt
            ? new DecalTouchController(enabled, target)
            : new DecalGamePadController(enabled, target);

    public override void OnDeviceClassChanged(InputDeviceClass deviceClass) => target.ChangeInputDevice(deviceClass);

    public void DoCurrentGesture()
    {
        switch (ControllerMode)
        {
            case GestureMode.Move:
                MoveDecal();
                break;
            // Both modes call the same method; this switch makes no difference between them.
            case GestureMode.Rotate or GestureMode.RotateStepped:
                RotateDecal();
                break;
            case GestureMode.Scale:
                ScaleDecal();
                break;
        }
    }

    protected abstract void MoveDecal();
    protected abstract void RotateDecal();
    protected abstract void ScaleDecal();

    public interface IDecalTarget : IGameTarget
    {
        void MoveDecal(Vector2 delta);

        /// <param name="delta">In degrees.</param>
        void RotateDecal(float delta);
        /// <summary>
        /// For a drag: the movement of this step and the place where the pointer is now.
        /// </summary>
        void RotateDecal(Vector2 delta, Vector2 currentPointerPosition);
        void RotateDecal(Vector2 delta);

        /// <summary>
        /// The mouse also leads here on steps without a drag, with inProgress false, so the target
        /// can tell when a drag is over.
        /// </summary>
        void ScaleDecal(Vector2 delta, Vector2 currentPointerPosition, bool inProgress);
        void ScaleDecal(float delta);
        void ChangeInputDevice(InputDeviceClass deviceClass);
    }

    protected sealed class DecalActionSet : ActionSet
    {
        /// <summary>
        /// This and ScaleRotateDown serve both turning and scaling; ControllerMode decides which of
        /// the two the axis means.
        /// </summary>
        public InputAction ScaleRotateUp { get; }
        public InputAction ScaleRotateDown { get; }
        public InputAxis ScaleRotate { get; }
        public InputAction PanLeft { get; }
        public InputAction PanRight { get; }
        public InputAction PanUp { get; }
        public InputAction PanDown { get; }
        /// <summary>
        /// Carries drags. The stick has a pair of its own, so that the pad's code can scale it
        /// differently and fall back on drags when the stick is at rest.
        /// </summary>
        public InputAxisPair Pan { get; }
        public InputAction PanLeftStickLeft { get; }
        public InputAction PanLeftStickRight { get; }
        public InputAction PanLeftStickUp { get; }
        public InputAction PanLeftStickDown { get; }
        public InputAxisPair PanLeftStick { get; }

        public DecalActionSet()
            : base(InputClock.Step)
        {
            ScaleRotateUp = CreateAction("ZoomIn");
            ScaleRotateDown = CreateAction("ZoomOut");
            // The negative side comes first: ScaleRotateDown gives values below zero and
            // ScaleRotateUp values above.
            ScaleRotate = CreateAxis(ScaleRotateDown, ScaleRotateUp);
            PanLeft = CreateAction("PanLeft");
            PanRight = CreateAction("PanRight");
            PanUp = CreateAction("PanUp");
            PanDown = CreateAction("PanDown");
            Pan = CreateAxisPair(PanLeft, PanRight, PanDown, PanUp);
            // The action's name is not the property's: "PanLeftStick" is only the leftward action
            // here, while the property PanLeftStick is the whole stick.
            PanLeftStickLeft = CreateAction("PanLeftStick");
            PanLeftStickRight = CreateAction("PanRightStick");
            PanLeftStickUp = CreateAction("PanUpStick");
            PanLeftStickDown = CreateAction("PanDownStick");
            PanLeftStick = CreateStick(PanLeftStickLeft, PanLeftStickRight, PanLeftStickDown, PanLeftStickUp);
        }
    }
}
