using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Backups in a folder of this device, three files each: the save (.sav), its description (.meta) and its picture
/// (.jpg).
/// </summary>
public sealed class RemoteStorageLocal : IRemoteStorage
{
    private const string SaveEnd = ".sav";
    private const string MetaEnd = ".meta";
    private const string PictureEnd = ".jpg";
    private const int PictureQuality = 75;

    private readonly string path;
    private StorageFiles? files; // null until the folder can be used: its disk may be disconnected

    public RemoteStorageLocal(string path)
    {
        this.path = path;
        TryOpen();
    }

    public bool IsConnected => true;
    public bool HasErrorLanguageKey => false;

    /// <summary>
    /// The new files are written and read again first. Until they take their places, an older backup of this name stays
    /// whole.
    /// </summary>
    public async Task<SaveResult> SaveAsync(
        string filename,
        string description,
        byte[] data,
        DateTime creationTime,
        Texture? screenshot
    )
    {
        string file = Folders.Below(path, filename);
        var meta = new SaveMetadata(description, creationTime);
        if (FindOrder(creationTime) is var order && order != creationTime)
            meta.order = order.ToBinary();
        // The save itself comes last: it is what makes a backup appear in the list.
        List<(string Path, byte[] Bytes)> parts =
        [
            (file + MetaEnd, Encoding.UTF8.GetBytes(meta.ToJson())),
            (file + SaveEnd, data),
        ];
        bool hasPicture = screenshot.Exists();
        if (hasPicture)
            parts.Insert(
                0,
                (
                    file + PictureEnd,
                    await PictureFile.EncodeJpegAsync(
                        screenshot!.Pixels,
                        screenshot.Width,
                        screenshot.Height,
                        PictureQuality
                    )
                )
            );
        if (!TryOpen())
            return new SaveResult(path, "folder_unusable");
        try
        {
            await Task.Run(() => files!.ReplaceAll(parts)); // a worker thread can wait for programs that hold a file
            return hasPicture
                ? new SaveResult()
                : new SaveResult(ERemoteTaskStatus.ScreenshotError, "remote_save_error_bad_input", true);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning($"The backup \"{filename}\" can't be written: {exception.Message}");
            DiscardRest(file + SaveEnd);
            return new SaveResult(
                path,
                exception is IOException full && Disk.IsFull(full) ? "folder_full" : "folder_unusable"
            );
        }
    }

    public async Task<LoadResult> LoadAsync(ISaveFileHandle saveFile)
    {
        string file = ((LocalSaveHandle)saveFile).FullName;
        if (!IO.File.Exists(file))
            return new LoadResult(ERemoteTaskStatus.OtherError, $"File {file} could not be found", false);
        try
        {
            return new LoadResult(await Task.Run(() => HeldFile.Do(file, () => IO.File.ReadAllBytes(file))));
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            return new LoadResult(ERemoteTaskStatus.OtherError, "remote_save_error_internal", true);
        }
    }

    /// <summary>
    /// Lists the backups. Files without contents don't count: earlier versions of the game left some behind on full
    /// disks.
    /// </summary>
    public Task<GetFilesResult> GetSaveFilesAsync()
    {
        try
        {
            files?.CheckPlace();
            return Task.FromResult(new GetFilesResult(ListFiles()));
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            if (!HasPlace)
                return Task.FromResult(new GetFilesResult([]));
            EngineLog.Warning($"The backups in \"{path}\" can't be listed: {exception.Message}");
            return Task.FromResult(new GetFilesResult(unusableFolder: path));
        }
    }

    /// <exception cref="IOException">The disk is disconnected, or another program holds the file.</exception>
    public async Task<DeleteResult> DeleteAsync(ISaveFileHandle saveFile)
    {
        string file = ((LocalSaveHandle)saveFile).FullName;
        await Task.Run(() => HeldFile.Delete(file));
        files?.CheckPlace(); // if the disk has gone, nothing was deleted
        DiscardRest(file);
        return new DeleteResult();
    }

