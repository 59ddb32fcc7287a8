using EngineLayer;

namespace JUXFramework;

/// <summary>Reads a song's metadata; null if the key is missing or its value has another type.</summary>
public static class MusicSettingExtensions
{
    public static string? GetMetadataStringValue(this Song musicSetting, string key) =>
        Find(musicSetting, key) as string;

    public static bool? GetMetadataBoolValue(this Song musicSetting, string key) => Find(musicSetting, key) as bool?;

    public static int? GetMetadataIntValue(this Song musicSetting, string key) => Find(musicSetting, key) as int?;

    public static float? GetMetadataFloatValue(this Song musicSetting, string key) => Find(musicSetting, key) as float?;

    private static object? Find(Song song, string key) =>
        song.Metadata.TryGetValue(key, out object? value) ? value : null;
}
