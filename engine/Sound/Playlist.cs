using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Songs in their order. A <see cref="PlaylistPlayer"/> plays them.</summary>
public sealed class Playlist(string name, IEnumerable<Song> songs)
{
    private readonly List<Song> songs = [.. songs];

    public string Name => name;
    public IReadOnlyList<Song> Songs => songs;

    /// <summary>Whether the songs come in a new order each time round.</summary>
    public bool IsShuffled { get; init; }

    /// <param name="last">Has just been played, and so won't be the first.</param>
    internal void Shuffle(SeededRandom random, Song? last)
    {
        for (int i = songs.Count - 1; i > 0; i--)
        {
            int other = random.Next(0, i + 1);
            (songs[i], songs[other]) = (songs[other], songs[i]);
        }
        if (songs[0] == last) (songs[0], songs[^1]) = (songs[^1], songs[0]);
    }
}
