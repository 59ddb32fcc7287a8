/*
 * Checks the bridge between plain C# behaviours and the engine's scene objects. A Listener writes
 * a word to the shared log in every callback, so comparing the log shows which calls arrived and
 * in what order. The tests step the engine loop by hand and cover event subscription, the equality
 * of destroyed behaviours with null, and coroutines that do or don't outlive a scene.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BridgeTests : HeadlessTest
{
    private readonly List<string> log = [];

    [Fact]
    public void AListenerReceivesOnlyTheEventsItSubscribedTo()
    {
        var listener = new Listener(log);
        listener.AddEventStart();
        listener.AddEventUpdate();
        listener.AddEventLateUpdate();
        listener.AddEventOnEnable();
        listener.AddEventOnDisable();
        listener.AddEventOnDestroy();
        listener.AddEventOnGUI();
        Assert.Empty(log); // the relays were enabled before they had a target
        // FixedUpdate was not subscribed, so "step" must be missing from the log although the
        // override exists.
        EngineLoop.Frame(0.02);
        Assert.Equal(["start", "frame", "late"], log);

        log.Clear();
        // While inactive, the listener gets no frame calls: the first frame adds nothing between
        // "disable" and "enable".
        listener.SetActive(false);
        EngineLoop.Frame(0.02);
        listener.SetActive(true);
        // With this relay removed, the next frame brings "late" without "frame".
        listener.RemoveEvent<ZorvBehaviour.EventUpdate>();
        EngineLoop.Frame(0.02);
        // Destroying an active listener disables it first, hence the second "disable" before
        // "destroy".
        listener.Destroy();
        EngineLoop.Frame(0.02);
        Assert.Equal(["disable", "enable", "late", "disable", "destroy"], log);
    }

    [Fact]
    public void ADestroyedBehaviourEqualsNullAndThrowsWhenUsed()
    {
        ZorvBehaviour one = new Listener(log),
            other = new Listener(log);
        Assert.Equal("ZorvBehaviour_Listener", one.gameObject.Name);
        Assert.True(one != other && one != null);
        one.Destroy();
        // The reference itself is still set; equality is overloaded to treat a destroyed behaviour
        // as null, so null checks work as they do for engine objects.
        Assert.True(one == null && one != other);
        Assert.Equal(
            "The GameObject assigned to this ZorvBehaviour has been destroyed!",
            Assert.ThrowsAny<Exception>(() => one!.transform).Message
        );

        EngineObject.DestroyNow(other!.gameObject); // as the engine does with a scene
        // Two different behaviours compare as equal once both are destroyed, since each then
        // counts as null.
        Assert.True(other == null && one == other);
    }

    [Fact]
    public void AnEventCanBeAddedOnlyOnceAndOnlyByItsOwnMethod()
    {
        var listener = new Listener(log);
        listener.AddEventUpdate();
        // The first subscription stays in place; the second one throws instead of causing two
        // calls per frame.
        Assert.Equal(
            "Unable to add event of type EventUpdate as this event has already been added",
            Assert.Throws<NotSupportedException>(listener.AddEventUpdate).Message
        );
        // Relays must come from their AddEvent methods, so the general way of adding a component
        // refuses them.
        Assert.Contains(
            "via AddComponent method",
            Assert.Throws<NotSupportedException>(() => listener.AddComponent<ZorvBehaviour.EventBase>()).Message
        );
    }

    [Theory]
    [InlineData(SceneLoadMode.Single)]
    [InlineData(SceneLoadMode.Additive)]
    public void OnlyAPersistentCoroutinerSurvivesASceneLoad(SceneLoadMode mode)
    {
        SceneList.Register("next", 94, () => new EmptyScene());
        var passing = new Coroutiner("passing");
        var lasting = new Coroutiner("lasting", false);
        // Ones count the passing routine and hundreds the lasting one, so a single number shows
        // how often each ran.
        int steps = 0;
        passing.StartCoroutine(MonoBehaviourExtensions.RunLooped(() => steps++));
        lasting.StartCoroutine(MonoBehaviourExtensions.RunLooped(() => steps += 100));
        SceneList.Load("next", mode);
        EngineLoop.Frame(0.02); // the scene comes after the routines' step
        EngineLoop.Frame(0.02);
        // Starting a routine runs its first step at once, giving 101. The first frame makes it 202
        // before the scene arrives, and in the second frame the lasting one alone adds 100.
        Assert.Equal(302, steps);
        Assert.Equal((true, false), (passing.Destroyed, lasting.Destroyed));

        lasting.Destroy();
        Assert.True(lasting.Destroyed);
        WaitForCoroutine? wait = null;
        Routine? handle = null;
        // On a destroyed coroutiner these calls do nothing: the factory isn't invoked, both
        // handles stay null and the step count stays at 302.
        lasting.StartCoroutineIfDone(ref wait, () => throw new InvalidOperationException("must not be called"));
        lasting.StopStartCoroutine(ref handle, MonoBehaviourExtensions.RunLooped(() => steps++));
        lasting.StopAllCoroutines();
        Assert.Null(lasting.StartCoroutine(MonoBehaviourExtensions.RunLooped(() => steps++)));
        Assert.Equal((302, null, null), (steps, wait, handle));
    }

    private sealed class Listener(List<string> log) : ZorvBehaviour
    {
        public override Task Start()
        {
            log.Add("start");
            return Task.CompletedTask;
        }

        public override void Update() => log.Add("frame");

        public override void FixedUpdate() => log.Add("step");

        public override void LateUpdate() => log.Add("late");

        public override void OnEnable() => log.Add("enable");

        public override void OnDisable() => log.Add("disable");

        public override void OnDestroy() => log.Add("destroy");

        public override void OnGUI() => log.Add("overlay");
    }
}
