using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// What a screen element draws, within its own rectangle: a list of quads, each from the lower left corner clockwise.
/// It keeps its memory when it is cleared.
/// </summary>
public sealed class UiMesh
{
    private UiVertex[] vertices = new UiVertex[4];

    public int QuadCount { get; private set; }

    /// <summary>Four for each quad; may be changed in place.</summary>
    public Span<UiVertex> Vertices => vertices.AsSpan(0, QuadCount * 4);

    public void Clear() => QuadCount = 0;

    /// <summary>Adds a quad, which the caller must fill.</summary>
    public Span<UiVertex> AddQuad()
    {
        int start = QuadCount * 4;
        if (start + 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        QuadCount++;
        return vertices.AsSpan(start, 4);
    }

    public void AddQuad(in UiVertex a, in UiVertex b, in UiVertex c, in UiVertex d)
    {
        var quad = AddQuad();
        quad[0] = a;
        quad[1] = b;
        quad[2] = c;
        quad[3] = d;
    }

    public void AddTriangle(in UiVertex a, in UiVertex b, in UiVertex c) => AddQuad(a, b, c, c);

    /// <summary>Adds an upright rectangle with a part of a texture.</summary>
    public void AddPicture(Rect rect, Rect uv, Color32 color, float kind = UiVertexKind.Picture)
    {
        var quad = AddQuad();
        Corners(quad, rect);
        for (int i = 0; i < 4; i++)
        {
            ref UiVertex vertex = ref quad[i];
            vertex.Uv = new Vector2(i is 0 or 1 ? uv.X : uv.X + uv.Width, i is 0 or 3 ? uv.Y : uv.Y + uv.Height);
            vertex.Color = color;
            vertex.Kind = kind;
        }
    }

    /// <summary>Adds a filled rectangle with smooth edges.</summary>
    /// <param name="border">Width of the frame; 0 fills the whole shape.</param>
    /// <param name="softness">How far the edge fades out, for shadows and glows.</param>
    /// <param name="topColor">The colour of the upper edge, where the lower one has the first colour.</param>
    public void AddShape(
        Rect rect,
        Color32 color,
        Color32 topColor,
        float radius = 0f,
        float border = 0f,
        float softness = 0f
    )
    {
        const float edge = 3f; // room for smoothing, also on small screens
        float reach = edge + softness;
        var half = rect.Size * 0.5f;
        var quad = AddQuad();
        Corners(quad, new Rect(rect.X - reach, rect.Y - reach, rect.Width + 2f * reach, rect.Height + 2f * reach));
        var shape = new Vector4(half, MathF.Min(radius, MathF.Min(half.X, half.Y)), border);
        for (int i = 0; i < 4; i++)
        {
            ref UiVertex vertex = ref quad[i];
            vertex.Uv = new Vector2(vertex.Position.X, vertex.Position.Y) - rect.Center;
            vertex.Color = i is 0 or 3 ? color : topColor;
            vertex.Shape = shape;
            vertex.Kind = UiVertexKind.Shape;
            vertex.Softness = softness;
        }
    }

    private static void Corners(Span<UiVertex> quad, Rect rect)
    {
        quad.Clear();
        quad[0].Position = new Vector3(rect.X, rect.Y, 0f);
        quad[1].Position = new Vector3(rect.X, rect.Y + rect.Height, 0f);
        quad[2].Position = new Vector3(rect.X + rect.Width, rect.Y + rect.Height, 0f);
        quad[3].Position = new Vector3(rect.X + rect.Width, rect.Y, 0f);
    }
}
