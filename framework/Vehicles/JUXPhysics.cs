using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class JUXPhysics
{
    /// <summary>
    /// Casts a ray and, after each miss, moves its start further back and casts it again: by 1 length of the direction,
    /// then by 2 more, then by 3 more, and so on. This also finds the ground from below.
    /// </summary>
    /// <param name="interval">Has no effect.</param>
    public static bool RaycastStepped(
        Vector3 origin,
        Vector3 direction,
        out RayHit hitInfo,
        float maxDistance,
        int layerMask,
        float interval,
        int iterations
    )
    {
        int step = 0;
        while (!PhysicsWorld.Raycast(new Ray(origin, direction), maxDistance, out hitInfo, layerMask))
        {
            if (++step >= iterations)
                return false;
            origin -= direction * step;
        }
        return true;
    }
}
