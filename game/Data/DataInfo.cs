using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace FOZ;

/// <summary>
/// Base of the save records that stand for content: they store which record, and the player's own state about it. Each
/// class has a constructor that takes its content record, and an <c>Info</c> property of its own, whose type says which
/// content it is for. Rows are read without running constructors, so nothing that is not stored may rely on one.
/// </summary>
[TypeCacheSubclasses]
public abstract class DataInfo : IIndex, ICloneable
{
    [Saved]
    private int _infoID;

    [Saved]
    private Type? _infoType;
    private Info? _cachedInfo;

    protected DataInfo() { }

    protected DataInfo(Info info) => Info = info;

    [Saved]
    public int AutoId { get; set; }

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>The content that the record stands for, looked up on first use.</summary>
    [NotSerialized, JsonIgnore]
    public Info? Info
    {
        get => _infoType is null ? null : _cachedInfo ??= FOZ.Info.ById<Info>(_infoType, _infoID);
        set => (_cachedInfo, _infoID, _infoType) = (value, value?.Id ?? 0, value?.GetType());
    }

    /// <summary>
    /// The id as it is stored. The content is not looked up, because that of an old save may be gone.
    /// </summary>
    protected internal int InfoID
    {
        get => _infoID;
        internal set => (_infoID, _cachedInfo) = (value, null);
    }

    /// <summary>The class as it is stored. The content record need not exist any more.</summary>
    internal Type? InfoType
    {
        get => _infoType;
        set => (_infoType, _cachedInfo) = (value, null);
    }

    /// <exception cref="ArgumentException">No records can be made of this class.</exception>
    public static void CheckType(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        if (type.IsAbstract || !type.Is<DataInfo>())
            throw new ArgumentException(
                $"Argument must be a non-abstract type which inherits from {nameof(DataInfo)}."
            );
    }

    /// <summary>A new save record for the content with this id.</summary>
    public static DataInfo ById(Type dataType, int id)
    {
        CheckType(dataType);
        return Make(dataType, FOZ.Info.ById(FOZ.Info.TypeFromData(dataType), id));
    }

    public static V ById<V>(int id)
        where V : DataInfo => ById<V>(typeof(V), id);

    public static V ById<V>(Type dataType, int id)
        where V : DataInfo => (V)ById(dataType, id);

    /// <summary>A new save record for each content record of the class.</summary>
    public static IEnumerable<TCastType> ByType<TCastType>(Type dataType)
    {
        CheckType(dataType);
        foreach (IInfo info in FOZ.Info.ByType(FOZ.Info.TypeFromData(dataType)))
            yield return (TCastType)(object)Make(dataType, info);
    }

    public static IEnumerable<V> ByType<V>()
        where V : DataInfo => ByType<V>(typeof(V));

    public static IEnumerable<DataInfo> ByType(Type dataType) => ByType<DataInfo>(dataType);

    /// <summary>
    /// A new save record for each content record of this class and of those that are assignable to it.
    /// </summary>
    public static IEnumerable<V> ByAssignableType<V>(Type type) =>
        Types.GetSubclassesOf(type).Where(dataType => !dataType.IsAbstract).SelectMany(ByType<V>);

    public static IEnumerable<V> ByAssignableType<V>() => ByAssignableType<V>(typeof(V));

    /// <summary>Whether both stand for the same content.</summary>
    public bool Equals(DataInfo? other)
    {
        if (other is null)
            return false;
        return Info is { } info ? info.Equals(other.Info) : other.Info is null;
    }

    public override bool Equals(object? obj) => Equals(obj as DataInfo);

    public override int GetHashCode() => _infoID;

    /// <summary>A copy that shares whatever the record refers to.</summary>
    public virtual object Clone() => MemberwiseClone();

    internal static DataInfo Make(Type dataType, IInfo info) => (DataInfo)Activator.CreateInstance(dataType, info)!;
}
