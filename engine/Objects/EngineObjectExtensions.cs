using System.Diagnostics.CodeAnalysis;

namespace EngineLayer;

public static class EngineObjectExtensions
{
    /// <summary>False for null and for a destroyed object.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? target) => target is not null && !target.IsRemoved;
}
