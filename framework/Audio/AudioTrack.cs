namespace JUXFramework;

/// <summary>What players read of a song. What it doesn't tell is empty.</summary>
public sealed class AudioTrack(string clipName, string trackName, string artistName, string albumName, string albumArtSource)
{
    public string ClipName => clipName;
    public string TrackName => trackName;
    public string ArtistName => artistName;
    public string AlbumName => albumName;

    /// <summary>The name of a picture.</summary>
    public string AlbumArtSource => albumArtSource;
}
