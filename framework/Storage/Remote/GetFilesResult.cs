/*
 * Carries the listed backups, copied into a list of its own, or the reason why listing failed; the
 * list is then empty, not null.
 */
using System.Collections.Generic;

namespace JUXFramework;

public sealed class GetFilesResult : RemoteTaskResult
{
    public readonly List<ISaveFileHandle> files = [];

    public GetFilesResult(IEnumerable<ISaveFileHandle> files) => this.files.AddRange(files);

    public GetFilesResult(string unusableFolder)
        : base(unusableFolder, "folder_unusable") { }

    public GetFilesResult(ERemoteTaskStatus status, string message, bool isMessageKey)
        : base(status, message, isMessageKey) { }

    public override string errorLanguageKey => "remote_save_failed_fetch";
}
