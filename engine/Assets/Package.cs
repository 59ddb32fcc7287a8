using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>
/// An open package of assets: a zip archive with an index. Names ignore letter case and are only ever looked up in the
/// index, never joined to a folder. Any thread may read.
/// </summary>
public sealed class Package : IDisposable
{
    /// <summary>The maximum size of one asset, in bytes.</summary>
    public const int MaxFileLength = 64 << 20;

    private readonly ZipArchive archive;
    private readonly long archiveLength;
    private readonly Dictionary<string, List<string>> filesByName = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, ZipArchiveEntry> entries = new(StringComparer.OrdinalIgnoreCase);

    private readonly bool answersToBareNames;

    private Package(string name, ZipArchive archive, long archiveLength, bool answersToBareNames)
    {
        Name = name;
        this.archive = archive;
        this.archiveLength = archiveLength;
        this.answersToBareNames = answersToBareNames;
    }

    public string Name { get; }

    /// <summary>The paths of all assets, with extensions, in alphabetical order.</summary>
    public IReadOnlyList<string> Files { get; private set; } = [];

    /// <param name="answersToBareNames">Whether an asset is also found by its file name, without the folders.</param>
    /// <exception cref="FileNotFoundException">There is no such package.</exception>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static Package Open(string file, bool answersToBareNames = true)
    {
        string name = IOPath.GetFileNameWithoutExtension(file);
        if (!System.IO.File.Exists(file))
            throw new FileNotFoundException($"The package \"{name}\" is missing.", file);
        var stream = new SharedFile(file);
        try
        {
            var package = new Package(
                name,
                new ZipArchive(stream, ZipArchiveMode.Read),
                stream.Length,
                answersToBareNames
            );
            package.ReadIndex();
            return package;
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException)
        {
            stream.Dispose(); // so that a damaged file can be replaced
            throw new InvalidDataException($"The package \"{name}\" is damaged: {exception.Message}", exception);
        }
    }

    /// <summary>
    /// Returns the files that match a name: a full path with or without its extension, an extra name from the index, or
    /// possibly a bare file name. Several forms of one thing, such as a picture and its description, may share a path.
    /// </summary>
    public IReadOnlyList<string> Find(string name) => filesByName.TryGetValue(name, out var files) ? files : [];

    /// <param name="file">One of <see cref="Files"/>.</param>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public byte[] Read(string file) => entries[file].ReadChecked(archiveLength, MaxFileLength);

    /// <summary>Reads the first bytes of a file without checking the rest.</summary>
    internal byte[] ReadStart(string file, int count)
    {
        byte[] bytes = new byte[count];
        using var stream = entries[file].Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    public void Dispose() => archive.Dispose();

    private void ReadIndex()
    {
        foreach (var entry in archive.Entries)
            entries[entry.FullName] = entry;
        if (!entries.ContainsKey(PackageIndex.FileName))
            throw new InvalidDataException("it has no index.");
        var index = JsonConvert.DeserializeObject<PackageIndex>(
            System.Text.Encoding.UTF8.GetString(Read(PackageIndex.FileName))
        ) ?? throw new InvalidDataException("its index is empty.");
        var files = new List<string>();
        foreach (var (file, names) in index.Assets)
        {
            if (!entries.ContainsKey(file))
                throw new InvalidDataException($"\"{file}\" is missing.");
            files.Add(file);
            AddName(file, file);
            AddName(IOPath.ChangeExtension(file, null), file);
            if (answersToBareNames)
            {
                AddName(IOPath.GetFileName(file), file);
                AddName(IOPath.GetFileNameWithoutExtension(file), file);
            }
            foreach (string name in names ?? [])
                AddName(name, file);
        }
        Files = files;
    }

    private void AddName(string name, string file)
    {
        if (!filesByName.TryGetValue(name, out var files))
            filesByName[name] = files = [];
        if (!files.Contains(file))
            files.Add(file);
    }
}
