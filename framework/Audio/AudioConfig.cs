using EngineLayer;

namespace JUXFramework;

/// <summary>The music that plays by default.</summary>
public sealed class AudioConfig : Config
{
    [Stored]
    public string defaultPlaylist = "";

    [Stored]
    public string firstTrack = "";
}
