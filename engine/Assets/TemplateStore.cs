using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Trees of objects that are built in code whenever one is needed: vehicles, parts, screens, effects. Each is found by
/// its resource path, with or without the extension, ignoring letter case.
/// </summary>
public static class TemplateStore
{
    private const string Extension = ".prefab";

    private static readonly Dictionary<string, (Action<SceneObject> Build, bool IsRect)> templates = new(
        StringComparer.OrdinalIgnoreCase
    );
    private static readonly Dictionary<string, Template> assets = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="build">Fills the root object, which is inactive and named after the last part of the path.</param>
    /// <param name="isRect">True for screens and their parts.</param>
    public static void Register(string path, Action<SceneObject> build, bool isRect = false) =>
        templates[KeyOf(path)] = (build, isRect);

    public static IReadOnlyCollection<string> Names => templates.Keys;

    public static bool Has(string path) => templates.ContainsKey(KeyOf(path));

    /// <summary>The template as an asset, always the same object; null if there is none.</summary>
    public static Template? Find(string path)
    {
        string key = KeyOf(path);
        if (!templates.ContainsKey(key))
            return null;
        if (!assets.TryGetValue(key, out var asset))
            assets[key] = asset = new Template(key);
        return asset;
    }

    /// <summary>Builds the tree, places it below the parent with its own local values, then activates it.</summary>
    public static SceneObject Make(string path, Placement? parent = null)
    {
        var root = Build(path, parent);
        root.SetActive(true);
        return root;
    }

    /// <summary>
    /// Builds the tree for display only: without behaviours, bodies and anything on the layer "Shadow".
    /// </summary>
    public static SceneObject MakeForDisplay(string path, Placement? parent = null)
    {
        var root = Build(path, parent);
        StripForDisplay(root);
        root.SetActive(true);
        return root;
    }

    private static string KeyOf(string path) =>
        path.EndsWith(Extension, StringComparison.OrdinalIgnoreCase) ? path[..^Extension.Length] : path;

    private static SceneObject Build(string path, Placement? parent)
    {
        if (!templates.TryGetValue(KeyOf(path), out var template))
            throw new KeyNotFoundException(
                $"There is no template \"{path}\". Register it under this path before creating objects from it."
            );
        var root = new SceneObject(KeyOf(path)[(path.LastIndexOf('/') + 1)..], template.IsRect, active: false);
        try
        {
            template.Build(root);
            root.Placement.SetParent(parent, keepWorldPlacement: false);
            return root;
        }
        catch
        {
            EngineObject.DestroyNow(root); // half a truck must not stay in the scene
            throw;
        }
    }

    private static void StripForDisplay(SceneObject root)
    {
        foreach (var child in root.Placement.ChildList.ToArray())
        {
            if (child.Owner.Layer == LayerTable.Shadow)
                EngineObject.DestroyNow(child.Owner);
            else
                StripForDisplay(child.Owner);
        }
        for (int i = root.Components.Count - 1; i >= 0; i--)
            if (!root.Components[i].IsForDisplay)
                EngineObject.DestroyNow(root.Components[i]);
    }
}
