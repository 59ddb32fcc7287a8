using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;
using System.Threading;
using EngineLayer;
using Newtonsoft.Json;

namespace FOZ.Content;

/// <summary>
/// One package that is brought up to date: finds the tasks that have to be done, collects what they make, and writes it
/// together with what hasn't changed.
/// </summary>
internal sealed class PackageWork
{
    /// <summary>In place of a task's hash, accepts what any code has made.</summary>
    public const string AnyCode = "";

    private const string RecordFile = "made.json";

    // All entries have this time, or no two packages would be alike.
    private static readonly DateTimeOffset noTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly string file,
        sourceFolder;
    private readonly Dictionary<ContentTask, string> codes;
    private readonly Dictionary<string, MadeTask> former = [];
    private readonly ConcurrentDictionary<string, (MadeTask Record, Workbench Bench)> made = new();
    private int tasksLeft;
    private bool isDamaged,
        isWritten;

    public string Name { get; }

    public ContentTask[] Due { get; }

    public bool Exists => File.Exists(file);

    public bool IsOutOfDate => !isWritten && (Due.Length > 0 || IsChanged);

    public bool IsChanged => !isWritten && (isDamaged || !made.IsEmpty || former.Count != codes.Count);

    // In bytes. If the file is a link, this is the length of what it leads to.
    private long Length
    {
        get
        {
            using var handle = File.OpenHandle(file);
            return RandomAccess.GetLength(handle);
        }
    }

    /// <param name="folder">The folder with the packages.</param>
    /// <param name="sourceFolder">The folder with the files that tasks read.</param>
    /// <param name="codes">All tasks of the package, each with the hash of its code.</param>
    /// <param name="isChecked">Whether the package is read from end to end, to find what is damaged.</param>
    public PackageWork(
        string folder,
        string sourceFolder,
        string name,
        Dictionary<ContentTask, string> codes,
        bool isChecked
    )
    {
        this.sourceFolder = sourceFolder;
        this.codes = codes;
        Name = name;
        file = IOPath.Combine(folder, name + ".zip");
        Due = FindDue(isChecked);
        if (Due.Length > 0 && !isChecked)
            Due = FindDue(isChecked: true); // what is undamaged goes into the new package
        tasksLeft = Due.Length;
        if (codes.Keys.GroupBy(task => task.Name).FirstOrDefault(group => group.Count() > 1) is { } twins)
            throw new InvalidOperationException(
                $"Two content tasks of the package \"{name}\" are called \"{twins.Key}\". Give one of them another name."
            );
    }

    public void Do(ContentTask task)
    {
        var bench = new Workbench(sourceFolder);
        task.Make(bench);
        var files = bench.Files.Select(made => new PackageIndex.Entry(
            made.Key,
            made.Value.Names.Length > 0 ? made.Value.Names : null
        ));
        made[task.Name] = (new MadeTask(task.Name, codes[task], bench.Sources, files.ToArray()), bench);
    }

    /// <returns>Whether it was the package's last task.</returns>
    public bool EndTask() => Interlocked.Decrement(ref tasksLeft) == 0;

    /// <summary>
    /// Puts new and unchanged files together; the old package stays until the new one is complete.
    /// </summary>
    public void Write()
    {
        var records = new List<MadeTask>();
        var assets = new SortedDictionary<string, (PackageIndex.Entry Entry, Workbench? Bench)>(
            StringComparer.OrdinalIgnoreCase
        );
        foreach (var task in codes.Keys.OrderBy(task => task.Name, StringComparer.Ordinal))
        {
            var (record, bench) = made.TryGetValue(task.Name, out var fresh)
                ? fresh
                : (former.GetValueOrDefault(task.Name), null);
            if (record is null)
                continue; // it failed, and there is nothing older
            records.Add(record);
            foreach (var entry in record.Files)
                if (!assets.TryAdd(entry.File, (entry, bench)))
                    throw new InvalidOperationException(
                        $"\"{entry.File}\" is made by two tasks, one of them \"{task.Name}\". "
                            + "Give one of them another path."
                    );
        }

        Folders.WriteWhole(file, stream =>
        {
            using (var old = former.Count > 0 ? ZipFile.OpenRead(file) : null)
            using (
                var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true)
                {
                    Comment = PackageSeal.Blank,
                }
            )
            {
                AddEntry(
                    archive,
                    PackageIndex.FileName,
                    Json(new PackageIndex { Assets = assets.Values.Select(asset => asset.Entry).ToList() })
                );
                AddEntry(archive, RecordFile, Json(records));
                foreach (var (path, (_, bench)) in assets)
                    AddEntry(archive, path, bench?.Files[path].Bytes ?? ReadEntry(old!, path));
            }
            PackageSeal.Close(stream);
            HeldFile.MakeWay(file);
        });
        made.Clear();
        isWritten = true;
    }

    private bool IsFresh(ContentTask task) =>
        former.TryGetValue(task.Name, out var record)
        && (codes[task] == AnyCode || record.Code == codes[task])
        && record.Sources.All(source => Workbench.HashOfSource(sourceFolder, source.Key) == source.Value);

    private ContentTask[] FindDue(bool isChecked)
    {
        former.Clear();
        foreach (var record in ReadRecords(isChecked))
            former[record.Name] = record;
        return codes.Keys.Where(task => !IsFresh(task)).ToArray();
    }

    // Whatever can still be read of a damaged package is kept.
    private MadeTask[] ReadRecords(bool isChecked)
    {
        if (!File.Exists(file))
            return [];
        try
        {
            using var stream = File.OpenRead(file);
            isDamaged = isChecked && !PackageSeal.IsWhole(stream);
            using var archive = new ZipArchive(stream);
            var records = JsonConvert.DeserializeObject<MadeTask[]>(
                Encoding.UTF8.GetString(ReadEntry(archive, RecordFile))
            ) ?? [];
            return isDamaged
                ? Array.FindAll(records, record => Array.TrueForAll(record.Files, made => CanRead(archive, made.File)))
                : records;
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException or IOException)
        {
            isDamaged = true;
            return [];
        }
    }

    private bool CanRead(ZipArchive archive, string name)
    {
        try
        {
            return ReadEntry(archive, name) is not null;
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException)
        {
            return false;
        }
    }

    private static byte[] Json(object value) =>
        Encoding.UTF8.GetBytes(
            JsonConvert.SerializeObject(
                value,
                Formatting.Indented,
                new JsonSerializerSettings { NullValueHandling = NullValueHandling.Ignore }
            )
        );

    private byte[] ReadEntry(ZipArchive archive, string name) =>
        archive.GetEntry(name)?.ReadChecked(Length, Package.MaxFileLength)
        ?? throw new InvalidDataException($"\"{name}\" is missing.");

    private static void AddEntry(ZipArchive archive, string name, byte[] bytes)
    {
        bool isPacked = IOPath.GetExtension(name) is ".png" or ".sprites" or ".song";
        var entry = archive.CreateEntry(name, isPacked ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
        entry.LastWriteTime = noTime;
        using var stream = entry.Open();
        stream.Write(bytes);
    }

    /// <summary>The files that one task has made, and their sources.</summary>
    /// <param name="Code">Hash of the code that made it.</param>
    /// <param name="Sources">Source files it has read, each with the hash of its content.</param>
    private sealed record MadeTask(
        string Name,
        string Code,
        IDictionary<string, string> Sources,
        PackageIndex.Entry[] Files
    );
}
