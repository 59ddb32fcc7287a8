/*
 * Holds one record of the player's own values and a static table of preset records that all
 * settings objects share. Reads go to Current, which picks the table's record for the preset in
 * force, or the own record if the table has none for it. Writes of single values go through
 * Custom, which first copies the preset in force into the own record and selects it, so the shared
 * table stays as it was. Remote config is the exception: it writes into the table itself, and so
 * reaches the objects that use those presets.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>
/// How the game looks: one of the presets, or the player's own values. Setting a single value takes the others over from the preset
/// and makes them the player's own.
/// </summary>
public class QualitySettings : ISaveable<QualitySettingsData>
{
    /// <summary>
    /// Null until Presets is first read, which builds all the records at once.
    /// </summary>
    private static Dictionary<QualityPreset, QualitySettingsData>? presets; // remote config writes into them

    // Also holds the screen settings, which belong to no preset.
    private QualitySettingsData customQualityData;

    /// <summary>
    /// After this the next read builds the table anew, without the overrides written into the old
    /// records.
    /// </summary>
    static QualitySettings() => ShutDown.Add(() => presets = null);

    /// <summary>
    /// Keeps the given record itself and not a copy, so later setters write into the caller's
    /// object.
    /// </summary>
    protected QualitySettings(QualitySettingsData qualitySettingsData) =>
        customQualityData = qualitySettingsData ?? throw new ArgumentNullException(nameof(qualitySettingsData));

    /// <summary>
    /// Hands out the shared record, so a caller that changes it changes the automatic preset for
    /// all settings objects.
    /// </summary>
    public static QualitySettingsData QualityPresetAutomatic => Presets[QualityPreset.Automatic];

    public QualityPreset Preset
    {
        // The preset of the run hides the saved one for as long as it is set.
        get => PresetOfRun ?? customQualityData.QualityPreset;
        // The run's preset must be cleared along with the choice, or it would go on hiding the new
        // value.
        set => (customQualityData.QualityPreset, PresetOfRun) = (value, null);
    }

    /// <summary>
    /// These two bypass Current and Custom, so changing the window keeps the chosen preset.
    /// </summary>
    public Resolution ScreenResolution { get => customQualityData.ScreenResolution; set => customQualityData.ScreenResolution = value; }
    public bool FullScreen { get => customQualityData.FullScreen; set => customQualityData.FullScreen = value; }

    /// <summary>
    /// From here on a setter makes the preset Custom as a side effect. On a phone under High,
    /// without overrides, setting TreeDensity first copies High's record, so RenderScale still
    /// reads 0.75 afterwards while Preset reads Custom.
    /// </summary>
    public float RenderScale { get => Current.RenderScale; set => Custom.RenderScale = value; }
    public int TargetRefreshRate { get => Current.TargetRefreshRate; set => Custom.TargetRefreshRate = value; }
    public TextureResolution TextureResolution { get => Current.TextureResolution; set => Custom.TextureResolution = value; }
    public TreeDensity TreeDensity { get => Current.TreeDensity; set => Custom.TreeDensity = value; }
    public GrassDensity GrassDensity { get => Current.GrassDensity; set => Custom.GrassDensity = value; }
    public TerrainQuality TerrainQuality { get => Current.TerrainQuality; set => Custom.TerrainQuality = value; }
    public ShaderQuality ShaderQuality { get => Current.ShaderQuality; set => Custom.ShaderQuality = value; }
    public bool DisplayDriver { get => Current.DisplayDriver; set => Custom.DisplayDriver = value; }
    public float DrawDistance { get => Current.DrawDistance; set => Custom.DrawDistance = value; }
    public FogQuality FogQuality { get => Current.FogQuality; set => Custom.FogQuality = value; }
    public bool PostProcessingAmbientOcclusion { get => Current.PostProcessingAmbientOcclusion; set => Custom.PostProcessingAmbientOcclusion = value; }

    public bool PostProcessingScreenSpaceReflection
    {
        get => Current.PostProcessingScreenSpaceReflection;
        set => Custom.PostProcessingScreenSpaceReflection = value;
    }

    public bool PostProcessingEyeAdaption { get => Current.PostProcessingEyeAdaption; set => Custom.PostProcessingEyeAdaption = value; }
    public bool PostProcessingBloom { get => Current.PostProcessingBloom; set => Custom.PostProcessingBloom = value; }
    public bool PostProcessingMotionBlur { get => Current.PostProcessingMotionBlur; set => Custom.PostProcessingMotionBlur = value; }
    public bool PostProcessingDepthOfField { get => Current.PostProcessingDepthOfField; set => Custom.PostProcessingDepthOfField = value; }
    public bool PostProcessingColorGrading { get => Current.PostProcessingColorGrading; set => Custom.PostProcessingColorGrading = value; }
    public EffectsQuality EffectsQuality { get => Current.EffectsQuality; set => Custom.EffectsQuality = value; }
    public ShadowsType ShadowType { get => Current.ShadowType; set => Custom.ShadowType = value; }
    public ShadowsQuality ShadowQuality { get => Current.ShadowQuality; set => Custom.ShadowQuality = value; }
    public Antialiasing AntiAliasing { get => Current.AntiAliasing; set => Custom.AntiAliasing = value; }
    public bool RealtimeReflectionProbes { get => Current.RealtimeReflectionProbes; set => Custom.RealtimeReflectionProbes = value; }
    public int DecalResolution { get => Current.DecalResolution; set => Custom.DecalResolution = value; }
    public int TruckResolution { get => Current.TruckResolution; set => Custom.TruckResolution = value; }

    /// <summary>0 is the finest, 1 the coarser one.</summary>
    public int TruckLOD
    {
        get => Current.TruckLOD;
        set => Custom.TruckLOD = value is 0 or 1
            ? value
            : throw new ArgumentOutOfRangeException(nameof(value), "Must be a positive integer and cannot be greated than 1.");
    }

    public string RemoteConfigVersion => Current.RemoteConfigVersion;

    /// <summary>The same under every preset; setting it has no effect.</summary>
    public int MaxDecalCount { get => 1000; set { } }

    /// <summary>
    /// Off falls to the last case, so even then there is room for 256 marks.
    /// </summary>
    public int SkidmarkCount => EffectsQuality switch { EffectsQuality.High => 2048, EffectsQuality.Low => 1024, _ => 256 };

    /// <summary>Metres.</summary>
    public float ShadowDistance => ShadowQuality switch { ShadowsQuality.Low => 5f, ShadowsQuality.High => 20f, _ => 10f };

    // Pixels.
    public int ShadowResolution => ShadowQuality switch { ShadowsQuality.Low => 512, ShadowsQuality.High => 2048, _ => 1024 };
    public int PlayerDecalResolution => 1024;
    /// <summary>
    /// A device that reports 2048 megabytes gets 512, one with 2049 gets 1024.
    /// </summary>
    public int AIDecalResolution => DeviceInfo.MemoryMegabytes < 2049 ? 512 : 1024;

    /// <summary>Takes the place of the saved preset until the player chooses another. It is never saved.</summary>
    internal QualityPreset? PresetOfRun { get; set; }

    /// <summary>The record of the preset that is in force.</summary>
    internal QualitySettingsData Current => Presets.GetValueOrDefault(Preset, customQualityData);

    private static Dictionary<QualityPreset, QualitySettingsData> Presets => presets ??= new()
    {
        [QualityPreset.Automatic] = GraphicsProfile<QualitySettingsData>.GetSystemDefaultProfile()!.GetData(),
        [QualityPreset.Low] = MakePreset(new GraphicsProfileMobileLow(), QualityPreset.Low),
        [QualityPreset.Medium] = MakePreset(new GraphicsProfileMobileMedium(), QualityPreset.Medium),
        [QualityPreset.High] = MakePreset(new GraphicsProfileMobileHigh(), QualityPreset.High),
        [QualityPreset.Advanced] = MakePreset(new GraphicsProfileMobileAdvanced(), QualityPreset.Advanced),
    };

    /// <summary>
    /// Reading this already changes the settings, so it is for setters only; to look at a value,
    /// use Current.
    /// </summary>
    private QualitySettingsData Custom
    {
        get
        {
            SelectCustomAndKeepSettings();
            return customQualityData;
        }
    }

    /// <summary>
    /// The new object shares the given record; use Clone where the two must be independent.
    /// </summary>
    public static QualitySettings CreateFromData(QualitySettingsData data) => new(data);

    public static QualitySettings CreateFromGraphicsProfile(GraphicsProfile<QualitySettingsData> graphicsProfile)
    {
        ArgumentNullException.ThrowIfNull(graphicsProfile);
        return new(graphicsProfile.GetData());
    }

    /// <summary>Settings that belong to no profile, for trying things out.</summary>
    public static QualitySettings CreateTemp() => CreateFromGraphicsProfile(GraphicsProfile<QualitySettingsData>.GetSystemDefaultProfile()!);

    /// <summary>Writes what remote config changes into the presets.</summary>
    public static void ApplyProfileOverrides(IServerPrefs serverPrefs)
    {
        // Writes into the shared records, so settings with one of these presets in force read the
        // new values at once. An own record that was copied from a preset earlier keeps the old
        // ones.
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Low], "graphics_profile_low");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Medium], "graphics_profile_medium");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.High], "graphics_profile_high");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Advanced], "graphics_profile_advanced");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Automatic], "graphics_profile_automatic");
    }

    /// <summary>Writes one value of the game's remote config into one record.</summary>
    public QualitySettingsData ApplyOverrides(QualitySettingsData qualitySettingsData, string parameterName)
    {
        // Without a valid value the record goes back untouched. Either way the caller gets the
        // same object that it passed in, and this object's own settings play no part.
        if (!Context.Current.Get<FirebaseServerPrefs>().TryGet(parameterName, out string? json) || !Json.IsValidJson(json)) return qualitySettingsData;
        Bug.Breadcrumb("Applying profile", "Json", json);
        Json.Populate(json, qualitySettingsData);
        return qualitySettingsData;
    }

    /// <summary>
    /// Copies the own record, so the clone can serve as the old state for HasChanged while this
    /// object is edited. The run's preset must be carried over too, or the clone would fall back to
    /// the saved one.
    /// </summary>
    public QualitySettings Clone() => new((QualitySettingsData)customQualityData.Clone()) { PresetOfRun = PresetOfRun };

    /// <summary>The player's own values stay for later.</summary>
    public void RestoreDefaults() => Preset = QualityPreset.Automatic;

    public bool HasChanged(QualitySettings oldData)
    {
        ArgumentNullException.ThrowIfNull(oldData);
        // Compares the own records and the run's preset, not the values in force, so an override
        // written into a shared preset does not count as a change.
        return PresetOfRun != oldData.PresetOfRun || !customQualityData.MemberEquals(oldData.customQualityData);
    }

    /// <summary>
    /// Under a preset only its choice is saved with the own record; the preset's values come from
    /// the table again in the next run.
    /// </summary>
    IEnumerable<QualitySettingsData> ISaveable<QualitySettingsData>.GetData() => [customQualityData];

    internal void SelectCustomAndKeepSettings()
    {
        // The own record is already in force, and copying it again would gain nothing.
        if (Current == customQualityData) return;
        var former = customQualityData;
        // Must be a clone: the setter that called writes into it next, and would otherwise change
        // the shared preset.
        customQualityData = (QualitySettingsData)Current.Clone();
        (customQualityData.ProfileID, customQualityData.AutoId) = (former.ProfileID, former.AutoId);
        // The clone brought the preset's screen values along, so the player's are put back. The
        // setters now reach the new record.
        ScreenResolution = former.ScreenResolution;
        FullScreen = former.FullScreen;
        // Has to follow the cloning. Set earlier, it would make Current return the former own
        // record, and the preset's values would not be taken over. It also ends the run's preset.
        Preset = QualityPreset.Custom;
    }

    /// <summary>
    /// Phones take the profile as it is, other platforms an adapted one. The automatic preset does
    /// not pass through here, as GraphicsProfileDesktop adapts its own record.
    /// </summary>
    private static QualitySettingsData MakePreset(GraphicsProfile<QualitySettingsData> profile, QualityPreset preset) =>
        Platform.Current.IsMobile ? profile.GetData() : GraphicsProfileDesktop.Adapt(profile.GetData(), preset);

    private static void ApplyServerQualityOverrides(IServerPrefs serverPrefs, QualitySettingsData data, string preset)
    {
        // A missing or malformed value leaves the preset as it was built.
        if (!serverPrefs.TryGet(preset, out string? json) || !Json.IsValidJson(json)) return;
        Json.Populate(json, data);
        Bug.Breadcrumb("Appling override", "name", preset, "json", json);
    }

    public interface IChanged
    {
        /// <summary>
        /// Passes both states, so that a listener can compare them and act only on what differs.
        /// </summary>
        void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave);
    }
}
