/*
 * Checks the recursive search for a child by name and the attaching of one placement to another.
 * SetUp makes a new root for a test and TearDown destroys it. Child builds the hierarchies here
 * and in other test classes.
 */
using System.Numerics;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the transform extension methods")]
public sealed class TransformExtensionTests
{
    private Placement dummyTransform = null!;

    [SetUp]
    public void SetUp() => dummyTransform = new SceneObject("Dummy Object").Placement;

    [TearDown]
    public void TearDown() => EngineObject.DestroyNow(dummyTransform.SceneObject);

    [Test("Finds a child recursively down the chain of the hierarchy", 10f)]
    public void FindRecursive()
    {
        Placement first = Child(dummyTransform, "Child 1"),
            second = Child(dummyTransform, "Child 2");
        Child(second, "Grandchild 2");
        Placement deepest = Child(Child(second, "Grandchild 3"), "GreatGrandchild 1");
        // The targets lie in the first branch, last in the second branch, directly below the root
        // and three levels down. The array is built before the loop starts, so every child exists
        // by the first search.
        foreach (
            var wanted in (Placement[])[Child(first, "Grandchild 1"), Child(second, "Grandchild 4"), second, deepest]
        )
            dummyTransform.FindRecursive(wanted.Name).Should().BeSameAs(wanted);
        // The search covers what is below the starting placement and not that placement itself.
        dummyTransform.FindRecursive("Dummy Object").Should().BeNull();
    }

    [Test("Test to see if an affixed transform actually affixes to its intended parent correctly", 10f)]
    public void AffixTo()
    {
        var affixed = new SceneObject("AffixedObject").Placement;
        // Sets rotation, position and scale to values far from their defaults, so that any of them
        // left unreset by AffixTo would show up below.
        affixed.EulerAngles = affixed.Position = affixed.LocalScale = new Vector3(100f, 200f, 300f);
        affixed.AffixTo(dummyTransform);
        affixed.Parent.Should().BeSameAs(dummyTransform);
        (affixed.LocalPosition, affixed.LocalRotation, affixed.LocalScale)
            .Should()
            .Be((Vector3.Zero, Quaternion.Identity, Vector3.One));
    }

    /// <summary>
    /// Returns the new child and not the parent, so calls can be nested to build deeper levels.
    /// </summary>
    internal static Placement Child(Placement parent, string name)
    {
        var child = new SceneObject(name).Placement;
        child.SetParent(parent);
        return child;
    }
}
