/*
 * Fulfils IAudio without playing anything, so that callers need no check for missing sound. It
 * holds no state: setters discard their value, getters return constants, and the play, mute and
 * pause calls have empty bodies. CreateAudio is the exception, as it adds a real component to the
 * scene.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Silence, for programs that need no sound.</summary>
public class NoAudio : IAudio
{
    public float MusicVolume
    {
        get => 0f;
        set { }
    }
    public float SfxVolume
    {
        get => 0f;
        set { }
    }
    public bool IsMuted
    {
        get => false;
        set { }
    }
    public bool IsMusicHeldBack
    {
        get => false;
        set { }
    }
    public bool isPlaying => false;

    /// <summary>
    /// Handlers are dropped rather than stored, so neither event is raised and a subscriber is not
    /// kept alive by this object.
    /// </summary>
    public event Action<AudioTrack, PreviousTrackInfo>? TrackChanged
    {
        add { }
        remove { }
    }
    public event Action<bool>? PausePlayEvent
    {
        add { }
        remove { }
    }

    public string GetCurrentTrackName() => "";

    public AudioTrack? GetCurrentTrack() => null;

    public void PlayFirstTrack() { }

    public void PlayTrack(string name) { }

    public void PlayTrack(string name, string playListName) { }

    public void PlayNextTrack() { }

    public void PlayNextTrack(string playListName) { }

    public void PlayPreviousTrack() { }

    public void PlayPreviousTrack(string playListName) { }

    public void PlayRandomTrack() { }

    public void PlayRandomTrack(string playListName) { }

    public void PlayRandomFavouriteTrack() { }

    /// <summary>
    /// The task is already complete, so code that awaits the end of the sound goes on at once.
    /// </summary>
    public Task PlayOneShotAsync(string name) => Task.CompletedTask;

    public void PlayOneShot(string name) { }

    public void PlayOneShot(string name, float delay) { }

    public void MuteOneShot(string name) { }

    public void PlayOneShotAtLocation(string name, Vector3 location) { }

    public void PlayOneShotAtLocation(string name, Vector3 location, float volume) { }

    public void Pause() { }

    public bool Unpause() => false;

    /// <summary>
    /// Callers go on to use the source they get, so a component is added to the parent's object on
    /// each call, while the sound data and group are ignored.
    /// </summary>
    public virtual SoundSource CreateAudio(SoundData audio, MixerGroup Group, Placement parent) =>
        parent.SceneObject.AddComponent<SoundSource>();

    public void OnAudioOptionsChanged(IAudioSettings newSettings) { }
}
