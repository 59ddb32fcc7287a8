/*
 * Hands TrackChanged subscribers a name and a play time, fixed at construction.
 */
namespace JUXFramework;

public sealed class PreviousTrackInfo(string name, float secondsPlayed)
{
    public string Name => name;
    public float SecondsPlayed => secondsPlayed;
}
