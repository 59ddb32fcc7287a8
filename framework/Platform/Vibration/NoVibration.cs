/*
 * Ignores each request, so VibrationController needs no null check on other devices.
 */
namespace JUXFramework;

public sealed class NoVibration : IVibration
{
    public void Vibrate() { }
}
