/*
 * Checks that a crate builds its reward generator from the type it names and refuses a type that
 * is no IRewardGenerator.
 */
using System;
using System.Collections.Generic;
using FOZ.MysteryBox;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CrateInfoTests
{
    [Fact]
    public void ACrateOnlyCreatesRewardGenerators()
    {
        List<Type> made = [];
        Assert.IsType<Generator>(new CrateInfo { GeneratorType = typeof(Generator) }.CreateGenerator(made));
        Assert.Throws<InvalidOperationException>(() =>
            new CrateInfo { GeneratorType = typeof(Intruder) }.CreateGenerator(made)
        );
        Assert.Equal([typeof(Generator)], made);
    }

    private class Intruder
    {
        /// <summary>
        /// Notes the runtime type of whatever gets constructed. The list must end with Generator
        /// alone, so an Intruder has to be turned away before its constructor runs, not after.
        /// </summary>
        public Intruder(List<Type> made) => made.Add(GetType());
    }

    private sealed class Generator(List<Type> made) : Intruder(made), IRewardGenerator
    {
        public void GenerateRewards(float score, int additionalRewardCount) { }

        public TieredReward GetReward() => throw new NotSupportedException();

        public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards) =>
            throw new NotSupportedException();

        public TieredReward[] GetFakeRewards() => [];
    }
}
