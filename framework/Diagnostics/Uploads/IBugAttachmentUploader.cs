using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Puts the attachments of a report where the developers can fetch them.</summary>
public interface IBugAttachmentUploader
{
    bool IsAvailable { get; }

    /// <param name="url">Where the attachments will be; empty when nothing is uploaded.</param>
    /// <param name="uploadTask">Completes with whether they have arrived.</param>
    /// <returns>Whether the upload has begun.</returns>
    bool Upload(
        string uploadPath,
        IReadOnlyList<BugReportAttachment> attachments,
        out string url,
        out Task<bool> uploadTask,
        IProgress<float>? progress = null
    );
}
