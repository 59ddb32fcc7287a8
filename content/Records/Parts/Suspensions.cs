using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// One record serves front and rear. Stiffnesses in newtons a metre; the rear carries two thirds of the truck.
/// </summary>
internal sealed class Suspensions : IPartTable<SuspensionInfo, ShockForm>
{
    public IEnumerable<(SuspensionInfo Part, ShockForm Model)> Rows =>
        PartTable.Of<SuspensionInfo, ShockForm>(
            "Suspension",
            needs: MountPoint.Axles,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Coil springs",
                        BasePrice = 500,
                        UpgradeStage = 0,
                        Grip = 5f,
                        Durability = 12000f,
                        FrontMinStiffness = 38000f,
                        FrontDefaultStiffness = 48000f,
                        FrontMaxStiffness = 64000f,
                        FrontStiffnessIncrement = 2000f,
                        RearMinStiffness = 75000f,
                        RearDefaultStiffness = 95000f,
                        RearMaxStiffness = 120000f,
                        RearStiffnessIncrement = 5000f,
                    },
                    Model: new(new(0.036f, Metals.Iron, Metals.Black), new(0.036f, Metals.Red), HasBottles: false)
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Gas shocks",
                        BasePrice = 3100,
                        UpgradeStage = 1,
                        Grip = 9f,
                        Durability = 20000f,
                        FrontMinStiffness = 36000f,
                        FrontDefaultStiffness = 48000f,
                        FrontMaxStiffness = 68000f,
                        FrontStiffnessIncrement = 2000f,
                        RearMinStiffness = 70000f,
                        RearDefaultStiffness = 95000f,
                        RearMaxStiffness = 130000f,
                        RearStiffnessIncrement = 5000f,
                    },
                    Model: new(new(0.058f, Metals.BlueFitting), new(0.058f, Metals.BlueFitting))
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Coil-overs",
                        BasePrice = 5000,
                        UpgradeStage = 2,
                        Grip = 11f,
                        Durability = 23300f,
                        FrontMinStiffness = 36000f,
                        FrontDefaultStiffness = 48000f,
                        FrontMaxStiffness = 68000f,
                        FrontStiffnessIncrement = 2000f,
                        RearMinStiffness = 70000f,
                        RearDefaultStiffness = 95000f,
                        RearMaxStiffness = 130000f,
                        RearStiffnessIncrement = 5000f,
                    },
                    Model: new(new(0.05f, Metals.Aluminium, Metals.Red), new(0.058f, Metals.Aluminium))
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Bypass shocks",
                        BasePrice = 7200,
                        UpgradeStage = 3,
                        Grip = 12.5f,
                        Durability = 26700f,
                        FrontMinStiffness = 36000f,
                        FrontDefaultStiffness = 48000f,
                        FrontMaxStiffness = 68000f,
                        FrontStiffnessIncrement = 2000f,
                        RearMinStiffness = 70000f,
                        RearDefaultStiffness = 95000f,
                        RearMaxStiffness = 130000f,
                        RearStiffnessIncrement = 5000f,
                    },
                    Model: new(new(0.048f, Metals.Black, Metals.Yellow), new(0.048f, Metals.Black, Metals.Yellow))
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Arena shocks",
                        BasePrice = 9800,
                        UpgradeStage = 4,
                        Grip = 14f,
                        Durability = 30000f,
                        FrontMinStiffness = 34000f,
                        FrontDefaultStiffness = 48000f,
                        FrontMaxStiffness = 72000f,
                        FrontStiffnessIncrement = 2000f,
                        RearMinStiffness = 65000f,
                        RearDefaultStiffness = 95000f,
                        RearMaxStiffness = 140000f,
                        RearStiffnessIncrement = 5000f,
                    },
                    Model: new(new(0.05f, Metals.Chrome, Metals.Loud), new(0.05f, Metals.Chrome, Metals.Loud))
                ),
            ]
        );
}
