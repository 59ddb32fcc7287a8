using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// What the frame and the mesh ask of a program, beyond the switches of its material. Each combination is a program of
/// its own, since a software driver pays for both sides of every branch.
/// </summary>
internal readonly struct ShaderFeatures(int bits)
{
    private const int LevelMask = 3,
        ShadowShift = 2,
        ShadowMask = 3 << ShadowShift;

    /// <summary>The surface writes finished colours instead of light, and no effects follow.</summary>
    public const int WritesScreenColors = 1 << 4;
    public const int HasHaze = 1 << 5;

    /// <summary>Only the depth counts: for shadow maps.</summary>
    public const int DepthOnly = 1 << 6;
    public const int HasLamps = 1 << 7;

    // Textures that cost too much to read when the material has none.
    public const int HasBumpMap = 1 << 8,
        HasSpecMap = 1 << 9,
        HasDecal = 1 << 10,
        HasEmissionMap = 1 << 11,
        HasMainTexture = 1 << 12;

    /// <summary>
    /// The depth of what lies behind can be read, so that clouds of particles fade where they touch it.
    /// </summary>
    public const int ReadsDepth = 1 << 13;

    /// <summary>The coloured rim around a thing: the same mesh, a little larger and seen from inside.</summary>
    public const int IsOutline = 1 << 14;

    /// <summary>Trucks hide the sky from what lies under them.</summary>
    public const int HasBodyShade = 1 << 15;

    /// <summary>
    /// Some of the lamps cast shadows. If none does, the lookup is left out, as a software driver would pay for it at
    /// each lamp.
    /// </summary>
    public const int HasLampShadows = 1 << 16;

    private static readonly (int Flag, string Name)[] names =
    [
        (WritesScreenColors, "SCREEN_COLORS"),
        (HasHaze, "HAZE"),
        (DepthOnly, "DEPTH_ONLY"),
        (HasLamps, "LAMPS"),
        (HasBumpMap, "BUMP_MAP"),
        (HasSpecMap, "SPEC_MAP"),
        (HasDecal, "DECAL_MAP"),
        (HasEmissionMap, "EMISSION_MAP"),
        (HasMainTexture, "MAIN_TEXTURE"),
        (ReadsDepth, "SOFT"),
        (IsOutline, "OUTLINE"),
        (HasBodyShade, "BODY_SHADE"),
        (HasLampShadows, "LAMP_SHADOWS"),
    ];

    public int Bits { get; } = bits;

    public static ShaderFeatures For(int level, ShadowKind shadows, int flags) =>
        new(level | (int)shadows << ShadowShift | flags);

    public ShaderFeatures WithoutShadows => new(Bits & ~ShadowMask);

    public ShaderFeatures With(int flags) => new(Bits | flags);

    public void AddDefines(List<string> defines)
    {
        defines.Add($"QUALITY {Bits & LevelMask}");
        defines.Add($"SHADOWS {(Bits & ShadowMask) >> ShadowShift}");
        foreach (var (flag, name) in names)
            if ((Bits & flag) != 0)
                defines.Add(name);
    }
}
