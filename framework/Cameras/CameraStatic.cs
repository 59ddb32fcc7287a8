using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A camera that stays where it is put.</summary>
public class CameraStatic : Cameras.Behaviour
{
    public CameraStatic(string name, Vector3 position, Quaternion rotation, float fieldOfView)
        : base(name)
    {
        Move(position, rotation);
        FieldOfView = fieldOfView;
    }

    public CameraStatic(string name, Cameras.State state)
        : this(name, state.Position, state.Rotation, state.FieldOfView) { }

    /// <param name="parent">Provides the camera's pose; its later movements are not followed.</param>
    public CameraStatic(string name, Placement parent, float fieldOfView)
        : this(name, parent.Position, parent.Rotation, fieldOfView) { }
}
