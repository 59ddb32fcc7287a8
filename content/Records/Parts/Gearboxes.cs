using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Ratios begin with reverse and neutral.</summary>
internal sealed class Gearboxes : IPartTable<GearboxInfo, GearboxForm>
{
    private const float Reverse = -4.4f; // short: backwards, steering at speed throws a truck round

    // csharpier-ignore
    public IEnumerable<(GearboxInfo Part, GearboxForm Model)> Rows =>
        PartTable.Of<GearboxInfo, GearboxForm>("Gearbox", needs: MountPoint.EngineBlock, offers: MountPoint.None,
        [
            //                           Price  Stage  Forward gears
            (Gearbox(1, "Farm gearbox",    600,     0, 2.55f, 1.7f, 1.15f),
                Model: new(Grade: 0, Bell: Metals.Iron, Body: Metals.Rusty)),
            (Gearbox(2, "Street gearbox", 2900,     1, 2.66f, 1.9f, 1.38f, 1.04f),
                Model: new(Grade: 1, Bell: Metals.Aluminium, Body: Metals.Iron)),
            (Gearbox(3, "Sport gearbox",  6400,     2, 2.8f, 2.05f, 1.52f, 1.14f, 0.88f),
                Model: new(Grade: 2, Bell: Metals.Red, Body: Metals.Aluminium)),
            (Gearbox(5, "Race gearbox",   9900,     3, 2.85f, 2.15f, 1.66f, 1.3f, 1.03f, 0.84f),
                Model: new(Grade: 3, Bell: Metals.BlueFitting, Body: Metals.Gunmetal)),
            (Gearbox(4, "Arena gearbox", 14500,     4, 2.9f, 2.2f, 1.72f, 1.36f, 1.06f, 0.8f),
                Model: new(Grade: 4, Bell: Metals.Copper, Body: Metals.Gunmetal)),
        ]);

    private static GearboxInfo Gearbox(int id, string name, int price, int stage, params float[] forwards) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            GearRatios = [Reverse, 0f, .. forwards],
        };
}
