/*
 * Checks that ToLazyDictionary gives JSON properties as strings and answers an absent key, here
 * "year", with an empty string instead of throwing.
 */
using AwesomeAssertions;
using JUXFramework.Testing;
using Newtonsoft.Json.Linq;

namespace JUXFramework.Tests;

[TestFixture]
public sealed class JObjectExtensionTests
{
    [Test]
    public void JObjectToDictionary()
    {
        var book = JObject.Parse("""{ "title": "example title", "author": "Mabel Tuck" }""").ToLazyDictionary();
        new[] { book["title"], book["author"], book["year"] }.Should().Equal("example title", "Mabel Tuck", "");
    }
}
