/*
 * Wraps one DeveloperSettingsData record with the usual steps of a settings group: create from the
 * record, clone before an edit, compare afterwards, and hand the record over for saving.
 */
using System;
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>The developer options. There are none yet, but each profile has a place for them.</summary>
public class DeveloperSettings : ISaveable<DeveloperSettingsData>
{
    private readonly DeveloperSettingsData developerSettingsData;

    protected DeveloperSettings(DeveloperSettingsData developerSettingsData) =>
        this.developerSettingsData = developerSettingsData
            ?? throw new ArgumentNullException(nameof(developerSettingsData));

    public static DeveloperSettings CreateFromData(DeveloperSettingsData data) => new(data);

    /// <summary>
    /// Needs its own copy of the record, or a later HasChanged would compare the record with
    /// itself.
    /// </summary>
    public DeveloperSettings Clone() => new((DeveloperSettingsData)developerSettingsData.Clone());

    public bool HasChanged(DeveloperSettings oldData)
    {
        ArgumentNullException.ThrowIfNull(oldData);
        return !developerSettingsData.MemberEquals(oldData.developerSettingsData);
    }

    /// <summary>
    /// Can be called only through ISaveable, and yields the live record.
    /// </summary>
    IEnumerable<DeveloperSettingsData> ISaveable<DeveloperSettingsData>.GetData() => [developerSettingsData];

    public interface IChanged
    {
        void OnDeveloperOptionsChanged(DeveloperSettings oldSettings, DeveloperSettings newSettings);
    }
}
