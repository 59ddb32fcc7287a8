/*
 * Supplies the launcher with a freestyle mode, intro included, for whichever event was clicked.
 */
using JUXFramework;

namespace FOZ.Tests;

public sealed class GameModeTestFreestyle : GameModeTestLauncher<FreestyleEventInfo>
{
    protected override IGameMode MakeMode(FreestyleEventInfo info, Truck truck) =>
        new GameModeFreestyle(info, new DifficultyCalculator(info, 0), skipIntro: false);
}
