/*
 * Records one share for the whole batch, with its ids as an array.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class ScreenshotsUploaded : Analytic
{
    public ScreenshotsUploaded(params long[] screenshotIDs)
        : base("share") => Add("screenshotIDs", screenshotIDs);
}
