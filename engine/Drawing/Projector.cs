using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Throws a picture along its object's forward axis onto everything in a box, without perspective.</summary>
public sealed class Projector : Component
{
    private static readonly int toBox = Shader.IdOf("_Projector");

    private readonly View view = new();
    [Stored] private float near, far = 10f, halfHeight = 1f, aspect = 1f;
    [Stored] private Material? material;
    [Stored] private int ignoredLayers;
    [Stored] private MeshRenderer[]? targets;

    public float Near { get => near; set => near = value; }
    public float Far { get => far; set => far = value; }
    public float HalfHeight { get => halfHeight; set => halfHeight = value; }

    /// <summary>Width by height. A negative one turns the picture over.</summary>
    public float Aspect { get => aspect; set => aspect = value; }

    public Material? Material { get => material; set => material = value; }
    public int IgnoredLayers { get => ignoredLayers; set => ignoredLayers = value; }

    /// <summary>Only these are drawn on; everything in reach when not set.</summary>
    public MeshRenderer[]? Targets { get => targets; set => targets = value; }

    /// <summary>Draws the picture again over all things it falls on.</summary>
    internal void Draw(View camera, int cameraMask, ShaderFeatures features)
    {
        if (!material.Exists() || (cameraMask & 1 << SceneObject.Layer) == 0) return;
        view.Set(Placement.Position, Placement.Forward, Placement.Up, Matrix4x4.CreateOrthographicLeftHanded(
            halfHeight * 2f * MathF.Abs(aspect), halfHeight * 2f, near, far));
        var turned = Matrix4x4.CreateScale(MathF.Sign(aspect) * 0.5f, 0.5f, 1f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0f);
        material.Values.SetMatrix(toBox, view.ToClip * turned);
        if (targets is not null)
        {
            foreach (var target in targets)
                if (target.Exists() && target.ActiveAndEnabled) Draw(target, camera, cameraMask, features);
            return;
        }
        var renderers = DrawnObjects.Renderers;
        for (int i = 0; i < renderers.Count; i++)
            if ((ignoredLayers & 1 << renderers[i].SceneObject.Layer) == 0 && renderers[i].TryGetMesh(out _, out var bounds) && view.Sees(bounds))
                Draw(renderers[i], camera, cameraMask, features);
    }

    private void Draw(MeshRenderer renderer, View camera, int cameraMask, ShaderFeatures features)
    {
        if ((cameraMask & 1 << renderer.SceneObject.Layer) == 0 || !renderer.TryGetMesh(out var mesh, out var bounds) || !camera.Sees(bounds)) return;
        if (renderer.Group is { } group && group.LevelFor(camera) != renderer.Level) return;
        Drawing.DrawMesh(mesh, renderer.SceneObject.OwnPlacement.ToWorld, material!, features, camera.IsMirrored);
    }

    private protected override void WhenActivated() => DrawnObjects.Projectors.Add(this);
    private protected override void WhenDeactivated() => DrawnObjects.Projectors.Remove(this);
}
