using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Throws a picture along its object's forward axis onto everything in a box, without perspective.</summary>
public sealed class Projector : Component
{
    private static readonly int toBox = Shader.IdOf("_Projector");

    private readonly View view = new();

    [Stored]
    private float near,
        far = 10f,
        halfHeight = 1f,
        aspect = 1f;

    [Stored]
    private Material? material;

    [Stored]
    private int ignoredLayers;

    [Stored]
    private bool onlyOnPaint;

    [Stored]
    private MeshRenderer[]? targets;

    public float Near
    {
        get => near;
        set => near = value;
    }
    public float Far
    {
        get => far;
        set => far = value;
    }
    public float HalfHeight
    {
        get => halfHeight;
        set => halfHeight = value;
    }

    /// <summary>The width divided by the height. A negative value mirrors the picture.</summary>
    public float Aspect
    {
        get => aspect;
        set => aspect = value;
    }

    public Material? Material
    {
        get => material;
        set => material = value;
    }
    public int IgnoredLayers
    {
        get => ignoredLayers;
        set => ignoredLayers = value;
    }

    /// <summary>The only renderers to draw on; null for everything in reach.</summary>
    public MeshRenderer[]? Targets
    {
        get => targets;
        set => targets = value;
    }

    /// <summary>Whether to leave out all materials that take no decals.</summary>
    public bool OnlyOnPaint
    {
        get => onlyOnPaint;
        set => onlyOnPaint = value;
    }

    /// <summary>
    /// Draws the picture into the current target, the way it falls on the texture of a mesh. The material must lay
    /// meshes out by their texture coordinates. Neither the projector nor the mesh needs to be active.
    /// </summary>
    public void Bake(MeshHolder holder)
    {
        if (!GraphicsDevice.IsOpen || !material.Exists() || holder.SharedMesh is not { } mesh)
            return;
        Aim(material);
        int lists = holder.GetComponent<MeshRenderer>() is { } renderer ? ListsOf(renderer) : ~0;
        Drawing.DrawMesh(
            mesh,
            holder.Placement.ToWorld,
            material,
            Drawing.BeginUnlit(Matrix4x4.Identity),
            isMirrored: false,
            lists
        );
    }

    /// <summary>Draws the picture over everything it falls on.</summary>
    internal void Draw(View camera, int cameraMask, ShaderFeatures features)
    {
        if (!material.Exists() || (cameraMask & 1 << SceneObject.Layer) == 0)
            return;
        Aim(material);
        if (targets is not null)
        {
            foreach (var target in targets)
                if (target.Exists() && target.ActiveAndEnabled)
                    Draw(target, camera, cameraMask, features);
            return;
        }
        var renderers = DrawnObjects.Renderers;
        for (int i = 0; i < renderers.Count; i++)
            if (
                (ignoredLayers & 1 << renderers[i].SceneObject.Layer) == 0
                && renderers[i].TryGetMesh(out _, out var bounds)
                && view.Sees(bounds)
            )
                Draw(renderers[i], camera, cameraMask, features);
    }

    private void Aim(Material picture)
    {
        view.Set(
            Placement.Position,
            Placement.Forward,
            Placement.Up,
            Matrix4x4.CreateOrthographicLeftHanded(halfHeight * 2f * MathF.Abs(aspect), halfHeight * 2f, near, far)
        );
        var turned =
            Matrix4x4.CreateScale(MathF.Sign(aspect) * 0.5f, 0.5f, 1f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0f);
        picture.Values.SetMatrix(toBox, view.ToClip * turned);
    }

    private int ListsOf(MeshRenderer renderer) => onlyOnPaint ? renderer.PaintedLists : ~0;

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
                material!,
                features,
                camera.IsMirrored,
                lists,
                onlyOnPaint ? renderer : null
            );
    }

    private protected override void WhenActivated() => DrawnObjects.Projectors.Add(this);

    private protected override void WhenDeactivated() => DrawnObjects.Projectors.Remove(this);
}
