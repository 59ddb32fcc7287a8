using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace JUXFramework;

internal static class NetworkJson
{
    /// <summary>For what servers answer. They don't get to name types, and what they leave null keeps its value.</summary>
    public static JsonSerializerSettings Settings { get; } = new()
    {
        TypeNameHandling = TypeNameHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
        NullValueHandling = NullValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        ContractResolver = new WritablePropertiesOnlyResolver(),
    };
}
