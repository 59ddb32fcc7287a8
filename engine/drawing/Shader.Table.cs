/*
 * Maps each shader name to its source file, defines and drawing state, so that one source can
 * serve several shaders. Car, Ground and Step supply what a family has in common, and entries
 * change single settings through "with". These helpers run while the table is being initialised,
 * so they must not read static fields that are initialised after it. Names are matched exactly,
 * case included, and code elsewhere asks for them as plain strings, as Renderer does for
 * "Hidden/Backdrop". A name entered twice raises no error: the later entry replaces the earlier.
 */
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

public sealed partial class Shader
{
    /// <summary>All shaders of the game. Those that share a source differ by their defines.</summary>
    private static readonly Dictionary<string, ShaderDefinition> definitions = new()
    {
        ["Standard"] = new("standard.glsl"),

        ["Game/Car/CarShader"] = Car(),
        ["Game/Car/CarShaderCullOff"] = Car("BOTH_SIDES") with { Cull = CullMode.None },
        ["Game/Car/CarShaderPaintable"] = Car("PAINTABLE"),
        ["Game/Car/CarShaderAxle"] = Car("PAINTABLE"),
        ["Game/Car/CarShaderPaintableFade"] = Car("PAINTABLE", "USE_FADE_TO_BLACK"),
        ["Game/Car/CarShaderEngineFade"] = Car("USE_FADE_TO_BLACK"),

        ["Game/Terrain/Standard 8 Channel"] = Ground(),
        ["Game/Terrain/Mobile"] = Ground(),
        ["Hidden/Game/Terrain/Convert"] = Ground("BAKE") with { TestsDepth = false, Cull = CullMode.None },

        ["UI/Default"] = new("ui.glsl") { TestsDepth = false, WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Queue = 3000 },
        ["Hidden/UI/Plain"] = new("ui.glsl") { TestsDepth = false, WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Defines = ["NO_PICTURES"] },
        ["Hidden/UI/Picture"] = new("ui.glsl") { TestsDepth = false, WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Defines = ["PICTURE_ALONE"] },
        ["UI/Glyph"] = new("ui-glyph.glsl") { WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Queue = 3000, CastsShadows = false },

        // Steps of the picture itself.
        ["Hidden/Sky"] = Step("sky.glsl"),
        ["Hidden/Backdrop"] = new("backdrop.glsl") { WritesDepth = false },
        ["Hidden/Copy"] = Step("copy.glsl"),
        ["Hidden/Lay Over"] = Step("copy.glsl") with { Blend = BlendMode.Premultiplied },
        ["Hidden/Occlusion"] = Step("occlusion.glsl"),
        ["Hidden/Occlusion Apply"] = Step("occlusion-apply.glsl") with { Blend = BlendMode.Multiply },
        ["Hidden/Screen Reflections"] = Step("screen-reflections.glsl"),
        ["Hidden/Depth Of Field"] = Step("depth-of-field.glsl"),
        ["Hidden/Motion Blur"] = Step("motion-blur.glsl"),
        ["Hidden/Bloom First"] = Step("bloom.glsl", "FIRST"),
        ["Hidden/Bloom Down"] = Step("bloom.glsl"),
        ["Hidden/Bloom Up"] = Step("bloom.glsl", "UPWARDS") with { Blend = BlendMode.Additive },
        ["Hidden/Exposure"] = Step("exposure.glsl"),
        ["Hidden/Develop"] = Step("develop.glsl") with { Blend = BlendMode.Premultiplied, Keywords = ["BLOOM", "AUTO_EXPOSURE", "GRADING"] },
    };

    // Without vertex colours a part is clean, whole and open to the light.
    private static ShaderDefinition Car(params string[] defines) => new("car.glsl")
    {
        Defines = defines, MissingColor = new Vector4(0f, 0f, 0f, 1f), Keywords = ["SHOW_TYRE_DEFORMATION", "USE_FADE_TO_BLACK"],
    };

    // A mesh without colours is packed track.
    private static ShaderDefinition Ground(params string[] defines) => new("terrain.glsl")
    {
        Defines = defines, MissingColor = new Vector4(0f, 0f, 0f, 1f),
        Keywords = ["TERRAIN_QUALITY_LOW", "TERRAIN_QUALITY_MEDIUM", "TERRAIN_QUALITY_HIGH"],
    };

    /// <summary>
    /// Settings for a pass over the whole picture: it neither tests nor writes depth, so earlier
    /// depth can't hide it and it leaves none behind. The backdrop is built without this helper
    /// because only its depth writing is switched off. Blend isn't set here, so a step that mixes
    /// with what is already there has to add it, as "Hidden/Bloom Up" does with Additive. Without
    /// extra arguments Defines is an empty array, not null. A "with" that sets Defines would
    /// replace those given here, not add to them.
    /// </summary>
    private static ShaderDefinition Step(string file, params string[] defines) =>
        new(file) { Defines = defines, TestsDepth = false, WritesDepth = false, Cull = CullMode.None };

    /// <summary>Stands in for a name that doesn't exist: loud, so that somebody notices.</summary>
    private static readonly ShaderDefinition missing = new("missing.glsl");
}
