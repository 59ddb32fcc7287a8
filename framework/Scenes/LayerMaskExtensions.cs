using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Masks with one bit for each layer. An unknown layer name sets the last bit.</summary>
public static class LayerMaskExtensions
{
    public static bool ContainsLayer(this int layerMask, int layer) => (layerMask & 1 << layer) != 0;

    public static bool IsInLayerMask(this int mask, int layer) => mask.ContainsLayer(layer);

    public static bool IsInLayerMask(this int mask, SceneObject obj) => mask.ContainsLayer(obj.Layer);

    /// <summary>
    /// Sets the layer of the object, and of active ones below it unless they are on an ignored layer.
    /// </summary>
    public static void SetLayerRecursively(this SceneObject gameObject, int layer, int ignoreMask)
    {
        gameObject.Layer = layer;
        foreach (Placement placement in gameObject.GetComponentsInChildren<Placement>())
            if (!ignoreMask.ContainsLayer(placement.SceneObject.Layer))
                placement.SceneObject.Layer = layer;
    }

    /// <summary>The vector, or zero if it isn't finite.</summary>
    public static Vector3 NanInfinity(this Vector3 v) => v.IsNanOrInf() ? Vector3.Zero : v;

    /// <summary>The rotation, or the identity if it isn't finite.</summary>
    public static Quaternion NanInfinity(this Quaternion q) =>
        float.IsFinite(q.X + q.Y + q.Z + q.W) ? q : Quaternion.Identity;

    public static int Create(params string[] layerNames) => NamesToMask(layerNames);

    public static int Create(params int[] layerNumbers) => LayerNumbersToMask(layerNumbers);

    public static int NamesToMask(params string[] layerNames) =>
        LayerTable.Mask(Array.ConvertAll(layerNames, LayerTable.NumberOf));

    public static int LayerNumbersToMask(params int[] layerNumbers) => LayerTable.Mask(layerNumbers);

    public static int Inverse(this int mask) => ~mask;

    public static int AddToMask(this int mask, params string[] layerNames) => mask | NamesToMask(layerNames);

    public static int RemoveFromMask(this int mask, params string[] layerNames) => mask & ~NamesToMask(layerNames);

    /// <summary>Layers without a name are left out.</summary>
    public static string[] MaskToNames(this int mask) =>
        Enumerable
            .Range(0, 32)
            .Where(layer => mask.ContainsLayer(layer))
            .Select(LayerTable.NameOf)
            .Where(name => name.Length > 0)
            .ToArray();

    public static string MaskToString(this int mask, string delimiter = ", ") =>
        string.Join(delimiter, mask.MaskToNames());
}
