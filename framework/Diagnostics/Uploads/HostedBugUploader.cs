using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// An uploader to a hosted file store. The game has no account with any, so reports stay in the data folder.
/// </summary>
public abstract class HostedBugUploader : IBugAttachmentUploader
{
    public bool IsAvailable => false;

    public bool Upload(
        string uploadPath,
        IReadOnlyList<BugReportAttachment> attachments,
        out string url,
        out Task<bool> uploadTask,
        IProgress<float>? progress = null
    )
    {
        EngineLog.Warning($"{GetType().Name} is not available: nothing was uploaded to \"{uploadPath}\".");
        url = "";
        uploadTask = Task.FromResult(false);
        return false;
    }
}
