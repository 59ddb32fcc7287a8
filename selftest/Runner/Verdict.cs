using System;
using System.Collections.Generic;
using JUXFramework.Testing;

namespace FOZ.SelfTest;

/// <summary>
/// Compares the results of a run with the expected ones. Some tests exist to show a failure, or can only fail in
/// certain builds or domains.
/// </summary>
public static class Verdict
{
    /// <summary>Begins the message of a test that could not be run here.</summary>
    public const string SkipMark = "Skipped: ";

    private const string Examples = "JUXFramework/Example/ExampleTests/#",
        Framework = "JUXFramework/Tests/";

    /// <summary>Prints every result that is not a plain success, and the totals.</summary>
    /// <returns>Whether there were tests, and all ended as expected.</returns>
    public static bool Tell(IReadOnlyDictionary<string, TestResult> results, TestDomain domain)
    {
        var byDesign = FailingByDesign(domain);
        int passed = 0,
            failed = 0;
        foreach (var (key, result) in results)
        {
            string? reason = byDesign.GetValueOrDefault(key);
            bool hasPassed = result.status == TestStatus.Success;
            if (reason is null ? !hasPassed : hasPassed || !result.message.Contains(reason, StringComparison.Ordinal))
            {
                failed++;
                Console.WriteLine(
                    $"UNEXPECTED {key}: {result.status}, not \"{reason ?? "Success"}\". {result.message}"
                );
            }
            else if (result.message.Contains(SkipMark, StringComparison.Ordinal))
                Console.WriteLine($"Not run: {key}");
            else
            {
                passed++;
                if (reason is not null)
                    Console.WriteLine($"Fails by design: {key} ({reason})");
            }
        }
        if (results.Count == 0)
            Console.WriteLine("No test has this path in this domain.");
        Console.WriteLine($"{passed} passed, {failed} failed");
        return failed == 0 && results.Count > 0;
    }

    /// <returns>
    /// The text that the message of each test must contain: a failure for another reason is unexpected.
    /// </returns>
    private static Dictionary<string, string> FailingByDesign(TestDomain domain)
    {
        const string Thrown = "Exception has been thrown",
            Unpassed = "Expected Asset.Pass() to be called",
            DidNotOccur = "but it did not occur";
        var tests = new Dictionary<string, string>
        {
            [Examples + "ExceptionAfterYield"] = Thrown,
            [Examples + "TimeoutTest"] = "Timed out after 2 seconds",
            [Examples + "InnerCoroutineWithExceptionTest"] = "NullReferenceException occured",
            [Examples + "ExceptionBeforeYield"] = Thrown,
            [Examples + "RequiresPassFail"] = Unpassed,
            [Examples + "RequiresPassFail2"] = Unpassed,
            [Framework + "TimeTests/#Timeout"] = "Timed out after 3 seconds",

            // A language without files is replaced by another, but the test expects an exception.
            [Framework + "LanguageTests/#GetTranslationForUnsupportedLanguage"] = DidNotOccur,
#if DEBUG
            [Examples + "AssertionFailure"] = "5 does not equal 4",
#else
            // These need the calls of Assert, which only a debug build has.
            [Examples + "AssertPass"] = Thrown,
            [Examples + "RequiresPass"] = Thrown,
            [Framework + "AssertTests/#NotNullMemberExpressionFail"] = DidNotOccur,
            [Framework + "IEnumerableExtensionTests/#IndexOrLastNull"] = DidNotOccur,
            [Framework + "YieldEnumeratorTests/#YieldWaitForSeconds"] = Unpassed,
            [Framework + "YieldEnumeratorTests/#YieldWWW"] = Unpassed,
            [Framework + "YieldEnumeratorTests/#YieldAsyncOperation"] = Unpassed,
#endif
        };

        // A running game can't export tables.
        if (domain == TestDomain.Player)
            foreach (char player in "ABCD")
                tests[$"FOZ/Tests/MysteryBoxTests/#GenerateBoxData_Player{player}"] = "Only support in editor";
        return tests;
    }
}
