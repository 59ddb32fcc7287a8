/*
 * Checks small collection types through their visible results: grids, jagged rows, hash sets and
 * point lookups that survive a trip through StoredJson, a bounded buffer, a ring of floats and
 * lookups on JSON objects. Each test builds its own objects and shares no state with the others.
 * Where numbers become text, the assertion runs under several cultures, so a decimal comma would
 * fail it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class StoredCollectionTests
{
    private sealed class Asset
    {
        public IntArray2D Grid = new(3, 2);
        public JaggedArrayInt Rows = new();
        public SerializableHashSetInt Set = new();
        public QuickLookUp Lookup = new();
    }

    [Fact]
    public void GridsAndSetsAreStoredWithTheirOwner()
    {
        var asset = new Asset
        {
            Rows = new int[][] { [1, 2], [] },
            Set = new HashSet<int> { 3, 5, 8 },
        };
        // Each cell encodes its own position, so swapped axes would show: cell [2, 1] holds 2 + 10
        // * 1 = 12.
        asset.Grid.Populate((x, y) => x + 10 * y);
        asset.Lookup = new QuickLookUp([new(1, 0, 0)], new Bounds(default, new Vector3(4f)), 1f);
        StoredJson.Write(asset);
        asset.Rows[1] = [7]; // after it was packed once

        var read = StoredJson.Read<Asset>(StoredJson.Write(asset));
        Assert.Equal((12, 3, 2), (read.Grid[2, 1], read.Grid.width, read.Grid.height));
        Assert.Equal(
            [
                [1, 2],
                [7],
            ],
            (int[][])read.Rows
        );
        Assert.Equal([3, 5, 8], read.Set.Order());
        Assert.Equal([0], read.Lookup.SearchPoints(new(1, 0, 0)));

        // Reading an empty object over an existing one must leave unmentioned fields as they were,
        // so the set keeps its three values.
        StoredJson.ReadOver(read, "{}");
        Assert.Equal(3, read.Set.Count);
    }

    [Fact]
    public void ABufferDropsItsOldestItem()
    {
        var buffer = new CircularBuffer<int>(2) { 1, 2 };
        buffer.Add(3, out int removed);
        Assert.Equal((1, 2), (removed, buffer.Peek()));
        Assert.Equal([2, 3], buffer);
    }

    [Fact]
    public void ACyclicArraySummarisesItsLatestValues()
    {
        var ring = new CyclicArray(3);
        Assert.Equal((0f, 0f, "[  ]"), (ring.Sum(), ring.Max(), ring.ToArrayString()));
        ring.Insert(-2f);
        Assert.Equal((-2f, -2f), (ring.Max(), ring.Min()));
        foreach (float value in new[] { 2f, 3f, 4f })
            ring.Insert(value);
        // Four values went into three slots, so 4 replaced -2 in the first slot. The slots read 4,
        // 2, 3, and their steps of -2 and +1 average to -0.5.
        Assert.Equal(
            (9f, 3f, -0.5f, 4f, 2f),
            (ring.Sum(), ring.Average(), ring.AverageDelta(), ring.Max(), ring.Min())
        );
        Cultures.Each(() => Assert.Equal("[ 4, 2, 3 ]", ring.ToArrayString()));
    }

    [Fact]
    public void JsonObjectsForgiveMissingKeys()
    {
        var values = JObject.Parse("""{"a":"x","b":5.5,"c":null}""");
        var texts = values.ToLazyDictionary();
        Cultures.Each(() =>
            Assert.Equal(["x", "5.5", null, ""], new[] { texts["a"], texts["b"], texts["c"], texts["d"] })
        );
        // A missing key yields the default as it is; the converter, which would give 7, is not
        // applied to it.
        Assert.Equal(-1, values.ToLazyDictionary(-1, _ => 7)["d"]);
        Assert.Equal("""{"a":1}""", JObject.Parse("{ \"a\": 1 }").ToBytes().ToText());
    }
}
