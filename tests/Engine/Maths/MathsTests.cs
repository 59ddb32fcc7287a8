/*
 * Pins down the conventions of the maths helpers: the handedness of the world, Euler angles in
 * degrees, damping and seeded random numbers. The tests need no running engine and do not depend
 * on each other.
 */
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MathsTests
{
    [Fact]
    public void TheWorldIsLeftHanded()
    {
        // A quarter turn about Y takes forward, Z, to the right, X, and a positive turn about X
        // tips forward downwards.
        Assert.True(Vectors.Same(Vector3.UnitX, Rotations.Euler(0f, 90f, 0f).Rotate(Vector3.UnitZ)));
        Assert.True(Rotations.Euler(30f, 0f, 0f).Rotate(Vector3.UnitZ).Y < 0f);
        Assert.Equal(-90f, Vectors.AngleSigned(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 3);
    }

    [Theory]
    [InlineData(10f, 20f, 30f)]
    [InlineData(330f, 200f, 0f)]
    [InlineData(90f, 0f, 0f)]
    [InlineData(270f, 45f, 0f)]
    public void EulerAnglesSurviveARoundTrip(float x, float y, float z)
    {
        Vector3 back = Rotations.ToEuler(Rotations.Euler(x, y, z));
        Assert.Equal(x, back.X, 2);
        Assert.Equal(y, back.Y, 2);
        Assert.Equal(z, back.Z, 2);
    }

    [Fact]
    public void EulerAnglesAreUnambiguousWhenLookingStraightDown()
    {
        // Looking straight down, yaw and roll turn about the same axis. The result is given as yaw
        // alone: a roll of -90 becomes a yaw of 90.
        Vector3 combined = Rotations.ToEuler(Rotations.Euler(90f, 0f, 0f) * Rotations.Euler(0f, 0f, -90f));
        Assert.True(Vector3.Distance(new Vector3(90f, 90f, 0f), combined) < 0.01f);
        Vector3 down = Rotations.ToEuler(Rotations.Look(-Vector3.UnitY, Vector3.UnitY));
        Assert.True(Vector3.Distance(new Vector3(90f, 0f, 0f), down) < 0.1f);
        // A zero direction has no heading, so it gives no rotation.
        Assert.Equal(Quaternion.Identity, Rotations.Look(Vector3.Zero, Vector3.UnitY));
    }

    [Fact]
    public void SmoothDampNeverPassesItsTarget()
    {
        float value = 0f,
            velocity = 0f,
            last = 0f;
        for (int i = 0; i < 200; i++)
        {
            value = Numbers.SmoothDamp(value, 10f, ref velocity, 0.3f, 1f / 30f);
            // The lower bound is the previous value, so the motion may not turn back either.
            Assert.InRange(value, last, 10f);
            last = value;
        }
        Assert.Equal(10f, value, 2);
    }

    [Fact]
    public void ASeedAlwaysGivesTheSameRandomNumbers()
    {
        var random = new SeededRandom(42);
        uint[] draws = [random.NextUInt(), random.NextUInt(), random.NextUInt()];
        Assert.Equal(SeededDraws, draws);
    }

    // Stored seeds rely on these.
    private static readonly uint[] SeededDraws = [360185622, 1627704702, 880513817];
}
