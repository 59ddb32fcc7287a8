using System;
using System.Threading.Tasks;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>
/// A separate player for the modes that post scores, win achievements or replace trucks. Their saves are kept apart
/// from the real player's.
/// </summary>
public static class TestPlayer
{
    /// <summary>The folder of the test player's saves, inside that of the real player's data.</summary>
    public const string Folder = "test-player";

    public static IDatabase Saves => Context.Current.Get<IDatabase>();

    /// <param name="mode">The full name of the mode's class.</param>
    public static bool Plays(string mode) =>
        typeof(TestPlayer).Assembly.GetType(mode)?.IsDefined(typeof(PlaysAttribute), inherit: true) == true;

    /// <summary>
    /// Opens the test player's saves and makes sure that they contain a truck, without which no event can be created.
    /// </summary>
    public static async Task Prepare()
    {
        await new GlobalHolder<GameGlobals>().LoadGlobals();
        if (Saves.Profile.Trucks.Selected is null)
            ReplaceTruck(TruckGenerator.CreateTestTruck());
    }

    public static Truck Generate(Seed seed) =>
        TruckGenerator.CreateTruck(seed, 40_000, 40_000, stage: 0, missingPanels: false, generateColors: true);

    public static void ReplaceTruck(Truck truck)
    {
        Profile profile = Saves.Profile;
        if (profile.Trucks.Selected is { } former)
        {
            profile.Remove(former);
            Saves.Delete(former);
        }
        profile.Trucks.Selected = Give(Saves, truck);
    }

    public static Truck Give(IDatabase saves, Truck truck)
    {
        saves.Profile.AddTruck(truck);
        saves.SaveTruck(truck);
        return truck;
    }

    /// <summary>Marks a mode that the program starts with the test player's saves.</summary>
    [AttributeUsage(AttributeTargets.Class)]
    public sealed class PlaysAttribute : Attribute;
}
