/*
 * Works out from a box, a side and the camera's lens where an orbit should start, then hands that
 * place to CameraRestrictedOrbit, which does the moving. The long constructors end in Init, and
 * UpdateTarget aims an existing orbit at another box; both get their place from Viewpoint.
 * Subclasses can change the margin and shift the place through two virtual methods.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>An orbit that begins just far enough from a box to show all of it.</summary>
public class CameraFocusBounds : CameraRestrictedOrbit
{
    /// <summary>
    /// Sets no target or limits; a subclass that uses this constructor has to call Init itself.
    /// </summary>
    public CameraFocusBounds(string name)
        : base(name) { }

    public CameraFocusBounds(
        string name,
        Placement transform,
        Vector3 direction,
        Quaternion rotation,
        SceneCamera camera,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
        : this(
            name,
            transform.Bounds(),
            direction,
            rotation,
            camera,
            radius,
            xSpeed,
            ySpeed,
            minDistance,
            maxDistance,
            minAngle,
            maxAngle,
            canZoom
        ) { }

    /// <summary>
    /// Init calls the virtual methods during construction, so an override runs before the body of
    /// its own class's constructor and must not rely on fields set there.
    /// </summary>
    public CameraFocusBounds(
        string name,
        Bounds bounds,
        Vector3 direction,
        Quaternion rotation,
        SceneCamera camera,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
        : base(name) =>
        Init(
            bounds,
            direction,
            rotation,
            camera,
            radius,
            xSpeed,
            ySpeed,
            minDistance,
            maxDistance,
            minAngle,
            maxAngle,
            canZoom
        );

    /// <param name="direction">From the box to the camera, in the axes of the object.</param>
    public void UpdateTarget(Bounds bounds, Vector3 direction, Quaternion objectRotation, SceneCamera camera)
    {
        Vector3 position = Viewpoint(bounds, objectRotation.Rotate(direction), camera, minDistance, maxDistance);
        // The centre has to come first: UpdatePosition measures the distance and turns the camera
        // towards the target stored here. In the other order, UpdateTarget would move the camera
        // off the computed place.
        UpdateTarget(bounds.Center);
        UpdatePosition(position);
    }

    protected void Init(
        Bounds bounds,
        Vector3 direction,
        Quaternion objectRotation,
        SceneCamera camera,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
    {
        // The limits here are the parameters, as the fields of the same names are not filled until
        // the base Init runs.
        Vector3 position = Viewpoint(bounds, objectRotation.Rotate(direction), camera, minDistance, maxDistance);
        Init(
            bounds.Center,
            position,
            objectRotation,
            radius,
            xSpeed,
            ySpeed,
            minDistance,
            maxDistance,
            minAngle,
            maxAngle,
            canZoom
        );
    }

    /// <summary>May move a viewpoint to where a camera is allowed to be.</summary>
    protected virtual void ValidatePosition(ref Vector3 position, Vector3 target) { }

    /// <summary>The camera's distance as a multiple of the least that shows the whole box.</summary>
    protected virtual float CalculateCameraDistanceModifier(float targetSize) => 1.5f;

    private Vector3 Viewpoint(Bounds bounds, Vector3 side, SceneCamera camera, float nearest, float farthest)
    {
        var view = Rotations.Look(-side);
        // Undoing the view's rotation measures the box in the camera's axes: X is its width in the
        // picture, Y its height and Z its depth.
        Vector3 size = bounds.Transformed(Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(view))).Size;
        float slope = MathF.Tan(camera.FieldOfView * 0.5f * Numbers.DegreesToRadians);
        // Dividing the width by the aspect lets both sides be tested against the vertical angle.
        // Half the depth is added because the near face, not the centre, has to fit. A 4 by 2 by 2
        // box with aspect 2 and 90 degrees needs 2 / 2 + 1 = 2, which the default factor makes 3.
        float fitting = MathF.Max(size.X / camera.Aspect, size.Y) / (2f * slope) + size.Z * 0.5f;
        // The limits win over the fit, so a small farthest value can leave part of the box out of
        // view.
        float distance = Numbers.Clamp(
            fitting * CalculateCameraDistanceModifier(MathF.Max(size.X, size.Y)),
            nearest,
            farthest
        );
        Vector3 position = bounds.Center - view.Rotate(Vector3.UnitZ) * distance;
        // This comes after the clamp, so an override may return a place outside the limits; the
        // orbit's Update then eases the distance back into them.
        ValidatePosition(ref position, bounds.Center);
        return position;
    }
}
