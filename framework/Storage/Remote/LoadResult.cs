/*
 * Carries the bytes of a loaded backup or the reason why loading failed, in which case the data
 * stays null.
 */
namespace JUXFramework;

public sealed class LoadResult : RemoteTaskResult
{
    public readonly byte[]? data;

    public LoadResult(byte[]? data) => this.data = data;

    public LoadResult(string folder, string reason)
        : base(folder, reason) { }

    public LoadResult(ERemoteTaskStatus status, string message, bool isMessageKey)
        : base(status, message, isMessageKey) { }

    public override string errorLanguageKey => "remote_save_failed_load";
}
