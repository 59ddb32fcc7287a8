using System;
using FOZ.SelfTest;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

/// <summary>
/// The backend that fixtures may talk to. It is named in the environment; without one their tests are skipped.
/// </summary>
internal static class TestBackend
{
    private const string AddressVariable = "FOZ_TEST_BACKEND",
        KeyVariable = "FOZ_TEST_API_KEY";

    public static string? ApiKey => System.Environment.GetEnvironmentVariable(KeyVariable);

    /// <summary>Points the client at the backend, or ends the test.</summary>
    public static void Require()
    {
        string address = System.Environment.GetEnvironmentVariable(AddressVariable) ?? "";
        if (
            string.IsNullOrEmpty(ApiKey)
            || !Uri.TryCreate(address, UriKind.Absolute, out Uri? place)
            || place is { IsLoopback: false, Scheme: not "https" }
        )
            Skip(
                $"it needs a key in {KeyVariable}, and an address on this machine or with https in {AddressVariable}."
            );
        DreamFactory.Settings.apiURL = address;
    }

    public static void Skip(string reason) => throw new Assert.AssertionSuccessException(Verdict.SkipMark + reason);
}
