using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Keeps its rotation in the world, however its parents turn.</summary>
public sealed class RotationCounterAnchor : Component
{
    /// <summary>Euler angles in degrees.</summary>
    public Vector3 rotation;

    protected override void OnFrame() => Placement.EulerAngles = rotation;
}
