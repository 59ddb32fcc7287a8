/*
 * Sets up grass, trees, travelling and swinging objects and spectators in an otherwise empty
 * scene, and checks what becomes of them. Tests that depend on time move the engine's clock by
 * hand, then read back a position, an angle or an animation number. Where several objects are
 * compared, their states are joined into a short string with one character per object, in the
 * order of their creation. The clock's scale is static, so the test that speeds it up sets it back
 * to 1 before it measures.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SceneryTests : HeadlessTest
{
    [Theory]
    [InlineData(GrassDensity.None, "....")]
    [InlineData(GrassDensity.Medium, "x..x")]
    [InlineData(GrassDensity.High, "x.x.")]
    [InlineData(GrassDensity.Full, "xxxx")]
    public void GrassDensityShowsTheRightShareOfPatches(GrassDensity density, string shown)
    {
        // The patches are children of the manager's object, at 0, 4, 8 and 10 m along x. A pattern
        // such as "x..x" thus means that those at 0 and 10 m are shown.
        var grass = new SceneObject().AddComponent<GrassManager>();
        MeshRenderer[] patches =
        [
            .. ((float[])[0f, 4f, 8f, 10f]).Select(x => At(x, 0f, grass.Placement).AddComponent<MeshRenderer>()),
        ];
        // Another density comes first, so that the result has to follow from the last call alone:
        // Full would fail if a patch hidden by an earlier setting stayed hidden.
        grass.SetDensity(GrassDensity.Low);
        grass.SetDensity(density);
        Assert.Equal(shown, string.Concat(patches.Select(patch => patch.Enabled ? 'x' : '.')));
    }

    [Theory]
    [InlineData(TreeDensity.None, "...x..")]
    [InlineData(TreeDensity.Medium, "xx..x.")]
    [InlineData(TreeDensity.Full, "xxx..x")]
    public void TreeDensityAddsGroupsAndShowsOneSetOfBillboards(TreeDensity density, string shown)
    {
        var trees = new SceneObject().AddComponent<TreeManager>();
        // Without its groups the manager must refuse to work, whatever the density.
        Assert.Throws<InvalidOperationException>(() => trees.SetDensity(density));
        SceneObject[] groups = [.. Enumerable.Range(0, 6).Select(_ => new SceneObject())];
        (trees.trees, trees.billboards) = (groups[..3], groups[3..]);
        // The first three characters are trees, the last three billboards. "xx..x." is two groups
        // of trees and the second set of billboards; with no trees at all the first set still
        // shows.
        trees.SetDensity(density);
        Assert.Equal(shown, string.Concat(groups.Select(group => group.Active ? 'x' : '.')));
    }

    [Theory]
    [InlineData(5f, 5f, 0f)]
    [InlineData(25f, 5f, 10f)]
    [InlineData(45f, 5f, 0f)] // it has begun anew
    [InlineData(85f, 5f, 0f)]
    public void TravellingSceneryRepeatsItsRouteForever(float seconds, float x, float z)
    {
        var train = new SceneObject().AddComponent<Travelling>();
        // A closed square of 40 m, so a round takes 40 s at 1 m/s. After 25 s the train has done
        // two sides and half of the third, which is (5, 10); after 85 s it is 5 m into its third
        // round.
        train.Route = [Vector3.Zero, new(10f, 0f, 0f), new(10f, 0f, 10f), new(0f, 0f, 10f), Vector3.Zero];
        train.MetresPerSecond = 1f;
        EngineLoop.Advance(seconds);
        Vector3 place = train.Placement.Position;
        Assert.True(Vector3.Distance(place, new Vector3(x, 0f, z)) < 0.1f, $"It is at {place}.");
    }

    // Each visit to a venue uses up 13,000 numbers of objects, and 30 hours of it are more than 100,000 seconds.
    [Fact]
    public void AFlagStillWavesNormallyAfterAHundredVisits()
    {
        for (int i = 0; i < 1_300_000; i++)
            _ = new TextAsset("", []);
        // Physics stays out of the leap in time: 3 s at a scale of 36,000 are 108,000 s, or 30
        // hours.
        PhysicsWorld.AutoStep = false;
        Clock.TimeScale = 36_000f;
        EngineLoop.Advance(30f * 0.1f);
        Clock.TimeScale = 1f;
        Assert.True(Clock.Time > 100_000f);

        var flag = new SceneObject().AddComponent<Swinging>();
        flag.Degrees = 34f;
        int turns = 0;
        float last = 0f,
            rise = 0f;
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            EngineLoop.Frame(1.0 / 60.0);
            // Taken as a difference from 0, so that a swing through the middle is a small step and
            // not a leap from 359 to 1 degrees.
            float angle = Numbers.DeltaAngle(0f, flag.Placement.LocalEulerAngles.Z);
            // Two successive steps of opposite sign have a negative product, which marks a turning
            // point. The first frame can't count, since rise is still 0.
            if ((angle - last) * rise < 0f)
                turns++;
            (last, rise) = (angle, angle - last);
        }
        // 0.92 swings a second make 55.2 a minute, hence about 110 turns; the margin allows for
        // the point at which the minute begins.
        Assert.InRange(turns, 109, 112); // a swing has two, and there are 0.92 a second
    }

    [Fact]
    public void OnlySpectatorsNearTheTruckWatchAndCheer()
    {
        var plan = new StatePlan(
            "Moods",
            [new(CrowdControl.AnimState, ParameterKind.Int)],
            new MotionLayer(new MotionState("Any"))
        );
        StateAnimator[] people = [.. ((float[])[-50f, 0f, 50f]).Select(x => At(x, x).AddComponent<StateAnimator>())];
        foreach (var person in people)
        {
            // The plan goes in before CrowdControl is added, so the number that stands for the
            // mood is already declared by then.
            person.Plan = plan;
            person.SceneObject.AddComponent<CrowdControl>();
        }
        string Moods() => string.Concat(people.Select(person => person.GetInteger(CrowdControl.AnimState)));
        var truck = At(-45f, -50f).Placement;
        var crowd = new CrowdController(new NoAudio());
        crowd.SetTarget(truck);
        // Naming a target changes no mood by itself; that takes some time on the clock.
        Assert.Equal("000", Moods());

        EngineLoop.Advance(0.3f);
        Assert.Equal("100", Moods());
        // The truck is 5 m away in the direction of x, so the first spectator must have turned
        // that way.
        Assert.True(Vectors.Same(Vector3.UnitX, people[0].Placement.Forward));
        crowd.ObserveTrick();
        Assert.Equal("200", Moods());
        crowd.TrickFinished();
        Assert.Equal("100", Moods());

        // Now about 12 m from the middle spectator and over 80 m from the first, who must lose
        // interest again.
        truck.Position = new Vector3(8f, 5f, 8f);
        EngineLoop.Advance(0.3f);
        Assert.Equal("010", Moods());
    }

    /// <summary>Much of an arena lies in zones without spectators, but a truck there is seen as well.</summary>
    [Fact]
    public void TheCrowdCheersEveryTrickAndLouderForBetterOnes()
    {
        foreach (float x in (float[])[-50f, 50f])
            At(x, 50f).AddComponent<StateAnimator>().SceneObject.AddComponent<CrowdControl>();
        var audio = new AudioRecorder();
        var crowd = new CrowdController(audio);
        // More than 100 m from both spectators. GetCrowd finds nobody there, yet the applause must
        // still come from the nearer one, at (-50, 50).
        crowd.SetTarget(At(-10f, -50f).Placement);
        Assert.Empty(crowd.GetCrowd(new Vector3(-10f, 0f, -50f)));

        crowd.ObserveTrick(multiplier: 1);
        crowd.ObserveTrick(multiplier: 4);
        crowd.ObserveBanked(8000);
        Assert.All(audio.Heard, applause =>
            Assert.Equal((GameAudio.Clips.Applause, new Vector3(-50f, 0f, 50f)), (applause.Name, applause.Place))
        );
        float[] cheers = [.. audio.Heard.Select(applause => applause.Volume)];
        Assert.Equal(3, cheers.Length);
        Assert.True(cheers[0] < cheers[1] && cheers[1] < cheers[2], string.Join(" < ", cheers));
        crowd.ObserveFailure();
        crowd.ObserveFailure(); // they groan already
        Assert.Equal([("crowd_groan", new Vector3(-50f, 0f, 50f), 1f)], audio.Heard[3..]);
    }

    /// <summary>
    /// Names IAudio again so that calls through the interface reach the two methods below; the rest
    /// is inherited from NoAudio.
    /// </summary>
    private sealed class AudioRecorder : NoAudio, IAudio
    {
        public List<(string Name, Vector3 Place, float Volume)> Heard { get; } = [];

        void IAudio.PlayOneShotAtLocation(string name, Vector3 location) => Heard.Add((name, location, 1f));

        void IAudio.PlayOneShotAtLocation(string name, Vector3 location, float volume) =>
            Heard.Add((name, location, volume));
    }

    [Fact]
    public void ALevelWithoutSpectatorsHasEmptyZones() =>
        Assert.Empty(new CrowdController(new NoAudio()).GetCrowd(new Vector3(9f)));

    private static SceneObject At(float x, float z, Placement? parent = null)
    {
        var thing = new SceneObject();
        thing.Placement.SetParent(parent);
        thing.Placement.Position = new Vector3(x, 0f, z);
        return thing;
    }
}
