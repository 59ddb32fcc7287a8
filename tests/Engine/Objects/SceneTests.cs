/*
 * Checks how SceneList replaces, adds and abandons scenes. A test registers builders under a name
 * and a number, asks for a load and runs a frame, in which the builder's Build is worked through
 * and Finish called. Registrations and event handlers live in static state beyond a single test,
 * hence the unusual numbers and the unsubscribing.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SceneTests : HeadlessTest
{
    [Fact]
    public void ScenesReplaceEachOtherAndKeptObjectsStay()
    {
        var log = new List<string>();
        void OnLoaded(Scene scene, SceneLoadMode mode) => log.Add("loaded " + scene);
        void OnUnloaded(Scene scene) => log.Add("unloaded " + scene);
        SceneList.SceneLoaded += OnLoaded;
        SceneList.SceneUnloaded += OnUnloaded;
        SceneList.Register("One", 801, () => new Builder("one", log));
        SceneList.Register("Two", 802, () => new Builder("two", log)); // registrations outlive a test, and no other has these numbers
        try
        {
            var kept = new SceneObject("kept");
            SceneList.Keep(kept);
            // Registered as "One": names are found whatever their case. The second scene is asked
            // for by its number.
            SceneList.Load("one");
            EngineLoop.Frame(0.01);
            Assert.NotNull(SceneObject.FindByName("one"));
            var load = SceneList.Load(802)!;
            EngineLoop.Frame(0.01);
            Assert.True(load.Done);
            Assert.Equal(1f, load.Progress);
            Assert.Null(SceneObject.FindByName("one"));
            Assert.NotNull(SceneObject.FindByName("two"));
            Assert.True(kept.Exists());
            // The new scene is finished before the old one is unloaded, and it is announced as
            // loaded last.
            Assert.Equal(
                ["finish one", "unloaded Start", "loaded One", "finish two", "unloaded One", "loaded Two"],
                log
            );
            // Kept objects live in a scene of their own, which comes last in the list.
            Assert.Equal("DontDestroyOnLoad", SceneList.Loaded[^1].Name);
            Assert.Null(SceneList.Load("no such scene"));
        }
        finally
        {
            SceneList.SceneLoaded -= OnLoaded;
            SceneList.SceneUnloaded -= OnUnloaded;
        }
    }

    [Fact]
    public void EachSceneKeepsItsOwnSky()
    {
        SceneList.Register("Yard", -1, () => new Sky(0.9f));
        SceneList.Register("Shed", -1, () => new Sky(0.1f));
        // Both loads are requested before a frame runs, and the Scene can already be taken from a
        // load that hasn't been built.
        Scene yard = SceneList.Load("Yard")!.Scene,
            shed = SceneList.Load("Shed", SceneLoadMode.Additive)!.Scene;
        EngineLoop.Frame(0.01);
        Assert.Equal(0.9f, Surroundings.CloudCover);
        // Surroundings is global, but what it holds belongs to the active scene and is exchanged
        // along with it. The added shed didn't take over by itself.
        SceneList.SetActive(shed);
        Assert.Equal(0.1f, Surroundings.CloudCover);
        SceneList.SetActive(yard);
        Assert.Equal(0.9f, Surroundings.CloudCover);
    }

    [Fact]
    public void ASceneThatFailsToLoadLeavesTheOldOneInPlace()
    {
        SceneList.Register("Broken", 3, () => new Builder("broken", []) { Fails = true });
        var here = new SceneObject("here");
        var load = SceneList.Load("Broken")!;
        EngineLoop.Frame(0.01);
        Assert.True(load.Done);
        // The exception ends up in the load and isn't thrown out of the frame. What the builder
        // had already made is removed.
        Assert.IsType<InvalidOperationException>(load.Error);
        Assert.True(here.Exists());
        Assert.Null(SceneObject.FindByName("broken"));
    }

    private sealed class Builder(string name, List<string> log) : ISceneBuilder
    {
        public bool Fails;

        /// <summary>
        /// An iterator, so the loader can pause at each yield. Objects made here stay inactive
        /// until the build is over, which the check after the yield confirms.
        /// </summary>
        public IEnumerable<float> Build(Scene scene)
        {
            var made = new SceneObject(name);
            yield return 0.5f;
            Assert.False(made.ActiveInTree);
            if (Fails)
                throw new InvalidOperationException("no plans");
        }

        public void Finish(Scene scene)
        {
            Assert.True(scene.Roots[0].ActiveInTree);
            log.Add("finish " + name);
        }
    }

    private sealed class Sky(float cloudCover) : ISceneBuilder
    {
        public IEnumerable<float> Build(Scene scene)
        {
            // Set during the build, the value is stored for the scene being built and not for the
            // active one.
            Surroundings.CloudCover = cloudCover;
            yield return 1f;
        }
    }
}
