/*
 * Keeps one canvas's quads in a vertex buffer and draws them through an index buffer that all
 * instances share. Bind must come before Draw: it makes the OpenGL objects on first use, binds the
 * vertex array, sees that enough indices exist and sends the changed vertices. Draw is static and
 * takes whatever vertex array is bound. Each instance belongs to the device generation it was
 * constructed under; once that has passed, IsLost is true and the owner has to make a new one.
 */
using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>The vertices of a canvas on the graphics card. The canvas disposes it.</summary>
internal sealed unsafe class UiBuffer : IDisposable
{
    /// <summary>
    /// Attribute locations, which the inputs of the vertex shaders have to match.
    /// </summary>
    private const int PositionAt = 0,
        UvAt = 1,
        ColorAt = 2,
        ShapeAt = 3,
        KindAt = 4;

    // All quads are cut in two the same way, so all canvases share their indices.
    private static uint indexBuffer;
    /// <summary>
    /// How many quads the shared indices reach, and the device generation they were made for.
    /// </summary>
    private static int indexedQuads,
        indexGeneration;

    private readonly int generation = GraphicsDevice.Generation;
    private uint vertexArray,
        vertexBuffer;
    /// <summary>
    /// What the vertex buffer was last allocated for; a full upload can lower it as well as raise
    /// it.
    /// </summary>
    private int room; // in quads

    public bool IsLost => generation != GraphicsDevice.Generation;

    /// <summary>Binds the vertices for drawing and sends those that have changed.</summary>
    public void Bind(ReadOnlySpan<UiVertex> vertices, (int First, int End) changedQuads)
    {
        var gl = GraphicsDevice.Gl;
        if (vertexArray == 0)
            Create(gl);
        int quads = vertices.Length / 4;
        GraphicsDevice.BindVertexArray(vertexArray);
        // Has to follow the binding of the vertex array, because OpenGL stores the index buffer's
        // binding in it.
        IndexQuads(gl, quads);
        if (changedQuads.First >= changedQuads.End)
            return;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        fixed (UiVertex* start = vertices)
        {
            // Sends everything if the buffer is too small or more than half has changed: of 100
            // quads, 51 changed ones cause a full upload, 50 only a partial one.
            if (quads > room || changedQuads.End - changedQuads.First > quads / 2)
            {
                // New memory each time, since the card may still be drawing from the old.
                gl.BufferData(
                    BufferTargetARB.ArrayBuffer,
                    (nuint)(vertices.Length * sizeof(UiVertex)),
                    start,
                    BufferUsageARB.DynamicDraw
                );
                room = quads;
            }
            else
            {
                // Four vertices to a quad: changed quads 10 to 12, the end excluded, give first 40
                // and count 8. The range must lie within the span, as the pointer below isn't
                // checked.
                int first = changedQuads.First * 4,
                    count = changedQuads.End * 4 - first;
                gl.BufferSubData(
                    BufferTargetARB.ArrayBuffer,
                    first * sizeof(UiVertex),
                    (nuint)(count * sizeof(UiVertex)),
                    start + first
                );
            }
        }
    }

    /// <summary>
    /// The last argument is an offset in bytes into the index buffer: quad 3 begins at 3 * 6 * 4 =
    /// 72.
    /// </summary>
    public static void Draw(int firstQuad, int quads) =>
        GraphicsDevice.Gl.DrawElements(
            PrimitiveType.Triangles,
            (uint)(quads * 6),
            DrawElementsType.UnsignedInt,
            (void*)(firstQuad * 6 * sizeof(uint))
        );

    public void Dispose()
    {
        // Names from a lost device are not deleted, since the new device may have given the same
        // numbers to other objects. The shared indices stay, as other canvases use them.
        if (vertexArray == 0 || !GraphicsDevice.IsOpen || IsLost)
            return;
        GraphicsDevice.DeleteVertexArray(vertexArray);
        GraphicsDevice.Gl.DeleteBuffer(vertexBuffer);
        vertexArray = vertexBuffer = 0;
    }

    private void Create(GL gl)
    {
        vertexArray = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        GraphicsDevice.BindVertexArray(vertexArray);
        // Must be bound before the attributes are described, since each VertexAttribPointer call
        // records the current array buffer.
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Attribute(PositionAt, 3, VertexAttribPointerType.Float, nameof(UiVertex.Position));
        Attribute(UvAt, 2, VertexAttribPointerType.Float, nameof(UiVertex.Uv));
        Attribute(ColorAt, 4, VertexAttribPointerType.UnsignedByte, nameof(UiVertex.Color));
        Attribute(ShapeAt, 4, VertexAttribPointerType.Float, nameof(UiVertex.Shape));
        Attribute(KindAt, 2, VertexAttribPointerType.Float, nameof(UiVertex.Kind)); // with the softness behind it

        void Attribute(uint place, int components, VertexAttribPointerType type, string field)
        {
            var offset = System.Runtime.InteropServices.Marshal.OffsetOf<UiVertex>(field);
            // Only bytes are normalized, so that a color's 255 reaches the shader as 1.
            gl.VertexAttribPointer(
                place,
                components,
                type,
                type == VertexAttribPointerType.UnsignedByte,
                (uint)sizeof(UiVertex),
                (void*)offset
            );
            gl.EnableVertexAttribArray(place);
        }
    }

    private static void IndexQuads(GL gl, int quads)
    {
        // A new device knows nothing of the old buffer, so it is made again and filled from zero.
        if (indexGeneration != GraphicsDevice.Generation)
        {
            indexBuffer = gl.GenBuffer();
            indexedQuads = 0;
            indexGeneration = GraphicsDevice.Generation;
        }
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        if (quads <= indexedQuads)
            return;
        // At least doubles, so that a growing canvas rarely causes a refill: from 1024, a need of
        // 1500 gives 2048 and a need of 3000 gives 3000.
        indexedQuads = Math.Max(quads, Math.Max(1024, indexedQuads * 2));
        var indices = new uint[indexedQuads * 6];
        for (uint quad = 0; quad < indexedQuads; quad++)
        {
            uint corner = quad * 4,
                at = quad * 6;
            // Quad 2 has corners 8 to 11 and becomes the triangles 8, 9, 10 and 8, 10, 11, so a
            // quad's vertices must follow each other around its edge.
            indices[at] = corner;
            indices[at + 1] = corner + 1;
            indices[at + 2] = corner + 2;
            indices[at + 3] = corner;
            indices[at + 4] = corner + 2;
            indices[at + 5] = corner + 3;
        }
        fixed (uint* start = indices)
            gl.BufferData(
                BufferTargetARB.ElementArrayBuffer,
                (nuint)(indices.Length * sizeof(uint)),
                start,
                BufferUsageARB.StaticDraw
            );
    }
}
