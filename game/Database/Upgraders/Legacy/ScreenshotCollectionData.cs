using System.Collections.Generic;
using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>The gallery, from when it was a record of the saves.</summary>
public class ScreenshotCollectionData
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public int TotalShotCount { get; set; }

    [Saved]
    public List<RecordedScreenshot?>? Screenshots { get; set; } = [];

    /// <summary>The id of the photo in each frame, or -1.</summary>
    [Saved]
    public int[]? Favourites { get; set; }
}
