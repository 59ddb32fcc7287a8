using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>
/// Collects what led up to a fault, and writes reports into the data folder. Nothing is sent anywhere. Thread-safe.
/// </summary>
public static partial class Bug
{
    private const int TrailLength = 200,
        LogLength = 2000;

    private static readonly object gate = new();
    private static readonly Queue<(DateTime Time, BreadcrumbRecord Crumb)> trail = new();
    private static readonly Queue<string> log = new();
    private static readonly Dictionary<string, string> tags = [];
    private static readonly List<Func<BugReportAttachment?>> providers = [];

    public enum BreadcrumbType
    {
        Navigation,
        Request,
        Process,
        Log,
        User,
        State,
        Error,
        Manual,
    }

    public enum Severity
    {
        Info,
        Warning,
        Error,
    }

    public readonly record struct BreadcrumbRecord(
        string Message,
        BreadcrumbType Type,
        IReadOnlyDictionary<string, object?> Metadata
    );

    /// <summary>Raised on the thread that leaves the breadcrumb.</summary>
    public static event Action<BreadcrumbRecord>? OnBreadcrumb;

    /// <summary>
    /// The attachments of a report, made anew by their providers at each call. The caller disposes them. A provider
    /// that fails is left out.
    /// </summary>
    public static IReadOnlyList<BugReportAttachment> Attachments
    {
        get
        {
            Func<BugReportAttachment?>[] all;
            lock (gate)
                all = [.. providers];
            return [.. all.Select(Ask).OfType<BugReportAttachment>()];
        }
    }

    static Bug() => ShutDown.Add(Reset);

    /// <summary>Starts to keep the log, and to write a report for each error that nobody catches.</summary>
    [StartUpStep(Order = -100)]
    public static void Initialize()
    {
        EngineLog.MessageLogged += OnLogged;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandled;
        AddAttachment(FullLog);
        SetTag("version", Version.Application.Full);
        SetTag("branch", Version.Application.Branch);
        SetTag("id", ZorvID.ShortID, "device");
        SetTag("system", DeviceInfo.System, "device");
        SetTag("graphics", DeviceInfo.GraphicsName, "device");
    }

    private static void Reset()
    {
        OnBreadcrumb = null;
        EngineLog.MessageLogged -= OnLogged;
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandled;
        lock (gate)
        {
            trail.Clear();
            log.Clear();
            tags.Clear();
            providers.Clear();
            reported.Clear();
        }
    }

    public static void Breadcrumb(string message, IReadOnlyDictionary<string, object?> metadata, BreadcrumbType type)
    {
        var crumb = new BreadcrumbRecord(message, type, metadata);
        lock (gate)
            Keep(trail, (DateTime.UtcNow, crumb), TrailLength);
        OnBreadcrumb?.Invoke(crumb);
    }

    public static void Breadcrumb(string message, BreadcrumbType type) =>
        Breadcrumb(message, new Dictionary<string, object?>(), type);

    /// <param name="keyValuePairs">Keys and values, alternating.</param>
    public static void Breadcrumb(string message, params string[] keyValuePairs)
    {
        if (keyValuePairs.Length % 2 != 0)
            throw new ArgumentException("keyValuePairs must be an even length.");
        var metadata = new Dictionary<string, object?>();
        for (int i = 0; i < keyValuePairs.Length; i += 2)
            metadata[keyValuePairs[i]] = keyValuePairs[i + 1];
        Breadcrumb(message, metadata, BreadcrumbType.Log);
    }

    /// <summary>Records an error that was caught and does not stop the game.</summary>
    public static void Breadcrumb(Exception exception)
    {
        if (Debug.isDebugBuild)
            EngineLog.Error($"{exception.GetType()}: {exception.Message}\n{exception.StackTrace}");
        if (exception is AggregateException several)
            foreach (Exception inner in several.InnerExceptions)
                Breadcrumb(inner);
        Breadcrumb(
            "Caught-Exception",
            "Type",
            exception.GetType().ToString(),
            "Message",
            exception.Message,
            "StackTrace",
            exception.StackTrace ?? ""
        );
    }

    /// <summary>A fact that every later report carries.</summary>
    public static void SetTag(string key, object? value, string? group = null)
    {
        lock (gate)
            tags[$"{group ?? "app"}.{key}"] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
    }

    /// <param name="provider">Called each time a report is put together; it may return null.</param>
    public static void AddAttachment(Func<BugReportAttachment?> provider)
    {
        lock (gate)
            if (!providers.Contains(provider))
                providers.Add(provider);
    }

    public static void RemoveAttachment(Func<BugReportAttachment?> provider)
    {
        lock (gate)
            providers.Remove(provider);
    }

    private static BugReportAttachment? Ask(Func<BugReportAttachment?> provider)
    {
        try
        {
            return provider();
        }
        catch (Exception exception)
        {
            Breadcrumb(exception);
            return null;
        }
    }

    private static void OnLogged(LogKind kind, string message, string stackTrace)
    {
        lock (gate)
            Keep(
                log,
                string.Create(
                        CultureInfo.InvariantCulture,
                        $"{DateTime.UtcNow:HH:mm:ss.fff} {kind}: {message}\n{stackTrace}"
                    )
                    .TrimEnd(),
                LogLength
            );

        // Later, because the error may have come in the middle of drawing, when no screenshot can be taken.
        if (kind == LogKind.Exception && EngineLoop.HasWindow)
            MainThread.Post(() => Report(message, stackTrace, Severity.Error));
    }

    private static void OnUnhandled(object sender, UnhandledExceptionEventArgs failure)
    {
        if (failure.ExceptionObject is Exception exception)
            Report(exception, Severity.Error);
    }

    private static BugReportAttachment FullLog()
    {
        lock (gate)
            return new BugReportAttachment("full_log.log", Encoding.UTF8.GetBytes(string.Join('\n', log)));
    }

    private static void Keep<T>(Queue<T> latest, T entry, int most)
    {
        if (latest.Count == most)
            latest.Dequeue();
        latest.Enqueue(entry);
    }
}
