using System.Text;

namespace JUXFramework;

public static class StringBuilderExtensions
{
    /// <summary>Gives the storage back too, unlike the builder's own method. Call it by the class name.</summary>
    public static void Clear(StringBuilder builder)
    {
        builder.Length = 0;
        builder.Capacity = 0;
    }
}
