/*
 * Checks the collection types and the extension methods for dictionaries, lists, arrays and grids,
 * together with the JSON writer. The tests mostly fix what happens at the edges: missing or
 * duplicate keys, null values, indexes outside the list, a second Dispose, and whether a helper
 * changes its input or returns a copy. Item stands in wherever an object is needed that can be
 * named, cloned and disposed. Its list of disposed names is static and so is shared by the tests.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Collections;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CollectionTests
{
    private enum Surface
    {
        Mud = 4,
    }

    private sealed class Item(string name) : IData, IDisposable, ICloneable
    {
        public string Name => name;
        public static List<string> Disposed { get; } = [];

        public void Dispose() => Disposed.Add(Name);

        /// <summary>
        /// A new object with the same name, so a test can tell a cloned item from a shared one.
        /// </summary>
        public object Clone() => new Item(Name);

        public override string ToString() => Name;
    }

    /// <summary>
    /// Pairs a value with its exact JSON. A whole float keeps a ".0" while a whole double does not,
    /// and 1e20f is written out with all the digits of the nearest float. Enums become numbers, and
    /// integer keys become strings. Rect values are rounded down: -0.5 gives -1, where cutting off
    /// the fraction would give 0. Item is written as its ToString text in quotes.
    /// </summary>
    public static TheoryData<object?, string> JsonTexts =>
        new()
        {
            { null, "null" },
            { true, "true" },
            { 3, "3" },
            { 2f, "2.0" },
            { 2.5f, "2.5" },
            { 1e20f, "100000002004087734272.0" },
            { 2.0, "2" },
            { 1e-20, "1e-20" },
            { Surface.Mud, "4" },
            { "say \"hi\"\n", "\"say \\\"hi\\\"\\u000a\"" },
            { new List<object>(), "[]" },
            {
                new[,]
                {
                    { 1, 2 },
                    { 3, 4 },
                },
                "[[1, 2], [3, 4]]"
            },
            {
                new Dictionary<int, string> { [1] = "a", [2] = "b" },
                "{\"1\": \"a\", \"2\": \"b\"}"
            },
            { new Rect(10.7f, -0.5f, 100.2f, 50f), "{\"X\":10,\"Y\":-1,\"Width\":100,\"Height\":50}" },
            { new Item("truck"), "\"truck\"" },
        };

    /// <summary>
    /// Discovery is switched off for the rows because they hold objects that xUnit cannot
    /// serialize; they are read when the test runs.
    /// </summary>
    [Theory, MemberData(nameof(JsonTexts), DisableDiscoveryEnumeration = true)]
    public void JsonIsWrittenTheSameInEveryLanguage(object? value, string expected) =>
        Cultures.Each(() =>
            Assert.Equal(
                "{\"value\": " + expected + "}",
                new Dictionary<string, object> { ["value"] = value! }.ToJson()
            )
        );

    [Fact]
    public void DictionaryDefaultsAreStoredOnlyWhenAskedTo()
    {
        var values = new Dictionary<string, string?> { ["here"] = null };
        // A key that is present with null counts as found, so the default is used only on request.
        Assert.Null(values.GetValueOrDefault("here", "default"));
        Assert.Equal("default", values.GetValueOrDefault("here", "default", useDefaultOnNull: true));
        Assert.Equal("default", values.GetValueOrDefault("gone", "default"));
        // Still one entry: none of the lookups above has stored its default.
        Assert.Single(values);
        Assert.Equal("new", values.GetOrAddValue("gone", "new"));
        Assert.Equal("new", values.GetOrAddValue("gone", "newer"));
        // The factory throws if it is called, which proves that it is left alone when the key
        // exists.
        Assert.Equal("new", values.GetValueOrInsert("gone", () => throw new InvalidOperationException()));
    }

    [Fact]
    public void DuplicateKeysKeepTheirFirstPositionAndLastValue()
    {
        var map = new[] { ("a", 1), ("b", 2), ("a", 3) }.ToLazyDictionary(pair => pair.Item1, pair => pair.Item2);
        // The second "a" replaces the value 1 by 3 but stays in front of "b". A missing key then
        // reads as the default and does not throw.
        Assert.Equal([("a", 3), ("b", 2)], map.List.Select(pair => (pair.Key, pair.Value)));
        Assert.Equal(0, map["c"]);
    }

    [Fact]
    public void GroupsAreFoundByTheirWholePath()
    {
        var root = new Group<int>("root");
        // A path creates the parents it lacks, so "c/b" also makes "c". The paths are added out of
        // order to show that subgroups are kept sorted by name.
        foreach (string path in new[] { "c/b", "a/b", "b" })
            root.AddGroup(path);
        Assert.Equal(["a", "b", "c"], root.SubGroups.Select(group => group.Name));
        Assert.Same(root.SubGroups[2].SubGroups[0], root.Find("c/b"));
        // There is a "b" at three places, so a search by the last part alone would find one. The
        // empty path means the root itself.
        Assert.Null(root.Find("x/b"));
        Assert.Same(root, root.Find(""));
        Assert.Same(root.Find("a/b"), root.FindOrAdd("a/b"));
    }

    [Fact]
    public void AListDisposesItsItemsOnceInReverseOrder()
    {
        // The list of names is static, so entries left by earlier items must go first.
        Item.Disposed.Clear();
        var list = new DisposableList<Item> { new("a"), new("b"), new("c") };
        list.Dispose();
        list.Dispose();
        // Three names and not six: the second Dispose does nothing.
        Assert.Equal(["c", "b", "a"], Item.Disposed);
    }

    [Fact]
    public void AFrameCacheAsksAgainOnlyForNewParameters()
    {
        var cache = new FrameCache<string>();
        // The first question for these parameters answers true, and the same question again
        // answers false even though no value was set in between.
        Assert.True(cache.UpdateRequired(7, 1));
        Assert.False(cache.UpdateRequired(7, 1));
        cache.SetValue(7, 2, "v");
        // Setting a value for (7, 2) makes (7, 1) required again. Asking about (7, 1) in turn does
        // not discard (7, 2), so the last check stays false.
        Assert.True(cache.UpdateRequired(7, 1));
        Assert.False(cache.UpdateRequired(7, 2));
    }

    [Fact]
    public void ASelectionWrapsAroundAndStaysWithinTheList()
    {
        // The starting index 10 is brought back to the last item, 2.
        var list = new SelectionList<string>(["a", "b", "c"], 10);
        Assert.Equal("c", list.Selected);
        Assert.Equal("a", list.PeekNext());
        Assert.Equal("a", list.Next());
        Assert.Equal("c", list.Previous());
        // The operators move the list itself and return it, so no copy is made. From index 2,
        // adding 5 gives 7, which wraps to 1, or "b".
        Assert.Same(list, list + 5);
        Assert.Equal("b", list.Selected);
        list--;
        Assert.Equal(0, list.Index);
        // Setting the index clamps and does not wrap; wrapping -4 in a list of three would give 2.
        list.Index = -4;
        Assert.Equal(0, list.Index);
        list.Selected = "c";
        // Removing the selected last item moves the selection to the new last one, so it never
        // points past the end.
        list.RemoveAt(2);
        Assert.Equal("b", list.Selected);
        Assert.Equal("Unable to find item at index 3", Assert.Throws<Exception>(() => list[3]).Message);
        Assert.Throws<Exception>(() => new SelectionList<int>().Selected);
    }

    [Fact]
    public void OnlyMembersCanBeSelected()
    {
        var a = new Item("a");
        var b = new Item("b");
        var items = new SelectedCollection<Item> { a };
        // Nothing is selected yet, so the fallback comes back, even though b is not in the
        // collection.
        Assert.Same(b, items.SelectedOrDefault(b));
        Assert.Throws<Exception>(() => items.Select(b));
        items.Select(a);
        // Clear leaves the selection in place, so a can still be fetched afterwards.
        items.Clear();
        Assert.True(items.TryGet(out var selected));
        Assert.Same(a, selected);
    }

    /// <summary>
    /// The rows cover a place at the end, at the start and in the middle, and items equal to one
    /// already there.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 1, 3, 3 })]
    [InlineData(0, new[] { 0, 1, 3 })]
    [InlineData(1, new[] { 1, 1, 3 })]
    [InlineData(2, new[] { 1, 2, 3 })]
    public void SortedListsStaySorted(int item, int[] expected)
    {
        var list = new List<int> { 1, 3 };
        list.AddSorted(item);
        Assert.Equal(expected, list);
    }

    [Fact]
    public void ArrayHelpersLeaveTheOriginalUnchanged()
    {
        int[] old = [1, 2, 3, 4, 5];
        Assert.Equal([1, 2, 3, 4, 5, 6], old.Concat(6));
        // The items at 1 to 3, which are 2, 3 and 4, give way to the one at 2, which is 3.
        Assert.Equal([1, 3, 5], old.CollapseAroundPivot(2, 1, 3));
        Assert.Equal([2, 3], old.GetRange(1, 2));
        Assert.Equal([1, 2, 3, 4, 5, 0, 0], old.Resize(7));
        // Resize fills new places with zeros but refuses to drop items.
        Assert.Throws<ArgumentOutOfRangeException>(() => old.Resize(4));
        // Called by its class name because LINQ has a Take as well, which would return the five
        // items and not throw.
        Assert.Throws<ArgumentOutOfRangeException>(() => ArrayExtensions.Take(old, 6));
        Assert.Equal([1, 2, 3, 4, 5], old);
        // An array cannot grow, so Append builds a longer one and puts it into the caller's
        // variable; that is why it needs ref.
        ArrayExtensions.Append(ref old, 9);
        Assert.Equal([1, 2, 3, 4, 5, 9], old);
    }

    [Fact]
    public void EqualKeysKeepTheirOrder()
    {
        (int Key, string Name)[] records = [(2, "a"), (1, "b"), (2, "c"), (1, "d")];
        // The sort must be stable, which Array.Sort does not promise: b stays before d, and a
        // before c.
        records.SortBy(record => record.Key);
        Assert.Equal("bdac", string.Concat(records.Select(record => record.Name)));
    }

    [Fact]
    public void ArraysReadWellInALog()
    {
        // The two spaces are the padding inside each bracket with nothing between them.
        Assert.Equal("[  ]", Array.Empty<int>().ToArrayString());
        Assert.Equal("[ a, null, b ]", new[] { "a", null, "b" }.ToArrayString());
        // The formatter is not applied to null, which would otherwise come out as "<>".
        Assert.Equal("[ <a>, null ]", new[] { "a", null }.ToArrayString(item => $"<{item}>"));
    }

    [Fact]
    public void PartsOfGridsAreCopied()
    {
        var source = new int[4, 4];
        for (int x = 0; x < 4; x++)
        for (int y = 0; y < 4; y++)
            source[x, y] = x * 10 + y;
        var part = new int[2, 2];
        // The size of the target decides how much is copied, and 1 and 2 are the start in the
        // source.
        source.CopyInto(part, 1, 2);
        Assert.Equal(
            new[,]
            {
                { 12, 13 },
                { 22, 23 },
            },
            part
        );
    }

    [Fact]
    public void ClonedCollectionsShareNothing()
    {
        var old = new Dictionary<string, Item>(StringComparer.OrdinalIgnoreCase) { ["a"] = new("x") };
        var clone = old.SafeCloneDictionary();
        // Looking up "A" works only if the clone takes over the comparer that ignores case.
        Assert.Equal("x", clone["A"].Name);
        Assert.NotSame(old["a"], clone["A"]);
        // The cast gives the compiler the types to infer from; a null dictionary is passed through
        // as null.
        Assert.Null(((Dictionary<string, Item>?)null).SafeCloneDictionary());
    }
}
