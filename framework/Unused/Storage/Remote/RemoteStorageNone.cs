/*
 * Answers each storage call at once with a finished task and a fresh result, so callers can await
 * it like a working remote while nothing is stored. Saving and loading also leave a note in the
 * log; listing and deleting do not.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>A remote storage that keeps nothing.</summary>
public sealed class RemoteStorageNone : IRemoteStorage
{
    public bool IsConnected => false;
    public bool HasErrorLanguageKey => false;

    public Task<SaveResult> SaveAsync(
        string filename,
        string description,
        byte[] data,
        DateTime creationTime,
        Texture? screenshot
    )
    {
        EngineLog.Note("Pretending to backup save");
        return Task.FromResult(new SaveResult());
    }

    public Task<LoadResult> LoadAsync(ISaveFileHandle saveFile)
    {
        EngineLog.Note("Placeholder remote returns null byte array");
        // The null stands for the missing bytes, so a caller has to cope with a load that brings
        // no data.
        return Task.FromResult(new LoadResult(null));
    }

    public Task<GetFilesResult> GetSaveFilesAsync() => Task.FromResult(new GetFilesResult([]));

    public Task<DeleteResult> DeleteAsync(ISaveFileHandle saveFile) => Task.FromResult(new DeleteResult());
}
