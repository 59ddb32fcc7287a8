using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class JUXPhysics
{
    /// <summary>
    /// Casts a ray, and after each miss again from further back: 1, 2, 3 ... lengths of the direction more each time. Finds the
    /// ground also from below it.
    /// </summary>
    public static bool RaycastStepped(Vector3 origin, Vector3 direction, out RayHit hitInfo, float maxDistance, int layerMask, float interval, int iterations)
    {
        int step = 0;
        while (!PhysicsWorld.Raycast(new Ray(origin, direction), maxDistance, out hitInfo, layerMask))
        {
            if (++step >= iterations) return false;
            origin -= direction * step;
        }
        return true;
    }
}
