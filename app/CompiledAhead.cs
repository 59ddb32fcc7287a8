using System;
using System.IO;
using System.Runtime;
using EngineLayer;

namespace FOZ.App;

/// <summary>
/// Compiles what a start needs on another thread. The runtime notes which methods a run has called and in which order, and begins
/// with them the next time; else the main thread would wait for each, which takes half of a start.
/// </summary>
internal static class CompiledAhead
{
    private const string FileName = "start.profile";

    /// <summary>Call it before anything else. The notes are about this build, so they lie with the packages.</summary>
    public static void Start()
    {
        try
        {
            Directory.CreateDirectory(Folders.Packages);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return; // making the content will tell
        }
        ProfileOptimization.SetProfileRoot(Folders.Packages);
        ProfileOptimization.StartProfile(FileName);
    }
}
