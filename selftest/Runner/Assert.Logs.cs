/*
 * Lets a test demand or forbid a log entry or an exception. The public methods turn their
 * arguments into an Expectation and pass it to CheckNow, WatchFor or WatchDuring, depending on
 * whether an action, a time span or a routine is observed. Each of these puts an AssertLogHandler
 * in place of the engine's log handler for that span and compares its Found with IsWanted. The
 * handler still passes entries on, and the earlier one returns when it is disposed.
 */
using System;
using System.Collections;
using System.Diagnostics;
using EngineLayer;

namespace JUXFramework.Testing;

// Checks of what is logged during an action, for some seconds, or while a routine runs. Those that return a routine
// exist in every build.
public static partial class Assert
{
    private const string TextLoggedWithin = "Log of type {0} with text containing '{1}' was logged within {2} seconds.";
    private const string ExceptionLoggedWithin = "Exception of type {0} was logged within {1} seconds";

    /// <summary>
    /// Without the Debug symbol the compiler drops the whole call, so the action does not run
    /// either. Keep work that the test needs elsewhere out of it.
    /// </summary>
    [Conditional(Debug)]
    public static void Logs(
        LogKind kind,
        string contains,
        Action action,
        string message = "Log of type {0} with text containing '{1}' was not logged"
    ) => CheckNow(new(kind, null, contains, true, message.Format(kind, contains)), action);

    [Conditional(Debug)]
    public static void Logs<T>(Action action, string message = "Exception of type {0} was not logged.")
        where T : Exception => CheckNow(Expect<T>(true, message), action);

    [Conditional(Debug)]
    public static void DoesNotLog(
        LogKind kind,
        string contains,
        Action action,
        string message = "Log of type {0} with text containing '{1}' was logged."
    ) => CheckNow(new(kind, null, contains, false, message.Format(kind, contains)), action);

    [Conditional(Debug)]
    public static void DoesNotLog<T>(Action action, string message = "Exception of type {0} was logged.")
        where T : Exception => CheckNow(Expect<T>(false, message), action);

    /// <summary>
    /// Nothing is watched when this is called: the handler is installed at the routine's first
    /// step, so the result has to be run by a coroutine.
    /// </summary>
    public static IEnumerator Logs(
        LogKind kind,
        string contains,
        int seconds,
        string message = "Log of type {0} with text containing '{1}' was not logged within {2} seconds."
    ) => WatchFor(new(kind, null, contains, true, message.Format(kind, contains, seconds)), seconds);

    public static IEnumerator Logs<T>(
        int seconds,
        string message = "Exception of type {0} was not logged within {1} seconds."
    )
        where T : Exception => WatchFor(Expect<T>(true, message, seconds), seconds);

    public static IEnumerator Logs<T>(IEnumerator routine, string message = "Exception of type {0} was not logged")
        where T : Exception => WatchDuring(Expect<T>(true, message), routine);

    public static IEnumerator DoesNotLog(
        LogKind kind,
        string contains,
        int seconds,
        string message = TextLoggedWithin
    ) => WatchFor(new(kind, null, contains, false, message.Format(kind, contains, seconds)), seconds);

    public static IEnumerator DoesNotLog<T>(int seconds, string message = ExceptionLoggedWithin)
        where T : Exception => WatchFor(Expect<T>(false, message, seconds), seconds);

    public static IEnumerator DoesNotLog(
        LogKind kind,
        string contains,
        IEnumerator routine,
        string message = TextLoggedWithin
    ) => WatchDuring(new(kind, null, contains, false, message.Format(kind, contains, routine)), routine);

    public static IEnumerator DoesNotLog<T>(IEnumerator routine, string message = ExceptionLoggedWithin)
        where T : Exception => WatchDuring(Expect<T>(false, message, routine), routine);

    /// <summary>
    /// The span fills {1} in the message, and stays null where the message names the type alone.
    /// </summary>
    private static Expectation Expect<T>(bool isWanted, string message, object? span = null) =>
        new(LogKind.Exception, typeof(T), "", isWanted, message.Format(typeof(T).FullName, span));

