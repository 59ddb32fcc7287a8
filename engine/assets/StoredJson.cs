using System.Globalization;
using System.IO;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>
/// The stored fields of components, data assets and plain classes as JSON, and back. What the text does not mention keeps its
/// value, down to a single coordinate; lists are replaced as a whole. Assets are written as their path.
/// </summary>
public static class StoredJson
{
    // Settings of our own: shared defaults would reach every other reader in the program.
    private static readonly JsonSerializer serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        ContractResolver = new StoredContracts(),
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        TypeNameHandling = TypeNameHandling.None,
    });

    public static string Write(object source, bool indented = false)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture) { NewLine = "\n" };
        using var writer = new JsonTextWriter(text) { Formatting = indented ? Formatting.Indented : Formatting.None };
        serializer.Serialize(writer, source);
        return text.ToString();
    }

    /// <exception cref="JsonException">The text is no JSON object, or a value does not fit its field.</exception>
    public static T Read<T>(string json) where T : class, new()
    {
        var target = new T();
        ReadOver(target, json);
        return target;
    }

    /// <summary>Writes the values that the text mentions over those of an object.</summary>
    /// <exception cref="JsonException">The text is no JSON object, or a value does not fit its field.</exception>
    public static void ReadOver(object target, string json)
    {
        using var reader = new JsonTextReader(new StringReader(json));
        serializer.Populate(reader, target);
    }
}
