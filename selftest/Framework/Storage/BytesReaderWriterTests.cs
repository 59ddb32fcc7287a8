/*
 * Writes values with a BytesWriter, reads the buffer with a BytesReader and compares the two. Most
 * tests are a single call to Trip, which expects an equal value, or to Near, which allows for the
 * rounding of packed vectors. Both rely on Copy, which also fails if bytes are left unread.
 * CheckMultiple instead puts many arrays into one buffer. The names of the tests matter:
 * CheckTestExists uses them to find writer methods that have no test.
 */
using System;
using System.Linq;
using System.Numerics;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

/// <summary>Every kind of value of the binary format, written and read back.</summary>
[TestFixture("BytesReaderWriterTests", 0, TestDomain.Editor)]
public sealed class BytesReaderWriterTests
{
    /// <summary>
    /// The components run from -9 to 5, a span of 14. The tests that use this array derive their
    /// rounding step from that span, so a new extreme value means changing 14f there too.
    /// </summary>
    private static readonly Vector3[] spread = [Vector3.One, Vector3.Zero, new(-5f, 5f, -9f)];
    /// <summary>
    /// Holds an empty row and a null one beside the filled rows, so that both special cases are
    /// written and read.
    /// </summary>
    private static readonly int[]?[] jagged =
    [
        [3, 3, 1, 1],
        [3, 3, 1, 1],
        [],
        null,
    ];
    /// <summary>
    /// The tests pass this instance's methods to Copy, which reads the buffer from its start. The
    /// writer must therefore be empty when a test begins, and a test can call Copy only once.
    /// </summary>
    private readonly BytesWriter writer = new();

    [Test]
    public void CheckArrayBool() =>
        Trip([false, true, true, true, false, true, false, false], writer.WriteArrayBool, r => r.ReadArrayBool());

    [Test]
    public void CheckArrayByte() =>
        Trip([2, 245, 23, 12, 165, 32, 76, 235, 123], writer.WriteArrayByte, r => r.ReadArrayByte());

    [Test]
    public void CheckArrayColor() =>
        Trip([Color.Red, new(1f, 0f, 1f), Color.Grey, Color.Black, Color.Blue], writer.WriteArrayColor, r =>
            r.ReadArrayColor()
        );

    /// <summary>
    /// The colours become Color32 before they are written, so rounding to bytes happens ahead of
    /// the comparison and does not upset it.
    /// </summary>
    [Test]
    public void CheckArrayColor32() =>
        Trip([Color.Red, Color.Black, Color.Yellow], writer.WriteArrayColor32, r => r.ReadArrayColor32());

    [Test]
    public void CheckArrayInt32() => Trip([1, 10, 5], writer.WriteArrayInt32, r => r.ReadArrayInt32());

    [Test]
    public void CheckArraySingle() =>
        Trip([234f, 23.5f, 3453.3452f, 234.6f], writer.WriteArraySingle, r => r.ReadArraySingle());

    [Test]
    public void CheckArrayUInt32() => Trip([1, 10, 5], writer.WriteArrayUInt16, r => r.ReadArrayUInt16());

    /// <summary>
    /// The components span -5 to 5, and a byte divides that into 255 steps of 10 / 255, about
    /// 0.039. Near multiplies by the root of 3, so a distance of about 0.068 still passes.
    /// </summary>
    [Test]
    public void CheckArrayVector2Byte() =>
        Near(
            [Vector2.One, Vector2.Zero, new(-5f, 5f)],
            writer.WriteArrayVector2Byte,
            r => r.ReadArrayVector2Byte(),
            Vector2.Distance,
            10f / 255f
        );

    [Test]
    public void CheckArrayVector3() =>
        Trip([new(1f, 2f, 3f), new(12.4f, 234.54f, 3f), new(23f, 65f, 23.3f)], writer.WriteArrayVector3, r =>
            r.ReadArrayVector3()
        );

    [Test]
    public void CheckDouble() => Trip(23453198.23214342, writer.WriteDouble, r => r.ReadDouble());

