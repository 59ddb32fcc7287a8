/*
 * Shortens reflection on members: looking up attributes, and reading or writing a value without
 * caring whether it is a field or a property. The attribute lookups build on GetAttributes, except
 * the plain HasAttribute, which only asks whether one is defined.
 */
using System;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Reflection;

namespace JUXFramework;

/// <summary>Attributes, names and values of members.</summary>
public static class AttributeExtensions
{
    public class AttributeMissingException(string message) : Exception(message);

    /// <param name="inherit">Whether to include those of inherited declarations.</param>
    public static T[] GetAttributes<T>(this MemberInfo member, bool inherit, bool throwOnError = false)
        where T : Attribute
    {
        // Unlike the member's own method, this one follows inherited properties too.
        T[] attributes = member.GetCustomAttributes<T>(inherit).ToArray();
        // Without throwOnError, a member that lacks the attribute yields an empty array, not null.
        if (throwOnError && attributes.Length == 0)
            throw new AttributeMissingException(
                $"No attributes of type {typeof(T).Name} were found on the specified member {member.Name}"
            );
        return attributes;
    }

    /// <summary>
    /// Takes the first if there are several, and gives null if there are none.
    /// </summary>
    public static T? GetAttribute<T>(this MemberInfo member, bool inherit)
        where T : Attribute => member.GetAttributes<T>(inherit).FirstOrDefault();

    public static bool HasAttribute<T>(this MemberInfo member, bool inherit)
        where T : Attribute => Attribute.IsDefined(member, typeof(T), inherit);

    public static bool HasAttribute<T>(this MemberInfo member, bool inherit, [NotNullWhen(true)] out T? attribute)
        where T : Attribute => (attribute = member.GetAttribute<T>(inherit)) is not null;

    public static bool HasAttributes<T>(this MemberInfo member, bool inherit, out T[] attributes)
        where T : Attribute => (attributes = member.GetAttributes<T>(inherit)).Length > 0;

    /// <summary>
    /// For a static member the instance is ignored and may be null. Methods, events and other kinds
    /// of member throw.
    /// </summary>
    public static object? GetMemberValue(this MemberInfo member, object? instance) =>
        member switch
        {
            FieldInfo field => field.GetValue(instance),
            PropertyInfo property => property.GetValue(instance),
            _ => throw NoValue(member),
        };

    /// <summary>
    /// A property without a setter throws an ArgumentException from SetValue, as does a value of an
    /// unsuitable type.
    /// </summary>
    public static void SetMemberValue(this MemberInfo member, object? instance, object? value)
    {
        if (member is FieldInfo field)
            field.SetValue(instance, value);
        else if (member is PropertyInfo property)
            property.SetValue(instance, value);
        else
            throw NoValue(member);
    }

    public static string GetName(this MemberInfo member) => member.Name;

    private static Exception NoValue(MemberInfo member) =>
        new($"MemberInfo is not a FieldInfo or a PropertyInfo (name {member.Name})");
}
