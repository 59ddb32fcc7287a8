using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Threading.Tasks;
using EngineLayer;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JUXFramework.Serialization;

/// <summary>
/// Objects as JSON text and back. The text names the class of every object and collection, so code that reads it need
/// not know them; only types of <see cref="TypeRegistry"/> are created.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerSettings settings = new()
    {
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
        TypeNameHandling = TypeNameHandling.All,
        TypeNameAssemblyFormatHandling = TypeNameAssemblyFormatHandling.Simple,
        SerializationBinder = new KnownTypesBinder(),
        ContractResolver = new WritablePropertiesOnlyResolver(),
        Converters =
        [
            new ColorConverter(),
            new Vector3Converter(),
            new QuaternionConverter(),
            new IJsonDicionaryConverter(),
            new KnownTypeConverter(),
        ],
    };

    private static readonly JsonSerializerSettings settingsMinify = new(settings)
    {
        NullValueHandling = NullValueHandling.Ignore,
        ContractResolver = new MinifyContractResolver(),
    };

    /// <summary>Adds a converter to both sets of settings, and to all copies of them.</summary>
    public static void AddConverter(JsonConverter converter)
    {
        settings.Converters.Add(converter);
        settingsMinify.Converters.Add(converter);
    }

    /// <summary>
    /// A copy of the settings, for a caller that needs one option to differ. The resolver and the list of converters
    /// stay shared.
    /// </summary>
    public static JsonSerializerSettings CopySettings() => Copy(settings);

    public static JsonSerializerSettings CopyMinifySettings() => Copy(settingsMinify);

    public static string Serialize(object? obj) => Serialize(obj, Formatting.Indented);

    public static string Serialize(object? obj, Formatting formatting) => Serialize(obj, formatting, settings);

    public static string Serialize(object? obj, JsonSerializerSettings settings) =>
        JsonConvert.SerializeObject(obj, settings);

    public static string Serialize(object? obj, Formatting formatting, JsonSerializerSettings settings) =>
        JsonConvert.SerializeObject(obj, formatting, settings);

    /// <summary>The object as one line without null members, for sending or showing.</summary>
    public static string Minify(object? obj) => Serialize(obj, Formatting.None, settingsMinify);

    /// <summary>Whether the text is a JSON object or array; a bare value is not enough.</summary>
    public static bool IsValidJson(string? strInput) => Parse(strInput) is not null;

    public static object? Deserialize(string json) => JsonConvert.DeserializeObject(Valid(json), settings);

    public static object? Deserialize(string json, Type type) => Deserialize(json, type, settings);

    public static object? Deserialize(string json, Type type, JsonSerializerSettings settings) =>
        JsonConvert.DeserializeObject(Valid(json), type, settings);

    public static T? Deserialize<T>(string json) => Deserialize<T>(json, settings);

    public static T? Deserialize<T>(string json, JsonSerializerSettings settings) =>
        JsonConvert.DeserializeObject<T>(Valid(json), settings);

    public static bool TryDeserialize<T>(string json, out T? result) => TryDeserialize(json, out result, out _);

    public static bool TryDeserialize<T>(string json, out T? result, out Exception? exception)
    {
        try
        {
            result = Deserialize<T>(json);
            exception = null;
            return true;
        }
        catch (Exception caught)
        {
            result = default;
            exception = caught;
            return false;
        }
    }

    /// <summary>Overwrites the members of an object that the text contains; the others keep their values.</summary>
    public static void Populate(string json, object target) => Populate(json, target, settings);

    public static void Populate(string json, object target, JsonSerializerSettings settings)
    {
        Valid(json);
        if (target == null)
            throw new ArgumentNullException(null, "Supplied object is null, cannot populate a null object");
        JsonConvert.PopulateObject(json, target, settings);
    }

    /// <summary>The elements of an array, each as text of its own.</summary>
    public static string[] SplitJsonArray(string json)
    {
        CheckValid(json);
        return JArray.Parse(json).Select(element => element.ToString(Formatting.Indented)).ToArray();
    }

    /// <summary>The text without one member of the outermost object.</summary>
    public static string RemoveProperty(string json, string propertyName)
    {
        JObject parsed = ToJObject(json);
        if (!parsed.Remove(propertyName))
            throw new InvalidOperationException(
                "Unable to remove property "
                    + propertyName
                    + ". The property could not be found in the source json string."
            );
        return parsed.ToString();
    }

    public static bool TryReadPropertyValue<T>(string json, string propertyName, out T? result)
    {
        JToken? value = ToJObject(json).Property(propertyName, StringComparison.Ordinal)?.Value;
        result = value is null ? default : value.ToObject<T>();
        return value is not null;
    }

    public static T? ReadPropertyValueOrDefault<T>(string json, string propertyName) =>
        ReadPropertyValueOrDefault<T>(json, propertyName, default);

    public static T? ReadPropertyValueOrDefault<T>(string json, string propertyName, T? defaultValue) =>
        TryReadPropertyValue(json, propertyName, out T? value) ? value : defaultValue;

    /// <summary>The public static members of a type with their values as text, for developers.</summary>
    public static string Static(Type type) => Static(type, Formatting.Indented, settings);

    public static string Static(Type type, Formatting formatting, JsonSerializerSettings settings)
    {
        const BindingFlags publicStatic = BindingFlags.Static | BindingFlags.Public;
        var members = new Dictionary<string, string?>();
        foreach (MemberInfo member in type.GetFields(publicStatic).Concat<MemberInfo>(type.GetProperties(publicStatic)))
        {
            try
            {
                object? value = member is FieldInfo field
                    ? field.GetValue(null)
                    : ((PropertyInfo)member).GetValue(null);
                members[member.Name] = value is null ? "Null" : value.ToString();
            }
            catch (Exception exception)
            {
                EngineLog.Error($"Json Static has caught an error of {exception.Message} on member {member.Name}");
                members[member.Name] = exception.Message;
            }
        }
        return Serialize(members, formatting, settings);
    }

    /// <summary>
    /// Start-up step: the library's costly first use happens on a worker, not when the player first saves.
    /// </summary>
    public static void OnRuntimeMethodLoad() =>
        Task.Run(() =>
        {
            try
            {
                Deserialize(Serialize(new Dictionary<string, List<Quaternion>>()));
                Deserialize<Dictionary<string, List<Vector2>>>(
                    Minify(new Dictionary<string, List<Vector2>>()),
                    settings
                );
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        });

    private static JObject ToJObject(string json)
    {
        CheckValid(json);
        return JObject.Parse(json);
    }

    private static void CheckValid(string json)
    {
        if (!IsValidJson(json))
            throw new ArgumentException("String is not valid json!", nameof(json));
    }

    private static JContainer? Parse(string? json)
    {
        string text = json?.Trim() ?? "";
        if (!(text.StartsWith('{') && text.EndsWith('}')) && !(text.StartsWith('[') && text.EndsWith(']')))
            return null;
        try
        {
            return (JContainer)JToken.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static string Valid(string json)
    {
        JContainer parsed = Parse(json)
            ?? throw new NotSupportedException($"Supplied json '{json}' is not a valid json string'");

        // The library fails on a type without a name, with an error that says nothing and is of an unexpected kind.
        if (
            parsed
                .Descendants()
                .FirstOrDefault(token => token is JProperty { Name: "$type", Value.Type: not JTokenType.String }) is
            { } nameless
        )
            throw new JsonSerializationException($"'{nameless.Path}' must be the name of a type.");
        return json;
    }

    private static JsonSerializerSettings Copy(JsonSerializerSettings source) =>
        new(source) { Converters = source.Converters };
}
