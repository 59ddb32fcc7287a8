/*
 * Keeps one profile's language, units, touch and cloud save choices as a saved record, found
 * through the General index by ProfileID. Factory.Default fills a new record from the platform and
 * its current region. It also derives SettingsState, which sums up the three unit systems and is
 * stored beside them, so code that changes a unit must keep it in step.
 */
using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

public class GeneralSettingsData : Indexes.General, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public bool IsTouch { get; set; }

    [Saved]
    public SystemLanguage Language { get; set; }

    [Saved]
    public DistanceUnitSystem DistanceUnits { get; set; }

    [Saved]
    public PowerUnitSystem PowerUnits { get; set; }

    [Saved]
    public PressureUnitSystem PressureUnits { get; set; }

    /// <summary>What the options show for all three.</summary>
    [Saved]
    public UnitSettingsState SettingsState { get; set; }

    [Saved]
    public bool DoesCloudSave { get; set; }

    long Indexes.General.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>
    /// Copies AutoId and ProfileID too, so the copy stands for the same record.
    /// </summary>
    public virtual object Clone() => MemberwiseClone();

    public static class Factory
    {
        /// <summary>The settings that are usual in the player's country.</summary>
        public static GeneralSettingsData Default(long profileID)
        {
            // Read once, so that the language, the units and their summary all come from the same
            // region.
            IRegion region = Platform.Current.CurrentRegion;
            return new()
            {
                ProfileID = profileID,
                IsTouch = Platform.Current.IsMobile,
                Language = region.Language,
                DistanceUnits = region.DistanceUnits,
                PowerUnits = region.PowerUnits,
                PressureUnits = region.PressureUnits,
                SettingsState = StateOf(region),
                DoesCloudSave = true,
            };
        }

        /// <summary>
        /// The three systems must agree to count as metric or imperial. Metric distance and power
        /// with imperial pressure, for example, gives Mixed.
        /// </summary>
        internal static UnitSettingsState StateOf(IRegion region) =>
            (region.DistanceUnits, region.PowerUnits, region.PressureUnits) switch
            {
                (DistanceUnitSystem.Metric, PowerUnitSystem.Metric, PressureUnitSystem.Metric) =>
                    UnitSettingsState.Metric,
                (DistanceUnitSystem.Imperial, PowerUnitSystem.Imperial, PressureUnitSystem.Imperial) =>
                    UnitSettingsState.Imperial,
                _ => UnitSettingsState.Mixed,
            };
    }
}
