using System.Globalization;
using System.IO;
using Newtonsoft.Json;

namespace EngineLayer;

/// <summary>
/// Converts the stored fields of components, data assets and plain classes to JSON and back. Whatever the text does not
/// mention keeps its value, down to a single coordinate; lists are replaced as a whole. Assets are written as their
/// path.
/// </summary>
public static class StoredJson
{
    private static readonly StoredContracts contracts = new();
    private static readonly JsonSerializer serializer = MakeSerializer(contracts);
    private static readonly JsonSerializer strictSerializer = MakeSerializer(contracts, MissingMemberHandling.Error);

    public static string Write(object source, bool indented = false) => Write(serializer, source, indented);

    internal static string Write(JsonSerializer serializer, object source, bool indented = false)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture) { NewLine = "\n" };
        using var writer = new JsonTextWriter(text) { Formatting = indented ? Formatting.Indented : Formatting.None };
        serializer.Serialize(writer, source);
        return text.ToString();
    }

    /// <exception cref="JsonException">The text is not a JSON object, or a value does not fit its field.</exception>
    public static T Read<T>(string json)
        where T : class, new()
    {
        var target = new T();
        ReadOver(target, json);
        return target;
    }

    /// <summary>Overwrites the object's values that the text mentions.</summary>
    /// <param name="rejectUnknown">Whether a member that the object lacks counts as an error.</param>
    /// <exception cref="JsonException">The text is not a JSON object, or a value does not fit its field.</exception>
    public static void ReadOver(object target, string json, bool rejectUnknown = false) =>
        ReadOver(rejectUnknown ? strictSerializer : serializer, target, json);

    internal static void ReadOver(JsonSerializer serializer, object target, string json)
    {
        using var reader = new JsonTextReader(new StringReader(json));
        serializer.Populate(reader, target);
    }

    // These settings are separate, since shared defaults would affect every other reader in the program.
    internal static JsonSerializer MakeSerializer(
        StoredContracts contracts,
        MissingMemberHandling missingMembers = MissingMemberHandling.Ignore
    ) =>
        JsonSerializer.Create(
            new JsonSerializerSettings
            {
                ContractResolver = contracts,
                Culture = CultureInfo.InvariantCulture,
                DateParseHandling = DateParseHandling.None,
                TypeNameHandling = TypeNameHandling.None,
                MissingMemberHandling = missingMembers,
            }
        );
}
