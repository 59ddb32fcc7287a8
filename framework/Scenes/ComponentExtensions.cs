using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

public static class ComponentExtensions
{
    /// <summary>The first T on this object or an active one below. Having none is an error.</summary>
    public static T First<T>(this Component component)
        where T : class =>
        component.GetComponentInChildren<T>()
        ?? throw new Exception(
            $"Component {component.Name} does not have a {typeof(T).Name} component attached, but you are trying to access it."
        );

    /// <summary>Destroys the component at the end of the frame, if there is one.</summary>
    public static void SafeDestroy(this Component? component) => EngineObject.Destroy(component);

    public static void SafeDestroyImmediate(this Component? component) => EngineObject.DestroyNow(component);

    /// <summary>The world box around what the object draws; a zero box at the origin when it draws nothing.</summary>
    public static Bounds GetRendererBounds(this Component component, bool includeChildren = false)
    {
        MeshRenderer[] renderers = includeChildren
            ? component.GetComponentsInChildren<MeshRenderer>()
            : component.GetComponents<MeshRenderer>();
        return WithSize(renderers.Select(renderer => renderer.Bounds)).Encapsulate();
    }

    public static Bounds GetChildrenRendererBounds(this Component component) =>
        component.GetRendererBounds(includeChildren: true);

    /// <summary>The box around the meshes, each in the coordinates of its own object.</summary>
    /// <param name="excludeLayers">A mask of layers whose objects don't count.</param>
    public static Bounds GetMeshBounds(this Component component, bool includeChildren = false, int excludeLayers = 0)
    {
        MeshHolder[] holders = includeChildren
            ? component.GetComponentsInChildren<MeshHolder>()
            : component.GetComponents<MeshHolder>();
        return WithSize(
                holders
                    .Where(holder =>
                        !excludeLayers.ContainsLayer(holder.SceneObject.Layer) && holder.SharedMesh.Exists()
                    )
                    .Select(holder => holder.SharedMesh!.Bounds)
            )
            .Encapsulate();
    }

    /// <summary>
    /// The box around everything the components draw. One that draws nothing extends it to the origin.
    /// </summary>
    public static Bounds GetRendererBounds(this IEnumerable<Component>? components) =>
        (components ?? []).Select(component => component.GetRendererBounds()).Encapsulate();

    private static IEnumerable<Bounds> WithSize(IEnumerable<Bounds> boxes) => boxes.Where(box => box.Size != default);
}
