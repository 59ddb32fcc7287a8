using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>One record serves front and rear. New players get one of the cheapest.</summary>
internal sealed class Wheels : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<WheelInfo>("Wheel", needs: MountPoint.Hubs, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Steel six-hole", BasePrice = 350, UpgradeStage = 0, Grip = 3f, Durability = 300f },
        new() { Id = 2, Name = "Steel eight-hole", BasePrice = 350, UpgradeStage = 0, Grip = 3f, Durability = 300f },
        new() { Id = 3, Name = "Wagon wheel", BasePrice = 1400, UpgradeStage = 1, Grip = 5f, Durability = 400f },
        new() { Id = 4, Name = "Star", BasePrice = 2600, UpgradeStage = 1, Grip = 6f, Durability = 450f },
        new() { Id = 5, Name = "Turbine", BasePrice = 5200, UpgradeStage = 2, Grip = 8f, Durability = 600f },
        new() { Id = 14, Name = "Zudezi", BasePrice = 8800, UpgradeStage = 2, Grip = 10f, Durability = 750f },
        new() { Id = 16, Name = "Vozi rear", BasePrice = 8800, UpgradeStage = 2, Grip = 10f, Durability = 750f },
        new() { Id = 18, Name = "Vozi front", BasePrice = 8800, UpgradeStage = 2, Grip = 10f, Durability = 750f },
    ]);
}
