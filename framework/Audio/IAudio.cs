using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>All music and sound effects of the game. Operations without a playlist use the default one.</summary>
public interface IAudio : IAudioSettings
{
    /// <summary>The name of the current track, or empty if no music has been started yet.</summary>
    string GetCurrentTrackName();
    AudioTrack? GetCurrentTrack();

    void PlayFirstTrack();

    /// <summary>Plays a track. If it is already playing, it carries on.</summary>
    void PlayTrack(string name);
    void PlayTrack(string name, string playListName);

    /// <summary>Plays the next song. A playlist other than the current one starts with its first song.</summary>
    void PlayNextTrack();
    void PlayNextTrack(string playListName);

    /// <summary>
    /// Plays the previous song of the current playlist, whichever playlist is asked for. Before the first song comes
    /// the last.
    /// </summary>
    void PlayPreviousTrack();
    void PlayPreviousTrack(string playListName);

    void PlayRandomTrack();
    void PlayRandomTrack(string playListName);
    void PlayRandomFavouriteTrack();

    /// <summary>Plays a sound and completes when it has ended.</summary>
    Task PlayOneShotAsync(string name);
    void PlayOneShot(string name);
    void PlayOneShot(string name, float delay);

    /// <summary>Stops every playing instance of a sound.</summary>
    void MuteOneShot(string name);
    void PlayOneShotAtLocation(string name, Vector3 location);
    void PlayOneShotAtLocation(string name, Vector3 location, float volume);

    void Pause();

    /// <returns>Whether music that was paused goes on.</returns>
    bool Unpause();
    bool isPlaying { get; }

    /// <summary>
    /// Whether the music is turned down so that the player can hear what matters, such as the engine.
    /// </summary>
    bool IsMusicHeldBack { get; set; }

    /// <summary>Adds a sound source to the parent's scene object.</summary>
    SoundSource CreateAudio(SoundData audio, MixerGroup Group, Placement parent);

    void OnAudioOptionsChanged(IAudioSettings newSettings);

    /// <summary>Raised with the track that plays now and the one before it.</summary>
    event Action<AudioTrack, PreviousTrackInfo>? TrackChanged;

    /// <summary>Raised when the music is paused or resumed, with whether it plays now.</summary>
    event Action<bool>? PausePlayEvent;
}
