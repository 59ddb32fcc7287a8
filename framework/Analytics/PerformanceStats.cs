namespace JUXFramework.Analytics;

public sealed class PerformanceStats : Analytic
{
    /// <param name="Samples">Frames a second; -1 for a sample that was not finished.</param>
    public PerformanceStats(float[] Samples)
        : base("performance_stats") => Add(nameof(Samples), Samples.Clone());
}
