using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Each turbocharger offers the place that its exhausts hang on.</summary>
internal sealed class Turbochargers : IPartTable<TurbochargerInfo, TurboForm>
{
    public IEnumerable<(TurbochargerInfo Part, TurboForm Model)> Rows =>
        PartTable.Of<TurbochargerInfo, TurboForm>(
            "Turbocharger",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Small turbo",
                        BasePrice = 7800,
                        UpgradeStage = 0,
                        MaxPower = 130f,
                        MaxTorque = 210f,
                        ProvidedMount = MountPoint.TurbochargerA,
                    },
                    Model: new(Size: 0.85f, IsTwin: false, Metals.Aluminium)
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Twin turbo",
                        BasePrice = 12500,
                        UpgradeStage = 1,
                        MaxPower = 180f,
                        MaxTorque = 290f,
                        ProvidedMount = MountPoint.TurbochargerB,
                    },
                    Model: new(Size: 0.95f, IsTwin: true, Metals.Aluminium)
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Big turbo",
                        BasePrice = 18500,
                        UpgradeStage = 2,
                        MaxPower = 230f,
                        MaxTorque = 370f,
                        ProvidedMount = MountPoint.TurbochargerC,
                    },
                    Model: new(Size: 1.35f, IsTwin: false, Metals.Chrome)
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Big twin turbo",
                        BasePrice = 24500,
                        UpgradeStage = 3,
                        MaxPower = 265f,
                        MaxTorque = 410f,
                        ProvidedMount = MountPoint.TurbochargerC,
                    },
                    Model: new(Size: 1.12f, IsTwin: true, Metals.BlueFitting)
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Arena turbo",
                        BasePrice = 32000,
                        UpgradeStage = 4,
                        MaxPower = 300f,
                        MaxTorque = 450f,
                        ProvidedMount = MountPoint.TurbochargerC,
                    },
                    Model: new(Size: 1.3f, IsTwin: true, Metals.Copper)
                ),
            ]
        );
}
