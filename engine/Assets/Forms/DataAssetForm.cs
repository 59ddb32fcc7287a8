/*
 * Turns data assets into UTF-8 JSON and back. `Write` puts the full class name in front of the
 * stored values; `Read` uses it to find a class among the loaded assemblies, creates an instance
 * and lays the values over it. Renaming a class or its namespace therefore makes its older files
 * unreadable.
 */
using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace EngineLayer;

/// <summary>Stores data assets as JSON whose member "type" names their class.</summary>
public static class DataAssetForm
{
    private const string TypeMember = "type";
    /// <summary>
    /// A null value records a name that was searched without success, so that it is not searched
    /// again.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Type?> types = new();

    public static byte[] Write(DataAsset asset)
    {
        var json = JObject.Parse(StoredJson.Write(asset));
        // JObject refuses duplicate members, so an asset whose own JSON already has a member
        // "type" makes this throw.
        json.AddFirst(new JProperty(TypeMember, asset.GetType().FullName));
        return Encoding.UTF8.GetBytes(json.ToString(Formatting.Indented));
    }

    public static DataAsset Read(string name, byte[] bytes)
    {
        string json = Encoding.UTF8.GetString(bytes);
        string typeName = (string?)JObject.Parse(json)[TypeMember]
            ?? throw new JsonException($"\"{name}\" does not name its type.");
        var type = types.GetOrAdd(typeName, FindType)
            ?? throw new JsonException($"\"{name}\" has the unknown type \"{typeName}\".");
        // Runs the parameterless constructor even if it is private; its values remain where the
        // JSON is silent.
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.Name = name;
        StoredJson.ReadOver(asset, json);
        asset.OnLoaded();
        return asset;
    }

    // Only data assets are searched, so no file can create anything else.
    private static Type? FindType(string name) =>
        AppDomain
            .CurrentDomain.GetAssemblies()
            .Select(assembly => assembly.GetType(name))
            .FirstOrDefault(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(DataAsset)));
}