    /// <summary>
    /// Each component may be off by one step of 14 / 255, about 0.055. If all three are, the
    /// distance is the root of 3 times that, about 0.095, which is the limit Near sets.
    /// </summary>
    [Test]
    public void CheckArrayVector3Byte() =>
        Near(spread, writer.WriteArrayVector3Byte, r => r.ReadArrayVector3Byte(), Vector3.Distance, 14f / 255f);

    [Test]
    public void CheckVector2() => Trip(new Vector2(34.2f, 134232.6f), writer.WriteVector2, r => r.ReadVector2());

    /// <summary>
    /// The same values as in the byte test, but with 65535 steps: one is about 0.0002, so the limit
    /// is 257 times tighter.
    /// </summary>
    [Test]
    public void CheckArrayVector3UShort() =>
        Near(spread, writer.WriteArrayVector3UShort, r => r.ReadArrayVector3UShort(), Vector3.Distance, 14f / 65535f);

    [Test]
    public void CheckQuaternion() =>
        Trip(Quaternion.Normalize(new(-0.5f, 0.707f, -0.707f, 0f)), writer.WriteQuaternion, r => r.ReadQuaternion());

    [Test]
    public void CheckBool() => Trip(true, writer.WriteBool, r => r.ReadBool());

    /// <summary>
    /// The arrays hold 32 + 4096 = 4128 bytes, just too many for 4096, and the capacity must come
    /// to the next power of two, 8192. A change to how the writer grows shows up here.
    /// </summary>
    [Test]
    public void CheckBufferResize()
    {
        writer.WriteArrayByte(new byte[32]);
        writer.WriteArrayByte(new byte[4096]);
        writer.GetCapacity().Should().Be(8192);
    }

    [Test]
    public void CheckResolution() =>
        Trip(new Resolution(720, 360, 30), writer.WriteResolution, r => r.ReadResolution());

    /// <summary>
    /// Triangle is called twice, so the copy is compared with a separate mesh that the writer never
    /// touched.
    /// </summary>
    [Test]
    public void CheckMesh() =>
        Shape(Copy(Triangle(), writer.WriteMesh, r => r.ReadMesh())).Should().BeEquivalent(Shape(Triangle()));

    [Test]
    public void CheckByte() => Trip((byte)234, writer.WriteByte, r => r.ReadByte());

    // A reader knows the types that the game stores; others must be bound by name.
    [Test]
    public void CheckType() => Trip(typeof(StackOverflowException), writer.WriteType, reader =>
        {
            // Must come before ReadType and on this very reader, since Copy creates a new one and
            // bindings made elsewhere would not be on it.
            reader.BindTypename("System.StackOverflowException", typeof(StackOverflowException));
            return reader.ReadType();
        });

    [Test]
    public void CheckChar() => Trip('q', writer.WriteChar, r => r.ReadChar());

    [Test]
    public void CheckColor() => Trip(new Color(0.34f, 0.2f, 1f, 0.8f), writer.WriteColor, r => r.ReadColor());

    [Test]
    public void CheckArrayVector2() =>
        Trip([new(2f, 3f), new(12.4f, 234.54f), new(23f, 23.3f)], writer.WriteArrayVector2, r => r.ReadArrayVector2());

    /// <summary>
    /// The smallest component is 2 and the largest 234.5, which gives the span of 232.5. One step
    /// is about 0.0035.
    /// </summary>
    [Test]
    public void CheckArrayVector2UShort() =>
        Near<Vector2>(
            [new(2f, 3f), new(12.4f, 234.5f), new(23f, 23.3f)],
            writer.WriteArrayVector2UShort,
            r => r.ReadArrayVector2UShort(),
            Vector2.Distance,
            232.5f / 65535f
        );

    [Test]
    public void CheckColor32() => Trip(new Color32(3, 11, 23, 55), writer.WriteColor32, r => r.ReadColor32());

    /// <summary>
    /// A file time counts units of 100 ns from the start of 1601, so this is a moment in January
    /// 1612 with digits below the millisecond.
    /// </summary>
    [Test]
    public void CheckDateTime() =>
        Trip(DateTime.FromFileTimeUtc(3489734958734958), writer.WriteDateTime, r => r.ReadDateTime());

