using System;
using System.Collections.Generic;
using JUXFramework.Testing;

namespace FOZ.SelfTest;

/// <summary>Holds the results of a run against what they should be. Some tests are there to show a failure, or can only fail where they run.</summary>
public static class Verdict
{
    /// <summary>Begins the message of a test that could not be run here.</summary>
    public const string SkipMark = "Skipped: ";

    private const string Examples = "JUXFramework/Example/ExampleTests/#", Framework = "JUXFramework/Tests/";

    /// <summary>Prints what is amiss, and the sum.</summary>
    /// <returns>Whether there were tests, and all ended as expected.</returns>
    public static bool Tell(IReadOnlyDictionary<string, TestResult> results, TestDomain domain)
    {
        var byDesign = FailingByDesign(domain);
        int passed = 0, failed = 0;
        foreach (var (key, result) in results)
        {
            TestStatus expected = byDesign.GetValueOrDefault(key, TestStatus.Success);
            if (result.status != expected)
            {
                failed++;
                Console.WriteLine($"UNEXPECTED {key}: {result.status} in place of {expected}. {result.message}");
            }
            else if (result.message.Contains(SkipMark, StringComparison.Ordinal)) Console.WriteLine($"Not run: {key}");
            else
            {
                passed++;
                if (expected != TestStatus.Success) Console.WriteLine($"Fails by design: {key} ({expected})");
            }
        }
        if (results.Count == 0) Console.WriteLine("No test has this path in this domain.");
        Console.WriteLine($"{passed} passed, {failed} failed");
        return failed == 0 && results.Count > 0;
    }

    private static Dictionary<string, TestStatus> FailingByDesign(TestDomain domain)
    {
        var tests = new Dictionary<string, TestStatus>
        {
            [Examples + "ExceptionAfterYield"] = TestStatus.Exception,
            [Examples + "TimeoutTest"] = TestStatus.Timeout,
            [Examples + "InnerCoroutineWithExceptionTest"] = TestStatus.Exception,
            [Examples + "ExceptionBeforeYield"] = TestStatus.Exception,
            [Examples + "RequiresPassFail"] = TestStatus.AssertFail,
            [Examples + "RequiresPassFail2"] = TestStatus.AssertFail,
            [Framework + "TimeTests/#Timeout"] = TestStatus.Timeout,

            // A language without files gives way to another; the test expects an exception.
            [Framework + "LanguageTests/#GetTranslationForUnsupportedLanguage"] = TestStatus.AssertFail,
#if DEBUG
            [Examples + "AssertionFailure"] = TestStatus.AssertFail,
#else
            // These need the calls of Assert, which only a debug build has.
            [Examples + "AssertPass"] = TestStatus.Exception,
            [Examples + "RequiresPass"] = TestStatus.Exception,
            [Framework + "AssertTests/#NotNullMemberExpressionFail"] = TestStatus.AssertFail,
            [Framework + "IEnumerableExtensionTests/#IndexOrLastNull"] = TestStatus.AssertFail,
            [Framework + "YieldEnumeratorTests/#YieldWaitForSeconds"] = TestStatus.AssertFail,
            [Framework + "YieldEnumeratorTests/#YieldWWW"] = TestStatus.AssertFail,
            [Framework + "YieldEnumeratorTests/#YieldAsyncOperation"] = TestStatus.AssertFail,
#endif
        };

        // The playing game exports no tables.
        if (domain == TestDomain.Player)
            foreach (char player in "ABCD") tests[$"FOZ/Tests/MysteryBoxTests/#GenerateBoxData_Player{player}"] = TestStatus.Exception;
        return tests;
    }
}
