using System.Text;

namespace JUXFramework;

public static class ByteExtensions
{
    /// <summary>Reads the bytes as UTF-8.</summary>
    public static string ToText(this byte[] bytes) => Encoding.UTF8.GetString(bytes);
}
