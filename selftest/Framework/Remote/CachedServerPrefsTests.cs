/*
 * Reads a preference through CachedServerPrefs, from a local page that serves laps as 3 and from
 * an address that cannot resolve. Get answers from what is stored and otherwise returns the
 * caller's default; Fetch is what stores the server's values, under a key in Preferences. That
 * copy outlives the instance that fetched it, so teardown removes it.
 */
using System;
using System.Collections;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture]
public sealed class CachedServerPrefsTests
{
    private const string InvalidSource = "https://nowhere.invalid/debug.json";
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);
    private readonly LocalPage source = new("""{ "laps": 3 }""");

    [TearDown]
    private void TearDown()
    {
        Preferences.Remove(GetCachedAddress(source.Address));
        source.Dispose();
    }

    [Test("Gets a default value from valid source", 15f)]
    private void GetDefaultValidPrefFromValidSource() =>
        new CachedServerPrefs(source.Address).Get("laps", 1).Should().Be(1);

    [Test("Gets the actual values from the server", 15f)]
    private IEnumerator GetValidPrefFromValidSource()
    {
        yield return new CachedServerPrefs(source.Address).Fetch(patience).AsIEnumerator();
        Preferences.Has(GetCachedAddress(source.Address)).Should().BeTrue();
        // A new instance that never fetched still reads 3, so the value must come from the stored
        // copy.
        new CachedServerPrefs(source.Address).Get("laps", 1).Should().Be(3);
    }

    [Test("Checks single arg is applied correctly to a single class", 15f)]
    private IEnumerator GetInvalidPrefFromValidSource()
    {
        var prefs = new CachedServerPrefs(source.Address);
        yield return prefs.Fetch(patience).AsIEnumerator();
        (prefs.Get("laps", 1), prefs.Get("lanes", 2)).Should().Be((3, 2));
    }

    [Test("Checks single arg is applied correctly to a single class", 15f)]
    private void GetPrefFromInvalidSource() => new CachedServerPrefs(InvalidSource).Get("laps", 1).Should().Be(1);

    /// <summary>
    /// Has to build the same key as CachedServerPrefs does, or teardown would leave the copy
    /// behind.
    /// </summary>
    private static string GetCachedAddress(string url) => $"cached_server_prefs_{url}";
}
