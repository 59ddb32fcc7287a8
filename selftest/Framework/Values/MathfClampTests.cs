/*
 * Checks that Clamp, for int and float alike, brings 4 down to the upper bound 3 and lifts -1 to
 * the lower bound 0.
 */
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("MathfClampTests", 0, TestDomain.Editor)]
public sealed class MathfClampTests
{
    [Test]
    private void ClampInt() => (Numbers.Clamp(4, 0, 3), Numbers.Clamp(-1, 0, 3)).Should().Be((3, 0));

    [Test]
    private void ClampFloat() => (Numbers.Clamp(4f, 0f, 3f), Numbers.Clamp(-1f, 0f, 3f)).Should().Be((3f, 0f));
}
