using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A piece of music in a playlist.</summary>
public sealed class Song(string name, SoundData clip)
{
    /// <summary>The name by which the song is asked for.</summary>
    public string Name => name;
    public SoundData Clip => clip;

    /// <summary>Title, artist and whatever else is shown; texts, numbers or yes and no.</summary>
    public IReadOnlyDictionary<string, object> Metadata { get; init; } = new Dictionary<string, object>();
}
