/*
 * Checks that RemoveX and RemoveY set the named component to zero and leave the other one as it
 * was.
 */
using System.Numerics;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the Vector2 extension methods")]
public sealed class Vector2ExtensionTests
{
    [Test("Removes Y", 10f)]
    public void RemoveY() => new Vector2(10f, 20f).RemoveY().Should().Be(new Vector2(10f, 0f));

    [Test("Removes X", 10f)]
    public void RemoveX() => new Vector2(10f, 20f).RemoveX().Should().Be(new Vector2(0f, 20f));
}
