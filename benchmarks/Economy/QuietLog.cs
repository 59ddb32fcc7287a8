using System;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// Until it is disposed, only warnings and worse get through: every made-up result would write a line.
/// </summary>
internal sealed class QuietLog : ILogHandler, IDisposable
{
    private readonly ILogHandler usual = EngineLog.Handler;

    public QuietLog() => EngineLog.Handler = this;

    public void Dispose() => EngineLog.Handler = usual;

    public void LogException(Exception exception, EngineObject? context) => usual.LogException(exception, context);

    public void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments)
    {
        if (kind != LogKind.Log)
            usual.LogFormat(kind, context, format, arguments);
    }
}
