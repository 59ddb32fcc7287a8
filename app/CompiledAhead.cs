using System;
using System.IO;
using System.Runtime;
using EngineLayer;
using FOZ.Content;
using JUXFramework;

namespace FOZ.App;

/// <summary>
/// Compiles what a start needs on another thread. The runtime notes which methods a run has called and in which order,
/// and begins with them the next time. Otherwise the main thread would wait for each, which takes half of a start. What
/// is played later follows once the game has opened.
/// </summary>
internal static class CompiledAhead
{
    private const string FileName = "start.profile";

    /// <summary>
    /// Compiles what a start needs; call this before anything else. The notes are about this build, so they lie with
    /// the packages.
    /// </summary>
    public static void Start()
    {
        try
        {
            Directory.CreateDirectory(Folders.Packages);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return; // making the content will report it
        }
        ProfileOptimization.SetProfileRoot(Folders.Packages);
        ProfileOptimization.StartProfile(FileName);
    }

    /// <summary>Compiles everything else; call this once the player can begin.</summary>
    public static void Continue()
    {
        ProfileOptimization.StartProfile(null); // the notes are about the start alone
        MethodsAhead.Start(typeof(Workshop).Assembly, typeof(Truck).Assembly, typeof(Language).Assembly);
    }
}