    // Deletes the description and the picture of a save that no longer exists. The folder is listed only once: between
    // two listings the disk may disappear or come back, and a good backup would lose them.
    private void DiscardRest(string save)
    {
        HashSet<string> present;
        try
        {
            present = [.. IO.Directory.GetFiles(path).Select(IO.Path.GetFileName)!];
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return;
        }
        if (present.Contains(IO.Path.GetFileName(save)))
            return;
        foreach (string end in new[] { MetaEnd, PictureEnd })
        {
            string rest = IO.Path.ChangeExtension(save, end);
            if (present.Contains(IO.Path.GetFileName(rest)))
                HeldFile.Discard(rest);
        }
    }

    private LocalSaveHandle[] ListFiles() =>
        [
            .. new System.IO.DirectoryInfo(path)
                .GetFiles()
                .Where(file => file.Extension == SaveEnd && file.Length > 0)
                .Select(file => new LocalSaveHandle(this, file.FullName)),
        ];

    // A new backup is sorted after all others, even if the clock was ahead when they were made. A copy gets the place
    // of the original.
    private DateTime FindOrder(DateTime creationTime)
    {
        LocalSaveHandle[] present;
        try
        {
            present = ListFiles();
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            // Writing will report the failure.
            return creationTime;
        }
        if (Array.Find(present, file => file.CreationTime == creationTime) is { } copied)
            return copied.Order;
        DateTime last = present.Select(file => file.Order).DefaultIfEmpty().Max();
        return last < creationTime ? creationTime : last.AddTicks(1);
    }

    // If there is nothing at the path, there are no backups. But a file, or a link that leads nowhere, may hide some.
    private bool HasPlace => (int)new System.IO.FileInfo(path).Attributes != -1;

    private bool TryOpen()
    {
        if (files is not null)
            return true;
        if (!Folders.TryMake(path))
            return false;
        files = new StorageFiles(path, isShared: true);
        return true;
    }

    private sealed class LocalSaveHandle : ISaveFileHandle
    {
        private readonly IO.FileInfo file;
        private readonly IO.FileInfo screenshotFile;
        private readonly SaveMetadata meta;
        private readonly RemoteStorageLocal origin;

        public LocalSaveHandle(RemoteStorageLocal origin, string path)
        {
            this.origin = origin;
            file = new IO.FileInfo(IOPath.GetFullPath(path));
            screenshotFile = new IO.FileInfo(IO.Path.ChangeExtension(file.FullName, PictureEnd));
            meta = ReadMetadata(IO.Path.ChangeExtension(file.FullName, MetaEnd));
        }

        public string FullName => file.FullName;
        public string Name => IO.Path.GetFileNameWithoutExtension(file.FullName);
        public DateTime LastModified => IO.File.GetLastWriteTimeUTC(file.FullName);
        public DateTime CreationTime => meta.CreationTime;
        public DateTime Order => meta.Order;
        public string? Description => meta.Description;
        public Texture? Screenshot { get; private set; }
        public EScreenshotDownloadState downloadState { get; private set; }
        public IRemoteStorage Origin => origin;

        public Task LoadScreenshotAsync()
        {
            Screenshot = null;
            downloadState = EScreenshotDownloadState.Failed;
            if (!screenshotFile.Exists)
                return Task.CompletedTask;
            try
            {
                Screenshot = PictureFile.Decode(IO.File.ReadAllBytes(screenshotFile.FullName));
                downloadState = EScreenshotDownloadState.Success;
            }
            catch (Exception exception) when (!exception.IsUnsafeException())
            {
                EngineLog.Exception(exception);
            }
            return Task.CompletedTask;
        }

        private SaveMetadata ReadMetadata(string path)
        {
            if (!IO.File.Exists(path))
                return new SaveMetadata("No metadata file found.", LastModified);
            try
            {
                SaveMetadata read = SaveMetadata.Parse(HeldFile.Do(path, () => IO.File.ReadAllText(path)))
                    ?? throw new IOException("It is damaged.");
                return read.CreationTime.Ticks == 0 ? new SaveMetadata(read.Description, LastModified) : read;
            }
            catch (Exception exception) when (Disk.IsFailure(exception))
            {
                // The save itself may be sound, and the others in the list are.
                EngineLog.Warning($"\"{path}\" can't be read: {exception.Message}");
                return new SaveMetadata("", LastModified);
            }
        }
    }
}
