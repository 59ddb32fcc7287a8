using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content.Trucks;

/// <summary>
/// The endings by which the truck builder tells apart the variants of a part: how the engine is mounted, its cylinders, its
/// companions. Variants without a model of their own are built from the plain one.
/// </summary>
internal static class PartVariants
{
    private static readonly string[] letters = ["A", "B"], cylinders = ["V4", "V6", "V8"], ends = ["Front", "Rear"];
    private static readonly string[] mounts = [.. letters.SelectMany(letter => cylinders.Select(count => $"{letter}_{count}"))];
    private static readonly int[] companions = [.. Enumerable.Range(1,
        9)]; // numbers of the turbochargers, radiators and coolers that there may be

    /// <summary>What may follow the name of a part; nothing is always among it.</summary>
    public static IEnumerable<string> Of(string part) => Endings(part).Prepend("");

    private static IEnumerable<string> Endings(string part) => part switch
    {
        "Chassis" => ends.SelectMany(end => letters.Select(letter => $"_{end}{letter}")),
        "Cockpit" => ends.Select(end => $"_{end}"),
        "Gearstick" => ["_Front_Mount", "_Standard_Mount"],
        "Rocker" => mounts.Select(mount => $"_{mount}"),
        "Sump" => mounts,
        "Supercharger" => cylinders.Select(count => $"_{count}")
            .Concat(mounts.SelectMany(mount => new[] { $"_SingleIntake_{mount}", $"_DoubleIntake_{mount}" })),
        "Exhaust" => mounts.SelectMany(mount => new[] { $"_{mount}", $"_Front_{mount}", $"_Rear_{mount}" })
            .Concat(companions.Select(turbo => $"_0{turbo}")),
        "Hood" => ["_BlowerAlt"],
        "Blower" => ["_Single", "_Double"],
        "RadiatorHose" => ends.SelectMany(end => companions.Select(radiator => $"_{end}_{radiator}")),
        "TurboPiping" => cylinders.SelectMany(count => companions.Select(turbo => $"_A_{count}_0{turbo}")),
        "IntercoolerHose" => ends.SelectMany(end => companions.SelectMany(cooler =>
            Enumerable.Range(2, 4).Select(stage => $"_{end}_Stage{stage}_0{cooler}").Append($"_{end}_0{cooler}"))),
        _ => [],
    };
}
