/*
 * Merges the child meshes into one and reorders its triangles by distance from the centre of its
 * bounds, farthest first. Combine starts with Revert, which removes an earlier result and shows
 * the sources again. The sources are then hidden or destroyed, and the result is put on this
 * object.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A tool for transparent objects: combines everything below it into one mesh, with the outermost triangles first.
/// </summary>
public class CombineAndOrderUtility : Component
{
    private readonly record struct TriangleSort(int a, int b, int c, float depth);

    /// <param name="stripSource">Whether the sources are destroyed, which can't be reverted.</param>
    public void Combine(bool stripSource)
    {
        Revert();
        MeshHolder[] filters = GetComponentsInChildren<MeshHolder>(includeInactive: true);
        // The whole result gets one material, the first that isn't null. It is picked before the
        // sources may be destroyed.
        Material? material = filters
            .Select(filter => filter.GetComponent<MeshRenderer>()!.SharedMaterial)
            .FirstOrDefault(shared => shared != null);
        Mesh mesh = Mesh.Combine(
            Array.ConvertAll(filters, filter => (filter.SharedMesh!.GetSubmesh(0)!, filter.Placement.ToWorld))
        );
        // Where runs lazily, so each null check comes after the previous destruction, which may
        // have taken a nested source along.
        foreach (MeshHolder filter in filters.Where(filter => filter != null))
            if (stripSource)
                DestroyNow(filter.SceneObject);
            else
                filter.GetComponent<MeshRenderer>()!.Enabled = false;

        // Measures to the triangle's centroid: corners at x = 0, 3 and 6 average to 3. No camera
        // is involved, so the order doesn't depend on the view.
        float DepthOf(int[] corners) =>
            Vector3.Distance(
                mesh.Bounds.Center,
                corners.Aggregate(Vector3.Zero, (sum, i) => sum + mesh.Positions[i]) / 3f
            );
        mesh.Triangles =
        [
            .. mesh
                .Triangles.Chunk(3)
                .Select(corners => new TriangleSort(corners[0], corners[1], corners[2], DepthOf(corners)))
                .OrderByDescending(triangle => triangle.depth)
                .SelectMany(triangle => (int[])[triangle.a, triangle.b, triangle.c]),
        ];
        SceneObject.AddComponent<MeshHolder>().Mesh = mesh;
        SceneObject.AddComponent<MeshRenderer>().SharedMaterial = material;
    }

    /// <summary>
    /// Treats any mesh on this object as an earlier result and destroys it. Turns on the sources'
    /// renderers, even those that were off before Combine.
    /// </summary>
    public void Revert()
    {
        DestroyNow(GetComponent<MeshHolder>());
        DestroyNow(GetComponent<MeshRenderer>());
        foreach (MeshHolder filter in GetComponentsInChildren<MeshHolder>(includeInactive: true))
            filter.GetComponent<MeshRenderer>()!.Enabled = true;
    }
}
