/*
 * Checks, in the player domain only, that the engine loop reports that it is playing and is not a
 * tool.
 */
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Example;

[TestFixture("Tests tests can only be run in the player", 0, TestDomain.Player)]
public sealed class PlayerOnlyTest
{
    [Test("Player Test Description", 2f)]
    public void PlayerTest1() => EngineLoop.Playing.Should().BeTrue();

    [Test("Player Description", 2f)]
    public void PlayerTest2() => EngineLoop.IsTool.Should().BeFalse();
}
