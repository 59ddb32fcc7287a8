using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>All music and sound effects of the game. Operations without a playlist use the default one.</summary>
public interface IAudio : IAudioSettings
{
    /// <summary>Empty when no music was called up yet.</summary>
    string GetCurrentTrackName();
    AudioTrack? GetCurrentTrack();

    void PlayFirstTrack();

    /// <summary>Goes on with a track that is already playing.</summary>
    void PlayTrack(string name);
    void PlayTrack(string name, string playListName);

    /// <summary>Another playlist than the present one begins with its first song.</summary>
    void PlayNextTrack();
    void PlayNextTrack(string playListName);

    /// <summary>Stays in the present playlist, whatever is asked for; the last song comes before the first.</summary>
    void PlayPreviousTrack();
    void PlayPreviousTrack(string playListName);

    void PlayRandomTrack();
    void PlayRandomTrack(string playListName);
    void PlayRandomFavouriteTrack();

    /// <summary>Ends when the sound has.</summary>
    Task PlayOneShotAsync(string name);
    void PlayOneShot(string name);
    void PlayOneShot(string name, float delay);

    /// <summary>Stops all that is playing of a sound.</summary>
    void MuteOneShot(string name);
    void PlayOneShotAtLocation(string name, Vector3 location);
    void PlayOneShotAtLocation(string name, Vector3 location, float volume);

    void Pause();

    /// <returns>Whether music that was paused goes on.</returns>
    bool Unpause();
    bool isPlaying { get; }

    /// <summary>Whether music leaves room for what the player has to hear, such as his engine.</summary>
    bool IsMusicHeldBack { get; set; }

    /// <summary>Adds a source to the object of a placement.</summary>
    SoundSource CreateAudio(SoundData audio, MixerGroup Group, Placement parent);

    void OnAudioOptionsChanged(IAudioSettings newSettings);

    /// <summary>The track that plays now, and the one before it.</summary>
    event Action<AudioTrack, PreviousTrackInfo>? TrackChanged;

    /// <summary>Whether music plays now.</summary>
    event Action<bool>? PausePlayEvent;
}
