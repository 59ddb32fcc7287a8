using System;
using System.Diagnostics;

namespace JUXFramework;

/// <summary>Adds up the time that one named piece of code takes.</summary>
public sealed class ProfilerSampler(string name)
{
    private readonly Stopwatch watch = new();

    public string Name => name;
    public TimeSpan Total => watch.Elapsed;
    public int Count { get; private set; }

    public void Begin()
    {
        Count++;
        watch.Start();
    }

    public void End() => watch.Stop();
}
