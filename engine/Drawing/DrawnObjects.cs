/*
 * Keeps flat lists of what the frame is drawn from. Renderers are held apart from the rest, behind
 * a read-only view, because each stores its own index and only Add and Remove keep that in step.
 */
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>All active components that contribute to the picture. They add and remove themselves.</summary>
internal static class DrawnObjects
{
    public static readonly List<SceneLight> Lights = [];
    public static readonly List<SceneCamera> Cameras = [];
    public static readonly List<ParticleEmitter> Emitters = [];
    public static readonly List<Projector> Projectors = [];
    public static readonly List<PostVolume> Volumes = [];

    private static readonly List<MeshRenderer> renderers = [];

    public static IReadOnlyList<MeshRenderer> Renderers => renderers;

    public static void Add(MeshRenderer renderer)
    {
        renderer.Place = renderers.Count;
        renderers.Add(renderer);
    }

    // There may be thousands, so the last one moves into the gap.
    public static void Remove(MeshRenderer renderer)
    {
        // With four listed, removing place 1 moves the one from place 3 there. The given renderer
        // must be listed, as its Place is trusted.
        var last = renderers[^1];
        renderers[renderer.Place] = last;
        last.Place = renderer.Place;
        renderers.RemoveAt(renderers.Count - 1);
    }

    public static void SendMeshes()
    {
        // Without a group the comparison with null is false, so the mesh is sent; levels finer
        // than the finest shown are skipped.
        foreach (var renderer in renderers)
            if (renderer.TryGetMesh(out var mesh, out _) && !(renderer.Level < renderer.Group?.FinestShown))
                mesh.Buffers.Bind(mesh);
    }

    public static void TellUnseen()
    {
        for (int i = 0; i < renderers.Count; i++)
            renderers[i].TellIfUnseen();
    }
}
