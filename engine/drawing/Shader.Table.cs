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

        // Steps of the picture itself.
        ["Hidden/Sky"] = new("sky.glsl") { TestsDepth = false, WritesDepth = false },
        ["Hidden/Backdrop"] = new("backdrop.glsl") { WritesDepth = false },
        ["Hidden/Develop"] = new("develop.glsl") { TestsDepth = false, WritesDepth = false, Blend = BlendMode.Premultiplied },
        ["Hidden/Copy"] = new("copy.glsl") { TestsDepth = false, WritesDepth = false },
    };

    // Without vertex colours a part is clean, whole and open to the light.
    private static ShaderDefinition Car(params string[] defines) => new("car.glsl")
    {
        Defines = defines, MissingColor = new Vector4(0f, 0f, 0f, 1f), Keywords = ["SHOW_TYRE_DEFORMATION", "USE_FADE_TO_BLACK"],
    };

    /// <summary>Stands in for a name that doesn't exist: loud, so that somebody notices.</summary>
    private static readonly ShaderDefinition missing = new("missing.glsl");
}
