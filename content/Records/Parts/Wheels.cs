using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>One record serves front and rear. New players get one of the cheapest; the best cost alike, so that dear used trucks differ.</summary>
internal sealed class Wheels : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<WheelInfo>("Wheel", needs: MountPoint.Hubs, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Steel six-hole", BasePrice = 350, UpgradeStage = 0, Grip = 3f, Durability = 300f },
        new() { Id = 2, Name = "Steel eight-hole", BasePrice = 350, UpgradeStage = 0, Grip = 3f, Durability = 300f },
        new() { Id = 6, Name = "Plain disc", BasePrice = 350, UpgradeStage = 0, Grip = 3f, Durability = 300f },
        new() { Id = 7, Name = "Four-spoke", BasePrice = 900, UpgradeStage = 1, Grip = 4f, Durability = 360f },
        new() { Id = 3, Name = "Wagon wheel", BasePrice = 1400, UpgradeStage = 1, Grip = 5f, Durability = 430f },
        new() { Id = 8, Name = "Pepper pot", BasePrice = 1900, UpgradeStage = 1, Grip = 5.5f, Durability = 460f },
        new() { Id = 4, Name = "Star", BasePrice = 2600, UpgradeStage = 2, Grip = 6f, Durability = 490f },
        new() { Id = 9, Name = "Tri-blade", BasePrice = 3100, UpgradeStage = 2, Grip = 6.5f, Durability = 520f },
        new() { Id = 10, Name = "Sawmill", BasePrice = 3700, UpgradeStage = 2, Grip = 7f, Durability = 560f },
        new() { Id = 11, Name = "Bullet hole", BasePrice = 4400, UpgradeStage = 3, Grip = 7.5f, Durability = 590f },
        new() { Id = 5, Name = "Turbine", BasePrice = 5200, UpgradeStage = 3, Grip = 8f, Durability = 620f },
        new() { Id = 12, Name = "Cartwheel", BasePrice = 6000, UpgradeStage = 3, Grip = 8.5f, Durability = 650f },
        new() { Id = 13, Name = "Cyclone", BasePrice = 7600, UpgradeStage = 4, Grip = 9f, Durability = 690f },
        new() { Id = 15, Name = "Gold rush", BasePrice = 7600, UpgradeStage = 4, Grip = 9.5f, Durability = 720f },
        new() { Id = 17, Name = "Crown jewel", BasePrice = 7600, UpgradeStage = 4, Grip = 10f, Durability = 750f },
        new() { Id = 14, Name = "Zudezi", BasePrice = 8800, UpgradeStage = 4, Grip = 10f, Durability = 750f },
        new() { Id = 16, Name = "Vozi rear", BasePrice = 8800, UpgradeStage = 4, Grip = 10f, Durability = 750f },
        new() { Id = 18, Name = "Vozi front", BasePrice = 8800, UpgradeStage = 4, Grip = 10f, Durability = 750f },
    ]);
}
