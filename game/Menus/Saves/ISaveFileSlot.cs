using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One page of the screen on which a backup is chosen.</summary>
public interface ISaveFileSlot
{
    string DateText { get; }

    /// <summary>A text's key.</summary>
    string? Description { get; }
    ISaveFileHandle? SaveFile { get; }
    Texture? Screenshot { get; }
    EScreenshotDownloadState DownloadState { get; }

    Task LoadScreenshotAsync();
}
