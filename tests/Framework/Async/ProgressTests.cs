/*
 * Checks how a tracker combines the progress of weighted, nested steps, clamps it and reacts to
 * steps registered later.
 */
using System;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ProgressTests
{
    [Fact]
    public void TotalProgressIsTheWeightedMeanOfItsSteps()
    {
        var load = Progress.CreateTracker("load");
        load.Progress = 0.6f;
        var level = load.RegisterEvent("level", ProgressWeight.Huge);
        var garage = load.RegisterEvent("garage", ProgressWeight.Medium);
        Assert.Equal(0f, load.Progress);
        level.Progress = 1.7f;
        // 1.7 counts as 1, and Huge outweighs Medium three to one.
        Assert.Equal(0.75f, load.Progress);

        var body = garage.RegisterEvent("body", ProgressWeight.Small);
        var engine = garage.RegisterEvent("engine", ProgressWeight.Small);
        for (int i = 0; i < 4; i++)
            engine.AddProgressSafe(0.3f);
        // Four times 0.3 is clamped to 1. That is half of garage, which is a quarter of the total:
        // 0.75 + 0.125.
        Assert.Equal(0.875f, load.Progress);
        body.SetProgressSafe(1f);
        Assert.Equal(1f, load.Progress);

        load.RegisterEvent("late", ProgressWeight.Small);
        // The late step weighs a tenth of the others together, so the total falls.
        Assert.Equal(100f / 110f, load.Progress, 5);
        Assert.Throws<NotSupportedException>(() => garage.SetProgressSafe(1f));
        ((IProgressEvent?)null).AddProgressSafe(0.5f);
    }
}
