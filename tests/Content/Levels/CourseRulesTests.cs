/*
 * Feeds small hand-made courses and pairs of blocks to CourseRules and checks its verdicts. No
 * scene is loaded: a course is built from a Way, and Grounds.OutsideArena with a corner radius of
 * 20 tells the rules where the arena ends.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CourseRulesTests
{
    /// <summary>
    /// Attributes can hold only constants, so the rows name a course and this makes it when its
    /// test runs. In "good", the left bend gives back what the right bend took from the outer lane;
    /// "one bend" lacks that, so its lanes differ in length.
    /// </summary>
    private static readonly Dictionary<string, Func<Course>> courses = new()
    {
        ["good"] = () => Course.Abreast(Start().On(60f).Right(90f, 20f).Left(90f, 20f).Finish(20f)),
        ["one bend"] = () => Course.Abreast(Start().On(60f).Right(90f, 20f).Finish(20f)),
        ["too long"] = () => Course.Along(Start().On(140f).Finish(20f)),
        ["a loop"] = () => Course.Along(Start().On(60f).Right(270f, 15f).On(30f).Finish(10f)),
        ["lanes that cross"] = () => Course.Mirrored(new Way(10f, -60f, 0f).On(20f).Left(60f, 30f).Finish(20f)),
        ["late jump"] = () => Course.Along(Start().On(112f).Over(Obstacles.Table(1f)).Finish(2f)),
        ["back to the wall"] = () => Course.Along(new Way(0f, -75f, 0f).On(50f).Finish(10f)),
    };

    [Theory]
    [InlineData("good", null)]
    [InlineData("one bend", "differ in length")]
    [InlineData("too long", "into the wall")]
    [InlineData("a loop", "too close to itself")]
    [InlineData("lanes that cross", "too close to itself")]
    [InlineData("late jump", "too close to the wall")]
    [InlineData("back to the wall", "camera")]
    public void EachRuleFindsItsFaultAndNoOther(string course, string? fault)
    {
        string[] faults =
        [
            .. CourseRules.Faults(courses[course](), isRace: true, place => Grounds.OutsideArena(place, 20f)),
        ];
        // Without an expected fault the list must be empty, and then the check below has nothing
        // to compare.
        Assert.Equal(fault is not null, faults.Length > 0);
        Assert.All(faults, found => Assert.Contains(fault!, found, StringComparison.Ordinal));
    }

    /// <summary>A shed, 4 m wide, stands in the middle of the arena, and something square is put east of it.</summary>
    [Theory]
    [InlineData(3f, 2f, true)] // they touch
    [InlineData(8f, 2f, false)] // a truck gets between them, but not out again
    [InlineData(10.5f, 2f, true)]
    [InlineData(8f, 1f, true)] // a post that a truck turns round
    [InlineData(5f, 1f, false)]
    [InlineData(78f, 2f, false)] // beside the wall
    [InlineData(75.5f, 2f, true)]
    public void ATruckCanTurnBesideEverything(float x, float width, bool hasRoom)
    {
        // The shed reaches from -2 to 2. A block of 2 m at 8 begins at 7 and leaves 5 m, which is
        // too narrow; at 10.5 it leaves 7.5 m, which is enough.
        LevelPlan.Block[] blocks = [Square(0f, 4f), Square(x, width)];
        Assert.Equal(hasRoom, !CourseRules.NarrowGaps(blocks, place => Grounds.OutsideArena(place, 20f)).Any());

        static LevelPlan.Block Square(float x, float width) =>
            new() { Position = new Vector3(x, 1f, 0f), Size = new Vector3(width) };
    }

    /// <summary>
    /// The common start, 60 m south of the arena's middle and heading north.
    /// </summary>
    private static Way Start() => new(0f, -60f, 0f);
}
