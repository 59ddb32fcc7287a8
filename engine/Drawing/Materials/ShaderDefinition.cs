namespace EngineLayer;

/// <summary>What belongs to a shader beside its source: how it meets the picture, and its switches.</summary>
internal sealed record ShaderDefinition(string File)
{
    public CullMode Cull { get; init; } = CullMode.Back;
    public BlendMode Blend { get; init; }
    public bool TestsDepth { get; init; } = true;
    public bool WritesDepth { get; init; } = true;
    public bool CastsShadows { get; init; } = true;

    /// <summary>Of <see cref="Quality"/>: what consists of very many corners throws none on weaker machines.</summary>
    public int LeastStepForShadows { get; init; }

    public bool IsGround { get; init; }

    /// <summary>Lies level, and mirrors what stands on it.</summary>
    public bool IsWater { get; init; }

    /// <summary>It moves by itself: water, birds, a cheering crowd.</summary>
    public bool FollowsTime { get; init; }

    /// <summary>It moves in the wind, which drops at plain settings where nothing else moves: the picture gets smooth and sharp instead.</summary>
    public bool IsLeaves { get; init; }

    /// <summary>Back sides only show through small holes, and plain settings do without them.</summary>
    public bool IsClosed { get; init; }

    /// <summary>When materials don't say otherwise.</summary>
    public int Queue { get; init; } = 2000;

    /// <summary>Cameras with a replacement shader can pick surfaces by this.</summary>
    public string RenderType { get; init; } = "Opaque";

    /// <summary>Fixed switches that tell apart shaders of one source.</summary>
    public string[] Defines { get; init; } = [];

    /// <summary>Switches that materials turn on and off.</summary>
    public string[] Keywords { get; init; } = [];

    /// <summary>
    /// The same for switches that are turned while somebody looks: one program knows them all, where a new one would halt the picture.
    /// It finds them in "choices", a bit each.
    /// </summary>
    public string[] Choices { get; init; } = [];

    /// <summary>Of <see cref="ShaderFeatures"/>: textures that it reads also from materials without them.</summary>
    public int Textures { get; init; }

    /// <summary>Pulls surfaces that lie upon others towards the camera, so that they don't flicker.</summary>
    public float DepthOffset { get; init; }

    /// <summary>Whether "_Outline" above 0 draws a rim around the thing.</summary>
    public bool HasOutline { get; init; }

    /// <summary>What a mesh without colours reads.</summary>
    public System.Numerics.Vector4 MissingColor { get; init; } = System.Numerics.Vector4.One;

    /// <summary>What it covers is shown in <see cref="UiModels"/> too.</summary>
    public bool IsForModels { get; init; }

    /// <summary>The shader that a surface may get in the middle of a run.</summary>
    public string? Later { get; init; }

    /// <summary>Paint, as against the glass and chrome in the same mesh, whose texture coordinates lie in other pictures.</summary>
    public bool TakesDecals { get; init; }
}
