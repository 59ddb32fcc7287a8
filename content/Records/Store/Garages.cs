using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using FOZ.Content.Places;

namespace FOZ.Content.Records;

/// <summary>
/// Garages and the tools that can stand in them. Each tool makes repairs cheaper, by its share of the price of all
/// tools. Repairs of a first truck cost only some 15 to 40: to show on such bills and earn their price there, all tools
/// cost about the same, and little. It is 800 together, so that 10 is one percent of a repair: players add up what they
/// read of the single tools, so their shares must be round. The price of a new tool must be taken from the others. The
/// benchmark "economy" shows after how many events a tool has earned its price.
/// </summary>
internal sealed class Garages : IRecordTable
{
    private const string Basic = "garage_basic",
        Standard = "garage_standard",
        Advanced = "garage_advanced";

    public IEnumerable<Info> Records =>
        [
            Garage(1, Basic, level: 0, price: 0),
            Garage(2, Standard, level: 1, price: 40000),
            Garage(3, Advanced, level: 2, price: 150000),
            Tool(1, "Socket set", price: 70),
            Tool(2, "Timing light", price: 60),
            Tool(3, "Air compressor", price: 50),
            Tool(4, "Trolley jack", price: 40),
            Tool(5, "Engine stand", price: 65),
            Tool(6, "Welder", price: 50),
            Tool(7, "Roller cabinet", price: 50),
            Tool(8, "Wheel dolly", price: 45),
            Tool(9, "Engine crane", price: 55),
            Tool(10, "Engine analyser", price: 65),
            Tool(11, "Tyre press", price: 50),
            Tool(12, "Frame press", price: 50),
            Tool(13, "Lathe", price: 50),
            Tool(14, "Boring mill", price: 50),
            Tool(15, "Dynamometer", price: 50),
        ];

    private static GarageInfo Garage(int id, string key, int level, int price) =>
        new()
        {
            Id = id,
            Key = key,
            UniqueName = key,
            Level = level,
            Price = price,
            AvailableSpaces = GarageDesign.All[level].Bays,
            Garage = [GarageDesign.All[level].Scene],
            BarnFind = [YardScene.Name],
        };

    private static ToolUpgradeInfo Tool(int id, string name, int price)
    {
        GarageTool tool = GarageTools.All.Single(model => model.Name == name);
        var info = new ToolUpgradeInfo
        {
            Id = id,
            Key = "tool_" + name.ToLowerInvariant().Replace(' ', '_'),
            Name = name,
            Source = tool.Path,
            BasePrice = price,
            Garage = ((string[])[Basic, Standard, Advanced])[(int)tool.Level],
            UpgradeLevel = tool.Use,
        };
        // Tools face the other way than trucks, and would show their backs on their tiles.
        info.StoreRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        return info;
    }
}
