using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// The first blower sits on the carburettor of every new truck. Trucks with a turbocharger need one that hangs on the
/// turbocharger.
/// </summary>
internal sealed class Blowers : IPartTable<BlowerInfo, ScoopForm?>
{
    public IEnumerable<(BlowerInfo Part, ScoopForm? Model)> Rows =>
        PartTable.Of<BlowerInfo, ScoopForm?>(
            "Blower",
            needs: MountPoint.Carburetor,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Ram scoop",
                        BasePrice = 200,
                        UpgradeStage = 0,
                        MaxPower = 10f,
                        MaxTorque = 10f,
                    },
                    Model: new(Radius: 0.052f, Height: 0.05f, Spread: 0.1f, Metals.Black, Bezel: Metals.Steel)
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Shotgun scoop",
                        BasePrice = 800,
                        UpgradeStage = 1,
                        MaxPower = 17f,
                        MaxTorque = 17f,
                        RequiresCutOut = true,
                    },
                    Model: new(
                        Radius: 0.066f,
                        Height: 0.2f,
                        Spread: 0.072f,
                        Metals.Aluminium,
                        Bezel: Metals.Black,
                        IsTwin: true
                    )
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Tall scoop",
                        BasePrice = 1600,
                        UpgradeStage = 2,
                        MaxPower = 25f,
                        MaxTorque = 25f,
                        RequiresCutOut = true,
                    },
                    Model: new(Radius: 0.088f, Height: 0.17f, Spread: 0.15f, Metals.Chrome, Bezel: Metals.Red)
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Twin scoop",
                        BasePrice = 4300,
                        UpgradeStage = 3,
                        MaxPower = 40f,
                        MaxTorque = 45f,
                        RequiresCutOut = true,
                    },
                    Model: new(
                        Radius: 0.105f,
                        Height: 0.17f,
                        Spread: 0.112f,
                        Metals.Chrome,
                        Bezel: Metals.BlueFitting,
                        IsTwin: true
                    )
                ),
                (
                    new()
                    {
                        Id = 6,
                        Name = "Arena scoop",
                        BasePrice = 6800,
                        UpgradeStage = 4,
                        MaxPower = 48f,
                        MaxTorque = 54f,
                        RequiresCutOut = true,
                    },
                    Model: new(Radius: 0.11f, Height: 0.18f, Spread: 0.2f, Metals.Carbon, Bezel: Metals.Copper)
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Turbo hat",
                        BasePrice = 100,
                        UpgradeStage = 0,
                        MaxPower = 10f,
                        MaxTorque = 10f,
                        RequiredMount = MountPoint.TurbochargerA | MountPoint.TurbochargerB | MountPoint.TurbochargerC,
                    },
                    Model: null
                ),
            ]
        );
}
