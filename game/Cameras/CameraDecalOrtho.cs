using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>Looks squarely at one side of a truck while decals are placed on it.</summary>
public class CameraDecalOrtho : Cameras.Behaviour
{
    public CameraDecalOrtho(string name, float orthographicSize)
        : base(name) => (Orthographic, OrthographicSize) = (true, orthographicSize);

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation) => Move(position, rotation);
}
