/*
 * Checks that groups nest by slash-separated paths and that an unknown path finds nothing.
 */
using AwesomeAssertions;
using JUXFramework.Collections;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture]
public sealed class GroupTests
{
    private readonly Group<int> group = new("test");

    [Test("Add a group")]
    private void AddGroup()
    {
        group.Add(1);
        group.Add(5);
        group.AddGroup("subgroup").Add(4);
        // The path leads into the existing subgroup, so the top level must still hold just one.
        group.AddGroup("subgroup/subsubgroup").Add(10);
        group.Items.Should().Equal(1, 5);
        group.SubGroups.Should().ContainSingle().Which.Items.Should().Equal(4);
        group.Find("subgroup/subsubgroup")!.Items.Should().Equal(10);
    }

    /// <summary>
    /// The second path is tried only if the first gives null, so a null result covers both.
    /// </summary>
    [Test("Get a non-existent group")]
    private void GetInvalidGroup() => (group.Find("subpath") ?? group.Find("subpath/subsubpath")).Should().BeNull();
}
