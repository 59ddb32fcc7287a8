/*
 * Lists superchargers and the open intake, each paired with the number of its model. They need the
 * engine block and offer the Supercharger mount point in turn. The Supercharger helper turns the
 * columns of a row into the record.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The intake is what trucks without a supercharger show.</summary>
internal sealed class Superchargers : IPartTable<SuperchargerInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(SuperchargerInfo Part, int Model)> Rows =>
        PartTable.Of<SuperchargerInfo, int>("Supercharger",
            needs: MountPoint.EngineBlock, offers: MountPoint.Supercharger,
        [
            //                                  Price  Stage  Power  Torque
            (Supercharger(1, "Open intake",      1200,     0,   20f,    40f, intakeKey: "intake_01"), Model: 0),
            (Supercharger(2, "Street blower",    9500,     1,  160f,   260f), Model: 1),
            (Supercharger(4, "Strip blower",    13000,     2,  195f,   315f), Model: 2),
            (Supercharger(5, "Big-case blower", 16800,     3,  228f,   370f), Model: 3),
            (Supercharger(3, "Arena blower",    21000,     4,  260f,   420f), Model: 4),
        ]);

    /// <summary>
    /// Passing an intakeKey both sets Key and marks the record as an intake, so the two cannot
    /// disagree: "intake_01" is nine characters long, hence IsIntake is true. Leave the argument
    /// out for a blower. It must not be null, as its length is read.
    /// </summary>
    private static SuperchargerInfo Supercharger(
        int id,
        string name,
        int price,
        int stage,
        float power,
        float torque,
        string intakeKey = ""
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
            Key = intakeKey,
            IsIntake = intakeKey.Length > 0,
        };
}
