/*
 * Runs the one-time teardown of plain objects and rejects null or a repeated call.
 */
using System;

namespace JUXFramework;

public static class IDestroyableExtensions
{
    /// <summary>Destroys the object, which can be done only once.</summary>
    public static void Destroy(this IDestroyable? target)
    {
        if (target is null)
            throw new Exception("IDestroyable is null");
        if (target.IsDestroyed)
            throw new Exception($"IDestroyable {target.GetType().FullName} has already been destroyed");
        // Set first, so a Destroy call from within OnDestroyed throws instead of recursing.
        target.IsDestroyed = true;
        target.OnDestroyed();
    }
}
