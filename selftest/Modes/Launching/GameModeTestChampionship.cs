using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Always begins the chosen career from the start, since one under way would belong to the truck that has just been
/// replaced.
/// </summary>
public sealed class GameModeTestChampionship : GameModeTestLauncher<CareerInfo>
{
    private const int Opponents = 11;

    protected override IGameMode MakeMode(CareerInfo info, Truck truck)
    {
        var career = new CareerData(info, Seed.Random(), Opponents, truck);
        TestPlayer.Saves.DeleteCareers();
        TestPlayer.Saves.Profile.CurrentCareer = career;
        TestPlayer.Saves.Save(career);
        return new GameModeCareer(career, skipIntro: false);
    }
}
