namespace JUXFramework;

/// <summary>Push notifications. No service sends any to the desktop.</summary>
public sealed class Notifications : INotificationsRawListener
{
    public bool IsAvailable => false;

    public void OnNotificationReceived(string payload) => Bug.Breadcrumb("Notification received", "payload", payload);
}
