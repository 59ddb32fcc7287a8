using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

public static class GameObjectExtensions
{
    public static bool HasComponent<T>(this SceneObject gameObject, [NotNullWhen(true)] out T? component)
        where T : class => (component = gameObject.GetComponent<T>()) is not null;

    /// <summary>Whether the object exists and has such a component.</summary>
    public static bool HasComponentSafe<T>(this SceneObject? gameObject, [NotNullWhen(true)] out T? component)
        where T : class
    {
        component = null;
        return gameObject.Exists() && gameObject.HasComponent(out component);
    }

    public static T GetOrAddComponent<T>(this SceneObject gameObject)
        where T : Component, new() => gameObject.GetComponent<T>() ?? gameObject.AddComponent<T>();

    /// <summary>The first T on this object or above it.</summary>
    public static T? GetComponentInParent<T>(this SceneObject gameObject, bool includeInactive)
        where T : class => gameObject.GetComponentInParents<T>(includeInactive);

    /// <summary>
    /// The T of every object below whose name begins with the prefix, if it has one. Inactive objects count too.
    /// </summary>
    public static List<T> GetComponentsInChildrenStartingWith<T>(this SceneObject parent, string prefix)
        where T : class =>
        parent.Placement.GetChildrenStartingWith(prefix).Select(child => child.GetComponent<T>()).OfType<T>().ToList();

    /// <summary>Sets the layer of the object and of everything below it.</summary>
    public static void SetAllChildrenToLayer(this SceneObject gameObject, int layer) =>
        gameObject.SetLayerInTree(layer);

    /// <summary>
    /// Sets the layer of the object and of everything below it, except for objects on an ignored layer. That exception
    /// doesn't extend to their children.
    /// </summary>
    public static void SetAllChildrenToLayer(this SceneObject gameObject, string layerName, params int[] ignoredLayers)
    {
        int layer = LayerTable.NumberOf(layerName);
        foreach (Placement placement in gameObject.Placement.IterateAllChildrenRecursive())
            if (!ignoredLayers.Contains(placement.SceneObject.Layer))
                placement.SceneObject.Layer = layer;
    }

    public static void AffixTo(this SceneObject gameObject, Placement parent) => gameObject.Placement.AffixTo(parent);

    /// <summary>
    /// The camera of the screen that the object belongs to; null when that screen is drawn flat over the picture.
    /// </summary>
    public static SceneCamera? GetUIRenderCamera(this SceneObject gameObject) =>
        gameObject.Placement.Root.GetComponent<Canvas>()!.Camera;

    /// <summary>
    /// The world box around everything that this object and those below it draw; a point at the object when there is
    /// nothing.
    /// </summary>
    public static Bounds CalculateCombinedBounds(this SceneObject gameObject)
    {
        MeshRenderer[] renderers = gameObject.GetComponentsInChildren<MeshRenderer>();
        return renderers.Length == 0 ? new Bounds(gameObject.Placement.Position, default) : renderers.GetBounds();
    }

    /// <summary>Destroys the object, if there is one: at the end of the frame, or at once in a tool.</summary>
    public static void SafeDestroy(this SceneObject? gameObject) => EngineObject.Destroy(gameObject);
}
