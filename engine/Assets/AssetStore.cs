using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// The game's assets, by package and path. Each path gives one shared object, or null if the asset is missing or of
/// another type. Assets load on the main thread only; raw bytes can be read on any.
/// </summary>
public static class AssetStore
{
    /// <summary>The package that is always open, and the default where no package is named.</summary>
    public const string Resources = "resources";

    /// <summary>Stands for the decoded data of a file whose package was closed first.</summary>
    internal static readonly object Closed = new();

    private static readonly List<AssetForm> forms = [];
    private static readonly Dictionary<string, Package> packages = new(StringComparer.OrdinalIgnoreCase); // lock before use
    private static readonly Dictionary<(string Package, string File, AssetForm Form), EngineObject> loaded = [];
    private static readonly Dictionary<(string Package, string File, AssetForm Form), Task<object?>> onTheWay = []; // being decoded, or ready to be made
    private static readonly ConditionalWeakTable<EngineObject, string> paths = [];
    private static List<Package>? replaced;

    static AssetStore()
    {
        AddForm(".mesh", static (name, bytes) => MeshForm.Read(name, bytes), Named);
        AddForm(".png", static (_, bytes) => PictureFile.DecodeToShow(bytes), Named);
        AddForm(
            ".png",
            static (_, bytes) => PictureFile.DecodeToShow(bytes),
            static (name, picture) =>
                new Sprite(name, Named(name, picture), new Rect(0f, 0f, picture.Width, picture.Height))
        );
        AddForm(".sprites", static (name, bytes) => SpriteSheetForm.Read(name, bytes), Named);
        AddForm(
            ".wav",
            static (name, bytes) => WaveForm.Read(name, bytes),
            static (name, wave) => new SoundClip(name, wave.Samples, wave.Rate, wave.Channels)
        );
        AddForm(".song", static (name, bytes) => new PackedClip(name, bytes), Named);
        AddForm(".heights", static (name, bytes) => HeightMapForm.Read(name, bytes), Named);
        AddForm(".data", static (_, bytes) => bytes, static (name, bytes) => DataAssetForm.Read(name, bytes));
        foreach (string extension in (string[])[".txt", ".json", ".bytes"])
            AddForm(extension, static (_, bytes) => bytes, static (name, bytes) => new TextAsset(name, bytes));

        static T Named<T>(string name, T asset)
            where T : EngineObject
        {
            asset.Name = name;
            return asset;
        }
    }

    /// <summary>Registers another kind of asset.</summary>
    /// <param name="extension">
    /// The file extension, including the dot. Several kinds of asset may be made from the same files.
    /// </param>
    /// <param name="decode">The slow half, given the file's name and bytes. Runs on any thread.</param>
    /// <param name="make">Makes the asset from the decoded data, on the main thread.</param>
    public static void AddForm<TData, T>(
        string extension,
        Func<string, byte[], TData> decode,
        Func<string, TData, T> make
    )
        where TData : notnull
        where T : EngineObject =>
        forms.Add(
            new AssetForm(
                extension,
                typeof(T),
                (name, bytes) => decode(name, bytes),
                (name, data) => make(name, (TData)data)
            )
        );

    public static T? Load<T>(string path)
        where T : EngineObject => (T?)Load(Resources, path, typeof(T));

    /// <exception cref="FileNotFoundException">There is no such package.</exception>
    public static T? Load<T>(string package, string name)
        where T : EngineObject => (T?)Load(package, name, typeof(T));

    public static EngineObject? Load(string path, Type type) => Load(Resources, path, type);

    public static EngineObject? Load(string package, string name, Type type) => Load(package, name, type, data: null);

    /// <summary>Loads an asset with the slow half of the work on another thread.</summary>
    public static AssetLoad<T> LoadAsync<T>(string path)
        where T : EngineObject => LoadAsync<T>(Resources, path);

    public static AssetLoad<T> LoadAsync<T>(string package, string name)
        where T : EngineObject => new(package, [name]);

    /// <summary>
    /// All assets of a type whose path lies under the given one; an empty path means the whole package.
    /// </summary>
    public static T[] LoadAll<T>(string under = "")
        where T : EngineObject => LoadAll<T>(Resources, under);

    public static T[] LoadAll<T>(string package, string under)
        where T : EngineObject => FilesUnder(package, under).SelectMany(file => LoadParts<T>(package, file)).ToArray();

    public static AssetLoad<T> LoadAllAsync<T>(string package, string under = "")
        where T : EngineObject => new(package, FilesUnder(package, under));

    /// <summary>The paths, with extensions, of the files in a folder, or of all files in the package.</summary>
    public static string[] FilesUnder(string package, string under = "")
    {
        if (Open(package) is not { } open)
            return [];
        string folder = under.Length == 0 || under.EndsWith('/') ? under : under + "/";
        return open
            .Files.Where(file =>
                file.StartsWith(folder, StringComparison.OrdinalIgnoreCase)
                || IOPath.ChangeExtension(file, null).Equals(under, StringComparison.OrdinalIgnoreCase)
            )
            .ToArray();
    }

