/*
 * Checks how breakable objects react to being hit: which events they raise, what they sound like,
 * which pieces come loose and how they move. The constructor subscribes to the static events and
 * notes them in one list, so a test can compare both their number and their order. Targets are
 * usually placed at the origin, Throw sends a second body at them and runs the physics, and the
 * test then reads the list and the scene. AudioRecorder notes sounds in the same way, either in
 * that list or in one of its own.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DestructionTests : PhysicsTest
{
    /// <summary>
    /// What happened, in order. The test framework makes a new instance for each test, so it starts
    /// empty.
    /// </summary>
    private readonly List<string> heard = [];
    /// <summary>
    /// Identifies the subscriptions, so that Dispose can remove them without keeping the delegates.
    /// </summary>
    private readonly Component listener = new SceneObject().AddComponent<EmptyBehaviour>();

    public DestructionTests()
    {
        Destructable.OnCollision.AddListener(listener, (_, _) => heard.Add("hit"));
        DestructableCaravan.OnCaravanBreak.AddListener(listener, (_, pieces) => heard.Add($"piece {pieces}"));
        JointDestructible.OnJointBreak.AddListener(listener, (_, _) => heard.Add("apart"));
    }

    /// <summary>
    /// The events are static and outlive the test. Without this, later collisions would still be
    /// noted in the list of a finished test.
    /// </summary>
    public override void Dispose()
    {
        Destructable.OnCollision.RemoveListener(listener);
        DestructableCaravan.OnCaravanBreak.RemoveListener(listener);
        JointDestructible.OnJointBreak.RemoveListener(listener);
        base.Dispose();
    }

    [Fact]
    public void RestingOnTheGroundIsNotAHit()
    {
        MakeFloor();
        var cone = MakeBody<BoxCollider>(new Vector3(0f, 0.6f, 0f)).SceneObject.AddComponent<DestructableCone>();
        // The cone has to touch the ground within these steps, as contact alone must not count as
        // a hit.
        Steps(30);
        Assert.False(cone.Hit);
        Assert.Empty(heard);
        Throw(3f, height: 0.7f);
        Assert.True(cone.Hit);
        Assert.Contains("hit", heard);
        Assert.Single(cone.GetComponents<Destructable.Debris>());
    }

    [Fact]
    public void HarderHitsAreLouderAndOnlyTheFirstMakesASound()
    {
        // The volume is an eighth of the speed and at most 1: 2 / 8 = 0.25, 4 / 8 = 0.5, and 16 /
        // 8 = 2 is limited to 1.
        foreach (var (speed, volume) in ((float, float)[])[(2f, 0.25f), (4f, 0.5f), (16f, 1f)])
        {
            var cone = Floating(Vector3.Zero).SceneObject.AddComponent<DestructableCone>();
            cone.SetAudio(new AudioRecorder(heard));
            Throw(speed);
            Assert.Equal([string.Create(CultureInfo.InvariantCulture, $"thump {volume}"), "hit"], heard);
            heard.Clear();
            // Moves the cone away from the body that hit it and stops it, so that the second throw
            // meets it alone and at rest. That throw must still raise the event but make no sound.
            cone.Placement.SetPose(20f * Vector3.UnitY, Quaternion.Identity);
            cone.GetComponent<PhysicsBody>()!.Velocity = Vector3.Zero;
            Throw(speed, height: 20f);
            Assert.Equal(["hit"], heard);
            heard.Clear();
            // The next round uses the same places. Bodies of this one would be in the way if they
            // were not removed at once.
            foreach (var body in SceneObject.FindAll<PhysicsBody>())
                EngineObject.DestroyNow(body.SceneObject);
        }
    }

    [Fact]
    public void APoleStandsInMovingMudUntilItIsHit()
    {
        var pole = MakeBody<BoxCollider>(new Vector3(0f, 0.5f, 0f)).SceneObject.AddComponent<MudBoggingPole>();
        // There is no floor here and the body has gravity, so nothing but the pole itself keeps it
        // at 0.5. The slow push stands for the mud and must not release it.
        pole.GetComponent<PhysicsBody>()!.Velocity = new Vector3(0.1f, 0f, 0f);
        Steps(30);
        Assert.Equal(0.5f, pole.Placement.Position.Y, 0.001f);
        Throw(2f, height: 0.5f);
        Steps(30);
        // Once hit, it falls freely and has to be below zero after these steps.
        Assert.InRange(pole.Placement.Position.Y, -100f, 0f);
        Assert.Equal(["hit"], heard);
    }

    /// <summary>Two bodies of 100 kg: the impulse is 50 times the speed.</summary>
    [Theory]
    [InlineData(3f, "hit", null)]
    [InlineData(6f, "hit", "Knock")]
    [InlineData(14f, "hit,piece 1,piece 1", "Smash")]
    public void ACaravanBreaksOnlyWhenHitHardEnough(float speed, string events, string? effect)
    {
        var whole = Floating(Vector3.Zero);
        // The pieces are above the path of the thrown body, so it hits the caravan and not them.
        PhysicsBody[] pieces = [Floating(new Vector3(0f, 3f, 0f)), Floating(new Vector3(0f, 6f, 0f))];
        foreach (var piece in pieces)
            piece.Placement.SetParent(whole.Placement);
        var caravan = whole.SceneObject.AddComponent<DestructableCaravan>();
        // At 50 times the speed, a speed of 10 would reach this limit. The cases give 150, 300 and
        // 700: the first is too weak for an effect, the second knocks and the third breaks the
        // caravan.
        caravan.breakImpulseMagnitude = 500;
        caravan.onHit = Effect("Knock");
        caravan.onBreak = Effect("Smash");
        caravan.audioClipGroup = "crunch";
        List<string> sounds = [];
        caravan.SetAudio(new AudioRecorder(sounds));
        Throw(speed);

        bool isBroken = effect == "Smash";
        Assert.Equal(events, string.Join(",", heard));
        Assert.Equal(effect is null ? 0 : 1, sounds.Count(sound => sound == "crunch"));
        Assert.Equal(!isBroken, whole.SceneObject.Active);
        // The pieces are inactive while the caravan is whole. When it breaks they are activated
        // and detached, as they would otherwise vanish with the deactivated caravan.
        Assert.All(pieces, piece =>
            Assert.Equal((isBroken, isBroken), (piece.SceneObject.ActiveInTree, piece.Placement.Parent == null))
        );
        Assert.Equal(isBroken ? pieces.Length : 1, SceneObject.FindAll<Destructable.Debris>().Length);
        // Throws if there is more than one emitter, so a knock and a smash can't be shown
        // together. The inactive templates are not found, which is why null stands for no effect.
        var shown = SceneObject.FindAll<ParticleEmitter>().SingleOrDefault();
        Assert.Equal(effect, shown?.Name);
        if (isBroken)
            Assert.All(pieces, piece => Assert.True(piece.Velocity.Z > 1f, "They must fly on."));
        if (shown is not null)
            Assert.InRange(shown.Placement.Position.Length(), 0f, 2f);
        // The effects have to remove themselves, or they would pile up during a run.
        EngineLoop.Advance(2f);
        Assert.Empty(SceneObject.FindAll<ParticleEmitter>());

        static ParticleEmitter Effect(string name) =>
            new SceneObject(name, active: false).AddComponent<ParticleEmitter>();
    }

    [Fact]
    public void AStructureStandsUntilHitAndReportsItsCollapseOnce()
    {
        // Inactive while it is being built, so that the structure wakes with its settings made and
        // its pieces attached.
        var root = new SceneObject("Shed", active: false);
        var shed = root.AddComponent<JointDestructible>();
        shed.unbreakableOnAwake = true;
        // A piece of 100 kg weighs about 981 N, nearly twice this limit. The links can therefore
        // hold only because unbreakableOnAwake keeps them from breaking until the hit.
        shed.breakForce = 500f;
        for (int i = 0; i < 8; i++)
        {
            var piece = MakeBody<BoxCollider>(new Vector3(i * 2f, 0f, 0f), layer: LayerTable.Dynamic);
            piece.Mass = 100f; // more than its link would hold
            piece.Placement.SetParent(root.Placement);
            piece.SceneObject.AddComponent<FixedLink>();
            piece.SceneObject.AddComponent<JointBreakListener>();
            piece.SceneObject.AddComponent<JointDestructableLayerSwap>().attachedCollider =
                piece.GetComponent<Collider>()!;
        }
        root.SetActive(true);
        Steps(20);
        Assert.Equal(8, root.GetComponentsInChildren<FixedLink>().Length);

        // One hit on the first piece has to release all eight links, yet the collapse is reported
        // once and not per link.
        Throw(3f);
        Assert.Empty(root.GetComponentsInChildren<FixedLink>());
        Assert.Equal(["apart"], heard);
        Assert.All(root.Placement.Children, piece =>
            Assert.Equal(LayerTable.DestructableIgnoreAxle, piece.SceneObject.Layer)
        );
    }

    /// <param name="links">The number of links that hold the structure together.</param>
    /// <param name="torn">The number of them that must tear.</param>
    [Theory]
    [InlineData(8, 2)]
    [InlineData(9, 3)]
    public void AStructureIsSmashedWhenAQuarterOfItHasComeApart(int links, int torn)
    {
        var root = new SceneObject("Shed", active: false);
        var shed = root.AddComponent<JointDestructible>();
        for (int i = 0; i < links; i++)
        {
            var piece = Floating(new Vector3(i * 2f, 0f, 0f));
            piece.Placement.SetParent(root.Placement);
            piece.SceneObject.AddComponent<FixedLink>();
        }
        root.SetActive(true);
        List<string> sounds = [];
        shed.SetAudio(new AudioRecorder(sounds));
        // A quarter is rounded up: 8 / 4 = 2, while 9 / 4 = 2.25 needs 3. The event is raised when
        // that number is reached and not again for the links after it.
        for (int i = 1; i <= links; i++)
        {
            shed.BreakJoint(Vector3.Zero);
            Assert.Equal(i >= torn ? ["apart"] : [], heard);
        }
        Assert.Single(sounds); // all of them at once
        // The sound is limited by time and not by structure: after 0.3 seconds another break is
        // heard again.
        EngineLoop.Advance(0.3f);
        shed.BreakJoint(Vector3.Zero);
        Assert.Equal(2, sounds.Count);
    }

    [Fact]
    public void ALightPieceGivesAHeavyWheelLittleGrip()
    {
        Floating(Vector3.Zero).SceneObject.AddComponent<DestructableSurface>();
        SurfaceHit hit = default;
        var wheel = ImpactData.Circle(400f, 0.5f, 0.5f, Vector3.UnitZ, 1f, 1f);
        Assert.True(Surfaces.Raycast(Vector3.UnitY, -Vector3.UnitY, 1f, 2f, LayerTable.AllLayers, wheel, ref hit));
        // The piece has 100 kg and the wheel 400, and the grip is their ratio, 100 / 400 = 0.25.
        Assert.Equal(0.25f, hit.hitData.grip);
    }

    /// <summary>
    /// Names IAudio again although NoAudio is its base, so that calls through the interface reach
    /// the methods here. What is not declared here is left to NoAudio.
    /// </summary>
    private sealed class AudioRecorder(List<string> heard) : NoAudio, IAudio
    {
        void IAudio.PlayOneShotAtLocation(string name, Vector3 location) => heard.Add(name);

        void IAudio.PlayOneShotAtLocation(string name, Vector3 location, float volume) =>
            heard.Add(string.Create(CultureInfo.InvariantCulture, $"{name} {volume:0.##}"));
    }

    /// <summary>
    /// Without gravity a body stays where it is put until something hits it, and 100 kg on both
    /// sides keeps the impulses easy to work out.
    /// </summary>
    private static PhysicsBody Floating(Vector3 position)
    {
        var body = MakeBody<BoxCollider>(position);
        body.Mass = 100f;
        body.HasGravity = false;
        return body;
    }

    /// <summary>Sends a body along z at what stands at the origin.</summary>
    private static void Throw(float speed, float height = 0f)
    {
        // The body starts 1.5 before the target and stays in the scene afterwards, so a second
        // throw at the same height may run into it.
        Floating(new Vector3(0f, height, -1.5f)).Velocity = new Vector3(0f, 0f, speed);
        Steps(20);
    }
}
