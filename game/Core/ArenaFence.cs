using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The fence of an arena. It goes on up, unseen, far above its boards, and there is no way back from behind it.
/// </summary>
internal static class ArenaFence
{
    public const int Layer = LayerTable.IgnoreRaycast;

    /// <summary>Whether it stands between two places. Arenas are convex, so no line within one crosses it.</summary>
    public static bool IsBetween(Vector3 place, Vector3 other) =>
        PhysicsWorld.Linecast(place + Vector3.UnitY * 2f, other + Vector3.UnitY * 2f, out _, 1 << Layer);
}
