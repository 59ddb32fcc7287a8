using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// Ratios begin with reverse and neutral. Engines pull hardest well below the speed at which they shift up, so gears
/// that lie close together make a truck slower. So does a shorter first gear, in which strong engines lift the nose.
/// </summary>
internal sealed class Gearboxes : IPartTable<GearboxInfo, GearboxForm>
{
    private const float Reverse = -4.4f; // short: backwards, steering at speed throws a truck round

    // csharpier-ignore
    public IEnumerable<(GearboxInfo Part, GearboxForm Model)> Rows =>
        PartTable.Of<GearboxInfo, GearboxForm>("Gearbox", needs: MountPoint.EngineBlock, offers: MountPoint.None,
        [
            //                           Price  Stage  Saves  Forward gears
            (Gearbox(1, "Farm gearbox",    600,     0,    0f, 2.55f, 1.7f, 1.15f),
                Model: new(Grade: 0, Bell: Metals.Iron, Body: Metals.Rusty)),
            (Gearbox(2, "Street gearbox", 2900,     1,    0f, 2.75f, 2f, 1.45f, 1.04f),
                Model: new(Grade: 1, Bell: Metals.Aluminium, Body: Metals.Iron)),
            (Gearbox(3, "Sport gearbox",  6400,     2,    0f, 2.8f, 2f, 1.46f, 1.02f, 0.82f),
                Model: new(Grade: 2, Bell: Metals.Red, Body: Metals.Aluminium)),
            (Gearbox(5, "Race gearbox",   9900,     3, 0.01f, 2.8f, 2f, 1.46f, 1f, 0.82f, 0.66f),
                Model: new(Grade: 3, Bell: Metals.BlueFitting, Body: Metals.Gunmetal)),
            (Gearbox(4, "Arena gearbox", 14500,     4, 0.02f, 2.8f, 2f, 1.46f, 1f, 0.82f, 0.66f),
                Model: new(Grade: 4, Bell: Metals.Copper, Body: Metals.Gunmetal)),
        ]);

    /// <param name="saves">What it takes off the friction of the engine, which is 0.2.</param>
    private static GearboxInfo Gearbox(
        int id,
        string name,
        int price,
        int stage,
        float saves,
        params float[] forwards
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            EngineFrictionFactor = -saves,
            GearRatios = [Reverse, 0f, .. forwards],
        };
}
