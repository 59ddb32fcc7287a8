using System;
using System.Numerics;

namespace FOZ;

/// <summary>The view from which one kind of part is seen best.</summary>
public struct CameraPoint(
    Type type,
    Vector3 position,
    Quaternion rotation,
    float fov,
    float focusDistance = 5f,
    float apeture = 10f,
    string variant = ""
)
{
    public float fieldOfView = fov;
    public Vector3 position = position;
    public Quaternion rotation = rotation;
    public string? variant = variant;

    /// <summary>The short name of a class of part data.</summary>
    public string? type = type.Name;

    public float focusDistance = focusDistance,
        apeture = apeture;
}
