using System.Reflection;

namespace JUXFramework;

/// <summary>A field or property of one object, read and written through here.</summary>
public class PropertyRef<T>(object source, MemberInfo member)
{
    public MemberInfo member = member;
    public object source = source;

    /// <summary>The current value. Other kinds of member read as the default value and can't be written.</summary>
    public T? Value
    {
        get => member is FieldInfo or PropertyInfo && member.GetMemberValue(source) is { } value ? (T)value : default;
        set
        {
            if (member is FieldInfo or PropertyInfo)
                member.SetMemberValue(source, value);
        }
    }
}
