/*
 * Issues the draw calls for the collected items, in colour or as depth for shadows. The array
 * order holds indices into items, with solid ones before solidCount and transparent ones from
 * there up to count, so these must be filled first. For each item, Begin sets program, placement
 * and culling, then the mesh's buffers are bound and one of its lists is drawn. Plain shadows
 * differ: leaves take the normal depth path, while other items are gathered in ShadowTriangles and
 * drawn together.
 */
using System.Numerics;

namespace EngineLayer;

internal sealed partial class DrawList
{
    public static readonly int Outline = Shader.IdOf("_Outline");

    public void DrawSolid(ShaderFeatures features, bool isMirrored) => Draw(0, solidCount, features, isMirrored);

    public void DrawTransparent(ShaderFeatures features, bool isMirrored) =>
        Draw(solidCount, count, features, isMirrored);

    /// <summary>Draws the depths of all things, as a light sees them.</summary>
    /// <param name="onlyLeaves">Whether to draw only leaves and whatever else bends in the wind.</param>
    public void DrawShadows(View view, ref FrameBlock frame, bool onlyLeaves = false)
    {
        (frame.ToClip, frame.ToView) = (view.ToClip, view.ToView);
        // The frame block is passed by reference, so the caller's copy still holds the light's
        // matrices afterwards.
        frame.Send();
        var features = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly);
        for (int i = 0; i < count; i++)
        {
            ref readonly Item item = ref items[order[i]];
            var definition = item.Material.Shader.Definition;
            if (onlyLeaves && !definition.IsLeaves)
                continue;
            Window.Showing?.GiveTurn();
            Begin(item, item.Material.Program(features, item.Renderer.Overrides), CullOf(definition), view.IsMirrored);
            item.Mesh.Buffers.Bind(item.Mesh, definition);
            item.Mesh.Buffers.Draw(item.List);
        }
    }

    /// <summary>
    /// Draws the sun's shadow map at the lowest quality, using the simplified shadow forms of the meshes.
    /// </summary>
    /// <param name="size">The map's width in texels.</param>
    public void DrawPlainShadows(View view, ref FrameBlock frame, int size)
    {
        // Leaves keep their full meshes and programs here. This call also puts the view's matrices
        // into the frame, which ShadowTriangles.Draw receives at the end.
        DrawShadows(view, ref frame, onlyLeaves: true);
        ShadowTriangles.Begin(view, size);
        MeshRenderer? placed = null;
        for (int i = 0; i < count; i++)
        {
            ref readonly Item item = ref items[i]; // in the order found, which keeps all lists of a renderer together
            if (item.Material.Shader.Definition.IsLeaves)
                continue;
            var (positions, form) = item.Mesh.Shadow;
            // Corners are placed once per run of items with the same renderer. Two lists of one
            // renderer followed by one of another make two Place calls and three Add calls.
            if (!ReferenceEquals(placed, item.Renderer))
            {
                placed = item.Renderer;
                ShadowTriangles.Place(positions, form.Corners, placed.SceneObject.OwnPlacement.ToWorld);
            }
            // The list number of the full mesh also indexes the shadow form, so both must have
            // their lists in the same order.
            ShadowTriangles.Add(form.Triangles[item.List], CullOf(item.Material.Shader.Definition));
        }
        ShadowTriangles.Draw(ref frame);
    }

    /// <summary>
    /// Draws the positions from (inclusive) to to (exclusive) of the sorted order; an empty range
    /// draws nothing.
    /// </summary>
    private void Draw(int from, int to, ShaderFeatures features, bool isMirrored)
    {
        for (int i = from; i < to; i++)
        {
            ref readonly Item item = ref items[order[i]];
            Window.Showing?.GiveTurn();
            var own = item.Renderer.ReceivesShadows ? features : features.WithoutShadows;
            int lampCount = 0,
                firstLamps = 0,
                secondLamps = 0;
            if (LampTable.Count > 0)
                lampCount = LampTable.Choose(item.Renderer, out firstLamps, out secondLamps);
            // The lamp features must be added before the program is chosen, since they help select
            // it. Items that no lamp reaches keep a program without them.
            if (lampCount > 0)
                own = own.With(LampTable.Features);

            var definition = (replacement ?? item.Material.Shader).Definition;
            // A replacement shader takes over for all items, but still gets the material's
            // keywords, translated into its own bits.
            var program = replacement is null
                ? item.Material.Program(own, item.Renderer.Overrides)
                : replacement.Program(replacement.KeywordBits(item.Material.Keywords), own);
            GraphicsDevice.SetSurface(definition);
            if (definition.IsWater && (features.Bits & ShaderFeatures.WritesScreenColors) == 0)
                GraphicsDevice.SetBlend(BlendMode.Mirroring);
            Begin(item, program, CullOf(definition), isMirrored);
            if (lampCount > 0)
                program.SetLamps(lampCount, firstLamps, secondLamps);
            var buffers = item.Mesh.Buffers;
            buffers.Bind(item.Mesh, definition);
            buffers.Draw(item.List);

            // The outline is a second draw of the same list with front faces culled, so only back
            // faces appear. The buffers are still bound from the first draw, so only the program,
            // placement and culling are set again.
            if (!definition.HasOutline || OutlineOf(item) <= 0f)
                continue;
            Begin(
                item,
                item.Material.Program(features.With(ShaderFeatures.IsOutline), item.Renderer.Overrides),
                CullMode.Front,
                isMirrored
            );
            buffers.Draw(item.List);
        }
    }

    /// <summary>Prepares the program to draw an item where it stands.</summary>
    private static void Begin(in Item item, ShaderProgram program, CullMode cull, bool isMirrored)
    {
        ref readonly Matrix4x4 toWorld = ref item.Renderer.SceneObject.OwnPlacement.ToWorld;
        program.Use(item.Material, item.Renderer.Overrides);
        program.Place(toWorld);
        // A negative determinant means the object is mirrored, which reverses the winding of its
        // triangles, as a mirrored view does. Scale (-1, 1, 1) gives true in a normal view and
        // false in a mirrored one, where the two reversals cancel out.
        GraphicsDevice.SetCull(cull, toWorld.GetDeterminant() < 0f != isMirrored);
    }

    /// <summary>
    /// At quality step 0, closed shapes drop their back faces whatever their definition says, since
    /// their front faces hide them.
    /// </summary>
    private static CullMode CullOf(ShaderDefinition definition) =>
        definition.IsClosed && Quality.Step == 0 ? CullMode.Back : definition.Cull;

    /// <summary>
    /// A renderer's own value wins even when it is 0, which turns the outline off for that renderer
    /// alone.
    /// </summary>
    private static float OutlineOf(in Item item) =>
        item.Renderer.Overrides is { } own && own.Has(Outline)
            ? own.GetFloat(Outline)
            : item.Material.Values.GetFloat(Outline);
}
