using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ;

/// <summary>What the opponents call their trucks.</summary>
public static class CompetitorNameDatabase
{
    // Saved careers draw their opponents from here again and again: a name may be changed, but none added, removed or
    // moved.
    private static readonly string[] names =
    [
        "Spare Wheel", // never drawn: it stands in for the name that the player has taken
        "Axle Grinder",
        "Back Forty",
        "Bad Harvest",
        "Barn Burner",
        "Big Thistle",
        "Bog Baron",
        "Bolt Cutter",
        "Brush Hog",
        "Buckshot Betty",
        "Cattle Grid",
        "Cinder Block",
        "Clay Pigeon",
        "Clod Hopper",
        "Coal Train",
        "Copper Kettle",
        "Corn Crusher",
        "County Line",
        "Crooked Mile",
        "Crowbar Kate",
        "Culvert King",
        "Dam Breaker",
        "Ditch Duchess",
        "Dry Thunder",
        "Dust Bunny",
        "Fence Mender",
        "Flat Iron",
        "Flood Warning",
        "Fool's Gold",
        "Gate Crasher",
        "Goat Rodeo",
        "Granny Gear",
        "Gravy Boat",
        "Grit Mill",
        "Hail Damage",
        "Hard Tack",
        "Hay Fever",
        "Hog Wild",
        "Hornet's Nest",
        "Hot Skillet",
        "Iron Heifer",
        "Jack Knife",
        "Junk Drawer",
        "Lug Nut",
        "Last Straw",
        "Lead Boots",
        "Log Jam",
        "Loose Gravel",
        "Mean Molasses",
        "Moon Tractor",
        "Mud Hen",
        "Mule Kick",
        "Night Shift",
        "Old Grudge",
        "Overtime",
        "Pay Dirt",
        "Pitchfork",
        "Plough Horse",
        "Pot Hole",
        "Quarry Queen",
        "Rain Check",
        "Rattle Can",
        "Red Rooster",
        "Road Apple",
        "Rock Salt",
        "Root Canal",
        "Rust Bucket",
        "Sawdust Sally",
        "Scrap Value",
        "Short Fuse",
        "Silo Shaker",
        "Slag Heap",
        "Sour Mash",
        "Stump Puller",
        "Swamp Gas",
        "Tall Order",
        "Tar Pit",
        "Tin Lizard",
        "Top Soil",
        "Washboard",
        "Widow's Mite",
        "Wrecking Belle",
    ];

    internal static string SpareName => names[0];

    /// <summary>How many different names can be drawn.</summary>
    internal static int Count => names.Length - 1;

    public static string GetName(int seed) => GetNames(1, seed)[0];

    /// <summary>Draws names that are all different, and the same for the same seed.</summary>
    public static string[] GetNames(int number, int seed)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(number, Count);
        var random = new SeededRandom(seed);
        var drawn = new List<string>(number);
        while (drawn.Count < number)
            if (random.Next(names.Length) is > 0 and var index && !drawn.Contains(names[index]))
                drawn.Add(names[index]);
        return [.. drawn];
    }
}
