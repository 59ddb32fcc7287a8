using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Stands in for a phone's vibration: on a desktop that poses as a phone, the log shows when it would vibrate.
/// </summary>
public sealed class MobileVibration : IVibration
{
    public void Vibrate() => EngineLog.Note("The device vibrates.");
}
