/*
 * Checks what a new player owns and finds for sale. The base class has the packages made and sets
 * up Info from bytes in memory; the test then clears that cache and calls Info.Setup without
 * arguments, so the records have to be loaded anew before the default profile is made.
 */
using System.Linq;
using System.Reflection;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>A new player's profile, made from the packages of the workshop.</summary>
public sealed class NewProfileTests : GameContentTest
{
    [Fact]
    public void PlayersBeginWithAnEmptyGarageAndAFullYard()
    {
        // The field is found by its name, so renaming it in Info breaks this test only when it
        // runs.
        typeof(Info).GetField("infoCache", BindingFlags.NonPublic | BindingFlags.Static)!.SetValue(null, null); // as at the start of the program
        Info.Setup();
        var profile = ProfileData.Factory.Default(Cash: 250, SelectedTruckIndex: 0);
        Assert.Equal((250L, "garage_basic"), (profile.Cash, profile.Garage!.Info.Key));
        Assert.Equal("level_venue8", Assert.Single(profile.LevelUnlockPasses!).Info.GetLevelInfo().Key);
        Assert.Null(Assert.Single(profile.TruckSlots!));

        TruckGeneratorData[] yard = profile.CurrentStoreTruckGeneratorData!;
        Assert.Equal([0, 0, 0, 0, 1, 1, 1, 2, 2], yard.Select(truck => truck.Tier));
        // Two trucks with the same seed would be generated alike, so the seeds must all differ.
        Assert.Equal(yard.Length, yard.Select(truck => truck.Seed).Distinct().Count());
        Assert.All(profile.CurrentStoreTruckPersistenceChances!, chance => Assert.Equal(0.33f, chance));

        // Equal seeds must give equal trucks. The call also moves the seed it is given onwards, so
        // the other side needs a new Seed(5) and can't share this one.
        var seed = new Seed(5);
        Assert.Equal(
            TruckGenerator.GetGeneratorDataFromConfig(true, false, new Seed(5)),
            TruckGenerator.GetGeneratorDataFromConfig(true, false, seed)
        );
        Assert.NotEqual(5, seed.Value);
    }
}
