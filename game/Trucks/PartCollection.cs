using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ;

/// <summary>A slot for each type of part. A slot may be empty.</summary>
public class PartCollection<T> : IEnumerable<T?>
    where T : class
{
    private readonly Dictionary<Type, T?> parts;

    public IEnumerable<Type> PartTypeKeys => parts.Keys;

    public T? this[Type type]
    {
        get =>
            parts.TryGetValue(type, out T? part)
                ? part
                : throw new KeyNotFoundException(
                    $"Trying to access a part type of a TruckInfo that doesn't exist: {type}"
                );
        set => parts[type] = value;
    }

    /// <summary>Creates an empty slot for every type of part that a truck can use.</summary>
    public PartCollection() => parts = GarageConstants.AllEquipableParts.ToDictionary(type => type, _ => (T?)null);

    /// <summary>Wraps the dictionary itself, not a copy.</summary>
    public PartCollection(Dictionary<Type, T?> items) =>
        parts = items is { Count: > 0 } ? items : throw new ArgumentException("Must provide a non empty dictionary!");

    public T? Get(Type type) => parts[type];

    public V? Get<V>()
        where V : class, T => (V?)Get(typeof(V));

    public bool Exists(Type type) => parts.ContainsKey(type);

    public Dictionary<Type, T?>.ValueCollection.Enumerator GetEnumerator() => parts.Values.GetEnumerator();

    IEnumerator<T?> IEnumerable<T?>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Writes the slots with their types. By default, JSON would only list the parts.</summary>
    public sealed class PartCollectionConverter : JsonConverter
    {
        // As keys of a JSON object, types would be read without the check that keeps foreign ones out.
        private static readonly DictionaryJsonConverter<Type, T?> slots = new();

        public override bool CanConvert(Type objectType) => objectType == typeof(PartCollection<T>);

        public override object ReadJson(
            JsonReader reader,
            Type objectType,
            object? existingValue,
            JsonSerializer serializer
        ) =>
            slots.ReadJson(reader, typeof(Dictionary<Type, T?>), null, serializer)
                is Dictionary<Type, T?> { Count: > 0 } items
                ? new PartCollection<T>(items)
                : new PartCollection<T>();

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            slots.WriteJson(writer, ((PartCollection<T>)value!).parts, serializer);
    }
}
