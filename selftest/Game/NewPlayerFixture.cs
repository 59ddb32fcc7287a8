using System.Collections;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>Base of fixtures that begin each test with a new player, whose saves lie in memory.</summary>
public abstract class NewPlayerFixture
{
    private GameDatabase? loaded;

    protected IDatabase database => loaded!;
    protected Profile profile => database.Profile;

    [SetUp]
    protected IEnumerator InitializeDB()
    {
        var loading = GameDatabase.Load(new MemoryStorage()).AsIEnumerator();
        yield return loading;
        loaded = loading.Current;
        Setup();
    }

    protected abstract void Setup();

    [TearDown]
    private void CloseDB() => loaded?.Close();
}
