/*
 * Lists radiators, each paired with a form that describes its model: size, metals, fans and oil
 * cooler. The Radiator helper turns the columns of a row into the record, and PartTable.Of takes
 * the pairs together with the mount points. Rows run from weakest to strongest, and the static
 * import of Metals lets them name metals directly.
 */
using System.Collections.Generic;
using FOZ.Content.Trucks;
using static FOZ.Content.Trucks.Metals;

namespace FOZ.Content.Records;

/// <summary>Radiators add power, since a cool engine is a strong engine.</summary>
internal sealed class Radiators : IPartTable<RadiatorInfo, RadiatorForm>
{
    // csharpier-ignore
    public IEnumerable<(RadiatorInfo Part, RadiatorForm Model)> Rows =>
        PartTable.Of<RadiatorInfo, RadiatorForm>("Radiator", needs: MountPoint.Chassis, offers: MountPoint.None,
        [
            //                                   Price  Stage  Power  Torque
            (Radiator(1, "Farm radiator",          200,     0,    5f,     5f),
                Model: new(Size: 0, Tanks: Rusty, Tubes: Copper, Hoses: Rubber, HasTwoFans: false)),
            (Radiator(2, "Brass radiator",         700,     1,    9f,     9f),
                Model: new(Size: 1, Tanks: Copper, Tubes: Aluminium, Hoses: Rubber, HasTwoFans: false)),
            (Radiator(4, "Tow radiator",          1000,     1,   10f,    12f),
                Model: new(Size: 2, Tanks: Black, Tubes: Copper, Hoses: Rubber, HasTwoFans: false)),
            (Radiator(5, "Twin-fan radiator",     1500,     2,   14f,    14f),
                Model: new(Size: 3, Tanks: Steel, Tubes: Aluminium, Hoses: Red)),
            (Radiator(6, "Alloy radiator",        2000,     2,   16f,    16f),
                Model: new(Size: 4, Tanks: Aluminium, Tubes: Aluminium, Hoses: Red)),
            (Radiator(7, "Desert radiator",       2600,     3,   18f,    19f),
                Model: new(Size: 5, Tanks: Red, Tubes: Aluminium, Hoses: Red, HasOilCooler: true)),
            (Radiator(8, "Cross-flow radiator",   3300,     3,   21f,    21f),
                Model: new(Size: 6, Tanks: Loud, Tubes: Aluminium, Hoses: Red, HasOilCooler: true)),
            (Radiator(9, "Triple-pass radiator",  4100,     4,   23f,    23f),
                Model: new(Size: 7, Tanks: BlueFitting, Tubes: Aluminium, Hoses: Steel, HasOilCooler: true)),
            (Radiator(3, "Race radiator",         4800,     4,   25f,    25f),
                Model: new(Size: 8, Tanks: Chrome, Tubes: Aluminium, Hoses: Steel, HasOilCooler: true)),
        ]);

    /// <summary>
    /// Stages 1 to 4 hold two radiators each, so unlike in the Intercoolers table the form's Size
    /// is not the stage: it counts rows from 0 to 8. The id is neither, as the race radiator has id
    /// 3, stage 4 and Size 8. Power and torque are positional and mostly equal, so a swap shows
    /// only in the tow radiator (10 and 12) and the desert radiator (18 and 19).
    /// </summary>
    private static RadiatorInfo Radiator(int id, string name, int price, int stage, float power, float torque) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
        };
}
