using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

// The latest entries of the log. They are kept whether or not there is an inspector.
public sealed partial class RemoteIDE
{
    internal const int LogEntriesKept = 2000;

    private static readonly Queue<Log> log = new();
    private static DateTime startTime;
    private static int nextLogId;

    static RemoteIDE() => ShutDown.Add(ForgetLog);

    public sealed class Log
    {
        /// <summary>
        /// The number of the entry, counting all since the start, even those that are no longer kept.
        /// </summary>
        public int recid;

        public double second;
        public string? type,
            message,
            stacktrace;
        public W2UI w2ui = new();

        public sealed class W2UI
        {
            public string? style;
        }
    }

    [StartUpStep(Order = int.MinValue)]
    public static void OnStartup()
    {
        ForgetLog();
        EngineLog.MessageLogged += Keep;
    }

    /// <summary>Adds an entry to the log. Can be called from any thread.</summary>
    public static void OnLog(string message, string stackTrace, LogKind type)
    {
        var entry = new Log
        {
            type = type.ToString(),
            message = message,
            stacktrace = stackTrace,
        };
        entry.w2ui.style = type switch
        {
            LogKind.Error or LogKind.Exception => "background-color: #ff6666",
            LogKind.Warning => "background-color: #ffff99",
            _ => null,
        };
        lock (log)
        {
            if (nextLogId == 0)
                startTime = DateTime.UtcNow;
            entry.recid = nextLogId++;
            entry.second = (DateTime.UtcNow - startTime).TotalSeconds;
            log.Enqueue(entry);
            if (log.Count > LogEntriesKept)
                log.Dequeue();
        }
    }

    private static void Keep(LogKind kind, string message, string stackTrace) => OnLog(message, stackTrace, kind);

    private static void ForgetLog()
    {
        EngineLog.MessageLogged -= Keep;
        lock (log)
        {
            log.Clear();
            nextLogId = 0;
        }
    }

    private static Task<Response?> ReadLog(Request request)
    {
        float after = request.Query<float>("logId");
        Log[] newer;
        lock (log)
            newer = [.. log.Where(entry => entry.recid > after)];
        return Task.FromResult<Response?>(Response.AsJson(newer));
    }
}
