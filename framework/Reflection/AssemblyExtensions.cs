using System;
using System.Linq;
using System.Reflection;
using EngineLayer;

namespace JUXFramework;

public static class AssemblyExtensions
{
    /// <summary>All types that can be loaded. If some can't, the log says so.</summary>
    public static Type[] GetLoadableTypes(this Assembly module)
    {
        try
        {
            return module.GetTypes();
        }
        catch (ReflectionTypeLoadException error)
        {
            EngineLog.Warning($"Unable to load a type from {module.FullName}.\n{error.Message}\n{error.StackTrace}.");
            return error.Types.OfType<Type>().ToArray();
        }
    }

    /// <summary>The module's type of that name. A type from elsewhere is never found, whatever the name says.</summary>
    /// <param name="allowOtherNamespaces">Whether a simple name will do, from any namespace.</param>
    public static Type? GetType(
        this Assembly module,
        string name,
        bool throwOnError,
        bool ignoreCase,
        bool allowOtherNamespaces
    )
    {
        if (!allowOtherNamespaces)
            return module.GetType(name, throwOnError, ignoreCase);
        if (module.GetType(name, throwOnError: false, ignoreCase) is { } exact)
            return exact;
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        return Array.Find(module.GetLoadableTypes(), type => type.Name.Equals(name, comparison))
            ?? module.GetType(name, throwOnError, ignoreCase); // throws the appropriate error, if requested
    }
}
