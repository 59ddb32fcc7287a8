using System;
using System.Globalization;
using System.Linq;
using System.Reflection;

namespace JUXFramework;

/// <summary>One value of a <see cref="Tweaker"/>.</summary>
/// <param name="memberName">
/// The path to the value through fields, properties and methods without parameters, such as "Engine().torque".
/// </param>
public abstract class Tweak(string memberName)
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly string[] path = memberName.Split('.');

    public string MemberName => memberName;

    public object? GetValue(object target) =>
        path.Aggregate((object?)target, (owner, step) => owner is null ? null : Read(owner, step));

    internal abstract void Declare(object target, string label);

    protected void Write(object target, object value) => Write(target, 0, value);

    private void Write(object owner, int depth, object value)
    {
        if (depth < path.Length - 1)
        {
            if (Read(owner, path[depth]) is not { } inner)
                return;
            Write(inner, depth + 1, value);
            if (!inner.GetType().IsValueType)
                return;
            value = inner; // only a copy of the struct has changed so far
        }
        switch (Find(owner, path[depth]))
        {
            case FieldInfo field:
                field.SetValue(owner, Convert.ChangeType(value, field.FieldType, CultureInfo.InvariantCulture));
                break;
            case PropertyInfo { CanWrite: true } property:
                property.SetValue(
                    owner,
                    Convert.ChangeType(value, property.PropertyType, CultureInfo.InvariantCulture)
                );
                break;
            default:
                throw new InvalidOperationException($"\"{path[depth]}\" of \"{memberName}\" can't be written.");
        }
    }

    private static object? Read(object owner, string step) =>
        Find(owner, step) switch
        {
            FieldInfo field => field.GetValue(owner),
            PropertyInfo property => property.GetValue(owner),
            var method => ((MethodInfo)method).Invoke(owner, null),
        };

    private static MemberInfo Find(object owner, string step)
    {
        for (Type? type = owner.GetType(); type is not null; type = type.BaseType)
        {
            MemberInfo? found = step.EndsWith("()", StringComparison.Ordinal)
                ? type.GetMethod(step[..^2], Own, Type.EmptyTypes)
                : (MemberInfo?)type.GetField(step, Own) ?? type.GetProperty(step, Own);
            if (found is not null)
                return found;
        }
        throw new MissingMemberException(owner.GetType().Name, step);
    }
}
