using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>The buttons of the pop-up that names the song.</summary>
public class AudioTrackSelector
{
    private static IAudio Audio => Context.Current.Get<IAudio>();

    public void NextTrack() => Audio.PlayNextTrack();
    public void PreviousTrack() => Audio.PlayPreviousTrack();

    public void PausePlay()
    {
        if (Audio.isPlaying) Audio.Pause();
        else Audio.Unpause();
    }
}
