using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>One listed backup. Load and delete it through its <see cref="Origin"/>.</summary>
public interface ISaveFileHandle
{
    string Name { get; }

    /// <summary>In UTC.</summary>
    DateTime LastModified { get; }

    DateTime CreationTime { get; }

    /// <summary>
    /// Sorts backups in the order in which they were made, even if the clock was put back in between.
    /// </summary>
    DateTime Order => CreationTime;

    string? Description { get; }

    /// <summary>Null until it has been loaded. The code that shows it owns it.</summary>
    Texture? Screenshot { get; }

    EScreenshotDownloadState downloadState { get; }
    IRemoteStorage Origin { get; }
    Task LoadScreenshotAsync();
}
