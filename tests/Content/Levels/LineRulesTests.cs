/*
 * Feeds LineRules.Faults one sound racing line and ten that each break a single rule, and checks
 * that the complaint fits. The lines are laid on a small ground with a bank and a shed, placed so
 * that only the cases meant for them come near. A case is found by its name, which must be the
 * same in the table of lines and in the test's data.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LineRulesTests
{
    // Level but for a bank east of x = 20; a shed stands at (-20, 0).
    private static readonly Ground ground = new Ground(new Rect(-64f, -64f, 128f, 128f), 2f).All(
        (Vector2 place, ref GroundSpot spot) => spot.Height = MathF.Max(0f, place.X - 20f)
    );
    private static readonly LevelPlan.Block[] blocks =
    [
        new()
        {
            // With its centre 2 m up, the 4 m cube stands on the ground. It reaches from x = -22
            // to -18, so the strip at -17 misses it by a metre at its middle and is blocked only
            // because of its width.
            Position = new Vector3(-20f, 2f, 0f),
            Size = new Vector3(4f),
            Layer = LayerTable.Default,
        },
    ];

    /// <summary>
    /// These are functions so that every call lays out a new line, and a change to one can't reach
    /// another case. The ground ends at z = 64, which makes 70 too long, and at x = 30 the bank
    /// rises by a metre per metre.
    /// </summary>
    private static readonly Dictionary<string, Func<LevelPlan.Line>> lines = new()
    {
        ["good strip"] = () => Strip(0f).Split().To(0f, 20f, 90f).Finish().LayOn(ground),
        ["two splits"] = () => Strip(0f).To(0f, 20f, 90f).Finish().LayOn(ground),
        ["one node"] = () => new LineLayout(LineKind.Freestyle).To(0f, 0f, 10f).LayOn(ground),
        ["no finish"] = () => new LineLayout(LineKind.MudBogging).To(0f, 0f, 10f).To(0f, 30f, 10f).LayOn(ground),
        ["too long"] = () => Strip(0f).Split().To(0f, 70f, 90f).Finish().LayOn(ground),
        ["on the bank"] = () => Strip(30f).Split().To(30f, 20f, 90f).Finish().LayOn(ground),
        ["through the shed"] = () => Strip(-17f).Split().To(-17f, 20f, 90f).Finish().LayOn(ground),
        ["no landing"] = () => Strip(0f).Split().TakeOff().To(0f, 20f, 90f).Finish().LayOn(ground),
        ["no take-off"] = () => Strip(0f).Split().Land().To(0f, 20f, 90f).Finish().LayOn(ground),
        ["flat gate"] = () => Changed(line => line.Nodes[1].checkpointWidth = 0f),
        ["sparse"] = () => Changed(line => line.Spacing = 8f),
    };

    [Theory]
    [InlineData("good strip", null)]
    [InlineData("two splits", "2 splits")]
    [InlineData("one node", "two nodes")]
    [InlineData("no finish", "no finish")]
    [InlineData("too long", "leaves the ground")]
    [InlineData("on the bank", "on a slope")]
    [InlineData("through the shed", "in its way")]
    [InlineData("no landing", "last stretch")]
    [InlineData("no take-off", "without having begun")]
    [InlineData("flat gate", "no depth")]
    [InlineData("sparse", "apart")]
    public void EachRuleFindsItsFaultAndNoOther(string line, string? fault)
    {
        string[] faults = [.. LineRules.Faults(lines[line](), ground, blocks)];
        // This has to come first: for a sound line it makes sure that the list is empty, so the
        // null fault is never used below.
        Assert.Equal(fault is not null, faults.Length > 0);
        // Every message must contain the expected words, so a second, unrelated fault fails the
        // case as well.
        Assert.All(faults, found => Assert.Contains(fault!, found, StringComparison.Ordinal));
    }

    /// <summary>
    /// Ends at z = 0 without a finish, so that each case can add its own last stretch.
    /// </summary>
    private static LineLayout Strip(float x) =>
        new LineLayout(LineKind.Drag).To(x, -40f, 90f).To(x, -20f, 90f).Split().To(x, 0f, 90f);

    /// <summary>
    /// The change is made after LayOn, so nothing in the layout can put it right before the rules
    /// see it.
    /// </summary>
    private static LevelPlan.Line Changed(Action<LevelPlan.Line> change)
    {
        var line = lines["good strip"]();
        change(line);
        return line;
    }
}
