/*
 * Turns the text of one row back into objects. ReadRow resets the shared state, then ReadValue
 * chooses by the first byte and recurses through ReadNode, which fills an object, collection or
 * array of the type that the node names. The methods share one position, each going on where the
 * last stopped. Objects and type names are numbered, so later entries can refer to them, and a
 * reference into a passed-over member makes Referred go back for it. RowFormatter's delegates call
 * the public Read methods in the middle of a node.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Text;

namespace JUXFramework.Serialization;

/// <summary>Reads what <see cref="RowWriter"/> wrote. Members that the class no longer has are passed over.</summary>
internal sealed class RowReader
{
    private const int MaxDepth = 200; // damaged text must not exhaust the stack

    /// <summary>
    /// Objects already made in this row, by their $id.
    /// </summary>
    private readonly Dictionary<int, object> objects = [];
    /// <summary>
    /// Type names by number: a row spells a name out once and then gives just the number.
    /// </summary>
    private readonly Dictionary<int, string> typeNames = [];
    private readonly Dictionary<int, int> skippedNodes = []; // objects in passed-over members, by their place in the text
    private byte[] text = [];
    /// <summary>
    /// Index into text, not relative to the row's offset; end is the index after the row's last
    /// byte.
    /// </summary>
    private int position;
    private int end;
    private int depth;

    /// <summary>Finds the types for names that <see cref="TypeRegistry"/> does not know.</summary>
    public Func<string, Type?>? FormerTypes { get; set; }

    /// <summary>
    /// Everything is reset at the start and not at the end, so a row that failed halfway leaves
    /// nothing behind for the next one.
    /// </summary>
    public object? ReadRow(byte[] buffer, int offset, int count)
    {
        text = buffer;
        position = offset;
        end = offset + count;
        depth = 0;
        objects.Clear();
        typeNames.Clear();
        skippedNodes.Clear();
        // Declared as object, so the row's own $type decides the class.
        object? row = ReadValue(typeof(object));
        if (Next() != 0)
            throw Damaged("the end of the row");
        return row;
    }

    public float ReadSingle() => Parse<float>(Token());

    public double ReadDouble() => Parse<double>(Token());

    public long ReadInteger() => Parse<long>(Token());

    public string ReadText() => Next() == '"' ? ReadString() : throw Damaged("a string");

    /// <summary>
    /// Current names win over former ones; FormerTypes is asked only when the registry finds
    /// nothing.
    /// </summary>
    public Type FindType(string name) =>
        TypeRegistry.Find(name)
        ?? FormerTypes?.Invoke(name)
        ?? throw new TypeLoadException("Unable to locate type " + name);

    /// <summary>
    /// The first byte decides: a brace opens a node, a quote a string, and anything else is null, a
    /// reference or a plain value.
    /// </summary>
    private object? ReadValue(Type declared)
    {
        byte next = Next();
        if (next == '{')
            return ReadNode(declared);
        if (next == '"')
        {
            string value = ReadString();
            if (declared.IsAssignableFrom(typeof(string)))
                return value;
            // Characters are stored as strings of length one, so "x" fits a char or char? member
            // but "xy" does not.
            if ((Nullable.GetUnderlyingType(declared) ?? declared) == typeof(char) && value.Length == 1)
                return value[0];
            throw Damaged(declared.Name);
        }
        ReadOnlySpan<byte> token = Token();
        // For a value type, null gives its default: 0 for int, and still null for int?.
        if (token.SequenceEqual("null"u8))
            return declared.IsValueType ? Activator.CreateInstance(declared) : null;
        // The prefix is six bytes long, so "$iref:12" leaves "12" as the id.
        if (token.StartsWith("$iref:"u8))
            return Checked(Referred(Parse<int>(token[6..])), declared);
        return ReadPlain(token, RowType.Of(declared));
    }

    private object ReadPlain(ReadOnlySpan<byte> token, RowType type)
    {
        if (type.Kind == RowKind.Boolean)
            return token.SequenceEqual("true"u8)
                || (token.SequenceEqual("false"u8) ? false : throw Damaged("true or false"));
        // A bare token has no type of its own, so a member declared as object can't take one.
        if (type.Kind is not (RowKind.Number or RowKind.Enumeration))
            throw Damaged(type.Type.Name);
        // For an enumeration, Code is that of its underlying type, so its values are parsed as
        // that number.
        object number = type.Code switch
        {
            TypeCode.Int32 => Parse<int>(token),
            TypeCode.Single => Parse<float>(token),
            TypeCode.Double => Parse<double>(token),
            TypeCode.Int64 => Parse<long>(token),
            TypeCode.Byte => Parse<byte>(token),
            TypeCode.SByte => Parse<sbyte>(token),
            TypeCode.Int16 => Parse<short>(token),
            TypeCode.UInt16 => Parse<ushort>(token),
            TypeCode.UInt32 => Parse<uint>(token),
            TypeCode.UInt64 => Parse<ulong>(token),
            _ => Parse<decimal>(token),
        };
        // ToObject also accepts numbers that have no named member.
        return type.Kind == RowKind.Enumeration ? Enum.ToObject(type.Type, number) : number;
    }

    /// <summary>
    /// Reads a node: an optional $id, a required $type, then contents that depend on the kind of
    /// type.
    /// </summary>
    private object ReadNode(Type declared)
    {
        Open('{');
        int id = TryName("$id"u8) ? Parse<int>(Token()) : -1;
        RowType type = TryName("$type"u8) ? ReadType() : throw Damaged("a type");
        // Nodes name the value type itself, so a declared int? is compared as int. This check
        // comes before anything is created.
        if (!(Nullable.GetUnderlyingType(declared) ?? declared).IsAssignableFrom(type.Type))
            throw new SerializationException($"A saved {type.Type.FullName} is not a {declared.FullName}.");

        object value;
        switch (type.Kind)
        {
            // The object is remembered before its members are read, because a member may refer
            // back to it.
            case RowKind.Object:
                value = type.Make();
                Remember(id, value);
                ReadMembers(value, type);
                break;
            case RowKind.Collection or RowKind.Dictionary:
                value = type.Make();
                Remember(id, value);
                ReadElements(value, type);
                break;
            case RowKind.Array:
                value = ReadArray(id, type);
                break;
            // The formatter returns a finished value, so it can be remembered only afterwards.
            case RowKind.Formatted:
                value = type.Formatter!.Read(this);
                Remember(id, value);
                break;
            // A plain value wrapped in a node that names its type, such as an int in a member
            // declared as object: one unnamed value follows the type.
            default:
                value = ReadValue(type.Type)!;
                Remember(id, value);
                break;
        }
        Close('}');
        return value;
    }

    /// <summary>
    /// Works in three steps: empty values for never-null members, then what the row has, then
    /// constructor values for young members that the row lacks.
    /// </summary>
    private void ReadMembers(object target, RowType type)
    {
        // Only fills in what the row lacks. Where the row says null, the save is broken, and the player should hear of
        // it.
        foreach (RowType.Member member in type.NeverNull)
            member.Field.SetValue(target, RowType.Of(member.Type).MakeEmpty());
        RowType.Member[] members = type.Members;
        Span<bool> isRead = stackalloc bool[members.Length];
        int expected = 0; // rows nearly always have the order of the class
        while (Next() is not ((byte)'}' or 0))
        {
            ReadOnlySpan<byte> name = Name();
            int index = -1;
            // The search starts at the expected member and wraps around. With members A, B, C and
            // a row holding A and C, expected is 1 after A; B fails and C matches at the second
            // try. Without members the loop doesn't run, so the remainder never divides by zero.
            for (int i = 0; i < members.Length && index < 0; i++)
            {
                int candidate = (expected + i) % members.Length;
                if (name.SequenceEqual(members[candidate].Name))
                    index = candidate;
            }
            if (index < 0)
            {
                SkipValue();
                continue;
            }
            members[index].Field.SetValue(target, ReadValue(members[index].Type));
            isRead[index] = true;
            expected = index + 1;
        }

        // Make runs no constructor, so defaults for young members are copied from a second object
        // that does. It is created only when one is missing, and anew for each target, and without
        // a suitable constructor the members stay as they are.
        object? blank = null;
        for (int i = 0; i < members.Length; i++)
            if (members[i].IsYoung && !isRead[i] && (blank ??= type.MakeNew()) is not null)
                members[i].Field.SetValue(target, members[i].Field.GetValue(blank));
    }

    private void ReadElements(object collection, RowType type)
    {
        // The saved comparer is not restored; the collection keeps the one its constructor chose.
        if (type.Kind == RowKind.Dictionary && TryName("comparer"u8))
            SkipValue();
        int count = ReadCount("$rlength"u8, "$rcontent"u8);
        Open('[');
        for (int i = 0; i < count; i++)
        {
            if (type.Kind == RowKind.Collection)
            {
                type.Access!.Add(collection, null, ReadValue(type.Element!));
                continue;
            }
            // Each pair is a brace with key and value, without names, id or type.
            Open('{');
            object? key = ReadValue(type.Key!);
            type.Access!.Add(collection, key, ReadValue(type.Element!));
            Close('}');
        }
        Close(']');
    }

    /// <summary>
    /// The array needs its length before it can exist, so it is created and remembered between the
    /// count and the elements, which may refer to it.
    /// </summary>
    private Array ReadArray(int id, RowType type)
    {
        int count = type.IsPrimitiveArray
            ? ReadCount("$plength"u8, "$pcontent"u8)
            : ReadCount("$rlength"u8, "$rcontent"u8);
        var array = Array.CreateInstance(type.Element!, count);
        Remember(id, array);
        Open('[');
        for (int i = 0; i < count; i++)
            array.SetValue(ReadValue(type.Element!), i);
        Close(']');
        return array;
    }

    /// <summary>
    /// Leaves the position before the opening bracket. The limit is checked before any array is
    /// allocated: with 100 bytes left, a count above 50 is refused.
    /// </summary>
    private int ReadCount(ReadOnlySpan<byte> lengthName, ReadOnlySpan<byte> contentName)
    {
        if (!TryName(lengthName))
            throw Damaged("a length");
        int count = Parse<int>(Token());
        // Each element takes at least one byte and a line break.
        if (count < 0 || count > (end - position) / 2 || !TryName(contentName))
            throw Damaged("its elements");
        return count;
    }

    private RowType ReadType()
    {
        int number = ReadTypeEntry();
        string name = typeNames.GetValueOrDefault(number) ?? throw Damaged("a known type");
        return RowType.Of(FindType(name));
    }

    /// <summary>
    /// An entry such as "3|Name" defines number 3 and uses it at once; a bare 3 uses the earlier
    /// definition. The name is not looked up here, so skipped values may name types that no longer
    /// exist.
    /// </summary>
    private int ReadTypeEntry()
    {
        if (Next() != '"')
            return Parse<int>(Token());
        string entry = ReadString();
        int bar = entry.IndexOf('|');
        if (bar < 0 || !int.TryParse(entry.AsSpan(0, bar), CultureInfo.InvariantCulture, out int number))
            throw Damaged("a type");
        typeNames[number] = entry[(bar + 1)..];
        return number;
    }

    private void Remember(int id, object value)
    {
        if (id >= 0)
            objects[id] = value;
    }

    /// <summary>
    /// An object from a passed-over member is read only when something refers to it. The position
    /// jumps to its opening brace and back again; ReadNode remembers the object, so further
    /// references find it in objects.
    /// </summary>
    private object Referred(int id)
    {
        if (objects.TryGetValue(id, out object? known))
            return known;
        if (!skippedNodes.Remove(id, out int place))
            throw Damaged("a reference to an earlier object");
        int back = position;
        position = place;
        object value = ReadNode(typeof(object));
        position = back;
        return value;
    }

    /// <summary>
    /// A reference doesn't state its type, so a mismatch can only be noticed once the object is
    /// found.
    /// </summary>
    private static object Checked(object value, Type declared) =>
        declared.IsInstanceOfType(value)
            ? value
            : throw new SerializationException($"A saved {value.GetType().FullName} is not a {declared.FullName}.");

    /// <summary>Skips a value, but notes the types and objects in it: later entries may refer to them.</summary>
    private void SkipValue()
    {
        byte next = Next();
        if (next == '"')
            ReadString();
        else if (next is not ((byte)'{' or (byte)'['))
            Token();
        else
        {
            // Next has moved to the bracket itself, which is where ReadNode must start if the
            // object is needed later.
            int place = position;
            char close = next == '{' ? '}' : ']';
            Open((char)next);
            if (TryName("$id"u8))
                skippedNodes[Parse<int>(Token())] = place;
            if (TryName("$type"u8))
                ReadTypeEntry();
            while (Next() != close)
            {
                if (Next() == 0)
                    throw Damaged("the end of a member");
                // Names are optional here because elements and formatted values have none; a
                // string counts as a name only if a colon follows it.
                if (Next() == '"' && IsName())
                    Name();
                SkipValue();
            }
            Close(close);
        }
    }

    /// <summary>The next significant byte, or 0 at the end. Commas are only there for readability.</summary>
    private byte Next()
    {
        // Moves past the separators but doesn't consume the byte that it returns, so repeated
        // calls give the same result.
        while (position < end && text[position] is (byte)' ' or (byte)'\n' or (byte)',' or (byte)'\r' or (byte)'\t')
            position++;
        return position < end ? text[position] : (byte)0;
    }

    /// <summary>
    /// An empty token is an error, so a stray bracket ends the reading instead of looping without
    /// progress.
    /// </summary>
    private ReadOnlySpan<byte> Token()
    {
        Next();
        int start = position;
        while (
            position < end
            && text[position] is not ((byte)',' or (byte)'\n' or (byte)' ' or (byte)'}' or (byte)']' or (byte)'\r')
        )
            position++;
        return position > start ? text.AsSpan(start, position - start) : throw Damaged("a value");
    }

    /// <summary>
    /// Consumes the name only if it matches in full, so callers can test for optional entries.
    /// </summary>
    private bool TryName(ReadOnlySpan<byte> name)
    {
        if (Next() != '"')
            return false;
        ReadOnlySpan<byte> rest = text.AsSpan(position + 1, end - position - 1);
        if (!rest.StartsWith(name) || !rest[name.Length..].StartsWith("\":"u8))
            return false;
        // Two quotes and the colon make three more bytes: "$id": takes six.
        position += name.Length + 3;
        return true;
    }

    /// <summary>
    /// Returns the raw bytes without resolving escapes, ready to compare with Member.Name. For a
    /// name of 4 bytes the position moves by 7, and the slice starts 6 before it, just after the
    /// opening quote.
    /// </summary>
    private ReadOnlySpan<byte> Name()
    {
        if (Next() != '"')
            throw Damaged("a name");
        int length = text.AsSpan(position + 1, end - position - 1).IndexOf("\":"u8);
        if (length < 0)
            throw Damaged("a name");
        position += length + 3;
        return text.AsSpan(position - length - 2, length);
    }

    /// <summary>Whether the text that begins here is the name of an entry and not a value.</summary>
    private bool IsName()
    {
        int start = position;
        ReadString();
        bool isName = position < end && text[position] == ':';
        position = start;
        return isName;
    }

    /// <summary>
    /// Starts at the opening quote and ends after the closing one. The builder is created only at
    /// the first escape.
    /// </summary>
    private string ReadString()
    {
        position++;
        StringBuilder? result = null;
        while (true)
        {
            // Searching single bytes works because UTF-8 never uses these two values inside a
            // longer character.
            int length = text.AsSpan(position, end - position).IndexOfAny((byte)'"', (byte)'\\');
            if (length < 0)
                throw Damaged("the end of a string");
            string piece = Encoding.UTF8.GetString(text, position, length);
            position += length + 1;
            if (text[position - 1] == '"')
                return result is null ? piece : result.Append(piece).ToString();
            if (position == end)
                throw Damaged("a character");
            result ??= new StringBuilder();
            result.Append(piece).Append(ReadEscape());
        }
    }

    private char ReadEscape()
    {
        char escape = (char)text[position++];
        switch (escape)
        {
            case '"' or '\\' or '/':
                return escape;
            case '0':
                return '\0';
            case 'a':
                return '\a';
            case 'b':
                return '\b';
            case 't':
                return '\t';
            case 'n':
                return '\n';
            case 'f':
                return '\f';
            case 'r':
                return '\r';
            // Four hexadecimal digits give one UTF-16 unit, so 0041 is 'A'; a character beyond
            // that range takes two escapes.
            case 'u' when position + 4 <= end:
                position += 4;
                return (char)
                    ushort.Parse(
                        text.AsSpan(position - 4, 4),
                        NumberStyles.AllowHexSpecifier,
                        CultureInfo.InvariantCulture
                    );
            default:
                throw Damaged("a character");
        }
    }

    /// <summary>
    /// Every bracket read or skipped passes through here, so depth limits the recursion of both
    /// ways.
    /// </summary>
    private void Open(char bracket)
    {
        if (Next() != bracket)
            throw Damaged(bracket.ToString());
        if (++depth > MaxDepth)
            throw Damaged("less nesting");
        position++;
    }

    private void Close(char bracket)
    {
        if (Next() != bracket)
            throw Damaged(bracket.ToString());
        depth--;
        position++;
    }

    /// <summary>
    /// The Float style allows a sign, a decimal point and an exponent for each number type; an
    /// integer too large for T is reported as damage.
    /// </summary>
    private T Parse<T>(ReadOnlySpan<byte> token)
        where T : INumberBase<T> =>
        T.TryParse(token, NumberStyles.Float, CultureInfo.InvariantCulture, out T? value)
            ? value
            : throw Damaged("a number");

    private SerializationException Damaged(string expected) =>
        new(
            string.Create(
                CultureInfo.InvariantCulture,
                $"A saved row is damaged: expected {expected} at byte {position}."
            )
        );
}
