/*
 * Builds 100,000 objects, half of them tagged trees, and checks that searches by tag, name and
 * component each find exactly that half, all within the test's time limit.
 */
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("TagTests", 0, TestDomain.Player)]
public sealed class TagTests
{
    private const int Count = 100_000,
        PerRow = 250;
    private readonly SceneObject root = new("Forest");

    [TearDown]
    private void TearDown() => EngineObject.DestroyNow(root);

    [Test(timeout: 10f)]
    private void TimeTagsAndName()
    {
        // The tag search covers objects outside this test too, so those already there are counted
        // first.
        int treesBefore = SceneObject.FindAllByTag("Trees").Length;
        Placement row = null!; // in rows, because removing an object from its siblings takes longer the more there are
        for (int i = 0; i < Count; i++)
        {
            // Starts a new row at every 250th object, which makes 400 rows.
            if (i % PerRow == 0)
                row = TransformExtensionTests.Child(root.Placement, "Row");
            var made = TransformExtensionTests.Child(row, i % 2 == 0 ? "Tree" : "New Object").SceneObject;
            if (i % 2 != 0)
                continue;
            made.Tag = "Trees";
            made.AddComponent<TestComponent>();
        }
        SceneObject.FindAllByTag("Trees").Length.Should().Be(treesBefore + Count / 2);
        // Names have no count from before, so only objects below the root are counted.
        SceneObject
            .FindAll<Placement>()
            .Count(place => place.Name == "Tree" && place.IsBelow(root.Placement))
            .Should()
            .Be(Count / 2);
        // The component type is private to this class, so no earlier count is needed.
        SceneObject.FindAll<TestComponent>().Length.Should().Be(Count / 2);
    }

    private sealed class TestComponent : Component;
}
