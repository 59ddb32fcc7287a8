using System;
using System.Threading;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Calls something that may fail until it succeeds. Blocks its thread; use it on one thread at a time.
/// </summary>
public static class Retry
{
    /// <summary>
    /// The first result that the validator accepts, or the default after the given number of attempts. A logged error
    /// also fails an attempt.
    /// </summary>
    /// <param name="retryDelay">Seconds to wait after each failed attempt.</param>
    public static M Synchronous<M>(Func<M> func, Func<M, bool> validator, int retries, float retryDelay, M defaultValue)
    {
        var pause = TimeSpan.FromMilliseconds(Math.Round(retryDelay * 1000.0));
        for (int attempt = 0; attempt < retries; attempt++)
        {
            if (TryOnce(func, out M? result) && Accepts(validator, result!))
                return result!;
            Thread.Sleep(pause);
        }
        return defaultValue;
    }

    private static bool TryOnce<M>(Func<M> func, out M? result)
    {
        result = default;
        using var handler = new RetryLogHandler();
        try
        {
            result = func();
            return !handler.Error;
        }
        catch (Exception error) when (!error.IsUnsafeException())
        {
            return false;
        }
    }

    private static bool Accepts<M>(Func<M, bool> validator, M result)
    {
        try
        {
            return validator(result);
        }
        catch (Exception error) when (!error.IsUnsafeException())
        {
            return false;
        }
    }

    /// <summary>
    /// Notes whether an error is logged, from its construction until it is disposed. Every entry still reaches the log.
    /// </summary>
    public class RetryLogHandler : ILogHandler, IDisposable
    {
        private readonly ILogHandler passThrough = EngineLog.Handler;

        public RetryLogHandler() => EngineLog.Handler = this;

        public bool Error { get; private set; }

        public virtual void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments)
        {
            if (kind is LogKind.Error or LogKind.Exception)
                Error = true;
            passThrough.LogFormat(kind, context, format, arguments);
        }

        public virtual void LogException(Exception exception, EngineObject? context) =>
            passThrough.LogException(exception, context);

        public virtual void Dispose() => EngineLog.Handler = passThrough;
    }
}
