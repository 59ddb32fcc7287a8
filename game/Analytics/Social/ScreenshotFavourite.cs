/*
 * Records which screenshot went into which favourite slot. The id has the same key as in the
 * capture record.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class ScreenshotFavourite : Analytic
{
    public ScreenshotFavourite(int FavouriteSlot, long ScreenshotID)
        : base("screenshot_favourited")
    {
        Add("FavouriteSlot", FavouriteSlot);
        Add("ScreenshotID", ScreenshotID);
    }
}
