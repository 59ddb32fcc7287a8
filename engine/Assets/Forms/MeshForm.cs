/*
 * Writes a mesh as a fixed sequence of blocks: bounds, vertex streams, four uv sets, triangle
 * lists and shadow form. Nothing in the file labels a block, so `Read` must take them in exactly
 * the order of `Write`. `ReadHead` needs only the start of the file and hands the mesh a callback
 * for reading the rest. `WriteBlock` also serves the other binary forms.
 */
using System;
using System.IO;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>The storage format of meshes: every stream as one block, as it lies in memory (little-endian).</summary>
public static class MeshForm
{
    private const uint Mark = 0x4853454D; // "MESH"
    private const int Version = 2;

    /// <summary>The length of the file up to and including the number of vertices, in bytes.</summary>
    internal const int HeadLength = 4 * sizeof(int) + 6 * sizeof(float);

    public static byte[] Write(Mesh mesh)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(Version);
        // Bounds and positions must stay first, because `ReadHead` sees no further than
        // `HeadLength`: mark, version, block length and vertex count make 16 bytes, the bounds 24,
        // together 40.
        WriteBlock<Bounds>(writer, [mesh.Bounds]);
        WriteBlock<Vector3>(writer, mesh.Positions);
        WriteBlock<Vector3>(writer, mesh.Normals);
        WriteBlock<Vector4>(writer, mesh.Tangents);
        WriteBlock<Color32>(writer, mesh.Colors);
        WriteBlock<BoneWeight>(writer, mesh.BoneWeights);
        for (int set = 0; set < 4; set++)
            WriteBlock<Vector2>(writer, mesh.GetUvs(set));
        writer.Write(mesh.TriangleListCount);
        for (int list = 0; list < mesh.TriangleListCount; list++)
            WriteBlock<int>(writer, mesh.GetTriangles(list));
        // A missing shadow form, or one without corners, is written as an empty corner block with
        // no triangle blocks after it. The number of triangle blocks is not stored: `Read` expects
        // one for each triangle list of the mesh.
        var shadow = mesh.ShadowForm is { Corners.Length: > 0 } form ? form : new ShadowForm([], []);
        WriteBlock<int>(writer, shadow.Corners);
        foreach (int[] triangles in shadow.Triangles)
            WriteBlock<int>(writer, triangles);
        return stream.ToArray();
    }

    public static Mesh Read(string name, byte[] bytes)
    {
        var reader = new BlockReader(name, bytes);
        reader.Expect(Mark, Version);
        if (reader.Block<Bounds>() is not [var bounds])
            throw new InvalidDataException($"\"{name}\" is damaged.");
        // Initializers run from top to bottom, and each one consumes the next block. Reordering
        // these lines would put data into the wrong streams.
        var mesh = new Mesh(name)
        {
            Positions = reader.Block<Vector3>(),
            Normals = reader.Block<Vector3>(),
            Tangents = reader.Block<Vector4>(),
            Colors = reader.Block<Color32>(),
            BoneWeights = reader.Block<BoneWeight>(),
        };
        for (int set = 0; set < 4; set++)
            mesh.SetUvs(set, reader.Block<Vector2>());
        // The limit bounds the loops and the array below: 1024 lists pass, 1025 count as damage.
        mesh.TriangleListCount = reader.Count(limit: 1024);
        for (int list = 0; list < mesh.TriangleListCount; list++)
            mesh.SetTriangles(list, reader.Block<int>());
        // Matches only if there is at least one corner. Otherwise the file ends here and the
        // shadow form stays unset.
        if (reader.Block<int>() is [_, ..] corners)
        {
            var triangles = new int[mesh.TriangleListCount][];
            for (int list = 0; list < triangles.Length; list++)
                triangles[list] = reader.Block<int>();
            mesh.ShadowForm = new ShadowForm(corners, triangles);
        }
        // Assigned after all streams, so that the stored bounds are the last ones set.
        mesh.Bounds = bounds;
        return mesh;
    }

    /// <summary>Makes a mesh that is read in full once it is needed.</summary>
    /// <param name="start">The file's first <see cref="HeadLength"/> bytes.</param>
    internal static Mesh ReadHead(string name, byte[] start, Func<Mesh> readAll)
    {
        var reader = new BlockReader(name, start);
        reader.Expect(Mark, Version);
        if (reader.Block<Bounds>() is not [var bounds])
            throw new InvalidDataException($"\"{name}\" is damaged.");
        // This int is the length in front of the positions block, which is the number of vertices.
        // `readAll` is only passed on here, not called.
        return new Mesh(name, bounds, reader.Int(), readAll);
    }

    /// <summary>
    /// The length counts elements, not bytes: three Vector3 give a 3 and then 36 bytes. Since the
    /// values are copied as they lie in memory, changing the fields of an element type changes the
    /// format too.
    /// </summary>
    internal static void WriteBlock<T>(BinaryWriter writer, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }
}
