using System.Collections.Generic;

namespace JUXFramework.Analytics;

/// <summary>Something that happened in the game, with its parameters by their names.</summary>
/// <param name="version">Rises when the parameters change their meaning.</param>
public abstract class Analytic(string name, int version = 1) : Dictionary<string, object?>
{
    public string Name => name;
    public int Version => version;
}
