using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace JUXFramework;

internal static class NetworkJson
{
    /// <summary>
    /// Settings for reading the answers of servers, which can't choose types. Members that an answer leaves null keep
    /// their values.
    /// </summary>
    public static JsonSerializerSettings Settings { get; } =
        new()
        {
            TypeNameHandling = TypeNameHandling.None,
            MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
            NullValueHandling = NullValueHandling.Ignore,
            DateParseHandling = DateParseHandling.None,
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            ContractResolver = new WritablePropertiesOnlyResolver(),
        };
}
