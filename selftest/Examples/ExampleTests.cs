/*
 * Gives the test runner samples of passing, failing, throwing, timing out and ending early, both
 * in plain methods and in enumerators. Several tests return another test's enumerator, so that the
 * same body runs under a different time limit or attribute. A red result is therefore the intended
 * outcome for some of them.
 */
using System;
using System.Collections;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Example;

/// <summary>One test for each way that a test can end. Several fail on purpose.</summary>
[TestFixture("Test Fixture Description")]
public sealed class ExampleTests
{
    private const string Thrown = "Exception has been thrown";
    private const string MustPass =
        "This test uses Assert.Pass() to successfully complete and end the test early, and it must use Assert.Pass()";

    [SetUp]
    public void SetUp() => EngineLog.Log("SetUp");

    [TearDown]
    public void TearDown() => EngineLog.Log("TearDown");

    [Test("This test throws an exception after a yield within an enumerator", 4f)]
    public IEnumerator ExceptionAfterYield()
    {
        // The yield moves the throw into the enumerator's second step, so the runner meets it
        // while stepping and not at the start.
        yield return null;
        throw new Exception(Thrown);
    }

    [
        Test("This test expects to receive a null reference exception", 7f),
        ExpectedException(typeof(NullReferenceException))
    ]
    public IEnumerator ExpectedExceptionAfterYield()
    {
        yield return null;
        throw new NullReferenceException(Thrown);
    }

    [Test("This test asserts a passing condition", 7f)]
    public void AssertionSuccess() => Assert.AreEqual(4, 2 + 2);

    [Test("This test asserts a condition that will cause the test to fail", 7f)]
    public void AssertionFailure() => Assert.AreEqual(5, 2 + 2);

    [Test("This test waits for 3 seconds, but does not time out (unless played in editor)", 7f)]
    public IEnumerator TimedTest()
    {
        yield return Wait.Seconds(3f);
    }

    /// <summary>
    /// Runs the same three-second wait as TimedTest under a limit of two seconds, so the limit
    /// alone makes the difference.
    /// </summary>
    [Test("This test waits for longer that the timeout allows, and will fail with a timout", 2f)]
    public IEnumerator TimeoutTest() => TimedTest();

    [Test("This test confirms that inner IEnumerators are still run", 2f)]
    public IEnumerator InnerCoroutineTest()
    {
        int frame = Clock.FrameCount;
        yield return InnerTest();
        // InnerTest yields twice, so stepping it to its end takes at least two frames. Treating it
        // as a single pause would reach only frame + 1 and fail.
        Clock.FrameCount.Should().BeGreaterThanOrEqualTo(frame + 2);
    }

    [Test("This test confirms that exceptions thrown inside inner coroutines still cause a failure", 2f)]
    public IEnumerator InnerCoroutineWithExceptionTest()
    {
        yield return InnerTestException();
    }

    [Test(
        "his test confirms that exceptions thrown inside inner coroutines are still caught by the ExpectedException tag",
        2f
    )]
    [ExpectedException(typeof(NullReferenceException))]
    public IEnumerator InnerCoroutineWithExpectedExceptionTest() => InnerCoroutineWithExceptionTest();

    [Test("This test throws an exception BEFORE a yield", 2f)]
    public IEnumerator ExceptionBeforeYield()
    {
        // Throw runs while the value to yield is being worked out, so the exception leaves the
        // first step before anything is yielded.
        yield return Throw();

        static object Throw() => throw new NullReferenceException(Thrown);
    }

    [Test("This test uses Assert.Pass() to successfully complete and end the test early", 2f)]
    public IEnumerator AssertPass()
    {
        // Assert.Pass must not return, or the throw below would run. With no yield in the body,
        // this all happens during the call, before there is an enumerator to step.
        Assert.Pass();
        throw new NullReferenceException(Thrown);
    }

    [Test(MustPass, 2f), RequiresManualPass]
    public IEnumerator RequiresPass() => AssertPass();

    /// <summary>
    /// Returns without calling Assert.Pass, the case that RequiresManualPass is there to catch.
    /// </summary>
    [Test(MustPass, 2f), RequiresManualPass]
    public void RequiresPassFail() { }

    [Test(MustPass, 4f), RequiresManualPass]
    public IEnumerator RequiresPassFail2()
    {
        yield return Wait.Seconds(2f);
    }

    /// <summary>
    /// Has the same empty body as RequiresPassFail but lacks the attribute, so ending without
    /// Assert.Pass is fine.
    /// </summary>
    [Test(MustPass, 4f)]
    public void DoesntRequiresPass() { }

    private static IEnumerator InnerTest()
    {
        EngineLog.Log("Pre Yield Inner Coroutine Fired");
        yield return null;
        EngineLog.Log("Post Yield Inner Coroutine Fired");
        yield return null;
    }

    /// <summary>
    /// Has no yield, so it throws when called, inside the caller's first step.
    /// </summary>
    private static IEnumerator InnerTestException() => throw new NullReferenceException();
}
