/*
 * Tests what happens at the level of whole scenes: loading them, the lights and reflection of the
 * active one, entities placed on the ground, time scale requests, animators that switch off, and
 * listeners that end with their owner. Tests that need scenes register them in SceneList under a
 * name and a build index before loading them. Frames and time pass when a test steps EngineLoop,
 * so effects that need a frame show up after such a step.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.ThreadSafe;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SceneTests : PhysicsTest
{
    [Fact]
    public void ALevelLoadsItsScenesAndLightsOnlyTheActiveOne()
    {
        EnterMainThread();
        SceneLight ground = null!,
            stands = null!;
        // The callback runs while the scene loads, so ground and stands stay null until then.
        SceneList.Register("ground", 91, () =>
            new EmptyScene(() => ground = new SceneObject("sun").AddComponent<SceneLight>())
        );
        SceneList.Register("stands", 92, () =>
            new EmptyScene(() => stands = new SceneObject("lamp").AddComponent<SceneLight>())
        );
        var progress = Progress.CreateTracker("load");
        RunUntilDone(new GameModeBase().LoadLevelAsync(progress, ["ground", "stands"]));
        Assert.Equal(["ground", "stands", "DontDestroyOnLoad"], Scenes.GetAllScenes().Select(scene => scene.Name));
        // The first name given becomes the active scene, and of the two lights just the one in it
        // is on.
        Assert.Equal((1f, "ground"), (progress.Progress, SceneList.Active.Name));
        Assert.Equal((true, false), (ground.Enabled, stands.Enabled));

        Assert.Equal("ground", Scenes.SetActiveScene("stands"));
        Assert.Equal((false, true), (ground.Enabled, stands.Enabled));
        Assert.Same(stands, Assert.Single(Scenes.FindObjectsOfType<SceneLight>(SceneList.Active, inherit: true)));
    }

    [Fact]
    public void ABrokenOrMissingSceneFailsTheLevelLoad()
    {
        EnterMainThread();
        SceneList.Register("broken", 93, () => new EmptyScene(() => throw new FormatException()));
        var mode = new GameModeBase();
        Assert.Throws<FormatException>(() =>
            RunUntilDone(mode.LoadLevelAsync(Progress.CreateTracker("load"), ["broken"]))
        );
        Assert.Equal(
            "Unable to load scene moon. Is the scene included in the build?",
            Assert
                .Throws<InvalidOperationException>(() =>
                    RunUntilDone(mode.LoadLevelAsync(Progress.CreateTracker("load"), ["moon"]))
                )
                .Message
        );
    }

    [Fact]
    public void TheActiveSceneSetsTheCustomReflection()
    {
        GlobalCustomReflection.SetupPlayer();
        SceneList.Register("hall", 902, () => new EmptyScene());
        // Registered after hall but with the lower build index, so the list below has to be in
        // index order, not in order of registration. yard is not loaded yet, hence its null scene.
        SceneList.Register("yard", 901, () => new EmptyScene());
        Scene hall = SceneList.Load("hall")!.Scene;
        hall.CustomReflection = new Texture(2, 2);
        // The global texture follows the active scene when a frame runs, so a frame has to pass
        // after each change.
        EngineLoop.Frame(0.02);
        Assert.Same(hall.CustomReflection, Shader.Globals.GetTexture("_CustomReflection"));
        Assert.Equal(
            [(901, null), (902, hall)],
            Scenes.GetAllBuildScenes().Select(entry => (entry.buildIndex, entry.scene)).TakeLast(2)
        );

        SceneList.Load("yard");
        EngineLoop.Frame(0.02);
        Assert.Null(Shader.Globals.GetTexture("_CustomReflection"));
    }

    [Fact]
    public void SceneNamesKeepTheirOrder()
    {
        Assert.Equal(["A", "B", "C"], new Scenes("A", ["B", "C"]));
        Assert.Equal("A", new Scenes(["A", "B"]).MainScene);
        Assert.Throws<ArgumentNullException>(() => new Scenes([]));
        Assert.Throws<ArgumentNullException>(() => new Scenes("", ["B"]));
    }

    [Fact]
    public void AnEntityIsSetOnTheGroundBelow()
    {
        MakeFloor();
        var truck = MakeBody<BoxCollider>(new Vector3(0f, 20f, 0f), layer: LayerTable.Vehicle);
        truck.Velocity = new Vector3(0f, -5f, 3f);
        var chassis = new SceneObject("chassis");
        chassis.Placement.Parent = truck.Placement;
        chassis.Placement.LocalPosition = new Vector3(0f, 0.5f, 0f);
        chassis.AddComponent<MeshHolder>().SharedMesh = MakeGrid(2, (_, _) => -1f); // reaches half a metre below the root
        chassis.AddComponent<MeshRenderer>();
        var entity = truck.SceneObject.AddComponent<Entity>();
        EngineLoop.Frame(0.1);

        // No floor lies below x = 500, so Place fails and leaves the truck high up, with
        // respawnTime still negative.
        Assert.False(entity.Place(new Vector3(500f, 30f, 0f), Quaternion.Identity));
        Assert.True(entity.respawnTime < 0f && truck.Placement.Position.Y > 10f);
        // The floor is at height 0. The mesh reaches 0.5 - 1 = -0.5 from the root, so the root
        // comes to rest at 0.5, not at the height of 30 passed in.
        Assert.True(entity.Place(new Vector3(4f, 30f, 5f), Rotations.Euler(0f, 90f, 0f)));
        Assert.True(
            Vector3.Distance(new Vector3(4f, 0.5f, 5f), truck.Placement.Position) < 1e-3f,
            $"{truck.Placement.Position}"
        );
        Assert.Equal((Vector3.Zero, Clock.Time), (truck.Velocity, entity.respawnTime));
    }

    [Fact]
    public void AnEntityHidesItsChildrenAndIsDestroyedOnce()
    {
        var root = new SceneObject("root");
        var renderers = new List<MeshRenderer>();
        for (var (place, depth) = (root.Placement, 0); depth < 3; depth++)
        {
            renderers.Add(place.SceneObject.AddComponent<MeshRenderer>());
            var child = new SceneObject("child").Placement;
            child.Parent = place;
            place = child;
        }
        var entity = root.AddComponent<CountingEntity>();
        entity.Transparent(true, recursive: false);
        // Without recursion the root and its direct child are hidden, and the grandchild stays
        // visible.
        Assert.Equal([false, false, true], renderers.Select(renderer => renderer.Enabled));
        entity.Destroy();
        // Destroy has already ended the entity, so taking its object away must not run
        // OnDestroyEntity a second time.
        EngineObject.DestroyNow(root);
        Assert.Equal(1, entity.Ends);
    }

    [Fact]
    public void TheSlowestRequestSetsTheTimeScale()
    {
        EnterMainThread();
        ZorvThread.Setup();
        var slow = Timescale.Set(0.5f);
        var slower = Timescale.Set(0.2f);
        Assert.Equal(0.2f, Clock.TimeScale);
        Timescale.Cancel(slower);
        // This request is already cancelled; disposing it as well must not disturb the one that
        // remains.
        slower.Dispose();
        Assert.Equal(0.5f, Clock.TimeScale);
        slow.Dispose();
        Assert.Equal(1f, Clock.TimeScale);
    }

    [Fact]
    public void AnAnimatorSwitchesOffThreeSecondsAfterItsLastChange()
    {
        EnterMainThread();
        var screen = new SceneObject("screen");
        // Built while the object has no animator: Play is then ignored, but GetBool has no value
        // to return and throws.
        var bare = new AnimatorInterceptor(screen);
        bare.Play("Show");
        Assert.Throws<InvalidOperationException>(() => bare.GetBool("Open"));

        var animator = screen.AddComponent<StateAnimator>();
        animator.Enabled = false;
        var interceptor = new AnimatorInterceptor(screen);
        interceptor.Rebind();
        Assert.False(animator.Enabled);
        // Three triggers two seconds apart cover six seconds. The animator stays on because a new
        // trigger starts the three seconds again.
        for (int i = 0; i < 3; i++)
        {
            interceptor.SetTrigger("Open");
            EngineLoop.Advance(2f);
            Assert.True(animator.Enabled);
        }
        // Game time stands still here, so these five seconds do not count. Two have passed since
        // the last trigger, and 1.1 more make 3.1, past the limit.
        Clock.TimeScale = 0f;
        EngineLoop.Advance(5f);
        Assert.True(animator.Enabled);
        Clock.TimeScale = 1f;
        EngineLoop.Advance(1.1f);
        Assert.False(animator.Enabled);
    }

    [Fact]
    public void GlobalListenersEndWithTheirOwnerOrTheScene()
    {
        SceneList.Register("next", 94, () => new EmptyScene());
        var calls = new List<string>();
        var broke = new GlobalEventHandler<object, int>();
        var owner = new SceneObject("owner").AddComponent<Entity>();
        var kept = new SceneObject("kept").AddComponent<Entity>();
        SceneList.Keep(kept.SceneObject);
        // Kept in a variable because RemoveListener needs the same delegate; a second lambda with
        // the same body would be a different one.
        Action<object, int> second = (_, _) => calls.Add("second");
        broke.AddListener(owner, (_, _) => calls.Add("owner"));
        broke.AddListener(kept, (_, _) => calls.Add("kept"));
        broke.AddListener(kept, second);
        broke.AddListener((_, _) => calls.Add("nobody"));
        broke.Invoke(this, 1);
        Assert.Equal(["owner", "kept", "second", "nobody"], calls);

        calls.Clear();
        broke.RemoveListener(kept, second);
        // Destroying the owner takes its listener away without a call to RemoveListener.
        EngineObject.DestroyNow(owner);
        broke.Invoke(this, 1);
        Assert.Equal(["kept", "nobody"], calls);

        calls.Clear();
        SceneList.Load("next", SceneLoadMode.Additive);
        EngineLoop.Frame(0.02);
        broke.AddListener((_, _) => throw new FormatException());
        broke.AddListener((_, _) => calls.Add("behind the error"));
        Assert.Throws<FormatException>(() => broke.Invoke(this, 1));
        // kept survives because Keep moved its owner out of the scene. The ownerless listener was
        // added before the throwing one and would have been called first, so the scene load has
        // removed it, even though it was additive. The exception ends the round before the last
        // listener.
        Assert.Equal(["kept"], calls);
    }

    private sealed class CountingEntity : Entity
    {
        public int Ends;

        protected override void OnDestroyEntity() => Ends++;
    }
}
