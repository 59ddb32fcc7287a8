using System;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace JUXFramework.Serialization;

/// <summary>
/// Lets "$type" name only the game's <see cref="DataTypes"/>: such text also comes from servers and backups.
/// </summary>
internal sealed class KnownTypesBinder : ISerializationBinder
{
    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) =>
        (typeName, assemblyName) = TypeRegistry.Split(TypeRegistry.ShortName(serializedType));

    public Type BindToType(string? assemblyName, string typeName) =>
        TypeRegistry.Find(typeName) is { } type && DataTypes.Includes(type)
            ? type
            : throw new JsonSerializationException(
                $"Stored JSON may not create '{typeName}, {assemblyName}', which is not marked as a data type."
            );
}
