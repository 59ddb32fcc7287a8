using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Text files that lie beside the content packages as they are.</summary>
public static class StreamingAssetsUtility
{
    /// <summary>
    /// Every platform the game runs on can open these files directly, so the task is complete when it is returned.
    /// </summary>
    public static Task<string> LoadAsync(string path)
    {
        try
        {
            return Task.FromResult(IO.File.ReadAllText(GetStreamingAssetsPath(path)));
        }
        catch (System.Exception exception)
        {
            return Task.FromException<string>(exception);
        }
    }

    private static string GetStreamingAssetsPath(string path) => IO.Path.Combine(Folders.Packages, path);
}
