using System;
using System.Reflection;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>
/// Base of fixtures that need a machine of their own for the modes, and look into the phases of the one that runs.
/// </summary>
public abstract class GameModeTestBase
{
    [SetUp]
    public void SetUp()
    {
        // Destroyed at once: a new machine that found the old one would destroy itself.
        EngineObject.DestroyNow(SceneObject.FindFirst<GameModeMachine>()?.SceneObject);
        new SceneObject("GameModeMachine").AddComponent<GameModeMachine>().startGameMode =
            typeof(GameModeBase).FullName!;
    }

    protected static DebugPhase GetGameModePhase()
    {
        IGameMode mode = GameModeMachine.Mode!;
        var phase = PhaseField(mode)?.GetValue(mode) as IPhase;
        EngineLog.Log($"{mode.GetType()}");
        EngineLog.Log($"{phase is null}");
        return new DebugPhase(phase!);
    }

    protected static void CheckPhaseIs<T>(DebugPhase phase) => phase.GetPhaseType().Should().Be<T>();

    private static FieldInfo? PhaseField(object owner) =>
        owner.GetType().GetField("phase", BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    /// <summary>A phase seen from outside. It equals every phase of the same class.</summary>
    protected sealed class DebugPhase(IPhase phase) : IEquatable<IPhase>
    {
        private readonly FieldInfo? phaseMember = PhaseField(phase);

        public IPhase Phase { get; set; } = phase;

        /// <summary>The phase that this one runs.</summary>
        public DebugPhase CurrentPhase => GetPhase(Phase);

        public DebugPhase GetPhase(object instance) => new((IPhase)phaseMember!.GetValue(instance)!);

        public void End(params object[] args) => Phase.InvokeMember(nameof(End), args);

        public Type GetPhaseType() => Phase.GetType();

        public bool Equals(IPhase? other) => other?.GetType() == GetPhaseType();
    }
}
