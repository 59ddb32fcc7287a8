using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Reads what <see cref="BytesWriter"/> wrote, front to back in the same order. Bytes may come damaged from a disk: a
/// wrong count never reserves more than the bytes behind it can hold. One thread at a time.
/// </summary>
public sealed partial class BytesReader(byte[] bytes)
{
    private const int MaxObjectNesting = 100; // damaged bytes must not exhaust the stack

    private readonly byte[] buffer = bytes;
    private readonly Dictionary<Type, Action<object, BytesReader>> deserializers = [];
    private readonly Dictionary<string, Type> typenameBindings = [];
    private int bufferOffset;
    private int objectNesting;

    /// <summary>
    /// If set, this alone converts stored names to types. It gets the module that the name mentions (null when there is
    /// none or it is not loaded), the name without the module, and whether to ignore case, which is always false.
    /// </summary>
    public Func<Assembly?, string, bool, Type?>? TypeResolver { get; set; }

    public int CurrentBufferOffset => bufferOffset;

    public int GetBufferOffset() => bufferOffset;

    public void ResetBufferOffset() => bufferOffset = 0;

    /// <summary>Skips bytes without any check; the next read fails if that leads out of the buffer.</summary>
    public void Skip(int length) => bufferOffset += length;

    public byte[] GetBuffer() => buffer;

    public string GetUTF8String() => Encoding.UTF8.GetString(buffer);

    public int GetRemainingByteCount() => buffer.Length - bufferOffset;

    public byte[] GetRemainingBytes() => ReadRawBytes(GetRemainingByteCount());

    /// <summary>
    /// Registers the function that fills a new T, or each listed type. It applies to exactly that type, not to
    /// subtypes.
    /// </summary>
    public void RegisterType<T>(Action<T, BytesReader> deserialize, params Type[]? types)
    {
        Action<object, BytesReader> read = (value, reader) => deserialize((T)value, reader);
        foreach (Type type in types is { Length: > 0 } ? types : [typeof(T)])
            deserializers[type] = read;
    }

    public bool IsTypeRegistered(Type type) => deserializers.ContainsKey(type);

    /// <summary>Sets the type for a stored name, without its module, that no longer exists.</summary>
    public void BindTypename(string typename, Type type) => typenameBindings[typename] = type;

    /// <summary>Remembers the position; ending the peek comes back to it.</summary>
    public Peek BeginPeek() => new(this);

    public byte[] ReadRawBytes(int length)
    {
        if (length < 0)
            throw new ArgumentOutOfRangeException(nameof(length), length, "A stored length is negative.");
        CheckRemaining(length);
        return Take(length).ToArray();
    }

    public bool ReadBool() => ReadByte() != 0;

    public byte ReadByte() => Take(1)[0];

