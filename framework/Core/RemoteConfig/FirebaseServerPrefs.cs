using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using IOFile = System.IO.File;

namespace JUXFramework;

/// <summary>
/// The remote config of the game. No service is hosted for it yet, so nothing leaves the machine: the values come from
/// a file in the data folder, a JSON object, and without that file every reader gets its default.
/// </summary>
public sealed class FirebaseServerPrefs : IServerPrefs
{
    public const string FileName = "remote-config.json";

    private static readonly JsonSerializerSettings plainTexts = new() { DateParseHandling = DateParseHandling.None };

    private readonly Dictionary<string, string>? keyValues = Fetch();

    /// <param name="userProperty">Facts about the device, by which a service may choose the values.</param>
    public FirebaseServerPrefs(string? userId, IEnumerable<KeyValuePair<string, object?>>? userProperty)
    {
        UserId = userId ?? "Unknown";
        UserProperties = (userProperty ?? []).ToDictionary(
            fact => fact.Key,
            fact => Convert.ToString(fact.Value, CultureInfo.InvariantCulture) ?? ""
        );
    }

    /// <summary>
    /// The player's id. A hosted service may be sent this and the properties only once the player has agreed.
    /// </summary>
    public string UserId { get; }

    public IReadOnlyDictionary<string, string> UserProperties { get; }

    public Task<bool> IsReady() => Task.FromResult(keyValues is not null);

    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? value)
    {
        string? text = keyValues?.GetValueOrDefault(key);
        return ServerValue.TrySafeConvert(
            text is not null && typeof(T) == typeof(byte[]) ? text.ToBytes() : text,
            out value
        );
    }

    public T Get<T>(string key, T defaultValue) => TryGet(key, out T? value) ? value : defaultValue;

    public object? Get(string key, object? defaultValue) => keyValues?.GetValueOrDefault(key) ?? defaultValue;

    private static Dictionary<string, string>? Fetch()
    {
        string file = IOPath.Combine(Folders.Data, FileName);
        if (!IOFile.Exists(file))
            return null;
        try
        {
            var values = JsonConvert.DeserializeObject<Dictionary<string, JToken>>(
                IOFile.ReadAllText(file),
                plainTexts
            );
            return values?.ToDictionary(value => value.Key, value => TextOf(value.Value));
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Warning($"\"{file}\" can't be read, so the game uses its built-in values: {exception.Message}");
            return null;
        }
    }

    // The file may contain whole records as plain JSON, rather than quoted and escaped.
    private static string TextOf(JToken value) =>
        value.Type == JTokenType.String ? (string)value! : value.ToString(Formatting.None);
}
