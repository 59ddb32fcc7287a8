/*
 * Compares, casts, copies and prints objects whose type is known only at run time. The member
 * readers pick members by binding flags and read each through GetMemberValue; MemberEquals then
 * compares the values by position, the dictionary methods key them by name, and the property,
 * field and member texts are joined in MembersToString. Writing goes by name instead, through
 * SetMemberValue. The class keeps no state beyond its fixed type lists.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Reflection;

namespace JUXFramework;

/// <summary>Helpers for any object: tests and texts that accept null, and access to all its members.</summary>
public static class ObjectExtensions
{
    private const BindingFlags PublicInstance = BindingFlags.Instance | BindingFlags.Public;
    private const BindingFlags PublicMembers = PublicInstance | BindingFlags.Static;

    /// <summary>
    /// Compared with the exact run-time type, so an enum or char value is not an integer here,
    /// while a boxed int? counts because it is boxed as int.
    /// </summary>
    private static readonly Type[] integerTypes =
    [
        typeof(sbyte),
        typeof(byte),
        typeof(short),
        typeof(ushort),
        typeof(int),
        typeof(uint),
        typeof(long),
        typeof(ulong),
    ];

    /// <summary>
    /// Includes decimal, so this list means "may have a fraction", not binary floating point only.
    /// </summary>
    private static readonly Type[] floatingTypes = [typeof(float), typeof(double), typeof(decimal)];

    public static Type? GetSafeType(this object? source) => source?.GetType();

    public static bool IsIntegerValue(this object source) => integerTypes.Contains(source.GetType());

    public static bool IsFloatingValue(this object source) => floatingTypes.Contains(source.GetType());

    /// <summary>The object's text; empty for null.</summary>
    public static string ToSafeString(this object? source) => source?.ToString() ?? "";

    /// <param name="nullValuesAreEqual">The result when both are null.</param>
    public static bool SafeEquals(this object? item, object? other, bool nullValuesAreEqual = false) =>
        item is null || other is null ? item is null && other is null && nullValuesAreEqual : item.Equals(other);

    /// <summary>The object, or a new one if it is null.</summary>
    public static T NeverNull<T>(this T? source, out T target)
        where T : new() => target = source ?? new T();

    [return: NotNullIfNotNull(nameof(source))]
    public static T? To<T>(this object? source)
    {
        if (source is null)
            return default;
        // A type test, not a conversion: a boxed int 5 passes for int or int? but throws for long.
        return source is T result
            ? result
            : throw new Exception(
                $"Trying to cast object of type {source.GetType().Name} to {typeof(T).Name} but this is not possible!"
            );
    }

    /// <summary>Casts all elements. The result is never null, but its elements may be.</summary>
    public static T[] ToArray<T>(this object?[]? source)
    {
        if (source is null)
            return [];
        try
        {
            // Unboxing a null item to a value type throws NullReferenceException, and a wrong type
            // throws InvalidCastException, hence both in the filter below. For a reference type T
            // a null item passes through.
            return Array.ConvertAll(source, item => (T)item!);
        }
        catch (Exception error) when (error is InvalidCastException or NullReferenceException)
        {
            throw new Exception(
                $"Trying to cast array of type {source.GetType().Name} to {typeof(T).Name} but this is not possible!",
                error
            );
        }
    }

    public static object?[] GetMemberValues(this object instance, BindingFlags lookup, bool propertyAndFieldsOnly)
    {
        Type type = instance.GetType();
        // Fields come before properties, and MemberEquals relies on this order being the same for
        // two objects of one type.
        MemberInfo[] members = propertyAndFieldsOnly
            ? [.. type.GetFields(lookup), .. type.GetProperties(lookup)]
            : type.GetMembers(lookup);
        return Array.ConvertAll(members, member => member.GetMemberValue(instance));
    }

    /// <summary>
    /// Whether two objects of one type have equal fields and properties. A member that is null counts as different,
    /// even from another null.
    /// </summary>
    public static bool MemberEquals(this object self, object other)
    {
        // Equal types make both value arrays the same length and order, which the pairing by
        // position below needs.
        if (self.GetType() != other.GetType())
            return false;
        // Reflection on a derived type doesn't return private fields of its base types, so a
        // difference in those goes unnoticed.
        const BindingFlags any = PublicInstance | BindingFlags.NonPublic;
        object?[] own = self.GetMemberValues(any, true),
            others = other.GetMemberValues(any, true);
        return own.Zip(others).All(pair => pair.First.SafeEquals(pair.Second));
    }

    /// <summary>Fields and readable properties by name.</summary>
    public static Dictionary<string, object?> FieldsAndPropertiesToDictionary(
        this object source,
        BindingFlags lookup,
        MemberFlags additionalMemberFlags = MemberFlags.None
    )
    {
        // These flags are added to whatever the caller passes. HasGet asks for a public getter, so
        // a property with a private getter is left out even when the lookup includes non-public
        // members.
        var flags =
            additionalMemberFlags | MemberFlags.HasGet | MemberFlags.ExcludeMethods | MemberFlags.ExcludeConstructors;
        // ToDictionary throws ArgumentException if two members give the same name.
        return source
            .GetType()
            .GetMembers(lookup, flags)
            .ToDictionary(member => member.GetName(), member => member.GetMemberValue(source));
    }

    public static Dictionary<string, object?> PublicFieldsAndPropertiesToDictionary(
        this object source,
        MemberFlags additionalMemberFlags = MemberFlags.None
    ) => source.FieldsAndPropertiesToDictionary(PublicInstance, additionalMemberFlags);

    public static void SetFieldsAndProperties(this object source, IDictionary<string, object?> values)
    {
        // Each name is looked up afresh. An unknown name throws, and the entries written before it
        // stay written; a name that resolves to a method is skipped.
        foreach (var (name, value) in values)
            source.SetMemberValue(name, value);
    }

    /// <summary>The object's properties for logs, such as "[Wheel Radius=0.84,Wear=0.1]".</summary>
    public static string ToPropertyString(this object? source) =>
        source is null
            ? "Unable to log ToPropertyString, target is null"
            : MembersToString(source, source.GetType().GetProperties(PublicMembers));

    public static string ToFieldString(this object? source) =>
        source is null
            ? "Unable to log ToFieldString, target is null"
            : MembersToString(source, source.GetType().GetFields(PublicMembers));

    /// <summary>
    /// GetMembers also returns methods, constructors, events and nested types, so the filter keeps
    /// just the two kinds that hold a value.
    /// </summary>
    public static string ToMemberString(this object? source) =>
        source is null
            ? "Unable to log ToMemberyString, target is null"
            : MembersToString(
                source,
                source.GetType().GetMembers(PublicMembers).Where(member => member is FieldInfo or PropertyInfo)
            );

    /// <summary>The object's text for logs: arrays and sequences with their items, and null as "NULL".</summary>
    public static string ToReadableString(this object? source) =>
        source switch
        {
            null => "NULL",
            IEnumerable items when source is Array || source.GetType().GetInterfaces().Any(IsTypedSequence) => items
                .Cast<object?>()
                .ToArrayString(),
            _ => source.ToSafeString(),
        };

    /// <summary>
    /// Matches any constructed form, such as a sequence of int. A collection with only the untyped
    /// IEnumerable, such as ArrayList, fails this test and is written with its own ToString.
    /// </summary>
    private static bool IsTypedSequence(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IEnumerable<>);

    private static string MembersToString(object source, IEnumerable<MemberInfo> members)
    {
        // Indexers are dropped because they can't be read without an index. A null value leaves
        // nothing after the equals sign, as in "Wear=", and numbers follow the current culture.
        var texts = members
            .Where(member => member is not PropertyInfo property || property.GetIndexParameters().Length == 0)
            .Select(member => $"{member.Name}={member.GetMemberValue(source)}");
        return $"[{source.GetType().Name} {string.Join(",", texts)}]";
    }
}
