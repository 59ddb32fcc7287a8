namespace JUXFramework;

/// <summary>Receives the push notifications that a platform delivers.</summary>
public interface INotificationsRawListener
{
    bool IsAvailable { get; }

    void OnNotificationReceived(string payload);
}
