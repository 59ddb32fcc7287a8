using System;
using System.Collections.Generic;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>A value that may differ per platform, with a fallback for those without one of their own.</summary>
public class PerPlatform<T> : IJsonDictionary<T>, ICloneable
{
    private const string KEY_DEFAULT = "default";

    public PerPlatform() { }

    /// <summary>Keeps the dictionary itself, not a copy.</summary>
    public PerPlatform(Dictionary<string, T> values) => Values = values;

    /// <summary>A value of zero or null means that a platform has none of its own.</summary>
    public PerPlatform(T Value, T GooglePlay, T AppleAppStore, T PS4, T Steam)
    {
        Values.Add(KEY_DEFAULT, Value);
        AddOwn(Platform.GooglePlay, GooglePlay);
        AddOwn(Platform.AppleAppStore, AppleAppStore);
        AddOwn(Platform.PS4, PS4);
        AddOwn(Platform.SteamWindows, Steam);
        AddOwn(Platform.SteamLinux, Steam);
        AddOwn(Platform.SteamOSX, Steam);
    }

    /// <summary>The values by platform name, and the fallback under "default".</summary>
    [Saved]
    public Dictionary<string, T> Values { get; set; } = [];

    public T Value => Values.TryGetValue(Platform.Current.Name, out T? own) ? own : DefaultValue;
    public string Key => Values.ContainsKey(Platform.Current.Name) ? Platform.Current.Name : KEY_DEFAULT;

    private T DefaultValue => Values.GetValueOrDefault(KEY_DEFAULT)!;

    public static implicit operator T(PerPlatform<T> value) => value.Value;

    IDictionary<string, T> IJsonDictionary<T>.Get() => Values;

    void IJsonDictionary<T>.Set(string key, T value) => Values.Add(key, value);

    public object Clone()
    {
        var clone = (PerPlatform<T>)MemberwiseClone();
        clone.Values = new Dictionary<string, T>(Values);
        return clone;
    }

    private void AddOwn(IPlatform platform, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(value, default))
            Values.Add(platform.Name, value);
    }
}
