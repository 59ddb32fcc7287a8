/*
 * Yields on engine waits, a Task, a web request and an asset load, and checks after resuming that
 * each had really finished. The waits are judged by elapsed time, the others by their result. Web
 * tests talk to a LocalPage, so they need no outside server. Tests marked RequiresManualPass call
 * Assert.Pass as their last step.
 */
using System.Collections;
using System.Net.Http;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("YieldEnumeration, check all types of coroutines are being yielded on")]
public sealed class YieldEnumeratorTests
{
    [Test("Yield on WaitForSeconds with a WaitForSeconds"), RequiresManualPass]
    public IEnumerator YieldWaitForSeconds()
    {
        float start = Clock.Time;
        yield return Wait.Seconds(2f);
        (Clock.Time - start).Should().BeInRange(1.99f, 2.5f);
        Assert.Pass();
    }

    [Test("Yield on WaitForSecondsRealtime", 7f)]
    public IEnumerator YieldRealtime()
    {
        float start = Clock.RealTime;
        // The lower bound sits just under the wait, to allow for rounding, and the upper one
        // leaves half a second for late frames.
        yield return Wait.RealSeconds(5f);
        (Clock.RealTime - start).Should().BeInRange(4.99f, 5.5f);
    }

    [Test("Yield on WaitForSeconds with a WWW", 7f), RequiresManualPass]
    public IEnumerator YieldWWW()
    {
        using var page = new LocalPage("Hello");
        // Keeps a system proxy from getting between the client and the local page.
        using var client = new HttpClient(new HttpClientHandler { UseProxy = false });
        var download = client.GetAsync(page.Address);
        yield return download;
        // False if the routine was resumed before the task ended, or if the download failed.
        download.IsCompletedSuccessfully.Should().BeTrue();
        Assert.Pass();
    }

    [Test("Yield on WaitForSeconds with a AsyncOperation", 7f), RequiresManualPass]
    public IEnumerator YieldAsyncOperation()
    {
        using var page = new LocalPage("Hello");
        string? answer = null;
        // The callback has to run before the enumerator ends; otherwise answer is still null and
        // the comparison fails.
        yield return new WebRequest(page.Address, 30f)
            .SendRequest(completeDelegate: (_, _, text, _) => answer = text)
            .AsIEnumerator();
        answer.Should().Be("Hello");
        Assert.Pass();
    }

    [Test("Yield on WaitForSeconds with a AsyncOperation", 7f)]
    public IEnumerator YieldResourceRequest()
    {
        // Depends on a Template asset by this name.
        var load = Assets.LoadAsync<Template>("test-prefab");
        yield return load;
        load.Asset.Should().NotBeNull();
    }
}
