using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Lets any mesh collect mud, in the red of its vertices.</summary>
public class MudBody : Component
{
    private const float GridDistance = 1.333f;

    /// <summary>Where it can be hit, in its own space.</summary>
    public Bounds CarBounds;

    private Color[] meshColors = [];
    private Vector3[] verts = [];
    private QuickLookUp ql = null!;
    private Mesh m = null!;
    private bool needToUpdate;

    public static float GetSize(float size, float distance) => (size - distance) / size;

    public void Init()
    {
        m = GetComponent<MeshHolder>()!.Mesh!;
        verts = m.Positions;
        meshColors = new Color[verts.Length];
        m.Colors = new Color32[verts.Length];
        ql = new QuickLookUp(verts, CarBounds, GridDistance);
    }

    /// <param name="point">A point in world space.</param>
    public void Splat(Vector3 point, float size, float power)
    {
        point = Placement.InversePoint(point);
        foreach (ushort vertex in ql.SearchPoints(point))
        {
            float distance = Vector3.Distance(verts[vertex], point);
            if (distance > size)
                continue;
            meshColors[vertex] = meshColors[vertex] with
            {
                r = Numbers.Clamp01(GetSize(size, distance) * power + meshColors[vertex].r),
            };
            needToUpdate = true;
        }
    }

    /// <summary>Shows the splats since the last call.</summary>
    public void CheckRefresh()
    {
        if (needToUpdate)
            m.Colors = Array.ConvertAll(meshColors, color => (Color32)color);
        needToUpdate = false;
    }
}
