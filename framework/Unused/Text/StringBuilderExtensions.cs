using System.Text;

namespace JUXFramework;

public static class StringBuilderExtensions
{
    /// <summary>Also frees the builder's buffer, unlike its own method. Call it by the class name.</summary>
    public static void Clear(StringBuilder builder)
    {
        builder.Length = 0;
        builder.Capacity = 0;
    }
}
