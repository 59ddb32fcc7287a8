using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>One record serves front and rear.</summary>
internal sealed class Axles : IPartTable<AxleInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(AxleInfo Part, int Model)> Rows =>
        PartTable.Of<AxleInfo, int>("Axle", needs: MountPoint.Chassis, offers: MountPoint.Axles | MountPoint.Hubs,
        [
            //                          Price  Stage  Grip  Ratio  Durability
            (Axle(1, "Tractor axle",      700,     0,   5f,  6.5f,       240f), Model: 0),
            (Axle(2, "Army axle",        2800,     1,   8f,  6.5f,       360f), Model: 1),
            (Axle(3, "Planetary axle",   7200,     2,  12f,  6.2f,       480f), Model: 2),
            (Axle(5, "Trussed axle",    11000,     3,  14f,  6.1f,       560f), Model: 3),
            (Axle(4, "Arena axle",      16000,     4,  16f,    6f,       640f), Model: 4),
        ]);

    private static AxleInfo Axle(
        int id,
        string name,
        int price,
        int stage,
        float grip,
        float ratio,
        float durability
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            Grip = grip,
            DiffRatio = ratio,
            Durability = durability,
            Width = 2.68f,
            StoreScale = 0.8f, // seen aslant, its near end would be cut off by the edge of the tile
        };
}
