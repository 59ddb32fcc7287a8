using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// What drags and sticks do, and when they may.
public partial class DecalPainterAdd : DecalController.IDecalTarget, CameraController.ICameraTarget
{
    private const float ORTHO_TO_ORBIT_DEADZONE = 0.08f,
        ROTATE_SNAP_INCREMENT = 10f;
    private const float FarOut = 1f; // metres beside the decal, where nobody means to drop it
    private const float Sliding = 0.02f; // of the way to the middle, with each step

    private static readonly Vector2 middleOfView = new(0.5f);

    private readonly DecalController gestureController;
    private readonly CameraController controller,
        fakeController;

    // Input needs all three: each has its own reason to come and go, and none may undo another.
    private bool hasStarted,
        controllerAllowed = true,
        isActive = true;

    private bool canMoveCamera = true;
    private Vector2? scaleInitialDir; // from the decal to where the present drag began
    private Vector2? moveStart; // where the present drag took the decal from
    private Vector2 beyondReach; // how much farther the pointer has gone than the decal can

    /// <summary>Degrees on the screen, before they are rounded to steps, so that slow turns add up too.</summary>
    private float internalDecalRotation;

    public GestureMode GestureMode => gestureController.ControllerMode;
    public bool OrbitCameraIsAvailable => canMoveCamera && TakesInput && GestureMode == GestureMode.Camera;

    /// <summary>Whether the player may move the camera, which the tutorial prevents while it explains.</summary>
    public bool CanMoveCamera
    {
        get => canMoveCamera;
        set
        {
            canMoveCamera = value;
            GateInput();
        }
    }

    private bool TakesInput => hasStarted && controllerAllowed && isActive;

    private bool IsMiddleOnTruck =>
        decalRaycastCollider.Raycast(new Ray(Projector.Position, Projector.Forward), RayLength, out _);

    private static bool IsPointerDown => Devices.IsDown(MouseControl.LeftButton) || Devices.Touches.Count > 0;

    public override void OnEnable()
    {
        isActive = true;
        GateInput();
    }

    public override void OnDisable()
    {
        isActive = false;
        GateInput();
    }

    /// <summary>Turns input on or off. It is off while the colour wheel or a popup lies over the truck.</summary>
    public void AllowControllerInput(bool allowed)
    {
        controllerAllowed = allowed;
        GateInput();
    }

    public void EnableMode(GestureMode mode)
    {
        if (mode == GestureMode.Rotate && GestureMode != GestureMode.RotateStepped)
            internalDecalRotation = GetDecalRotation();
        if (mode == GestureMode.Camera)
            ChangeCameraMode(DecalCameraMode.Orbit, skipTransition: false);
        gestureController.ControllerMode = mode;
        GateInput();
    }

    public void ChangeInputDevice(InputDeviceClass deviceClass)
    {
        if (deviceClass == InputDeviceClass.Controller && GestureMode == GestureMode.Camera)
            EnableMode(GestureMode.Move);
        listener.OnInputDeviceClassChanged();
    }

    /// <summary>
    /// Keeps the decal under the pointer, as far as its projector can go to the side. From farther out, the pointer
    /// brings it back.
    /// </summary>
    /// <param name="delta">In pixels.</param>
    public void MoveDecal(Vector2 delta)
    {
        if (delta == Vector2.Zero)
            return;
        Vector3 middle = GetDecalMiddle();
        Vector2 metre = (
            cameraDirector.WorldToScreenPoint(middle + cameraDirector.right) - cameraDirector.WorldToScreenPoint(middle)
        ).XY();
        Vector3 metres = Rotations
            .Euler(0f, 0f, -desiredCameraZrotation)
            .Rotate(new Vector3(delta / metre.Length(), 0f));
        Vector2 offset =
            CurrentDecal.ProjectorMoveOffset
            + metres.XY() / (2f * DecalExtensions.PROJECTOR_OFFSET_FROM_CAMERA)
            + beyondReach;
        if (!IsPointerDown)
        {
            MoveByStick(offset);
            return;
        }
        moveStart ??= CurrentDecal.ProjectorMoveOffset;
        PutAt(offset);
        beyondReach = offset - CurrentDecal.ProjectorMoveOffset;
    }

    /// <param name="delta">Degrees, anticlockwise.</param>
    public void RotateDecal(float delta) => ApplyDecalRotationDelta(delta);

