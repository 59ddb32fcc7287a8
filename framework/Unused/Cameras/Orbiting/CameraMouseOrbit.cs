using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>An orbit that is turned with the right mouse button; the left one and the wheel zoom.</summary>
/// <param name="target">
/// If null, the camera orbits the point that lies <see cref="distance"/> ahead when it is selected.
/// </param>
public class CameraMouseOrbit(string name, Placement? target, CameraMouseOrbit.IMouseOrbitInput gameController)
    : Cameras.Behaviour(name)
{
    private const float DegreesPerDrag = 0.02f,
        ZoomPerDrag = -0.125f;

    public float maxDistance = 20f,
        minDistance = 0.6f,
        distance = 5f;
    public int zoomRate = 40;
    public float zoomDampening = 5f;
    public float yMinLimit = -20f,
        yMaxLimit = 80f,
        xSpeed = 80f,
        ySpeed = 80f;
    public Vector3 targetOffset;

    private Placement? target = target;
    private SceneObject? ownTarget;
    private float currentDistance,
        desiredDistance,
        yaw,
        pitch;

    public override void OnSelect()
    {
        if (!target.Exists())
        {
            ownTarget = new SceneObject("Cam Target");
            target = ownTarget.Placement;
            target.Position = Position + Forward * distance;
        }
        distance = currentDistance = desiredDistance = Vector3.Distance(Position, target.Position);
        yaw = Vectors.Angle(Vector3.UnitX, Right);
        pitch = Vectors.Angle(Vector3.UnitY, Up);
    }

    public override void Update(float timeDeltaTime)
    {
        if (!target.Exists())
            return;
        Vector2 drag = gameController.Axis;
        if (Devices.IsDown(MouseControl.LeftButton))
            Zoom(drag.Y * ZoomPerDrag);
        else if (Devices.IsDown(MouseControl.RightButton))
        {
            yaw += drag.X * xSpeed * DegreesPerDrag;
            pitch = ClampAngle(pitch - drag.Y * ySpeed * DegreesPerDrag, yMinLimit, yMaxLimit);
            Rotation = Rotations.Nlerp(Rotation, Rotations.Euler(pitch, yaw, 0f), zoomDampening * timeDeltaTime);
        }
        Zoom(-Devices.Scroll.Y);
        desiredDistance = Numbers.Clamp(desiredDistance, minDistance, maxDistance);
        currentDistance = Numbers.Lerp(currentDistance, desiredDistance, zoomDampening * timeDeltaTime);
        Position = target.Position - (Forward * currentDistance + targetOffset);
    }

    public override void OnDestroy() => EngineObject.Destroy(ownTarget);

    // A drag or a notch is a distance, not a speed: it zooms as far in a short frame as in a long one.
    private void Zoom(float amount) =>
        desiredDistance += MathF.Abs(desiredDistance) * amount * zoomRate / OrbitMotion.TicksPerSecond;

    public interface IMouseOrbitInput
    {
        Vector2 Axis { get; }
    }
}
