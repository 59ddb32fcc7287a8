/*
 * Lists the carburettors from the weakest to the strongest, each with the grade of its model. They
 * hang on an engine block or on a supercharger, either being enough, and offer the mount that
 * blowers ask for by default. Rows are not sorted by id, as PartTable.Of takes the order from
 * their position.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Engines with four cylinders only take single carburettors, so one of those comes first.</summary>
internal sealed class Carburetors : IPartTable<CarburetorInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(CarburetorInfo Part, int Model)> Rows =>
        PartTable.Of<CarburetorInfo, int>("Carburetor",
            needs: MountPoint.EngineBlock | MountPoint.Supercharger, offers: MountPoint.Carburetor,
        [
            //                                     Price  Stage  Power  Torque  Type
            (Carburetor(1, "Single barrel",          250,     0,   15f,    30f, CarburetorType.Single), Model: 0),
            (Carburetor(4, "Big single barrel",      900,     1,   30f,    55f, CarburetorType.Single), Model: 1),
            (Carburetor(2, "Double barrel",         1800,     2,   45f,    80f, CarburetorType.Double), Model: 2),
            (Carburetor(5, "Sport double barrel",   3300,     3,   60f,   105f, CarburetorType.Double), Model: 3),
            (Carburetor(3, "Race double barrel",    5200,     4,   75f,   130f, CarburetorType.Double), Model: 4),
        ]);

    /// <summary>
    /// Sets no key, source or mount, which PartTable.Of then fills in: id 4 in the second row
    /// becomes carburetor_04 with order 1.
    /// </summary>
    private static CarburetorInfo Carburetor(
        int id,
        string name,
        int price,
        int stage,
        float power,
        float torque,
        CarburetorType type
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
            CarburetorType = type,
        };
}
