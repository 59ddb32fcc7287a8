/*
 * Checks two things about the runner: yielding null waits exactly one frame, and the log handler
 * during a test is a TestLogHandler.
 */
using System.Collections;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("TestingTests", 0, TestDomain.Editor)]
public sealed class TestingTests
{
    [Test]
    public IEnumerator Test1()
    {
        int frame = Clock.FrameCount;
        yield return null;
        Clock.FrameCount.Should().Be(frame + 1);
    }

    [Test]
    public void Test2() => EngineLog.Handler.Should().BeOfType<TestLogHandler>();
}
