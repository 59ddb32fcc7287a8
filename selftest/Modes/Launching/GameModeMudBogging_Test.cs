using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ;

/// <summary>Starts the first mud bog at once.</summary>
[TestPlayer.Plays]
public sealed class GameModeMudBogging_Test : GameModeBase<GameGlobals>
{
    // In the next frame: the machine is still busy with opening this mode.
    public override void Open() =>
        MainThread.Post(static () =>
            GameModeMachine.Load(
                new GameModeMudBogging(
                    Info.ByKey<MudBoggingEventInfo>("event_mudbogging_venue8_single"),
                    DifficultyCalculator.TestDifficulty,
                    skipIntro: false
                )
            )
        );
}
