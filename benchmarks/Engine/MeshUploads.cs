/*
 * Times how long it takes to hand changed mesh data to the driver. Run makes the meshes once,
 * outside the timing; each timed call then marks them as changed by assigning their arrays to
 * themselves and binds their buffers. The marking has to come before the binding, or the binding
 * would meet meshes without changes.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// Sends everything that changes shape while driving: a mud patch, the skid marks and a few dented panels, all in one
/// frame.
/// </summary>
internal static class MeshUploads
{
    private const int Panels = 6,
        PanelSquares = 30,
        MudSquares = 255,
        SkidVertices = 8192;

    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(
            () =>
            {
                var mud = Terrain.Make(MudSquares); // 65,536 vertices
                mud.IsDynamic = true;
                // Only the sizes matter here: 8192 vertices and 24,576 indices, with the arrays
                // left at their zeros.
                var skid = new Mesh("Skid")
                {
                    IsDynamic = true,
                    Positions = new Vector3[SkidVertices],
                    Colors = new Color32[SkidVertices],
                    Triangles = new int[SkidVertices * 3],
                };
                var panels = new Mesh[Panels];
                for (int i = 0; i < Panels; i++)
                {
                    // 30 squares a side give 31 * 31 = 961 vertices for each panel.
                    panels[i] = Terrain.Make(PanelSquares);
                    panels[i].RecalculateNormals();
                }
                return Measure.BestCalls(() =>
                {
                    Renew(mud);
                    Renew(skid);
                    // The skid marks renew their colours and the panels their normals besides the
                    // positions; the triangles are not handed in again.
                    skid.Colors = skid.Colors;
                    foreach (var panel in panels)
                    {
                        Renew(panel);
                        panel.Normals = panel.Normals;
                        panel.Buffers.Bind(panel);
                    }
                    mud.Buffers.Bind(mud);
                    skid.Buffers.Bind(skid);
                });
            },
            draws: true
        );
        // The budget of 1 ms is for all eight meshes together.
        yield return new Figure("mesh-uploads", seconds * 1000, "ms") { Budget = 1 };
    }

    /// <summary>
    /// The assignment looks idle but runs the property's setter; without it the mesh would count as
    /// unchanged.
    /// </summary>
    private static void Renew(Mesh mesh) => mesh.Positions = mesh.Positions; // handed in again, it counts as changed
}
