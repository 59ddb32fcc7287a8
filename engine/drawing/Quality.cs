using System;

namespace EngineLayer;

/// <summary>How much the picture may cost. Everything here can be changed while the game runs.</summary>
public static class Quality
{
    private static int shaderLevel = 1000, shadowMapSize = 2048;
    private static float renderScale = 1f;

    /// <summary>250, 500, 750 or 1000: from plain surfaces without effects to all that the game can draw.</summary>
    public static int ShaderLevel
    {
        get => shaderLevel;
        set
        {
            if (value is not (250 or 500 or 750 or 1000))
                throw new ArgumentOutOfRangeException(nameof(value), value, "Shader levels are 250, 500, 750 and 1000.");
            shaderLevel = value;
            Texture.RenewSettings();
        }
    }

    public static ShadowKind Shadows { get; set; } = ShadowKind.Soft;

    /// <summary>How far from the camera things still cast shadows, in metres.</summary>
    public static float ShadowDistance { get; set; } = 120f;

    /// <summary>Pixels along a side of the sun's shadow map: 512, 1024, 2048 or 4096.</summary>
    public static int ShadowMapSize { get => shadowMapSize; set => shadowMapSize = Math.Clamp(value, 512, 4096); }

    /// <summary>Draws the world smaller or larger than the window, 0.25 to 2. Screens stay sharp.</summary>
    public static float RenderScale { get => renderScale; set => renderScale = Numbers.Clamp(value, 0.25f, 2f); }

    /// <summary>0 leaves edges as they are; 2 smooths them.</summary>
    public static int Samples { get; set; } = 2;

    public static bool Haze { get; set; } = true;

    /// <summary>Whether reflections show the place, or only its sky.</summary>
    public static bool ReflectsPlace { get; set; } = true;

    /// <summary>0..3, as shaders count it.</summary>
    internal static int Step => shaderLevel / 250 - 1;

    /// <summary>Draws reflections again all the time, a sixth in each frame.</summary>
    public static bool RefreshesReflection { get; set; }
}
