/*
 * Keeps the ids of the shader switches that are on, each at most once, and counts changes so that
 * a material can tell when the programs it has kept are out of date.
 */
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>The switches of a shader that are on.</summary>
public sealed class KeywordSet
{
    private readonly List<int> on = [];

    /// <summary>Increases with each change.</summary>
    internal int Version { get; private set; }

    public bool IsOn(string keyword) => IsOn(Shader.IdOf(keyword));

    public bool IsOn(int keyword) => on.Contains(keyword);

    public void Set(string keyword, bool isOn) => Set(Shader.IdOf(keyword), isOn);

    public void Set(int keyword, bool isOn)
    {
        // Returning early keeps ids unique and Version still, so repeating a setting costs no
        // rebuild.
        if (on.Contains(keyword) == isOn)
            return;
        if (isOn)
            on.Add(keyword);
        else
            on.Remove(keyword);
        Version++;
    }

    internal void CopyFrom(KeywordSet other)
    {
        on.Clear();
        on.AddRange(other.on);
        Version++;
    }
}
