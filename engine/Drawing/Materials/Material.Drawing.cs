/*
 * Chooses the shader program a material is drawn with and keeps the last one for each of two
 * slots, so that an unchanged surface costs only a few comparisons. Program first compares the
 * shader, the version counters and the device generation with what it saw last; any difference
 * recomputes the keyword and texture bits and empties both slots. It then adds the texture bits of
 * the renderer's overrides and asks the shader for a program only if the slot is empty or holds
 * other feature bits.
 */
namespace EngineLayer;

public sealed partial class Material
{
    private static readonly (int Id, int Feature)[] optionalTextures =
    [
        (Shader.IdOf("_BumpMap"), ShaderFeatures.HasBumpMap),
        (Shader.IdOf("_SpecMap"), ShaderFeatures.HasSpecMap),
        (Shader.IdOf("_Decal"), ShaderFeatures.HasDecal),
        (Shader.IdOf("_EmissionMap"), ShaderFeatures.HasEmissionMap),
        (Shader.IdOf("_MainTex"), ShaderFeatures.HasMainTexture),
    ];

    private static readonly int cullMode = Shader.IdOf("_CullMode");

    private readonly ShaderProgram?[] programs = new ShaderProgram?[2]; // for the picture and for shadow maps
    private readonly int[] programBits = new int[2];
    private Shader? shaderSeen;
    private int valuesSeen = -1,
        keywordsSeen = -1,
        globalsSeen = -1;
    private int keywordBits,
        textureBits;

    internal int QueueInUse => Queue >= 0 ? Queue : Shader.Definition.Queue;

    /// <summary>
    /// The shader's own choice unless the material sets "_CullMode": 0 draws both sides, 2 leaves out the back.
    /// </summary>
    internal CullMode CullInUse =>
        !Values.Has(cullMode)
            ? Shader.Definition.Cull
            : Values.GetFloat(cullMode) switch
            {
                0f => CullMode.None,
                1f => CullMode.Front,
                _ => CullMode.Back,
            };

    /// <summary>The program for this surface as it is now.</summary>
    internal ShaderProgram Program(ShaderFeatures features, RendererValues? overrides)
    {
        // The generation is packed above the global keywords' version: version 3 in generation 1
        // gives 1,048,579. A new generation thus drops the programs even if no keyword has
        // changed.
        int generation = GraphicsDevice.Generation;
        if (
            shaderSeen != Shader
            || valuesSeen != Values.Version
            || keywordsSeen != Keywords.Version
            || globalsSeen != Shader.GlobalKeywords.Version + (generation << 20)
        )
        {
            shaderSeen = Shader;
            valuesSeen = Values.Version;
            keywordsSeen = Keywords.Version;
            globalsSeen = Shader.GlobalKeywords.Version + (generation << 20);
            keywordBits = Shader.KeywordBits(Keywords);
            textureBits = TexturesIn(Values) | Shader.Definition.Textures;
            programs[0] = programs[1] = null;
        }

        // Overrides can differ between renderers that share this material, so their bits are added
        // for this call and never stored in textureBits.
        int textures = overrides is null ? textureBits : textureBits | TexturesIn(overrides);
        features = features.With(textures);
        int slot = (features.Bits & ShaderFeatures.DepthOnly) != 0 ? 1 : 0;
        // A slot remembers one combination of features, so calls that alternate between two ask
        // the shader each time.
        if (programs[slot] is { } known && programBits[slot] == features.Bits)
            return known;
        programBits[slot] = features.Bits;
        return programs[slot] = Shader.Program(keywordBits, features);
    }

    private static int TexturesIn(ValueTable values)
    {
        int bits = 0;
        foreach (var (id, feature) in optionalTextures)
            if (values.GetTexture(id) is not null)
                bits |= feature;
        return bits;
    }
}
