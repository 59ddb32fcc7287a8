/*
 * Shapes the contracts by which Newtonsoft.Json reads and writes engine types: stored fields take
 * the place of public members, structs are filled over their present value, and engine objects
 * become a single text. The resolver picks a type's members and then prepares a property for each,
 * attaching converters that run later, when values are read or written. The optional references
 * serve both directions: Keep supplies the text for an object without a path, and TryFind turns
 * such a text back into the object.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace EngineLayer;

/// <summary>Tells the JSON library which members of our types are stored, and how.</summary>
/// <param name="references">
/// Keeps references to objects without a path. Without it, such references are left out, or are null in a list.
/// </param>
internal sealed class StoredContracts(LiveJson.References? references = null) : DefaultContractResolver
{
    /// <summary>
    /// One instance serves all resolvers because it holds no state, whereas the asset converter
    /// depends on the references of its resolver.
    /// </summary>
    private static readonly StructConverter structConverter = new();

    private readonly AssetConverter assetConverter = new(references);

    /// <summary>
    /// Library types keep the default choice of members. Other types, including vectors from
    /// System.Numerics, are stored by their fields, leaving out delegates.
    /// </summary>
    protected override List<MemberInfo> GetSerializableMembers(Type objectType) =>
        IsLibraryType(objectType)
            ? base.GetSerializableMembers(objectType)
            : [.. StoredFields.Of(objectType).Where(f => !f.FieldType.IsAssignableTo(typeof(Delegate)))];

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (member is not FieldInfo field)
            return property;
        var type = field.FieldType;
        property.Readable = property.Writable = true; // private ones too
        property.PropertyName = NameOf(field);
        // By default Newtonsoft.Json adds to an existing list, so a list of 1 and 2 read over with
        // [3] would become 1, 2, 3. Replace makes it just 3. Reuse fills other objects in place,
        // which keeps values that the text omits.
        property.ObjectCreationHandling = type.IsAssignableTo(typeof(IEnumerable))
            ? ObjectCreationHandling.Replace
            : ObjectCreationHandling.Reuse;
        if (type.IsAssignableTo(typeof(EngineObject)))
        {
            property.Converter = assetConverter;
            // Scene objects have no path, and a missing value must not clear the field on reading.
            if (references is null)
                property.ShouldSerialize = target =>
                    field.GetValue(target) is not EngineObject value || AssetStore.PathOf(value) is not null;
        }
        else if (ElementOf(type).IsAssignableTo(typeof(EngineObject)))
        {
            // The converter applies to the elements or dictionary values, while the collection
            // itself is handled as usual.
            property.ItemConverter = assetConverter;
        }
        return property;
    }

    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        if (objectType.IsAssignableTo(typeof(IStoredCalls)))
        {
            // BeforeStored runs before the members are read for writing, so it can still change
            // what gets stored. AfterRead runs once the members are filled, also when an existing
            // object is populated.
            contract.OnSerializingCallbacks.Add((target, _) => ((IStoredCalls)target).BeforeStored());
            contract.OnDeserializedCallbacks.Add((target, _) => ((IStoredCalls)target).AfterRead());
        }
        return contract;
    }

    /// <summary>
    /// Sends structs of our own and those of System.Numerics to the struct converter. Enums,
    /// primitives and library structs such as DateTime keep their usual handling.
    /// </summary>
    protected override JsonConverter? ResolveContractConverter(Type objectType) =>
        objectType.IsValueType && !objectType.IsEnum && !objectType.IsPrimitive && !IsLibraryType(objectType)
            ? structConverter
            : base.ResolveContractConverter(objectType);

    /// <summary>
    /// The dot in the prefix keeps a namespace such as "Systems" from matching. A type without a
    /// namespace does not count as a library type.
    /// </summary>
    private static bool IsLibraryType(Type type) =>
        type.Namespace is { } space
        && (space == "System" || space.StartsWith("System.", StringComparison.Ordinal))
        && space != "System.Numerics";

    /// <summary>
    /// These names are the keys in stored text, so changing the rule makes existing text
    /// unreadable. The field X of a Vector3 becomes "x", and "&lt;Speed&gt;k__BackingField" becomes
    /// "Speed".
    /// </summary>
    private static string NameOf(FieldInfo field)
    {
        if (field.DeclaringType!.Namespace == "System.Numerics")
            return field.Name.ToLowerInvariant();
        return field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name; // the backing field of a property
    }

    private static Type ElementOf(Type type)
    {
        if (type.IsArray)
            return type.GetElementType()!;
        // The last argument is the value type of a dictionary, so Dictionary<string, Sprite> gives
        // Sprite. A type that is no collection is returned as it is.
        return type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) ? type.GetGenericArguments()[^1] : type;
    }

    /// <summary>Fills the existing value, so that coordinates missing from the text stay as they are.</summary>
    private sealed class StructConverter : JsonConverter
    {
        /// <summary>
        /// With this false, the serializer writes structs through their normal contract and does
        /// not call WriteJson.
        /// </summary>
        public override bool CanWrite => false;

        public override bool CanConvert(Type objectType) => objectType.IsValueType;

        public override object? ReadJson(
            JsonReader reader,
            Type objectType,
            object? existingValue,
            JsonSerializer serializer
        )
        {
            if (reader.TokenType == JsonToken.Null)
                return existingValue;
            // Populate changes the boxed copy in place, so the same box must be returned for the
            // caller to store. Reading {"y":5} over (1, 2, 3) gives (1, 5, 3). Populate works from
            // the contract rather than the converter, so this does not call itself again.
            object box = existingValue ?? Activator.CreateInstance(objectType)!;
            serializer.Populate(reader, box);
            return box;
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            throw new NotSupportedException();
    }

    /// <summary>Stores an asset as its path only, since assets lie in packages of their own.</summary>
    private sealed class AssetConverter(LiveJson.References? references) : JsonConverter
    {
        public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(EngineObject));

        public override object? ReadJson(
            JsonReader reader,
            Type objectType,
            object? existingValue,
            JsonSerializer serializer
        )
        {
            // An explicit null clears the reference, unlike a member missing from the text, which
            // leaves the field alone.
            if (reader.TokenType == JsonToken.Null)
                return null;
            string path =
                reader.Value as string
                ?? throw new JsonSerializationException($"\"{reader.Path}\" needs the path of an asset.");
            // Kept objects are looked up first, so their texts do not reach the asset store.
            if (references is not null && references.TryFind(path, out var present))
                return present;
            var asset = AssetStore.LoadByReference(path, objectType);
            // An unknown path only logs a warning and yields null, so the rest of the text is
            // still read.
            if (asset is null)
                EngineLog.Warning($"\"{reader.Path}\" refers to \"{path}\", but there is no such {objectType.Name}.");
            return asset;
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            writer.WriteValue(value is EngineObject asset ? AssetStore.PathOf(asset) ?? references?.Keep(asset) : null);
    }
}
