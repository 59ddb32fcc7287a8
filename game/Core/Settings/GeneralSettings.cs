/*
 * Puts typed properties over one GeneralSettingsData record, which holds all the values and is
 * what GetData hands over for saving. Options ties the properties to the entries of an options
 * screen. The units have two layers: SettingsState is the overall choice, and Distance, Power and
 * Pressure are the values behind it, which the overall choice overwrites unless it is Mixed. Clone
 * before an edit and HasChanged after it show whether anything differs.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Language, units and cloud saving, as the player has chosen them.</summary>
public class GeneralSettings : ISaveable<GeneralSettingsData>, IUnitsSettings
{
    /// <summary>
    /// Serves both as the choices of the language entry and as the test in CurrentLanguage, so a
    /// language added here is offered and recognised at once.
    /// </summary>
    public static readonly IReadOnlyList<SystemLanguage> SupportedLanguages =
    [
        SystemLanguage.English,
        SystemLanguage.French,
        SystemLanguage.German,
        SystemLanguage.Spanish,
        SystemLanguage.Russian,
        SystemLanguage.Korean,
        SystemLanguage.Japanese,
        SystemLanguage.Hebrew,
        SystemLanguage.ChineseSimplified,
        SystemLanguage.Arabic,
        SystemLanguage.Thai,
    ];

    private const string Metric = "options_units_metric",
        Imperial = "options_units_imperial",
        Mixed = "options_units_mixed";

    internal static readonly OptionList<GeneralSettings> Options = new OptionList<GeneralSettings>()
        .List(
            "options_language",
            s => s.CurrentLanguage,
            (s, language) => s.CurrentLanguage = language,
            _ => SupportedLanguages,
            (language, place, localizer) => new LanguageItem(language, place, localizer),
            actsAtOnce: true
        )
        .List("options_units", s => s.SettingsState, (s, state) => s.SettingsState = state, [Metric, Imperial, Mixed])
        .List(
            "options_units_distance",
            s => s.Distance,
            (s, units) => s.Distance = units,
            [Metric, Imperial],
            HasMixedUnits
        )
        .List("options_units_power", s => s.Power, (s, units) => s.Power = units, [Metric, Imperial], HasMixedUnits)
        .List(
            "options_units_pressure",
            s => s.Pressure,
            (s, units) => s.Pressure = units,
            [Metric, Imperial],
            HasMixedUnits
        )
        .Toggle(
            "options_auto_cloud_save",
            s => s.DoesCloudSave,
            (s, isOn) => s.DoesCloudSave = isOn,
            "menu_enabled",
            "menu_disabled",
            actsAtOnce: true
        );

    private readonly GeneralSettingsData generalSettingsData;

    protected GeneralSettings(GeneralSettingsData generalSettingsData) =>
        this.generalSettingsData = generalSettingsData ?? throw new ArgumentNullException(nameof(generalSettingsData));

    public static GeneralSettings CreateFromData(GeneralSettingsData data) => new(data);

    /// <summary>Unknown when the game does not speak the language of the record.</summary>
    public SystemLanguage CurrentLanguage
    {
        // The record keeps a language that is not in the list. Reading gives Unknown, but saving
        // and HasChanged still use the stored value until the setter replaces it.
        get =>
            SupportedLanguages.Contains(generalSettingsData.Language)
                ? generalSettingsData.Language
                : SystemLanguage.Unknown;
        set => generalSettingsData.Language = value;
    }

    public DistanceUnitSystem Distance
    {
        get => generalSettingsData.DistanceUnits;
        set => generalSettingsData.DistanceUnits = value;
    }
    public PowerUnitSystem Power
    {
        get => generalSettingsData.PowerUnits;
        set => generalSettingsData.PowerUnits = value;
    }
    public PressureUnitSystem Pressure
    {
        get => generalSettingsData.PressureUnits;
        set => generalSettingsData.PressureUnits = value;
    }
    public bool DoesCloudSave
    {
        get => generalSettingsData.DoesCloudSave;
        set => generalSettingsData.DoesCloudSave = value;
    }

    /// <summary>Metric and Imperial set all three units; Mixed leaves them.</summary>
    public UnitSettingsState SettingsState
    {
        get => generalSettingsData.SettingsState;
        set
        {
            // The units are written through their own setters before the state is stored. For
            // example, with Mixed and only Power on Imperial, choosing Metric turns Power to
            // Metric as well. Going back to Mixed then leaves all three on Metric, because the
            // earlier mixture is not remembered.
            if (value == UnitSettingsState.Metric)
            {
                Distance = DistanceUnitSystem.Metric;
                Power = PowerUnitSystem.Metric;
                Pressure = PressureUnitSystem.Metric;
            }
            else if (value == UnitSettingsState.Imperial)
            {
                Distance = DistanceUnitSystem.Imperial;
                Power = PowerUnitSystem.Imperial;
                Pressure = PressureUnitSystem.Imperial;
            }
            EngineLog.Note($"Setting Unit settings to: {value}");
            // The state is stored separately and not worked out from the units. Setting Distance
            // alone does not turn Metric into Mixed.
            generalSettingsData.SettingsState = value;
        }
    }

    /// <summary>
    /// Copies the record as well, so that later edits here leave the clone as it was.
    /// </summary>
    public GeneralSettings Clone() => new((GeneralSettingsData)generalSettingsData.Clone());

    public bool HasChanged(GeneralSettings oldData)
    {
        ArgumentNullException.ThrowIfNull(oldData);
        return !generalSettingsData.MemberEquals(oldData.generalSettingsData);
    }

    IEnumerable<GeneralSettingsData> ISaveable<GeneralSettingsData>.GetData() => [generalSettingsData];

    /// <summary>
    /// Condition for the three single-unit entries: they matter only under Mixed, as the other two
    /// states dictate the units.
    /// </summary>
    private static bool HasMixedUnits(GeneralSettings settings) => settings.SettingsState == UnitSettingsState.Mixed;

    public interface IChanged
    {
        void OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral);
    }
}
