using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Garages and the tools that can stand in them. Tools make repairs cheaper, by their share of all tools' price.</summary>
internal sealed class Garages : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        Garage(1, "garage_basic", level: 0, spaces: 2, price: 0),
        Garage(2, "garage_standard", level: 1, spaces: 5, price: 40000),
        Garage(3, "garage_advanced", level: 2, spaces: 10, price: 150000),

        Tool(1, "garage_basic", GarageUpgrades.MechanicalRepairs, "Socket set", price: 1500),
        Tool(2, "garage_basic", GarageUpgrades.EngineTuning, "Timing light", price: 2500),
        Tool(3, "garage_basic", GarageUpgrades.TyreUpgrades, "Tyre irons", price: 2000),
        Tool(4, "garage_standard", GarageUpgrades.MechanicalRepairs, "Car lift", price: 9000),
        Tool(5, "garage_standard", GarageUpgrades.ToolUpgrades, "Welding bench", price: 12000),
        Tool(6, "garage_standard", GarageUpgrades.EngineRepairs, "Engine crane", price: 14000),
        Tool(7, "garage_advanced", GarageUpgrades.EngineTuning, "Dynamometer", price: 45000),
        Tool(8, "garage_advanced", GarageUpgrades.EngineRepairs, "Machine shop", price: 60000),
        Tool(9, "garage_advanced", GarageUpgrades.TyreUpgrades, "Tyre press", price: 30000),
    ];

    private static GarageInfo Garage(int id, string key, int level, int spaces, int price) => new()
    {
        Id = id, Key = key, UniqueName = key, Level = level, AvailableSpaces = spaces, Price = price, Garage = ["Garage"], BarnFind = ["Barn Find"],
    };

    private static ToolUpgradeInfo Tool(int id, string garage, GarageUpgrades use, string name, int price) => new()
    {
        Id = id, Key = "tool_" + name.ToLowerInvariant().Replace(' ', '_'), Name = name, Source = "Garage/Tools/" + name,
        Garage = garage, UpgradeLevel = use, BasePrice = price,
    };
}
