/*
 * Keeps one profile's volumes and mute switch as a saved record, found through the Audio index by
 * ProfileID. A new record starts at full volume and unmuted.
 */
using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

public class AudioSettingsData : Indexes.Audio, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    /// <summary>Volumes from 0 to 1.</summary>
    [Saved]
    public float MusicVolume { get; set; } = 1f;

    [Saved]
    public float SfxVolume { get; set; } = 1f;

    [Saved]
    public bool Mute { get; set; }

    long Indexes.Audio.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>
    /// The copy keeps AutoId and ProfileID, so it still identifies the same record.
    /// </summary>
    public virtual object Clone() => MemberwiseClone();
}
