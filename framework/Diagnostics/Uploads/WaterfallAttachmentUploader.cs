/*
 * Passes each upload to the first uploader, in the given order, that is available at that moment,
 * or returns false when there is none.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Uses the first of its uploaders that is available.</summary>
public sealed class WaterfallAttachmentUploader(params IBugAttachmentUploader[] uploaders) : IBugAttachmentUploader
{
    public bool IsAvailable => Available is not null;

    private IBugAttachmentUploader? Available => Array.Find(uploaders, uploader => uploader.IsAvailable);

    public bool Upload(
        string uploadPath,
        IReadOnlyList<BugReportAttachment> attachments,
        out string url,
        out Task<bool> uploadTask,
        IProgress<float>? progress = null
    )
    {
        // Read once, so the uploader that was checked is the one that is called.
        if (Available is { } uploader)
            return uploader.Upload(uploadPath, attachments, out url, out uploadTask, progress);
        url = "";
        // Already completed, so a caller that awaits it gets false at once.
        uploadTask = Task.FromResult(false);
        return false;
    }
}
