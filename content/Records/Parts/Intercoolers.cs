/*
 * Lists intercoolers, each paired with a form that describes its model: size, tanks and hoses. The
 * Intercooler helper turns the columns of a row into the record, and PartTable.Of takes the pairs
 * together with the mount points.
 */
using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Intercoolers come and go with the turbocharger.</summary>
internal sealed class Intercoolers : IPartTable<IntercoolerInfo, IntercoolerForm>
{
    // csharpier-ignore
    public IEnumerable<(IntercoolerInfo Part, IntercoolerForm Model)> Rows =>
        PartTable.Of<IntercoolerInfo, IntercoolerForm>("Intercooler",
            needs: MountPoint.Chassis, offers: MountPoint.None,
        [
            //                                 Price  Stage  Power  Torque
            (Intercooler(1, "Side cooler",       500,     0,   15f,    20f),
                Model: new(Size: 0, Tanks: Metals.Iron, Hoses: Metals.Rubber)),
            (Intercooler(2, "Front cooler",     2000,     1,   24f,    30f),
                Model: new(Size: 1, Tanks: Metals.Black, Hoses: Metals.BlueFitting)),
            (Intercooler(4, "Wide cooler",      3600,     2,   32f,    40f),
                Model: new(Size: 2, Tanks: Metals.Red, Hoses: Metals.BlueFitting)),
            (Intercooler(5, "Deep-core cooler", 5500,     3,   41f,    50f),
                Model: new(Size: 3, Tanks: Metals.BlueFitting, Hoses: Metals.BlueFitting)),
            (Intercooler(3, "Race cooler",      7900,     4,   50f,    60f),
                Model: new(Size: 4, Tanks: Metals.Copper, Hoses: Metals.BlueFitting)),
        ]);

    /// <summary>
    /// Arguments are positional, so power comes before torque as in the column heads; swapping the
    /// two still compiles. Size in the form equals the stage in each row, but the id does not: the
    /// race cooler is id 3 at stage 4. Both outputs rise with the stage, from 15 and 20 up to 50
    /// and 60.
    /// </summary>
    private static IntercoolerInfo Intercooler(int id, string name, int price, int stage, float power, float torque) =>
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
