using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace EngineLayer;

/// <summary>Throws a picture along its object's forward axis onto everything in a box, without perspective.</summary>
public sealed class Projector : Component
{
    private static readonly int toBox = Shader.IdOf("_Projector");

    private readonly View view = new();

    [field: Stored]
    public float Near { get; set; }

    [field: Stored]
    public float Far { get; set; } = 10f;

    [field: Stored]
    public float HalfHeight { get; set; } = 1f;

    /// <summary>The width divided by the height. A negative value mirrors the picture.</summary>
    [field: Stored]
    public float Aspect { get; set; } = 1f;

    [field: Stored]
    public Material? Material { get; set; }

    [field: Stored]
    public int IgnoredLayers { get; set; }

    /// <summary>The only renderers to draw on; null for everything in reach.</summary>
    [field: Stored]
    public MeshRenderer[]? Targets { get; set; }

    /// <summary>Whether to leave out all materials that take no decals.</summary>
    [field: Stored]
    public bool OnlyOnPaint { get; set; }

    /// <summary>
    /// Draws the picture into the current target, the way it falls on the texture of a mesh. The material must lay
    /// meshes out by their texture coordinates. Neither the projector nor the mesh needs to be active.
    /// </summary>
    public void Bake(MeshHolder holder)
    {
        if (!GraphicsDevice.IsOpen || !Material.Exists() || holder.SharedMesh is not { } mesh)
            return;
        Aim(Material);
        int lists = holder.GetComponent<MeshRenderer>() is { } renderer ? ListsOf(renderer) : ~0;
        Drawing.DrawMesh(
            mesh,
            holder.Placement.ToWorld,
            Material,
            Drawing.BeginUnlit(Matrix4x4.Identity),
            isMirrored: false,
            lists
        );
    }

    /// <summary>Draws the picture over everything it falls on.</summary>
    internal void Draw(View camera, int cameraMask, ShaderFeatures features)
    {
        if (!Material.Exists() || (cameraMask & 1 << SceneObject.Layer) == 0)
            return;
        Aim(Material);
        if (Targets is not null)
        {
            foreach (var target in Targets)
                if (target.Exists() && target.ActiveAndEnabled)
                    Draw(target, camera, cameraMask, features);
            return;
        }
        var renderers = DrawnObjects.Renderers;
        for (int i = 0; i < renderers.Count; i++)
            if (
                (IgnoredLayers & 1 << renderers[i].SceneObject.Layer) == 0
                && renderers[i].TryGetMesh(out _, out var bounds)
                && view.Sees(bounds)
            )
                Draw(renderers[i], camera, cameraMask, features);
    }

    /// <summary>Adds everything that decides what the picture looks like and where it falls.</summary>
    internal void AddTo(ref Fingerprint print)
    {
        if (!Material.Exists())
            return;
        Aim(Material);
        print.Add(Material.Id, Material.Keywords.Version);
        print.Add(SceneObject.Layer, IgnoredLayers);
        print.Add(Targets is null ? 0 : RuntimeHelpers.GetHashCode(Targets), OnlyOnPaint ? 1 : 0);
        Material.Values.AddTo(ref print);
    }

    private void Aim(Material picture)
    {
        view.Set(
            Placement.Position,
            Placement.Forward,
            Placement.Up,
            Matrix4x4.CreateOrthographicLeftHanded(HalfHeight * 2f * MathF.Abs(Aspect), HalfHeight * 2f, Near, Far)
        );
        var turned =
            Matrix4x4.CreateScale(MathF.Sign(Aspect) * 0.5f, 0.5f, 1f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0f);
        picture.Values.SetMatrix(toBox, view.ToClip * turned);
    }

    private int ListsOf(MeshRenderer renderer) => OnlyOnPaint ? renderer.PaintedLists : ~0;

    private void Draw(MeshRenderer renderer, View camera, int cameraMask, ShaderFeatures features)
    {
        if (
            (cameraMask & 1 << renderer.SceneObject.Layer) == 0
            || !renderer.TryGetMesh(out var mesh, out var bounds)
            || !camera.Sees(bounds)
        )
            return;
        if (renderer.Group is { } group && group.LevelFor(camera) != renderer.Level)
            return;
        if (ListsOf(renderer) is not 0 and var lists)
            Drawing.DrawMesh(
                mesh,
                renderer.SceneObject.OwnPlacement.ToWorld,
                Material!,
                features,
                camera.IsMirrored,
                lists,
                OnlyOnPaint ? renderer : null
            );
    }

    private protected override void WhenActivated() => DrawnObjects.Projectors.Add(this);

    private protected override void WhenDeactivated() => DrawnObjects.Projectors.Remove(this);
}
