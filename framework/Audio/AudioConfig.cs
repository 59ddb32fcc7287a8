using EngineLayer;

namespace JUXFramework;

/// <summary>Which music plays when nothing else is asked for.</summary>
public sealed class AudioConfig : DataAsset
{
    [Stored] public string defaultPlaylist = "";
    [Stored] public string firstTrack = "";
}
