using System;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JUXFramework;

public static class JObjectExtension
{
    /// <summary>
    /// The values as texts; a missing key reads as an empty one. Nested objects and arrays are an error.
    /// </summary>
    public static LazyDictionary<string, object?> ToLazyDictionary(this JObject obj)
    {
        var dictionary = new LazyDictionary<string, object?>("");
        foreach (JProperty property in obj.Properties())
            dictionary[property.Name] = (string?)property.Value;
        return dictionary;
    }

    /// <summary>
    /// The values as converted by the selector; the default where it returns null, and for a missing key.
    /// </summary>
    public static LazyDictionary<string, T> ToLazyDictionary<T>(
        this JObject obj,
        T defaultValue,
        Func<JToken, T?> selector
    )
    {
        var dictionary = new LazyDictionary<string, T>(defaultValue);
        foreach (JProperty property in obj.Properties())
            dictionary[property.Name] = selector(property.Value) ?? defaultValue;
        return dictionary;
    }

    /// <summary>Compact JSON in UTF-8.</summary>
    public static byte[] ToBytes(this JObject obj) => obj.ToString(Formatting.None).ToBytes();
}
