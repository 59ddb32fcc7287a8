using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class ProjectorExtensions
{
    /// <summary>
    /// Points the projector straight down through a box. Its half height is taken as a multiple of the box's half
    /// width.
    /// </summary>
    /// <param name="lookDirection">The direction that the top of its picture points in.</param>
    public static void FocusFromTop(this Projector projector, Bounds bounds, Vector3 lookDirection)
    {
        (projector.Near, projector.Far) = (0f, bounds.Size.Y);
        projector.HalfHeight *= System.MathF.Max(bounds.Size.X, bounds.Size.Z) * 0.5f;
        projector.Placement.SetPose(
            bounds.Center + new Vector3(0f, bounds.Extents.Y, 0f),
            Rotations.Look(-Vector3.UnitY, lookDirection)
        );
    }
}
