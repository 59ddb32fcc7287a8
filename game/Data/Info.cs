using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Base of all content records. They are read once, before the first scene, and live for the whole run; only content
/// overrides change values in them. Records are found by class and id, as saves refer to them, or by key.
/// </summary>
[TypeCacheSubclasses]
public abstract class Info : IInfo, IData, IEquatable<Info>
{
    private const string AssetName = "AllInfo";

    private static readonly Dictionary<Type, Type> infoTypeFromData = [];
    private static Dictionary<Type, IInfo[]>? infoCache; // in the order of the asset, which lookups over several classes follow

    public int Order { get; internal set; }
    public int Id { get; internal set; }
    public string Key { get; internal set; } = "";

    private static Dictionary<Type, IInfo[]> Records =>
        infoCache ?? throw new InvalidOperationException("No content has been loaded.");

    /// <summary>Reads all content. Does nothing when it is there already.</summary>
    public static void Setup()
    {
        if (infoCache is null)
            Reload();
    }

    /// <summary>Start-up step: reads all content anew, without the overrides of an earlier run.</summary>
    internal static void Reload()
    {
        var asset = Assets.Load<TextAsset>(AssetName);
        if (asset == null)
            throw new InvalidOperationException($"The asset \"{AssetName}\", which holds all content, is missing.");
        Setup(asset.Bytes);
    }

    internal static void Setup(byte[] content)
    {
        var reader = new BytesReader(content);
        var records = reader.ReadDictionary(() => reader.ReadType()!, () => Sorted(reader.ReadListObject<IInfo>()))
            ?? throw new InvalidOperationException("The content asset is empty.");
        infoTypeFromData.Clear();
        foreach (Type dataType in Types.GetSubclassesOf(typeof(DataInfo)))
            if (DeclaredInfoType(dataType) is { } infoType)
                infoTypeFromData[dataType] = infoType;
        infoCache = records;
    }

    /// <summary>The record of exactly this class, or null when it is no <typeparamref name="T"/>.</summary>
    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static T? ById<T>(Type? type, int id)
        where T : class, IInfo
    {
        if (type is not null && Records.TryGetValue(type, out IInfo[]? records))
            foreach (IInfo record in records)
                if (record.Id == id)
                    return record as T;
        throw new InvalidOperationException($"Unable to locate Info for type '{type?.FullName}' with id '{id}'");
    }

    public static T ById<T>(int id)
        where T : class, IInfo => ById<T>(typeof(T), id)!;

    public static IInfo ById(Type? type, int id) => ById<IInfo>(type, id)!;

    /// <summary>All records of exactly this class.</summary>
    public static IEnumerable<T> ByType<T>(Type? type)
        where T : IInfo
    {
        if (type is null || !Records.TryGetValue(type, out IInfo[]? records))
            throw new InvalidOperationException($"Unable to locate any Infos for type '{type?.FullName}'.");
        foreach (IInfo record in records)
            yield return (T)record;
    }

    public static IEnumerable<T> ByType<T>()
        where T : IInfo => ByType<T>(typeof(T));

    public static IEnumerable<IInfo> ByType(Type? type) => ByType<IInfo>(type);

    /// <summary>All records of this class and those derived from it.</summary>
    public static IEnumerable<T> ByAssignableType<T>(Type type)
        where T : IInfo
    {
        foreach (var (recordType, records) in Records)
            if (type.IsAssignableFrom(recordType))
                foreach (IInfo record in records)
                    yield return (T)record;
    }

    public static IEnumerable<T> ByAssignableType<T>()
        where T : IInfo => ByAssignableType<T>(typeof(T));

    public static IEnumerable<IInfo> ByAssignableType(Type type) => ByAssignableType<IInfo>(type);

    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static T ByKey<T>(string? key)
        where T : IInfo
    {
        if (key is not null)
            foreach (var (recordType, records) in Records)
                if (typeof(T).IsAssignableFrom(recordType))
                    foreach (IInfo record in records)
                        if (record.Key == key)
                            return (T)record;
        throw new InvalidOperationException($"Unable to locate Info for type '{typeof(T).Name}' with key {key}");
    }

    public static IEnumerable<T> ByKey<T>(string[] keys)
        where T : IInfo => keys.Select(ByKey<T>);

    /// <summary>The class of content that a class of save record stands for.</summary>
    public static Type TypeFromData(Type? dataType) =>
        dataType is not null && infoTypeFromData.TryGetValue(dataType, out Type? infoType)
            ? infoType
            : throw new InvalidOperationException(
                "Unable to locate declared info type from DataInfo type " + dataType?.FullName
            );

    /// <summary>Derived classes must write the values of their base first.</summary>
    public virtual void Serialize(BytesWriter writer)
    {
        writer.WriteInt32(Order);
        writer.WriteInt32(Id);
        writer.WriteString(Key);
    }

    public virtual void Deserialize(BytesReader reader)
    {
        Order = reader.ReadInt32();
        Id = reader.ReadInt32();
        Key = reader.ReadText();
    }

    public bool Equals(Info? other) => other is not null && other.Id == Id && other.GetType() == GetType();

    public override bool Equals(object? obj) => Equals(obj as Info);

    public override int GetHashCode() => unchecked(GetType().GetHashCode() + Id);

    private static IInfo[] Sorted(IEnumerable<IInfo?>? records) =>
        (records ?? []).Select(record => record!).OrderBy(record => record.Order).ThenBy(record => record.Id).ToArray();

    /// <summary>
    /// The class of content that a class of save record stands for, as the nearest Info property on the way up declares
    /// it. Also works while no content has been loaded.
    /// </summary>
    internal static Type? DeclaredInfoType(Type dataType) =>
        dataType
            .Traverse(type => type.BaseType)
            .Select(type =>
                type.GetProperty(
                    nameof(DataInfo.Info),
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly
                )
            )
            .FirstOrDefault(property => property is not null)
            ?.PropertyType;
}
