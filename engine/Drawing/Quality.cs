using System;

namespace EngineLayer;

/// <summary>How much the picture may cost. Everything here can be changed while the game runs.</summary>
public static class Quality
{
    private static int shaderLevel = 1000,
        shadowMapSize = 2048;
    private static float renderScale = 1f;

    /// <summary>250, 500, 750 or 1000: from plain surfaces without effects to all that the game can draw.</summary>
    public static int ShaderLevel
    {
        get => shaderLevel;
        set
        {
            if (value is not (250 or 500 or 750 or 1000))
                throw new ArgumentOutOfRangeException(
                    nameof(value),
                    value,
                    "The shader level must be 250, 500, 750 or 1000."
                );
            shaderLevel = value;
            Texture.RenewSettings();
        }
    }

    public static ShadowKind Shadows { get; set; } = ShadowKind.Soft;

    /// <summary>How far from the camera things still cast shadows, in metres.</summary>
    public static float ShadowDistance { get; set; } = 120f;

    /// <summary>Pixels along a side of the sun's shadow map: 512, 1024, 2048 or 4096.</summary>
    public static int ShadowMapSize
    {
        get => shadowMapSize;
        set => shadowMapSize = Math.Clamp(value, 512, 4096);
    }

    /// <summary>Draws the world smaller or larger than the window, 0.25 to 2. Screens stay sharp.</summary>
    public static float RenderScale
    {
        get => renderScale;
        set
        {
            renderScale = Numbers.Clamp(value, 0.25f, 2f);
            Texture.RenewSettings();
        }
    }

    /// <summary>0 leaves edges as they are; 2 smooths them.</summary>
    public static int Samples { get; set; } = 2;

    /// <summary>
    /// Whether cameras apply the effects of their volumes. Without them the picture is finished in one pass.
    /// </summary>
    public static bool Effects { get; set; } = true;

    /// <summary>The share of a place's haze that is drawn, from 0 to 1.</summary>
    public static float Haze { get; set; } = 1f;

    /// <summary>Whether reflections show the place, or only its sky.</summary>
    public static bool ReflectsPlace { get; set; } = true;

    /// <summary>Whether reflections are redrawn all the time, a sixth in each frame.</summary>
    public static bool RefreshesReflection { get; set; }

    /// <summary>The share of the picture's height below which things are left out.</summary>
    public static float SmallestShare { get; set; }

    /// <summary>How far grass, flowers and pebbles are seen, in metres; 0 for as far as the camera sees.</summary>
    public static float VegetationDistance { get; set; }

    /// <summary>The level that suits this machine: the lowest if the processor has to do the drawing.</summary>
    public static QualityLevel Suggested => GraphicsDevice.IsSoftware ? QualityLevel.Low : QualityLevel.High;

    /// <summary>The shader level as shaders count it, 0..3.</summary>
    internal static int Step => shaderLevel / 250 - 1;

    /// <summary>Sets everything at once; single values can be changed afterwards.</summary>
    public static void Use(QualityLevel level) =>
        Use(
            level switch
            {
                QualityLevel.Low => new Preset
                {
                    FinestLevel = 1,
                    ShaderLevel = 250,
                    Shadows = ShadowKind.Hard,
                    ShadowMapSize = 512,
                    ShadowDistance = 30f,
                    RenderScale = 0.6f,
                    SmallestShare = 0.02f,
                    VegetationDistance = 18f,
                },
                QualityLevel.Medium => new Preset
                {
                    ShaderLevel = 500,
                    ShadowMapSize = 1024,
                    ShadowDistance = 80f,
                    Effects = true,
                    ReflectsPlace = true,
                    SmallestShare = 0.004f,
                    VegetationDistance = 60f,
                },
                QualityLevel.High => new Preset
                {
                    ShadowMapSize = 2048,
                    ShadowDistance = 120f,
                    Samples = 2,
                    Effects = true,
                    ReflectsPlace = true,
                },
                QualityLevel.Ultra => new Preset
                {
                    ShadowMapSize = 4096,
                    ShadowDistance = 160f,
                    Samples = 2,
                    Effects = true,
                    ReflectsPlace = true,
                    RefreshesReflection = true,
                },
                _ => throw new ArgumentOutOfRangeException(nameof(level), level, "There is no such quality level."),
            }
        );

    /// <summary>Sets everything to what it is at first.</summary>
    internal static void Reset()
    {
        Use(QualityLevel.High);
        Haze = 1f;
        Texture.DroppedMipLevels = 0;
    }

    private static void Use(Preset preset)
    {
        LevelGroup.FinestLevel = preset.FinestLevel;
        ShaderLevel = preset.ShaderLevel;
        Shadows = preset.Shadows;
        ShadowMapSize = preset.ShadowMapSize;
        ShadowDistance = preset.ShadowDistance;
        RenderScale = preset.RenderScale;
        Samples = preset.Samples;
        Effects = preset.Effects;
        ReflectsPlace = preset.ReflectsPlace;
        RefreshesReflection = preset.RefreshesReflection;
        SmallestShare = preset.SmallestShare;
        VegetationDistance = preset.VegetationDistance;
    }

    /// <summary>The values of one level, named as the properties above.</summary>
    private sealed record Preset
    {
        public int FinestLevel { get; init; }
        public int ShaderLevel { get; init; } = 1000;
        public ShadowKind Shadows { get; init; } = ShadowKind.Soft;
        public int ShadowMapSize { get; init; }
        public float ShadowDistance { get; init; }
        public float RenderScale { get; init; } = 1f;
        public int Samples { get; init; }
        public bool Effects { get; init; }
        public bool ReflectsPlace { get; init; }
        public bool RefreshesReflection { get; init; }
        public float SmallestShare { get; init; }
        public float VegetationDistance { get; init; }
    }
}
