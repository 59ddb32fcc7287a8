/*
 * Maps the name of each part to a function that builds it, so nothing is modelled until a caller
 * picks a name and passes a ModelKit to its function. Painted and unpainted parts sit in separate
 * tables, and the set of optional names refers to keys of both: "Canopy" is a panel, the other
 * extras are gear. Those names are plain strings, so renaming a key means renaming it in the set
 * too. The suspension alone needs a lambda, as its maker also takes a length.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>All parts of the pick-up that can be bought and fitted, each with the code that makes it.</summary>
public static class PickupParts
{
    /// <summary>
    /// Measured between the two mounts, so that the pins, which ShockModel puts at z = length, meet
    /// the lower one when the housing hangs from the upper. Housing and rod scale with it: the body
    /// covers 0.56 of the length from above, the rod 0.6 from below, so they overlap by 0.16.
    /// </summary>
    private static readonly float shockLength = Vector3.Distance(PickupLayout.ShockTop, PickupLayout.ShockBottom);

    /// <summary>The painted panels share one square of texture, in this order.</summary>
    public static IReadOnlyDictionary<string, Func<ModelKit, Part>> Panels { get; } = new Dictionary<string, Func<ModelKit, Part>>
    {
        ["Cabin"] = PickupBody.Cabin,
        ["Rear"] = PickupBody.Rear,
        ["FrontArch"] = PickupBody.FrontArch,
        ["Canopy"] = PickupBody.Canopy,
        ["Hood"] = PickupBody.Hood,
        ["FrontBumper"] = PickupBody.FrontBumper,
        ["Grill"] = PickupBody.Grill,
        ["TrayDoor"] = PickupBody.TrayDoor,
        ["RearBumper"] = PickupBody.RearBumper,
    };

    /// <summary>What lies under the paint.</summary>
    public static IReadOnlyDictionary<string, Func<ModelKit, Part>> Gear { get; } = new Dictionary<string, Func<ModelKit, Part>>
    {
        ["Chassis"] = ChassisModel.Make,
        ["Axle"] = AxleModel.Make,
        ["Suspension"] = kit => ShockModel.Make(kit, shockLength),
        ["Wheel"] = WheelModel.Make,
        ["Tyre"] = TyreModel.Make,
        ["Block"] = EngineModels.Block,
        ["Rocker"] = EngineModels.Rocker,
        ["Sump"] = EngineModels.Sump,
        ["Gearbox"] = EngineModels.Gearbox,
        ["Supercharger"] = EngineModels.Supercharger,
        ["Carburetor"] = EngineModels.Carburetor,
        ["Blower"] = EngineModels.Blower,
        ["Exhaust"] = EngineModels.Exhaust,
        ["Radiator"] = EngineModels.Radiator,
        ["Battery"] = EngineModels.Battery,
        ["FuelTank"] = EngineModels.FuelTank,
        ["RadiatorHose"] = BoostModels.RadiatorHose,
        ["Turbocharger"] = BoostModels.Turbocharger,
        ["TurboPiping"] = BoostModels.TurboPiping,
        ["Intercooler"] = BoostModels.Intercooler,
        ["IntercoolerHose"] = BoostModels.IntercoolerHose,
        ["BullBar"] = PickupBody.BullBar,
        ["Cockpit"] = CockpitModels.Cockpit,
        ["Seat"] = CockpitModels.Seat,
        ["SteeringWheel"] = CockpitModels.SteeringWheel,
        ["Gearstick"] = CockpitModels.Gearstick,
    };

    /// <summary>Fitted on request only.</summary>
    public static IReadOnlySet<string> Extras { get; } = new HashSet<string> { "Canopy", "BullBar", "Turbocharger", "TurboPiping",
        "Intercooler", "IntercoolerHose" };
}
