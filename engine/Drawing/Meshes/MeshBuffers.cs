using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// A mesh on the graphics card: a buffer for each stream, so that a dented panel or a growing skid mark sends only what
/// has changed. The mesh disposes it.
/// </summary>
internal sealed class MeshBuffers : IDisposable
{
    private const int ListsInPlace = 4;

    private readonly uint[] buffers = new uint[(int)MeshStream.Count];
    private readonly int[] sizes = new int[(int)MeshStream.Count]; // in bytes, of the buffer's memory
    private readonly int[] versions = new int[(int)MeshStream.Count];
    private (int First, int Count)[] lists = new (int, int)[ListsInPlace];
    private uint vertexArray;
    private bool hasColors,
        hasWideIndices;
    private int changeSeen;

    public int Generation { get; } = GraphicsDevice.Generation;

    public int DrawnInFrame { get; private set; }

    /// <summary>Binds the mesh for drawing and sends what has changed since the last time.</summary>
    public void Bind(Mesh mesh)
    {
        DrawnInFrame = Clock.FrameCount;
        if (vertexArray == 0)
            vertexArray = GraphicsDevice.Gl.GenVertexArray();
        GraphicsDevice.BindVertexArray(vertexArray);
        if (mesh.ChangeCount == changeSeen)
            return;
        changeSeen = mesh.ChangeCount;
        var readAgain = mesh.ReadAgain; // forgotten when the streams are asked for

        Send(mesh, MeshStream.Positions, mesh.Positions, 0, 3, VertexAttribPointerType.Float);
        Send(mesh, MeshStream.Normals, mesh.Normals, 1, 3, VertexAttribPointerType.Float);
        Send(mesh, MeshStream.Tangents, mesh.Tangents, 2, 4, VertexAttribPointerType.Float);
        Send(mesh, MeshStream.Colors, mesh.Colors, 3, 4, VertexAttribPointerType.UnsignedByte);
        for (int set = 0; set < 4; set++)
            Send(mesh, MeshStream.Uvs0 + set, mesh.GetUvs(set), (uint)(4 + set), 2, VertexAttribPointerType.Float);
        hasColors = mesh.Colors.Length > 0;
        if (versions[(int)MeshStream.Triangles] != mesh.VersionOf(MeshStream.Triangles))
            SendTriangles(mesh);
        mesh.LetGo(readAgain);
    }

    /// <summary>Binds the mesh for a surface, whose shader defines the colour of meshes without colours.</summary>
    public void Bind(Mesh mesh, ShaderDefinition definition)
    {
        Bind(mesh);
        if (!hasColors)
            GraphicsDevice.SetMissingColor(definition.MissingColor);
    }

    public unsafe void Draw(int list, int mostIndices = int.MaxValue)
    {
        var (first, count) = lists[list];
        count = Math.Min(count, mostIndices);
        if (count == 0)
            return;
        var type = hasWideIndices ? DrawElementsType.UnsignedInt : DrawElementsType.UnsignedShort;
        FrameMeter.CountDrawCall();
        GraphicsDevice.Gl.DrawElements(
            PrimitiveType.Triangles,
            (uint)count,
            type,
            (void*)(first * (hasWideIndices ? 4 : 2))
        );
        GraphicsDevice.CountTriangles(count / 3);
    }

    public void Dispose()
    {
        if (vertexArray == 0 || !GraphicsDevice.IsOpen || Generation != GraphicsDevice.Generation)
            return;
        GraphicsDevice.DeleteVertexArray(vertexArray);
        foreach (uint buffer in buffers)
            if (buffer != 0)
                GraphicsDevice.Gl.DeleteBuffer(buffer);
        Array.Clear(buffers);
        vertexArray = 0;
    }

    private unsafe void Send<T>(
        Mesh mesh,
        MeshStream stream,
        T[] data,
        uint attribute,
        int components,
        VertexAttribPointerType type
    )
        where T : unmanaged
    {
        int which = (int)stream,
            version = mesh.VersionOf(stream);
        if (versions[which] == version)
            return;
        versions[which] = version;
        var gl = GraphicsDevice.Gl;
        // A stream that doesn't fit the positions would make the card read beyond its end.
        if (data.Length == 0 || data.Length < mesh.VertexCount)
        {
            gl.DisableVertexAttribArray(attribute);
            return;
        }

        bool isNew = buffers[which] == 0;
        if (isNew)
            buffers[which] = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffers[which]);
        Fill(BufferTargetARB.ArrayBuffer, which, data.AsSpan(), mesh.IsDynamic);
        if (isNew)
            gl.VertexAttribPointer(
                attribute,
                components,
                type,
                type == VertexAttribPointerType.UnsignedByte,
                (uint)sizeof(T),
                null
            );
        gl.EnableVertexAttribArray(attribute);
    }

    private void SendTriangles(Mesh mesh)
    {
        var gl = GraphicsDevice.Gl;
        int which = (int)MeshStream.Triangles;
        versions[which] = mesh.VersionOf(MeshStream.Triangles);
        if (lists.Length < mesh.TriangleListCount)
            lists = new (int, int)[mesh.TriangleListCount];
        Array.Clear(lists);
        int total = 0,
            room = 0;
        for (int list = 0; list < mesh.TriangleListCount; list++)
        {
            int count = CountDrawn(mesh.GetTriangles(list));
            lists[list] = (total, count);
            total += count;
            room += mesh.GetTriangles(list).Length;
        }

        hasWideIndices = mesh.VertexCount > ushort.MaxValue;
        if (buffers[which] == 0)
            buffers[which] = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, buffers[which]);
        if (hasWideIndices)
            SendAs<uint>(mesh, total, room);
        else
            SendAs<ushort>(mesh, total, room);
    }

    // A mesh whose triangles come and go keeps its array, and fills the end with zeros.
    private static int CountDrawn(int[] corners) => (corners.AsSpan().LastIndexOfAnyExcept(0) + 3) / 3 * 3;

    // The room is the same however many triangles are drawn, so that a growing list rents the same memory each time.
    private void SendAs<TIndex>(Mesh mesh, int total, int room)
        where TIndex : unmanaged, System.Numerics.INumberBase<TIndex>
    {
        TIndex[] rented = System.Buffers.ArrayPool<TIndex>.Shared.Rent(room);
        int next = 0;
        for (int list = 0; list < mesh.TriangleListCount; list++)
            foreach (int index in mesh.GetTriangles(list).AsSpan(0, lists[list].Count))
                rented[next++] = TIndex.CreateTruncating(index);
        Fill(BufferTargetARB.ElementArrayBuffer, (int)MeshStream.Triangles, rented.AsSpan(0, total), mesh.IsDynamic);
        System.Buffers.ArrayPool<TIndex>.Shared.Return(rented);
    }

    private unsafe void Fill<T>(BufferTargetARB target, int which, ReadOnlySpan<T> data, bool isDynamic)
        where T : unmanaged
    {
        var gl = GraphicsDevice.Gl;
        int size = data.Length * sizeof(T);
        var usage = isDynamic ? BufferUsageARB.DynamicDraw : BufferUsageARB.StaticDraw;
        fixed (T* start = data)
        {
            // Taking new memory each time lets the card go on drawing from the old.
            if (isDynamic || size != sizes[which])
                gl.BufferData(target, (nuint)size, start, usage);
            else
                gl.BufferSubData(target, 0, (nuint)size, start);
        }
        sizes[which] = size;
    }
}
