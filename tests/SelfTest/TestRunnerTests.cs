/*
 * Runs TestRunner over the small private fixtures below and compares statuses, order and messages
 * with what each fixture is built to cause. Run makes a runner for the given types, steps it to
 * its end with logging muted and returns its results. Fixtures note their calls in one shared
 * list, which the constructor empties before each test.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Testing;
using Xunit;
using Assert = Xunit.Assert;
using Check = JUXFramework.Testing.Assert;

namespace FOZ.UnitTests;

/// <summary>Tests what the example fixtures can't show: fixtures that are broken themselves, paths and order.</summary>
public sealed class TestRunnerTests : HeadlessTest
{
    /// <summary>
    /// Static because the runner makes the fixtures from their types, so they hold no reference to
    /// the test that started them.
    /// </summary>
    private static readonly List<string> calls = [];

    public TestRunnerTests() => calls.Clear();

    [Fact]
    public void ABrokenFixtureFailsItsTestAndTheRunGoesOn()
    {
        var results = Run(
            "/",
            typeof(CannotBeMade),
            typeof(BrokenSetUp),
            typeof(BrokenTearDown),
            typeof(Sound),
            typeof(SoundAgain)
        );

        // One result comes from each of the first two fixtures and two from BrokenTearDown; the
        // four successes are two tests each from Sound and SoundAgain.
        TestStatus[] broken = [TestStatus.Exception, TestStatus.Exception, TestStatus.Exception, TestStatus.AssertFail];
        Assert.Equal(
            [.. broken, .. Enumerable.Repeat(TestStatus.Success, 4)],
            results.Values.Select(result => result.status)
        );
        // The tear-down runs although its set-up threw, while neither test that adds "never" is
        // reached.
        Assert.Equal(["tear-down", "Early", "Late", "Early", "Late"], calls);
    }

    /// <summary>
    /// A path must match whole segments: "FOZ/Unit" finds nothing, and "FOZ/UnitTests/#Late" fails
    /// because the fixture's segment is missing. A star can fill a segment.
    /// </summary>
    [Theory]
    [InlineData("", 2)]
    [InlineData("FOZ/UnitTests/", 2)]
    [InlineData("FOZ/Unit", 0)]
    [InlineData("FOZ/*/Sound/#Late", 1)]
    [InlineData("FOZ/UnitTests/#Late", 0)]
    public void APathPicksWholeGroupsOrOneTest(string path, int count) =>
        Assert.Equal(count, Run(path, typeof(Sound)).Count);

    [Fact]
    public void LoggedErrorsAndFailedChecksFailATest()
    {
        TestResult[] results = [.. Run("", typeof(Noisy)).Values];

        Assert.Equal(
            [TestStatus.Success, TestStatus.Error, TestStatus.Exception, TestStatus.AssertFail, TestStatus.Exception],
            results.Select(result => result.status)
        );
        // The 600 marks from ErrorCounts exceed the limit; the suffix of 21 characters comes on
        // top of MAX_MESSAGE_SIZE.
        Assert.Equal(TestRunner.MAX_MESSAGE_SIZE + "... MESSAGE TRUNCATED".Length, results[1].message.Length);
    }

    private static Dictionary<string, TestResult> Run(string path, params Type[] fixtures)
    {
        var runner = new TestRunner(fixtures);
        ILogHandler usual = EngineLog.Handler;
        // Silence mutes only the output: ErrorCounts must still end as Error, so the runner has to
        // notice log entries whatever this handler does. The handler is shared, hence the finally
        // that puts the usual one back.
        EngineLog.Handler = new Silence();
        try
        {
            // The body is empty because MoveNext does the work; the results are complete only
            // after the last step.
            for (var steps = new YieldEnumerator(runner.Run(path)); steps.MoveNext(); ) { }
        }
        finally
        {
            EngineLog.Handler = usual;
        }
        return runner.Results;
    }

    private sealed class Silence : ILogHandler
    {
        public void LogFormat(LogKind kind, EngineObject? context, string format, params object?[] arguments) { }

        public void LogException(Exception exception, EngineObject? context) { }
    }

    [TestFixture]
    private sealed class CannotBeMade
    {
        public CannotBeMade() => throw new InvalidOperationException();

        [Test]
        private void Never() => calls.Add("never");
    }

    [TestFixture]
    private sealed class BrokenSetUp
    {
        [SetUp]
        private void SetUp() => throw new InvalidOperationException();

        [TearDown]
        private void TearDown() => calls.Add("tear-down");

        /// <summary>
        /// The expected type is the very one SetUp throws, yet the result must be Exception: the
        /// attribute covers the test method, not its set-up.
        /// </summary>
        [Test, ExpectedException(typeof(InvalidOperationException))]
        private void Never() => calls.Add("never");
    }

    [TestFixture]
    private sealed class BrokenTearDown
    {
        /// <summary>
        /// Throwing here turns the passed test into Exception, but leaves the AssertFail of
        /// FailsBefore as it was.
        /// </summary>
        [TearDown]
        private void TearDown() => throw new InvalidOperationException();

        [Test]
        private void Passes() { }

        [Test]
        private void FailsBefore() => throw new Check.AssertionFailureException("flat tyre");
    }

    [TestFixture]
    private class Sound
    {
        [Test]
        private void Late() => calls.Add(nameof(Late));

        /// <summary>
        /// Order 0 brings this ahead of Late, which is declared first but has no order.
        /// </summary>
        [Test(order: 0)]
        private void Early() => calls.Add(nameof(Early));
    }

    /// <summary>
    /// Reflection on a derived type doesn't return private methods of its base, so the runner must
    /// search the base class to find these two tests.
    /// </summary>
    [TestFixture]
    private sealed class SoundAgain : Sound;

    [TestFixture]
    private sealed class Noisy
    {
        [Test]
        private void ErrorIsForgiven() => EngineLog.Error("Flat tyre");

        [Test(failOnError: true)]
        private void ErrorCounts() => EngineLog.Error(new string('!', 600));

        [Test]
        private void LoggedExceptionCounts() => EngineLog.Exception(new InvalidOperationException());

        [Test]
        private void AnotherTypeIsThrown() =>
            Check.Logs<ArgumentException>(() => throw new InvalidOperationException());

        [Test]
        private void NotLoggedButAnotherTypeIsThrown() =>
            Check.DoesNotLog<ArgumentException>(() => throw new InvalidOperationException());
    }
}
