using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>Collects what led up to a fault. Error reporters subscribe and keep the trail that their reports carry.</summary>
public static class Bug
{
    public enum BreadcrumbType { Navigation, Request, Process, Log, User, State, Error, Manual }

    public readonly record struct BreadcrumbRecord(string Message, BreadcrumbType Type, IReadOnlyDictionary<string, object?> Metadata);

    /// <summary>Raised on the thread that leaves the breadcrumb.</summary>
    public static event Action<BreadcrumbRecord>? OnBreadcrumb;

    static Bug() => ShutDown.Add(() => OnBreadcrumb = null);

    public static void Breadcrumb(string message, IReadOnlyDictionary<string, object?> metadata, BreadcrumbType type) =>
        OnBreadcrumb?.Invoke(new BreadcrumbRecord(message, type, metadata));

    /// <param name="keyValuePairs">Keys and values in turn.</param>
    public static void Breadcrumb(string message, params string[] keyValuePairs)
    {
        if (keyValuePairs.Length % 2 != 0) throw new ArgumentException("keyValuePairs must be an even length.");
        var metadata = new Dictionary<string, object?>();
        for (int i = 0; i < keyValuePairs.Length; i += 2) metadata[keyValuePairs[i]] = keyValuePairs[i + 1];
        Breadcrumb(message, metadata, BreadcrumbType.Log);
    }

    /// <summary>For an error that was caught and does not stop the game.</summary>
    public static void Breadcrumb(Exception exception)
    {
        if (Debug.isDebugBuild) EngineLog.Error($"{exception.GetType()}: {exception.Message}\n{exception.StackTrace}");
        if (exception is AggregateException several)
            foreach (Exception inner in several.InnerExceptions) Breadcrumb(inner);
        Breadcrumb("Caught-Exception", "Type", exception.GetType().ToString(), "Message", exception.Message, "StackTrace", exception.StackTrace ?? "");
    }
}
