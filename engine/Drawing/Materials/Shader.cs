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

    private readonly Dictionary<long, ShaderProgram> programs = [];
    private readonly int[] keywordIds,
        choiceIds;

    private Shader(string name)
    {
        Name = name;
        Exists = definitions.TryGetValue(name, out var definition);
        Definition = definition ?? missing;
        keywordIds = System.Array.ConvertAll(Definition.Keywords, IdOf);
        choiceIds = System.Array.ConvertAll(Definition.Choices, IdOf);
    }

    /// <summary>False for a name that no shader has; its surfaces are drawn in a warning colour.</summary>
    public bool Exists { get; }

    /// <summary>The switches that its materials can turn on.</summary>
    public IReadOnlyList<string> Keywords => [.. Definition.Keywords, .. Definition.Choices];

    /// <summary>The colour it uses for a mesh without vertex colours.</summary>
    public Color MissingVertexColor => Definition.MissingColor;

    internal ShaderDefinition Definition { get; }

    /// <summary>The number of programs compiled so far. It shouldn't change during play.</summary>
    internal static int ProgramsMade => ShaderProgram.Made;

    /// <summary>
    /// The number of a value or keyword. Fetch it once: looking up the name takes longer than setting the value.
    /// </summary>
    public static int IdOf(string name)
    {
        if (ids.TryGetValue(name, out int id))
            return id;
        ids[name] = id = names.Count;
        names.Add(name);
        return id;
    }

    public static string NameOf(int id) => names[id];

    /// <summary>The shader of this name, the same object each time.</summary>
    public static Shader Find(string name)
    {
        if (shaders.TryGetValue(name, out var shader))
            return shader;
        shaders[name] = shader = new Shader(name);
        if (!shader.Exists)
            EngineLog.Warning($"There is no shader \"{name}\".");
        return shader;
    }

    /// <summary>The shaders of dust, sparks and the like, which stand in no scene but appear during play.</summary>
    internal static IEnumerable<Shader> ForParticles => Under("Game/Particles");

    /// <summary>The shaders of what lies on the ground, such as skid marks and the line to drive.</summary>
    internal static IEnumerable<Shader> ForEffects => Under("Game/Effects/");

    /// <summary>The names of all shaders there are.</summary>
    public static IEnumerable<string> Names => definitions.Keys;

    /// <summary>Which of the shader's own switches are on, one bit each.</summary>
    internal int KeywordBits(KeywordSet ofMaterial) => BitsOf(keywordIds, ofMaterial);

    /// <summary>Which of the switches that its program reads as a number are on, one bit each.</summary>
    internal int ChoiceBits(KeywordSet ofMaterial) => BitsOf(choiceIds, ofMaterial);

    /// <summary>The program for these switches, compiled when first asked for.</summary>
    internal ShaderProgram Program(int keywordBits, ShaderFeatures features)
    {
        long key = (long)keywordBits << 32 | (uint)features.Bits;
        if (programs.TryGetValue(key, out var program))
            return program;
        return programs[key] = ShaderProgram.Of(Definition, keywordBits, features);
    }

    private static int BitsOf(int[] keywords, KeywordSet ofMaterial)
    {
        int bits = 0;
        for (int i = 0; i < keywords.Length; i++)
            if (ofMaterial.IsOn(keywords[i]) || GlobalKeywords.IsOn(keywords[i]))
                bits |= 1 << i;
        return bits;
    }

    private static IEnumerable<Shader> Under(string path)
    {
        foreach (string name in definitions.Keys)
            if (name.StartsWith(path, System.StringComparison.Ordinal))
                yield return Find(name);
    }

    internal static void ForgetPrograms()
    {
        foreach (var shader in shaders.Values)
            shader.programs.Clear();
        ShaderProgram.ForgetAll();
    }
}
