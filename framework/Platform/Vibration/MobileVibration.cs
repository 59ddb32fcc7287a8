using EngineLayer;

namespace JUXFramework;

/// <summary>Stands in for a phone's vibration: on a desktop that plays as a phone, the log tells when it would come.</summary>
public sealed class MobileVibration : IVibration
{
    public void Vibrate() => EngineLog.Note("The device vibrates.");
}
