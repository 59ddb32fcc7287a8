using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework.Serialization;

/// <summary>Writes values of one type as a short row of unnamed entries.</summary>
internal abstract class RowFormatter
{
    private static readonly Dictionary<Type, RowFormatter> all = new RowFormatter[]
    {
        new Vector2Formatter(), new Vector3Formatter(), new Vector4Formatter(), new QuaternionFormatter(), new ColorFormatter(),
        new Color32Formatter(), new ZorvResolutionFormatter(), new DateTimeFormatter(), new TimeSpanFormatter(), new GuidFormatter(),
        new TimestampFormatter(), new TypeFormatter(),
    }.ToDictionary(formatter => formatter.Type);

    public abstract Type Type { get; }
    public abstract void Write(object value, RowWriter writer);
    public abstract object Read(RowReader reader);

    /// <summary>Descriptions of types have a hidden class of their own at run time.</summary>
    public static RowFormatter? Find(Type type) => all.GetValueOrDefault(typeof(Type).IsAssignableFrom(type) ? typeof(Type) : type);
}

internal abstract class RowFormatter<T> : RowFormatter where T : notnull
{
    public sealed override Type Type => typeof(T);
    public sealed override void Write(object value, RowWriter writer) => Write((T)value, writer);
    public sealed override object Read(RowReader reader) => ReadValue(reader);

    protected abstract void Write(T value, RowWriter writer);
    protected abstract T ReadValue(RowReader reader);
}

internal sealed class Vector2Formatter : RowFormatter<Vector2>
{
    protected override void Write(Vector2 value, RowWriter writer) => writer.WriteSingles(value.X, value.Y);
    protected override Vector2 ReadValue(RowReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}

internal sealed class Vector3Formatter : RowFormatter<Vector3>
{
    protected override void Write(Vector3 value, RowWriter writer) => writer.WriteSingles(value.X, value.Y, value.Z);
    protected override Vector3 ReadValue(RowReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}

internal sealed class Vector4Formatter : RowFormatter<Vector4>
{
    protected override void Write(Vector4 value, RowWriter writer) => writer.WriteSingles(value.X, value.Y, value.Z, value.W);
    protected override Vector4 ReadValue(RowReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}

internal sealed class QuaternionFormatter : RowFormatter<Quaternion>
{
    protected override void Write(Quaternion value, RowWriter writer) => writer.WriteSingles(value.X, value.Y, value.Z, value.W);
    protected override Quaternion ReadValue(RowReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}

internal sealed class ColorFormatter : RowFormatter<Color>
{
    protected override void Write(Color value, RowWriter writer) => writer.WriteSingles(value.r, value.g, value.b, value.a);
    protected override Color ReadValue(RowReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}

internal sealed class Color32Formatter : RowFormatter<Color32>
{
    protected override void Write(Color32 value, RowWriter writer)
    {
        writer.WriteInteger(value.r);
        writer.WriteInteger(value.g);
        writer.WriteInteger(value.b);
        writer.WriteInteger(value.a);
    }

    protected override Color32 ReadValue(RowReader reader) =>
        new((byte)reader.ReadInteger(), (byte)reader.ReadInteger(), (byte)reader.ReadInteger(), (byte)reader.ReadInteger());
}

internal sealed class ZorvResolutionFormatter : RowFormatter<Resolution>
{
    protected override void Write(Resolution value, RowWriter writer)
    {
        writer.WriteInteger(value.width);
        writer.WriteInteger(value.height);
        writer.WriteInteger(value.refreshRate);
    }

    protected override Resolution ReadValue(RowReader reader) => new((int)reader.ReadInteger(), (int)reader.ReadInteger(), (int)reader.ReadInteger());
}

internal sealed class DateTimeFormatter : RowFormatter<DateTime>
{
    protected override void Write(DateTime value, RowWriter writer) => writer.WriteInteger(value.ToBinary());
    protected override DateTime ReadValue(RowReader reader) => DateTime.FromBinary(reader.ReadInteger());
}

internal sealed class TimeSpanFormatter : RowFormatter<TimeSpan>
{
    protected override void Write(TimeSpan value, RowWriter writer) => writer.WriteInteger(value.Ticks);
    protected override TimeSpan ReadValue(RowReader reader) => new(reader.ReadInteger());
}

internal sealed class TimestampFormatter : RowFormatter<Timestamp>
{
    protected override void Write(Timestamp value, RowWriter writer) => writer.WriteDouble(value);
    protected override Timestamp ReadValue(RowReader reader) => new(reader.ReadDouble());
}

internal sealed class GuidFormatter : RowFormatter<Guid>
{
    protected override void Write(Guid value, RowWriter writer) => writer.WriteText(value.ToString());
    protected override Guid ReadValue(RowReader reader) => Guid.Parse(reader.ReadText());
}

internal sealed class TypeFormatter : RowFormatter<Type>
{
    protected override void Write(Type value, RowWriter writer) => writer.WriteText(TypeRegistry.ShortName(value));

    protected override Type ReadValue(RowReader reader)
    {
        string name = reader.ReadText();
        return TypeRegistry.Find(name) ?? throw new TypeLoadException("Unable to locate type " + name);
    }
}
