/*
 * Checks three helpers that pass calls on: a Subscriber that replays earlier events, a SafeInvoker
 * that ties listeners to an owner, and a Retry that repeats an action until its result is
 * accepted. Each test counts calls or collects values and compares them at the end. The owners are
 * destroyed midway to see how the invoker reports listeners left behind.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ListenerTests : HeadlessTest
{
    private sealed class Owner : IDestroyable
    {
        public bool IsDestroyed { get; set; }

        public void OnDestroyed() { }
    }

    [Fact]
    public void LateSubscribersReceiveEarlierEvents()
    {
        var events = new Subscriber<string>();
        var heard = new List<string>();
        Action<string> listener = heard.Add;
        events.Invoke("a");
        events.Invoke("b");
        // Adding the listener replays "a" and "b" at once, in order; after its removal it no
        // longer hears "d".
        events += listener;
        events.Invoke("c");
        events -= listener;
        events.Invoke("d");
        Assert.Equal(["a", "b", "c"], heard);
    }

    [Fact]
    public void EventsRaisedDuringAReplayAreHeardOnce()
    {
        var events = new Subscriber<int>();
        var heard = new List<int>();
        events.Invoke(1);
        events += value =>
        {
            heard.Add(value);
            if (value == 1)
                events.Invoke(2);
        };
        events.Invoke(3);
        Assert.Equal([1, 2, 3], heard);
    }

    [Fact]
    public void AListenerWithADestroyedOwnerIsNamedInTheError()
    {
        var invoker = new SafeInvoker<Action>();
        var thing = new SceneObject("owner");
        var owner = new Owner();
        int calls = 0;
        invoker.AddListener(thing, () => calls++);
        invoker.AddListener(owner, () => calls++);
        invoker.AddListener(() => calls++);
        invoker.Invoke(call => call());
        Assert.Equal(3, calls);

        EngineObject.DestroyNow(thing);
        // The invoker checks owners before it calls anyone. The total of 4 at the end is the first
        // round of 3 plus the last call, so neither failed round reached a listener.
        string message = Assert.Throws<InvalidOperationException>(() => invoker.Invoke(call => call())).Message;
        Assert.Contains("context object is null", message);
        // The lambda's method name contains the name of the test that declared it, which lets the
        // message point to the forgotten listener.
        Assert.Contains(nameof(AListenerWithADestroyedOwnerIsNamedInTheError), message);

        invoker.RemoveContext(thing);
        owner.Destroy();
        Assert.Contains("IsDestroyed", Assert.Throws<Exception>(() => invoker.Invoke(call => call())).Message);
        invoker.RemoveContext(owner);
        invoker.Invoke(call => call());
        Assert.Equal(4, calls);
        // An owner can be destroyed once; a second time throws.
        Assert.Throws<Exception>(owner.Destroy);
    }

    [Fact]
    public void ALoggedErrorFailsAnAttempt()
    {
        ILogHandler before = EngineLog.Handler;
        int calls = 0;
        // Attempt 1 fails by its logged error, 2 by its exception and 3 because the check rejects
        // the value 3. Attempt 4 logs a warning, which doesn't count as a failure, and returns 4.
        int result = Retry.Synchronous(
            () =>
            {
                calls++;
                if (calls == 1)
                    EngineLog.Error("first");
                if (calls == 2)
                    throw new TimeoutException();
                if (calls > 2)
                    EngineLog.Warning("only a warning");
                return calls;
            },
            value => value != 3,
            retries: 4,
            retryDelay: 0f,
            defaultValue: -1
        );
        Assert.Equal((4, 4), (result, calls));
        // Errors are noticed while attempts run, and the handler in place before must be back
        // afterwards.
        Assert.Same(before, EngineLog.Handler);
        // An exception from the check counts as a failed attempt as well, so the default comes
        // back once the retries are used up.
        Assert.Equal(-1, Retry.Synchronous(() => 1, _ => throw new TimeoutException(), 2, 0f, -1));
    }
}
