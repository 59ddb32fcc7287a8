using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using EngineLayer;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// Writes what <see cref="StructuredBytesReader"/> reads. The game needs it only to hand a record from one upgrader to
/// the next.
/// </summary>
public sealed partial class StructuredBytesWriter
{
    private readonly byte[] header;
    private readonly int block;
    private readonly string[] hierarchy = new string[BlockLayout.MaxDepth];
    private readonly Dictionary<string, int> stringIndex = [];
    private readonly Dictionary<Type, int> typeIndex = [];
    private readonly Dictionary<Type, Action<object>> writers = new(32);
    private int depth;

    public StructuredBytesWriter(int startSize)
        : this(startSize, BlockLayout.Header, BlockLayout.Block) { }

    public StructuredBytesWriter(int startSize, byte[] header, int blockSize)
        : this(new byte[Math.Max(0, startSize)], startSize, header, blockSize) { }

    public StructuredBytesWriter(byte[] buffer, int bufferLength, byte[] header, int block)
    {
        if (bufferLength < 1)
            throw new ArgumentException("bufferLength must be greater than 0.");
        Buffer = buffer.Length == bufferLength ? buffer : buffer[..bufferLength];
        this.header = header;
        this.block = block > 0 ? block : throw new ArgumentException("block is less than or equal to zero.");
        RegisterBuiltInTypes();
        StructuredRecordSerializers.RegisterTypes(this);
    }

    /// <summary>
    /// The buffer, which is used again for the next record. Its first <see cref="Position"/> bytes are the present one.
    /// </summary>
    public byte[] Buffer { get; private set; }

    public int Position { get; private set; }

    public static void Validate<T>(Type type)
    {
        if (!type.IsAssignableTo(typeof(T)))
            throw new InvalidCastException($"Type {type} cannot be cast to {typeof(T)}");
    }

    public void Reset()
    {
        Position = depth = 0;
        stringIndex.Clear();
        typeIndex.Clear();
    }

    /// <summary>
    /// Registers how a type is written. This also goes for derived types, unless they have their own.
    /// </summary>
    public void RegisterType<T>(Action<StructuredBytesWriter, T> serializer) =>
        RegisterType(typeof(T), (writer, value) => serializer(writer, (T)value));

    public Action<object> GetWriter(Type type)
    {
        for (Type? level = type; level is not null; level = level.BaseType)
            if (writers.TryGetValue(level, out var write))
                return write;
        throw new NotSupportedException($"No writer assigned for type {type}");
    }

    /// <summary>Opens an entry. Even if that fails, <see cref="Done"/> has to follow.</summary>
    public void Advance(string key)
    {
        hierarchy[depth++] = key;
        if (depth == hierarchy.Length - 1)
            throw new InsufficientExecutionStackException(
                $"Too many nested objects when writing with key '{GetHierarchy()}'."
            );
        AdvanceBuffer();
        header.CopyTo(Take(header.Length));
        WriteIndexedString(GetHierarchy());
    }

    public void Done()
    {
        AdvanceBuffer();
        depth--;
    }

    /// <summary>Fills the block with zeros: what an earlier record has left there could pass for a header.</summary>
    public void AdvanceBuffer() => Take(BlockLayout.RoundUp(Position, block) - Position).Clear();

    public string GetHierarchy() => string.Join('.', hierarchy, 0, depth);

    /// <returns>Whether there is a value to follow.</returns>
    public bool WriteNullType<T>([NotNullWhen(true)] T value, [NotNullWhen(true)] out Type? type)
    {
        type = value is Type ? typeof(Type) : value?.GetType(); // the classes behind a type are the runtime's own business
        WriteBool(type is not null);
        if (type is not null)
            WriteIndexedType(type);
        return value is not null && type is not null;
    }

    public void WriteIndexedString(string text) => WriteIndexed(stringIndex, text, text);

    public void WriteIndexedType(Type type) => WriteIndexed(typeIndex, type, TypeRegistry.ShortName(type));

    public void WriteLength(int n) => WriteInt32(n);

    public void CheckBuffer(int size)
    {
        if (Position + size < Buffer.Length)
            return;
        byte[] larger = new byte[Buffer.Length + Math.Max(2 * Buffer.Length, Buffer.Length + size)];
        Buffer.AsSpan(0, Position).CopyTo(larger);
        Buffer = larger;
    }

    /// <inheritdoc cref="StructuredBytesReader.Append"/>
    public Exception Append(Exception error)
    {
        if (error.Data.Contains(BlockLayout.DebugData))
            return error;
        string entries = ToString();
        error.Data[BlockLayout.DebugData] = entries;
        EngineLog.Error(entries);
        EngineLog.Error(error.ToString());
        return error;
    }

    public override string ToString() => new StructuredBytesReader(Buffer, Position, header, block).ToString();

    internal void RegisterType(Type type, Action<StructuredBytesWriter, object> serializer) =>
        writers[type] = value => serializer(this, value);

    /// <summary>Writes a whole record into the writer's own buffer.</summary>
    internal ReadOnlySpan<byte> WriteRecord(object? record)
    {
        Reset();
        Write(BlockLayout.RecordKey, record);
        return Buffer.AsSpan(0, Position);
    }

    private void WriteIndexed<T>(Dictionary<T, int> table, T item, string definition)
        where T : notnull
    {
        bool isKnown = table.TryGetValue(item, out int index);
        WriteBool(isKnown);
        if (isKnown)
            WriteInt32(index);
        else
        {
            WriteString(definition);
            table.Add(item, table.Count);
        }
    }

    private Span<byte> Take(int count)
    {
        CheckBuffer(count);
        Position += count;
        return Buffer.AsSpan(Position - count, count);
    }
}
