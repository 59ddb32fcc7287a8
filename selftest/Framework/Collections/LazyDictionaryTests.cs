/*
 * Checks that a LazyDictionary given a default object hands back that same object for keys that
 * were never added.
 */
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("LazyDictionary Tests")]
public sealed class LazyDictionaryTests
{
    [Test]
    private void CheckDefault()
    {
        var empty = new SceneObject("empty");
        var objects = new LazyDictionary<string, SceneObject>(empty);
        foreach (string key in (string[])["A", "B", "C"])
            objects[key].Should().BeSameAs(empty);
        EngineObject.Destroy(empty);
    }
}
