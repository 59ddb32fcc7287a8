/*
 * Pairs each turbocharger's record with the form its model is built from, and hands the rows to
 * PartTable.Of, which also gets the mounts they share. The shared offer is None because the
 * offered mount differs from row to row; the Turbocharger helper puts it into each record instead.
 * RecordCheck wants TurbochargerA, B and C each provided by some turbocharger, and only id 1 gives
 * A and only id 2 gives B.
 */
using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Each turbocharger offers the place that its exhausts hang on.</summary>
internal sealed class Turbochargers : IPartTable<TurbochargerInfo, TurboForm>
{
    // csharpier-ignore
    public IEnumerable<(TurbochargerInfo Part, TurboForm Model)> Rows =>
        PartTable.Of<TurbochargerInfo, TurboForm>("Turbocharger",
            needs: MountPoint.EngineBlock, offers: MountPoint.None,
        [
            //                                 Price  Stage  Power  Torque  Offers
            (Turbocharger(1, "Small turbo",     7800,     0,  130f,   210f, MountPoint.TurbochargerA),
                Model: new(Size: 0.85f, IsTwin: false, Metals.Aluminium)),
            (Turbocharger(2, "Twin turbo",     12500,     1,  180f,   290f, MountPoint.TurbochargerB),
                Model: new(Size: 0.95f, IsTwin: true, Metals.Aluminium)),
            (Turbocharger(3, "Big turbo",      18500,     2,  230f,   370f, MountPoint.TurbochargerC),
                Model: new(Size: 1.35f, IsTwin: false, Metals.Chrome)),
            (Turbocharger(5, "Big twin turbo", 24500,     3,  265f,   410f, MountPoint.TurbochargerC),
                Model: new(Size: 1.12f, IsTwin: true, Metals.BlueFitting)),
            (Turbocharger(4, "Arena turbo",    32000,     4,  300f,   450f, MountPoint.TurbochargerC),
                Model: new(Size: 1.3f, IsTwin: true, Metals.Copper)),
        ]);

    /// <summary>
    /// The row's figures arrive by position, and power and torque are both floats, so swapping them
    /// still compiles.
    /// </summary>
    private static TurbochargerInfo Turbocharger(
        int id,
        string name,
        int price,
        int stage,
        float power,
        float torque,
        MountPoint offers
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
            ProvidedMount = offers,
        };
}
