using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

// What the mesh shows glides towards what the hits have made of it.
public partial class DamageTarget
{
    private const float FlexUpdatesPerSecond = 5f;
    private const float FlexPerSpeed = 0.05f,
        MostFlex = 0.06f,
        FlexEasing = 10f;
    private const float LeastFlex = 0.0002f; // metres

    private static readonly int SHADER_PROP_FLEX_DIRECTION = Shader.IdOf("_FlexDirection");

    private readonly Interval updateFlex = new(1f / FlexUpdatesPerSecond);
    private ushort[][] vertexBufferTriangles = [];
    private Vector3[] originalNormals = [],
        normals = [],
        currentVertices = [],
        currentNormals = [];

    /// <summary>For each triangle, by how much dents have changed its normal.</summary>
    private Vector3[] faceTurns = [];
    private bool[] hasFaceTurned = [];
    private Vector3 bodyMotion,
        currentAngular,
        shownFlex;
    private bool normalsDirty,
        isFadingColors;

    /// <summary>Makes pieces on hinges wobble against the truck's motion.</summary>
    public void UpdateFlex()
    {
        if (rbody != null)
            bodyMotion = rbody.Placement.InverseDirection(rbody.Velocity + rbody.AngularVelocity);
        currentAngular = Vectors.Lerp(
            currentAngular,
            Vectors.ClampLength(bodyMotion * FlexPerSpeed, MostFlex),
            Clock.Delta * FlexEasing
        );
        // The motion is never quite zero, not even for a truck in the garage, whose picture is drawn anew for any
        // change in it.
        if (Vector3.Distance(currentAngular, shownFlex) < LeastFlex)
            return;
        shownFlex = currentAngular;
        foreach (MeshRenderer renderer in pieceMaterials)
        {
            if (renderer == null)
                continue;
            renderer.GetValues(propertyBlock);
            propertyBlock.SetVector(SHADER_PROP_FLEX_DIRECTION, new Vector4(-currentAngular, 0f));
            renderer.SetValues(propertyBlock);
        }
    }

    public void UpdateAnimation()
    {
        if (!animating)
            return;
        animating = false;

        float way = Clock.Delta * settings.vertAnimateSpeed,
            turn = Clock.Delta * settings.normalAnimateSpeed;
        bool hasMoved = false;
        for (int i = 0; i < verticesLength; i++)
        {
            if (!vertexBuffers[i].animateVerticeAdded)
                continue;
            hasMoved = true;
            currentVertices[i] = Vectors.MoveTowards(currentVertices[i], vertices[i], way);
            currentNormals[i] = Vectors.MoveTowards(currentNormals[i], normals[i], turn);
            if (currentVertices[i] == vertices[i] && currentNormals[i] == normals[i])
                vertexBuffers[i].animateVerticeAdded = false;
            else
                animating = true;
        }

        if (hasMoved)
            ShowShape();
        if (isFadingColors)
            FadeColors(way * 2f);
        if (swapColours)
            mesh.Colors = colors;
        swapColours = false;
    }

    /// <summary>Shows the present shape at once, without the glide, as after a replay.</summary>
    public void ApplyVisualsImmediately()
    {
        if (normalsDirty)
            UpdateNormals();
        vertices.CopyTo(currentVertices, 0);
        normals.CopyTo(currentNormals, 0);
        foreach (ref VertexBufferInfo state in vertexBuffers.AsSpan())
            state.animateVerticeAdded = false;
        ShowShape();
        mesh.Colors = colors;
        swapColours = false;
    }

    /// <summary>Recalculates the normals of the triangles at vertices that have moved.</summary>
    public void RecalculateTriangleNormals()
    {
        for (int triangle = 0; triangle < faceTurns.Length; triangle++)
        {
            int a = originalTrianglesShort[3 * triangle],
                b = originalTrianglesShort[3 * triangle + 1],
                c = originalTrianglesShort[3 * triangle + 2];
            hasFaceTurned[triangle] =
                vertexBuffers[a].wantsNewNormal || vertexBuffers[b].wantsNewNormal || vertexBuffers[c].wantsNewNormal;
            if (hasFaceTurned[triangle])
                faceTurns[triangle] = NormalOf(vertices, a, b, c) - NormalOf(originalVertices, a, b, c);
        }

        static Vector3 NormalOf(Vector3[] points, int a, int b, int c) =>
            Vectors.Normalise(Vector3.Cross(points[b] - points[a], points[c] - points[a]));
    }

    /// <summary>
    /// The model's own normal, turned as the triangles around it have turned: bevels keep their shading, and a slight
    /// dent stays slight.
    /// </summary>
    public Vector3 GetVertexNormal(int vertex)
    {
        ushort[] slots = vertexBufferTriangles[vertex];
        Vector3 sum = originalNormals[vertex] * slots.Length;
        foreach (ushort slot in slots)
            sum += faceTurns[slot / 3];
        return sum == Vector3.Zero ? originalNormals[vertex] : Vector3.Normalize(sum);
    }

    /// <param name="maxDelta">As a share of the whole range of a channel.</param>
    public static void MoveToColor(ref Color32 color, Color32 target, float maxDelta)
    {
        byte Move(byte from, byte to) => (byte)Numbers.MoveTowards(from, to, maxDelta * 255f);
        color = new Color32(
            Move(color.r, target.r),
            Move(color.g, target.g),
            Move(color.b, target.b),
            Move(color.a, target.a)
        );
    }

    private void SetShownData(DamageTargetCache cache)
    {
        vertexBufferTriangles = cache.VertexBufferTriangles;
        originalNormals = cache.Normals;
        normals = [.. originalNormals];
        currentNormals = [.. originalNormals];
        currentVertices = [.. originalVertices];
        faceTurns = new Vector3[originalTrianglesShort.Length / 3];
        hasFaceTurned = new bool[faceTurns.Length];
        currentTriangles = Array.ConvertAll(originalTrianglesShort, vertex => (int)vertex);
        shadowForm = mesh.ShadowForm;
    }

    // This takes a fraction of a millisecond, which is not worth another thread that would have to share the arrays.
    private void UpdateNormals()
    {
        RecalculateTriangleNormals();
        for (int vertex = 0; vertex < verticesLength; vertex++)
        {
            vertexBuffers[vertex].wantsNewNormal = false;
            foreach (ushort slot in vertexBufferTriangles[vertex])
            {
                if (!hasFaceTurned[slot / 3])
                    continue;
                normals[vertex] = GetVertexNormal(vertex);
                vertexBuffers[vertex].animateVerticeAdded = true;
                break;
            }
        }

        normalsDirty = false;
    }

    private void ShowShape() => (mesh.Positions, mesh.Normals) = (currentVertices, currentNormals);

    // Alpha stays: it says how open a place is to the light.
    private void FadeColors(float maxDelta)
    {
        isFadingColors = false;
        foreach (ref Color32 color in colors.AsSpan())
        {
            MoveToColor(ref color, new Color32(0, 0, 0, color.a), maxDelta);
            isFadingColors |= color.r != 0 || color.g != 0 || color.b != 0;
        }

        animating |= isFadingColors;
        swapColours = true;
    }

    /// <summary>Ends the fading of old marks at once, because new ones must not fade with them.</summary>
    protected void FinishColorFade()
    {
        if (isFadingColors)
            FadeColors(1f);
    }
}
