/*
 * Checks that KeyCurve interpolates smoothly, obeys its tangents and survives storage, and that
 * each Ease runs from 0 to 1 without a jump. The curves are plain values built in place, so no
 * engine is started.
 */
using System;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CurveTests
{
    [Theory]
    [InlineData(-5f, 1f)]
    [InlineData(2f, 1f)]
    [InlineData(11f, 0.6f)] // half way down between level tangents
    [InlineData(18f, 0.2f)]
    [InlineData(1000f, 0f)]
    [InlineData(float.NaN, 1f)]
    public void ACurveIsSmoothBetweenKeysAndLevelOutside(float time, float value)
    {
        // 11 lies half way between the keys at 4 and 18, where level tangents give the mean of 1
        // and 0.2, which is 0.6. NaN has to end at the first key's value.
        var rollOff = new KeyCurve(new(18f, 0.2f), new(0f, 1f), new(200f, 0f), new(4f, 1f)); // in any order
        Assert.Equal(value, rollOff.Evaluate(time), 0.0001f);
    }

    [Fact]
    public void TangentsSetTheSlopeOnBothSidesOfAKey()
    {
        // The third and fourth numbers are the slopes before and after a key. An infinite slope
        // makes a step: the value stays 1 until time 4 and is 0 from there.
        var curve = new KeyCurve(new(0f, 0f, 0f, 2f), new(2f, 1f, -1f, 3f), new(4f, 0f, float.PositiveInfinity));
        Assert.Equal(2f, (curve.Evaluate(0.001f) - curve.Evaluate(0f)) / 0.001f, 0.01f);
        Assert.Equal(-1f, (curve.Evaluate(2f) - curve.Evaluate(1.999f)) / 0.001f, 0.01f);
        Assert.Equal((1f, 0f), (curve.Evaluate(3.9f), curve.Evaluate(4f))); // a step
        var straight = KeyCurve.Straight((0f, 0f), (1f, 10f), (3f, 0f));
        Assert.Equal((2.5f, 5f), (straight.Evaluate(0.25f), straight.Evaluate(2f)));
    }

    [Fact]
    public void CurvesAreStoredWithTheirTangents()
    {
        var curve = new KeyCurve(
            new(0f, -1f, -0.034f, -0.034f),
            new(1f, 1f, 0.079f, 0.079f),
            new(2f, 0f, 0.078f, 0.078f)
        );
        var copy = StoredJson.Read<KeyCurve>(StoredJson.Write(curve));
        for (float time = 0f; time <= 2f; time += 0.25f)
            Assert.Equal(curve.Evaluate(time), copy.Evaluate(time));
    }

    [Fact]
    public void EveryEaseIsContinuousAndGoesFromStartToEnd()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0f, 1f), (ease.Apply(0f), ease.Apply(1f)));
            float last = 0f;
            for (int i = 1; i <= 1000; i++)
            {
                float value = ease.Apply(i / 1000f);
                // Samples are 0.001 apart, so slopes below 50 pass, but a jump of 0.05 does not.
                Assert.True(MathF.Abs(value - last) < 0.05f, $"{ease} jumps at {i / 1000f}: {last} to {value}");
                last = value;
            }
        }
        Assert.True(Ease.QuadIn.Apply(0.3f) < 0.3f && Ease.QuadOut.Apply(0.3f) > 0.3f && Ease.BackOut.Apply(0.7f) > 1f);
    }
}
