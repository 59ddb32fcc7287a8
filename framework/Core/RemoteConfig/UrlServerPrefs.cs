using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Threading.Tasks;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>Values from one JSON object at a web address.</summary>
public class UrlServerPrefs(string url) : IServerPrefs
{
    private readonly Dictionary<string, object?> serverValues = [];
    private TaskCompletionSource<bool> tcs = new();

    public IReadOnlyDictionary<string, object?> ServerValues => serverValues;

    public static Dictionary<string, object?>? GetVariablesFromJson(string json) =>
        Json.Deserialize<Dictionary<string, object?>>(json);

    public Task<bool> IsReady() => tcs.Task;

    public virtual bool TryGetVariable(string key, [NotNullWhen(true)] out object? serverValue) =>
        serverValues.TryGetValue(key, out serverValue) && serverValue is not null;

    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? value) =>
        ServerValue.TrySafeConvert(serverValues.GetValueOrDefault(key), out value);

    public T Get<T>(string key, T defaultValue) =>
        TryGetVariable(key, out object? stored) && ServerValue.TrySafeConvert(stored, out T? value)
            ? value
            : defaultValue;

    public object? Get(string key, object? defaultValue) =>
        TryGetVariable(key, out object? value) ? value : defaultValue;

    /// <summary>
    /// Fetches the values. Returns false and keeps the earlier ones if there was no answer; an answer that is not a
    /// JSON object is an error.
    /// </summary>
    public virtual async Task<bool> Fetch(TimeSpan timeout)
    {
        var fetched = tcs = new TaskCompletionSource<bool>();
        bool succeeded = false;
        try
        {
            if (await Download(timeout) is not { } json || GetVariablesFromJson(json) is not { } values)
                return false;
            serverValues.Clear();
            foreach (var (key, value) in values)
                serverValues[key] = value;
            return succeeded = true;
        }
        finally
        {
            fetched.SetResult(succeeded);
        }
    }

    private async Task<string?> Download(TimeSpan timeout)
    {
        string? json = null;
        await new WebRequest(url, (float)timeout.TotalSeconds).SendRequest(
            completeDelegate: (_, _, text, _) => json = text
        );
        return json;
    }
}