    /// <summary>The raw bytes of a file in the package; null if there is none. Safe on any thread.</summary>
    public static byte[]? ReadBytes(string package, string name) =>
        Open(package) is { } open && open.Find(name) is [var file, ..] ? open.Read(file) : null;

    /// <summary>
    /// Reads a mesh that belongs to the caller instead of being shared; null if there is none. Safe on any thread.
    /// </summary>
    /// <param name="whenNeeded">
    /// Whether to read only the mesh's size now, and the rest when it is first drawn or used.
    /// </param>
    public static Mesh? ReadMesh(string package, string name, bool whenNeeded = false)
    {
        if (Open(package) is not { } open || open.Find(name) is not [var file, ..])
            return null;
        Func<Mesh> readAll = MeshOf(package, file, name);
        if (whenNeeded)
            return MeshForm.ReadHead(name, open.ReadStart(file, MeshForm.HeadLength), readAll);
        Mesh mesh = readAll();
        mesh.ReadAgain = readAll;
        return mesh;
    }

    /// <summary>Reads a picture that belongs to the caller instead of being shared; null if there is none.</summary>
    public static Texture? ReadPicture(string package, string name)
    {
        if (Open(package) is not { } open || open.Find(name) is not [var file, ..])
            return null;
        var picture = PictureFile.DecodeToShow(open.Read(file));
        picture.ReadAgain = PixelsOf(package, file, isSheet: false);
        return picture;
    }

    /// <summary>
    /// Forgets one asset, so that the next load reads it anew. The object stays as long as something uses it.
    /// </summary>
    public static void Unload(EngineObject asset)
    {
        foreach (var (key, value) in loaded)
            if (ReferenceEquals(value, asset))
                loaded.Remove(key);
        UnusedAssets.Add(asset);
    }

    /// <summary>Forgets every loaded asset, as <see cref="Unload"/> does.</summary>
    public static void UnloadUnused()
    {
        foreach (EngineObject asset in paths.Select(pair => pair.Key).ToArray())
            Unload(asset);
    }

    /// <summary>
    /// Frees the pixels of textures that have not been drawn, since low settings leave out whole layers. A texture
    /// that is drawn after all is read again.
    /// </summary>
    internal static void ForgetUnseenPixels()
    {
        foreach (var asset in loaded.Values)
            if (asset is Texture surface && surface.Exists())
                surface.ForgetUnseenPixels();
    }

    /// <summary>
    /// Frees graphics memory of pictures and meshes not drawn since the given frame, such as those of the previous
    /// place. They are read again if needed.
    /// </summary>
    internal static void ClearCard(int frame)
    {
        foreach (var asset in loaded.Values)
        {
            if (!asset.Exists())
                continue;
            if (asset is Mesh mesh)
                mesh.LeaveCard(frame);
            else
                PictureOf(asset)?.LeaveCard(frame);
        }
    }

    /// <summary>Opens a package. The first load from it does so as well.</summary>
    /// <exception cref="FileNotFoundException">There is no such package.</exception>
    public static void OpenPackage(string package) => Open(package);

    public static bool IsOpen(string package)
    {
        lock (packages)
            return packages.ContainsKey(package);
    }

    /// <summary>Closes a package; the next load opens it again.</summary>
    /// <param name="withObjects">Whether to forget everything that was loaded from it, too.</param>
    public static void Close(string package, bool withObjects)
    {
        if (withObjects)
            foreach (var (key, asset) in loaded)
                if (string.Equals(key.Package, package, StringComparison.OrdinalIgnoreCase))
                {
                    loaded.Remove(key);
                    UnusedAssets.Add(asset);
                }
        lock (packages)
            if (packages.Remove(package, out var open))
                open.Dispose();
    }

    /// <summary>
    /// Call this after replacing a package's file: the next load reads the new one. Assets loaded before stay, and may
    /// go on reading the old file.
    /// </summary>
    public static void Reopen(string package)
    {
        // What was decoded ahead may have failed on the old file, and would fail again.
        foreach (var (key, decoding) in onTheWay)
            if (string.Equals(key.Package, package, StringComparison.OrdinalIgnoreCase))
            {
                onTheWay.Remove(key);
                _ = decoding.ContinueWith(static late => late.Exception, TaskScheduler.Default); // or each would be reported
            }
        lock (packages)
            if (packages.Remove(package, out var open))
                (replaced ??= []).Add(open);
    }

    /// <summary>The path by which stored references name an asset; null for assets made by code.</summary>
    public static string? PathOf(EngineObject asset) => paths.TryGetValue(asset, out string? path) ? path : null;

    internal static EngineObject? LoadByReference(string path, Type type)
    {
        int colon = path.IndexOf(':');
        return colon < 0 ? Load(path, type) : Load(path[..colon], path[(colon + 1)..], type);
    }

    internal static (Package Package, string File, AssetForm Form)? Find(string package, string name, Type type)
    {
        if (Open(package) is not { } open)
            return null;
        foreach (string file in open.Find(name))
        {
            string extension = IOPath.GetExtension(file);
            foreach (var form in forms)
                if (
                    form.Extension.Equals(extension, StringComparison.OrdinalIgnoreCase)
                    && (form.Type.IsAssignableTo(type) || type.IsAssignableTo(form.Type))
                )
                    return (open, file, form);
        }
        return null;
    }

