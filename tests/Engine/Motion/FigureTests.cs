/*
 * Checks how Figure bends arms towards goals and turns a head, and how LookConstraint aims a rod.
 * Each test hangs bones under the figure with Bone, sets goals and weights, and runs frames,
 * because the figure poses its limbs during a frame; the constraint is applied directly with
 * ApplyNow. The results are read from the world placement of the bones.
 */
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class FigureTests : HeadlessTest
{
    private readonly Figure figure = new SceneObject("Driver").AddComponent<Figure>();

    private Placement Bone(string name, Placement parent, Vector3 offset)
    {
        var bone = new SceneObject(name).Placement;
        bone.SetParent(parent, keepWorldPlacement: false);
        bone.LocalPosition = offset;
        return bone;
    }

    /// <summary>
    /// The shoulder sits 1.4 m above the figure and the bones are 0.3 and 0.25 m long, so the hand
    /// reaches 0.55 m at most.
    /// </summary>
    private Limb NewArm()
    {
        var upper = Bone("Upper", figure.Placement, new(0f, 1.4f, 0f));
        var lower = Bone("Lower", upper, new(0.3f, 0f, 0f));
        return new Limb
        {
            Upper = upper,
            Lower = lower,
            End = Bone("Hand", lower, new(0.25f, 0f, 0f)),
        };
    }

    [Fact]
    public void HandsReachTheirGoalWithTheElbowTowardsTheHint()
    {
        var arm = figure.LeftArm = NewArm();
        var grip = new Vector3(0.2f, 1.3f, 0.35f);
        var turn = Rotations.Euler(20f, 30f, 40f);
        int calls = 0;
        // The handler runs once per frame and reads grip at that moment, so assigning grip further
        // down moves the goal without a new handler.
        figure.Posing += layer =>
        {
            calls++;
            arm.Reach(grip, turn);
            arm.HintPosition = new Vector3(0f, -5f, 0.2f);
            arm.HintWeight = 1f;
        };
        for (int i = 0; i < 100; i++)
            EngineLoop.Frame(0.02);
        Assert.Equal(100, calls);
        Assert.True(Vector3.Distance(grip, arm.End.Position) < 0.001f);
        Assert.True(Rotations.Same(turn, arm.End.Rotation));
        // The hint far below pulls the elbow under the hand, which is held at 1.3 m.
        Assert.True(arm.Lower.Position.Y < 1.3f);
        Assert.Equal(0.3f, Vector3.Distance(arm.Upper.Position, arm.Lower.Position), 0.0001f);

        grip = new Vector3(0f, 1.4f, 5f); // out of reach: the arm points at it
        EngineLoop.Frame(0.02);
        // The stretched arm points straight ahead: 0.3 + 0.25 = 0.55 m.
        Assert.Equal(0.55f, arm.End.Position.Z, 0.01f);
    }

    [Fact]
    public void HalfWeightMovesAHandHalfWayAndZeroRestoresThePose()
    {
        var arm = figure.RightArm = NewArm();
        var free = arm.End.Position;
        arm.GoalPosition = free + new Vector3(-0.2f, 0f, 0.2f);
        arm.PositionWeight = 0.5f;
        for (int i = 0; i < 50; i++)
            EngineLoop.Frame(0.02);
        Assert.True(Vector3.Distance(free + new Vector3(-0.1f, 0f, 0.1f), arm.End.Position) < 0.001f);
        arm.PositionWeight = 0f;
        // Fifty frames at half weight must not have added up in the bones: at weight zero the hand
        // is back in its first pose.
        EngineLoop.Frame(0.02);
        Assert.True(Vector3.Distance(free, arm.End.Position) < 0.0001f);
    }

    [Theory]
    [InlineData(1f, 0f, 1f, 45f)]
    [InlineData(0.01f, 0f, -1f, 75f)] // nobody looks straight back
    public void TheHeadTurnsAsFarAsANeckDoes(float x, float y, float z, float degrees)
    {
        figure.Head = Bone("Head", figure.Placement, new(0f, 1.6f, 0f));
        // The goal at 45 degrees is met in full. The other lies almost straight behind, where its
        // small X gives it a side, and the turn ends at 75.
        figure.LookPosition = figure.Head.Position + new Vector3(x, y, z);
        figure.LookWeight = 1f;
        for (int i = 0; i < 10; i++)
            EngineLoop.Frame(0.02);
        Assert.Equal(degrees, Vectors.Angle(Vector3.UnitZ, figure.Head.Forward), 0.1f);
    }

    [Fact]
    public void ARodFacesItsTargetAndLeansWithTheTruck()
    {
        figure.Placement.Rotation = Rotations.Euler(0f, 0f, 30f);
        var rod = Bone("Rod", figure.Placement, Vector3.Zero).SceneObject.AddComponent<LookConstraint>();
        rod.Target = Bone("Axle", figure.Placement, new(1f, 0f, 1f));
        rod.Lock = LockedAxis.Y;
        rod.ApplyNow();
        // The rod stands at the origin, so the target's position is also the direction to it.
        Assert.True(Vectors.Angle(rod.Placement.Forward, rod.Target.Position) < 0.1f);
        Assert.True(Vectors.Angle(rod.Placement.Up, figure.Placement.Up) < 0.1f);
    }
}
