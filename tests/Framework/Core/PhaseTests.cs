using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PhaseTests : HeadlessTest
{
    private static readonly List<string> log = [];
    private readonly Owner mode = new();

    public PhaseTests() => log.Clear();

    [Fact]
    public void TheFocusGoesDownTheChainAndComesBackUp()
    {
        var menu = new Step(mode, "menu");
        var menuToken = menu.CancellationToken;
        EngineLoop.Frame(0.5);
        Assert.Equal(0.1f, Phase.PhaseDuration(), 3); // a long frame counts as a tenth

        var paint = new Step(menu, "paint");
        Assert.Same(paint, Phase.GetActivePhase());
        Assert.True(menuToken.IsCancellationRequested && menu.CancellationToken.IsCancellationRequested);
        EngineLoop.Frame(0.01);
        Assert.Equal(["menu frame", "menu hide", "paint frame"], log);

        log.Clear();
        paint.End();
        Assert.Equal(["paint destroy", "menu show", "menu resume"], log);
        Assert.Same(menu, Phase.GetActivePhase());
        Assert.False(menu.CancellationToken.IsCancellationRequested);
        Assert.Equal(0f, Phase.PhaseDuration());
        Assert.Empty(mode.Received);
    }

    [Fact]
    public void PhaseDataReachesTheModeWithItsOriginalSender()
    {
        var menu = new Step(mode, "menu");
        var decals = new Step(new Step(menu, "paint"), "decals");
        var price = new Price(250);
        decals.Data(price);
        Assert.Equal([(decals, price)], mode.Received);
        Assert.Equal(250, mode.Received[0].Record.To<Price>().Data);
        var error = Assert.Throws<InvalidOperationException>(() => mode.Received[0].Record.To<NoData>());
        Assert.Equal(
            $"Unable to convert source IData of type {typeof(Price).FullName} to type JUXFramework.NoData.",
            error.Message
        );

        // A mode's own phase: the mode hears of the end, and nothing has the focus.
        var run = new Step(mode, "run");
        run.End();
        Assert.Equal((run, true), (mode.Received[1].Sender, mode.Received[1].Record.To<NoData>().Success));
        Assert.Null(Phase.GetActivePhase());
        Assert.Equal(0f, Phase.PhaseDuration());
    }

    [Fact]
    public void OnlyTheFocusedPhaseMayEndAndOnlyWithARecord()
    {
        var menu = new Step(mode, "menu");
        var paint = new Step(menu, "paint");
        Assert.Equal(
            "Step tried to call End but does not have focus, did a callback coroutine over run? Focused phase type: Step",
            Assert.Throws<InvalidOperationException>(menu.End).Message
        );
        Assert.Throws<ArgumentNullException>(() => paint.End(null!));
        Assert.Same(paint, Phase.GetActivePhase());
        Assert.DoesNotContain("paint destroy", log);
    }

    [Fact]
    public void RoutinesStopWhenThePhaseLosesTheFocus()
    {
        var menu = new Step(mode, "menu");
        int steps = 0;
        Routine? handle = null;
        menu.StopStartCoroutine(ref handle, MonoBehaviourExtensions.RunLooped(() => steps++));
        menu.StopStartCoroutine(ref handle, MonoBehaviourExtensions.RunLooped(() => steps += 10));
        Assert.Equal(11, steps);
        EngineLoop.Frame(0.01);
        _ = new JUXFramework.Phases.None(menu);
        EngineLoop.Frame(0.01);
        Assert.Equal(21, steps);
    }

    private sealed class Price(int data) : PhaseData<int>(data);

    private sealed class Owner : IPhaseOwner
    {
        public readonly List<(IPhase Sender, IData Record)> Received = [];

        public void OnEnd(IPhase sender, IData data) => Received.Add((sender, data));

        public void OnData(IPhase sender, IData data) => Received.Add((sender, data));
    }

    private sealed class Step(IPhaseOwner owner, string name) : Phase(owner)
    {
        public override void OnUpdate() => log.Add(name + " frame");

        public override void OnDestroy() => log.Add(name + " destroy");

        public override void OnHide() => log.Add(name + " hide");

        public override void OnShow() => log.Add(name + " show");

        public override void OnPhaseResume() => log.Add(name + " resume");
    }
}
