using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SaveFileSlot(ISaveFileHandle saveFile) : ISaveFileSlot
{
    public string DateText => Format(saveFile.CreationTime);
    public string? Description => saveFile.Description;
    public ISaveFileHandle SaveFile => saveFile;
    public Texture? Screenshot => saveFile.Screenshot;
    public EScreenshotDownloadState DownloadState => saveFile.downloadState;

    public Task LoadScreenshotAsync() => saveFile.LoadScreenshotAsync();

    /// <summary>
    /// The time as the player reads it. Empty for one that the player's calendar doesn't have, like that of a backup
    /// that has lost its details.
    /// </summary>
    internal static string Format(DateTime utc)
    {
        var format = Language.GetDateTimeFormatInfo();
        DateTime local = utc.ToLocalTime();
        bool isInCalendar =
            local >= format.Calendar.MinSupportedDateTime && local <= format.Calendar.MaxSupportedDateTime;
        return utc.Ticks > 0 && isInCalendar ? local.ToString("f", format) : "";
    }
}
