/*
 * Starts a routine on a Coroutiner, which logs after a two-second wait, and yields on Assert.Logs
 * for that same text before it destroys the coroutiner.
 */
using System.Collections;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture(TestDomain.Player)]
public sealed class CoroutinerTests
{
    [Test]
    public IEnumerator DoesRun()
    {
        var coroutiner = new Coroutiner("CoroutinerTest");
        coroutiner.StartCoroutine(PassTest());
        yield return Assert.Logs(LogKind.Log, "Test Was Run", 3);
        coroutiner.Destroy();
    }

    private static IEnumerator PassTest()
    {
        yield return Wait.Seconds(2f);
        EngineLog.Log("Test Was Run");
    }
}
