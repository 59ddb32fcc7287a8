/*
 * Reads an object in two passes: ReadJson loads it whole, lets Create choose an instance by
 * looking at its content, then fills that instance from the loaded copy. Writing is left to the
 * library's default, as CanWrite is false.
 */
using System;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JUXFramework.Serialization;

/// <summary>Base of converters that decide from the text which object to read it into. They only read.</summary>
public abstract class JsonGenericConverter<T> : JsonConverter
{
    public override bool CanWrite => false;

    protected abstract T Create(Type objectType, JObject jObject);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotImplementedException();

    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    )
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        JObject jObject = JObject.Load(reader);
        T target = Create(objectType, jObject);
        using JsonReader members = jObject.CreateReader();
        // Loading has used up the original reader, hence the second one. Populate fills the
        // existing target directly, so this converter isn't entered again for the same object.
        serializer.Populate(members, target!);
        return target;
    }

    public override bool CanConvert(Type objectType) => typeof(T).IsAssignableFrom(objectType);
}
