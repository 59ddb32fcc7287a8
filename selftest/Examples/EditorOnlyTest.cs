/*
 * Checks, in the editor domain only, that the engine loop reports that it is a tool and is not
 * playing.
 */
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Example;

[TestFixture("These tests are only allowed to be run in the editor", 0, TestDomain.Editor)]
public sealed class EditorOnlyTest
{
    [Test("Editor Test Description", 2f)]
    public void EditorTest1() => EngineLoop.Playing.Should().BeFalse();

    [Test("Test Description", 2f)]
    public void EditorTest2() => EngineLoop.IsTool.Should().BeTrue();
}