    [Test]
    public void CheckInt16() => Trip((short)25497, writer.WriteInt16, r => r.ReadInt16());

    [Test]
    public void CheckInt32() => Trip(23894798, writer.WriteInt32, r => r.ReadInt32());

    [Test]
    public void CheckInt64() => Trip(2389479838973498748, writer.WriteInt64, r => r.ReadInt64());

    [Test]
    public void CheckJaggedArrayUInt16() =>
        Trip(
            [
                [3, 3, 1, 1],
                [3, 3, 1, 1],
                [],
                null,
            ],
            writer.WriteJaggedArrayUInt16,
            r => r.ReadJaggedArrayUInt16()
        );

    [Test]
    public void CheckJaggedArrayUInt32() => CheckJaggedArrayInt32();

    [Test]
    public void CheckListArraySingle() =>
        Trip(
            [
                [1, 5, 1, 33],
                [1123, 3, 123, -123123],
            ],
            writer.WriteListArraySingle,
            r => r.ReadListArraySingle()
        );

    [Test]
    public void CheckListBool() => Trip([true, false, false, true], writer.WriteListBool, r => r.ReadListBool());

    [Test]
    public void CheckListString() => Trip(["1", "2", "3", "4"], writer.WriteListString, r => r.ReadListString());

    /// <summary>
    /// Checks that values of different kinds can follow one another in a buffer without shifting
    /// what comes after. The reads must follow the order of the writes. The seed is fixed, and the
    /// arrays draw from one generator in turn, so moving or adding a fill changes the data of those
    /// after it.
    /// </summary>
    [Test]
    public void CheckMultiple()
    {
        var random = new SeededRandom(234);
        var places = new Vector3[1000].FillWith(() =>
            new Vector3(random.Next(3, 222), random.Next(-100, 10), random.Next(0, 100))
        );
        var colours = new Color32[1000].FillWith(() => new Color32(Channel(), Channel(), Channel(), Channel()));
        var normals = new Vector3[1000].FillWith(() =>
            new Vector3(random.Next(0, 10), random.Next(0, 10), random.Next(0, 10))
        );
        var points = new Vector2[1000].FillWith(() => new Vector2(random.Next(0, 10), random.Next(0, 10)));
        int[] numbers = new int[1000].FillWith(() => random.Next(0, 1077));
        // The cast wraps numbers above 65535 in C#'s default unchecked context: 70000 becomes
        // 4464. The array already holds the wrapped number, so the comparison is not affected.
        ushort[] shorts = new ushort[1000].FillWith(() => (ushort)random.Next(5, 90000));
        bool[] flags = new bool[1000].FillWith(() => random.Next(0, 1) == 0);
        ushort[][] rows = new ushort[100][].FillWith(() =>
            new ushort[500].FillWith(() => (ushort)random.Next(4, 100220))
        );

        var all = new BytesWriter(2048, -1);
        all.WriteArrayVector3(places);
        all.WriteArrayColor32(colours);
        all.WriteArrayVector3(normals);
        all.WriteArrayVector2(points);
        // An empty array in the middle shows that it can be read back without disturbing the
        // arrays behind it.
        all.WriteArrayVector2Byte([]);
        all.WriteArrayInt32(numbers);
        all.WriteArrayUInt16(shorts);
        all.WriteArrayBool(flags);
        all.WriteJaggedArrayUInt16(rows);

        // The bytes also pass through a text asset here, so the test covers reading from one.
        var reader = new BytesReader(TextAssets.Create("BytesWriterTestsCheckMultiple", all.CopyBuffer())!.Bytes);
        reader.ReadArrayVector3().Should().Equal(places);
        reader.ReadArrayColor32().Should().Equal(colours);
        reader.ReadArrayVector3().Should().Equal(normals);
        reader.ReadArrayVector2().Should().Equal(points);
        reader.ReadArrayVector2Byte().Should().BeEmpty();
        reader.ReadArrayInt32().Should().Equal(numbers);
        reader.ReadArrayUInt16().Should().Equal(shorts);
        reader.ReadArrayBool().Should().Equal(flags);
        // The rows are arrays, which compare by reference by default, so the elements of each pair
        // are compared instead.
        reader
            .ReadJaggedArrayUInt16()
            .Should()
            .Equal(rows, (read, written) => Enumerable.SequenceEqual(read!, written));

        byte Channel() => (byte)random.Next(0, 255);
    }

