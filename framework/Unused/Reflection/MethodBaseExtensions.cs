/*
 * Builds a readable signature of a method through reflection.
 */
using System.Linq;
using System.Reflection;

namespace JUXFramework;

public static class MethodBaseExtensions
{
    /// <summary>The method's signature, such as "Gearbox.Shift(Int32 gear, Boolean force)".</summary>
    public static string MethodSignature(this MethodBase method)
    {
        // Uses runtime type names, so an int shows as Int32 and a List<int> as List`1.
        var parameters = method.GetParameters().Select(parameter => $"{parameter.ParameterType.Name} {parameter.Name}");
        return $"{method.DeclaringType?.Name}.{method.Name}({string.Join(", ", parameters)})";
    }
}