    /// <summary>Rotates the decal by as much as the pointer has gone around it.</summary>
    public void RotateDecal(Vector2 delta, Vector2 currentPointerPosition)
    {
        Vector2 now = currentPointerPosition - GetDecalScreenPos(),
            before = now - delta;
        RotateDecal(float.RadiansToDegrees(MathF.Atan2(before.X * now.Y - before.Y * now.X, Vector2.Dot(before, now))));
    }

    public void RotateDecal(Vector2 delta) => EngineLog.Note(delta.ToString());

    public void ScaleDecal(float delta) => ApplyDecalScaleDelta(delta);

    /// <summary>
    /// Scales the decal by as much as the pointer has moved away from it. A drag that has crossed its middle does
    /// nothing.
    /// </summary>
    public void ScaleDecal(Vector2 delta, Vector2 currentPointerPosition, bool inProgress)
    {
        if (!inProgress)
        {
            scaleInitialDir = null;
            return;
        }

        Vector2 now = currentPointerPosition - GetDecalScreenPos();
        scaleInitialDir ??= Vectors.Normalise(now);
        if (Vector2.Dot(scaleInitialDir.Value, now) > 0f)
            ScaleDecal((now.Length() - (now - delta).Length()) / Window.Height);
    }

    public void MoveCamera(Vector2 position)
    {
        if (OrbitCameraIsAvailable && position.Length() >= ORTHO_TO_ORBIT_DEADZONE)
            ChangeCameraMode(DecalCameraMode.Orbit, skipTransition: false);
    }

    public void ZoomCamera(float distance) { }

    private void PutAt(Vector2 offset)
    {
        CurrentDecal.ProjectorMoveOffset = Vector2.Clamp(offset, Vector2.Zero, Vector2.One);
        UpdateDecalProjector();
    }

    /// <summary>
    /// Moves the decal by a stick or keys. There is no drop at the end that could undo the move, so the decal stops
    /// where the truck ends, or slides along there.
    /// </summary>
    private void MoveByStick(Vector2 offset)
    {
        Vector2 start = CurrentDecal.ProjectorMoveOffset;
        bool wasOnTruck = IsMiddleOnTruck;
        beyondReach = Vector2.Zero; // only a pointer can go farther than the decal
        PutAt(offset);
        if (!IsMiddleOnTruck)
            PutAt(Vector2.Lerp(offset, middleOfView, Sliding));
        bool leadsAway = Vector2.Distance(offset, middleOfView) > Vector2.Distance(start, middleOfView);
        if (!IsMiddleOnTruck && (wasOnTruck || leadsAway))
            PutAt(start);
    }

    /// <summary>
    /// Puts a decal that was dropped beside the truck back where it was, since nobody would find it out there.
    /// </summary>
    private void EndMove()
    {
        if (moveStart is not { } start || IsPointerDown)
            return;
        // At the end of its reach the decal may still lie before the truck, but on nothing that takes decals.
        bool isLeftBehind = (beyondReach * 2f * DecalExtensions.PROJECTOR_OFFSET_FROM_CAMERA).Length() > FarOut;
        if (isLeftBehind || !Projector.IsBefore(decalRaycastCollider))
            CurrentDecal.ProjectorMoveOffset = start;
        moveStart = null;
        beyondReach = Vector2.Zero;
    }

    /// <summary>The rotation of the decal on the screen in degrees, in whatever view.</summary>
    private float GetDecalRotation() => CurrentDecal.LocalRotation + desiredCameraZrotation;

    private void ApplyDecalRotationDelta(float delta)
    {
        internalDecalRotation = (internalDecalRotation + delta) % 360f;
        float shown =
            GestureMode == GestureMode.RotateStepped
                ? MathF.Round(internalDecalRotation / ROTATE_SNAP_INCREMENT) * ROTATE_SNAP_INCREMENT
                : internalDecalRotation;
        CurrentDecal.LocalRotation = shown - desiredCameraZrotation;
        UpdateDecalProjector();
    }

    private void ApplyDecalScaleDelta(float delta) =>
        Projector.Scale = CurrentDecal.DecalScale = Numbers.Clamp(
            CurrentDecal.DecalScale + delta,
            CurrentDecal.Info.MinScale,
            CurrentDecal.Info.MaxScale
        );

    // The painter's object is only destroyed at the end of the frame, when the garage's controller already belongs to
    // the next phase.
    private void GateInput()
    {
        if (exitTokenSource.IsCancellationRequested)
            return;
        SetControllerEnableState();
        SetGestureEnableState();
    }

    private void SetControllerEnableState() =>
        (controller.IsEnabled, fakeController.IsEnabled) = (OrbitCameraIsAvailable, isActive);

    private void SetGestureEnableState() => gestureController.IsEnabled = TakesInput;
}
