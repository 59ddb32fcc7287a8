using System;
using System.Numerics;
using System.Runtime.Intrinsics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// Draws the sun's shadow map at the lowest quality, which must run without a graphics card. There every call and every
/// triangle costs time, even triangles that cover no texel of the map. Those are left out here, and all others are
/// drawn in one call.
/// </summary>
internal static class ShadowTriangles
{
    private const float Margin = 0.01f; // in texels, as drivers round the positions of corners

    private static readonly Material plain = new("Standard");

    private static Vector128<float>[] places = new Vector128<float>[32768]; // of all corners on the map, whose texels lie at whole numbers
    private static int[] corners = new int[3 * 32768]; // three for each triangle to draw
    private static Matrix4x4 toMap;
    private static bool isViewMirrored,
        isMirrored;
    private static int size,
        first,
        placeCount,
        cornerCount;
    private static uint vertexArray,
        placeBuffer,
        cornerBuffer;
    private static int generation;

    /// <param name="size">The map's width in texels.</param>
    public static void Begin(View view, int size)
    {
        ShadowTriangles.size = size;
        isViewMirrored = view.IsMirrored;
        placeCount = cornerCount = 0;
        float half = size * 0.5f;
        toMap =
            view.ToClip
            * Matrix4x4.CreateScale(half, half, 1f)
            * Matrix4x4.CreateTranslation(half - 0.5f, half - 0.5f, 0f);
    }

    /// <summary>Places the corners that the next triangles use.</summary>
    /// <param name="vertices">The corners, as indices into <paramref name="positions"/>.</param>
    public static void Place(Vector3[] positions, int[] vertices, in Matrix4x4 toWorld)
    {
        isMirrored = toWorld.GetDeterminant() < 0f != isViewMirrored;
        first = placeCount;
        placeCount += vertices.Length;
        if (places.Length < placeCount)
            Array.Resize(ref places, Math.Max(placeCount, places.Length * 2));
        Matrix4x4 matrix = toWorld * toMap;
        var into = places.AsSpan(first, vertices.Length);
        for (int i = 0; i < into.Length; i++)
            into[i] = Vector4.Transform(positions[vertices[i]], matrix).AsVector128();
    }

    /// <summary>Adds those triangles that cover a texel and aren't culled.</summary>
    public static void Add(int[] triangles, CullMode cull)
    {
        if (corners.Length < cornerCount + triangles.Length)
            Array.Resize(ref corners, Math.Max(cornerCount + triangles.Length, corners.Length * 2));
        int[] into = corners;
        int next = cornerCount;
        ReadOnlySpan<Vector128<float>> from = places.AsSpan(first, placeCount - first);
        // Front sides are clockwise, so that the area between their corners is negative.
        float solid =
            cull == CullMode.None ? 0f
            : cull == CullMode.Back != isMirrored ? -1f
            : 1f;
        Vector128<float> margin = Vector128.Create(Margin),
            least = Vector128<float>.Zero,
            most = Vector128.Create(size - 1f);
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            Vector128<float> a = from[triangles[i]],
                b = from[triangles[i + 1]],
                c = from[triangles[i + 2]];
            var low = Vector128.Max(Vector128.Min(Vector128.Min(a, b), c) - margin, least);
            var high = Vector128.Min(Vector128.Max(Vector128.Max(a, b), c) + margin, most);
            // Both horizontally and vertically, a texel must lie between them.
            if ((Vector128.GreaterThanOrEqual(Vector128.Floor(high), low).ExtractMostSignificantBits() & 3) != 3)
                continue;
            Vector128<float> ab = b - a,
                ac = c - a;
            if ((ab[0] * ac[1] - ab[1] * ac[0]) * solid < 0f)
                continue;
            into[next++] = first + triangles[i];
            into[next++] = first + triangles[i + 1];
            into[next++] = first + triangles[i + 2];
        }
        cornerCount = next;
    }

    /// <summary>Draws all that was added.</summary>
    public static unsafe void Draw(ref FrameBlock frame)
    {
        if (cornerCount == 0)
            return;
        var gl = GraphicsDevice.Gl;
        if (generation != GraphicsDevice.Generation)
            Create();
        frame.ToClip =
            Matrix4x4.CreateScale(2f / size, 2f / size, 1f)
            * Matrix4x4.CreateTranslation(1f / size - 1f, 1f / size - 1f, 0f);
        frame.Send();
        var program = plain.Program(ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly), null);
        program.Use(plain, null);
        program.Place(Matrix4x4.Identity);
        GraphicsDevice.SetCull(CullMode.None, isMirrored: false);
        GraphicsDevice.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, placeBuffer);
        fixed (Vector128<float>* data = places)
            gl.BufferData(
                BufferTargetARB.ArrayBuffer,
                (nuint)(placeCount * sizeof(Vector128<float>)),
                data,
                BufferUsageARB.StreamDraw
            );
        fixed (int* data = corners)
            gl.BufferData(
                BufferTargetARB.ElementArrayBuffer,
                (nuint)(cornerCount * sizeof(int)),
                data,
                BufferUsageARB.StreamDraw
            );
        gl.DrawElements(PrimitiveType.Triangles, (uint)cornerCount, DrawElementsType.UnsignedInt, null);
        FrameMeter.CountDrawCall();
        GraphicsDevice.CountTriangles(cornerCount / 3);
    }

    private static unsafe void Create()
    {
        var gl = GraphicsDevice.Gl;
        generation = GraphicsDevice.Generation;
        vertexArray = gl.GenVertexArray();
        placeBuffer = gl.GenBuffer();
        cornerBuffer = gl.GenBuffer();
        GraphicsDevice.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, cornerBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, placeBuffer);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Vector128<float>), null);
        gl.EnableVertexAttribArray(0);
    }
}
