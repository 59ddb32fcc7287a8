using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A program for surfaces, found by its name.</summary>
public sealed partial class Shader : EngineObject
{
    private static readonly Dictionary<string, int> ids = [];
    private static readonly List<string> names = [];
    private static readonly Dictionary<string, Shader> shaders = [];

    /// <summary>Values that hold wherever neither the renderer nor the material has its own.</summary>
    public static ValueTable Globals { get; } = new();

    /// <summary>Keywords switched on for all materials.</summary>
    public static KeywordSet GlobalKeywords { get; } = new();

    private Shader(string name) => Name = name;

    /// <summary>The number of a value or keyword. Fetch it once: looking up the name takes longer than setting the value.</summary>
    public static int IdOf(string name)
    {
        if (ids.TryGetValue(name, out int id)) return id;
        ids[name] = id = names.Count;
        names.Add(name);
        return id;
    }

    public static string NameOf(int id) => names[id];

    /// <summary>The shader of this name, the same object each time.</summary>
    public static Shader Find(string name)
    {
        if (!shaders.TryGetValue(name, out var shader)) shaders[name] = shader = new Shader(name);
        return shader;
    }
}
