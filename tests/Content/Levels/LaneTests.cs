using System.Linq;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LaneTests
{
    /// <summary>
    /// A split right behind the start or before the finish would tell no player where they lost their time.
    /// </summary>
    [Fact]
    public void RaceSplitsAreReasonablySpaced() =>
        Assert.All(
            AllVenues.Courses.Where(course => course.Kind is CourseKind.Drag or CourseKind.QuarterMile),
            course => Assert.All(course.Venue.CourseOf(course.Kind).Lanes, lane =>
                {
                    float[] splits = lane.Splits;
                    Assert.All(splits.Zip(splits.Prepend(0f), (to, from) => (to - from) / lane.Way.FinishAt), part =>
                        Assert.InRange(part, 0.15f, 0.6f)
                    );
                })
        );
}
