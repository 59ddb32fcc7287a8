/*
 * Drives a run as nested routines: Run queues the tests, RunInternal takes them one by one, and
 * RunCurrentTest performs set-up, steps and verdict. Watch advances a routine one step a frame
 * under a fresh TestLogHandler, and Step judges each advance. Every verdict goes through
 * StopActiveTest, which sets isStopped, stores the result and runs the tear-down. The routines
 * share the current test's fields, so tests cannot overlap, and callers must check isStopped after
 * each phase.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Reflection;
using EngineLayer;

namespace JUXFramework.Testing;

/// <summary>
/// Runs the game's built-in tests one after the other, a step each frame. A test is judged by what it throws, what it
/// logs and how long it takes. A runner serves one run.
/// </summary>
/// <param name="candidates">The classes among which it looks for fixtures.</param>
public sealed partial class TestRunner(IEnumerable<Type> candidates)
{
    public const int MAX_MESSAGE_SIZE = 500;
    public const string RESULTS_PATH = "SelfTest.Results";
    /// <summary>
    /// Larger than the general limit because these messages carry the exception's text and stack
    /// trace.
    /// </summary>
    private const int MaxExceptionMessageSize = 1500;

    private Queue<TestInfo> testQueue = [];
    private TestInfo currentTestInfo = null!;
    /// <summary>
    /// Null until the fixture's object exists, which tells StopActiveTest whether there is anything
    /// to tear down.
    /// </summary>
    private object? currentFixture;
    private float testStartTime;
    private bool isStopped; // the current test has its result

    public TestRunner()
        : this(typeof(TestRunner).Assembly.GetTypes()) { }

    public string Path { get; private set; } = "";
    public float StartTime { get; private set; }
    public TestDomain Domain { get; private set; }
    public bool IsComplete { get; private set; }

    /// <summary>
    /// The results by "Namespace/Class/#Test". A test that runs again through another fixture gets a number appended.
    /// </summary>
    public Dictionary<string, TestResult> Results { get; private set; } = [];

    /// <param name="path">
    /// "Namespace/Class" or the beginning of it, with the wildcards * and ?. A "/#Name" at the end picks a single test.
    /// </param>
    public IEnumerator Run(string path)
    {
        Path = path;
        StartTime = Clock.RealTime;
        // Read once at the start, and used both to select tests and to decide whether scene
        // changes are allowed.
        Domain = EngineLoop.Playing ? TestDomain.Player : TestDomain.Editor;
        SceneList.ActiveSceneChanged += OnSceneChanged;
        try
        {
            EngineLog.Log($"Tests Started - UID: {ZorvID.ShortID} {DateTime.Now}. Group - {path}, Domain - {Domain}");
            Results = [];
            testQueue = GetQueuedTests(path, Domain);
            EngineLog.Log($"Queued Up {testQueue.Count} Tests. Some tests may be unable to be run in this domain");
            // Hands the inner routine to whoever steps this one, which must finish it before
            // resuming here.
            yield return RunInternal();
        }
        finally
        {
            // Runs when the routine ends or is disposed, so the handler does not outlive the run.
            // If OnSceneChanged has already removed itself, removing it again does nothing.
            SceneList.ActiveSceneChanged -= OnSceneChanged;
        }
    }

    private IEnumerator RunInternal()
    {
        while (testQueue.Count > 0)
        {
            currentTestInfo = testQueue.Dequeue();
            // Cleared so that a failing constructor does not lead to a tear-down on the previous
            // test's object.
            currentFixture = null;
            isStopped = false;
            yield return RunCurrentTest();
        }
        IsComplete = true;
        EngineLog.Log($"Tests Completed - {DateTime.Now}. Elapsed Time: {Clock.RealTime - StartTime:G7}");
    }

    private IEnumerator RunCurrentTest()
    {
        // Taken before the set-up, whose time therefore counts towards the test's timeout.
        testStartTime = Clock.RealTime;
        // A problem during set-up is always recorded as broken, even if its type is the one the
        // test expects.
        if (SetUp() is { } preparation)
            yield return Watch(preparation, StopActiveTestAsBroken);
        // The set-up has already produced the result, so the test itself must not run.
        if (isStopped)
            yield break;

        EngineLog.Log(
            $"<color=yellow>Running Test: {GetTestName(currentTestInfo.method)} </color> UID: {ZorvID.ShortID}"
        );
        IEnumerator? steps = MakeSteps();
        // MakeSteps may have stopped the test by itself, in which case there are no steps to
        // watch.
        if (!isStopped)
            yield return Watch(steps, StopActiveTestWithException);
        if (isStopped)
            yield break;

        // Reaching this point means nothing was thrown or logged that ended the test. That is a
        // success only if neither a manual pass nor an exception was required.
        if (currentTestInfo.requiresManualPass)
            StopActiveTest(
                TestStatus.AssertFail,
                "Expected Asset.Pass() to be called, the test ended before this occured"
            );
        else if (currentTestInfo.succeedOnException)
            StopActiveTest(
                TestStatus.AssertFail,
                $"Expected exception '{currentTestInfo.expectedException!.FullName}', but it did not occur"
            );
        else
            StopActiveTest(TestStatus.Success, "Test passed without exceptions or assertion failures");
    }

    /// <returns>The remaining steps if the set-up is a routine, otherwise null.</returns>
    private IEnumerator? SetUp()
    {
        try
        {
            currentFixture = Activator.CreateInstance(currentTestInfo.fixture.fixtureType);
            // A plain set-up runs to its end here and yields null. One written as an iterator only
            // creates its routine, whose body runs later under Watch.
            return currentTestInfo.fixture.setUp?.Invoke(currentFixture, null) as IEnumerator;
        }
        catch (Exception exception)
        {
            StopActiveTestAsBroken(exception);
            return null;
        }
    }

    private IEnumerator? MakeSteps()
    {
        MethodInfo method = currentTestInfo.method;
        // A plain method is wrapped as a routine of one step, so that both kinds are watched and
        // timed by the same code.
        if (method.ReturnType != typeof(IEnumerator))
            return Wrap(() => method.Invoke(currentFixture, null));
        try
        {
            return (IEnumerator?)method.Invoke(currentFixture, null);
        }
        catch (Exception exception)
        {
            // Covers a method that throws before it returns its routine; an iterator's own body
            // throws later, in Step.
            StopActiveTestWithException(exception);
            return null;
        }
    }

    /// <summary>
    /// Being an iterator, it does not call the action until the first step, when the log handler is
    /// already in place.
    /// </summary>
    private static IEnumerator Wrap(Action action)
    {
        action();
        yield break;
    }

    private IEnumerator Watch(IEnumerator? routine, Action<Exception> onException)
    {
        var steps = new YieldEnumerator(routine);
        // Disposed when the routine ends, also on the early exit, which gives the log its earlier
        // handler back.
        using var log = new TestLogHandler();
        bool hasMore;
        do
        {
            hasMore = Step(steps, log, onException);
            if (isStopped)
                yield break;
            // Each step is judged on its own messages only.
            log.Reset();
            // Waits a frame even after the last step.
            yield return null;
        } while (hasMore);
    }

    private bool Step(YieldEnumerator steps, TestLogHandler log, Action<Exception> onException)
    {
        bool hasMore;
        try
        {
            // A step is never interrupted: the timeout is checked only after it returns, so a step
            // that hangs hangs the run.
            hasMore = steps.MoveNext();
        }
        catch (Exception exception)
        {
            onException(exception);
            return false;
        }
        float timeout = currentTestInfo.attributes.timeout;
        // The order sets the precedence: a timeout hides a logged error, and a logged error that
        // fails the test hides a logged exception. An exception thrown by the step has already
        // left above.
        if (Clock.RealTime - testStartTime > timeout)
            StopActiveTest(TestStatus.Timeout, $"Test Timed out after {timeout:G7} seconds");
        else if (log.HasError && currentTestInfo.failOnError)
            StopActiveTest(TestStatus.Error, log.Error);
        else if (log.HasException)
            onException(log.Exception!);
        return hasMore;
    }

    /// <summary>
    /// The order of the cases matters. The expected type is tested first and exactly, so a test may
    /// even expect AssertionFailureException. Once an exception is expected, anything else is
    /// broken, including a failed assertion or Assert.Pass.
    /// </summary>
    private void StopActiveTestWithException(Exception exception)
    {
        exception = Unwrap(exception);
        if (exception.GetType() == currentTestInfo.expectedException)
            StopActiveTest(TestStatus.Success, $"Expected exception {exception.GetType().Name} occured");
        else if (currentTestInfo.succeedOnException)
            StopActiveTestAsBroken(exception);
        else if (exception is Assert.AssertionFailureException)
            StopActiveTest(TestStatus.AssertFail, exception.ToString());
        else if (exception is Assert.AssertionSuccessException)
            StopActiveTest(TestStatus.Success, exception.Message);
        else
            StopActiveTestAsBroken(exception);
    }

    private void StopActiveTestAsBroken(Exception exception) =>
        StopActiveTest(TestStatus.Exception, $"{Unwrap(exception).GetType().Name} occured", Unwrap(exception));

    private void StopActiveTest(TestStatus status, string message, Exception? exception = null)
    {
        isStopped = true;
        string plainKey = $"{GetGroupName(currentTestInfo.method)}/#{GetTestName(currentTestInfo.method)}",
            key = plainKey;
        // The first result keeps the plain key; later ones become "A/B/#T [2]", then "A/B/#T [3]".
        for (int number = 2; Results.ContainsKey(key); number++)
            key = $"{plainKey} [{number}]";
        // Stored before the tear-down, so the test has a result even if the tear-down throws.
        Results[key] = Report(status, message, exception);
        if (currentFixture is null)
            return;
        try
        {
            currentTestInfo.fixture.tearDown?.Invoke(currentFixture, null);
        }
        catch (Exception failure)
        {
            // Report also writes to the log, so a failing tear-down is seen there even when the
            // earlier result is kept.
            var after = Report(TestStatus.Exception, $"{Unwrap(failure).GetType().Name} occured", Unwrap(failure));
            if (status == TestStatus.Success)
                Results[key] = after; // else the test's own failure says more
        }
    }

    private TestResult Report(TestStatus status, string message, Exception? exception)
    {
        string line =
            $"Test '{GetTestName(currentTestInfo.method)}' "
            + status switch
            {
                TestStatus.Success => $"Completed Successfully. {message}",
                TestStatus.AssertFail => $"Failed (Assertion Failure). {message}",
                TestStatus.Exception =>
                    $"Failed (Exception). {message}\n\n[Exception]\n{exception}\n\n[Inner Exception]\n{exception?.InnerException?.ToString() ?? "None"}\n",
                _ => $"Failed ({status}). {message}",
            };
        if (status == TestStatus.Success)
            EngineLog.Log(line);
        else
            EngineLog.Error(line);
        // The log above receives the full line; only the stored result is cut. At a limit of 500,
        // a line of 501 characters keeps 500 and gains the truncation note, so a stored message
        // can exceed the limit.
        int limit = status == TestStatus.Exception ? MaxExceptionMessageSize : MAX_MESSAGE_SIZE;
        return new TestResult(status, line.Length > limit ? $"{line[..limit]}... MESSAGE TRUNCATED" : line);
    }

    /// <summary>
    /// Reflection wraps what an invoked method throws, while a stepped routine throws directly.
    /// Removing that one layer lets both be judged by their real type.
    /// </summary>
    private static Exception Unwrap(Exception exception) =>
        exception is TargetInvocationException { InnerException: { } inner } ? inner : exception;

    private void OnSceneChanged(Scene previous, Scene current)
    {
        if (Domain != TestDomain.Editor)
            return;
        // Removed before throwing, so only the first scene change of a run is reported this way.
        SceneList.ActiveSceneChanged -= OnSceneChanged;
        throw new InvalidOperationException(
            "Attemped to change scene while running a test in the editor, this is not allowed. Ensure the domain of the test is set to 'Editor'"
        );
    }
}
