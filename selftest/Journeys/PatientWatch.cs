using System;
using System.Diagnostics;

namespace FOZ.SelfTest;

/// <summary>
/// Measures how long something is waited for. On a busy machine the process gets to work only now and then, so there
/// the time that it has worked counts: otherwise work that takes a second could seem never to end.
/// </summary>
internal sealed class PatientWatch
{
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private readonly TimeSpan workedBefore = Environment.CpuUsage.TotalTime;

    public TimeSpan Elapsed
    {
        get
        {
            TimeSpan worked = Environment.CpuUsage.TotalTime - workedBefore;
            return worked < watch.Elapsed ? worked : watch.Elapsed;
        }
    }
}
