/*
 * Checks that EmptyBehaviour adds components to its object and removes one or several of them.
 * Both removal tests share LeavesNone, which adds sound sources, removes them and looks again a
 * frame later.
 */
using System;
using System.Collections;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture(TestDomain.Player)]
public sealed class EmptyBehaviourTests
{
    /// <summary>
    /// Made once per fixture instance and destroyed in TearDown, so a further test needs a new
    /// instance.
    /// </summary>
    private readonly EmptyBehaviour behaviour = new SceneObject().AddComponent<EmptyBehaviour>();

    [TearDown]
    public void TearDown() => EngineObject.Destroy(behaviour.SceneObject);

    [Test("Add a component")]
    public void AddComponent() =>
        behaviour.AddComponent<PhysicsBody>().Should().BeSameAs(behaviour.GetComponent<PhysicsBody>());

    [Test("Remove a component")]
    public IEnumerator RemoveComponent() => LeavesNone(1, behaviour.RemoveComponent<SoundSource>);

    [Test("Remove components")]
    public IEnumerator RemoveComponents() => LeavesNone(3, behaviour.RemoveComponents<SoundSource>);

    /// <summary>
    /// The removal arrives as a delegate so that it runs only after the sources have been added and
    /// counted.
    /// </summary>
    private IEnumerator LeavesNone(int count, Action remove)
    {
        for (int i = 0; i < count; i++)
            behaviour.SceneObject.AddComponent<SoundSource>();
        behaviour.GetComponents<SoundSource>().Should().HaveCount(count);
        remove();
        // Waits a frame so that a removal that is not immediate has time to take effect.
        yield return null;
        behaviour.GetComponents<SoundSource>().Should().BeEmpty();
    }
}
