namespace JUXFramework;

public interface IVibration
{
    /// <summary>Once and shortly.</summary>
    void Vibrate();
}
