using System.Collections.Generic;

namespace JUXFramework.Analytics;

/// <summary>Something that happened in the game, with its parameters by their names.</summary>
public abstract class Analytic(string name) : Dictionary<string, object?>
{
    public string Name => name;
}
