/*
 * Builds a preview by making each named template under a fresh inactive root. PreviewRoot.Fill
 * runs the creations one after the other, destroys the root if one fails or the load is cancelled,
 * and otherwise hands it to the caller.
 */
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Loads templates for a preview, all in the same place.</summary>
public class AsyncGameObjectLoader(params string[] resources) : IGameObjectLoader
{
    /// <summary>The root object of the last load.</summary>
    public SceneObject? Root { get; private set; }

    public virtual Task<SceneObject?> LoadGameObject(CancellationToken cancellationToken, Async.Priority priority)
    {
        // The local ties this load to its own root, even if a later load replaces Root before this
        // one ends.
        SceneObject root = Root = new SceneObject("Root", active: false);
        return PreviewRoot.Fill(root, resources, path => CreateGameObject(root, path, priority), cancellationToken);
    }

    protected static void ResetTransform(Placement transform, SceneObject root) => PreviewRoot.Adopt(root, transform);

    private static async Task CreateGameObject(SceneObject root, string path, Async.Priority priority)
    {
        ResetTransform(TemplateStore.Make(path, root.Placement).Placement, root);
        // Fill checks for cancellation after this wait, so a cancel during it stops the load
        // before the next template.
        await Async.Yield(priority);
    }
}
