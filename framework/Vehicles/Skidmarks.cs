using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// All tyre marks of a run in one mesh: a ring of sections, each joined to the one before it by a quad. New trails fade
/// in, the oldest sections fade out before the ring comes round to them.
/// </summary>
public class Skidmarks
{
    public const int MAX_UPDATES_PER_SECOND = 12;

    private const float groundOffset = 0.02f,
        minDistance = 0.2f,
        maxDistance = 3f; // metres; no truck gets further in one step

    private readonly SceneObject marksObject = new("Skidmarks");
    private readonly Mesh workingMesh = new("Skidmarks") { IsDynamic = true };
    private readonly Material material = new("Game/Effects/Skidmarks");
    private MarkSection[] skidmarks = [];
    private Vector3[] vertices = [],
        normals = [];
    private Vector2[] uvs = [];
    private Color32[] colors = [];
    private int[] triangles = [];
    private Bounds bounds;
    private float lastUpdateTime;
    private int numMarks;
    private bool changed,
        boundsInitialized;

    public Skidmarks(int maxMarks)
    {
        SceneList.Keep(marksObject);
        marksObject.AddComponent<MeshHolder>().SharedMesh = workingMesh;
        var renderer = marksObject.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        renderer.CastsShadows = false;
        Resize(maxMarks);
    }

    /// <summary>Sends the mesh to the graphics card at the next update.</summary>
    public void Reset() => changed = true;

    public void SetTexture(Texture texture, Vector4 scaleOffset)
    {
        material.Values.SetTexture("_BumpMap", texture);
        material.Values.SetVector("_BumpMap_ST", scaleOffset);
    }

    public void SetSkidmarkCount(int count)
    {
        EngineLog.Note(
            "Updating skid mark count: " + count.ToString(System.Globalization.CultureInfo.InvariantCulture)
        );
        Resize(count);
        changed = true;
    }

    /// <summary>Adds a section to a wheel's trail.</summary>
    /// <param name="width">Half the width of the mark.</param>
    /// <param name="lastIndex">The wheel's last section, -1 for none; moved on.</param>
    /// <returns>False when the wheel has hardly moved since the last one.</returns>
    public bool AddSkidMark(
        Vector3 pos,
        Vector3 normal,
        float width,
        bool fadeIn,
        ref int lastIndex,
        ref int previousLastIndex
    )
    {
        if (lastIndex != -1 && !IsNear(lastIndex, pos))
            lastIndex = previousLastIndex = -1;
        if (lastIndex != -1 && Vector3.Distance(skidmarks[lastIndex].pos, pos) < minDistance)
            return false;
        if (boundsInitialized)
            bounds.Encapsulate(pos);
        else
            (bounds, boundsInitialized) = (new Bounds(pos, Vector3.One), true);
        changed = true;

        var curr = skidmarks[numMarks];
        curr.pos = pos + normal * groundOffset;
        curr.normal = normal;
        curr.lastIndex = lastIndex;
        curr.previousLastIndex = previousLastIndex;
        if (lastIndex == -1 || !Join(curr, skidmarks[lastIndex], width, fadeIn))
            Array.Clear(triangles, 6 * numMarks, 6);

        numMarks = (numMarks + 1) % skidmarks.Length;
        (previousLastIndex, lastIndex) = (lastIndex, numMarks - 1);
        return true;
    }

    /// <summary>Call this every frame; in most, it does nothing.</summary>
    public void Update()
    {
        if (!changed || Clock.Time - lastUpdateTime <= 1f / MAX_UPDATES_PER_SECOND)
            return;
        changed = false;
        lastUpdateTime = Clock.Time;
        SendMesh();
    }

    public void Destroy()
    {
        EngineObject.Destroy(marksObject);
        EngineObject.Destroy(workingMesh);
        EngineObject.Destroy(material);
    }

    // The wheel may have crossed a bridge since. Or the ring has shrunk, or come round while the wheel stood still:
    // then another wheel has its section.
    private bool IsNear(int lastIndex, Vector3 pos) =>
        lastIndex < skidmarks.Length && Vector3.Distance(skidmarks[lastIndex].pos, pos) < maxDistance;

    private bool Join(MarkSection curr, MarkSection last, float width, bool fadeIn)
    {
        Vector3 across = Vectors.Normalise(Vector3.Cross(curr.pos - last.pos, curr.normal)) * width;
        (curr.posl, curr.posr) = (curr.pos + across, curr.pos - across);
        float segment = Vector3.Distance(curr.posl, last.posl);
        curr.uvYOffset = last.uvYOffset + segment;
        if (curr.previousLastIndex == -1 || Vector3.Dot(curr.normal, last.normal) <= 0.5f)
            return false; // a first section, or a kink

        int corner = 4 * numMarks,
            lastCorner = 4 * curr.lastIndex;
        byte alpha = 0;
        if (!fadeIn && vertices[lastCorner + 2] == last.posl)
        {
            alpha = (byte)Math.Min(255, colors[lastCorner].a + 128);
            colors[lastCorner + 2].a = colors[lastCorner + 3].a = alpha;
        }

        vertices[corner] = last.posl;
        vertices[corner + 1] = last.posr;
        vertices[corner + 2] = curr.posl;
        vertices[corner + 3] = curr.posr;
        normals.AsSpan(corner, 4).Fill(curr.normal);
        for (int k = 0; k < 128; k++)
        {
            ref byte old = ref colors[(corner + 4 + k) % colors.Length].a;
            old = (byte)(old * (k < 32 ? 0.5f : 0.9f));
        }
        uvs[corner] = new Vector2(0f, last.uvYOffset);
        uvs[corner + 1] = new Vector2(1f, last.uvYOffset);
        uvs[corner + 2] = new Vector2(0f, curr.uvYOffset);
        uvs[corner + 3] = new Vector2(1f, curr.uvYOffset);
        colors[corner].a = colors[corner + 1].a = alpha;
        colors[corner + 2].a = colors[corner + 3].a = 0;
        ReadOnlySpan<int> quad = [corner, corner + 2, corner + 1, corner + 2, corner + 3, corner + 1];
        quad.CopyTo(triangles.AsSpan(6 * numMarks));
        return true;
    }

    private void Resize(int count)
    {
        int kept = skidmarks.Length;
        Array.Resize(ref skidmarks, count);
        for (int i = kept; i < count; i++)
            skidmarks[i] = new MarkSection();
        Array.Resize(ref vertices, 4 * count);
        Array.Resize(ref normals, 4 * count);
        Array.Resize(ref uvs, 4 * count);
        Array.Resize(ref colors, 4 * count);
        Array.Resize(ref triangles, 6 * count);
        numMarks = Math.Min(numMarks, count - 1);
        SendMesh();
    }

    private void SendMesh()
    {
        workingMesh.Positions = vertices;
        workingMesh.Normals = normals;
        workingMesh.Uvs = uvs;
        workingMesh.Colors = colors;
        workingMesh.Triangles = triangles;
        workingMesh.Bounds = bounds;
    }

    /// <summary>Where a wheel was at one moment.</summary>
    private sealed class MarkSection
    {
        public Vector3 pos,
            normal,
            posl,
            posr;
        public float uvYOffset; // length of the trail up to here
        public int lastIndex,
            previousLastIndex;
    }
}
