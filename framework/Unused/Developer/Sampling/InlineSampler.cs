using System;
using System.Collections.Generic;
using System.Runtime.CompilerServices;
using JUXFramework;

/// <summary>
/// Returns one sampler for each calling line, so that a hot path doesn't create any. Keep one of these for each source
/// file.
/// </summary>
public class InlineSampler
{
    private readonly Dictionary<int, ProfilerSampler> samplers = [];
    private DisposableSampler? disposableSampler;

    /// <summary>Gives a sampler the shape of a using block; the caller still begins and ends it.</summary>
    public sealed class DisposableSampler : IDisposable
    {
        public ProfilerSampler? sampler;

        public void Dispose() { }
    }

    public ProfilerSampler? previousSampler { get; private set; }

    public ProfilerSampler Sample([CallerLineNumber] int line = 0, [CallerMemberName] string member = "")
    {
        if (!samplers.TryGetValue(line, out ProfilerSampler? sampler))
            samplers[line] = sampler = new ProfilerSampler($"{member} {line}");
        return previousSampler = sampler;
    }

    /// <summary>Always the same object.</summary>
    public DisposableSampler Disposable([CallerLineNumber] int line = 0, [CallerMemberName] string member = "")
    {
        disposableSampler ??= new DisposableSampler();
        disposableSampler.sampler = Sample(line, member);
        return disposableSampler;
    }

    public void End() => previousSampler = null;
}
