using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

public sealed partial class Shader
{
    /// <summary>All shaders of the game. Those that share a source differ by their defines.</summary>
    private static readonly Dictionary<string, ShaderDefinition> definitions = new()
    {
        ["Standard"] = new("standard.glsl"),

        ["UI/Default"] = new("ui.glsl") { TestsDepth = false, WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Queue = 3000 },
        ["Hidden/UI/Picture"] = new("ui.glsl") { TestsDepth = false, WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Defines = ["PICTURE_ALONE"] },
        ["UI/Glyph"] = new("ui-glyph.glsl") { WritesDepth = false, Cull = CullMode.None, Blend = BlendMode.Premultiplied, Queue = 3000, CastsShadows = false },

        // Steps of the picture itself.
        ["Hidden/Sky"] = new("sky.glsl") { TestsDepth = false, WritesDepth = false },
        ["Hidden/Backdrop"] = new("backdrop.glsl") { WritesDepth = false },
        ["Hidden/Develop"] = new("develop.glsl") { TestsDepth = false, WritesDepth = false, Blend = BlendMode.Premultiplied },
        ["Hidden/Copy"] = new("copy.glsl") { TestsDepth = false, WritesDepth = false },
    };

    /// <summary>Stands in for a name that doesn't exist: loud, so that somebody notices.</summary>
    private static readonly ShaderDefinition missing = new("missing.glsl");
}
