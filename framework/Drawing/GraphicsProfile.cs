using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>
/// A ready-made set of graphics settings for one kind of machine. All derived classes are found automatically.
/// </summary>
/// <typeparam name="T">The record that holds the settings.</typeparam>
[TypeCacheSubclasses]
public abstract class GraphicsProfile<T>
{
    private const string DeviceTable = "default_graphics_profile_by_devicename";

    private static readonly List<GraphicsProfile<T>> profiles = Types
        .GetSubclassesOf(typeof(GraphicsProfile<T>))
        .Where(type => !type.IsAbstract)
        .Select(type => (GraphicsProfile<T>)Activator.CreateInstance(type)!)
        .ToList();

    /// <summary>A new record with the profile's values.</summary>
    public abstract T GetData();
    public abstract string Name { get; }

    /// <summary>Of several profiles that fit, the one with the highest priority is used.</summary>
    public abstract int Priority { get; }

    /// <summary>Whether the machine is strong enough.</summary>
    public virtual bool IsCapabilityMatch() => true;

    public virtual bool IsPlatformMatch() => true;

    /// <summary>
    /// The profile listed for this graphics card, or else the best one that fits; null when none does.
    /// </summary>
    public static GraphicsProfile<T>? GetSystemDefaultProfile() =>
        ListedProfile()
        ?? profiles
            .Where(profile => profile.IsPlatformMatch() && profile.IsCapabilityMatch())
            .MaxBy(profile => profile.Priority);

    /// <summary>The profiles for this platform, the lowest priority first.</summary>
    public static GraphicsProfile<T>[] GetPlatformProfiles() =>
        profiles.Where(profile => profile.IsPlatformMatch()).OrderBy(profile => profile.Priority).ToArray();

    private static GraphicsProfile<T>? ListedProfile() =>
        Assets.Load<TextAsset>(DeviceTable) is { } table
        && Json.TryDeserialize(table.Text, out Dictionary<string, string>? names)
        && names!.TryGetValue(DeviceInfo.GraphicsName, out string? name)
            ? profiles.Find(profile => profile.Name == name)
            : null;
}
