using System;
using System.Diagnostics.Tracing;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Threading;
using EngineLayer;
using Xunit.Sdk;

namespace FOZ.UnitTests;

/// <summary>
/// Lets a test end while an async void method that it has begun still waits, as the game itself can. xunit waits for
/// every such method, which lasts for ever if that one needs another frame to go on. So this gives each test a context
/// of its own in place of xunit's. xunit offers no way to do so, but announces a test right before it calls it.
/// </summary>
internal sealed class UnawaitedWork : EventListener
{
    [ModuleInitializer]
    internal static void Start() => _ = new UnawaitedWork(); // the runtime keeps all listeners

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name == "xUnit.TestEventSource")
            EnableEvents(eventSource, EventLevel.Informational);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (eventData.EventName == "TestStart" && SynchronizationContext.Current is AsyncTestSyncContext runner)
            SynchronizationContext.SetSynchronizationContext(new Context(runner));
    }

    private sealed class Context(AsyncTestSyncContext runner) : SynchronizationContext
    {
        private readonly int thread = Environment.CurrentManagedThreadId;
        private readonly SynchronizationContext next = MainThread.IsCurrent ? MainThread.Context : new();

        public override void Post(SendOrPostCallback callback, object? state)
        {
            // This is how an async void method throws. xunit catches it at once, and the test fails.
            if (state is ExceptionDispatchInfo && Environment.CurrentManagedThreadId == thread)
                runner.Send(callback, state);
            else
                next.Post(callback, state);
        }

        public override void Send(SendOrPostCallback callback, object? state) => next.Send(callback, state);
    }
}
