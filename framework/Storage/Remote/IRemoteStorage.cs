using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Keeps backups of whole saves under names, on this device or elsewhere. Called on the main thread.</summary>
public interface IRemoteStorage
{
    /// <summary>Replaces a backup of the same name.</summary>
    Task<SaveResult> SaveAsync(
        string filename,
        string description,
        byte[] data,
        DateTime creationTime,
        Texture? screenshot
    );

    /// <param name="saveFile">A backup listed by this storage.</param>
    Task<LoadResult> LoadAsync(ISaveFileHandle saveFile);

    /// <summary>Lists all backups, in no particular order.</summary>
    Task<GetFilesResult> GetSaveFilesAsync();

    /// <param name="saveFile">A backup listed by this storage.</param>
    Task<DeleteResult> DeleteAsync(ISaveFileHandle saveFile);

    bool IsConnected { get; }
    bool HasErrorLanguageKey { get; }
}
