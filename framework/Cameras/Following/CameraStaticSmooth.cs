/*
 * Draws the camera towards a parent's position and rotation, each plus an offset, by the same
 * share per frame. It does nothing while the parent does not exist.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A camera that sits softly on something, as a driver's head does.</summary>
public class CameraStaticSmooth(
    string name,
    Placement? parent,
    Vector3 positionOffset,
    Quaternion rotationOffset,
    bool constrainedX,
    bool constrainedY,
    bool constrainedZ,
    float smoothValue
) : Cameras.Behaviour(name)
{
    public Placement? parent = parent;
    public Vector3 positionOffset = positionOffset; // in the world, not turned with the parent
    public Quaternion rotationOffset = rotationOffset;
    public bool constrainedX = constrainedX,
        constrainedY = constrainedY,
        constrainedZ = constrainedZ;

    public CameraStaticSmooth(string name, Placement parent)
        : this(name, parent, Vector3.Zero, Quaternion.Identity, false, false, false, 65f) { }

    public override void Update(float timeDeltaTime)
    {
        if (!parent.Exists())
            return;
        // The share grows with the frame time: at the default 65, a frame of 0.01 seconds covers
        // 0.65 of the way.
        float share = smoothValue * timeDeltaTime;
        Position = Vectors.Lerp(Position, parent.Position + positionOffset, share);
        Vector3 angles = parent.EulerAngles;
        // A constrained axis takes 0 instead of the parent's angle, so constrainedZ keeps the view
        // from rolling along. The offset is multiplied on the right and so turns in the axes of
        // the remaining rotation.
        var wanted =
            Rotations.Euler(constrainedX ? 0f : angles.X, constrainedY ? 0f : angles.Y, constrainedZ ? 0f : angles.Z)
            * rotationOffset;
        Rotation = Rotations.Nlerp(Rotation, wanted, share);
    }
}
