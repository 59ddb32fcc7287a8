/*
 * Destroys a ping group, and does nothing when it is null.
 */
namespace FOZ;

public static class PingGroupExtensions
{
    public static void SafeDestroy(this PingGroup? group) => group?.Destroy();
}
