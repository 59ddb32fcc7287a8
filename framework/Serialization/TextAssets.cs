using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Making and deleting text assets belongs to the content tools; in the running game both do nothing.
/// </summary>
public static class TextAssets
{
    public static TextAsset? Create(string assetPath, byte[] bytes) =>
        EngineLoop.IsTool ? new TextAsset(assetPath, bytes) : null;

    public static void Delete(TextAsset asset)
    {
        if (EngineLoop.IsTool)
            EngineObject.Destroy(asset);
    }
}