    private static void CheckNow(Expectation expected, Action action)
    {
        // Disposed on every way out, so the old handler returns even if the action throws.
        using var watch = expected.Watch();
        bool found;
        // When an exception is wanted, any thrown one is caught, and a wrong type makes the check
        // fail with the message. When it is unwanted, only a fitting one is caught; others, and
        // those thrown while watching for ordinary entries, reach the caller.
        try
        {
            action();
            found = watch.Found;
        }
        catch (Exception exception)
            when (expected.Kind == LogKind.Exception && (expected.IsWanted || expected.Fits(exception)))
        {
            found = expected.Fits(exception); // a thrown exception counts as logged
        }
        Check(found == expected.IsWanted, expected.Message);
    }

    /// <summary>
    /// Stops at the first match. With 2 seconds and an entry after 1.5, a wanted entry passes and
    /// an unwanted one fails at once; without an entry, the full time is waited.
    /// </summary>
    private static IEnumerator WatchFor(Expectation expected, float seconds)
    {
        using var watch = expected.Watch();
        float start = Clock.RealTime;
        while (!watch.Found && Clock.RealTime - start < seconds)
            yield return null;
        // Judged by the clock and not by Found, so an entry first noticed in a frame after the
        // deadline counts as too late.
        bool cameInTime = Clock.RealTime - start < seconds;
        if (cameInTime != expected.IsWanted)
            throw new TimeoutException(expected.Message);
    }

    private static IEnumerator WatchDuring(Expectation expected, IEnumerator routine)
    {
        using var watch = expected.Watch();
        // The runner finishes the inner routine before continuing here. The verdict comes only
        // then, so even an unwanted entry does not cut the routine short.
        yield return routine;
        if (watch.Found != expected.IsWanted)
            throw new Exception(expected.Message);
    }

    /// <param name="Type">The type of the expected exception; null if only the text counts.</param>
    private sealed record Expectation(LogKind Kind, Type? Type, string Text, bool IsWanted, string Message)
    {
        public AssertLogHandler Watch() => new(Kind, Type ?? typeof(Exception), Text);

        /// <summary>
        /// The type must match exactly: ArgumentNullException does not fit an expected
        /// ArgumentException. Without a type, the message has to contain the text, in the same
        /// case.
        /// </summary>
        public bool Fits(Exception exception) =>
            Type is null ? exception.Message.Contains(Text, StringComparison.Ordinal) : exception.GetType() == Type;
    }

    /// <summary>Replaces the log's handler until it is disposed, and watches for one kind of entry.</summary>
    public sealed class AssertLogHandler : ILogHandler, IDisposable
    {
        /// <summary>
        /// Read before the constructor body installs this object; read later, it would be the
        /// object itself, and passing on would never end.
        /// </summary>
        private readonly ILogHandler passThrough = EngineLog.Handler;
        private readonly LogKind logType;
        private readonly Type exceptionType;
        private readonly string text;

        public AssertLogHandler(LogKind logType, Type exceptionType, string text)
        {
            this.logType = logType;
            this.exceptionType = exceptionType;
            this.text = text;
            EngineLog.Handler = this;
        }

        public bool Found { get; private set; }

        public void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments)
        {
            // The text is searched after the arguments have been filled in, so it may span them.
            if (kind == logType && TestLogHandler.TextOf(format, arguments).Contains(text, StringComparison.Ordinal))
                Found = true;
            passThrough.LogFormat(kind, context, format, arguments);
        }

        public void LogException(Exception exception, EngineObject? context)
        {
            if (logType == LogKind.Exception && exception.GetType() == exceptionType)
            {
                Found = true;
                // Passed on as a plain Exception that is marked as expected, with the old message
                // and stack trace as text. An outer watch for the same specific type therefore
                // does not see it.
                exception = new Exception(
                    $"Expected exception of type {exceptionType.Name} occurred\n{exception.Message}\n{exception.StackTrace}"
                );
            }
            passThrough.LogException(exception, context);
        }

        /// <summary>
        /// Restores what was there at construction, so nested handlers must be disposed in reverse
        /// order.
        /// </summary>
        public void Dispose() => EngineLog.Handler = passThrough;
    }
}
