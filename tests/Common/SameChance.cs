using EngineLayer;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>
/// Gives a test the same trucks, rivals and luck in every run, whichever tests run before it. Otherwise one that fails
/// for a rare truck or race could hardly be repeated.
/// </summary>
internal static class SameChance
{
    public static void Begin()
    {
        Numbers.Random.Seed(1);
        Seed.RepeatFrom(1000); // tests choose small seeds themselves
    }
}
