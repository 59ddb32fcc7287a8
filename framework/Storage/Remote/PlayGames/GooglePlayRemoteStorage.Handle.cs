/*
 * Describes one listed backup by the metadata of its save and, if there is one, of its picture.
 * Name and times are known at once, but the picture is fetched through the origin's Read only when
 * first asked for. The task of that attempt is kept, and the state moves from Ready through
 * Downloading to Success or Failed.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using static JUXFramework.ISavedGameClient;

namespace JUXFramework;

public sealed partial class GooglePlayRemoteStorage
{
    private sealed class GooglePlayFileHandle(
        Metadata fileMetadata,
        Metadata? imageMetadata,
        GooglePlayRemoteStorage origin
    ) : ISaveFileHandle
    {
        public readonly Metadata? imageMetadata = imageMetadata;

        /// <summary>
        /// A description that Parse gives null for is shown as it stands, with the time of the last
        /// change as creation time.
        /// </summary>
        private readonly SaveMetadata meta = SaveMetadata.Parse(fileMetadata.Description)
            ?? new SaveMetadata(fileMetadata.Description, fileMetadata.LastModified);
        private Task? imageLoadTask;

        public string Name => fileMetadata.Filename;
        public DateTime LastModified => fileMetadata.LastModified;
        public DateTime CreationTime => meta.CreationTime;
        public string? Description => meta.Description;
        public Texture? Screenshot { get; private set; }
        public EScreenshotDownloadState downloadState { get; private set; }
        public IRemoteStorage Origin => origin;

        /// <summary>Tries once; later calls share the outcome.</summary>
        public Task LoadScreenshotAsync() => imageLoadTask ??= LoadOnce();

        private async Task LoadOnce()
        {
            // Set before the first await, so a caller sees it as soon as the call returns.
            downloadState = EScreenshotDownloadState.Downloading;
            Screenshot = await Download();
            downloadState = Screenshot is null ? EScreenshotDownloadState.Failed : EScreenshotDownloadState.Success;
        }

        /// <summary>
        /// Null stands for each expected failure: no picture listed, a failed request or bytes that
        /// can't be decoded. LoadOnce turns it into Failed.
        /// </summary>
        private async Task<Texture?> Download()
        {
            if (imageMetadata is null)
            {
                Bug.Breadcrumb(
                    "Save Screenshot is null",
                    new Dictionary<string, object?> { ["Savefile"] = Name },
                    Bug.BreadcrumbType.Error
                );
                return null;
            }
            var (status, bytes) = await origin.Read(
                imageMetadata.Filename,
                "Opening Save Screenshot Failed",
                "Loading Save Screenshot Failed"
            );
            try
            {
                return status == Status.Success ? PictureFile.Decode(bytes) : null;
            }
            catch (Exception exception) when (!exception.IsUnsafeException())
            {
                Bug.Breadcrumb(exception);
                return null;
            }
        }
    }
}
