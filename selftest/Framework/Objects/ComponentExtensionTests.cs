/*
 * Checks the search for the first component of a type and the immediate destroy helper. Each test
 * gets a new dummy object from SetUp, and TearDown destroys it at once. The search starts from a
 * component on that object and has to reach its children and grandchildren.
 */
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("Test set for the component extension methods")]
public sealed class ComponentExtensionTests
{
    private SceneObject dummyObject = null!;

    [SetUp]
    public void SetUp() => dummyObject = new SceneObject("Dummy Object");

    [TearDown]
    public void TearDown() => EngineObject.DestroyNow(dummyObject);

    [Test("Tries to get the first available component on a gameObject", 10f)]
    public void GetFirst()
    {
        var child = TransformExtensionTests.Child(dummyObject.Placement, "Child 1").SceneObject;
        var grandchild = TransformExtensionTests
            .Child(TransformExtensionTests.Child(dummyObject.Placement, "Child 2"), "Grandchild 1")
            .SceneObject;
        var own = dummyObject.AddComponent<TestComponent>();
        own.First<TestComponent>().Should().BeSameAs(own);
        // Each holder in turn has the only TestComponent2, so the search must reach one and then
        // two levels down. Destroying it at once keeps it from being found in the next round.
        foreach (var holder in (SceneObject[])[child, grandchild])
        {
            var only = holder.AddComponent<TestComponent2>();
            own.First<TestComponent2>().Should().BeSameAs(only);
            EngineObject.DestroyNow(only);
        }
        // The grandchild gets its component first, yet the child's must be found, so the order of
        // adding does not decide. The search in the last line runs after the child's component has
        // been added.
        grandchild.AddComponent<TestComponent2>();
        child.AddComponent<TestComponent2>().Should().BeSameAs(own.First<TestComponent2>());
    }

    [Test("Destroys a gameobject and then attemps to re-destroy it", 10f)]
    public void SafeDestroyOnNull()
    {
        var component = dummyObject.AddComponent<TestComponent>();
        EngineObject.DestroyNow(component);
        // A second destroy must pass without an exception and leave the owning object alive.
        component.SafeDestroyImmediate();
        (component.Exists(), dummyObject.Exists()).Should().Be((false, true));
    }

    [Test("Destroys a gameobject that is not destroyed", 10f)]
    public void SafeDestroyOnExisting()
    {
        dummyObject.AddComponent<TestComponent>().SafeDestroyImmediate();
        dummyObject.GetComponents<TestComponent>().Should().BeEmpty();
    }

    private sealed class TestComponent : Component;

    private sealed class TestComponent2 : Component;
}
