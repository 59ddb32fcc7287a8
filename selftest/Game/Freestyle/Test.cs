/*
 * Starts the freestyle mode and checks that the mode and its phase are the expected ones. Both
 * tests go through InFreestyle, which prepares the player, loads the mode, runs the given check
 * and then clears the scene away again.
 */
using System;
using System.Collections;
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests.Freestyle;

[TestFixture("Freestyle Tests", 100, TestDomain.Player)]
public sealed class Test : GameModeTestBase
{
    [Test("Initial Loading, does this occur without exceptions?", 200f, order: 0)]
    public IEnumerator Load() => InFreestyle(static () => GameModeMachine.Mode.Should().BeOfType<GameModeFreestyle>());

    [Test("Checks to see if the current gamemode loads the freestyle gamemode", 200f, order: 1)]
    public IEnumerator ModuleLoaded() =>
        InFreestyle(static () => CheckPhaseIs<GameModuleFreestyle>(GetGameModePhase()));

    private static IEnumerator InFreestyle(Action check)
    {
        yield return Wait.Until(static () => GameModeMachine.IsOpen);
        yield return TestPlayer.Prepare().AsIEnumerator();
        GameModeMachine.Load(
            new GameModeFreestyle(
                Info.ByType<FreestyleEventInfo>().First(),
                DifficultyCalculator.TestDifficulty,
                skipIntro: true
            )
        );
        // Loading goes on over later frames, so the check has to wait until the machine is open
        // again.
        yield return Wait.Until(static () => GameModeMachine.IsOpen);
        check();

        // The following tests need an empty scene.
        var module = GetGameModePhase().Phase as Phase;
        // The phase was fetched before this call because afterwards the machine belongs to the
        // empty mode. If it is no Phase, the cast gives null and nothing is destroyed.
        GameModeMachine.Load(new GameModeBase());
        module?.Destroy();
        yield return SceneList.Load(TestScenes.Empty);
    }
}