    public char ReadChar() => (char)ReadByte();

    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));

    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public int ReadInt32() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));

    public ulong ReadUInt64() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));

    public float ReadSingle() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));

    public DateTime ReadDateTime() => DateTime.FromBinary(ReadInt64());

    public string? ReadString()
    {
        if (NullCheck())
            return null;
        int length = ReadInt32();
        if (length < 0)
            throw new ArgumentOutOfRangeException(nameof(length), length, "A stored length is negative.");
        CheckRemaining(length);
        return Encoding.UTF8.GetString(Take(length));
    }

    /// <param name="overrideType">Stands in for a stored name that no longer leads to a type.</param>
    public Type? ReadType(Type? overrideType = null)
    {
        if (NullCheck())
            return null;
        string name = ReadString() ?? "";
        Type? type = TypeResolver is null ? TypeRegistry.Find(name) : AskResolver(TypeResolver, name);
        return type
            ?? typenameBindings.GetValueOrDefault(name.Split(',')[0])
            ?? overrideType
            ?? throw new TypeLoadException("Unable to locate type " + name);
    }

    public Vector2 ReadVector2() => new(ReadSingle(), ReadSingle());

    public Vector3 ReadVector3() => new(ReadSingle(), ReadSingle(), ReadSingle());

    public Quaternion ReadQuaternion() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public Color ReadColor() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public Color32 ReadColor32() => new(ReadByte(), ReadByte(), ReadByte(), ReadByte());

    public Resolution ReadResolution() => new(ReadInt32(), ReadInt32(), ReadInt32());

    public Mesh? ReadMesh() => NullCheck() ? null : MakeMesh(ReadArrayVector3(), ReadArrayInt32());

    /// <summary>A mesh whose vertices are quantised to one byte per component.</summary>
    public Mesh? ReadMeshByte() => NullCheck() ? null : MakeMesh(ReadArrayVector3Byte(), ReadArrayInt32());

    /// <summary>An object of whatever type was stored; its type must have a registered reader or read itself.</summary>
    public object? ReadObject() =>
        ReadObject(typeof(object), null, type => new InvalidOperationException(
            "Unable to locate deserializer for " + type.FullName
        ));

    public T? ReadObject<T>(Type? overrideType = null) =>
        (T?)ReadObject(typeof(T), overrideType, type => new SerializationException(
            "Unable to deserialize type " + TypeRegistry.QualifiedName(type)
        ));

    private object? ReadObject(Type expected, Type? overrideType, Func<Type, Exception> noReader)
    {
        if (NullCheck())
            return null;
        Type? type = ReadType(overrideType);
        if (type is null)
            throw new SerializationException("A stored object has no type.");

        // All checks come before the instance: bytes from outside must not run constructors of unrelated types.
        if (!expected.IsAssignableFrom(type))
            throw new InvalidCastException($"A stored {type.FullName} is not a {expected.FullName}.");
        if (!deserializers.TryGetValue(type, out var deserialize) && !typeof(IBytesSerializable).IsAssignableFrom(type))
            throw noReader(type);
        if (objectNesting == MaxObjectNesting)
            throw new SerializationException("Stored objects are nested too deeply.");

        object value = Activator.CreateInstance(type, nonPublic: true)!;
        objectNesting++;
        try
        {
            if (deserialize is not null)
                deserialize(value, this);
            else
                ((IBytesSerializable)value).Deserialize(this);
        }
        finally
        {
            objectNesting--;
        }
        return value;
    }

    private static Type? AskResolver(Func<Assembly?, string, bool, Type?> resolver, string name)
    {
        var (type, module) = TypeRegistry.Split(name);
        string moduleName = module.Split(',')[0];
        Assembly? assembly =
            moduleName == TypeRegistry.ModuleName
                ? TypeRegistry.Find(type)?.Assembly ?? typeof(TypeRegistry).Assembly
                : TypeRegistry.OwnModules.FirstOrDefault(own => own.GetName().Name == moduleName);
        return resolver(assembly, type, false);
    }

    private static Mesh MakeMesh(Vector3[]? vertices, int[]? triangles)
    {
        vertices ??= [];
        triangles ??= [];
        if (triangles.Length % 3 != 0 || triangles.Any(index => (uint)index >= (uint)vertices.Length))
            throw new SerializationException($"A stored mesh of {vertices.Length} vertices has invalid triangles.");
        var mesh = new Mesh { Positions = vertices, Triangles = triangles };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;
    }

    private bool NullCheck() => ReadByte() == 0;

    private ReadOnlySpan<byte> Take(int count)
    {
        int start = bufferOffset;
        if (start < 0 || count > buffer.Length - start)
            throw new IndexOutOfRangeException(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"Reading {count} bytes at {start} goes beyond the end of a buffer of {buffer.Length} bytes."
                )
            );
        bufferOffset = start + count;
        return buffer.AsSpan(start, count);
    }

    private void CheckRemaining(long length)
    {
        if (length > GetRemainingByteCount())
            throw new ArgumentException(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"Attempting to ReadBytes {length} bytes when buffer has {GetRemainingByteCount()} of {buffer.Length} bytes remaining."
                )
            );
    }

    /// <summary>A look ahead that puts its reader back where it was.</summary>
    public sealed class Peek : IDisposable
    {
        private readonly BytesReader reader;
        private readonly int bufferOffset;
        private bool disposed;

        internal Peek(BytesReader reader) => (this.reader, bufferOffset) = (reader, reader.bufferOffset);

        public void End() => Dispose();

        public void Dispose()
        {
            if (disposed)
                return;
            disposed = true;
            reader.bufferOffset = bufferOffset;
        }
    }
}