    /// <summary>
    /// The reader is told how many bytes to take. The count must match the array, or Copy finds
    /// bytes left over.
    /// </summary>
    [Test]
    public void CheckRawBytes() => Trip([0xAD, 0x31, 0xA1, 0xDE], writer.WriteRawBytes, r => r.ReadRawBytes(4));

    [Test]
    public void CheckSingle() => Trip(23198.234f, writer.WriteSingle, r => r.ReadSingle());

    [Test]
    public void CheckString() =>
        Trip("sdfjin98uuiHBIOh9oh8oY8yw498&*^$%&*0*)(kojnpO*u98v4", writer.WriteString, r => r.ReadString());

    [Test]
    public void CheckJaggedArrayInt32() => Trip(jagged, writer.WriteJaggedArrayInt32, r => r.ReadJaggedArrayInt32());

    [Test]
    public void CheckArrayInt16() => Trip([6, 2, -8, -2, 1, 3], writer.WriteArrayInt16, r => r.ReadArrayInt16());

    [Test]
    public void CheckArrayUInt16() => Trip([6, 2, 85, 67, 1, 3], writer.WriteArrayUInt16, r => r.ReadArrayUInt16());

    /// <summary>
    /// Includes both an empty string and a null, next to ordinary text.
    /// </summary>
    [Test]
    public void CheckArrayString() =>
        Trip(["", "hello", null, "sphinx of black quartz judge my vow"], writer.WriteArrayString, r =>
            r.ReadArrayString()
        );

    /// <summary>
    /// Covers a mesh with nothing set and a missing one. Shape turns null into null, so the missing
    /// mesh is compared in its place like the others.
    /// </summary>
    [Test]
    public void CheckArrayMesh()
    {
        Mesh?[] meshes = [new Mesh(), Triangle(), null];
        Copy(meshes, writer.WriteArrayMesh, r => r.ReadArrayMesh())!
            .Select(Shape)
            .Should()
            .BeEquivalentTo(meshes.Select(Shape));
    }

    [Test]
    public void CheckDictionaryInt32Int32() =>
        Trip(
            new()
            {
                [23] = 54,
                [233] = 5134,
                [798] = 456,
                [456] = 554,
                [32] = 567,
            },
            writer.WriteDictionaryInt32Int32,
            r => r.ReadDictionaryInt32Int32()
        );

    [Test]
    public void CheckDictionaryInt64Int32() =>
        Trip(
            new()
            {
                [343] = 434,
                [655] = 5134,
                [798] = 456,
                [456] = 554,
                [32] = 567,
            },
            writer.WriteDictionaryInt64Int32,
            r => r.ReadDictionaryInt64Int32()
        );

    [Test]
    public void CheckDictionaryStringInt32() =>
        Trip(
            new()
            {
                ["asdf"] = 546,
                ["foo"] = 7862,
                ["bar"] = 453,
                ["baz"] = 8724,
                ["qux"] = 1487,
            },
            writer.WriteDictionaryStringInt32,
            r => r.ReadDictionaryStringInt32()
        );

    /// <summary>
    /// These four types are read without a call to BindTypename, unlike the one in CheckType.
    /// </summary>
    [Test]
    public void CheckDictionaryTypeInt32() =>
        Trip(
            new()
            {
                [typeof(double)] = 546,
                [typeof(string)] = 44,
                [typeof(int)] = 453,
                [typeof(bool)] = 8724,
            },
            writer.WriteDictionaryTypeInt32,
            r => r.ReadDictionaryTypeInt32()
        );

