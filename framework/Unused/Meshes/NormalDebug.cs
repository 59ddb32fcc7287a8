/*
 * Draws a line from each vertex along its normal, both moved by the object's placement; without a
 * mesh holder or an existing shared mesh it draws nothing.
 */
using System.Numerics;
using EngineLayer;

/// <summary>Shows developers where the normals of the object's mesh point.</summary>
public class NormalDebug : Component
{
    public Color rayColor = Color.Yellow;

    protected override void OnDevDraw()
    {
        Mesh? mesh = GetComponent<MeshHolder>()?.SharedMesh;
        if (!mesh.Exists())
            return;
        for (int i = 0; i < mesh.Normals.Length; i++)
        {
            Vector3 vertex = Placement.Point(mesh.Positions[i]);
            DevOverlay.Line(vertex, vertex + Placement.Direction(mesh.Normals[i]), rayColor);
        }
    }
}
