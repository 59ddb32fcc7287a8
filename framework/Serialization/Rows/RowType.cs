using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using EngineLayer;

namespace JUXFramework.Serialization;

internal enum RowKind
{
    Boolean,
    Number,
    Enumeration,
    Text,
    Character,
    Formatted,
    Array,
    Collection,
    Dictionary,
    Object,
}

/// <summary>How values of one type are written in a row. Determined once per type.</summary>
internal sealed class RowType
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, RowType> known = new();

    private Member[]? members,
        neverNull;
    private bool comesBack;

    public readonly Type Type;
    public readonly RowKind Kind;
    public readonly TypeCode Code;

    /// <summary>The type of the elements of an array or collection, or of the values of a dictionary.</summary>
    public readonly Type? Element;
    public readonly Type? Key;
    public readonly CollectionAccess? Access;
    public readonly RowFormatter? Formatter;

    private RowType(Type type)
    {
        Type = type;
        Code = Type.GetTypeCode(type);
        if (type.IsEnum)
            Kind = RowKind.Enumeration;
        else if (RowFormatter.Find(type) is { } formatter)
            (Kind, Formatter) = (RowKind.Formatted, formatter);
        else if (type.IsArray)
            (Kind, Element) = (RowKind.Array, type.GetElementType());
        else if (Code == TypeCode.Boolean)
            Kind = RowKind.Boolean;
        else if (Code == TypeCode.String)
            Kind = RowKind.Text;
        else if (Code == TypeCode.Char)
            Kind = RowKind.Character;
        else if (Code is >= TypeCode.SByte and <= TypeCode.Decimal)
            Kind = RowKind.Number;
        else if (Contract(type, typeof(IDictionary<,>)) is { } dictionary)
        {
            Kind = RowKind.Dictionary;
            Key = dictionary.GetGenericArguments()[0];
            Element = dictionary.GetGenericArguments()[1];
            Access = CollectionAccess.Make(typeof(DictionaryAccess<,>), Key, Element);
        }
        else if (Contract(type, typeof(ICollection<>)) is { } collection)
        {
            Kind = RowKind.Collection;
            Element = collection.GetGenericArguments()[0];
            Access = CollectionAccess.Make(typeof(ListAccess<>), Element);
        }
        else
            Kind = RowKind.Object;
    }

    /// <summary>Nullable values are written like the value itself.</summary>
    public static RowType Of(Type type) =>
        known.GetOrAdd(type, static t => Nullable.GetUnderlyingType(t) is { } value ? Of(value) : new RowType(t));

    /// <summary>Stored members from the topmost base class down, in each class properties first.</summary>
    public Member[] Members => members ??= ListMembers();

    /// <summary>
    /// Texts and collections that the class declares as never null. Rows from before they were added still lack them.
    /// </summary>
    public Member[] NeverNull => neverNull ??= ListNeverNull();

    /// <summary>Number arrays have a form of their own.</summary>
    public bool IsPrimitiveArray => Kind == RowKind.Array && Element!.IsPrimitive;

    /// <summary>Whether a value that is written with this type's name can be read again as it was.</summary>
    public bool ComesBack =>
        comesBack
        || (
            comesBack = Kind switch // a false result ends in an error, so it isn't kept
            {
                RowKind.Formatted => true,
                RowKind.Object or RowKind.Collection or RowKind.Dictionary => HasName && CanBeMade(),
                _ => HasName,
            }
        );

    private bool HasName => TypeRegistry.Find(TypeRegistry.ShortName(Type)) == Type;

    /// <summary>A new object whose constructors have not run: numbers that a save lacks stay zero.</summary>
    public object Make()
    {
        if (!ComesBack)
            throw new SerializationException($"A saved row may not create a {Type.FullName}.");
        return Kind == RowKind.Object
            ? RuntimeHelpers.GetUninitializedObject(Type)
            : Activator.CreateInstance(Type, nonPublic: true)!;
    }

    /// <summary>A new object made by the constructor without parameters; null if there is none.</summary>
    public object? MakeNew() =>
        Type.IsValueType || Type.GetConstructor(Declared, Type.EmptyTypes) is not null
            ? Activator.CreateInstance(Type, nonPublic: true)
            : null;

    /// <summary>An empty value; only for texts and collections.</summary>
    public object MakeEmpty() =>
        Kind switch
        {
            RowKind.Text => "",
            RowKind.Array => Array.CreateInstance(Element!, 0),
            _ => Make(),
        };

    private bool CanBeMade()
    {
        if (
            Type.IsAbstract
            || Type.ContainsGenericParameters
            || Type.IsAssignableTo(typeof(EngineObject))
            || DataTypes.HoldsResources(Type)
        )
            return false;
        if (Kind != RowKind.Object)
            return Type.GetConstructor(Declared, Type.EmptyTypes) is not null;

        // The system library's classes keep their data in private fields, which no row has.
        for (Type? level = Type; level is not null; level = level.BaseType)
            if (
                level.Namespace?.StartsWith("System", StringComparison.Ordinal) == true
                && !level.GetFields(Declared).All(field => field.IsPublic)
            )
                return false;
        return true;
    }

    private static Type? Contract(Type type, Type definition) =>
        type.GetInterfaces()
            .Append(type)
            .FirstOrDefault(contract => contract.IsGenericType && contract.GetGenericTypeDefinition() == definition);

    private Member[] ListMembers()
    {
        var found = new List<Member>();
        var names = new HashSet<string>();
        var levels = new Stack<Type>();
        for (
            Type? level = Type;
            level is not null && level != typeof(object) && level != typeof(ValueType);
            level = level.BaseType
        )
            levels.Push(level);
        foreach (Type level in levels)
        {
            foreach (PropertyInfo property in level.GetProperties(Declared))
                if (
                    level.GetField($"<{property.Name}>k__BackingField", Declared) is { } backing
                    && IsStored(property, backing)
                )
                    Add(property.Name, backing, IsYoung(property));
            foreach (FieldInfo field in level.GetFields(Declared))
                if (!field.IsDefined(typeof(CompilerGeneratedAttribute)) && IsStored(field))
                    Add(field.Name, field, IsYoung(field));

            void Add(string name, FieldInfo field, bool isYoung)
            {
                if (!names.Add(name))
                {
                    name = level.Name + "+" + name;
                    names.Add(name);
                }
                found.Add(new Member(name, field, isYoung));
            }
        }
        return found.ToArray();
    }

    private Member[] ListNeverNull()
    {
        var nullability = new NullabilityInfoContext();
        return Members
            .Where(member =>
                Of(member.Type) is { Kind: RowKind.Text or RowKind.Array or RowKind.Collection or RowKind.Dictionary }
                && nullability.Create(member.Field).ReadState == NullabilityState.NotNull
            )
            .ToArray();
    }

    private static bool IsYoung(MemberInfo member) => member.GetCustomAttribute<SavedAttribute>() is { Since: > 0 };

    private static bool IsStored(PropertyInfo property, FieldInfo backing) =>
        property.IsDefined(typeof(SavedAttribute))
        || (backing.IsDefined(typeof(StoredAttribute)) && !property.IsDefined(typeof(NotSerializedAttribute)));

    private static bool IsStored(FieldInfo field)
    {
        if (field.IsDefined(typeof(SavedAttribute)))
            return true;
        if (field.IsDefined(typeof(NonSerializedAttribute)) || field.IsDefined(typeof(NotSerializedAttribute)))
            return false;
        return field.IsPublic || field.IsDefined(typeof(StoredAttribute));
    }

    /// <summary>One stored member; for a property, the field behind it.</summary>
    /// <param name="isYoung">Whether there are saves from before the member was added.</param>
    internal sealed class Member(string name, FieldInfo field, bool isYoung)
    {
        public readonly bool IsYoung = isYoung;
        public readonly byte[] Name = Encoding.UTF8.GetBytes(name);
        public readonly FieldInfo Field = field;
        public readonly Type Type = field.FieldType;
    }
}
