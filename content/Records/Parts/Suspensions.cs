using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>One record serves front and rear. Stiffnesses in pascals.</summary>
internal sealed class Suspensions : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<SuspensionInfo>("Suspension", needs: MountPoint.Axles, offers: MountPoint.None,
    [
        new()
        {
            Id = 1, Name = "Coil springs", BasePrice = 500, UpgradeStage = 0, Grip = 5f, Durability = 12000f,
            FrontMinStiffness = 90000f, FrontDefaultStiffness = 120000f, FrontMaxStiffness = 150000f, FrontStiffnessIncrement = 5000f,
            RearMinStiffness = 90000f, RearDefaultStiffness = 120000f, RearMaxStiffness = 150000f, RearStiffnessIncrement = 5000f,
        },
        new()
        {
            Id = 2, Name = "Gas shocks", BasePrice = 3100, UpgradeStage = 1, Grip = 9f, Durability = 20000f,
            FrontMinStiffness = 85000f, FrontDefaultStiffness = 120000f, FrontMaxStiffness = 160000f, FrontStiffnessIncrement = 5000f,
            RearMinStiffness = 85000f, RearDefaultStiffness = 120000f, RearMaxStiffness = 160000f, RearStiffnessIncrement = 5000f,
        },
        new()
        {
            Id = 3, Name = "Arena shocks", BasePrice = 9800, UpgradeStage = 2, Grip = 14f, Durability = 30000f,
            FrontMinStiffness = 80000f, FrontDefaultStiffness = 120000f, FrontMaxStiffness = 170000f, FrontStiffnessIncrement = 5000f,
            RearMinStiffness = 80000f, RearDefaultStiffness = 120000f, RearMaxStiffness = 170000f, RearStiffnessIncrement = 5000f,
        },
    ]);
}
