/*
 * Checks the random helpers in two ways. Draws from fixed seeds are compared with exact stored
 * results, so a change in the algorithm or in the number or order of its draws shows up. Draws
 * without a fixed result are checked by rules that hold for any outcome: ranges, uniqueness,
 * proportions and complete rounds. Seeds and weighted lists must also come through JSON unchanged.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Noise;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ChanceTests
{
    // Players' trucks and careers are stored as seeds: these draws must be the same for ever.
    [Fact]
    public void StoredSeedsAlwaysGiveTheSameResults()
    {
        Assert.Equal(918414715, new Seed(23).Mutated.Value);
        Assert.Equal(
            "8 3 1 9 5 0 4 7 6 2",
            string.Join(" ", Enumerable.Range(0, 10).ToList().Shuffle(new SeededRandom(23)))
        );
        Assert.Equal("3 1 0 4 2", string.Join(" ", new SeededRandom(0).GetUniqueSample(5, 0, 5, seed: 7)));
        // Eight draws from four items make two rounds, 0 2 1 3 and 1 2 3 0. Each round holds every
        // item once, and the second is shuffled anew.
        var bag = new GrabBag<int>(Enumerable.Range(0, 4), new Seed(-5));
        Assert.Equal("0 2 1 3 1 2 3 0", string.Join(" ", Enumerable.Range(0, 8).Select(_ => bag.Next())));
        var weights = new Dictionary<char, float>
        {
            ['a'] = 0.2f,
            ['b'] = 0.3f,
            ['c'] = 0.5f,
        };
        // GetRandomWeightedValue is given no generator and draws from the shared one, so this must
        // be seeded right before the draws. Any other draw in between would shift the expected
        // letters.
        Numbers.Random.Seed(23);
        Assert.Equal(
            "bbbcccacacba",
            string.Concat(Enumerable.Range(0, 12).Select(_ => weights.GetRandomWeightedValue()))
        );
        Assert.Equal(0.66713f, new ZorvPerlinGenerator(100f, 3, 0.5f, 42).GetNoise(12.5f), 5);
    }

    /// <summary>
    /// Puts a seed inside another object, to check that StoredJson handles it as a member. The
    /// default of 0 differs from the stored 23, so a value that was not read back would be noticed.
    /// </summary>
    private sealed class Holder
    {
        public Seed Seed = new(0);
    }

    [Fact]
    public void MutatingASeedAlwaysGivesTheSameNextSeed()
    {
        var seed = new Seed(23);
        // Mutated hands out the next seed and leaves this one as it is, while Mutate moves this
        // one on to the same value.
        Seed next = seed.Mutated;
        Assert.Equal(new Seed(23), seed);
        seed.Mutate();
        Assert.Equal(next, seed);
        Assert.False(seed.Equals((object?)null));
        Assert.Equal(seed, Json.Deserialize<Seed>(Json.Serialize(seed)));
        Assert.Equal(seed, StoredJson.Read<Holder>(StoredJson.Write(new Holder { Seed = seed })).Seed);
    }

    [Fact]
    public void IdsAndRandomSeedsAreUniqueAcrossThreads()
    {
        var ids = new long[20000];
        var seeds = new int[20000];
        // Each pass writes only to its own index, so the arrays need no lock and any duplicate
        // comes from the generators.
        Parallel.For(0, ids.Length, i =>
        {
            ids[i] = new UniqueLong();
            seeds[i] = Seed.Random().Value;
        });
        Assert.Equal(ids.Length, ids.Distinct().Count());
        // Independent 32-bit draws would not be enough here: 20000 of them hold about 200 million
        // pairs, which gives a repeat in roughly one run out of 22. Seed.Random has to keep its
        // values apart.
        Assert.Equal(seeds.Length, seeds.Distinct().Count());
    }

    [Fact]
    public void ASampleHoldsEachNumberOnce()
    {
        var random = new SeededRandom(1);
        for (int i = 0; i < 50; i++)
            Assert.Equal([0, 1, 2, 3, 4], random.GetUniqueSample(5, 0, 5).Order());
        Assert.Throws<ArgumentException>(() => random.GetUniqueSample(6, 0, 5));
        // 3.9999998 is the largest float below 4, so the upper bound itself must not be drawn.
        Assert.All(Enumerable.Range(0, 100000), _ => Assert.InRange(random.GetFloatInRange(2f, 4f), 2f, 3.9999998f));
    }

    [Fact]
    public void ItemsAreDrawnInProportionToTheirWeight()
    {
        var list = new ProportionalList<string>
        {
            { 3f, "c" },
            { 0f, "never" },
            { 1f, "a" },
        };
        int heavy = 0;
        for (int i = 0; i < 4000; i++)
        {
            string drawn = list.GetWeightedRandom();
            Assert.NotEqual("never", drawn);
            if (drawn == "c")
                heavy++;
        }
        // Weight 3 out of 4 makes 3000 of the 4000 draws likely. The standard deviation is about
        // 27, so a margin of 200 is over seven times that and chance hardly ever breaks it.
        Assert.InRange(heavy, 2800, 3200);
        Assert.Throws<InvalidOperationException>(() => new ProportionalList<int>().GetWeightedRandom());
    }

    [Fact]
    public void WeightedListsSurviveJsonInEveryLanguage()
    {
        var list = new ProportionalList<string> { { 0.4f, "asd" }, { 0.6f, "a" } };
        Cultures.Each(() =>
        {
            string text = Json.Serialize(list);
            // The weight becomes the key in the text, and a culture with a decimal comma must not
            // turn it into 0,4.
            Assert.Contains("\"0.4\": \"asd\"", text);
            Assert.Equal(list.Values, Json.Deserialize<ProportionalList<string>>(text)!.Values);
        });
        var clone = (ProportionalList<string>)list.Clone();
        // The clone has its own entries, so adding to it leaves the original with two.
        clone.Add(1f, "b");
        Assert.Equal(2, list.Values.Count);
        Assert.Equal("a", list[1]);
    }

    [Fact]
    public void WeightsThatAddUpToOneAlwaysGiveAnItem()
    {
        var weights = new Dictionary<string, float>
        {
            ["a"] = 0.7f,
            ["b"] = 0.2f,
            ["c"] = 0.1f,
        };
        // Fractions such as 0.7 have no exact float, so a running total can miss 1 slightly. A
        // draw close to 1 must still find an item; the test passes if no call throws.
        for (int i = 0; i < 10000; i++)
            weights.GetRandomWeightedValue();
        Assert.Throws<Exception>(() => new Dictionary<string, float>().GetRandomWeightedValue());
    }

    [Fact]
    public void AShuffleBagGivesEachItemOncePerRound()
    {
        var bag = new ShuffleBag<int>([1, 2, 3, 4, 5]);
        // Drawing exactly as many as the bag holds makes a round, which must contain everything
        // once whatever the order.
        for (int round = 0; round < 20; round++)
            Assert.Equal([1, 2, 3, 4, 5], Enumerable.Range(0, 5).Select(_ => bag.Next()).Order());
        bag.Clear();
        // An empty bag gives the default value, 0 for int, and does not throw. It can be filled
        // and used again afterwards.
        Assert.Equal(0, bag.Next());
        bag.Add(9);
        Assert.Equal(9, bag.Next());
    }
}
