namespace FOZ;

/// <summary>
/// The one thing that remote config must know of the player. The container looks it up for each request, like the
/// profile.
/// </summary>
public interface ISubscriptionStatus
{
    bool IsSubbed { get; }
}
