/*
 * Listens in on the engine's log so that the runner can judge a test by what it logs. Creating the
 * object installs it and disposing it restores the earlier handler; in between, each message is
 * noted and passed on. TestRunner reads the notes after a step and clears them with Reset.
 */
using System;
using System.Globalization;
using EngineLayer;

namespace JUXFramework.Testing;

/// <summary>
/// Replaces the log's handler while a test runs, and notes errors and exceptions, except while another handler has
/// replaced it in turn.
/// </summary>
public sealed class TestLogHandler : ILogHandler, IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this still sees the earlier handler
    /// and not this object.
    /// </summary>
    private readonly ILogHandler passThrough = EngineLog.Handler;

    public TestLogHandler() => EngineLog.Handler = this;

    public bool IsActive => EngineLog.Handler == this;
    public bool HasError { get; private set; }
    public bool HasException => Exception is not null;
    public string Error { get; private set; } = "";
    public Exception? Exception { get; private set; }
    public EngineObject? Context { get; private set; }

    public void Reset()
    {
        HasError = false;
        Error = "";
        Exception = null;
        Context = null;
    }

    public void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments)
    {
        // Only text is available here, so it is wrapped in a plain Exception; a test that expects
        // a specific type will not match it.
        if (IsActive && kind == LogKind.Exception)
            Exception = new Exception(
                $"Application.logMessageReceived caught an exception: {TextOf(format, arguments)}"
            );
        if (IsActive && kind == LogKind.Error)
            (HasError, Error) = (true, TextOf(format, arguments));
        passThrough.LogFormat(kind, context, format, arguments);
    }

    public void LogException(Exception exception, EngineObject? context)
    {
        if (IsActive)
            (Exception, Context) = (exception, context);
        passThrough.LogException(exception, context);
    }

    /// <summary>Also removes any handler that has replaced this one since.</summary>
    public void Dispose() => EngineLog.Handler = passThrough;

    /// <summary>
    /// Without arguments the text is used as it is, since braces in it would make string.Format
    /// throw.
    /// </summary>
    internal static string TextOf(string format, object?[] arguments) =>
        arguments.Length == 0 ? format : string.Format(CultureInfo.InvariantCulture, format, arguments);
}