    /// <summary>Loads one asset, or all sprites of a sheet.</summary>
    internal static IEnumerable<T> LoadParts<T>(string package, string file, object? data = null)
        where T : EngineObject
    {
        if (Load(package, file, typeof(T), data) is T asset)
            return [asset];
        return typeof(T) == typeof(Sprite) && Load<SpriteSheet>(package, file) is { } sheet
            ? sheet.Sprites.Cast<T>()
            : [];
    }

    internal static EngineObject? FindLoaded(Package package, string file, AssetForm form) =>
        loaded.TryGetValue((package.Name, file, form), out var asset) && asset.Exists() ? asset : null;

    /// <summary>
    /// Decodes a file on another thread, unless that is already under way. A caller that needs the asset at once waits
    /// for it.
    /// </summary>
    /// <returns>
    /// The data from which the form makes the asset, or <see cref="Closed"/> if the package was closed first.
    /// </returns>
    internal static Task<object?> Decode(Package package, string file, AssetForm form)
    {
        var key = (package.Name, file, form);
        if (onTheWay.TryGetValue(key, out var begun))
            return begun;
        return onTheWay[key] = Task.Run(object? () =>
        {
            try
            {
                return form.Read(package, file);
            }
            catch (ObjectDisposedException)
            {
                return Closed;
            }
        });
    }

    /// <param name="data">The data, if the asset's form has already decoded it.</param>
    internal static EngineObject? Load(string package, string name, Type type, object? data)
    {
        if (type == typeof(Template))
            return TemplateStore.Find(name);
        if (Find(package, name, type) is not var (open, file, form))
            return null;
        if (FindLoaded(open, file, form) is not { } asset)
        {
            string path = IOPath.ChangeExtension(file, null);
            if (onTheWay.Remove((open.Name, file, form), out var begun))
                data ??= begun.GetAwaiter().GetResult();
            if (data is null or EngineObject { IsRemoved: true } || data == Closed)
                data = form.Read(open, file);
            asset = form.Make(IOPath.GetFileName(path), data);
            paths.Add(asset, open.Name == Resources ? path : $"{open.Name}:{path}");
            loaded[(open.Name, file, form)] = asset;
            if (PictureOf(asset) is { } picture)
                picture.ReadAgain = PixelsOf(open.Name, file, isSheet: asset is SpriteSheet);
            else if (asset is Mesh mesh)
                mesh.ReadAgain = MeshOf(open.Name, file, path);
            else if (asset is PackedClip song)
                song.ReadAgain = BytesOf(open.Name, file);
        }
        return type.IsInstanceOfType(asset) ? asset : null;
    }

    internal static void Stop()
    {
        foreach (var asset in loaded.Values)
            EngineObject.DestroyNow(asset);
        loaded.Clear();
        onTheWay.Clear();
        UnusedAssets.Reset();
        lock (packages)
            foreach (string name in packages.Keys.ToArray())
                Close(name, withObjects: false);
        replaced?.ForEach(static package => package.Dispose());
        replaced = null;
    }

    private static Texture? PictureOf(EngineObject asset) =>
        asset switch
        {
            Texture texture => texture,
            Sprite sprite => sprite.Texture,
            SpriteSheet sheet => sheet.Texture,
            _ => null,
        };

    // Anything read again names its package instead of holding it, as the package may have been closed by then.
    private static Func<byte[]> BytesOf(string package, string file) => () => ReadBytes(package, file)!;

    private static Func<Mesh> MeshOf(string package, string file, string name) =>
        () => MeshForm.Read(name, ReadBytes(package, file)!);

    private static Func<int, (Color32[], int)> PixelsOf(string package, string file, bool isSheet) =>
        levelsToLeaveOut =>
        {
            byte[]? bytes = ReadBytes(package, file);
            return (
                PictureFile.DecodeHalved(isSheet ? SpriteSheetForm.PictureIn(file, bytes!) : bytes, levelsToLeaveOut),
                levelsToLeaveOut
            );
        };

    private static Package? Open(string name)
    {
        lock (packages)
        {
            if (packages.TryGetValue(name, out var open))
                return open;
            bool isResources = name.Equals(Resources, StringComparison.OrdinalIgnoreCase);
            if (FileOf(name) is { } file)
                return packages[name] = Package.Open(file, answersToBareNames: !isResources);
            return isResources ? null : throw new FileNotFoundException($"The package \"{name}\" is missing."); // tools and tests do without resources
        }
    }

    // Searches the existing files, so that no name can lead out of the folder.
    private static string? FileOf(string package) =>
        !Directory.Exists(Folders.Packages)
            ? null
            : Directory
                .EnumerateFiles(Folders.Packages, "*.zip")
                .FirstOrDefault(file =>
                    IOPath.GetFileNameWithoutExtension(file).Equals(package, StringComparison.OrdinalIgnoreCase)
                );
}
