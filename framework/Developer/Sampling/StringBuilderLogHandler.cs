using System;
using System.Globalization;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>Keeps the log as text, and passes it on. Exceptions are only passed on.</summary>
public class StringBuilderLogHandler(ILogHandler? passThrough = null) : ILogHandler
{
    public StringBuilder Builder { get; } = new();

    public void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments)
    {
        string message =
            arguments.Length == 0 ? format : string.Format(CultureInfo.InvariantCulture, format, arguments);
        lock (Builder)
            Builder.Append($"{kind}\t{(context.Exists() ? context.Name : "")}\t{message}\n");
        passThrough?.LogFormat(kind, context, format, arguments);
    }

    public void LogException(Exception exception, EngineObject? context) =>
        passThrough?.LogException(exception, context);

    /// <summary>The text so far; safe while other threads log.</summary>
    public override string ToString()
    {
        lock (Builder)
            return Builder.ToString();
    }
}
