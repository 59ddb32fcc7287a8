using System;
using System.Globalization;
using System.IO;

namespace EngineLayer;

public enum LogKind
{
    Log,
    Warning,
    Assert,
    Error,
    Exception,
}

/// <summary>
/// Writes log entries somewhere. One handler is in place at a time; see <see cref="EngineLog.Handler"/>.
/// </summary>
public interface ILogHandler
{
    /// <param name="context">The engine object the entry is about, if any.</param>
    void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments);
    void LogException(Exception exception, EngineObject? context);
}

/// <summary>The log of the whole program. Any thread may write to it.</summary>
public static class EngineLog
{
    private static readonly object writeLock = new();
    private static readonly bool[] withStackTrace = [false, false, true, false, true]; // an error says in words what is wrong

    /// <summary>
    /// Raised for every entry with its kind, its text, and a stack trace where that kind has one; on the writing
    /// thread.
    /// </summary>
    public static event Action<LogKind, string, string>? MessageLogged;

    /// <summary>Can be swapped for a while; put the old one back afterwards.</summary>
    public static ILogHandler Handler { get; set; } = new ConsoleHandler();

    public static void Log(string message) => Handler.LogFormat(LogKind.Log, null, "{0}", message);

    /// <summary>
    /// Logs what the program is doing, step by step, for the developer's log in the game and for reports of faults. It
    /// is kept off the console, where it would hide more useful entries.
    /// </summary>
    public static void Note(string message)
    {
        if (Handler is ConsoleHandler)
            MessageLogged?.Invoke(LogKind.Log, message, "");
        else
            Handler.LogFormat(LogKind.Log, null, "{0}", message);
    }

    public static void Warning(string message) => Handler.LogFormat(LogKind.Warning, null, "{0}", message);

    public static void Error(string message) => Handler.LogFormat(LogKind.Error, null, "{0}", message);

    public static void Assert(bool condition, string message)
    {
        if (!condition)
            Handler.LogFormat(LogKind.Assert, null, "{0}", message);
    }

    public static void Exception(Exception exception, EngineObject? context = null) =>
        Handler.LogException(exception, context);

    public static bool HasStackTrace(LogKind kind) => withStackTrace[(int)kind];

    public static void SetStackTrace(LogKind kind, bool on) => withStackTrace[(int)kind] = on;

    private static void Write(LogKind kind, string message, string stackTrace)
    {
        try
        {
            lock (writeLock)
                Print(kind, message, stackTrace);
        }
        catch (IOException) { } // the output goes to a full disk: no reason to end the game
        MessageLogged?.Invoke(kind, message, stackTrace);
    }

    private static void Print(LogKind kind, string message, string stackTrace)
    {
        var output = kind is LogKind.Log ? Console.Out : Console.Error;
        bool isTold = kind is LogKind.Exception && stackTrace.Length > 0; // the trace begins with the message
        if (!isTold)
            output.WriteLine(kind is LogKind.Log ? message : $"{kind}: {message}");
        if (stackTrace.Length > 0)
            output.WriteLine(stackTrace);
    }

    private sealed class ConsoleHandler : ILogHandler
    {
        public void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments)
        {
            string message =
                arguments.Length == 0 ? format : string.Format(CultureInfo.InvariantCulture, format, arguments);
            Write(kind, message, HasStackTrace(kind) ? Environment.StackTrace : "");
        }

        public void LogException(Exception exception, EngineObject? context) =>
            Write(
                LogKind.Exception,
                $"{exception.GetType().Name}: {exception.Message}",
                HasStackTrace(LogKind.Exception) ? exception.ToString() : ""
            );
    }
}
