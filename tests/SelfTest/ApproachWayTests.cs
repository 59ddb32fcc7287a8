/*
 * Checks the ways that ApproachWay.Find lays between two bearings: they must end at the right
 * place and heading, without needless detours.
 */
using System;
using System.Numerics;
using FOZ.Tests;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ApproachWayTests
{
    private const float Radius = 20f;

    [Theory]
    [InlineData(0f, 60f, 0f)] // straight ahead
    [InlineData(50f, 30f, 90f)] // a bend to the right
    [InlineData(-50f, 30f, -90f)]
    [InlineData(40f, 0f, 180f)] // exactly as far aside as a full bend takes
    [InlineData(10f, 70f, 0f)] // right, then left
    [InlineData(0f, -30f, 0f)] // behind the truck
    public void TheWayEndsWhereItShould(float x, float z, float heading)
    {
        var end = new Bearing(new Vector2(x, z), heading);

        var way = ApproachWay.Find(default, end, Radius);

        Bearing reached = way.At(way.Length);
        Assert.Equal(0f, Vector2.Distance(end.Place, reached.Place), 0.1f);
        // The dot product of two directions is 1 when they agree, so 180 and -180 degrees count as
        // the same heading.
        Assert.Equal(1f, Vector2.Dot(Bearing.Direction(heading), Bearing.Direction(reached.Heading)), 0.001f);
        Assert.True(way.Length >= Vector2.Distance(default, end.Place) - 0.1f);
    }

    [Fact]
    public void WhoSteersALittleTooFarNeedNotGoRoundOnceMore()
    {
        var way = ApproachWay.Find(new Bearing(default, 15f), new Bearing(new Vector2(0f, 60f), 0f), Radius);

        // The straight distance is 60. A full circle of radius 20 would add about 126, far beyond
        // the upper limit.
        Assert.InRange(way.Length, 50f, 70f);
        Assert.Equal(0f, way.At(30f).Place.X, 5f);
    }
}
