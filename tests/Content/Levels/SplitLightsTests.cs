/*
 * Checks the posts that carry the split lights of a drag strip: a truck knocks one over at hardly
 * any cost in speed, switching on the lights sets it up again, and no part of it disappears with
 * distance. Both tests get their posts from SetUp and look at the left one of the first pair.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Tests;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SplitLightsTests : GameTest
{
    [Fact]
    public void APostFallsWithoutSlowingATruckAndStandsAgainInTheNextRace()
    {
        const float Speed = 20f,
            Slower = 0.3f; // metres a second
        using var trial = new Trial(TestTrucks.Starter());
        var foot = new Vector3(0.8f, 0f, 25f);
        DragSplitsPair[] pairs = SetUp(foot);
        Placement post = pairs[0].Left!.Placement;
        EngineLoop.Advance(2f);
        // The post must rest exactly where it was put, or the same comparison after the reset
        // would mean little.
        Assert.Equal((foot, true), (post.Position, post.GetComponent<PhysicsBody>()!.IsAsleep));

        trial.Truck.SetRolling(Speed);
        float before = 0f;
        bool isPast = trial.Drive(
            5f,
            () =>
            {
                trial.HoldSpeed(Speed);
                // While the post stands, the latest speed is kept; once it tilts by about 8
                // degrees, the truck is held to that last value.
                if (post.Up.Y > 0.99f)
                    before = trial.Speed;
                else
                    Assert.InRange(trial.Speed, before - Slower, Speed + 1f);
            },
            () => trial.Position.Z > foot.Z + 30f
        );
        // Below 0.5 the post leans by more than 60 degrees.
        Assert.True(isPast && post.Up.Y < 0.5f, $"The truck is at {trial.Position}, the post at {post.Position}.");

        // The two seconds afterwards show that it stays up, not only that it was put there.
        new DragSplitLightController(new EventDragSplits { lights = pairs }).EnableAllSplitLights(true);
        EngineLoop.Advance(2f);
        Assert.Equal((foot, 1f), (post.Position, post.Up.Y));
        Assert.Null(post.GetComponent<Destructable.Debris>()); // which is silent when it is hit
    }

    [Fact]
    public void APostIsSeenFromAsFarAwayAsItsLamps()
    {
        float[] limits = CameraDirector.ApplyDrawDistance(new float[32], 1f);
        MeshRenderer[] parts = SetUp(Vector3.UnitZ)[0]
            .Left!.GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        Assert.Equal(3, parts.Length);
        Assert.All(parts, part => Assert.Equal(0f, limits[part.SceneObject.Layer])); // 0 is no limit
    }

    /// <summary>
    /// The view at foot becomes the left post of the first pair, and its mirror image lies behind
    /// the truck, out of the way.
    /// </summary>
    private static DragSplitsPair[] SetUp(Vector3 foot)
    {
        var view = new LevelPlan.View("Post", foot, foot - Vector3.UnitZ);
        return SplitLights.Along(new LevelPlan.Line { Posts = [view, view with { Position = -foot }] });
    }
}
