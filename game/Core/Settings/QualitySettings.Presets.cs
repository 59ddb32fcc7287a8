/*
 * Builds one shared record for each preset on first use and lets remote config write into those
 * records. Every QualitySettings object whose preset is in this table reads its values from here,
 * so an override reaches them all without being passed on. The Custom preset has no entry, which
 * is how the rest of the class knows to use the player's own record.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Serialization;

namespace FOZ;

// The values of the presets, which are the same for every player.
public partial class QualitySettings
{
    private static Dictionary<QualityPreset, QualitySettingsData>? presets; // remote config writes into them

    /// <summary>
    /// Dropping the table at shutdown also drops the overrides written into it. The next access
    /// builds fresh records, and ApplyProfileOverrides has to run again.
    /// </summary>
    static QualitySettings() => ShutDown.Add(() => presets = null);

    public static QualitySettingsData QualityPresetAutomatic => Presets[QualityPreset.Automatic];

    private static Dictionary<QualityPreset, QualitySettingsData> Presets =>
        presets ??= new()
        {
            [QualityPreset.Automatic] = MakeAutomatic(GraphicsProfile<QualitySettingsData>.GetSystemDefaultProfile()!),
            [QualityPreset.Low] = MakePreset(new GraphicsProfileMobileLow(), QualityPreset.Low),
            [QualityPreset.Medium] = MakePreset(new GraphicsProfileMobileMedium(), QualityPreset.Medium),
            [QualityPreset.High] = MakePreset(new GraphicsProfileMobileHigh(), QualityPreset.High),
            [QualityPreset.Advanced] = MakePreset(new GraphicsProfileMobileAdvanced(), QualityPreset.Advanced),
        };

    /// <summary>Writes what remote config changes into the presets.</summary>
    public static void ApplyProfileOverrides(IServerPrefs serverPrefs)
    {
        // Changes the shared records in place. A player's own record that was copied from a preset
        // earlier keeps its old values.
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Low], "graphics_profile_low");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Medium], "graphics_profile_medium");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.High], "graphics_profile_high");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Advanced], "graphics_profile_advanced");
        ApplyServerQualityOverrides(serverPrefs, Presets[QualityPreset.Automatic], "graphics_profile_automatic");
    }

    /// <summary>Writes one value of the game's remote config into one record.</summary>
    public QualitySettingsData ApplyOverrides(QualitySettingsData qualitySettingsData, string parameterName)
    {
        // A missing value or invalid JSON leaves the record untouched. Either way the caller gets
        // back the same object that it passed in.
        if (
            !Context.Current.Get<FirebaseServerPrefs>().TryGet(parameterName, out string? json)
            || !Json.IsValidJson(json)
        )
            return qualitySettingsData;
        Bug.Breadcrumb("Applying profile", "Json", json);
        Json.Populate(json, qualitySettingsData);
        return qualitySettingsData;
    }

    /// <summary>
    /// Makes the automatic preset. Graphics chips that are listed by name get one of the other presets instead.
    /// </summary>
    internal static QualitySettingsData MakeAutomatic(GraphicsProfile<QualitySettingsData> profile) =>
        Enum.TryParse(profile.Name, out QualityPreset preset) ? MakePreset(profile, preset) : profile.GetData();

    /// <summary>
    /// On mobile the profile's values are used directly; elsewhere Adapt reworks them for the given
    /// preset. MakeAutomatic comes here only if the profile's name parses as a preset, such as
    /// "Low".
    /// </summary>
    private static QualitySettingsData MakePreset(GraphicsProfile<QualitySettingsData> profile, QualityPreset preset) =>
        Platform.Current.IsMobile ? profile.GetData() : GraphicsProfileDesktop.Adapt(profile.GetData(), preset);

    private static void ApplyServerQualityOverrides(IServerPrefs serverPrefs, QualitySettingsData data, string preset)
    {
        if (!serverPrefs.TryGet(preset, out string? json) || !Json.IsValidJson(json))
            return;
        Json.Populate(json, data);
        Bug.Breadcrumb("Appling override", "name", preset, "json", json);
    }
}
