using System.Collections.Generic;

namespace JUXFramework.Analytics;

/// <summary>An event in the game, with its parameters by name.</summary>
public abstract class Analytic(string name) : Dictionary<string, object?>
{
    public string Name => name;
}
