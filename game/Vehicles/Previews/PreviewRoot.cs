using System;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ;

/// <summary>
/// What the loaders of previews have in common. Each load has a root of its own, so several may be under way.
/// </summary>
internal static class PreviewRoot
{
    /// <summary>
    /// Loads the resources one after the other. A load that fails or is cancelled leaves nothing behind.
    /// </summary>
    public static async Task<SceneObject?> Fill<T>(
        SceneObject root,
        T[] resources,
        Func<T, Task> create,
        CancellationToken token
    )
    {
        bool isDone = false;
        try
        {
            foreach (T resource in resources)
            {
                await create(resource);
                if (token.IsCancellationRequested || root == null)
                    return null;
            }

            isDone = true;
            return root;
        }
        finally
        {
            if (!isDone)
                EngineObject.Destroy(root);
        }
    }

    public static void Adopt(SceneObject root, Placement model)
    {
        model.SetParent(root.Placement, keepWorldPlacement: false);
        model.LocalPosition = Vector3.Zero;
        model.LocalRotation = Quaternion.Identity;
        model.LocalScale = Vector3.One;
    }
}
