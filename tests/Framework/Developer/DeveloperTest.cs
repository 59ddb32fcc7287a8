using System;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using EngineLayer;
using ZorvThread = JUXFramework.ThreadSafe.ZorvThread;

namespace FOZ.UnitTests;

/// <summary>Base of tests with an engine that worker threads can reach. Keeps what is logged.</summary>
public abstract class DeveloperTest : HeadlessTest
{
    protected DeveloperTest()
    {
        Directory.CreateDirectory(Folders.Settings);
        EngineLog.MessageLogged += Keep;
        EnterMainThread();
        ZorvThread.Setup();
    }

    protected ConcurrentQueue<string> Logged { get; } = new();

    public override void Dispose()
    {
        EngineLog.MessageLogged -= Keep;
        base.Dispose();
    }

    /// <summary>
    /// A port that was free a moment ago. Another process may take it first, so callers must try again.
    /// </summary>
    internal static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Any, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    /// <summary>Starts the work on the main thread, and runs frames until it has ended.</summary>
    protected static T Finish<T>(Func<Task<T>> work)
    {
        EnterMainThread();
        return RunUntilDone(work());
    }

    protected static void WriteSettings(object settings) =>
        File.WriteAllText(JUXFramework.DeveloperSettings.FilePath, JUXFramework.JSONWriter.ToJson(settings));

    /// <summary>A shell script that stands in for a program.</summary>
    protected string StandIn(string script)
    {
        string path = Path.Combine(DataFolder, "stand-in");
        File.WriteAllText(path, "#!/bin/sh\n" + script);
        using Process chmod = Process.Start("chmod", ["+x", path]);
        chmod.WaitForExit();
        return path;
    }

    private void Keep(LogKind kind, string message, string stackTrace) => Logged.Enqueue(message);
}
