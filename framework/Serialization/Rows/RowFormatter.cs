/*
 * Holds a pair of delegates for each of a fixed set of types: one writes a value through
 * RowWriter, the other takes it back from RowReader. The entries have no names, so both must agree
 * on their number and order. RowType asks Find first for types other than enums, and a type found
 * here is never taken apart into members.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework.Serialization;

/// <summary>Writes values of one type as a short row of unnamed entries.</summary>
internal sealed class RowFormatter
{
    /// <summary>
    /// Arguments are evaluated from left to right, so the first entry read becomes the first
    /// constructor argument. ToDictionary throws on a second formatter for the same type, which
    /// would make the whole class unusable. Dates go through ToBinary, which keeps their kind as
    /// well as their ticks.
    /// </summary>
    private static readonly Dictionary<Type, RowFormatter> all = new[]
    {
        Make<Vector2>((v, w) => w.WriteSingles(v.X, v.Y), r => new(r.ReadSingle(), r.ReadSingle())),
        Make<Vector3>(
            (v, w) => w.WriteSingles(v.X, v.Y, v.Z),
            r => new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle())
        ),
        Make<Vector4>(
            (v, w) => w.WriteSingles(v.X, v.Y, v.Z, v.W),
            r => new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle())
        ),
        Make<Quaternion>(
            (v, w) => w.WriteSingles(v.X, v.Y, v.Z, v.W),
            r => new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle())
        ),
        Make<Color>(
            (v, w) => w.WriteSingles(v.r, v.g, v.b, v.a),
            r => new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle())
        ),
        Make<Color32>(
            (v, w) => w.WriteIntegers(v.r, v.g, v.b, v.a),
            r => new(ReadByte(r), ReadByte(r), ReadByte(r), ReadByte(r))
        ),
        Make<Resolution>(ZorvResolutionFormatter.Write, ZorvResolutionFormatter.Read),
        Make<DateTime>((v, w) => w.WriteIntegers(v.ToBinary()), r => DateTime.FromBinary(r.ReadInteger())),
        Make<TimeSpan>((v, w) => w.WriteIntegers(v.Ticks), r => new(r.ReadInteger())),
        Make<Timestamp>((v, w) => w.WriteDouble(v), r => new(r.ReadDouble())),
        Make<Guid>((v, w) => w.WriteText(v.ToString()), r => Guid.Parse(r.ReadText())),
        Make<Type>((v, w) => w.WriteText(TypeRegistry.ShortName(v)), r => r.FindType(r.ReadText())),
    }.ToDictionary(formatter => formatter.Type);

    private RowFormatter(Type type, Action<object, RowWriter> write, Func<RowReader, object> read) =>
        (Type, Write, Read) = (type, write, read);

    public Type Type { get; }
    public Action<object, RowWriter> Write { get; }
    public Func<RowReader, object> Read { get; }

    /// <summary>At run time, type objects have a hidden class of their own.</summary>
    public static RowFormatter? Find(Type type) =>
        all.GetValueOrDefault(typeof(Type).IsAssignableFrom(type) ? typeof(Type) : type);

    /// <summary>
    /// Wraps the typed delegates so that formatters of different types fit in one dictionary; the
    /// cast holds because Find picks the formatter by type.
    /// </summary>
    private static RowFormatter Make<T>(Action<T, RowWriter> write, Func<RowReader, T> read)
        where T : notnull => new(typeof(T), (value, writer) => write((T)value, writer), reader => read(reader));

    private static byte ReadByte(RowReader reader) => (byte)reader.ReadInteger();
}
