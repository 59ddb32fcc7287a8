using System;
using System.Threading.Tasks;
using EngineLayer;
using IOFile = System.IO.File;
using IOFileInfo = System.IO.FileInfo;

namespace JUXFramework.Analytics;

/// <summary>
/// Appends lines to a file, in order and away from the main thread. A file that is full replaces the previous full one.
/// </summary>
internal sealed class AnalyticsLog(string file, long fullAtBytes = 1 << 20)
{
    private const int MostUnwritten = 1 << 16;

    private Task writing = Task.CompletedTask;
    private string unwritten = ""; // lines kept while another program holds the file, until the next event

    /// <param name="line">
    /// Makes the line. This is also called away from the main thread, since events are raised in the middle of a run.
    /// </param>
    public void Add(Func<string> line) => writing = writing.ContinueWith(_ => Append(line()), TaskScheduler.Default);

#pragma warning disable RS0030 // The writing needs nothing of the main thread.
    public void Flush() => writing.Wait();
#pragma warning restore RS0030

    private void Append(string line)
    {
        if (unwritten.Length < MostUnwritten)
            unwritten += line + "\n";
        try
        {
            var log = new IOFileInfo(file);
            log.Directory!.Create();
            if (log.Exists && log.Length >= fullAtBytes)
                IOFile.Move(file, file + ".old", overwrite: true);
            IOFile.AppendAllText(file, unwritten);
            unwritten = "";
        }
        catch (Exception error) when (Disk.IsFailure(error))
        {
            EngineLog.Warning($"An event could not be logged yet: {error.Message}");
        }
    }
}
