namespace JUXFramework;

/// <summary>Passes vibrations on if the player wants them and the device can vibrate: phones and tablets.</summary>
public class VibrationController(bool enabled) : IVibration
{
    private readonly IVibration platformVibration = Platform.Current.IsMobile
        ? new MobileVibration()
        : new NoVibration();
    private bool isEnabled = enabled;

    public void SetEnabled(bool enabled) => isEnabled = enabled;

    public virtual void Vibrate()
    {
        if (isEnabled)
            platformVibration.Vibrate();
    }
}
