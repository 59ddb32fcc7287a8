using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Threading.Tasks;
using JUXFramework.Serialization;
using IOFile = System.IO.File;

namespace JUXFramework;

/// <summary>
/// The remote config of the game. No service is hosted for it yet: the values come from a file, a JSON object of texts, and without
/// that file every reader gets its default.
/// </summary>
public sealed class FirebaseServerPrefs : IServerPrefs
{
    private readonly Dictionary<string, string> keyValues = [];
    private readonly bool isReady;

    public FirebaseServerPrefs(string file)
    {
        if (!IOFile.Exists(file)) return;
        try
        {
            if (!Json.TryDeserialize(IOFile.ReadAllText(file), out Dictionary<string, string>? values, out var error)) Bug.Breadcrumb(error!);
            (keyValues, isReady) = (values ?? keyValues, values is not null);
        }
        catch (IOException exception) { Bug.Breadcrumb(exception); }
    }

    public Task<bool> IsReady() => Task.FromResult(isReady);

    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? value)
    {
        value = default;
        return keyValues.TryGetValue(key, out string? text) && ServerValue.TryConvert(text, out value);
    }

    public T Get<T>(string key, T defaultValue) => TryGet(key, out T? value) ? value : defaultValue;
    public object? Get(string key, object? defaultValue) => keyValues.TryGetValue(key, out string? text) ? text : defaultValue;
}
