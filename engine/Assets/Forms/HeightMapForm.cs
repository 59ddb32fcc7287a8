/*
 * Stores a height map as mark, version, columns, rows, one block of four floats (spacing, then
 * origin x, y, z) and one block of heights. `Read` takes them in the same order through
 * `BlockReader`, so a change to the layout must be made in both methods.
 */
using System.IO;
using System.Numerics;

namespace EngineLayer;

/// <summary>The storage format of height maps.</summary>
public static class HeightMapForm
{
    private const uint Mark = 0x54474948; // "HIGT"
    private const int Version = 1;

    public static byte[] Write(HeightMap map)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(Version);
        writer.Write(map.Columns);
        writer.Write(map.Rows);
        MeshForm.WriteBlock<float>(writer, [map.Spacing, map.Origin.X, map.Origin.Y, map.Origin.Z]);
        MeshForm.WriteBlock<float>(writer, map.Heights);
        return stream.ToArray();
    }

    public static HeightMap Read(string name, byte[] bytes)
    {
        var reader = new BlockReader(name, bytes);
        reader.Expect(Mark, Version);
        int columns = reader.Int(),
            rows = reader.Int();
        float[] place = reader.Block<float>();
        float[] heights = reader.Block<float>();
        // The lengths are checked before `place` is indexed. The product is taken as long because
        // 65536 x 65536 would wrap to 0 as int and so match an empty block of heights.
        if (place.Length != 4 || (long)columns * rows != heights.Length)
            throw new InvalidDataException($"\"{name}\" is damaged.");
        return new HeightMap(columns, rows, place[0], new Vector3(place[1], place[2], place[3]), heights)
        {
            Name = name,
        };
    }
}
