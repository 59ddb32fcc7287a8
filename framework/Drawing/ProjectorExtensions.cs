using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class ProjectorExtensions
{
    /// <summary>Lets the projector shine straight down through a box. Its half height counts in half widths of the box.</summary>
    /// <param name="lookDirection">Where the upper side of its picture points.</param>
    public static void FocusFromTop(this Projector projector, Bounds bounds, Vector3 lookDirection)
    {
        (projector.Near, projector.Far) = (0f, bounds.Size.Y);
        projector.HalfHeight *= System.MathF.Max(bounds.Size.X, bounds.Size.Z) * 0.5f;
        projector.Placement.SetPose(bounds.Center + new Vector3(0f, bounds.Extents.Y, 0f), Rotations.Look(-Vector3.UnitY, lookDirection));
    }
}
