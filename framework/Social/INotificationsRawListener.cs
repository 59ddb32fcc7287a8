namespace JUXFramework;

/// <summary>Takes the push notices that a platform delivers.</summary>
public interface INotificationsRawListener
{
    bool IsAvailable { get; }

    void OnNotificationReceived(string payload);
}
