/*
 * Turns an object graph into text in one growing buffer. WriteRow resets the shared state and
 * starts the recursion at WriteEntry, which picks the form of each value: plain text, a struct
 * node, or, through WriteReference, a numbered object. WriteContent fills a node according to its
 * kind and comes back to WriteEntry for members and elements; a formatter instead calls the public
 * Write methods, which add unnamed entries to the node that is open. Each entry starts with
 * BeginEntry, and all bytes pass through Take. The result is Buffer up to Length, and the next
 * WriteRow overwrites it.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace JUXFramework.Serialization;

/// <summary>
/// Writes one object with all it refers to as the text of a saved row: like JSON, but with numbered objects and types,
/// unnamed entries and references. Everything it writes is ASCII, so a character is a byte.
/// </summary>
internal sealed class RowWriter
{
    private const int Indent = 4;

    /// <summary>
    /// Compared by reference, so two equal but separate objects get separate numbers. An object's
    /// number is the count of those before it.
    /// </summary>
    private readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Type, int> types = [];
    private int depth;
    /// <summary>
    /// True between an opening bracket and the first entry after it, which is the one entry in a
    /// node that takes no comma before it.
    /// </summary>
    private bool nodeIsEmpty;

    /// <summary>Only the first <see cref="Length"/> bytes belong to this row.</summary>
    public byte[] Buffer { get; private set; } = new byte[1024];
    public int Length { get; private set; }

    /// <summary>
    /// The root counts as declared object, so even a number at the root becomes a node with an id
    /// and a type; a string or null stays bare. The flag nodeIsEmpty needs no reset, as BeginEntry
    /// ignores it while Length is 0.
    /// </summary>
    public void WriteRow(object? row)
    {
        (Length, depth) = (0, 0);
        // References and type numbers hold within one row, so both counts start again at 0.
        ids.Clear();
        types.Clear();
        WriteEntry(default, row, typeof(object));
    }

    /// <summary>
    /// For formatters: call it while the value's node is open. The entries have no names, so a
    /// reader must take them in the same order.
    /// </summary>
    public void WriteSingles(params ReadOnlySpan<float> values)
    {
        foreach (float value in values)
        {
            BeginEntry(default);
            Append(value);
        }
    }

    public void WriteDouble(double value)
    {
        BeginEntry(default);
        Append(value);
    }

    public void WriteIntegers(params ReadOnlySpan<long> values)
    {
        foreach (long value in values)
        {
            BeginEntry(default);
            AppendNumber(value);
        }
    }

    public void WriteText(string value)
    {
        BeginEntry(default);
        AppendText(value);
    }

    private void WriteEntry(ReadOnlySpan<byte> name, object? value, Type declared)
    {
        BeginEntry(name);
        if (value is null)
        {
            Append("null"u8);
            return;
        }
        // A boxed nullable reports its underlying type, so a value type goes by its declaration.
        // Elsewhere the object's own type counts, as it may be derived from the declared one.
        RowType type = RowType.Of(declared.IsValueType ? declared : value.GetType());
        // Text is tested before references, so a string gets no id and is written out again
        // wherever it occurs.
        if (type.Kind == RowKind.Text)
            AppendText((string)value);
        else if (!declared.IsValueType)
            WriteReference(value, type);
        else if (type.Kind is RowKind.Object or RowKind.Formatted)
        {
            // A struct has no identity, so its node carries a type but no id and takes no number
            // from the count.
            OpenNode('{');
            WriteType(type.Type);
            WriteContent(value, type);
            CloseNode('}');
        }
        else
            AppendPlain(value, type);
    }

    private void WriteReference(object value, RowType type)
    {
        if (ids.TryGetValue(value, out int id))
        {
            Append("$iref:"u8);
            AppendNumber(id);
            return;
        }
        id = ids.Count;
        // This must come before the content: an object that leads back to itself then finds its
        // number and ends as a reference such as $iref:0, where it would otherwise recurse without
        // end.
        ids.Add(value, id);
        OpenNode('{');
        BeginEntry("$id"u8);
        AppendNumber(id);
        WriteType(type.Formatter?.Type ?? type.Type);
        WriteContent(value, type);
        CloseNode('}');
    }

    private void WriteContent(object value, RowType type)
    {
        // The node is already open here, so a throw leaves an unfinished row in the buffer until
        // the next WriteRow.
        if (!type.ComesBack)
            throw new SerializationException($"Unable to serialize type {type.Type.FullName}");
        switch (type.Kind)
        {
            case RowKind.Object:
                // The declared type goes along with the value, since WriteEntry decides by it
                // whether the entry needs a node of its own.
                foreach (var member in type.Members)
                    WriteEntry(member.Name, member.Field.GetValue(value), member.Type);
                break;
            case RowKind.Formatted:
                type.Formatter!.Write(value, this);
                break;
            case RowKind.Array:
                // Only the entry names differ for primitive arrays; their elements are still
                // written one by one as text.
                bool isPrimitive = type.IsPrimitiveArray;
                WriteElements(
                    isPrimitive ? "$plength"u8 : "$rlength"u8,
                    isPrimitive ? "$pcontent"u8 : "$rcontent"u8,
                    ((Array)value).Length,
                    (Array)value,
                    type.Element!
                );
                break;
            case RowKind.Collection:
                WriteElements(
                    "$rlength"u8,
                    "$rcontent"u8,
                    type.Access!.Count(value),
                    type.Access.Elements(value),
                    type.Element!
                );
                break;
            case RowKind.Dictionary:
                WriteDictionary(value, type);
                break;
            default: // a plain value in a member that could hold anything
                BeginEntry(default);
                AppendPlain(value, type);
                break;
        }
    }

    private void WriteElements(
        ReadOnlySpan<byte> lengthName,
        ReadOnlySpan<byte> contentName,
        int count,
        IEnumerable elements,
        Type elementType
    )
    {
        // The count comes ahead of the elements, so it must equal what the enumeration yields.
        // Three integers give a length of 3, then a bracket with three unnamed entries.
        BeginEntry(lengthName);
        AppendNumber(count);
        BeginEntry(contentName);
        OpenNode('[');
        foreach (object? element in elements)
            WriteEntry(default, element, elementType);
        CloseNode(']');
    }

    private void WriteDictionary(object dictionary, RowType type)
    {
        // Always the standard comparer, which has no members; the name is part of the form.
        BeginEntry("comparer"u8);
        OpenNode('{');
        BeginEntry("$id"u8);
        AppendNumber(ids.Count);
        // A placeholder uses up the comparer's number, which keeps later ids in step: with the
        // dictionary as 0, the comparer is 1 and the next new object 2. No reference can ever
        // match it.
        ids.Add(new object(), ids.Count);
        WriteType(typeof(EqualityComparer<>).MakeGenericType(type.Key!));
        CloseNode('}');

        BeginEntry("$rlength"u8);
        AppendNumber(type.Access!.Count(dictionary));
        BeginEntry("$rcontent"u8);
        OpenNode('[');
        // Elements has to yield DictionaryEntry values, or the cast in this loop throws. Each pair
        // is a node without id or type: the key, then the value.
        foreach (DictionaryEntry entry in type.Access.Elements(dictionary))
        {
            BeginEntry(default);
            OpenNode('{');
            WriteEntry(default, entry.Key, type.Key!);
            WriteEntry(default, entry.Value, type.Element!);
            CloseNode('}');
        }
        CloseNode(']');
    }

    /// <summary>
    /// The first use of a type in a row writes its number and name in quotes, as in
    /// "0|FOZ.TruckData, FOZ"; later uses write just 0.
    /// </summary>
    private void WriteType(Type type)
    {
        BeginEntry("$type"u8);
        if (types.TryGetValue(type, out int number))
        {
            AppendNumber(number);
            return;
        }
        number = types.Count;
        types.Add(type, number);
        AppendText(number.ToString(CultureInfo.InvariantCulture) + "|" + TypeRegistry.ShortName(type));
    }

    /// <summary>
    /// Puts the separator before an entry instead of after it, so no comma trails the last one. The
    /// very first entry of a row gets neither comma nor line break. Names are copied without
    /// escaping.
    /// </summary>
    private void BeginEntry(ReadOnlySpan<byte> name)
    {
        if (Length > 0)
        {
            if (!nodeIsEmpty)
                Append((byte)',');
            BreakLine();
        }
        nodeIsEmpty = false;
        if (name.IsEmpty)
            return;
        Append((byte)'"');
        Append(name);
        Append("\": "u8);
    }

    private void OpenNode(char bracket)
    {
        Append((byte)bracket);
        depth++;
        nodeIsEmpty = true;
    }

    private void CloseNode(char bracket)
    {
        // Depth drops before the line break, so the bracket lines up with the line that opened the
        // node. The closed node is itself an entry of its parent, hence the flag is false.
        depth--;
        nodeIsEmpty = false;
        BreakLine();
        Append((byte)bracket);
    }

    private void BreakLine()
    {
        Append((byte)'\n');
        // At depth 2 this is 8 spaces. They must be filled in, as the buffer can still hold bytes
        // of an earlier row.
        Take(depth * Indent).Fill((byte)' ');
    }

    private void AppendPlain(object value, RowType type)
    {
        if (type.Kind == RowKind.Enumeration)
        {
            // Values from 2^63 up would overflow ToInt64; every other underlying type fits in a
            // long.
            if (type.Code == TypeCode.UInt64)
                AppendNumber(Convert.ToUInt64(value, CultureInfo.InvariantCulture));
            else
                AppendNumber(Convert.ToInt64(value, CultureInfo.InvariantCulture));
            return;
        }
        switch (value)
        {
            case bool truth:
                Append(truth ? "true"u8 : "false"u8);
                break;
            case char character:
                AppendText(character.ToString());
                break;
            // Integers must not go to Append, which would take an int as a float: 16777217 would
            // come out as 16777216.
            case int number:
                AppendNumber(number);
                break;
            case float number:
                Append(number);
                break;
            case double number:
                Append(number);
                break;
            case long number:
                AppendNumber(number);
                break;
            case byte number:
                AppendNumber(number);
                break;
            case sbyte number:
                AppendNumber(number);
                break;
            case short number:
                AppendNumber(number);
                break;
            case ushort number:
                AppendNumber(number);
                break;
            case uint number:
                AppendNumber(number);
                break;
            case ulong number:
                AppendNumber(number);
                break;
            case decimal number:
                AppendNumber(number);
                break;
            default:
                throw new SerializationException($"Unable to serialize type {type.Type.FullName}");
        }
    }

    // The short text when it reads back as the same number, else the longest that can be needed.
    private void Append(float value) => AppendFloat(value, "G7", "G9");

    private void Append(double value) => AppendFloat(value, "G15", "G17");

    private void AppendFloat<T>(T value, string shortFormat, string fullFormat)
        where T : IFloatingPointIeee754<T>
    {
        Span<byte> text = stackalloc byte[32];
        value.TryFormat(text, out int count, shortFormat, CultureInfo.InvariantCulture);
        // 0.1f passes as "0.1". A third as a float does not survive seven digits, so it becomes
        // 0.333333343.
        if (!T.Parse(text[..count], NumberStyles.Float, CultureInfo.InvariantCulture).Equals(value))
            value.TryFormat(text, out count, fullFormat, CultureInfo.InvariantCulture);
        Append(text[..count]);
    }

    private void AppendNumber<T>(T value)
        where T : IUtf8SpanFormattable
    {
        // The longest number here is a decimal: 29 digits, a sign and a point make 31 bytes.
        Span<byte> text = stackalloc byte[32];
        value.TryFormat(text, out int count, default, CultureInfo.InvariantCulture);
        Append(text[..count]);
    }

    private void AppendText(string text)
    {
        Append((byte)'"');
        foreach (char c in text)
        {
            char escape = c switch
            {
                '"' or '\\' => c,
                '\0' => '0',
                '\a' => 'a',
                '\b' => 'b',
                '\t' => 't',
                '\n' => 'n',
                '\f' => 'f',
                '\r' => 'r',
                _ => ' ',
            };
            // A space means that there is no short escape; a real space also lands there and is
            // then copied as ASCII.
            if (escape != ' ')
            {
                Append((byte)'\\');
                Append((byte)escape);
            }
            else if (c < 128)
                Append((byte)c);
            else
            {
                Append("\\u"u8);
                ((int)c).TryFormat(Take(4), out _, "x4", CultureInfo.InvariantCulture);
            }
        }
        Append((byte)'"');
    }

    private void Append(byte value) => Take(1)[0] = value;

    private void Append(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Take(bytes.Length));

    /// <summary>
    /// Reserves the next bytes and counts them as written, so the caller must fill them all. Use
    /// the span before the next Take, which may replace the array. With 1020 of 1024 bytes used,
    /// asking for 10 doubles the buffer to 2048.
    /// </summary>
    private Span<byte> Take(int count)
    {
        if (Length + count > Buffer.Length)
        {
            byte[] larger = new byte[Math.Max(Buffer.Length * 2, Length + count)];
            Buffer.AsSpan(0, Length).CopyTo(larger);
            Buffer = larger;
        }
        Length += count;
        return Buffer.AsSpan(Length - count, count);
    }
}
