/*
 * Describes a kind of member value by four functions, a read and a write for each of the two
 * formats, so that a field list can handle a member without knowing its type. The static fields
 * and the public generic methods are the kinds on offer. They go through Single, ArrayOf, ListOf
 * or IntsBy, which supply the keyed pair to suit the shape of the value and take the flat pair
 * from the caller. Of then wraps these typed functions into ones that pass object.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// How one kind of value stands in the two old formats: under a key, and in the flat run of bytes that came before.
/// </summary>
internal sealed record ValueKind(
    Func<StructuredBytesReader, string, object?> ReadKeyed,
    Action<StructuredBytesWriter, string, object?> WriteKeyed,
    Func<BytesReader, object?> ReadFlat,
    Action<BytesWriter, object?> WriteFlat
)
{
    /// <summary>
    /// The flat functions get no key, so a read must consume just what its write puts out, and
    /// members must be read in the order in which they were written. Change the two lambdas of a
    /// kind together.
    /// </summary>
    public static readonly ValueKind Flag = Single(r => r.ReadBool(), (w, v) => w.WriteBool(v));
    public static readonly ValueKind Int = Single(r => r.ReadInt32(), (w, v) => w.WriteInt32(v));
    public static readonly ValueKind Long = Single(r => r.ReadInt64(), (w, v) => w.WriteInt64(v));
    public static readonly ValueKind Float = Single(r => r.ReadSingle(), (w, v) => w.WriteSingle(v));
    public static readonly ValueKind Text = Single(r => r.ReadString(), (w, v) => w.WriteString(v));
    public static readonly ValueKind Date = Single(r => r.ReadDateTime(), (w, v) => w.WriteDateTime(v));
    public static readonly ValueKind TypeName = Single(r => r.ReadType(), (w, v) => w.WriteType(v));
    public static readonly ValueKind SeedValue = Single(r => r.ReadSeed(), (w, v) => w.WriteSeed(v));
    public static readonly ValueKind Colour = Single(r => r.ReadColor(), (w, v) => w.WriteColor(v));
    public static readonly ValueKind Point2 = Single(r => r.ReadVector2(), (w, v) => w.WriteVector2(v));
    public static readonly ValueKind Point3 = Single(r => r.ReadVector3(), (w, v) => w.WriteVector3(v));
    public static readonly ValueKind Rotation = Single(r => r.ReadQuaternion(), (w, v) => w.WriteQuaternion(v));
    public static readonly ValueKind ScreenSize = Single(r => r.ReadResolution(), (w, v) => w.WriteResolution(v));

    /// <summary>
    /// On an unconstrained type parameter, T? does not mean Nullable, so T?[] is a plain int[]
    /// here.
    /// </summary>
    public static readonly ValueKind Ints = ArrayOf<int>(r => r.ReadArrayInt32(), (w, v) => w.WriteArrayInt32(v));
    public static readonly ValueKind Floats = ArrayOf<float>(r => r.ReadArraySingle(), (w, v) => w.WriteArraySingle(v));
    public static readonly ValueKind Colours = ArrayOf<Color>(r => r.ReadArrayColor(), (w, v) => w.WriteArrayColor(v));
    public static readonly ValueKind Points2 = ArrayOf<Vector2>(
        r => r.ReadArrayVector2(),
        (w, v) => w.WriteArrayVector2(v)
    );
    public static readonly ValueKind Flags = ListOf<bool>(r => r.ReadListBool(), (w, v) => w.WriteListBool(v));

    public static readonly ValueKind IntsByInt = IntsBy(
        r => r.ReadDictionaryInt32Int32(),
        (w, v) => w.WriteDictionaryInt32Int32(v)
    );
    public static readonly ValueKind IntsByLong = IntsBy(
        r => r.ReadDictionaryInt64Int32(),
        (w, v) => w.WriteDictionaryInt64Int32(v)
    );
    public static readonly ValueKind IntsByText = IntsBy(
        r => r.ReadDictionaryStringInt32(),
        (w, v) => w.WriteDictionaryStringInt32(v)
    );
    public static readonly ValueKind IntsByType = IntsBy(
        r => r.ReadDictionaryTypeInt32(),
        (w, v) => w.WriteDictionaryTypeInt32(v)
    );

    /// <summary>
    /// The flat form is a bare Int32, and the casts through object unbox it as T and back. That
    /// works only for enumerations whose underlying type is int; one based on byte would throw
    /// InvalidCastException. A number that names no member passes through unchanged.
    /// </summary>
    public static ValueKind Choice<T>()
        where T : struct, Enum => Single(r => (T)(object)r.ReadInt32(), (w, v) => w.WriteInt32((int)(object)v));

    /// <summary>A record that is stored with its own type, which may be a derived one.</summary>
    public static ValueKind Record<T>()
        where T : class => Single(r => r.ReadObject<T>(), (w, v) => w.WriteObject(v));

    /// <param name="fallback">
    /// In flat records, the type of elements whose stored type is unknown because it had another name.
    /// </param>
    public static ValueKind RecordArray<T>(Type? fallback = null)
        where T : class => ArrayOf(r => r.ReadArrayObject<T>(fallback), (w, v) => w.WriteArrayObject(v));

    /// <inheritdoc cref="RecordArray"/>
    public static ValueKind RecordList<T>(Type? fallback = null)
        where T : class => ListOf(r => r.ReadListObject<T>(fallback), (w, v) => w.WriteListObject(v));

    /// <summary>
    /// A missing or null keyed entry gives default(T), so Int reads as 0 and Flag as false, while
    /// Text and Record read as null.
    /// </summary>
    private static ValueKind Single<T>(Func<BytesReader, T> read, Action<BytesWriter, T> write) =>
        Of((r, key) => r.Read<T>(key)!, (w, key, value) => w.Write(key, value), read, write);

    /// <summary>
    /// Arrays need their own keyed methods because Read refuses a stored array. The keyed read
    /// turns a missing entry into an empty array, whereas the flat read may return null by its
    /// signature, so users of the value must expect both.
    /// </summary>
    private static ValueKind ArrayOf<T>(Func<BytesReader, T?[]?> read, Action<BytesWriter, T?[]?> write) =>
        Of((r, key) => r.ReadArray<T>(key), (w, key, value) => w.WriteArray(key, value), read, write);

    /// <summary>
    /// As with arrays, a missing keyed entry becomes an empty list, not null.
    /// </summary>
    private static ValueKind ListOf<T>(Func<BytesReader, List<T?>?> read, Action<BytesWriter, List<T?>?> write) =>
        Of((r, key) => r.ReadList<T>(key), (w, key, value) => w.WriteList(key, value), read, write);

    /// <summary>
    /// Only the key type varies, and the values are int throughout. TKey must be notnull because a
    /// Dictionary accepts no null key.
    /// </summary>
    private static ValueKind IntsBy<TKey>(
        Func<BytesReader, Dictionary<TKey, int>?> read,
        Action<BytesWriter, Dictionary<TKey, int>?> write
    )
        where TKey : notnull =>
        Of((r, key) => r.ReadDictionary<TKey, int>(key), (w, key, value) => w.WriteDictionary(key, value), read, write);

    /// <summary>
    /// Passing object lets kinds with different T share one record type. The cast back converts
    /// nothing: a boxed int 5 given to Long throws InvalidCastException, and null given to Int
    /// throws NullReferenceException, while null passes the cast for reference types such as Text.
    /// </summary>
    private static ValueKind Of<T>(
        Func<StructuredBytesReader, string, T> readKeyed,
        Action<StructuredBytesWriter, string, T> writeKeyed,
        Func<BytesReader, T> readFlat,
        Action<BytesWriter, T> writeFlat
    ) =>
        new(
            (r, key) => readKeyed(r, key),
            (w, key, value) => writeKeyed(w, key, (T)value!),
            r => readFlat(r),
            (w, value) => writeFlat(w, (T)value!)
        );
}
