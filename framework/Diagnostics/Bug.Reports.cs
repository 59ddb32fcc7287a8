/*
 * Writes bug reports to disk, one folder for each distinct error of a run. Report claims a hash of
 * the error's text, writes the description and then the attachments, deletes the oldest folders,
 * and at last records the new folder under the hash. A repeated error gets the recorded folder
 * back, or null while the first report is still being written.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using EngineLayer;
using IODirectory = System.IO.Directory;
using IOFile = System.IO.File;

namespace JUXFramework;

public static partial class Bug
{
    private const int MostReports = 20;

    // The report folders of this run, by a hash of their contents: an error that occurs in every frame is written once.
    private static readonly Dictionary<string, string?> reported = [];

    public static string ReportsFolder => IOPath.Combine(Folders.Data, "reports");

    /// <returns>The folder of the report, or null when it could not be written.</returns>
    public static string? Report(Exception exception, Severity severity) =>
        Report(exception.Message, exception.ToString(), severity);

    /// <inheritdoc cref="Report(Exception, Severity)"/>
    public static string? Report(string title, string details, Severity severity)
    {
        string hash = MD5.GetHash(Encoding.UTF8.GetBytes(title + details))[..8];
        // Adding the hash before any file is written claims the error, so of two threads that
        // report it at once only one writes. The gate is then released, so the file work doesn't
        // hold up threads that log.
        lock (gate)
            if (!reported.TryAdd(hash, null))
                return reported[hash];

        // The time comes first and has a fixed width, so sorting by name sorts by age, which
        // DeleteOldReports relies on.
        string folder = IOPath.Combine(
            ReportsFolder,
            string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyyMMdd-HHmmss}-{hash}")
        );
        try
        {
            IODirectory.CreateDirectory(folder);
            IOFile.WriteAllText(IOPath.Combine(folder, "report.txt"), Describe(title, details, severity));
            foreach (BugReportAttachment attachment in Attachments)
                Write(attachment, folder);
            DeleteOldReports(folder);
        }
        catch (Exception error) when (Disk.IsFailure(error))
        {
            EngineLog.Warning($"A report could not be written: {error.Message}");
            // Gives up the claim, so that the same error can be tried again.
            lock (gate)
                reported.Remove(hash);
            return null;
        }
        EngineLog.Log($"A report was written to {folder}");
        lock (gate)
            return reported[hash] = folder;
    }

    private static void DeleteOldReports(string newest)
    {
        // Caught here, since in Report the same failure would make a finished report count as
        // unwritten.
        try
        {
            // The newest folder counts towards the limit but is not listed, so 19 others stay: of
            // 25 folders, 24 are listed and the last 5 are deleted.
            foreach (
                string old in IODirectory
                    .GetDirectories(ReportsFolder)
                    .Where(other => other != newest)
                    .OrderDescending()
                    .Skip(MostReports - 1)
            )
                IODirectory.Delete(old, recursive: true);
        }
        catch (Exception error) when (Disk.IsFailure(error))
        {
            EngineLog.Warning($"Old reports could not be deleted; the next report will try again: {error.Message}"); // somebody may be reading it
        }
    }

    private static void Write(BugReportAttachment attachment, string folder)
    {
        using (attachment)
        using (var file = IOFile.Create(IOPath.Combine(folder, IOPath.GetFileName(attachment.Name))))
        {
            // Whoever filled the stream may have left it at its end, from where nothing would be
            // copied.
            if (attachment.Stream.CanSeek)
                attachment.Stream.Position = 0;
            attachment.Stream.CopyTo(file);
        }
    }

    private static string Describe(string title, string details, Severity severity)
    {
        var text = new StringBuilder($"{severity}: {title}\n\n{details}\n\n");
        // Other threads add tags and breadcrumbs, and a collection that changes during a foreach
        // makes it throw.
        lock (gate)
        {
            foreach (var (key, value) in tags)
                text.Append(CultureInfo.InvariantCulture, $"{key} = {value}\n");
            foreach (var (time, crumb) in trail)
            {
                text.Append(CultureInfo.InvariantCulture, $"\n{time:HH:mm:ss.fff} {crumb.Type}: {crumb.Message}");
                foreach (var (key, value) in crumb.Metadata)
                    text.Append(CultureInfo.InvariantCulture, $" | {key}={value}");
            }
        }
        return text.ToString();
    }
}
