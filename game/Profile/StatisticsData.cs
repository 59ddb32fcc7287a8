/*
 * Holds the figures of one profile as a plain record, which Statistics wraps and changes. It
 * enforces no rules of its own on the values. Clone gives a copy whose sessions can change without
 * touching this record.
 */
using System;
using System.Collections.Generic;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>Everything that the player has done so far. Times are in seconds, distances in metres.</summary>
public class StatisticsData : Indexes.Statistics, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public float TimeInMud { get; set; }

    [Saved]
    public float TimeInWater { get; set; }

    [Saved]
    public float TotalDistanceTravelled { get; set; }

    [Saved]
    public float TotalAirDistance { get; set; }

    [Saved]
    public int CaravansSmashed { get; set; }

    [Saved]
    public int TotalRepairExpenditure { get; set; }

    [Saved]
    public int CratesOpened { get; set; }

    [Saved]
    public int TrucksSold { get; set; }

    [Saved]
    public int TrucksPurchased { get; set; }

    [Saved]
    public int DragsWon { get; set; }

    [Saved]
    public int TotalDragsCompleted { get; set; }

    [Saved]
    public int TimesRepaired { get; set; }

    [Saved]
    public int TimesAccelerated { get; set; }

    [Saved]
    public int TimesBraked { get; set; }

    [Saved]
    public int TimesReset { get; set; }

    [Saved]
    public int TotalCashSpent { get; set; }

    [Saved]
    public int DecalsApplied { get; set; }

    [Saved]
    public int WheelsLost { get; set; }

    [Saved]
    public float TotalPlayTime { get; set; }

    [Saved]
    public int TotalPlaySessions { get; set; }

    /// <summary>The sessions of the last days only.</summary>
    [Saved]
    public List<PlaySession> PlaySessions { get; set; } = [];

    /// <summary>
    /// Explicit, so that the index offers the id for reading while the public property can still be
    /// set.
    /// </summary>
    long Indexes.Statistics.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>
    /// The copy has the runtime type of this object, so a subclass need override this only to copy
    /// its own reference members in depth.
    /// </summary>
    public virtual object Clone()
    {
        // Copies the numbers and both ids, but only the reference to the list. Without the next
        // step the two records would share their sessions.
        var copy = (StatisticsData)MemberwiseClone();
        copy.PlaySessions = PlaySessions?.ConvertAll(session => (PlaySession)session.Clone()) ?? []; // an old row may have none
        return copy;
    }
}
