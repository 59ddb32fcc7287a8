using System;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Backups in a folder of this device, three files each: the save (.sav), what is said about it (.meta), its picture (.jpg).</summary>
public sealed class RemoteStorageLocal : IRemoteStorage
{
    private const string SaveEnd = ".sav";
    private const string MetaEnd = ".meta";
    private const string PictureEnd = ".jpg";
    private const int PictureQuality = 75;

    private readonly string path;
    private StorageFiles? files; // not before something is saved, since its place may be away until then

    public RemoteStorageLocal(string path)
    {
        this.path = path;
        Folders.TryMake(path);
    }

    public bool IsConnected => true;
    public bool HasErrorLanguageKey => false;

    public async Task<SaveResult> SaveAsync(string filename, string description, byte[] data, DateTime creationTime, Texture? screenshot)
    {
        if (!Folders.TryMake(path)) return new SaveResult(unusableFolder: path);
        try
        {
            files ??= new StorageFiles(path);
            string file = Folders.Below(path, filename);
            // An older backup of this name stays whole until the new one is.
            files.Replace(file + SaveEnd, data);
            files.Replace(file + MetaEnd, Encoding.UTF8.GetBytes(new SaveMetadata(description, creationTime).ToJson()));
            if (!screenshot.Exists()) return new SaveResult(ERemoteTaskStatus.ScreenshotError, "remote_save_error_bad_input", true);
            byte[] picture = await PictureFile.EncodeJpegAsync(screenshot.Pixels, screenshot.Width, screenshot.Height, PictureQuality);
            files.Replace(file + PictureEnd, picture);
            return new SaveResult();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The backup \"{filename}\" can't be written: {exception.Message}");
            return exception is IOException full && Disk.IsFull(full)
                ? new SaveResult(ERemoteTaskStatus.OtherError, "disk_full", true)
                : new SaveResult(unusableFolder: path);
        }
    }

    public Task<LoadResult> LoadAsync(ISaveFileHandle saveFile)
    {
        string file = ((LocalSaveHandle)saveFile).FullName;
        if (!IO.File.Exists(file)) return Task.FromResult(new LoadResult(ERemoteTaskStatus.OtherError, $"File {file} could not be found", false));
        try { return Task.FromResult(new LoadResult(IO.File.ReadAllBytes(file))); }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            return Task.FromResult(new LoadResult(ERemoteTaskStatus.OtherError, "remote_save_error_internal", true));
        }
    }

    public Task<GetFilesResult> GetSaveFilesAsync() => Task.FromResult(!Folders.TryMake(path) ? new GetFilesResult(unusableFolder: path) : new GetFilesResult(
        IO.Directory.GetFiles(path, "*", SearchOption.TopDirectoryOnly)
            .Where(file => IO.Path.GetExtension(file) == SaveEnd)
            .Select(file => new LocalSaveHandle(this, file))));

    public Task<DeleteResult> DeleteAsync(ISaveFileHandle saveFile)
    {
        string file = ((LocalSaveHandle)saveFile).FullName;
        foreach (string end in (string[])[SaveEnd, MetaEnd, PictureEnd]) IO.File.Delete(IO.Path.ChangeExtension(file, end));
        return Task.FromResult(new DeleteResult());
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
            file = new IO.FileInfo(System.IO.Path.GetFullPath(path));
            screenshotFile = new IO.FileInfo(IO.Path.ChangeExtension(file.FullName, PictureEnd));
            meta = ReadMetadata(IO.Path.ChangeExtension(file.FullName, MetaEnd));
        }

        public string FullName => file.FullName;
        public string Name => IO.Path.GetFileNameWithoutExtension(file.FullName);
        public DateTime LastModified => IO.File.GetLastWriteTimeUTC(file.FullName);
        public DateTime CreationTime => meta.CreationTime;
        public string? Description => meta.Description;
        public Texture? Screenshot { get; private set; }
        public EScreenshotDownloadState downloadState { get; private set; }
        public IRemoteStorage Origin => origin;

        public Task LoadScreenshotAsync()
        {
            (Screenshot, downloadState) = (null, EScreenshotDownloadState.Failed);
            if (!screenshotFile.Exists) return Task.CompletedTask;
            try
            {
                Screenshot = PictureFile.Decode(IO.File.ReadAllBytes(screenshotFile.FullName));
                downloadState = EScreenshotDownloadState.Success;
            }
            catch (Exception exception) when (!exception.IsUnsafeException()) { EngineLog.Exception(exception); }
            return Task.CompletedTask;
        }

        private SaveMetadata ReadMetadata(string path)
        {
            if (!IO.File.Exists(path)) return new SaveMetadata("No metadata file found.", LastModified);
            try
            {
                SaveMetadata read = SaveMetadata.Parse(IO.File.ReadAllText(path)) ?? throw new IOException("It is damaged.");
                return read.CreationTime.Ticks == 0 ? new SaveMetadata(read.Description, LastModified) : read;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // The save itself may be sound, and the others in the list are.
                EngineLog.Warning($"\"{path}\" can't be read: {exception.Message}");
                return new SaveMetadata("", LastModified);
            }
        }
    }
}
