using System;
using System.IO;
using System.Text;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using IO = JUXFramework.IO;

namespace FOZ;

// What helps to understand a fault afterwards: the saves, and the content as remote config has changed it.
public partial class GameDatabase
{
    private const int DumpCompression = 1,
        AttachmentCompression = 5;

    /// <summary>
    /// A zip of all content records, which exists as long as remote config changes any of them. The game never reads
    /// it.
    /// </summary>
    public static string CachedInfoFilePath =>
        IO.Path.Combine(IO.Path.PersistentDataPath, ".database", "cachedInfoFile.dat");

    public static IO.FileInfo? GetCachedInfoFile()
    {
        try
        {
            return new IO.FileInfo(CachedInfoFilePath) is { Exists: true } file ? file : null;
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
            return null;
        }
    }

    /// <summary>Writes or deletes the file at <see cref="CachedInfoFilePath"/>, in the background.</summary>
    public static void OnOverrideInfos(bool anyOverridesApplied)
    {
        if (anyOverridesApplied)
            AsyncErrorHandling.WrapErrors(DumpContent());
        else if (GetCachedInfoFile() is { } file)
            IO.File.Delete(file);
    }

    private static void AttachToReports()
    {
        Bug.RemoveAttachment(GetDatabaseFolderAttachment);
        Bug.AddAttachment(GetDatabaseFolderAttachment);
    }

    private static BugReportAttachment? GetDatabaseFolderAttachment()
    {
        string folder = Folders.Saves;
        if (!IO.Directory.Exists(folder))
            return null;
        var zip = new SharpZip();
        foreach (
            string file in Directory.GetFiles(
                folder,
                "*",
                new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = 0 }
            )
        )
        {
            try
            {
                zip.Add(IOPath.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllBytes(file));
            }
            catch (Exception exception) when (Disk.IsFailure(exception)) { } // the others may tell enough
        }
        return zip.Compress(AttachmentCompression) is { } packed
            ? new BugReportAttachment("db.zip", packed.Bytes.ToArray())
            : null;
    }

    private static async Task DumpContent()
    {
        var zip = new SharpZip();
        var settings = Json.CopySettings();
        foreach (var record in Info.ByAssignableType<IInfo>())
            zip.Add(
                $"{record.GetType().Name}_{record.Id}.json",
                Encoding.UTF8.GetBytes(Json.Serialize(record, settings)),
                DateTime.UtcNow
            );
        if (await zip.CompressAsync(DumpCompression) is not { } packed)
            return;
        try
        {
            Folders.WriteWhole(CachedInfoFilePath, packed.Bytes.ToArray());
        }
        catch (IOException exception)
        {
            EngineLog.Exception(exception);
        }
    }
}
