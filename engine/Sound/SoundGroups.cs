using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// All sound effects that can be played by name. A missing one is logged, and counts as ended at once.
/// </summary>
public static class SoundGroups
{
    private static readonly Dictionary<string, SoundGroup> groups = [];

    /// <summary>Registers a group, in place of any other of the same name.</summary>
    public static void Register(SoundGroup group) => groups[group.Name] = group;

    public static bool Has(string name) => groups.ContainsKey(name);

    /// <summary>Plays a sound that is the same everywhere.</summary>
    /// <returns>The play, which can be waited for.</returns>
    public static SoundPlay Play(string name, float volume = 1f, float delay = 0f) =>
        Find(name)?.Play(volume, delay) ?? new SoundPlay(new SoundSettings());

    /// <summary>
    /// Plays a sound, the same everywhere, that nobody waits for. It makes no garbage once as many have sounded
    /// together before.
    /// </summary>
    public static void PlayOnce(string name) => Find(name)?.PlayUnheld(null, 1f);

    /// <summary>Plays a sound at a place in the world that nobody waits for.</summary>
    public static void PlayAt(string name, Vector3 place, float volume = 1f) => Find(name)?.PlayUnheld(place, volume);

    /// <summary>Stops everything that a group plays.</summary>
    public static void Stop(string name) => Find(name)?.Stop();

    internal static void Clear() => groups.Clear();

    private static SoundGroup? Find(string name)
    {
        if (groups.TryGetValue(name, out var group))
            return group;
        EngineLog.Warning($"There is no sound \"{name}\".");
        return null;
    }
}
