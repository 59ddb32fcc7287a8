/*
 * Converts through a string and UTF-8 both ways; Serialize fills a whole array, so its offset is 0
 * and its count the array's length.
 */
using System.Text;

namespace JUXFramework.Serialization;

/// <summary>Writes rows as ordinary JSON text.</summary>
public sealed class NewtonsoftSerializer : ISerializer
{
    public void Serialize(object? data, out byte[] buffer, out int offset, out int count)
    {
        buffer = Encoding.UTF8.GetBytes(Json.Serialize(data));
        (offset, count) = (0, buffer.Length);
    }

    public object? Deserialize(byte[] buffer, int offset, int count) =>
        Json.Deserialize(Encoding.UTF8.GetString(buffer, offset, count));
}
