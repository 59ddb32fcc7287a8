/*
 * Answers each quality value from one of two records: the shared one of the preset in force, or
 * the player's own, customQualityData. Preset decides which, with PresetOfRun ahead of the saved
 * choice, and Current looks the record up. Setters such as that of RenderScale write through
 * Custom, which first turns a copy of the preset into the player's own record, so the shared
 * presets stay as they are. Preset, resolution and full screen skip that step and write to the own
 * record directly. Options ties the properties to the entries of a screen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using AllPostProcessingPreset = FOZ.QualitySettingsData.AllPostProcessingPreset;

namespace FOZ;

/// <summary>
/// How the game looks: one of the presets, or the player's own values. Setting a single value takes the others over
/// from the preset and makes them the player's own.
/// </summary>
public partial class QualitySettings : ISaveable<QualitySettingsData>
{
    private const string Off = "options_off",
        Low = "options_low",
        Medium = "options_medium",
        High = "options_high",
        Full = "options_full";

    /// <summary>
    /// Changing an entry runs the property's setter, so touching a single quality value also moves
    /// the preset entry to Custom. The terrain entry shows the lower of terrain and shader quality.
    /// If the terrain is stored as 2 and the shader quality is 1, it shows 1, yet the stored 2
    /// stays and shows again once the shader quality is raised. The resolution entry looks for the
    /// current width and height among the available sizes and gets an empty Resolution if none
    /// matches.
    /// </summary>
    internal static readonly OptionList<QualitySettings> Options = new OptionList<QualitySettings>()
        .List(
            "options_quality_preset",
            s => s.Preset,
            (s, preset) => s.Preset = preset,
            _ => Enum.GetValues<QualityPreset>(),
            preset => "quality_preset_" + preset.ToString().ToLowerInvariant()
        )
        .Toggle(
            "options_fullscreen",
            s => s.FullScreen,
            (s, isOn) => s.FullScreen = isOn,
            "options_fullscreen",
            "options_windowed"
        )
        .List(
            "options_resolution",
            SizeOnThisScreen,
            (s, size) => s.ScreenResolution = size,
            _ => Platform.Current.AvailableResolutions,
            (size, place, _) => new ListItem($"{size.width}x{size.height}", place),
            s => !IsMobile && Platform.Current.AvailableResolutions.Length > 1
        )
        .List(
            "options_refreshrate",
            s => s.TargetRefreshRate,
            (s, rate) => s.TargetRefreshRate = rate,
            _ => Platform.Current.AvailableRefreshRates,
            rate => new LanguageKey("number", rate),
            _ => !IsMobile
        )
        .Slider("options_renderscale", s => s.RenderScale, (s, value) => s.RenderScale = value)
        .Toggle(
            "options_antialiasing",
            s => s.AntiAliasing == Antialiasing.On,
            (s, isOn) => s.AntiAliasing = isOn ? Antialiasing.On : Antialiasing.Off
        )
        .List(
            "options_shader_quality",
            s => s.ShaderQuality,
            (s, quality) => s.ShaderQuality = quality,
            [Low, Medium, High, "options_advanced"]
        )
        .List(
            "options_shadow_type",
            s => s.ShadowType,
            (s, type) => s.ShadowType = type,
            _ => IsMobile ? [ShadowsType.Off, ShadowsType.Hard, ShadowsType.Soft] : Enum.GetValues<ShadowsType>(),
            type => "options_" + type.ToString().ToLowerInvariant()
        )
        .List(
            "options_shadow_distance",
            s => s.ShadowQuality,
            (s, quality) => s.ShadowQuality = quality,
            [Low, Medium, High],
            s => s.ShadowType != ShadowsType.Off
        )
        .Toggle(
            "options_reflection_quality",
            s => s.RealtimeReflectionProbes,
            (s, isOn) => s.RealtimeReflectionProbes = isOn,
            High,
            Low
        )
        .List(
            "options_textures",
            s => s.TextureResolution,
            (s, share) => s.TextureResolution = share,
            ["options_quarter", "options_half", Full]
        )
        .List(
            "options_truckdetail",
            s => s.TruckLOD,
            (s, level) => s.TruckLOD = level,
            _ => [0, 1],
            level => level == 0 ? High : Low
        )
        .List(
            "options_decal_detail",
            s => s.DecalResolution,
            (s, pixels) => s.DecalResolution = pixels,
            _ => [1024, 2048, 4096],
            pixels =>
                pixels switch
                {
                    1024 => Low,
                    2048 => Medium,
                    _ => High,
                }
        )
        .Toggle("options_display_driver", s => s.DisplayDriver, (s, isOn) => s.DisplayDriver = isOn)
        .Slider("options_draw_distance", s => s.DrawDistance, (s, value) => s.DrawDistance = value, min: 0.3f)
        .List(
            "options_terrain",
            s => (TerrainQuality)Math.Min((int)s.TerrainQuality, (int)s.ShaderQuality),
            (s, quality) => s.TerrainQuality = quality,
            OfferedForGround,
            quality => "options_" + quality.ToString().ToLowerInvariant(),
            s => s.ShaderQuality > ShaderQuality.Low
        )
        .List(
            "options_trees",
            s => s.TreeDensity,
            (s, density) => s.TreeDensity = density,
            [Off, Low, Medium, High, Full]
        )
        .List(
            "options_grass",
            s => s.GrassDensity,
            (s, density) => s.GrassDensity = density,
            [Off, Low, Medium, High, Full]
        )
        .List(
            "options_fog_quality",
            s => s.FogQuality,
            (s, quality) => s.FogQuality = quality,
            _ => IsMobile ? [FogQuality.Off, FogQuality.Medium] : Enum.GetValues<FogQuality>(),
            quality =>
                quality switch
                {
                    FogQuality.Off => Off,
                    FogQuality.Medium => Medium,
                    _ => High,
                }
        )
        .List("options_effects", s => s.EffectsQuality, (s, quality) => s.EffectsQuality = quality, [Off, Low, High])
        .List(
            "options_post_processing",
            s => s.PostProcessingAll,
            (s, preset) => s.PostProcessingAll = preset,
            OfferedForAll,
            preset => "options_" + preset.ToString().ToLowerInvariant(),
            _ => !IsMobile
        )
        .Toggle("options_post_processing_bloom", s => s.PostProcessingBloom, (s, isOn) => s.PostProcessingBloom = isOn)
        .Toggle(
            "options_post_processing_ambient_occlusion",
            s => s.PostProcessingAmbientOcclusion,
            (s, isOn) => s.PostProcessingAmbientOcclusion = isOn,
            isShown: _ => !IsMobile
        )
        .Toggle(
            "options_post_processing_eye_adaption",
            s => s.PostProcessingEyeAdaption,
            (s, isOn) => s.PostProcessingEyeAdaption = isOn,
            isShown: _ => !IsMobile
        )
        .Toggle(
            "options_post_processing_screen_reflection",
            s => s.PostProcessingScreenSpaceReflection,
            (s, isOn) => s.PostProcessingScreenSpaceReflection = isOn,
            isShown: _ => !IsMobile
        )
        .Toggle(
            "options_post_processing_motion_blur",
            s => s.PostProcessingMotionBlur,
            (s, isOn) => s.PostProcessingMotionBlur = isOn
        )
        .Toggle(
            "options_post_processing_depth_of_field",
            s => s.PostProcessingDepthOfField,
            (s, isOn) => s.PostProcessingDepthOfField = isOn
        )
        .Toggle(
            "options_post_processing_color_grading",
            s => s.PostProcessingColorGrading,
            (s, isOn) => s.PostProcessingColorGrading = isOn
        );

    // Also holds the screen settings, which belong to no preset.
    private QualitySettingsData customQualityData;

    /// <summary>
    /// Works on the record it is given, not on a copy, until SelectCustomAndKeepSettings puts a new
    /// record in its place.
    /// </summary>
    protected QualitySettings(QualitySettingsData qualitySettingsData) =>
        customQualityData = qualitySettingsData ?? throw new ArgumentNullException(nameof(qualitySettingsData));

    public QualityPreset Preset
    {
        // A preset set for this run hides the saved one without overwriting it.
        get => PresetOfRun ?? customQualityData.QualityPreset;
        // An explicit choice ends the preset of the run. Without the null, the getter would go on
        // returning that one and the choice would seem to have no effect.
        set => (customQualityData.QualityPreset, PresetOfRun) = (value, null);
    }

    /// <summary>The resolution of the player's display, unless they have chosen another one.</summary>
    public Resolution ScreenResolution
    {
        // A stored width of 0 stands for "nothing chosen", and the size is then read from the
        // display at each call.
        get => customQualityData.ScreenResolution is { width: > 0 } chosen ? chosen : SizeOfDisplay;
        set
        {
            // Only width and height count, not the refresh rate. On a 1920x1080 display, choosing
            // 1280x720 stores that size and sets the flag. Choosing 1920x1080 stores an empty
            // value, so the settings follow the display if it is replaced by another. The flag
            // must be set first, because the next statement reads it.
            customQualityData.IsResolutionChosen =
                (value.width, value.height) != (SizeOfDisplay.width, SizeOfDisplay.height);
            customQualityData.ScreenResolution = customQualityData.IsResolutionChosen ? value : default;
        }
    }

    public bool FullScreen
    {
        get => customQualityData.FullScreen;
        // Writes to the own record without going through Custom, so switching to a window leaves
        // the preset selected.
        set => customQualityData.FullScreen = value;
    }

    /// <summary>
    /// The pattern for the quality values below: read from Current, write through Custom. With Low
    /// in force, setting this to 0.8 copies the Low record, changes only this value in the copy and
    /// selects Custom. Writing to Current instead would change Low for every settings object.
    /// </summary>
    public float RenderScale
    {
        get => Current.RenderScale;
        set => Custom.RenderScale = value;
    }
    /// <summary>
    /// Unlike the resolution, the rate comes from the preset, and setting it selects Custom.
    /// </summary>
    public int TargetRefreshRate
    {
        get => Current.TargetRefreshRate;
        set => Custom.TargetRefreshRate = value;
    }
    public TextureResolution TextureResolution
    {
        get => Current.TextureResolution;
        set => Custom.TextureResolution = value;
    }
    public TreeDensity TreeDensity
    {
        get => Current.TreeDensity;
        set => Custom.TreeDensity = value;
    }
    public GrassDensity GrassDensity
    {
        get => Current.GrassDensity;
        set => Custom.GrassDensity = value;
    }
    /// <summary>
    /// Returns the stored value, which may be above ShaderQuality. The limit is applied only in the
    /// options entry, so code that needs the limited value must take the lower of the two itself.
    /// </summary>
    public TerrainQuality TerrainQuality
    {
        get => Current.TerrainQuality;
        set => Custom.TerrainQuality = value;
    }
    public ShaderQuality ShaderQuality
    {
        get => Current.ShaderQuality;
        set => Custom.ShaderQuality = value;
    }
    public bool DisplayDriver
    {
        get => Current.DisplayDriver;
        set => Custom.DisplayDriver = value;
    }
    public float DrawDistance
    {
        get => Current.DrawDistance;
        set => Custom.DrawDistance = value;
    }
    public FogQuality FogQuality
    {
        get => Current.FogQuality;
        set => Custom.FogQuality = value;
    }
    public bool PostProcessingAmbientOcclusion
    {
        get => Current.PostProcessingAmbientOcclusion;
        set => Custom.PostProcessingAmbientOcclusion = value;
    }

    public bool PostProcessingScreenSpaceReflection
    {
        get => Current.PostProcessingScreenSpaceReflection;
        set => Custom.PostProcessingScreenSpaceReflection = value;
    }

    public bool PostProcessingEyeAdaption
    {
        get => Current.PostProcessingEyeAdaption;
        set => Custom.PostProcessingEyeAdaption = value;
    }
    public bool PostProcessingBloom
    {
        get => Current.PostProcessingBloom;
        set => Custom.PostProcessingBloom = value;
    }
    public bool PostProcessingMotionBlur
    {
        get => Current.PostProcessingMotionBlur;
        set => Custom.PostProcessingMotionBlur = value;
    }
    public bool PostProcessingDepthOfField
    {
        get => Current.PostProcessingDepthOfField;
        set => Custom.PostProcessingDepthOfField = value;
    }
    public bool PostProcessingColorGrading
    {
        get => Current.PostProcessingColorGrading;
        set => Custom.PostProcessingColorGrading = value;
    }

    /// <summary>
    /// All seven effects together. The value is Custom while they differ, and setting it to that changes nothing.
    /// </summary>
    public AllPostProcessingPreset PostProcessingAll
    {
        get
        {
            // Read through the properties, so the answer describes the preset in force and not
            // only the player's own values.
            bool[] effects =
            [
                PostProcessingBloom,
                PostProcessingAmbientOcclusion,
                PostProcessingEyeAdaption,
                PostProcessingScreenSpaceReflection,
                PostProcessingMotionBlur,
                PostProcessingDepthOfField,
                PostProcessingColorGrading,
            ];
            // No effect on gives Off, and all seven on give On. Any mixture, such as bloom alone,
            // gives Custom.
            if (!effects.Contains(true))
                return AllPostProcessingPreset.Off;
            return effects.Contains(false) ? AllPostProcessingPreset.Custom : AllPostProcessingPreset.On;
        }
        set
        {
            if (value == AllPostProcessingPreset.Custom)
                return;
            bool isOn = value == AllPostProcessingPreset.On;
            // The first assignment moves the settings to the player's own record if a preset was
            // in force; the other six then write to that same record.
            PostProcessingBloom = isOn;
            PostProcessingAmbientOcclusion = isOn;
            PostProcessingEyeAdaption = isOn;
            PostProcessingScreenSpaceReflection = isOn;
            PostProcessingMotionBlur = isOn;
            PostProcessingDepthOfField = isOn;
            PostProcessingColorGrading = isOn;
        }
    }

    /// <summary>
    /// Also decides SkidmarkCount.
    /// </summary>
    public EffectsQuality EffectsQuality
    {
        get => Current.EffectsQuality;
        set => Custom.EffectsQuality = value;
    }
    public ShadowsType ShadowType
    {
        get => Current.ShadowType;
        set => Custom.ShadowType = value;
    }
    /// <summary>
    /// Decides both distance and resolution of the shadows: Low gives 5 metres at 512 pixels, High
    /// 20 metres at 2048, and any other value 10 metres at 1024.
    /// </summary>
    public ShadowsQuality ShadowQuality
    {
        get => Current.ShadowQuality;
        set => Custom.ShadowQuality = value;
    }
    public Antialiasing AntiAliasing
    {
        get => Current.AntiAliasing;
        set => Custom.AntiAliasing = value;
    }
    public bool RealtimeReflectionProbes
    {
        get => Current.RealtimeReflectionProbes;
        set => Custom.RealtimeReflectionProbes = value;
    }
    /// <summary>
    /// The options offer 1024, 2048 and 4096 pixels and label any value besides the first two as
    /// High.
    /// </summary>
    public int DecalResolution
    {
        get => Current.DecalResolution;
        set => Custom.DecalResolution = value;
    }
    /// <summary>
    /// Has no entry in Options, so it follows the preset unless code sets it.
    /// </summary>
    public int TruckResolution
    {
        get => Current.TruckResolution;
        set => Custom.TruckResolution = value;
    }

    /// <summary>0 is the finest, 1 the coarser one.</summary>
    public int TruckLOD
    {
        get => Current.TruckLOD;
        // Values other than 0 and 1 throw, for example -1 or 2.
        set =>
            Custom.TruckLOD = value is 0 or 1
                ? value
                : throw new ArgumentOutOfRangeException(
                    nameof(value),
                    "Must be a positive integer and cannot be greated than 1."
                );
    }

    /// <summary>
    /// Comes from the record in force, so it can change along with the preset.
    /// </summary>
    public string RemoteConfigVersion => Current.RemoteConfigVersion;

    /// <summary>The same under every preset; setting it has no effect.</summary>
    public int MaxDecalCount
    {
        get => 1000;
        set { }
    }

    /// <summary>
    /// Any value besides High and Low gets the smallest count, 256.
    /// </summary>
    public int SkidmarkCount =>
        EffectsQuality switch
        {
            EffectsQuality.High => 2048,
            EffectsQuality.Low => 1024,
            _ => 256,
        };

    /// <summary>Metres.</summary>
    public float ShadowDistance =>
        ShadowQuality switch
        {
            ShadowsQuality.Low => 5f,
            ShadowsQuality.High => 20f,
            _ => 10f,
        };

    // Pixels.
    public int ShadowResolution =>
        ShadowQuality switch
        {
            ShadowsQuality.Low => 512,
            ShadowsQuality.High => 2048,
            _ => 1024,
        };
    public int PlayerDecalResolution => 1024;
    /// <summary>
    /// Up to 2048 megabytes of memory gives 512 pixels, and from 2049 on it is 1024.
    /// </summary>
    public int AIDecalResolution => DeviceInfo.MemoryMegabytes < 2049 ? 512 : 1024;

    /// <summary>The preset that replaces the saved one until the player chooses another. It is never saved.</summary>
    internal QualityPreset? PresetOfRun { get; set; }

    /// <summary>The record of the preset that is in force.</summary>
    internal QualitySettingsData Current => Presets.GetValueOrDefault(Preset, customQualityData);

    private static bool IsMobile => Platform.Current.IsMobile;

    /// <summary>
    /// The refresh rate is rounded to a whole number, so 59.94 becomes 60.
    /// </summary>
    private static Resolution SizeOfDisplay =>
        new(DeviceInfo.NativeMode.Width, DeviceInfo.NativeMode.Height, (int)MathF.Round(DeviceInfo.NativeMode.Refresh));

    /// <summary>
    /// Reading this has a side effect: it makes the preset in force the player's own values and
    /// selects Custom. Use it only to write a value, and use Current to read one.
    /// </summary>
    private QualitySettingsData Custom
    {
        get
        {
            SelectCustomAndKeepSettings();
            return customQualityData;
        }
    }

    public static QualitySettings CreateFromData(QualitySettingsData data) => new(data);

    public static QualitySettings CreateFromGraphicsProfile(GraphicsProfile<QualitySettingsData> graphicsProfile)
    {
        ArgumentNullException.ThrowIfNull(graphicsProfile);
        return new(graphicsProfile.GetData());
    }

    /// <summary>Settings that belong to no profile, for trying things out.</summary>
    public static QualitySettings CreateTemp() =>
        CreateFromGraphicsProfile(GraphicsProfile<QualitySettingsData>.GetSystemDefaultProfile()!);

    /// <summary>
    /// PresetOfRun is not part of the record and has to be carried over separately. Without it, a
    /// fresh clone would already count as changed during a run with such a preset.
    /// </summary>
    public QualitySettings Clone() => new((QualitySettingsData)customQualityData.Clone()) { PresetOfRun = PresetOfRun };

    /// <summary>Goes back to the automatic preset. The player's own values stay for later.</summary>
    public void RestoreDefaults() => Preset = QualityPreset.Automatic;

    public bool HasChanged(QualitySettings oldData)
    {
        ArgumentNullException.ThrowIfNull(oldData);
        // The preset of the run is compared as well, since it changes what the player sees
        // although it is not in the record. Values of the shared presets are not compared, so an
        // override from remote config does not count as a change.
        return PresetOfRun != oldData.PresetOfRun || !customQualityData.MemberEquals(oldData.customQualityData);
    }

    /// <summary>
    /// Yields the player's own record even while a preset is in force; its QualityPreset field
    /// holds the saved choice. Ask for it again at each save, because the first change of a single
    /// value under a preset replaces the object.
    /// </summary>
    IEnumerable<QualitySettingsData> ISaveable<QualitySettingsData>.GetData() => [customQualityData];

    /// <summary>
    /// Forgets a size that the player hasn't chosen. Earlier versions of the game saved that of the first display as if
    /// they had. A size that they could have chosen here stays: a smaller one than the display's own, from its list.
    /// </summary>
    /// <returns>
    /// Whether the settings came from such a version. They must then be saved, before the player gets another display.
    /// </returns>
    internal bool ForgetSizeOfFirstDisplay()
    {
        // Reads the record and not the ScreenResolution property, which would fill in the
        // display's size and hide that nothing is stored.
        var size = customQualityData.ScreenResolution;
        if (customQualityData.IsResolutionChosen || size.width == 0)
            return false;
        // Compares areas: on a 1920x1080 display with 2,073,600 pixels, 1280x720 has 921,600 and
        // counts as smaller.
        bool isSmaller = size.width * size.height < SizeOfDisplay.width * SizeOfDisplay.height;
        // The setter does the rest: a kept size is marked as chosen, while the display's own size
        // clears the stored one. After either, a second call returns false.
        ScreenResolution = isSmaller && Platform.Current.AvailableResolutions.Contains(size) ? size : SizeOfDisplay;
        return true;
    }

    internal void SelectCustomAndKeepSettings()
    {
        // The table has no entry for Custom, so Current is then the own record itself and nothing
        // needs copying. This also makes repeated calls harmless to values already set.
        if (Current == customQualityData)
            return;
        var former = customQualityData;
        // Copied because the preset's record is shared. The player's earlier own values are not
        // merged in: apart from the fields restored below, the preset's values replace them.
        customQualityData = (QualitySettingsData)Current.Clone();
        // The clone carries the preset's ids. Those of the former record are put back, so the new
        // record takes its place when it is saved.
        customQualityData.ProfileID = former.ProfileID;
        customQualityData.AutoId = former.AutoId;
        // The resolution and its flag are copied directly as a pair. The property's setter would
        // work both out again from the current display.
        customQualityData.ScreenResolution = former.ScreenResolution;
        customQualityData.IsResolutionChosen = former.IsResolutionChosen;
        FullScreen = former.FullScreen;
        // Needed for Current to return the new record. It also clears PresetOfRun, which would
        // otherwise keep the old preset in force and send the new value to a record that nobody
        // reads.
        Preset = QualityPreset.Custom;
    }

    // The screen offers each size at the refresh rate that suits it, which may not be the one that was saved.
    private static Resolution SizeOnThisScreen(QualitySettings settings) =>
        Platform.Current.AvailableResolutions.LastOrDefault(size =>
            (size.width, size.height) == (settings.ScreenResolution.width, settings.ScreenResolution.height)
        );

    // The ground is never drawn finer than other surfaces.
    private static TerrainQuality[] OfferedForGround(QualitySettings settings) =>
        [.. Enum.GetValues<TerrainQuality>().Where(quality => (int)quality <= (int)settings.ShaderQuality)];

    /// <summary>
    /// Custom is offered only while the effects differ, so that the list contains the current
    /// value. Once all seven agree it disappears, as choosing it would do nothing.
    /// </summary>
    private static AllPostProcessingPreset[] OfferedForAll(QualitySettings settings) =>
        settings.PostProcessingAll == AllPostProcessingPreset.Custom
            ? [AllPostProcessingPreset.On, AllPostProcessingPreset.Off, AllPostProcessingPreset.Custom]
            : [AllPostProcessingPreset.On, AllPostProcessingPreset.Off];

    public interface IChanged
    {
        void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave);
    }
}
