using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// What a view sees, in the order it is drawn: solid things from front to back, then transparent ones from back to
/// front. The list is kept and filled anew each time.
/// </summary>
internal sealed partial class DrawList
{
    private const int FirstTransparentQueue = 3000;

    private static readonly int crawl = Shader.IdOf("_OffsetUVPerSecond");

    private ulong[] keys = new ulong[512];
    private int[] order = new int[512];
    private Item[] items = new Item[512];
    private int count,
        solidCount;

    // The camera's replacement shader, which draws everything or only surfaces of this render type.
    private Shader? replacement;
    private string? replacedType;

    /// <summary>Finds everything that the view sees on these layers, each within its layer's distance.</summary>
    /// <param name="camera">The camera whose picture is drawn; null for reflections and stamps.</param>
    public void Collect(View view, int layerMask, float[] layerDistances, SceneCamera? camera = null)
    {
        Clear();
        replacement = camera?.ReplacementShader;
        replacedType = camera is { ReplacesByRenderType: true }
            ? camera.ReplacementShader?.Definition.RenderType
            : null;
        // A thing's size over its distance, times this, is its share of the picture's height.
        float enlargement = view.Projection.M22 * 0.5f,
            smallest = view.IsOrthographic ? 0f : Quality.SmallestShare / enlargement;
        float vegetationLimit = Quality.VegetationDistance;
        var renderers = DrawnObjects.Renderers;
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            int layer = renderer.SceneObject.Layer;
            if (
                (layerMask & 1 << layer) == 0
                || !renderer.TryGetMesh(out var mesh, out var bounds)
                || !view.Sees(bounds)
            )
                continue;
            if (camera is null && renderer.IsTooNearToMirror)
                continue;
            // Models in UI screens are only shown there; seen in the world they would be gigantic.
            if (layer == LayerTable.UI && !ReferenceEquals(UiModels.StageOf(renderer), camera?.Studio?.Stage))
                continue;
            float distance = Vector3.Distance(bounds.Center, view.Position),
                size = bounds.Size.Length(),
                limit = layerDistances[layer];
            if (layer == LayerTable.Vegetation && vegetationLimit > 0f && (limit <= 0f || limit > vegetationLimit))
                limit = vegetationLimit;
            if ((limit > 0f && distance - size * 0.5f > limit) || size < distance * smallest)
                continue;
            if (renderer.Group is { } group && group.LevelFor(view) != renderer.Level)
                continue;
            if (camera is not null)
                renderer.BeSeen(camera);
            Add(renderer, mesh, distance);
        }
        Sort();
    }

    /// <summary>Finds the objects that cast shadows, as a light sees them.</summary>
    /// <param name="camera">
    /// The view that sees the shadows. Objects cast the shadow of the level of detail that it sees.
    /// </param>
    /// <param name="smallest">Things below this size, in metres, are left out.</param>
    /// <param name="finer">
    /// The view of a finer map of the same light, which takes precedence. Objects entirely within it are left out.
    /// </param>
    public void CollectForShadow(View view, View camera, int layerMask, float smallest, View? finer = null)
    {
        Clear();
        var renderers = DrawnObjects.Renderers;
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            if (!renderer.CastsShadows || (layerMask & 1 << renderer.SceneObject.Layer) == 0)
                continue;
            if (
                !renderer.TryGetMesh(out var mesh, out var bounds)
                || bounds.Size.LengthSquared() < smallest * smallest
                || !view.Sees(bounds)
                || finer?.Holds(bounds) == true
            )
                continue;
            if (renderer.Group is { } group && group.LevelFor(camera) != renderer.Level)
                continue;
            Add(renderer, mesh, 1f, isForShadows: true);
        }
        Sort();
    }

    /// <summary>Adds everything that decides how the listed objects look, apart from the light.</summary>
    /// <param name="withTime">
    /// Whether movement over time counts. It doesn't for shadow maps, where leaves cast the shadow of a calm day.
    /// </param>
    public void AddTo(ref Fingerprint print, bool withTime)
    {
        print.Add(count);
        bool isMoving = false,
            isWindy = Quality.Step > 0;
        for (int i = 0; i < count; i++)
        {
            ref readonly Item item = ref items[order[i]];
            var definition = item.Material.Shader.Definition;
            isMoving |= definition.FollowsTime || definition.IsLeaves && isWindy || item.Material.Values.Has(crawl);
            print.Add(item.Renderer.Id, item.List);
            print.Add(item.Mesh.Id, item.Mesh.ChangeCount);
            print.Add(item.Material.Id, item.Material.Keywords.Version);
            print.Add(item.Renderer.SceneObject.OwnPlacement.ToWorld);
            item.Material.Values.AddTo(ref print);
            item.Renderer.Overrides?.AddTo(ref print);
        }
        if (isMoving && withTime)
            print.Add(Clock.ExactTime);
    }

    private void Add(MeshRenderer renderer, Mesh mesh, float distance, bool isForShadows = false)
    {
        var materials = renderer.SharedMaterials;
        int lists = Math.Min(materials.Length, mesh.TriangleListCount);
        for (int list = 0; list < lists; list++)
        {
            if (materials[list] is not { IsRemoved: false } material)
                continue;
            var definition = material.Shader.Definition;
            if (isForShadows && !CastsShadow(material))
                continue;
            if (replacedType is null || definition.RenderType == replacedType)
                Add(new Item(renderer, mesh, material, list), distance);
        }
    }

    public static bool CastsShadow(Material material)
    {
        var definition = material.Shader.Definition;
        if (!definition.CastsShadows || material.QueueInUse >= FirstTransparentQueue)
            return false; // the sun shines through windows
        if (Quality.Step < definition.LeastStepForShadows)
            return false;
        return !definition.IsGround || Quality.Step > 0; // at the lowest quality, the shading of its slopes is enough
    }

    private void Clear()
    {
        Array.Clear(items, 0, count); // or they would keep a long gone level in memory
        count = solidCount = 0;
        replacement = null;
        replacedType = null;
    }

    private void Sort()
    {
        Array.Sort(keys, order, 0, count);
        solidCount = 0;
        while (solidCount < count && keys[solidCount] >> 48 < FirstTransparentQueue)
            solidCount++;
    }

    private void Add(in Item item, float distance)
    {
        if (count == items.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref order, count * 2);
            Array.Resize(ref items, count * 2);
        }
        int queue = item.Material.QueueInUse;
        uint far = BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0.01f)); // positive floats sort like their bits
        // Solid objects are sorted by steps of distance, and by material within a step.
        ulong rest =
            queue >= FirstTransparentQueue
                ? (ulong)~far << 16 | (ushort)item.List
                : (ulong)(far >> 22 & 0x3FF) << 38
                    | (ulong)(item.Material.Id & 0xFFFFF) << 18
                    | (uint)(item.Mesh.Id & 0x3FFFF);
        keys[count] = (ulong)queue << 48 | rest;
        order[count] = count;
        items[count++] = item;
    }

    private readonly record struct Item(MeshRenderer Renderer, Mesh Mesh, Material Material, int List);
}
