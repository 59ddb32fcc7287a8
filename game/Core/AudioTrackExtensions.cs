using System.IO;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public static class AudioTrackExtensions
{
    private const string ArtForAll = "Art_Missing";

    /// <summary>Loads the picture of a song's album, or a common one where it has none.</summary>
    public static Sprite LoadAlbumArt(this AudioTrack track)
    {
        var art = Load(track.AlbumArtSource);
        if (art == null)
        {
            EngineLog.Error($"There is no album art \"{track.AlbumArtSource}\".");
            art = Load(ArtForAll) ?? throw new FileNotFoundException($"There is no album art \"{ArtForAll}\" either.");
        }
        return new Sprite(art.Name, art, new Rect(0f, 0f, art.Width, art.Height));
    }

    private static Texture? Load(string name) => Assets.LoadAsset<Texture>(GameAssetBundles.AlbumArt, name);
}
