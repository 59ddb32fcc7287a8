/*
 * Shows the song and the play state that OptionsAudioMenu passes in. It holds no state beyond its
 * parts, which OptionsAudioTemplate fills.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The music player on the audio page.</summary>
public class OptionsMenuTrackSelection : Component
{
    public UiText trackText = null!,
        artistText = null!,
        albumText = null!;
    public UiImage albumArt = null!;
    public UiButton pausePlayButton = null!,
        nextTrackButton = null!,
        prevTrackButton = null!;
    public UiImage playButtonImage = null!,
        stopButtonImage = null!;

    /// <param name="track">Null before the first song.</param>
    public void SetTrack(AudioTrack? track)
    {
        // Without a song the image is switched off, so a sprite left from an earlier one isn't
        // seen, and the texts below become empty.
        albumArt.Enabled = track is not null;
        if (track is not null)
            albumArt.Sprite = track.LoadAlbumArt();
        trackText.Text = track?.TrackName ?? "";
        artistText.Text = track?.ArtistName ?? "";
        albumText.Text = track?.AlbumName ?? "";
    }

    public void SetPausePlayState(bool playing)
    {
        stopButtonImage.SceneObject.SetActive(playing);
        playButtonImage.SceneObject.SetActive(!playing);
        // The button's target must follow the visible icon, or its state would show on the hidden
        // one.
        pausePlayButton.TargetGraphic = playing ? stopButtonImage : playButtonImage;
    }
}
