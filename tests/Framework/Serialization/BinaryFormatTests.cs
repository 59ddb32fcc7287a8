/*
 * Pins down the bytes that BytesWriter produces and checks that BytesReader turns them back into
 * the same values. The format carries no field names, so reads must follow the exact order and
 * types of the writes. Strings, arrays and other values that may be null start with a byte, 00 for
 * null and 01 otherwise, and collections go on with a four-byte count, lowest byte first. Further
 * tests cover buffer growth, type names that cannot be resolved, and damaged input.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BinaryFormatTests
{
    /// <summary>
    /// The hex text is grouped by field. "é" has the length 2 because UTF-8 bytes are counted, not
    /// characters, and WriteChar keeps just the low byte. The date holds its ticks with the kind in
    /// the top two bits, 40 for UTC. Vector3Byte stores one minimum and maximum for all components,
    /// here -9 and 5, and then a byte per component: 1 becomes (1 + 9) / 14 * 255 = 182.1, cut to
    /// 182 or B6, and 0 becomes 163.9, cut to 163 or A3.
    /// </summary>
    public static TheoryData<string, Action<BytesWriter>> Layouts =>
        new()
        {
            { "00", w => w.WriteString(null) },
            { "01 00000000", w => w.WriteString("") },
            { "01 02000000 C3A9", w => w.WriteString("é") },
            { "01", w => w.WriteChar('\u0101') },
            { "FEFFFFFF", w => w.WriteInt32(-2) },
            { "0000803F", w => w.WriteSingle(1f) },
            {
                "01 03000000 01 01000000 01000000 00 01 00000000",
                w =>
                    w.WriteJaggedArrayInt32([
                        [1],
                        null,
                        [],
                    ])
            },
            {
                "01 01000000 01 01000000 61 01 01000000 07",
                w => w.WriteDictionaryStringArrayByte(new() { ["a"] = [7] })
            },
            {
                "01 03000000 000010C1 0000A040 B6B6B6 A3A3A3 48FF00",
                w => w.WriteArrayVector3Byte([new(1), new(0), new(-5, 5, -9)])
            },
            { "01 00000000", w => w.WriteArrayVector3Byte([]) },
            { "00", w => w.WriteArrayVector2UShort(null) },
            { "0100000000000040", w => w.WriteDateTime(new DateTime(1, DateTimeKind.Utc)) },
            { "", w => w.WriteRawBytes(null) },
            { "01 02000000 01 01000000 61 01 01000000 62", w => w.WriteStorageKey(new("a", "b")) },
            {
                "FEFF 01000000 01",
                w =>
                {
                    // The static type picks the overload and so the width: two bytes for the
                    // short, four for the enum, one for the bool. Without the cast, -2 would be an
                    // int.
                    w.Write((short)-2);
                    w.Write(DayOfWeek.Monday);
                    w.Write(true);
                }
            },
        };

    /// <summary>
    /// The rows hold delegates, which the test runner cannot serialize, so they are listed when the
    /// test runs and not during discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Layouts), DisableDiscoveryEnumeration = true)]
    public void ValuesAreWrittenInTheirBinaryLayout(string expected, Action<BytesWriter> write)
    {
        var writer = new BytesWriter();
        write(writer);
        Assert.Equal(expected.Replace(" ", ""), Convert.ToHexString(writer.CopyBuffer()));
    }

    [Fact]
    public void EverythingWrittenIsReadBack()
    {
        var time = new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc);
        var writer = new BytesWriter();
        writer.WriteBool(true);
        writer.WriteInt16(short.MinValue);
        writer.WriteUInt64(ulong.MaxValue);
        writer.WriteDouble(Math.PI);
        writer.WriteDateTime(time);
        writer.WriteType(typeof(Dictionary<string, List<Lap[]>>));
        writer.WriteQuaternion(new Quaternion(1, 2, 3, 4));
        writer.WriteColor32(new Color32(1, 2, 3, 4));
        writer.WriteResolution(new Resolution(1920, 1080, 60));
        writer.WriteArrayBool([true, false]);
        writer.WriteArrayColor([new Color(0.1f, 0.2f, 0.3f, 0.4f)]);
        writer.WriteListArraySingle([
            [1.5f],
            null,
        ]);
        writer.WriteDictionaryTypeInt32(new() { [typeof(Lap)] = 3 });
        writer.WriteObject(
            new Lap
            {
                Seconds = 9.5f,
                Next = new Lap { Seconds = 8f },
            }
        );
        writer.WriteArrayStruct([new Mark { Place = 7 }]);

        var reader = new BytesReader(writer.CopyBuffer());
        Assert.True(reader.ReadBool());
        Assert.Equal(short.MinValue, reader.ReadInt16());
        Assert.Equal(ulong.MaxValue, reader.ReadUInt64());
        Assert.Equal(Math.PI, reader.ReadDouble());
        Assert.Equal((time, DateTimeKind.Utc), (reader.ReadDateTime(), time.Kind));
        Assert.Equal(typeof(Dictionary<string, List<Lap[]>>), reader.ReadType());
        Assert.Equal(new Quaternion(1, 2, 3, 4), reader.ReadQuaternion());
        Assert.Equal(new Color32(1, 2, 3, 4), reader.ReadColor32());
        Assert.Equal(new Resolution(1920, 1080, 60), reader.ReadResolution());
        Assert.Equal([true, false], reader.ReadArrayBool()!);
        Assert.Equal([new Color(0.1f, 0.2f, 0.3f, 0.4f)], reader.ReadArrayColor()!);
        Assert.Equal(
            [
                [1.5f],
                null,
            ],
            reader.ReadListArraySingle()!
        );
        Assert.Equal(3, reader.ReadDictionaryTypeInt32()![typeof(Lap)]);
        Assert.Equal(8f, reader.ReadObject<Lap>()!.Next!.Seconds);
        // The struct array is left unread to show its bytes: 01 for present, 01000000 for one
        // element, 07000000 for Place. Unlike objects, structs have no presence byte of their own.
        Assert.Equal("010100000007000000", Convert.ToHexString(reader.GetRemainingBytes()));
    }

    [Fact]
    public void AWriterGrowsByDoublingUpToItsMaximum()
    {
        var writer = new BytesWriter();
        writer.WriteRawBytes(new byte[1023]);
        // 1023 bytes fit into 1024, but the 1024th already doubles the buffer: it grows when a
        // write would fill it, not when one would overflow it.
        Assert.Equal(1024, writer.GetCapacity());
        writer.WriteByte(1);
        Assert.Equal(2048, writer.GetCapacity());

        var small = new BytesWriter(16, 32);
        for (int i = 0; i < 31; i++)
            small.WriteByte(1);
        // By the same rule 32 bytes hold 31. The next byte would need 64, above the maximum of 32,
        // and the failed write leaves the offset where it was.
        var error = Assert.Throws<InvalidOperationException>(() => small.WriteByte(1));
        Assert.Equal("New buffer length 64 exceeds maximum value 32", error.Message);
        Assert.Equal(31, small.CurrentBufferOffset);
    }

    [Fact]
    public void AMissingTypeFallsBackToABindingThenToTheOverride()
    {
        var writer = new BytesWriter();
        // These two values imitate what ReadType expects: the presence byte, then the type name as
        // a string.
        writer.WriteBool(true);
        writer.WriteString("OldLap, FOZ");
        var reader = new BytesReader(writer.CopyBuffer());

        Type? Read(Type? overrideType = null)
        {
            reader.ResetBufferOffset();
            return reader.ReadType(overrideType);
        }
        Assert.Equal("Unable to locate type OldLap, FOZ", Assert.Throws<TypeLoadException>(() => Read()).Message);
        Assert.Equal(typeof(Mark), Read(typeof(Mark)));
        // The binding is made for the name without its assembly, and it takes precedence over the
        // override type.
        reader.BindTypename("OldLap", typeof(Lap));
        Assert.Equal(typeof(Lap), Read(typeof(Mark)));
    }

    /// <summary>
    /// A known generic type does not help a foreign argument inside it, and being in the program's
    /// own assembly is not enough either. Malformed names give null, not an exception.
    /// </summary>
    [Theory]
    [InlineData("System.Diagnostics.Process, System")]
    [InlineData("System.Collections.Generic.List`1[[System.IO.FileStream, System]], System")]
    [InlineData("EngineLayer.EngineLoop, FOZ")]
    [InlineData("System.Int32*")]
    [InlineData("[[[[")]
    public void ForeignTypeNamesAreNotResolved(string name) => Assert.Null(TypeRegistry.Find(name));

    [Fact]
    public void DamagedBytesGiveAnErrorAndNoLargeArray()
    {
        var writer = new BytesWriter();
        writer.WriteArrayInt32([1, 2, 3]);
        writer.WriteListObject([new Lap { Next = new Lap() }, new Lap()]);
        writer.WriteArrayVector3UShort([Vector3.One, Vector3.Zero]);
        writer.WriteListString(["mud", "sand", null]);
        writer.WriteDictionaryInt32Int32(new() { [1] = 2 });
        // The callback reads in the order of the writes above. A damaged copy may still read
        // without an error; the listed exception types are the ones allowed when it does not.
        Damage.Try(
            writer.CopyBuffer(),
            bad =>
            {
                var reader = new BytesReader(bad);
                reader.ReadArrayInt32();
                reader.ReadListObject<Lap>();
                reader.ReadArrayVector3UShort();
                reader.ReadListString();
                reader.ReadDictionaryInt32Int32();
            },
            typeof(ArgumentException),
            typeof(IndexOutOfRangeException),
            typeof(SerializationException),
            typeof(TypeLoadException),
            typeof(InvalidCastException)
        );
    }

    [Fact]
    public void AMeshWithTrianglesBeyondItsVerticesIsRejected()
    {
        var writer = new BytesWriter();
        writer.WriteBool(true);
        writer.WriteArrayVector3([Vector3.Zero, Vector3.UnitX, Vector3.UnitY]);
        // Three vertices allow the indices 0 to 2, so 3 is the first one out of range.
        writer.WriteArrayInt32([0, 1, 3]);
        Assert.Throws<SerializationException>(() => new BytesReader(writer.CopyBuffer()).ReadMesh());
    }

    private sealed class Lap : IBytesSerializable
    {
        public float Seconds;
        public Lap? Next;

        public void Serialize(BytesWriter writer)
        {
            writer.WriteSingle(Seconds);
            writer.WriteObject(Next);
        }

        /// <summary>
        /// Must read in the order Serialize writes. The chain of laps ends at a Next that was
        /// written as null.
        /// </summary>
        public void Deserialize(BytesReader reader)
        {
            Seconds = reader.ReadSingle();
            Next = reader.ReadObject<Lap>();
        }
    }

    private struct Mark : IBytesSerializable
    {
        public int Place;

        public readonly void Serialize(BytesWriter writer) => writer.WriteInt32(Place);

        public void Deserialize(BytesReader reader) => Place = reader.ReadInt32();
    }
}
