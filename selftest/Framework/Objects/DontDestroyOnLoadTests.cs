/*
 * Loads scenes to check that a DontDestroyOnLoad object outlives a load until its DestroyOnLoad
 * flag is set, and finally loads the empty scene.
 */
using System.Collections;
using AwesomeAssertions;
using EngineLayer;
using FOZ.Tests;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture(TestDomain.Player)]
public sealed class DontDestroyOnLoadTests
{
    [Test("Does the object not get destroyed", 15f)]
    public IEnumerator DontDestroyOnLoad()
    {
        var keeper = new SceneObject("Don't Destroy Me").AddComponent<DontDestroyOnLoad>();
        yield return SceneList.Load(17);
        keeper.Exists().Should().BeTrue();

        // Setting the flag must not destroy anything by itself: the object lasts through the next
        // frame and goes with the next load.
        keeper.DestroyOnLoad = true;
        yield return null;
        keeper.Exists().Should().BeTrue();

        yield return SceneList.Load(18);
        keeper.Exists().Should().BeFalse();
        yield return SceneList.Load(TestScenes.Empty);
    }
}
