using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Draws the mesh of its object, each triangle list with its material.</summary>
public sealed partial class MeshRenderer : Component
{
    [Stored]
    private Material?[] shared = [];
    private Material?[]? own;

    internal override bool IsForDisplay => true;

    internal RendererValues? Overrides { get; private set; }

    /// <summary>The materials, which other renderers may use as well.</summary>
    public Material?[] SharedMaterials
    {
        get => own ?? shared;
        set
        {
            FreeOwn();
            shared = value;
        }
    }

    public Material? SharedMaterial
    {
        get => SharedMaterials is [var first, ..] ? first : null;
        set => SharedMaterials = [value];
    }

    /// <summary>
    /// Materials of this renderer alone: copies, made when first asked for and freed with the object.
    /// </summary>
    public Material?[] Materials
    {
        get => own ??= Array.ConvertAll(shared, material => material.Exists() ? material.Clone() : null);
        set
        {
            FreeOwn();
            own = value;
        }
    }

    public Material? Material
    {
        get => Materials is [var first, ..] ? first : null;
        set => Materials = [value];
    }

    [field: Stored]
    public bool CastsShadows { get; set; } = true;

    [field: Stored]
    public bool ReceivesShadows { get; set; } = true;

    /// <summary>
    /// Where the light around the renderer is sampled. This has no visible effect, as a scene has only one reflection
    /// picture.
    /// </summary>
    public Placement? ProbeAnchor { get; set; }

    /// <summary>
    /// Whether the renderer is left out of the scene's reflection picture. That is taken from a single point, so an
    /// object in the middle of a place would be mirrored in the wrong spot. <see cref="ScreenReflections"/> show it in
    /// the right one.
    /// </summary>
    public bool IsTooNearToMirror { get; set; }

    /// <summary>
    /// The baked light picture that belongs to the renderer, or -1 for none, and the place in it. Only data: nothing is
    /// lit by it.
    /// </summary>
    public int LightmapIndex { get; set; } = -1;
    public Vector4 LightmapScaleOffset { get; set; } = new(1f, 1f, 0f, 0f);

    /// <summary>
    /// The mesh's box in the world, valid even while disabled or inactive. Without a mesh it is empty, at the object's
    /// place.
    /// </summary>
    public Bounds Bounds =>
        SceneObject.GetComponent<MeshHolder>()?.SharedMesh is { IsRemoved: false } mesh
            ? mesh.Bounds.Transformed(Placement.ToWorld)
            : new Bounds(Placement.Position, default);

    /// <summary>Whether any of its materials is paint that decals can lie on.</summary>
    public bool TakesDecals => PaintedLists != 0;

    /// <summary>One bit for each triangle list that takes decals.</summary>
    public int PaintedLists
    {
        get
        {
            int lists = 0;
            for (int i = 0; i < SharedMaterials.Length; i++)
                if (SharedMaterials[i] is { Shader.Definition.TakesDecals: true })
                    lists |= 1 << i;
            return lists;
        }
    }

    /// <summary>Copies the overrides into the caller's table.</summary>
    public void GetValues(RendererValues into)
    {
        if (Overrides is null)
            into.Clear();
        else
            into.CopyFrom(Overrides);
    }

    /// <summary>Copies from the caller's table, which may be used again; null removes all overrides.</summary>
    public void SetValues(RendererValues? values)
    {
        if (values is null)
            Overrides = null;
        else
            (Overrides ??= new RendererValues()).CopyFrom(values);
    }

    private protected override void WhenRemoved() => FreeOwn();

    private void FreeOwn()
    {
        if (own is null)
            return;
        foreach (var material in own)
            Destroy(material);
        own = null;
    }
}
