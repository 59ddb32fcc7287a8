using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content;

/// <summary>
/// Collects the assets that one task makes. Paths have no extension; the asset's form adds it. The further names are
/// others that the asset answers to. Several threads of the task may use it at once.
/// </summary>
public sealed class Workbench
{
    private readonly string sourceFolder;

    internal Workbench(string sourceFolder) => this.sourceFolder = sourceFolder;

    internal SortedDictionary<string, (byte[] Bytes, string[] Names)> Files { get; } =
        new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The source files that were read, each with the hash of its content.</summary>
    internal SortedDictionary<string, string> Sources { get; } = new(StringComparer.Ordinal);

    public void AddMesh(string path, Mesh mesh, params string[] names)
    {
        mesh.ShadowForm = ShadowSimplifier.Simplify(mesh);
        AddFile(path + ".mesh", MeshForm.Write(mesh), names);
    }

    /// <param name="pixels">Row 0 is the lowest.</param>
    public void AddPicture(string path, Color32[] pixels, int width, int height, params string[] names) =>
        AddFile(path + ".png", PictureFile.EncodePng(pixels, width, height), names);

    /// <summary>Several sprites in one picture.</summary>
    public void AddSprites(
        string path,
        Color32[] pixels,
        int width,
        int height,
        IReadOnlyList<SpriteSlice> slices,
        params string[] names
    ) => AddFile(path + ".sprites", SpriteSheetForm.Write(slices, PictureFile.EncodePng(pixels, width, height)), names);

    public void AddHeightMap(string path, HeightMap map, params string[] names) =>
        AddFile(path + ".heights", HeightMapForm.Write(map), names);

    /// <param name="samples">With several channels, their samples take turns.</param>
    public void AddSound(string path, ReadOnlySpan<short> samples, int rate, int channels = 1, params string[] names) =>
        AddFile(path + ".wav", WaveForm.Write(samples, rate, channels), names);

    /// <summary>Long music, packed to about a tenth of its size.</summary>
    /// <param name="samples">48,000 a second in each channel.</param>
    public void AddSong(string path, ReadOnlySpan<short> samples, int channels = 2, params string[] names) =>
        AddFile(path + ".song", PackedClip.Pack(samples, channels), names);

    public void AddData(string path, DataAsset asset, params string[] names) =>
        AddFile(path + ".data", DataAssetForm.Write(asset), names);

    public void AddText(string path, string text, params string[] names) =>
        AddFile(path + ".txt", Encoding.UTF8.GetBytes(text), names);

    /// <summary>Adds a file in a form of its own.</summary>
    /// <param name="file">The path with its extension, which tells the game how to read the file.</param>
    public void AddFile(string file, byte[] bytes, params string[] names)
    {
        if (file.StartsWith('/') || file.Contains('\\') || IOPath.GetExtension(file).Length < 2)
            throw new ArgumentException(
                $"\"{file}\" is not an asset path. Use the form Folder/Name.extension.",
                nameof(file)
            );
        lock (Files)
            if (!Files.TryAdd(file, (bytes, names)))
                throw new ArgumentException(
                    $"\"{file}\" is made twice. Each asset needs a path of its own.",
                    nameof(file)
                );
    }

    /// <summary>
    /// Reads a file that comes with the source code, such as a font. When it changes, the task is done again.
    /// </summary>
    /// <param name="path">The path below the content folder, such as "Fonts/Title.ttf".</param>
    public byte[] ReadSource(string path)
    {
        string file = IOPath.Combine(sourceFolder, path);
        if (!File.Exists(file))
            throw new FileNotFoundException(
                $"There is no \"{path}\" in the folder content. After adding it, build again: the program reads a copy.",
                file
            );
        byte[] bytes = File.ReadAllBytes(file);
        lock (Sources)
            Sources[path] = Hash(bytes);
        return bytes;
    }

    /// <summary>Reads a file that need not be there. Once it is, the task is done again.</summary>
    public byte[]? TryReadSource(string path)
    {
        if (File.Exists(IOPath.Combine(sourceFolder, path)))
            return ReadSource(path);
        lock (Sources)
            Sources[path] = "";
        return null;
    }

    /// <summary>Returns the hash of a source file, or nothing when the file is gone.</summary>
    internal static string HashOfSource(string folder, string path)
    {
        string file = IOPath.Combine(folder, path);
        return File.Exists(file) ? Hash(File.ReadAllBytes(file)) : "";
    }

    private static string Hash(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes));
}
