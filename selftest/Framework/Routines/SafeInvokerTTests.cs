/*
 * Registers a component's method with a SafeInvoker, together with the component that owns it, and
 * then invokes it. A living client is called once; after the client is destroyed, the same Invoke
 * must throw an InvalidOperationException. Both tests get their client from AddClient, which
 * attaches it to the shared host.
 */
using System;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("SafeEventTTests", 0, TestDomain.Editor)]
public sealed class SafeInvokerTTests
{
    private readonly SceneObject host = new("Test");
    private readonly Server server = new();

    private delegate void InvokeDelegate();

    [TearDown]
    public void TearDown() => EngineObject.DestroyNow(host);

    [Test]
    public void MethodToInvokeIsNotNull()
    {
        var client = AddClient();
        // Invoke hands over the listener as a delegate, and the lambda makes the call, so
        // arguments would be passed here.
        server.OnInvoke.Invoke(target => target());
        client.Calls.Should().Be(1);
    }

    [Test, ExpectedException(typeof(InvalidOperationException))]
    public void MethodToInvokeIsNull()
    {
        // Destroys the component but does not remove its listener, so Invoke meets one whose owner
        // is gone.
        EngineObject.DestroyNow(AddClient());
        server.OnInvoke.Invoke(target => target());
    }

    private Client AddClient()
    {
        var client = host.AddComponent<Client>();
        server.OnInvoke.AddListener(client, client.DoStuff);
        return client;
    }

    private sealed class Server
    {
        public SafeInvoker<InvokeDelegate> OnInvoke { get; } = new();
    }

    private sealed class Client : Component
    {
        public int Calls { get; private set; }

        public void DoStuff()
        {
            Calls++;
            EngineLog.Log("Worked");
        }
    }
}
