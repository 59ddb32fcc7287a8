/*
 * Ties a saved developer record to a profile through the Developer index; it holds just its
 * identifiers, and a clone keeps both.
 */
using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

public class DeveloperSettingsData : Indexes.Developer, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    long Indexes.Developer.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    public virtual object Clone() => MemberwiseClone();
}
