/*
 * Stores a dictionary as an array of objects, each with a Key and a Value member. WriteJson hands
 * both to the serializer, so they can be of types that don't fit a JSON property name. ReadJson
 * walks the array and lets AddObjectToDictionary read one pair at a time through GetKey and
 * GetValue, which derived classes can override, as they can CreateDictionary. The methods share
 * one forward-only reader, so each must leave it on the last token it used.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>A dictionary as an array of keys and values, for keys that are not text.</summary>
public class DictionaryJsonConverter<TKey, TValue> : JsonConverter
    where TKey : notnull
{
    private const string KeyName = "Key";
    private const string ValueName = "Value";

    protected virtual IDictionary<TKey, TValue> CreateDictionary() => new Dictionary<TKey, TValue>();

    protected virtual TKey GetKey(JsonReader reader, JsonSerializer serializer) => ReadNext<TKey>(reader, serializer);

    protected virtual TValue GetValue(JsonReader reader, JsonSerializer serializer) =>
        ReadNext<TValue>(reader, serializer);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        writer.WriteStartArray();
        // The cast to the non-generic interface is what makes the loop yield DictionaryEntry; a
        // value that implements only the generic one fails here.
        foreach (DictionaryEntry entry in (IDictionary)value!)
        {
            writer.WriteStartObject();
            writer.WritePropertyName(KeyName);
            serializer.Serialize(writer, entry.Key);
            writer.WritePropertyName(ValueName);
            serializer.Serialize(writer, entry.Value);
            writer.WriteEndObject();
        }
        writer.WriteEndArray();
    }

    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    )
    {
        if (!CanConvert(objectType))
            throw new Exception($"This converter is not for {objectType}.");
        IDictionary<TKey, TValue> result = CreateDictionary();
        if (reader.TokenType == JsonToken.Null)
            return null;
        // Array elements that don't start an object, such as a bare number or null, are passed
        // over.
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
            if (reader.TokenType == JsonToken.StartObject)
                AddObjectToDictionary(reader, result, serializer);
        return result;
    }

    public override bool CanConvert(Type objectType) =>
        objectType.IsGenericType
        && (
            objectType.GetGenericTypeDefinition() == typeof(IDictionary<,>)
            || objectType.GetGenericTypeDefinition() == typeof(Dictionary<,>)
        );

    /// <summary>
    /// Expects the reader on the start of a pair and returns with it on the pair's end. Key and
    /// Value may come in either order; a missing Value leaves the default, and a repeated key makes
    /// Add throw on a standard dictionary.
    /// </summary>
    private void AddObjectToDictionary(JsonReader reader, IDictionary<TKey, TValue> result, JsonSerializer serializer)
    {
        TKey? key = default;
        TValue? value = default;
        bool hasKey = false;
        while (reader.Read())
        {
            if (reader.TokenType == JsonToken.EndObject && hasKey)
            {
                result.Add(key!, value!);
                return;
            }
            // Tokens without a value end the pair as faulty: the end of an object that had no Key,
            // or the start of an object or array under an unknown name.
            if (reader.Value is null)
                break;
            // Passes over the simple value of an unknown property, whose name was ignored one
            // round earlier.
            if (reader.TokenType != JsonToken.PropertyName)
                continue;
            if (reader.Value is KeyName)
                (key, hasKey) = (GetKey(reader, serializer), true);
            else if (reader.Value is ValueName)
                value = GetValue(reader, serializer);
        }
        throw new JsonSerializationException($"'{reader.Path}' is not a pair of a key and a value.");
    }

    /// <summary>
    /// The reader stands on the property name, so it has to move to the value before the serializer
    /// takes over.
    /// </summary>
    private static T ReadNext<T>(JsonReader reader, JsonSerializer serializer)
    {
        reader.Read();
        return serializer.Deserialize<T>(reader)!;
    }
}
