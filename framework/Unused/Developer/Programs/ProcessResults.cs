using System;
using System.Diagnostics;

namespace JUXFramework;

/// <summary>The results of a program that has ended.</summary>
public sealed class ProcessResults(Process process, DateTime startTime, string[] standardOutput, string[] standardError)
    : IDisposable
{
    public Process Process => process;
    public int ExitCode { get; } = process.ExitCode;
    public TimeSpan RunTime { get; } = process.ExitTime.ToUniversalTime() - startTime.ToUniversalTime();
    public string[] StandardOutput => standardOutput;
    public string[] StandardError => standardError;
    public bool HasErrors => standardError.Length > 0;

    public void Dispose() => process.Dispose();
}
