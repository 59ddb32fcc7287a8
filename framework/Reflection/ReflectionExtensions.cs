/*
 * Gives access to members by name at run time, plus a filtered listing of a type's members. Reads
 * and calls by name go through Read, which resolves the member with GetMemberInfo from the
 * run-time types of the arguments, runs it and checks the result against T. Writes and
 * GetPropertyRef resolve the name as if no arguments were given. The overloads on Type pass a null
 * target, so they work for static members only. GetMembers stands apart: it takes the caller's
 * binding flags and narrows the result with MemberFlags.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace JUXFramework;

/// <summary>
/// Finds members by name, of any visibility, static or not: the most derived type's first, and a property before a
/// method before a field. Slow; for screens, upgrades of old saves and tools.
/// </summary>
public static class ReflectionExtensions
{
    /// <summary>
    /// FlattenHierarchy brings in public and protected static members of base types, but not
    /// private ones. Those are found only because GetMemberInfo also searches each base type in
    /// turn.
    /// </summary>
    private const BindingFlags AnyMember =
        BindingFlags.Instance
        | BindingFlags.Static
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.FlattenHierarchy;

    /// <summary>Reads the field or property, or calls the method. A null gives the default value of T.</summary>
    public static T? GetMemberValue<T>(this object source, string name) => Read<T>(source, source.GetType(), name, []);

    public static T? GetMemberValue<T>(this object source, string name, object argument) =>
        Read<T>(source, source.GetType(), name, [argument]);

    /// <summary>
    /// The array is the argument list. To pass one array as a single argument, wrap it in another
    /// array. A null element throws, because its run-time type is needed to choose the method.
    /// </summary>
    public static T? GetMemberValue<T>(this object source, string name, object[] arguments) =>
        Read<T>(source, source.GetType(), name, arguments);

    /// <summary>Reads a static field or property, or calls a static method.</summary>
    public static T? GetMemberValue<T>(this Type type, string name) => Read<T>(null, type, name, []);

    public static T? GetMemberValue<T>(this Type type, string name, object argument) =>
        Read<T>(null, type, name, [argument]);

    public static T? GetMemberValue<T>(this Type type, string name, object[] arguments) =>
        Read<T>(null, type, name, arguments);

    /// <summary>
    /// With object as T any result is accepted and then dropped. A property or field of this name
    /// is simply read.
    /// </summary>
    public static void InvokeMember(this object source, string name) => source.GetMemberValue<object>(name);

    public static void InvokeMember(this object source, string name, object argument) =>
        source.GetMemberValue<object>(name, argument);

    public static void InvokeMember(this object source, string name, object[] arguments) =>
        source.GetMemberValue<object>(name, arguments);

    public static void InvokeMember(this Type type, string name) => type.GetMemberValue<object>(name);

    public static void InvokeMember(this Type type, string name, object argument) =>
        type.GetMemberValue<object>(name, argument);

    public static void InvokeMember(this Type type, string name, object[] arguments) =>
        type.GetMemberValue<object>(name, arguments);

    /// <summary>Writes a field or property. A method of that name is left alone.</summary>
    public static void SetMemberValue(this object? source, string name, object? value)
    {
        // Throws NullReferenceException for a null source or an unknown name. A method without
        // parameters is found before a field of the same name, and then nothing is written.
        MemberInfo member = GetMemberInfo(source, name);
        if (member is FieldInfo or PropertyInfo)
            member.SetMemberValue(source, value);
    }

    /// <summary>
    /// The lookup runs once, here, and throws on a null source before the reference is built.
    /// </summary>
    public static PropertyRef<T> GetPropertyRef<T>(this object? source, string name) =>
        new(source!, GetMemberInfo(source, name));

    /// <summary>Fields, then properties, methods and constructors, each in the order of the type.</summary>
    public static MemberInfo[] GetMembers(this Type type, BindingFlags lookup, MemberFlags flags)
    {
        // Kept unfiltered, because the AutoImplementedOnly test below needs the backing fields
        // even when the caller excludes fields. Those fields are private, so the lookup must
        // include NonPublic for any property to pass that test.
        FieldInfo[] fields = flags.HasFlag(MemberFlags.IncludePrivateFieldsInParent)
            ? FieldsOfAllLevels(type, lookup)
            : type.GetFields(lookup);
        IEnumerable<FieldInfo> keptFields = fields;
        if (flags.HasFlag(MemberFlags.ExcludeFields))
            keptFields = [];
        // IsInitOnly is true for readonly fields but not for constants, which stay in. Properties
        // without a setter are not affected.
        if (flags.HasFlag(MemberFlags.ExcludeReadonly))
            keptFields = keptFields.Where(field => !field.IsInitOnly);
        if (flags.HasFlag(MemberFlags.ExcludeBackingFields))
            keptFields = keptFields.Where(field => !field.Name.EndsWith(BackingFieldEnd, StringComparison.Ordinal));

        IEnumerable<PropertyInfo> properties = flags.HasFlag(MemberFlags.ExcludeProperties)
            ? []
            : type.GetProperties(lookup);
        if (flags.HasFlag(MemberFlags.AutoImplementedOnly))
            properties = properties.Where(property => HasBackingField(property, fields));
        // GetGetMethod without an argument returns public accessors only. With HasGetSet both this
        // test and the next must pass.
        if (flags.HasFlag(MemberFlags.HasGet))
            properties = properties.Where(property => property.GetGetMethod() is not null);
        if (flags.HasFlag(MemberFlags.HasSet))
            properties = properties.Where(property => property.GetSetMethod() is not null);

        return
        [
            .. keptFields,
            .. properties,
            .. flags.HasFlag(MemberFlags.ExcludeMethods) ? [] : type.GetMethods(lookup),
            .. flags.HasFlag(MemberFlags.ExcludeConstructors) ? [] : type.GetConstructors(lookup),
        ];
    }

    // The compiler keeps the property Speed in a field <Speed>k__BackingField.
    private const string BackingFieldEnd = ">k__BackingField";

    private static bool HasBackingField(PropertyInfo property, FieldInfo[] fields) =>
        fields.Any(field => field.Name == "<" + property.Name + BackingFieldEnd);

    /// <summary>
    /// A protected field shows up again on each derived level, so duplicates are removed by name
    /// and declaring type. Private fields that share a name on two levels are both kept.
    /// </summary>
    private static FieldInfo[] FieldsOfAllLevels(Type type, BindingFlags lookup) =>
        type.Traverse(level => level.BaseType)
            .SelectMany(level => level.GetFields(lookup))
            .DistinctBy(field => (field.Name, field.DeclaringType))
            .ToArray();

    private static MemberInfo GetMemberInfo(object? source, string name) =>
        source is null
            ? throw new NullReferenceException("Unable to find member for object as it is null.")
            : GetMemberInfo(source.GetType(), name, []);

    private static MemberInfo GetMemberInfo(Type? type, string name, Type[] argumentTypes)
    {
        if (type is null)
            throw new NullReferenceException("Unable to find member for type as it is null.");
        Type[] levels = type.Traverse(level => level.BaseType).ToArray();
        // The kind of member outranks the level: a property on a base type wins over a method or
        // field of that name on the derived type. Among overloads the first that accepts the
        // arguments is taken, not the closest match.
        return levels
            .SelectMany(level => level.GetProperties(AnyMember))
            .FirstOrDefault(property => property.Name == name)
            ?? levels
                .SelectMany(level => level.GetMethods(AnyMember))
                .FirstOrDefault(method => method.Name == name && Takes(method, argumentTypes))
            ?? (MemberInfo?)
                levels.SelectMany(level => level.GetFields(AnyMember)).FirstOrDefault(field => field.Name == name)
            ?? throw new NullReferenceException($"Unable to find member {name} on type {type.FullName}.");
    }

    /// <summary>
    /// Needs the exact number of parameters, so optional ones must be supplied too. Numbers are not
    /// widened: an int argument doesn't fit a long parameter.
    /// </summary>
    private static bool Takes(MethodInfo method, Type[] argumentTypes)
    {
        ParameterInfo[] parameters = method.GetParameters();
        if (parameters.Length != argumentTypes.Length)
            return false;
        for (int i = 0; i < parameters.Length; i++)
            if (!parameters[i].ParameterType.IsAssignableFrom(argumentTypes[i]))
                return false;
        return true;
    }

    private static T? Read<T>(object? source, Type? type, string name, object[] arguments)
    {
        MemberInfo member = GetMemberInfo(type, name, Array.ConvertAll(arguments, argument => argument.GetType()));
        object? value;
        try
        {
            // DoNotWrapExceptions lets an error thrown inside the member reach the caller as
            // itself, not inside a TargetInvocationException. Arguments serve as the index for a
            // property and are ignored for a field.
            value = member switch
            {
                FieldInfo field => field.GetValue(source),
                PropertyInfo property => property.GetValue(
                    source,
                    BindingFlags.DoNotWrapExceptions,
                    null,
                    arguments,
                    null
                ),
                MethodInfo method => method.Invoke(source, BindingFlags.DoNotWrapExceptions, null, arguments, null),
                _ => null,
            };
        }
        catch (TargetParameterCountException)
        {
            string given = string.Join(",", arguments.Select(argument => argument.GetType().Name));
            // Properties are matched by name alone, so a wrong count shows up only when they are
            // read. Passing an int to a plain property Speed reports Int32 against an empty list.
            ParameterInfo[] parameters = member is PropertyInfo property ? property.GetIndexParameters() : [];
            string wanted = string.Join(",", parameters.Select(parameter => parameter.ParameterType.Name));
            throw new NotSupportedException($"The parameters {given} supplied to member {name} do not match {wanted}");
        }
        // No conversion takes place: an int member read as long throws. A null read as int gives
        // 0, which the caller can't tell from a real 0.
        return value switch
        {
            null => default,
            T result => result,
            _ => throw new NotSupportedException(
                $"The returned value {value.GetType().Name} on {name} IsNotAssignableFrom {typeof(T).FullName}"
            ),
        };
    }
}
