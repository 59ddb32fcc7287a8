using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Songs in their order. A <see cref="PlaylistPlayer"/> plays them.</summary>
public sealed class Playlist(string name, IReadOnlyList<Song> songs)
{
    public string Name => name;
    public IReadOnlyList<Song> Songs => songs;
}
