namespace EngineLayer;

/// <summary>Everything about a shader except its source: how it is drawn, and its switches.</summary>
internal sealed record ShaderDefinition(string File)
{
    public CullMode Cull { get; init; } = CullMode.Back;
    public BlendMode Blend { get; init; }
    public bool TestsDepth { get; init; } = true;
    public bool WritesDepth { get; init; } = true;
    public bool CastsShadows { get; init; } = true;

    /// <summary>
    /// The lowest quality step at which the surface casts shadows. Meshes with very many vertices don't on slower
    /// machines.
    /// </summary>
    public int LeastStepForShadows { get; init; }

    public bool IsGround { get; init; }

    /// <summary>Whether the surface is level and mirrors what stands on it.</summary>
    public bool IsWater { get; init; }

    /// <summary>Whether the surface moves by itself, like water, birds or a cheering crowd.</summary>
    public bool FollowsTime { get; init; }

    /// <summary>
    /// Whether the surface moves in the wind. At the lowest quality it rests if nothing else moves, for a smooth, sharp
    /// picture.
    /// </summary>
    public bool IsLeaves { get; init; }

    /// <summary>Whether back sides only show through small holes. The lowest quality leaves them out.</summary>
    public bool IsClosed { get; init; }

    /// <summary>The queue of materials that don't set their own.</summary>
    public int Queue { get; init; } = 2000;

    /// <summary>Cameras with a replacement shader can pick surfaces by this.</summary>
    public string RenderType { get; init; } = "Opaque";

    /// <summary>Fixed switches that tell apart shaders of one source.</summary>
    public string[] Defines { get; init; } = [];

    /// <summary>Switches that materials turn on and off.</summary>
    public string[] Keywords { get; init; } = [];

    /// <summary>
    /// Switches that change while the surface is in view. One program handles them all, since making a new one would
    /// stall the picture. It reads them from "choices", one bit each.
    /// </summary>
    public string[] Choices { get; init; } = [];

    /// <summary>
    /// Flags of <see cref="ShaderFeatures"/> for textures that it reads even if the material has none.
    /// </summary>
    public int Textures { get; init; }

    /// <summary>Pulls surfaces that lie upon others towards the camera, so that they don't flicker.</summary>
    public float DepthOffset { get; init; }

    /// <summary>Whether "_Outline" above 0 draws a rim around the thing.</summary>
    public bool HasOutline { get; init; }

    /// <summary>The vertex colour of meshes that have none.</summary>
    public System.Numerics.Vector4 MissingColor { get; init; } = System.Numerics.Vector4.One;

    /// <summary>Whether its surfaces are also shown in <see cref="UiModels"/>.</summary>
    public bool IsForModels { get; init; }

    /// <summary>The shader that a surface may change to in the middle of a run.</summary>
    public string? Later { get; init; }

    /// <summary>
    /// Whether the surface is paint, unlike glass and chrome in the same mesh, whose texture coordinates refer to other
    /// pictures.
    /// </summary>
    public bool TakesDecals { get; init; }
}