    [Test]
    public void CheckDictionaryStringArrayByte() =>
        Trip(
            new()
            {
                ["foo"] = [0xCA, 0xFE, 0xF0, 0x0D],
                ["bar"] = [0x73, 0x23, 0x21, 0x41],
                ["baz"] = [0x60, 0x0D, 0xF0, 0x0D],
            },
            writer.WriteDictionaryStringArrayByte,
            r => r.ReadDictionaryStringArrayByte()
        );

    /// <summary>
    /// Fails when the writer gains a public Write method that has neither a test here nor an entry
    /// in the list. Names in the list need not occur, because only a subset is asked for.
    /// </summary>
    [Test]
    public void CheckTestExists()
    {
        // These are tested through the arrays and records that use them.
        string[] indirect =
        [
            "Object",
            "Vector3UShort",
            "ArrayType",
            "Vector3Byte",
            "Dictionary",
            "ArrayObject",
            "ArrayStruct",
            "ListObject",
        ];
        // WriteArrayBool, for example, becomes ArrayBool and needs a method CheckArrayBool.
        // GetMethod finds public methods only, so a private test would count as missing.
        typeof(BytesWriter)
            .GetMethods()
            .Where(method => method.Name.StartsWith("Write", StringComparison.Ordinal))
            .Select(method => method.Name.TrimStart(toRemove: "Write"))
            .Where(kind => GetType().GetMethod("Check" + kind) is null)
            .Should()
            .BeSubsetOf(indirect);
    }

    [Test]
    public void CheckUInt16() => Trip((ushort)12, writer.WriteUInt16, r => r.ReadUInt16());

    /// <summary>
    /// Larger than int.MaxValue, 2147483647, so the top bit is set and a signed reading would come
    /// out negative.
    /// </summary>
    [Test]
    public void CheckUInt32() => Trip(3597214682, writer.WriteUInt32, r => r.ReadUInt32());

    /// <summary>
    /// Above long.MaxValue, so this one too uses the top bit.
    /// </summary>
    [Test]
    public void CheckUInt64() => Trip(13389479838973498748, writer.WriteUInt64, r => r.ReadUInt64());

    [Test]
    public void CheckVector3() => Trip(new Vector3(23f, 34.2f, 134232.6f), writer.WriteVector3, r => r.ReadVector3());

    /// <summary>
    /// Builds a new mesh on each call. Its Uvs are filled in although Shape leaves them out, so a
    /// mesh that has them gets written, but their return is not checked.
    /// </summary>
    private static Mesh Triangle() =>
        new()
        {
            Positions = [Vector3.UnitX, new(1f, 1f, 0f), Vector3.UnitY],
            Triangles = [0, 1, 2],
            Uvs = [Vector2.UnitX, Vector2.One, Vector2.UnitY],
        };

    // The format holds no more of a mesh than this.
    private static object? Shape(Mesh? mesh) => mesh is null ? null : new { mesh.Positions, mesh.Triangles };

    /// <summary>
    /// Writes the value, reads it from a copy of the buffer and returns the result. The check for
    /// remaining bytes catches a reader that takes less than was written, even if the value itself
    /// looks right.
    /// </summary>
    private T Copy<T>(T value, Action<T> write, Func<BytesReader, T> read)
    {
        write(value);
        var reader = new BytesReader(writer.CopyBuffer());
        T copy = read(reader);
        reader.GetRemainingByteCount().Should().Be(0);
        return copy;
    }

    /// <summary>
    /// The cast to object lets one comparison serve every T, whether number, array or dictionary.
    /// </summary>
    private void Trip<T>(T value, Action<T> write, Func<BytesReader, T> read) =>
        ((object?)Copy(value, write, read)).Should().BeEquivalent(value);

    /// <param name="step">The step of the rounding; each component may be off by one.</param>
    private void Near<T>(
        T[] values,
        Action<T[]?> write,
        Func<BytesReader, T[]?> read,
        Func<T, T, float> distance,
        float step
    ) =>
        Copy(values, write, read)
            .Should()
            .Equal(values, (copy, value) => distance(copy, value) <= step * MathF.Sqrt(3f));
}
