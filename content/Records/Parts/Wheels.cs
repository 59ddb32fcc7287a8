/*
 * Pairs the figures of each wheel with the form that its model is built from: holes, spokes or,
 * for the plain disc, neither. PartTable.Of gets these rows together with what they share, a need
 * for the hubs and no offered mount. Price, grip and durability never fall from one stage to the
 * next, from 350, 3 and 300 at stage 0 up to 8800, 10 and 750 at stage 4. RecordCheck wants the
 * ids 14, 16 and 18 to exist, since code looks them up, so those rows must keep their numbers.
 */
using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// One record serves front and rear. New players get one of the cheapest; the best all cost the same, so that expensive
/// used trucks differ.
/// </summary>
internal sealed class Wheels : IPartTable<WheelInfo, WheelForm>
{
    // csharpier-ignore
    public IEnumerable<(WheelInfo Part, WheelForm Model)> Rows =>
        PartTable.Of<WheelInfo, WheelForm>("Wheel", needs: MountPoint.Hubs, offers: MountPoint.None,
        [
            //                             Price  Stage  Grip  Durability
            (Wheel(1,  "Steel six-hole",     350,     0,   3f,       300f),
                Model: new(Holes: 6)),
            (Wheel(2,  "Steel eight-hole",   350,     0,   3f,       300f),
                Model: new(Holes: 8)),
            (Wheel(6,  "Plain disc",         350,     0,   3f,       300f),
                Model: new()),
            (Wheel(7,  "Four-spoke",         900,     1,   4f,       360f),
                Model: new(Spokes: 4, Root: 0.06f, Tip: 0.06f)),
            (Wheel(3,  "Wagon wheel",       1400,     1,   5f,       430f),
                Model: new(Spokes: 8, Root: 0.05f, Tip: 0.05f, Ring: Metals.Loud)),
            (Wheel(8,  "Pepper pot",        1900,     1, 5.5f,       460f),
                Model: new(Holes: 11, Ring: Metals.Black)),
            (Wheel(4,  "Star",              2600,     2,   6f,       490f),
                Model: new(Spokes: 5, Root: 0.085f, Tip: 0.022f, Ring: Metals.Red)),
            (Wheel(9,  "Tri-blade",         3100,     2, 6.5f,       520f),
                Model: new(Spokes: 3, Root: 0.07f, Tip: 0.05f, Twist: 0.07f, Ring: Metals.Yellow)),
            (Wheel(10, "Sawmill",           3700,     2,   7f,       560f),
                Model: new(Spokes: 7, Root: 0.05f, Tip: 0.012f, Twist: 0.1f, Ring: Metals.Aluminium)),
            (Wheel(11, "Bullet hole",       4400,     3, 7.5f,       590f),
                Model: new(Holes: 9, Ring: Metals.Chrome)),
            (Wheel(5,  "Turbine",           5200,     3,   8f,       620f),
                Model: new(Spokes: 14, Root: 0.012f, Tip: 0.016f, Twist: 0.11f, Ring: Metals.BlueFitting)),
            (Wheel(12, "Cartwheel",         6000,     3, 8.5f,       650f),
                Model: new(Spokes: 12, Root: 0.014f, Tip: 0.014f, Ring: Metals.Red)),
            (Wheel(13, "Cyclone",           7600,     4,   9f,       690f),
                Model: new(Spokes: 9, Root: 0.012f, Tip: 0.05f, Twist: -0.09f, Ring: Metals.Loud)),
            (Wheel(15, "Gold rush",         7600,     4, 9.5f,       720f),
                Model: new(Spokes: 16, Root: 0.01f, Tip: 0.01f, Ring: Metals.Copper)),
            (Wheel(17, "Crown jewel",       7600,     4,  10f,       750f),
                Model: new(Spokes: 5, Root: 0.02f, Tip: 0.085f, Ring: Metals.Chrome)),
            (Wheel(14, "Zudezi",            8800,     4,  10f,       750f),
                Model: new(Spokes: 10, Root: 0.016f, Tip: 0.03f, Twist: -0.04f, Ring: Metals.Yellow)),
            (Wheel(16, "Vozi rear",         8800,     4,  10f,       750f),
                Model: new(Holes: 12, Ring: Metals.Copper)),
            (Wheel(18, "Vozi front",        8800,     4,  10f,       750f),
                Model: new(Spokes: 6, Root: 0.03f, Tip: 0.075f, Ring: Metals.Copper)),
        ]);

    /// <summary>
    /// Turns one row into a record, leaving the mounts to the call of PartTable.Of and the shape to
    /// the WheelForm beside it. Price and stage are neighbouring ints, and grip and durability
    /// neighbouring floats, so the compiler won't notice if two of them change places; the column
    /// heads above the rows give the order. For "Star" they read 2600, 2, 6 and 490: price, stage,
    /// grip, durability.
    /// </summary>
    private static WheelInfo Wheel(int id, string name, int price, int stage, float grip, float durability) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            Grip = grip,
            Durability = durability,
        };
}
