/*
 * Checks that a test can finish while an async void method it started is still waiting for a
 * delay.
 */
using System.Threading;
using EngineLayer;
using Xunit;
using Xunit.Sdk;

namespace FOZ.UnitTests;

public sealed class UnawaitedWorkTests : HeadlessTest
{
    [Fact]
    public void ATestEndsThoughAnAsyncVoidMethodStillWaits()
    {
        Assert.IsNotType<AsyncTestSyncContext>(SynchronizationContext.Current); // with that one, what follows would hang
        WaitForAFrame();

        static async void WaitForAFrame() => await MainThread.Delay(1000);
    }
}
