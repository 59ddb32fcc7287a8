/*
 * Lists the blowers, each row pairing a record with the form of its scoop, or with null where
 * there is none to describe. PartTable.Of numbers the rows from 0 in the order written here,
 * whatever their ids, so the shotgun scoop with id 5 comes second but has the key blower_05. It
 * also gives the common mount to parts that name none of their own.
 */
using System.Collections.Generic;
using FOZ.Content.Trucks;
using static FOZ.Content.Trucks.Metals;

namespace FOZ.Content.Records;

/// <summary>
/// The first blower sits on the carburettor of every new truck. Trucks with a turbocharger need one that hangs on the
/// turbocharger.
/// </summary>
internal sealed class Blowers : IPartTable<BlowerInfo, ScoopForm?>
{
    // csharpier-ignore
    public IEnumerable<(BlowerInfo Part, ScoopForm? Model)> Rows =>
        PartTable.Of<BlowerInfo, ScoopForm?>("Blower", needs: MountPoint.Carburetor, offers: MountPoint.None,
        [
            //                           Price  Stage  Power  Torque
            (Blower(1, "Ram scoop",        200,     0,   10f,    10f),
                Model: new(Radius: 0.052f, Height: 0.05f, Spread: 0.1f, Black, Bezel: Steel)),
            (Blower(5, "Shotgun scoop",    800,     1,   17f,    17f, needsCutOut: true),
                Model: new(Radius: 0.066f, Height: 0.2f, Spread: 0.072f, Aluminium, Bezel: Black, IsTwin: true)),
            (Blower(2, "Tall scoop",      1600,     2,   25f,    25f, needsCutOut: true),
                Model: new(Radius: 0.088f, Height: 0.17f, Spread: 0.15f, Chrome, Bezel: Red)),
            (Blower(3, "Twin scoop",      4300,     3,   40f,    45f, needsCutOut: true),
                Model: new(Radius: 0.105f, Height: 0.17f, Spread: 0.112f, Chrome, Bezel: BlueFitting, IsTwin: true)),
            (Blower(6, "Arena scoop",     6800,     4,   48f,    54f, needsCutOut: true),
                Model: new(Radius: 0.11f, Height: 0.18f, Spread: 0.2f, Carbon, Bezel: Copper)),
            (Blower(4, "Turbo hat",        100,     0,   10f,    10f,
                needs: MountPoint.TurbochargerA | MountPoint.TurbochargerB | MountPoint.TurbochargerC),
                Model: null),
        ]);

    /// <summary>
    /// A blower that leaves needs at None gets the Carburetor mount of the table, since
    /// PartTable.Of replaces only None. The turbo hat names three turbocharger mounts, keeps them,
    /// and can hang on any one of them. Leaving them out would put it on the carburettor like the
    /// others.
    /// </summary>
    private static BlowerInfo Blower(
        int id,
        string name,
        int price,
        int stage,
        float power,
        float torque,
        bool needsCutOut = false,
        MountPoint needs = MountPoint.None
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
            RequiresCutOut = needsCutOut,
            RequiredMount = needs,
        };
}
