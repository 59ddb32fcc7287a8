/*
 * Checks the life of scene objects and components: the order of their calls, sleeping under
 * inactive parents, deferred destruction, copying, changes of parent and freedom from garbage.
 * Small private components record or provoke the calls, and EngineLoop.Frame makes them happen.
 * Creation and enabling come at once when the object is active, while started, tick, step, frame
 * and late need a frame. Destroy only marks an object, and the next frame finishes the work.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ObjectTests : HeadlessTest
{
    [Fact]
    public void ComponentCallsComeInOrderAndStopOnDestruction()
    {
        var probe = new SceneObject("probe").AddComponent<CallProbe>();
        // A frame of 0.02 s is long enough for one physics step, so "step" appears exactly once in
        // the list.
        EngineLoop.Frame(0.02);
        Assert.Equal(["created", "enabled", "started", "tick", "step", "frame", "late"], probe.Calls);

        probe.Calls.Clear();
        // Destruction is deferred. Until the next frame the probe still exists, but searches no
        // longer find it.
        EngineObject.Destroy(probe.SceneObject);
        Assert.True(probe.Exists());
        Assert.Null(SceneObject.FindFirst<CallProbe>());
        // The destroyed probe gets its two closing calls in this frame, and no tick, step or frame
        // call before them.
        EngineLoop.Frame(0.02);
        Assert.Equal(["disabled", "destroyed"], probe.Calls);
        Assert.False(probe.Exists());
        // The variable still holds a reference; it is the comparison of engine objects that
        // reports a destroyed one as null.
        Assert.True(probe == null);
        Assert.Contains("probe", Assert.Throws<ObjectDisposedException>(() => probe!.SceneObject).Message);
    }

    [Fact]
    public void ComponentsBelowAnInactiveParentStayAsleep()
    {
        var parent = new SceneObject("parent");
        parent.SetActive(false);
        var child = new SceneObject("child");
        child.Placement.SetParent(parent.Placement);
        // Even OnCreated waits while a parent is inactive, but the placement can be used at once.
        var probe = child.AddComponent<CallProbe>();
        child.Placement.Position = new Vector3(1f, 2f, 3f);
        EngineLoop.Frame(0.02);
        Assert.Empty(probe.Calls);
        Assert.Equal(new Vector3(1f, 2f, 3f), child.Placement.Position);
        parent.SetActive(true);
        // Activating the parent wakes the child without a frame. "started" is missing because it
        // comes with the next frame.
        Assert.Equal(["created", "enabled"], probe.Calls);
    }

    [Fact]
    public void CallOrderAttributeOverridesTheOrderOfEnabling()
    {
        var order = new List<string>();
        LateInOrder.Log = EarlyInOrder.Log = order;
        var o = new SceneObject("o");
        // Added in the wrong order on purpose: -5 has to run before 10 although it was enabled
        // later.
        o.AddComponent<LateInOrder>();
        o.AddComponent<EarlyInOrder>();
        EngineLoop.Frame(0.016);
        Assert.Equal(["early", "late"], order);
    }

    [Fact]
    public void AFailingCallIsLoggedAndTheOthersStillRun()
    {
        int logged = 0;
        // Counts exceptions only, so that other log messages can't spoil the expected number.
        void Count(LogKind kind, string message, string trace) => logged += kind == LogKind.Exception ? 1 : 0;
        EngineLog.MessageLogged += Count;
        try
        {
            // The thrower is added first, so the probe's turn in the same frame comes after the
            // failure.
            new SceneObject("bad").AddComponent<Thrower>();
            var probe = new SceneObject("good").AddComponent<CallProbe>();
            EngineLoop.Frame(0.02);
            Assert.Contains("frame", probe.Calls);
            Assert.Equal(1, logged);
        }
        finally
        {
            // The event is static and would keep calling this handler in later tests.
            EngineLog.MessageLogged -= Count;
        }
    }

    [Fact]
    public void ChangingToAMirroredParentKeepsTheWorldPose()
    {
        var parent = new SceneObject("parent").Placement;
        parent.SetPose(new Vector3(3f, 1f, -2f), Rotations.Euler(20f, 130f, 5f));
        // Mirroring two axes equals half a turn about Z, so the parent's rotation can't be used
        // alone when the child's local pose is worked out; its scale has to be taken into account
        // too.
        parent.LocalScale = new Vector3(-1f, -1f, 1f);
        var child = new SceneObject("child").Placement;
        child.SetPose(new Vector3(1f, 2f, 3f), Rotations.Euler(10f, 40f, 70f));
        child.SetParent(parent);
        Assert.True(
            Vectors.Same(child.Position, new Vector3(1f, 2f, 3f))
                || Vector3.Distance(child.Position, new Vector3(1f, 2f, 3f)) < 1e-4f
        );
        Assert.True(Rotations.Angle(child.Rotation, Rotations.Euler(10f, 40f, 70f)) < 0.1f);
        Assert.True(Vector3.Distance(child.WorldScale, Vector3.One) < 1e-5f);
        // The matrix and the rotation agree on where forward is.
        Assert.True(Vector3.Distance(Vectors.Normalise(child.Vector(Vector3.UnitZ)), child.Forward) < 1e-4f);
    }

    [Fact]
    public void ACopyRefersToItsOwnChildrenAndSharesOutsideObjects()
    {
        var root = new SceneObject("root");
        var holder = root.AddComponent<Holder>();
        var inner = new SceneObject("inner");
        inner.Placement.SetParent(root.Placement);
        holder.Inside = inner;
        holder.Names.Add("a");
        var outside = holder.Outside = new SceneObject("outside");

        // References into the copied tree are redirected to the copies, references out of it are
        // kept, and the list becomes a new one with the same content.
        var copy = root.Copy().GetComponent<Holder>()!;
        Assert.NotSame(inner, copy.Inside);
        Assert.Same(copy.SceneObject.Placement.Children[0].SceneObject, copy.Inside);
        Assert.Same(outside, copy.Outside);
        Assert.Equal(["a"], copy.Names);
        Assert.NotSame(holder.Names, copy.Names);
        // The fields must be filled before OnCreated runs on the copy. The first holder read an
        // empty list there, because "a" was added only after AddComponent.
        Assert.Equal("a", copy.FirstNameOnCreation);
    }

    [Fact]
    public void AThousandComponentsRunWithoutGarbage()
    {
        for (int i = 0; i < 1000; i++)
            new SceneObject("worker").AddComponent<Mover>();
        // A second of warm-up, so that lists and buffers have grown before the bytes are counted.
        EngineLoop.Advance(1f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 600; i++)
            EngineLoop.Frame(1.0 / 60.0);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void AComponentDestroyedInOnCreatedGetsNoFurtherCalls()
    {
        var place = new SceneObject("twice");
        place.SetActive(false);
        place.AddComponent<Enabler>();
        // The object is inactive, so neither OnCreated has run yet. On activation Enabler comes
        // first and switches the disabled Leaver on, then Leaver destroys itself in its own
        // OnCreated; neither OnEnabled nor OnFrame may follow.
        var leaver = place.AddComponent<Leaver>();
        leaver.Enabled = false;
        place.SetActive(true);
        for (int i = 0; i < 3; i++)
            EngineLoop.Frame(1.0 / 60.0);
        Assert.False(leaver.Exists());
        Assert.Equal(0, leaver.Calls);
    }

    private sealed class Enabler : Component
    {
        protected override void OnCreated() => SceneObject.GetComponent<Leaver>()!.Enabled = true;
    }

    private sealed class Leaver : Component
    {
        public int Calls;

        protected override void OnCreated() => Destroy(this);

        protected override void OnEnabled() => Calls++;

        protected override void OnFrame() => Calls++;
    }

    private sealed class CallProbe : Component
    {
        public readonly List<string> Calls = [];

        protected override void OnCreated() => Calls.Add("created");

        protected override void OnEnabled() => Calls.Add("enabled");

        protected override void OnDisabled() => Calls.Add("disabled");

        protected override void OnStarted() => Calls.Add("started");

        protected override void OnInputTick() => Calls.Add("tick");

        protected override void OnStep() => Calls.Add("step");

        protected override void OnFrame() => Calls.Add("frame");

        protected override void OnLateFrame() => Calls.Add("late");

        protected override void OnDestroyed() => Calls.Add("destroyed");
    }

    [CallOrder(10)]
    private sealed class LateInOrder : Component
    {
        /// <summary>
        /// Static, so each test has to set its own list before a frame runs.
        /// </summary>
        public static List<string> Log = null!;

        protected override void OnFrame() => Log.Add("late");
    }

    [CallOrder(-5)]
    private sealed class EarlyInOrder : Component
    {
        public static List<string> Log = null!;

        protected override void OnFrame() => Log.Add("early");
    }

    private sealed class Thrower : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("as expected by a test");
    }

    private sealed class Holder : Component
    {
        public SceneObject? Inside,
            Outside;
        public List<string> Names = [];
        public string FirstNameOnCreation = "";

        protected override void OnCreated() => FirstNameOnCreation = Names.Count > 0 ? Names[0] : "";
    }

    private sealed class Mover : Component
    {
        /// <summary>
        /// Writes the placement in steps and reads it in frames, so the measurement covers both
        /// paths.
        /// </summary>
        protected override void OnStep() => Placement.Position += Vector3.UnitX * Clock.Delta;

        protected override void OnFrame() => _ = Placement.Position;
    }

    [Fact]
    public void ChildrenAddedToADestroyedObjectVanishWithIt()
    {
        var parent = new SceneObject("Parent");
        EngineObject.Destroy(parent);
        var late = new SceneObject("Late").AddComponent<BoxCollider>();
        // The parent is already marked for destruction but not yet gone, and the child joins it in
        // between. Left alive, the box would lie at the origin in the way of the ray.
        late.Placement.SetParent(parent.Placement, keepWorldPlacement: false);
        EngineLoop.Frame(0.01);
        Assert.False(PhysicsWorld.Raycast(new Ray(new Vector3(0f, 5f, 0f), -Vector3.UnitY), 10f, out _));
    }
}
