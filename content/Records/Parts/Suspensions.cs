/*
 * Lists suspensions, each paired with a form that describes its shocks. The Suspension helper
 * turns the columns of a row into the record and adds the default stiffnesses and increments that
 * all rows share; PartTable.Of takes the pairs. Grip and durability rise with each stage, while
 * the stiffness range is the same for stages 1 to 3.
 */
using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// One record serves front and rear. Stiffnesses in newtons a metre; the rear carries two thirds of the truck.
/// </summary>
internal sealed class Suspensions : IPartTable<SuspensionInfo, ShockForm>
{
    // csharpier-ignore
    public IEnumerable<(SuspensionInfo Part, ShockForm Model)> Rows =>
        PartTable.Of<SuspensionInfo, ShockForm>("Suspension", needs: MountPoint.Axles, offers: MountPoint.None,
        [
            //                              Price  Stage   Grip  Durability  Front min     max  Rear min      max
            (Suspension(1, "Coil springs",    500,     0,    5f,     12000f,    38000f, 64000f,   75000f, 120000f),
                Model: new(new(0.036f, Metals.Iron, Metals.Black), new(0.036f, Metals.Red), HasBottles: false)),
            (Suspension(2, "Gas shocks",     3100,     1,    9f,     20000f,    36000f, 68000f,   70000f, 130000f),
                Model: new(new(0.058f, Metals.BlueFitting), new(0.058f, Metals.BlueFitting))),
            (Suspension(4, "Coil-overs",     5000,     2,   11f,     23300f,    36000f, 68000f,   70000f, 130000f),
                Model: new(new(0.05f, Metals.Aluminium, Metals.Red), new(0.058f, Metals.Aluminium))),
            (Suspension(5, "Bypass shocks",  7200,     3, 12.5f,     26700f,    36000f, 68000f,   70000f, 130000f),
                Model: new(new(0.048f, Metals.Black, Metals.Yellow), new(0.048f, Metals.Black, Metals.Yellow))),
            (Suspension(3, "Arena shocks",   9800,     4,   14f,     30000f,    34000f, 72000f,   65000f, 140000f),
                Model: new(new(0.05f, Metals.Chrome, Metals.Loud), new(0.05f, Metals.Chrome, Metals.Loud))),
        ]);

    /// <summary>
    /// The defaults are fixed, so each range must contain 48000 in front and 95000 at the rear,
    /// about one to two, in keeping with the load. Limits should also lie whole steps from them.
    /// Coil springs run in front from 38000 to 64000, 13 steps of 2000 with the default five up,
    /// and at the rear from 75000 to 120000, nine steps of 5000 with the default four up. All the
    /// floats are positional, so mind the order of the columns.
    /// </summary>
    private static SuspensionInfo Suspension(
        int id,
        string name,
        int price,
        int stage,
        float grip,
        float durability,
        float frontMin,
        float frontMax,
        float rearMin,
        float rearMax
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            Grip = grip,
            Durability = durability,
            FrontMinStiffness = frontMin,
            FrontDefaultStiffness = 48000f,
            FrontMaxStiffness = frontMax,
            FrontStiffnessIncrement = 2000f,
            RearMinStiffness = rearMin,
            RearDefaultStiffness = 95000f,
            RearMaxStiffness = rearMax,
            RearStiffnessIncrement = 5000f,
        };
}
