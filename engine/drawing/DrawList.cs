/*
 * Collects the mesh parts that a view sees, each with a 64-bit key that holds its whole place in
 * the drawing order. A frame calls Clear, then Add for each renderer, then Sort, and only then the
 * two draw methods, since Sort finds where the solid items end. Sorting moves just the keys and
 * the indices in order; the items stay where they were added and are reached through those
 * indices.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// What a view sees, in the order it is drawn: solid things from front to back, then transparent ones from back to front.
/// The list is kept and filled anew each time.
/// </summary>
internal sealed class DrawList
{
    private const int FirstTransparentQueue = 3000;

    private ulong[] keys = new ulong[256];
    private int[] order = new int[256];
    private Item[] items = new Item[256];
    private int count, solidCount;

    public int Count => count;

    /// <summary>
    /// The arrays keep their size and old contents; only entries below count are valid.
    /// </summary>
    public void Clear() => count = solidCount = 0;

    public void Add(MeshRenderer renderer, Mesh mesh, float distance)
    {
        var materials = renderer.SharedMaterials;
        // Materials without a triangle list, and lists without a material, are left out.
        int lists = Math.Min(materials.Length, mesh.TriangleListCount);
        for (int list = 0; list < lists; list++)
            if (materials[list] is { IsRemoved: false } material) Add(new Item(renderer, mesh, material, list), distance);
    }

    public void Sort()
    {
        Array.Sort(keys, order, 0, count);
        // Keys ascend by queue, so the first one of 3000 or more ends the solid part: queues 2000,
        // 2450, 3000 give 2.
        solidCount = 0;
        while (solidCount < count && keys[solidCount] >> 48 < FirstTransparentQueue) solidCount++;
    }

    public void DrawSolid(ShaderFeatures features, bool isMirrored) => Draw(0, solidCount, features, isMirrored);
    public void DrawTransparent(ShaderFeatures features, bool isMirrored) => Draw(solidCount, count, features, isMirrored);

    private void Add(in Item item, float distance)
    {
        if (count == items.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref order, count * 2);
            Array.Resize(ref items, count * 2);
        }
        int queue = item.Material.QueueInUse;
        // The lower limit also keeps negative distances out, whose sign bit would sort them as the
        // farthest.
        uint far = BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0.01f)); // positive floats sort like their bits
        // Solid things come in steps of distance; within a step, one material after the other.
        ulong rest = queue >= FirstTransparentQueue
            ? (ulong)~far << 16 | (ushort)item.List
            : (ulong)(far >> 22 & 0x3FF) << 38 | (ulong)(item.Material.Id & 0xFFFFF) << 18 | (uint)(item.Mesh.Id & 0x3FFFF);
        // The queue takes the top 16 bits. For transparent items the inverted distance follows, so
        // the farthest comes first, then the list number. Solid items have 10 bits of distance, 20
        // of material and 18 of mesh. Those 10 bits split each power of two in half: 2.1 and 2.9
        // share a step, 3.1 is in the next.
        keys[count] = (ulong)queue << 48 | rest;
        order[count] = count;
        items[count++] = item;
    }

    private void Draw(int from, int to, ShaderFeatures features, bool isMirrored)
    {
        // The depth-only pass skips lamps and leaves blend and depth settings as the caller set
        // them.
        bool isForShadows = (features.Bits & ShaderFeatures.DepthOnly) != 0;
        for (int i = from; i < to; i++)
        {
            ref readonly Item item = ref items[order[i]];
            var definition = item.Material.Shader.Definition;
            ref readonly Matrix4x4 toWorld = ref item.Renderer.SceneObject.OwnPlacement.ToWorld;
            var own = features;
            int lampCount = 0, firstLamps = 0, secondLamps = 0;
            if (!isForShadows)
            {
                if (LampTable.Count > 0) lampCount = LampTable.Choose(item.Renderer, out firstLamps, out secondLamps);
                if (lampCount > 0) own = own.With(ShaderFeatures.HasLamps);
                GraphicsDevice.SetBlend(definition.Blend);
                GraphicsDevice.SetDepth(definition.TestsDepth, definition.WritesDepth);
            }
            var program = item.Material.Program(own, item.Renderer.Overrides);
            program.Use(item.Material, item.Renderer.Overrides);
            program.Place(toWorld);
            if (lampCount > 0) program.SetLamps(lampCount, firstLamps, secondLamps);
            // A negative determinant turns the winding of triangles round, and so does a mirrored
            // view; when both apply they cancel out.
            GraphicsDevice.SetCull(definition.Cull, toWorld.GetDeterminant() < 0f != isMirrored);

            var buffers = item.Mesh.Buffers;
            buffers.Bind(item.Mesh);
            if (!buffers.HasColors) GraphicsDevice.SetMissingColor(definition.MissingColor);
            buffers.Draw(item.List);
        }
    }

    private readonly record struct Item(MeshRenderer Renderer, Mesh Mesh, Material Material, int List);
}
