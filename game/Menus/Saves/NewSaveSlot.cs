using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The page behind the last backup, which starts a new game.</summary>
public class NewSaveSlot : ISaveFileSlot
{
    public string DateText => "";
    public string Description => "new_save_profile";
    public ISaveFileHandle? SaveFile => null;
    public Texture? Screenshot => null;
    public EScreenshotDownloadState DownloadState => EScreenshotDownloadState.Failed;

    public Task LoadScreenshotAsync() => Task.CompletedTask;
}
