/*
 * Turns a part into the asset name of the model shown for it, always as if the engine had eight
 * cylinders. ResolveName goes through ResolveForTruck when there is a truck, whose block and
 * chassis supply the mount and orientation, and otherwise through ResolveDefault, which assumes
 * both. Either way the part's class picks the naming rule, and PartNames.AtLevel adds the level of
 * detail and the extension.
 */
namespace FOZ;

/// <summary>
/// Names the models that lists and rewards show. They always get the parts for eight cylinders, which look best.
/// </summary>
/// <param name="truck">The truck that the parts are meant for, if any.</param>
public class UIPartNameResolver(Truck? truck) : IPartNameResolver
{
    private const int Cylinders = 8;

    public virtual string ResolveName(PartData? part, int lod) =>
        part is null ? PartNames.EmptyBody
        : truck is null ? ResolveDefault(part, lod)
        : ResolveForTruck(part, lod, truck);

    /// <summary>
    /// Throws MissingPartException when the truck lacks a block or chassis, even for a part whose
    /// name uses neither.
    /// </summary>
    public static string ResolveForTruck(PartData part, int lod, Truck truck)
    {
        var names = new PartNames(
            PartNames.Needed(truck.Block).Info.MountType,
            Cylinders,
            PartNames.Needed(truck.Chassis).ChassisOrientation
        );
        var turbocharger = truck.Equipped<TurbochargerData>();
        // Without a turbocharger, a blower falls through to the last case and keeps its plain
        // source name, so no carburetor is needed.
        return PartNames.AtLevel(
            part switch
            {
                ExhaustData { Info.RequiredMount: MountPoint.EngineBlock } exhaust => names.BlockExhaust(
                    exhaust,
                    PartNames.CabOf(truck.TruckType, truck.Canopy is not null)
                ),
                ExhaustData exhaust => PartNames.TurboExhaust(exhaust, turbocharger),
                SuperchargerData { Info.IsIntake: true } intake => names.Intake(intake, isDouble: true),
                HoodData hood => names.Hood(hood, truck.Supercharger, truck.Blower, truck.Equipped<ExhaustData>()),
                BlowerData { Info.RequiredMount: not MountPoint.Carburetor } blower when turbocharger is not null =>
                    PartNames.TurboHat(blower, truck.Equipped<CarburetorData>()),
                _ => names.Of(part),
            },
            lod
        );
    }

    /// <summary>
    /// Needs no other part, so it can't throw MissingPartException. A rocker with source "X" at
    /// level 0 becomes "X_A_V8_LOD0.prefab".
    /// </summary>
    public static string ResolveDefault(PartData part, int lod)
    {
        var names = new PartNames(BlockMount.A, Cylinders, ChassisType.Rear);
        return PartNames.AtLevel(
            part switch
            {
                ExhaustData exhaust => names.BlockExhaust(exhaust, "DualCab"),
                SuperchargerData { Info.IsIntake: true } intake => names.Intake(intake, isDouble: true),
                _ => names.Of(part),
            },
            lod
        );
    }
}
