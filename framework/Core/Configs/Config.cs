using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework.Serialization;
using JUXFramework.ThreadSafe;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JUXFramework;

/// <summary>
/// Base of all tunable values: one asset for each type, packaged under the type's full name. Remote config can change
/// single members without a new version of the game.
/// </summary>
[TypeCacheSubclasses]
public class Config : DataAsset, IDisposable
{
    /// <summary>By type, all stored values as JSON, with the remote ones written over them.</summary>
    internal static readonly Dictionary<Type, string> runtimeJsonOverrides = [];

    static Config() => ShutDown.Add(runtimeJsonOverrides.Clear);

    /// <summary>The shared instance. Keep it rather than ask every frame.</summary>
    public static T Get<T>()
        where T : Config => (T)GetConfig(typeof(T));

    public static Config Get(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        return type.Is<Config>()
            ? GetConfig(type)
            : throw new ArgumentException(
                $"Must be a type which derives from {typeof(Config).FullName}.",
                nameof(type)
            );
    }

    /// <summary>Called after every load.</summary>
    public virtual void Validate() { }

    public void Save() => throw new NotSupportedException("You can only save a Config during design time");

    public virtual void Dispose()
    {
        Destroy(this);
        GC.SuppressFinalize(this);
    }

    public static string GetOverridesKey(Type configType) => "config_override_" + configType.Name.ToLowerInvariant();

    /// <summary>Applies the changes from remote config to all types or, if one of them is faulty, to none.</summary>
    public static void ApplyOverrides(IServerPrefs serverPrefs)
    {
        if (!EngineLoop.Playing)
            throw new InvalidOperationException(
                "Cannot apply config overrides while the game is not playing. This will result in altered scriptable objects!"
            );
        var changed = new List<Config>();
        try
        {
            foreach (var type in Types.GetSubclassesOf(typeof(Config)).Where(type => !type.IsAbstract))
            {
                if (!serverPrefs.TryGet(GetOverridesKey(type), out string? json) || string.IsNullOrWhiteSpace(json))
                    continue;
                if (!Json.IsValidJson(json))
                    throw new InvalidOperationException(
                        $"Override data for config type {type.FullName} is not valid json data."
                    );
                var config = LoadForOverride(type);
                changed.Add(config);
                Populate(config, json);
            }
            foreach (var config in changed)
                config.RuntimeSerializeOverrides();
        }
        finally
        {
            // The next load reads the packaged values, and the overrides if they were stored.
            foreach (var config in changed)
                AssetStore.Unload(config);
        }
    }

    internal static Config GetConfig(Type type)
    {
        var config = Load(type)
            ?? throw new InvalidOperationException($"Unable to load Config of type {type.FullName}.");
        if (runtimeJsonOverrides.TryGetValue(type, out string? json))
            StoredJson.ReadOver(config, json);
        config.Validate();
        return config;
    }

    internal static Config? Load(Type type) => AssetStore.Load("Configs/" + type.FullName, type) as Config;

    internal void RuntimeSerializeOverrides() => runtimeJsonOverrides[GetType()] = StoredJson.Write(this);

    private static Config LoadForOverride(Type type)
    {
        try
        {
            return Get(type);
        }
        catch (InvalidOperationException exception)
        {
            throw new InvalidOperationException(
                $"An error occurred while attempting to load config of type {type.FullName}.",
                exception
            );
        }
    }

    private static void Populate(Config config, string json)
    {
        string type = config.GetType().FullName!;
        try
        {
            StoredJson.ReadOver(config, json, rejectUnknown: true);
        }
        catch (Exception exception) when (exception is JsonException or InvalidCastException)
        {
            throw new InvalidOperationException(
                $"An exception was thrown while trying to populate config of type {type} with the provided json string.",
                exception
            );
        }
        // Never the values: some are keys of services, and the log goes into bug reports.
        if (Debug.isDebugBuild)
            EngineLog.Log(
                $"Adding config override {type}: {string.Join(", ", JObject.Parse(json).Properties().Select(member => member.Name))}"
            );
    }
}
