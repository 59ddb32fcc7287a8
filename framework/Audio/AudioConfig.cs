using EngineLayer;

namespace JUXFramework;

/// <summary>Which music plays when nothing else is asked for.</summary>
public sealed class AudioConfig : Config
{
    [Stored] public string defaultPlaylist = "";
    [Stored] public string firstTrack = "";
}
