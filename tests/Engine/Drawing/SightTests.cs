/*
 * Places boxes before or behind a camera that stays at its starting place, runs frames by hand,
 * and checks who was told about being in view. Each box carries a Sight, whose flag changes only
 * through the engine's seen and unseen calls. Positions are set before a frame is run, because
 * entering view is found out during the frame.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What cameras see, which also counts without a window.</summary>
public sealed class SightTests : HeadlessTest
{
    private readonly SceneCamera camera = new SceneObject("Camera").AddComponent<SceneCamera>();

    [Theory]
    [InlineData(5f, "fine")]
    [InlineData(20f, "coarse")]
    [InlineData(200f, null)]
    public void DistanceChoosesTheLevelOfDetail(float distance, string? form)
    {
        var truck = new SceneObject("Truck");
        var fine = MakeBox("fine", truck);
        var coarse = MakeBox("coarse", truck);
        truck
            .AddComponent<LevelGroup>()
            .Set(
                [0.1f, 0.02f],
                [
                    [fine],
                    [coarse],
                ]
            );
        // The copy is made while the original is active, so it starts out active itself.
        var copy = truck.Copy();
        truck.SetActive(false); // the copy must choose among its own
        copy.Placement.Position = new Vector3(0f, 0f, distance);
        EngineLoop.Frame(0.01);
        // SingleOrDefault gives null when neither level is seen, as expected at 200, and throws if
        // both are, so this also proves that levels exclude each other.
        Assert.Equal(form, copy.GetComponentsInChildren<Sight>().SingleOrDefault(sight => sight.IsSeen)?.Name);
    }

    [Fact]
    public void AComponentIsToldWhenItsObjectEntersOrLeavesView()
    {
        var box = MakeBox("box");
        var sight = box.GetComponent<Sight>()!;
        box.Placement.Position = new Vector3(0f, 0f, 5f);
        EngineLoop.Frame(0.01);
        Assert.True(sight.IsSeen);
        box.Enabled = false;
        // No frame runs in between: disabling must report the loss at once, while coming back into
        // view takes a frame.
        Assert.False(sight.IsSeen);
        box.Enabled = true;
        EngineLoop.Frame(0.01);
        Assert.True(sight.IsSeen);
        camera.Placement.Rotation = Rotations.Euler(0f, 180f, 0f);
        EngineLoop.Frame(0.01);
        Assert.False(sight.IsSeen);
    }

    [Fact]
    public void AnAnimatorRestsUntilOneOfItsChildrenIsSeen()
    {
        var crowd = new SceneObject("Crowd");
        var fan = MakeBox("Fan", crowd);
        var jump = new MotionClip("Jump", 1f)
        {
            Tracks = [new("Fan", MotionMember.Scale, KeyCurve.Straight((0f, 1f), (1f, 2f)))],
        };
        var animator = crowd.AddComponent<StateAnimator>();
        animator.Plan = new StatePlan("Crowd", [], new MotionLayer(new MotionState("Jump", jump)));
        animator.RestsUnseen = true;
        // Behind the camera, so half a second passes and the clip must still stand at 0.
        crowd.Placement.Position = new Vector3(0f, 0f, -5f);
        EngineLoop.Advance(0.5f);
        Assert.Equal(0f, animator.CurrentState().NormalisedTime);

        // The crowd comes into sight while the animator is off, which must not miss that.
        animator.Enabled = false;
        crowd.Placement.Position = new Vector3(0f, 0f, 5f);
        EngineLoop.Frame(0.01);
        animator.Enabled = true;
        EngineLoop.Advance(0.5f);
        // The clip lasts 1 second, so half a second in view brings it to about 0.5; the range
        // leaves room for the frame step.
        Assert.InRange(animator.CurrentState().NormalisedTime, 0.4f, 0.6f);
        // The track scales Fan from 1 to 2 over the clip, so even at 0.4 the scale would be about
        // 1.4.
        Assert.True(fan.Placement.LocalScale.X > 1.3f);
    }

    private static MeshRenderer MakeBox(string name, SceneObject? parent = null)
    {
        var box = new SceneObject(name);
        if (parent is not null)
            box.Placement.SetParent(parent.Placement);
        box.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
        box.AddComponent<Sight>();
        return box.AddComponent<MeshRenderer>();
    }

    private sealed class Sight : Component
    {
        public bool IsSeen { get; private set; }

        protected override void OnSeen() => IsSeen = true;

        protected override void OnUnseen() => IsSeen = false;
    }
}
