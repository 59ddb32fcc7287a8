/*
 * Checks the life cycle of game modes: loading, opening, frame calls, closing and unloading, also
 * when a step fails. Modes are handed to GameModeMachine, which switches between them, and their
 * overrides write to one log whose order the tests compare. Task completion sources stand in for
 * slow or failing loads, so a test decides when a switch can go on. Further tests cover globals
 * shared between modes, chains of phases inside a mode, and coroutines bound to a mode's life.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ModeTests : HeadlessTest
{
    /// <summary>
    /// Static so that the nested modes and pages can reach it. It outlives a single test, which is
    /// why the constructor clears it.
    /// </summary>
    private static readonly List<string> log = [];

    public ModeTests()
    {
        log.Clear();
        // Without a start mode, the machine complains in its first frame, and otherwise works.
        new SceneObject("Machine").AddComponent<GameModeMachine>();
    }

    [Fact]
    public void AModeGetsItsCallsOnlyWhileItIsOpen()
    {
        EnterMainThread();
        var garage = new Mode("garage");
        var derby = new Mode("derby");
        // Completed in advance, so the mode opens without waiting; derby's source is left open to
        // hold the switch halfway.
        garage.Loading.SetResult();
        GameModeMachine.Load(garage);
        EngineLoop.Frame(0.02);
        Assert.Equal(["garage load", "garage open", "garage step", "garage frame"], log);

        log.Clear();
        GameModeMachine.Load(derby);
        EngineLoop.Frame(0.02);
        // The old mode closes before the new one loads and gets no more frame calls, but remains
        // the current mode until the load is done.
        Assert.Equal(["garage close", "derby load"], log);
        Assert.Same(garage, GameModeMachine.Mode);
        // Closing cancels the token, so work started by the mode can stop before it is unloaded.
        Assert.True(garage.CancellationToken.IsCancellationRequested);

        log.Clear();
        derby.Loading.SetResult();
        EngineLoop.Frame(0.02);
        EngineLoop.Frame(0.02);
        // Two frames repeat the step and frame entries; Distinct keeps the first of each, leaving
        // the order to compare.
        Assert.Equal(["garage unload", "derby open", "derby step", "derby frame"], log.Distinct());
        Assert.Same(derby, GameModeMachine.Mode);
        Assert.Equal((GameModeState.Closed, GameModeState.Opened), (garage.State, derby.State));
    }

    [Fact]
    public void AModeCanLoadAnotherFromOpenButNotFromLoad()
    {
        EnterMainThread();
        var start = new Mode("start");
        var title = new Mode("title");
        start.Loading.SetResult();
        title.Loading.SetResult();
        // Asks for the next mode while the machine is still opening this one.
        start.Opening = () => GameModeMachine.Load(title);
        GameModeMachine.Load(start);
        // All of it happens within the one Load call, as both loads are already complete. The
        // first mode is unloaded after the second has loaded, and before that one opens.
        Assert.Equal(["start load", "start open", "start close", "title load", "start unload", "title open"], log);
        Assert.Same(title, GameModeMachine.Mode);

        // This mode's loading is left unfinished, so the machine is still in its Load when the
        // next request comes.
        GameModeMachine.Load(new Mode("derby"));
        var error = Assert.Throws<InvalidOperationException>(() => GameModeMachine.Load(new Mode("other")));
        Assert.Equal(
            $"You cannot load a new mode during {typeof(Mode).FullName}.Load(IProgressEvent progress), please move your load to Open instead.",
            error.Message
        );
    }

    [Theory]
    [InlineData(true)] // the new mode can't load
    [InlineData(false)] // the old one can't unload
    public void AModeSwitchWorksAfterAnEarlierOneFailed(bool isLoadAtFault)
    {
        EnterMainThread();
        var garage = new Mode("garage");
        var broken = new Mode("broken");
        var derby = new Mode("derby");
        garage.Loading.SetResult();
        derby.Loading.SetResult();
        GameModeMachine.Load(garage);
        if (isLoadAtFault)
            broken.Loading.SetException(new Exception("no arena"));
        else
            broken.Loading.SetResult();
        // Exactly one side fails in each row: either the new mode's load or the old mode's unload.
        garage.IsUnloadBroken = !isLoadAtFault;

        log.Clear();
        GameModeMachine.Load(broken);
        EngineLoop.Frame(0.02);
        // If the load fails, the old mode is closed but not unloaded. If the unload fails, it has
        // been tried already. Either way the new mode is unloaded without ever opening.
        string[] expected = isLoadAtFault
            ? ["garage close", "broken load", "broken unload"]
            : ["garage close", "broken load", "garage unload", "broken unload"];
        Assert.Equal(expected, log);
        Assert.True(broken.CancellationToken.IsCancellationRequested);

        log.Clear();
        GameModeMachine.Load(derby);
        // The old mode's unload is made up for here if the failed switch didn't get that far, and
        // isn't repeated if it was tried before.
        Assert.Equal(isLoadAtFault ? ["derby load", "garage unload", "derby open"] : ["derby load", "derby open"], log);
        Assert.Same(derby, GameModeMachine.Mode);
    }

    [Fact]
    public void ModesSharingAGlobalLoadItOnceAndTryAgainAfterAFailure()
    {
        // The counter is static and must start at zero for the total below.
        SharedThings.Loads = 0;
        var mode = new SharingMode();
        // The shared object can't be read until a load has succeeded, and a failed load doesn't
        // change that.
        Assert.Throws<NotSupportedException>(() => mode.Global);
        var first = mode.Load(Progress.CreateTracker("test"));
        // Begins while the first load is pending, so it waits for the same one and fails with it.
        var second = new SharingMode().Load(Progress.CreateTracker("test"));
        SharedThings.Loading.SetException(new Exception("no network"));
        Assert.Throws<Exception>(first.GetAwaiter().GetResult);
        Assert.Throws<Exception>(second.GetAwaiter().GetResult);
        Assert.Throws<NotSupportedException>(() => mode.Global);

        // A completed source can't be used again, so the second try needs a new one.
        SharedThings.Loading = new TaskCompletionSource();
        SharedThings.Loading.SetResult();
        Assert.True(mode.Load(Progress.CreateTracker("test")).IsCompletedSuccessfully);
        Assert.True(new SharingMode().Load(Progress.CreateTracker("test")).IsCompletedSuccessfully);
        Assert.Same(mode.Global, new SharingMode().Global);
        // One load failed for both modes and one succeeded for both: four requests, two loads.
        Assert.Equal(2, SharedThings.Loads);
    }

    [Fact]
    public void AChainOfPhasesLeadsFromOneModeToTheNext()
    {
        EnterMainThread();
        var garage = new Garage();
        GameModeMachine.Load(garage);
        // Needs the mode to be open already, because Open creates the hub. Each page takes the one
        // before as its owner and hides it.
        var paint = new Page("paint", garage.Hub);
        var colours = new Page("colours", paint);
        // Taken while the page is alive, to see that ending the page cancels it.
        CancellationToken choosing = colours.CancellationToken;
        EngineLoop.Frame(0.02);
        // The pages don't handle data themselves, so it travels up through paint and hub to the
        // mode.
        colours.Data(new NoData());
        colours.End();
        EngineLoop.Frame(0.02);
        // The topmost page gets the frame calls. When it ends, its owner is shown again and gets
        // the next frame.
        Assert.Equal(
            ["hub hide", "paint hide", "colours frame", "garage hears", "colours gone", "paint show", "paint frame"],
            log
        );
        Assert.True(choosing.IsCancellationRequested);

        // The first way out fails, and the phases that were left can't carry on; the second one works.
        log.Clear();
        var broken = new Mode("broken");
        var derby = new Mode("derby");
        broken.Loading.SetException(new Exception("no arena"));
        derby.Loading.SetResult();
        paint.End();
        // Ending the first page of the chain reaches the mode's OnEnd, which starts the switch to
        // the mode carried in the data.
        garage.Hub.End(new GoTo(broken));
        // This page has ended already and can't end a second time, even though the switch failed.
        Assert.Throws<InvalidOperationException>(paint.End);
        GameModeMachine.Load(derby);
        EngineLoop.Frame(0.02);
        Assert.Equal(
            [
                "paint gone",
                "hub show",
                "hub gone",
                "broken load",
                "broken unload",
                "derby load",
                "derby open",
                "derby step",
                "derby frame",
            ],
            log
        );
        Assert.True(garage.CancellationToken.IsCancellationRequested);
    }

    [Fact]
    public void RoutinesOfAModeOutliveScenesAndEndWithTheMode()
    {
        var mode = new GameModeBase();
        int steps = 0;
        mode.StartCoroutine(MonoBehaviourExtensions.RunLooped(() => steps++));
        SceneList.Register("next", 94, () => new EmptyScene());
        SceneList.Load("next");
        EngineLoop.Frame(0.02);
        EngineLoop.Frame(0.02);
        // One step ran at the start and one in each of the two frames, across the change of scene.
        Assert.Equal(3, steps);
        mode.Unload();
        // An unloaded mode refuses new routines with null, and the running one has stopped, so the
        // count stays at 3.
        Assert.Null(mode.StartCoroutine(MonoBehaviourExtensions.RunLooped(() => steps++)));
        EngineLoop.Frame(0.02);
        Assert.Equal(3, steps);
    }

    private sealed class Mode(string name) : GameModeBase
    {
        /// <summary>
        /// Load returns this task, so a test can hold it open, complete it or make it fail.
        /// </summary>
        public readonly TaskCompletionSource Loading = new();
        /// <summary>
        /// Called at the end of Open, for a test that asks for another mode from there.
        /// </summary>
        public Action? Opening;
        public bool IsUnloadBroken;

        public override void Update() => log.Add(name + " frame");

        public override void FixedUpdate() => log.Add(name + " step");

        public override Task Load(IProgressEvent progress)
        {
            log.Add(name + " load");
            return Loading.Task;
        }

        public override Task Unload()
        {
            log.Add(name + " unload");
            // The broken variant fails without reaching the base class.
            return IsUnloadBroken ? Task.FromException(new Exception("stuck")) : base.Unload();
        }

        public override void Open()
        {
            log.Add(name + " open");
            base.Open();
            Opening?.Invoke();
        }

        public override void Close()
        {
            log.Add(name + " close");
            base.Close();
        }
    }

    private sealed class Garage : GameModePhase<Global>
    {
        /// <summary>
        /// Valid after Open has set the phase, not before.
        /// </summary>
        public Phase Hub => phase!;

        public override void Open() => phase = new Page("hub", this);

        /// <summary>
        /// Expects a GoTo; its mode is the next one to load.
        /// </summary>
        public override void OnEnd(IPhase sender, IData data) => GameModeMachine.Load(data.To<GoTo>().Data);

        public override void OnData(IPhase sender, IData data) => log.Add("garage hears");
    }

    private sealed class Page(string name, IPhaseOwner owner) : Phase(owner)
    {
        public override void OnUpdate() => log.Add(name + " frame");

        public override void OnHide() => log.Add(name + " hide");

        public override void OnShow() => log.Add(name + " show");

        public override void OnDestroy() => log.Add(name + " gone");
    }

    private sealed class GoTo(IGameMode next) : PhaseData<IGameMode>(next);

    private sealed class SharingMode : GameModeBase<SharedThings>;

    private sealed class SharedThings : Global
    {
        /// <summary>
        /// Static because the tests don't create this object themselves; the mode base class makes
        /// it from its type argument. Replace the source to let a later load end differently.
        /// </summary>
        public static TaskCompletionSource Loading = new();
        public static int Loads;

        public override Task Load()
        {
            Loads++;
            return Loading.Task;
        }
    }
}
