/*
 * Turns an object graph into JSON text by reflection. ToJson creates one StringBuilder, which the
 * private methods pass along and append to. AppendValue picks the form by runtime type and comes
 * back through AppendAll and AppendMember for list elements, dictionary entries and members, so
 * nesting is plain recursion. Member values are fetched lazily, while the text is being built, and
 * an exception from a getter ends the whole call.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using System.Text;

namespace JUXFramework;

/// <summary>
/// Writes objects as compact JSON for developer tools: public members only, without type names. It can't be read back.
/// </summary>
public static class JSONWriter
{
    public static string ToJson(object? item)
    {
        var builder = new StringBuilder();
        AppendValue(builder, item);
        return builder.ToString();
    }

    /// <summary>
    /// The order of the cases matters, as the first match wins: special types have to stand before
    /// the general ones that would also accept them.
    /// </summary>
    private static void AppendValue(StringBuilder builder, object? item)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack(); // an object that holds itself must fail the call, not the process
        switch (item)
        {
            case null:
                builder.Append("null");
                break;
            case string or char:
                AppendText(builder, item.ToString()!);
                break;
            case bool truth:
                builder.Append(truth ? "true" : "false");
                break;
            // Must come before the numeric case, because Type.GetTypeCode gives an enum the code
            // of its underlying number and it would pass for one. Here it is written by name, in
            // quotes.
            case Enum:
                AppendText(builder, item.ToString()!);
                break;
            case DateTime time:
                AppendText(builder, time.ToString("O", CultureInfo.InvariantCulture));
                break;
            // Seven significant digits hide the rounding noise of a float, so 0.1f gives 0.1; a
            // double gets fifteen for the same reason. The invariant culture keeps the decimal
            // point from becoming a comma.
            case float number:
                builder.Append(number.ToString("G7", CultureInfo.InvariantCulture));
                break;
            case double number:
                builder.Append(number.ToString("G15", CultureInfo.InvariantCulture));
                break;
            // Only integers and decimal get this far: bool and char have codes below SByte, and
            // float and double were taken above.
            case IFormattable number when Type.GetTypeCode(item.GetType()) is >= TypeCode.SByte and <= TypeCode.Decimal:
                builder.Append(number.ToString(null, CultureInfo.InvariantCulture));
                break;
            case IList list:
                AppendAll(builder, '[', ']', list.Cast<object?>(), AppendValue);
                break;
            // Only Dictionary itself qualifies; a class derived from it is not a match. Entries
            // whose key is not a string are left out, while null values are kept and written as
            // null, unlike null members of an object.
            case IDictionary dictionary when IsStandardDictionary(item.GetType()):
                // JSON has no keys other than text.
                AppendAll(
                    builder,
                    '{',
                    '}',
                    dictionary.Keys.OfType<string>().Select(key => (key, dictionary[key])),
                    AppendMember
                );
                break;
            default:
                AppendAll(builder, '{', '}', Members(item), AppendMember);
                break;
        }
    }

    private static bool IsStandardDictionary(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    /// <summary>
    /// Yields name and value pairs, all fields before all properties, and within each group from
    /// the object's own class down to its base classes. Members that are null or marked with
    /// IgnoreDataMember are left out.
    /// </summary>
    private static IEnumerable<(string, object?)> Members(object item)
    {
        // DeclaredOnly limits each lookup to one class, since the loop below visits the base
        // classes itself; without it inherited members would come up again at each level.
        const BindingFlags ownLevel = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var levels = new List<Type>();
        for (Type? level = item.GetType(); level is not null; level = level.BaseType)
            levels.Add(level);
        var fields = levels
            .SelectMany(level => level.GetFields(ownLevel))
            .Select(field => ((MemberInfo)field, field.GetValue(item)));
        // The ignore mark is tested before GetValue, so the getter of an ignored property never
        // runs. Indexers are skipped because they can't be read without arguments.
        var properties = levels
            .SelectMany(level => level.GetProperties(ownLevel))
            .Where(property =>
                property.CanRead
                && property.GetIndexParameters().Length == 0
                && !property.IsDefined(typeof(IgnoreDataMemberAttribute))
            )
            .Select(property => ((MemberInfo)property, property.GetValue(item)));
        return fields
            .Concat(properties)
            .Where(member => member.Item2 is not null && !member.Item1.IsDefined(typeof(IgnoreDataMemberAttribute)))
            .Select(member => (NameOf(member.Item1), member.Item2));
    }

    /// <summary>
    /// A DataMember attribute with a null or empty name falls back to the member's own name.
    /// </summary>
    private static string NameOf(MemberInfo member) =>
        member.GetCustomAttribute<DataMemberAttribute>() is { Name.Length: > 0 } mark ? mark.Name : member.Name;

    private static void AppendMember(StringBuilder builder, (string Name, object? Value) member)
    {
        AppendText(builder, member.Name);
        builder.Append(':');
        AppendValue(builder, member.Value);
    }

    /// <summary>
    /// Puts commas between items only, so an empty sequence gives just the two brackets.
    /// </summary>
    private static void AppendAll<T>(
        StringBuilder builder,
        char open,
        char close,
        IEnumerable<T> items,
        Action<StringBuilder, T> append
    )
    {
        builder.Append(open);
        bool isFirst = true;
        foreach (T item in items)
        {
            if (!isFirst)
                builder.Append(',');
            isFirst = false;
            append(builder, item);
        }
        builder.Append(close);
    }

    private static void AppendText(StringBuilder builder, string text)
    {
        builder.Append('"');
        foreach (char c in text)
        {
            int escape = "\"\\\n\r\t\b\f".IndexOf(c);
            if (escape >= 0)
                builder.Append('\\').Append("\"\\nrtbf"[escape]);
            else if (c < ' ')
                builder.Append("\\u").Append(((int)c).ToString("X4", CultureInfo.InvariantCulture));
            else
                builder.Append(c);
        }
        builder.Append('"');
    }
}
