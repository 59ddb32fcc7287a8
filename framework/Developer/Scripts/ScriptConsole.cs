using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>Runs code that a developer posts to the inspector. All its output goes to the log.</summary>
internal static class ScriptConsole
{
    static ScriptConsole()
    {
        bool hadStackTraces = EngineLog.HasStackTrace(LogKind.Warning);
        ShutDown.Add(() => EngineLog.SetStackTrace(LogKind.Warning, hadStackTraces));
    }

    /// <summary>
    /// Compiles the source on a worker thread, which takes seconds the first time, and runs it on the main thread.
    /// Completes when the script first awaits something, or has ended.
    /// </summary>
    public static async Task Run(string source, Action onMainThreadBefore)
    {
        await ZorvThread.Invoke(onMainThreadBefore);
        try
        {
            Script script = await Task.Run(() => ScriptCompiler.Compile(source, isProgram: true));
            await ZorvThread.Invoke(() => AsyncErrorHandling.WrapErrors(RunAndReport(script, source)));
        }
        catch (Exception error)
        {
            EngineLog.Warning(
                "Scripting Engine caused an exception, you may need to check your code for unsupported syntax: "
                    + $"{error.GetType().Name}: {error.Message}\n\n{error.StackTrace}"
            );
        }
    }

    private static async Task RunAndReport(Script script, string source)
    {
        IReadOnlyList<ScriptError> errors = script.Errors;
        try
        {
            if (errors.Count == 0 && script.Run() is Task rest)
                await rest;
        }
        catch (Exception failure)
        {
            errors = [script.Explain(failure)];
        }

        if (errors.Count > 0)
            EngineLog.SetStackTrace(LogKind.Warning, false);
        foreach (ScriptError error in errors)
            EngineLog.Warning(Describe(error, source));
    }

    private static string Describe(ScriptError error, string source)
    {
        string head = error.Failure is { } failure ? $"{failure.GetType().Name}: {failure.Message}" : error.Message;
        var lines = source
            .Split('\n')
            .Select(
                (line, index) =>
                    index == error.Line ? $"<color=red>{line}</color> // Error was raised here\n" : line + "\n"
            );
        return $"{head}\n\n<code>\n{string.Concat(lines)}</code>";
    }
}
