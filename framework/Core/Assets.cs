using System;
using System.Collections.Generic;
using EngineLayer;

/// <summary>
/// Loads assets: those that are always available by their path, others by name from bundles, which are opened on first
/// use.
/// </summary>
public static class Assets
{
    private static readonly HashSet<string> loadedBundles = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A number of seconds noted for developer tools. It doesn't hold up any load.</summary>
    public static float Delay { get; set; }

    static Assets() =>
        ShutDown.Add(() =>
        {
            loadedBundles.Clear();
            Delay = 0f;
        });

    /// <summary>Loads an asset; null if there is none, or only one of another type.</summary>
    public static EngineObject? Load(string path) => Load<EngineObject>(path);

    public static EngineObject? Load(string path, Type type) => AssetStore.Load(path, type);

    public static T? Load<T>(string path)
        where T : EngineObject => AssetStore.Load<T>(path);

    public static EngineObject[] LoadAll(string path) => LoadAll<EngineObject>(path);

    public static T[] LoadAll<T>(string path)
        where T : EngineObject => AssetStore.LoadAll<T>(path);

    public static AssetLoad<EngineObject> LoadAsync(string path) => LoadAsync<EngineObject>(path);

    public static AssetLoad<T> LoadAsync<T>(string path)
        where T : EngineObject => AssetStore.LoadAsync<T>(path);

    /// <exception cref="System.IO.FileNotFoundException">There is no such bundle.</exception>
    public static void LoadBundle(string assetBundle)
    {
        if (loadedBundles.Contains(assetBundle))
            return;
        AssetStore.OpenPackage(assetBundle);
        loadedBundles.Add(assetBundle);
    }

    /// <param name="assetResource">The bare file name, or the full path beginning with "Assets/".</param>
    public static T? LoadAsset<T>(string assetBundle, string assetResource)
        where T : EngineObject
    {
        if (
            !assetResource.StartsWith("Assets/", StringComparison.Ordinal)
            && assetResource.AsSpan().ContainsAny('/', '\\')
        )
            throw new Exception(
                "Asset bundle paths must either be only the file name (ie. 'ExampleTexture.png'), or the full path to the asset "
                    + "(ie. 'Assets/Images/ExampleTexture.png). Partial or relative paths are not allowed'. (Passed in: "
                    + assetResource
            );
        LoadBundle(assetBundle);
        return AssetStore.Load<T>(assetBundle, assetResource);
    }

    public static AssetBundleRequest<T> LoadAssetAsync<T>(string assetBundle, string assetName)
        where T : EngineObject
    {
        LoadBundle(assetBundle);
        return new AssetBundleRequest<T>(AssetStore.LoadAsync<T>(assetBundle, assetName));
    }

    public static T[] LoadAllAssets<T>(string assetBundle)
        where T : EngineObject
    {
        LoadBundle(assetBundle);
        return AssetStore.LoadAll<T>(assetBundle, "");
    }

    public static AssetBundleRequest<T> LoadAllAssetsAsync<T>(string assetBundle)
        where T : EngineObject
    {
        LoadBundle(assetBundle);
        return new AssetBundleRequest<T>(AssetStore.LoadAllAsync<T>(assetBundle));
    }

    /// <summary>Closes a bundle, if it is open. The next load opens it again.</summary>
    /// <param name="unloadAllLoadedObject">Whether the assets loaded from it are unloaded too.</param>
    public static void UnloadBundle(string assetBundle, bool unloadAllLoadedObject)
    {
        if (loadedBundles.Remove(assetBundle))
            AssetStore.Close(assetBundle, unloadAllLoadedObject);
    }

    public static void UnloadAllBundles(bool unloadAllLoadedObjects)
    {
        foreach (string bundle in loadedBundles)
            UnloadBundle(bundle, unloadAllLoadedObjects);
    }

    /// <summary>A load of assets from a bundle.</summary>
    public class AssetBundleRequest<T>(AssetLoad<T> request) : WaitObject
        where T : EngineObject
    {
        public override bool keepWaiting => request.keepWaiting;

        /// <summary>The loaded asset; null if there is none, or not yet.</summary>
        public T? asset => request.Asset;
        public T[] allAssets => request.All;
    }
}
