using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// The first exhaust is that of every new truck and hangs on the block alone. <see cref="PartNames"/> lists those that
/// rise through the hood.
/// </summary>
internal sealed class Exhausts : IPartTable<ExhaustInfo, ExhaustForm>
{
    // csharpier-ignore
    public IEnumerable<(ExhaustInfo Part, ExhaustForm Model)> Rows =>
        PartTable.Of<ExhaustInfo, ExhaustForm>("Exhaust", needs: MountPoint.EngineBlock, offers: MountPoint.None,
        [
            //                           Price  Stage  Power  Torque
            (Exhaust(1, "Straight pipes",  250,     0,   10f,    10f, isBlockable: true),
                Model: ExhaustForm.Straight),
            (Exhaust(2, "Zoomies",        1900,     1,   25f,    25f, variesWithEngine: true),
                Model: ExhaustForm.Zoomies),
            (Exhaust(3, "Cab stacks",     2600,     2,   30f,    35f, variesWithEngine: true,
                source: PartTable.Models + "Exhaust03{0}"), // the model depends on the cab
                Model: ExhaustForm.Stacks),
            (Exhaust(4, "Side pipes",     3900,     3,   40f,    40f, variesWithEngine: true),
                Model: ExhaustForm.SidePipes),
            (Exhaust(5, "Wide headers",   5600,     4,   50f,    55f, variesWithEngine: true),
                Model: ExhaustForm.WideZoomies),
            // For trucks with a turbocharger. Every truck comes with them, so they cost little.
            (Exhaust(6, "Turbo pipe A",    100,     0,   10f,    10f, MountPoint.TurbochargerA),
                Model: ExhaustForm.TurboDown),
            (Exhaust(7, "Turbo pipe B",    150,     0,   15f,    15f, MountPoint.TurbochargerB),
                Model: ExhaustForm.TurboHorn),
            (Exhaust(8, "Turbo pipe C",    200,     0,   20f,    20f, MountPoint.TurbochargerC),
                Model: ExhaustForm.TurboChimney),
        ]);

    /// <param name="variesWithEngine">Whether it has a model of its own for each place of the engine.</param>
    private static ExhaustInfo Exhaust(
        int id,
        string name,
        int price,
        int stage,
        float power,
        float torque,
        MountPoint needs = MountPoint.None,
        bool isBlockable = false,
        bool variesWithEngine = false,
        string source = ""
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
            RequiredMount = needs,
            Blockable = isBlockable,
            HasAlternateMountPrefab = variesWithEngine,
            Source = source,
        };
}
