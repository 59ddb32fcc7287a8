/*
 * Looks for PreProcessSerializableAttribute on types. Interfaces are asked one by one, because an
 * inherited lookup on a class follows its base classes but not its interfaces.
 */
using System;
using System.Linq;

namespace JUXFramework.Serialization;

public static class SerializationUtility
{
    public static bool TypeHasSerializationAttribute(Type type, bool inherit) =>
        type.IsDefined(typeof(PreProcessSerializableAttribute), inherit);

    /// <summary>Whether the type or one of its interfaces is marked.</summary>
    public static bool TypeInheritsSerializationAttribute(Type type) =>
        TypeHasSerializationAttribute(type, true)
        || type.GetInterfaces().Any(contract => TypeHasSerializationAttribute(contract, false));
}
