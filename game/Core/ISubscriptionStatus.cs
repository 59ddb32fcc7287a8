namespace FOZ;

/// <summary>The one thing that remote config must know of the player. Bound in the container for each request, like the profile.</summary>
public interface ISubscriptionStatus
{
    bool IsSubbed { get; }
}
