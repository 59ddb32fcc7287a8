using System;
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

    /// <summary>
    /// Picks each song from the half of them that was not heard for longest, so that none comes back soon.
    /// </summary>
    internal void Shuffle(SeededRandom random)
    {
        List<Song> waiting = [.. songs];
        int choices = (songs.Count + 1) / 2;
        for (int i = 0; i < songs.Count; i++)
        {
            int chosen = random.Next(0, Math.Min(choices, waiting.Count));
            songs[i] = waiting[chosen];
            waiting.RemoveAt(chosen);
        }
    }
}
