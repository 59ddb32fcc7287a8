/*
 * Wraps one StatisticsData record: the getters read it and the Add methods change it directly, so
 * GetData hands over the current figures. Apart from the sessions, the stored figures are running
 * totals, to which callers pass increments. Play time is kept both as a total and as recent
 * sessions, which let GetPlayTimeForPeriod answer for a stretch of days.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Counts what the player does, in memory until the database saves it. Times are in seconds, distances in metres.
/// </summary>
public class Statistics : ISaveable<StatisticsData>
{
    /// <summary>Days for which play sessions are kept.</summary>
    public const int MAX_SESSION_STORAGE_PERIOD = 8;

    private readonly StatisticsData data;

    /// <summary>
    /// Keeps the given record, not a copy. A missing session list is filled in at once, because
    /// AddPlayTime and GetPlayTimeForPeriod enumerate it without a check.
    /// </summary>
    public Statistics(StatisticsData data)
    {
        this.data = data;
        data.PlaySessions ??= [];
    }

    public float TimeInMud => data.TimeInMud;
    public float TimeInWater => data.TimeInWater;
    public float TotalDistanceTravelled => data.TotalDistanceTravelled;
    public float TotalAirDistance => data.TotalAirDistance;
    public int CaravansSmashed => data.CaravansSmashed;
    public int TotalRepairExpenditure => data.TotalRepairExpenditure;
    public int CratesOpened => data.CratesOpened;
    public int TrucksSold => data.TrucksSold;
    public int TrucksPurchased => data.TrucksPurchased;
    public int DragsWon => data.DragsWon;
    public int TotalDragsCompleted => data.TotalDragsCompleted;
    public int TimesRepaired => data.TimesRepaired;
    public int TimesAccelerated => data.TimesAccelerated;
    public int TimesBraked => data.TimesBraked;
    public int TimesReset => data.TimesReset;
    public int TotalCashSpent => data.TotalCashSpent;
    public int DecalsApplied => data.DecalsApplied;
    public int WheelsLost => data.WheelsLost;
    public float TotalPlayTime => data.TotalPlayTime;
    public int TotalPlaySessions => data.TotalPlaySessions;

    /// <summary>0 to 1, and not a number before the first drag.</summary>
    public float DragWinPercentage => (float)DragsWon / TotalDragsCompleted;

    /// <summary>
    /// Adds the money only; the number of repairs goes up through AddRepair.
    /// </summary>
    public void AddRepairExpenditure(int cost) => data.TotalRepairExpenditure += cost;

    public void AddAcceleration() => data.TimesAccelerated++;

    public void AddBrake() => data.TimesBraked++;

    public void AddReset() => data.TimesReset++;

    public void AddCashSpent(int cash) => data.TotalCashSpent += cash;

    public void AddAppliedDecal() => data.DecalsApplied++;

    public void AddRepair() => data.TimesRepaired++;

    public void AddOpenedCrate() => data.CratesOpened++;

    public void AddSoldTruck() => data.TrucksSold++;

    public void AddPurchasedTruck() => data.TrucksPurchased++;

    public void AddLostWheels(int delta) => data.WheelsLost += delta;

    /// <summary>
    /// Takes the seconds since the last call. Passing a total would count the earlier time again.
    /// </summary>
    public void AddTimeInMud(float seconds) => data.TimeInMud += seconds;

    public void AddTimeInWater(float seconds) => data.TimeInWater += seconds;

    public void AddAirDistance(float distance) => data.TotalAirDistance += distance;

    public void AddTravelDistance(float distance) => data.TotalDistanceTravelled += distance;

    public void AddSmashedCaravan() => data.CaravansSmashed++;

    /// <summary>
    /// Separate from AddPlayTime, which notes a session's length but leaves this count alone.
    /// </summary>
    public void AddPlaySession() => data.TotalPlaySessions++;

    /// <summary>
    /// A win raises both counts, so 8 wins and 2 losses give 8 of 10 and a DragWinPercentage of
    /// 0.8.
    /// </summary>
    public void AddDragCompleted(bool victory)
    {
        if (victory)
            data.DragsWon++;
        data.TotalDragsCompleted++;
    }

    /// <summary>Notes a session that ends now, and forgets the old ones.</summary>
    public void AddPlayTime(float seconds)
    {
        DateTime now = DateTime.UtcNow;
        data.TotalPlayTime += seconds;
        // Builds a new list, so old sessions go only when another is added. A session is stamped
        // with its end: one that ended 7.9 days ago stays, one of 8.1 days goes. TotalPlayTime
        // still includes those dropped.
        data.PlaySessions =
        [
            .. data.PlaySessions.Where(session => (now - session.LoginTime).TotalDays <= MAX_SESSION_STORAGE_PERIOD),
            new PlaySession(now, seconds),
        ];
    }

    /// <param name="startDate">In UTC, and no longer ago than sessions are kept.</param>
    public float GetPlayTimeForPeriod(DateTime startDate)
    {
        // Subtracting dates ignores their kind, so a local time would shift the period by its
        // offset from UTC. Beyond the limit, sessions may already be gone and the sum would be too
        // low, hence the exception.
        double days = (DateTime.UtcNow - startDate).TotalDays;
        if (days > MAX_SESSION_STORAGE_PERIOD)
            throw new InvalidOperationException(
                string.Format(
                    CultureInfo.InvariantCulture,
                    "Unable to find play time for this time period ({0} days), ensure that the time period is under {1} days from the current date",
                    days,
                    MAX_SESSION_STORAGE_PERIOD
                )
            );
        // A session counts in full if it ended within the period, even if it began before: 7200
        // seconds that ended an hour after startDate add 7200. Without a match the sum is 0.
        return data.PlaySessions.Where(session => session.LoginTime >= startDate).Sum(session => session.SessionLength);
    }

    IEnumerable<StatisticsData> ISaveable<StatisticsData>.GetData() => [data];
}
