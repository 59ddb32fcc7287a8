using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// Applies the player's quality settings to the engine and the loaded scenes. Cameras, trucks and effects read theirs
/// by themselves.
/// </summary>
public static class EngineQuality
{
    private const float FewestLines = 320f;

    private static readonly string[] terrainKeywords =
    [
        "TERRAIN_QUALITY_LOW",
        "TERRAIN_QUALITY_MEDIUM",
        "TERRAIN_QUALITY_HIGH",
    ]; // by TerrainQuality

    static EngineQuality() =>
        ShutDown.Add(() =>
        {
            StartPreset = null;
            SetsWindowAtStart = false;
            foreach (string keyword in terrainKeywords)
                Shader.GlobalKeywords.Set(keyword, false);
        });

    /// <summary>The preset that replaces the saved one whenever saves are opened.</summary>
    public static QualityPreset? StartPreset { get; set; }

    /// <summary>
    /// Whether the settings set the window at the start. In a run that shows none, or with a size on the command line,
    /// it stays as it was opened until the player changes it.
    /// </summary>
    public static bool SetsWindowAtStart { get; set; }

    /// <summary>The player's settings, or null where the game runs without saves.</summary>
    internal static QualitySettings? Saved =>
        Context.Current.IsActivated<IDatabase>() ? Context.Current.Get<IDatabase>().QualitySettings : null;

    /// <param name="old">
    /// The settings that the engine has now. Only what differs from them is set, or everything if this is null.
    /// </param>
    internal static void Apply(QualitySettings? old, QualitySettings now)
    {
        if (old is null ? SetsWindowAtStart : Differs(s => (s.ScreenResolution, s.FullScreen)))
            ApplyWindow(now);
        if (Differs(s => s.RenderScale))
            Quality.RenderScale = Numbers.Lerp(
                FewestLines / DeviceInfo.NativeMode.Height,
                1f,
                Math.Clamp(now.RenderScale, 0f, 1f)
            );
        if (Differs(s => s.TargetRefreshRate))
            EngineLoop.FrameCap = now.TargetRefreshRate;
        if (Differs(s => s.TextureResolution))
            Texture.DroppedMipLevels = now.TextureResolution switch
            {
                TextureResolution.Full => 0,
                TextureResolution.Half => 1,
                _ => 2,
            };
        if (Differs(s => s.TreeDensity))
            foreach (var trees in SceneObject.FindAll<TreeManager>())
                trees.SetDensity(now.TreeDensity);
        if (Differs(s => s.DisplayDriver))
            foreach (var truck in SceneObject.FindAll<VehicleTruck>())
                truck.EnableDriver(now.DisplayDriver);
        if (Differs(s => s.GrassDensity))
            ApplyGrass(now.GrassDensity);
        if (Differs(s => s.AntiAliasing))
            Quality.Samples = (int)now.AntiAliasing;
        if (Differs(s => s.RealtimeReflectionProbes))
            Quality.RefreshesReflection = now.RealtimeReflectionProbes;
        if (Differs(s => s.TerrainQuality))
            ApplyTerrain(now.TerrainQuality);
        if (Differs(s => (s.ShadowType, s.ShadowQuality)))
            Context.Current.Get<Shadows>().OnQualitySettingsChanged(now);
        if (Differs(s => s.FogQuality))
            Quality.Haze = now.FogQuality switch
            {
                FogQuality.Off => 0f,
                FogQuality.Medium => 0.5f,
                _ => 1f,
            };
        ApplyShaders(now.ShaderQuality);

        bool Differs<T>(Func<QualitySettings, T> value) =>
            old is null || !EqualityComparer<T>.Default.Equals(value(old), value(now));
    }

    /// <summary>
    /// Whether the change makes all surfaces use other shaders. A mode that stays in its scene must then have them made
    /// behind a loading screen, or the next frame would halt the game.
    /// </summary>
    internal static bool TakesOtherShaders(QualitySettings old, QualitySettings now) =>
        EngineLoop.HasWindow && ShadersOf(old) != ShadersOf(now);

    private static (ShaderQuality, ShadowsType, bool, int, bool) ShadersOf(QualitySettings settings)
    {
        ShaderQuality surfaces = settings.ShaderQuality;
        bool hasHardSun =
            surfaces > ShaderQuality.Low
            && settings is { ShadowType: ShadowsType.Realtime, ShadowQuality: ShadowsQuality.Low };
        int ground = Math.Min((int)settings.TerrainQuality, (int)surfaces); // the ground is never finer than other surfaces
        bool hasHaze = settings.FogQuality != FogQuality.Off || Surroundings.HazeIsWeather;
        return (surfaces, settings.ShadowType, hasHardSun, ground, hasHaze);
    }

    private static void ApplyWindow(QualitySettings settings)
    {
        var size = settings.ScreenResolution;
        var native = DeviceInfo.NativeMode;
        // A save may come from a machine with another display.
        bool fits = size.width > 0 && size.height > 0 && size.width <= native.Width && size.height <= native.Height;
        bool isNative = !fits || (size.width, size.height) == (native.Width, native.Height);
        Window.FullScreenMode = isNative ? null : new DisplayMode(size.width, size.height, size.refreshRate);
        Window.FullScreen = settings.FullScreen;
        if (settings.FullScreen)
            return;
        if (isNative)
            Window.FillDesktop(); // the player has chosen no size
        else
            Window.SetSize(size.width, size.height);
    }

    private static void ApplyGrass(GrassDensity density)
    {
        Quality.VegetationDistance = density switch
        {
            GrassDensity.None or GrassDensity.Low => 18f,
            GrassDensity.Medium => 60f,
            _ => 0f,
        };
        foreach (var grass in SceneObject.FindAll<GrassManager>())
            grass.SetDensity(density);
    }

    private static void ApplyTerrain(TerrainQuality quality)
    {
        if (!Enum.IsDefined(quality))
            return;
        for (int i = 0; i < terrainKeywords.Length; i++)
            Shader.GlobalKeywords.Set(terrainKeywords[i], i == (int)quality);
    }

    // All of this is set on the engine and not on a scene, so it also holds for scenes that are loaded later.
    private static void ApplyShaders(ShaderQuality quality)
    {
        Quality.ReflectsPlace = quality > ShaderQuality.Medium;
        if (!Enum.IsDefined(quality))
            return;
        int level = 250 * ((int)quality + 1);
        if (Quality.ShaderLevel != level)
            Quality.ShaderLevel = level;
        Quality.Effects = quality > ShaderQuality.Low;
        Quality.SmallestShare = quality switch
        {
            ShaderQuality.Low => 0.02f,
            ShaderQuality.Medium => 0.004f,
            _ => 0f,
        };
        LevelGroup.FinestLevel = quality == ShaderQuality.Low ? 1 : 0;
    }
}
