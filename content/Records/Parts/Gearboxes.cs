using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Ratios begin with reverse and neutral.</summary>
internal sealed class Gearboxes : IPartTable<GearboxInfo, GearboxForm>
{
    private const float Reverse = -4.4f; // short: backwards, steering at speed throws a truck round

    public IEnumerable<(GearboxInfo Part, GearboxForm Model)> Rows =>
        PartTable.Of<GearboxInfo, GearboxForm>(
            "Gearbox",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Farm gearbox",
                        BasePrice = 600,
                        GearRatios = [Reverse, 0f, 2.55f, 1.7f, 1.15f],
                    },
                    Model: new(Grade: 0, Bell: Metals.Iron, Body: Metals.Rusty)
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Street gearbox",
                        BasePrice = 2900,
                        UpgradeStage = 1,
                        GearRatios = [Reverse, 0f, 2.66f, 1.9f, 1.38f, 1.04f],
                    },
                    Model: new(Grade: 1, Bell: Metals.Aluminium, Body: Metals.Iron)
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Sport gearbox",
                        BasePrice = 6400,
                        UpgradeStage = 2,
                        GearRatios = [Reverse, 0f, 2.8f, 2.05f, 1.52f, 1.14f, 0.88f],
                    },
                    Model: new(Grade: 2, Bell: Metals.Red, Body: Metals.Aluminium)
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Race gearbox",
                        BasePrice = 9900,
                        UpgradeStage = 3,
                        GearRatios = [Reverse, 0f, 2.85f, 2.15f, 1.66f, 1.3f, 1.03f, 0.84f],
                    },
                    Model: new(Grade: 3, Bell: Metals.BlueFitting, Body: Metals.Gunmetal)
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Arena gearbox",
                        BasePrice = 14500,
                        UpgradeStage = 4,
                        GearRatios = [Reverse, 0f, 2.9f, 2.2f, 1.72f, 1.36f, 1.06f, 0.8f],
                    },
                    Model: new(Grade: 4, Bell: Metals.Copper, Body: Metals.Gunmetal)
                ),
            ]
        );
}
