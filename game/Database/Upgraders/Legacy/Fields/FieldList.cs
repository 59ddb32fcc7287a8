using System;
using System.Linq;
using System.Reflection;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// The members that an old format holds of one kind of record, in order. One list serves for reading and for writing. A
/// key is the name of its member unless the list says otherwise. Lists never change: adding to one gives another.
/// </summary>
internal sealed class FieldList
{
    private readonly Type owner;
    private readonly Field[] fields;

    private FieldList(Type owner, Field[] fields) => (this.owner, this.fields) = (owner, fields);

    public static FieldList Of<T>() => new(typeof(T), []);

    /// <summary>Begins the list of a derived record with that of its base.</summary>
    public FieldList Then<T>() => new(typeof(T), fields);

    /// <summary>Adds members of one kind that follow each other.</summary>
    public FieldList With(ValueKind kind, params string[] keys) =>
        new(owner, [.. fields, .. keys.Select(key => MemberField(kind, key))]);

    /// <summary>Adds a value that is no plain member.</summary>
    public FieldList With<T>(ValueKind kind, string key, Func<T, object?> get, Action<T, object?> set) =>
        new(
            owner,
            [.. fields, new Field(key, kind, record => get((T)record), (record, value) => set((T)record, value))]
        );

    /// <summary>Adds a value that nothing needs any more.</summary>
    public FieldList Dropping(ValueKind kind, string key, object? written) =>
        With<object>(kind, key, _ => written, (_, _) => { });

    /// <summary>The list from before this member was added.</summary>
    public FieldList Without(string key) => new(owner, Array.FindAll(fields, field => field.Key != key));

    /// <summary>Whether the second member comes later than the first.</summary>
    public bool IsAfter(string key, string other) =>
        Array.FindIndex(fields, field => field.Key == other) > Array.FindIndex(fields, field => field.Key == key);

    public void Read(object record, StructuredBytesReader reader) =>
        Array.ForEach(fields, field => field.Set(record, field.Kind.ReadKeyed(reader, field.Key)));

    public void Write(object record, StructuredBytesWriter writer) =>
        Array.ForEach(fields, field => field.Kind.WriteKeyed(writer, field.Key, field.Get(record)));

    public void Read(object record, BytesReader reader) =>
        Array.ForEach(fields, field => field.Set(record, field.Kind.ReadFlat(reader)));

    public void Write(object record, BytesWriter writer) =>
        Array.ForEach(fields, field => field.Kind.WriteFlat(writer, field.Get(record)));

    private Field MemberField(ValueKind kind, string key)
    {
        PropertyInfo member = owner.GetProperty(key) ?? throw new MissingMemberException(owner.Name, key);
        return new Field(key, kind, member.GetValue, member.SetValue);
    }

    private sealed record Field(string Key, ValueKind Kind, Func<object, object?> Get, Action<object, object?> Set);
}
