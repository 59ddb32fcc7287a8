/*
 * Builds the asset name of a part's model from the other parts that the vehicle has at that
 * moment. ResolveName first reads the chassis and block, which give the mount, cylinder count and
 * orientation shared by most names, then picks a rule by the part's class. Rules that depend on
 * further parts ask for them through Fitted. Nothing is cached, so a name resolved before a part
 * is swapped may no longer fit afterwards.
 */
using System;

namespace FOZ;

/// <summary>Names the models that a vehicle is built from, so that each fits the parts round it.</summary>
/// <param name="fitted">Returns the vehicle's part of a class, or null. It is called again for every name.</param>
public sealed class VehiclePartNameResolver(TruckType truckType, Func<Type, PartData?> fitted) : IPartNameResolver
{
    private const int WideExhaustId = 5;

    /// <summary>
    /// Any part but null needs both a chassis and a block, or MissingPartException is thrown.
    /// </summary>
    public string ResolveName(PartData? part, int lod)
    {
        if (part is null)
            return PartNames.EmptyBody + PartNames.Extension;
        ChassisData chassis = PartNames.Needed(Fitted<ChassisData>());
        BlockInfo block = PartNames.Needed(Fitted<BlockData>()).Info;
        var names = new PartNames(block.MountType, block.Cylinders.Count(), chassis.ChassisOrientation);
        // An UpgradeStage of 0 becomes stage 1, for which FrameEnding adds nothing on a standard
        // chassis; a van gets "_Van_Stage1".
        int stage = chassis.Info.UpgradeStage + 1;
        string source = part.Info.Source;
        // Piping without a turbocharger and a hose without an intercooler give null, and so an
        // empty model, whereas a radiator hose without a radiator throws. Four cylinders get the
        // single intake even under a double carburetor, though the carburetor must still be there.
        string? name = part switch
        {
            ExhaustData { Info.RequiredMount: MountPoint.EngineBlock } exhaust => names.BlockExhaust(
                exhaust,
                PartNames.CabOf(truckType, Fitted<CanopyData>() is not null),
                exhaust.Info.Id == WideExhaustId ? BodyEnding(names.Orientation) : ""
            ),
            ExhaustData exhaust => PartNames.TurboExhaust(exhaust, Fitted<TurbochargerData>()),
            SuperchargerData { Info.IsIntake: true } intake => names.Intake(
                intake,
                PartNames.IsDouble(Fitted<CarburetorData>()) && names.Cylinders != 4
            ),
            HoodData hood => names.Hood(hood, Fitted<SuperchargerData>(), Fitted<BlowerData>(), Fitted<ExhaustData>()),
            BlowerData { Info.RequiredMount: not MountPoint.Carburetor } blower => PartNames.TurboHat(
                blower,
                Fitted<CarburetorData>()
            ),
            RadiatorHoseData =>
                $"{source}{(IsVan ? $"_Van_Stage{stage}" : "")}_{names.Orientation}_{PartNames.Needed(Fitted<RadiatorData>()).Info.Id}",
            TurboPipingData => Fitted<TurbochargerData>() is { } turbo
                ? $"{source}_A_V{names.Cylinders}_0{turbo.Info.Id}"
                : null,
            IntercoolerHoseData => Fitted<IntercoolerData>() is { } cooler
                ? $"{source}_{names.Orientation}{FrameEnding(stage)}_0{cooler.Info.Id}"
                : null,
            _ => names.Of(part),
        };
        return name is null ? PartNames.EmptyEngine : PartNames.AtLevel(name, lod);
    }

    private bool IsVan => truckType == TruckType.Van01;

    /// <summary>
    /// Null passes through the cast, but a part of another class makes it throw.
    /// </summary>
    private T? Fitted<T>()
        where T : PartData => (T?)fitted(typeof(T));

    /// <summary>
    /// The van's ending ignores orientation. CanopyTruck02 has one only with ChassisType.Front;
    /// with Rear it gets the plain exhaust.
    /// </summary>
    private string BodyEnding(ChassisType orientation) =>
        (truckType, orientation) switch
        {
            (TruckType.Van01, _) => "_Van",
            (TruckType.CanopyTruck01 or TruckType.CanopyTruck02, ChassisType.Front) => "_Wide",
            (TruckType.CanopyTruck01, ChassisType.Rear) => "_CanopyTruck01",
            _ => "",
        };

    /// <param name="stage">Counted from 1.</param>
    private string FrameEnding(int stage) =>
        TruckType.StandardChassisTrucks.HasFlag(truckType) && stage > 1 ? $"_Stage{stage}"
        : IsVan ? $"_Van_Stage{stage}"
        : "";
}
