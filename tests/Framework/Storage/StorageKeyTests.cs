/*
 * Checks the rules for StorageKey: which elements it accepts, how a path is split into them and
 * how keys compare. Empty elements are always refused, whereas names that are merely unportable
 * are refused only while Debug.isDebugBuild is set.
 */
using System;
using JUXFramework;
using JUXFramework.ThreadSafe;
using Xunit;

namespace FOZ.UnitTests;

public sealed class StorageKeyTests
{
    /// <summary>
    /// The index counts elements, not characters: "a//b" splits into "a", "" and "b", so the empty
    /// one is at 1. A blank element counts as empty.
    /// </summary>
    [Theory]
    [InlineData("/a", 0)]
    [InlineData("a/", 1)]
    [InlineData("a//b", 1)]
    [InlineData("", 0)]
    [InlineData("a/ ", 1)]
    public void EmptyKeyElementsAreRejectedWithTheirIndex(string path, int index) =>
        Assert.Contains(
            $"at index {index} ",
            Assert.Throws<InvalidOperationException>(() => StorageKey.FromFullPath(path)).Message
        );

    [Theory]
    [InlineData("CON", false)]
    [InlineData("nul.txt", false)]
    [InlineData("COM3", false)]
    [InlineData("a?b", false)]
    [InlineData("x.", false)]
    [InlineData("name ", false)]
    [InlineData("a\n", false)]
    [InlineData("CONSOLE", true)]
    [InlineData("COM10", true)]
    [InlineData(".git", true)]
    [InlineData("my file", true)]
    public void DebugBuildsRejectNamesThatSomeSystemsForbid(string element, bool isGood)
    {
        // The flag is static and shared with other tests, so it is put back even if an assertion
        // fails.
        bool was = Debug.isDebugBuild;
        try
        {
            Debug.isDebugBuild = true;
            Assert.Equal(isGood, Record.Exception(() => new StorageKey(element)) is null);
            Debug.isDebugBuild = false;
            Assert.Equal(element, new StorageKey(element).Name);
        }
        finally
        {
            Debug.isDebugBuild = was;
        }
    }

    [Fact]
    public void KeysCompareByElement()
    {
        var key = StorageKey.FromFullPath("Indexes.Parts/7");
        Assert.Equal(new StorageKey("Indexes.Parts", "7"), key);
        Assert.Equal(new StorageKey("Indexes.Parts", "7").GetHashCode(), key.GetHashCode());
        Assert.NotEqual(new StorageKey("indexes.Parts", "7"), key);
        // StartsWith compares text, so half an element will do; HasPrefix needs whole elements,
        // and "Indexes" isn't "Indexes.Parts".
        Assert.True(key.StartsWith("Indexes", "/"));
        Assert.False(key.HasPrefix(new StorageKey("Indexes")));
        Assert.True(key.HasPrefix(key.Parent!));
        Assert.Null(key.Parent!.Parent);
    }
}
