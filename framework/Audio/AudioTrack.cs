namespace JUXFramework;

/// <summary>The details of a song as players see them. Unknown ones are empty.</summary>
public sealed class AudioTrack(
    string clipName,
    string trackName,
    string artistName,
    string albumName,
    string albumArtSource
)
{
    public string ClipName => clipName;
    public string TrackName => trackName;
    public string ArtistName => artistName;
    public string AlbumName => albumName;

    /// <summary>The name of the picture on the album's cover.</summary>
    public string AlbumArtSource => albumArtSource;
}
