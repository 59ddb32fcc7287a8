/*
 * Checks that MemoryStorage keeps written bytes across a Load and that Rename moves an entry from
 * one key to another.
 */
using System.Collections;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("MemoryStorageTests", 0, TestDomain.Editor)]
public sealed class MemoryStorageTests
{
    private readonly MemoryStorage storage = new();
    private readonly StorageKey key = new("trucks", "1"),
        otherKey = new("trucks", "2");

    [Test("Written data is still there after loading")]
    public IEnumerator Test1()
    {
        // The range arguments select 2 and 3 from the four bytes, so reading back the whole array
        // would fail.
        storage.Write(key, [1, 2, 3, 4], 1, 2);
        yield return storage.Load().AsIEnumerator();
        storage.Read(key).Should().Equal(2, 3);
    }

    [Test("Renaming removes the old key")]
    public void Test2()
    {
        storage.Write(key, [7]);
        // Nothing is stored under otherKey, so the rename can succeed with overwrite off.
        storage.Rename(key, otherKey, overwrite: false);
        (storage.Exists(key), storage.Exists(otherKey)).Should().Be((false, true));
    }
}
