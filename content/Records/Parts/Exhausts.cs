using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// The first exhaust is that of every new truck and hangs on the block alone. <see cref="PartNames"/> lists those that
/// rise through the hood.
/// </summary>
internal sealed class Exhausts : IPartTable<ExhaustInfo, ExhaustForm>
{
    public IEnumerable<(ExhaustInfo Part, ExhaustForm Model)> Rows =>
        PartTable.Of<ExhaustInfo, ExhaustForm>(
            "Exhaust",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Straight pipes",
                        BasePrice = 250,
                        UpgradeStage = 0,
                        MaxPower = 10f,
                        MaxTorque = 10f,
                        Blockable = true,
                    },
                    Model: ExhaustForm.Straight
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Zoomies",
                        BasePrice = 1900,
                        UpgradeStage = 1,
                        MaxPower = 25f,
                        MaxTorque = 25f,
                        HasAlternateMountPrefab = true,
                    },
                    Model: ExhaustForm.Zoomies
                ),
                // The model of this exhaust depends on the cab.
                (
                    new()
                    {
                        Id = 3,
                        Name = "Cab stacks",
                        BasePrice = 2600,
                        UpgradeStage = 2,
                        MaxPower = 30f,
                        MaxTorque = 35f,
                        HasAlternateMountPrefab = true,
                        Source = PartTable.Models + "Exhaust03{0}",
                    },
                    Model: ExhaustForm.Stacks
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Side pipes",
                        BasePrice = 3900,
                        UpgradeStage = 3,
                        MaxPower = 40f,
                        MaxTorque = 40f,
                        HasAlternateMountPrefab = true,
                    },
                    Model: ExhaustForm.SidePipes
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Wide headers",
                        BasePrice = 5600,
                        UpgradeStage = 4,
                        MaxPower = 50f,
                        MaxTorque = 55f,
                        HasAlternateMountPrefab = true,
                    },
                    Model: ExhaustForm.WideZoomies
                ),
                // For trucks with a turbocharger. Every truck comes with them, so they cost little.
                (
                    new()
                    {
                        Id = 6,
                        Name = "Turbo pipe A",
                        BasePrice = 100,
                        UpgradeStage = 0,
                        MaxPower = 10f,
                        MaxTorque = 10f,
                        RequiredMount = MountPoint.TurbochargerA,
                    },
                    Model: ExhaustForm.TurboDown
                ),
                (
                    new()
                    {
                        Id = 7,
                        Name = "Turbo pipe B",
                        BasePrice = 150,
                        UpgradeStage = 0,
                        MaxPower = 15f,
                        MaxTorque = 15f,
                        RequiredMount = MountPoint.TurbochargerB,
                    },
                    Model: ExhaustForm.TurboHorn
                ),
                (
                    new()
                    {
                        Id = 8,
                        Name = "Turbo pipe C",
                        BasePrice = 200,
                        UpgradeStage = 0,
                        MaxPower = 20f,
                        MaxTorque = 20f,
                        RequiredMount = MountPoint.TurbochargerC,
                    },
                    Model: ExhaustForm.TurboChimney
                ),
            ]
        );
}
