using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// The meshes, pictures and materials that one level has read from its venue's package. They are its own and go with
/// it, so that a tour through all venues leaves nothing behind.
/// </summary>
internal sealed class LevelAssets : Component
{
    private readonly Dictionary<string, EngineObject> owned = []; // lock before adding
    private Venue venue = null!;

    public static LevelAssets Of(Venue venue)
    {
        var assets = new SceneObject("Assets").AddComponent<LevelAssets>();
        assets.venue = venue;
        return assets;
    }

    /// <summary>Reads a data asset, on any thread.</summary>
    public T DataAt<T>(string path)
        where T : DataAsset => Own(path, (T)DataAssetForm.Read(path, Bytes(path + ".data")));

    public HeightMap HeightsAt(string path) => HeightMapForm.Read(path, Bytes(path + ".heights"));

    /// <summary>Unpacks meshes on all cores at once.</summary>
    /// <param name="isUnseen">
    /// Whether a mesh is shown at higher settings only. Such a mesh is not read until it is needed.
    /// </param>
    public void ReadMeshes(string[] paths, Predicate<string> isUnseen)
    {
        var meshes = new Mesh[paths.Length];
        Parallel.For(0, paths.Length, i =>
            meshes[i] = AssetStore.ReadMesh(venue.Package, paths[i] + ".mesh", whenNeeded: isUnseen(paths[i]))
                ?? throw Missing(paths[i])
        );
        for (int i = 0; i < paths.Length; i++)
            Own(paths[i], meshes[i]);
    }

    /// <summary>Returns a mesh that <see cref="ReadMeshes"/> has read.</summary>
    public Mesh MeshAt(string path) => (Mesh)owned[path];

    /// <summary>
    /// Unpacks the pictures of materials that only this venue has, so that <see cref="MaterialOf"/> finds them.
    /// </summary>
    public void ReadPictures(IEnumerable<string> materials) =>
        Parallel.ForEach(
            materials.Distinct().Where(static name => name == LevelMaterials.NameBoard || IsTint(name)),
            name => ReadPicture(name)
        );

    public Material MaterialOf(string name)
    {
        if (owned.TryGetValue(name, out var known))
            return (Material)known;
        if (name == LevelMaterials.NameBoard)
            return Own(name, new Material("Standard") { MainTexture = PictureAt(name) });
        return IsTint(name) ? Own(name, venue.Soil.Under(PictureAt(name))) : LevelMaterials.Of(name);
    }

    public T Own<T>(string name, T asset)
        where T : EngineObject
    {
        lock (owned)
            owned.Add(name, asset);
        return asset;
    }

    protected override void OnDestroyed()
    {
        foreach (var asset in owned.Values)
            Destroy(asset);
        owned.Clear();
    }

    private static bool IsTint(string material) => material.EndsWith(LevelMaterials.Tint, StringComparison.Ordinal);

    private Texture PictureAt(string path) =>
        owned.TryGetValue(path + ".png", out var known) ? (Texture)known : ReadPicture(path);

    private Texture ReadPicture(string path)
    {
        var picture = Own(path + ".png", AssetStore.ReadPicture(venue.Package, path + ".png") ?? throw Missing(path));
        picture.Anisotropy = 8;
        return picture;
    }

    private byte[] Bytes(string file) => AssetStore.ReadBytes(venue.Package, file) ?? throw Missing(file);

    private KeyNotFoundException Missing(string file) =>
        new($"\"{file}\" of {venue.Name} is missing; regenerate the content.");
}
