using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

public class QualitySettingsData : Indexes.Quality, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    /// <summary>Only Custom uses the values of this record.</summary>
    [Saved]
    public QualityPreset QualityPreset { get; set; }

    /// <summary>Zero while the player has chosen none.</summary>
    [Saved]
    public Resolution ScreenResolution { get; set; }

    [Saved]
    public float RenderScale { get; set; }

    [Saved]
    public int TargetRefreshRate { get; set; }

    [Saved]
    public TextureResolution TextureResolution { get; set; }

    [Saved]
    public bool DisplayDriver { get; set; }

    [Saved]
    public float DrawDistance { get; set; }

    [Saved]
    public FogQuality FogQuality { get; set; }

    [Saved]
    public bool PostProcessingAmbientOcclusion { get; set; }

    [Saved]
    public bool PostProcessingScreenSpaceReflection { get; set; }

    [Saved]
    public bool PostProcessingEyeAdaption { get; set; }

    [Saved]
    public bool PostProcessingBloom { get; set; }

    [Saved]
    public bool PostProcessingMotionBlur { get; set; }

    [Saved]
    public bool PostProcessingDepthOfField { get; set; }

    [Saved]
    public bool PostProcessingColorGrading { get; set; }

    [Saved]
    public EffectsQuality EffectsQuality { get; set; }

    [Saved]
    public ShadowsType ShadowType { get; set; }

    [Saved]
    public ShadowsQuality ShadowQuality { get; set; }

    [Saved]
    public Antialiasing AntiAliasing { get; set; }

    [Saved]
    public bool RealtimeReflectionProbes { get; set; }

    [Saved]
    public bool FullScreen { get; set; }

    /// <summary>0 is the finest.</summary>
    [Saved]
    public int TruckLOD { get; set; }

    [Saved]
    public TreeDensity TreeDensity { get; set; }

    [Saved(since: 8)]
    public GrassDensity GrassDensity { get; set; }

    [Saved]
    public TerrainQuality TerrainQuality { get; set; }

    [Saved]
    public ShaderQuality ShaderQuality { get; set; }

    /// <summary>Sizes in pixels.</summary>
    [Saved]
    public int DecalResolution { get; set; }

    [Saved]
    public int TruckResolution { get; set; }

    /// <summary>Only older versions of the game use it.</summary>
    [Saved]
    public int MaxDecalCount { get; set; }

    /// <summary>The remote profile that was last written into this record.</summary>
    [Saved(since: 8)]
    public string RemoteConfigVersion { get; set; } = "None";

    /// <summary>
    /// Whether the player has chosen <see cref="ScreenResolution"/>. Earlier versions of the game, which don't store
    /// this, also saved the size of the first display there.
    /// </summary>
    [Saved(since: 14)]
    public bool IsResolutionChosen { get; set; }

    long Indexes.Quality.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    public virtual object Clone() => MemberwiseClone();

    /// <summary>The seven effects taken together.</summary>
    public enum AllPostProcessingPreset
    {
        On = 0,
        Off = 1,
        Custom = 2,
    }

    public static class Factory
    {
        /// <summary>Everything at its lowest, for profiles to build on.</summary>
        public static QualitySettingsData Default() =>
            new() { ScreenResolution = Platform.Current.DefaultResolution, RenderScale = 1f };
    }
}
