namespace JUXFramework;

public interface IVibration
{
    /// <summary>Vibrates once, briefly.</summary>
    void Vibrate();
}
