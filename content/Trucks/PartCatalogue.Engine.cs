using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace FOZ.Content.Trucks;

public static partial class PartCatalogue
{
    internal const int FrameStages = 3;

    /// <summary>Names without a mount are for both.</summary>
    private static IEnumerable<EngineForm> Lengths => EngineForm.All.Where(form => form.Mount == BlockMount.A);

    private static PartKind[] Engine() =>
    [
        Kind<BlockData, BlockEntity>(Blocks()),
        Kind<RockerData, EngineEntity>(Each<RockerInfo, EngineForm>(EngineForm.All, form => $"_{form}",
            (kit, grade, form) => EngineModels.Rocker(kit, form, grade))),
        Kind<SumpData, EngineEntity>(Each<SumpInfo, EngineForm>(EngineForm.All, form => $"{form}", (kit, _, form) => EngineModels.Sump(kit, form))),
        Graded<GearboxData, GearboxInfo, GearboxEntity>(EngineModels.Gearbox),
        Kind<SuperchargerData, SuperchargerEntity>(Superchargers()),
        Kind<CarburetorData, CarburetorEntity>(Ranked<CarburetorInfo>().Select(carburetor => Bound(carburetor.Info.Source,
            (IsDouble: carburetor.Info.CarburetorType == CarburetorType.Double, carburetor.Grade),
            static (kit, bound) => IntakeModels.Carburetor(kit, bound.IsDouble, bound.Grade)))),
        Kind<BlowerData, BlowerEntity>(Blowers()),
        Kind<ExhaustData, ExhaustEntity>([.. BlockExhausts(), .. TurboExhausts()]),
        Graded<TurbochargerData, TurbochargerInfo, EngineEntity>((kit, grade) => TurboModels.Turbocharger(kit, TurboForm.OfGrade(grade))),
        Listed<TurboPipingInfo>(Kind<TurboPipingData, EngineEntity>(Each<TurboPipingInfo, (EngineForm Engine, int Grade, int Id)>(
            from engine in Lengths from turbo in Ranked<TurbochargerInfo>() select (engine, turbo.Grade, turbo.Info.Id),
            one => $"_{one.Engine}_0{one.Id}", (kit, _, one) => TurboModels.Piping(kit, one.Engine, TurboForm.OfGrade(one.Grade))))),
    ];

    private static PartKind[] Supplies() =>
    [
        Graded<RadiatorData, RadiatorInfo, RadiatorEntity>(SupplyModels.Radiator),
        Listed<RadiatorHoseInfo>(Kind<RadiatorHoseData, EngineEntity>(RadiatorHoses())),
        Graded<IntercoolerData, IntercoolerInfo, EngineEntity>(SupplyModels.Intercooler),
        Listed<IntercoolerHoseInfo>(Kind<IntercoolerHoseData, EngineEntity>(IntercoolerHoses())),
        Graded<BatteryData, BatteryInfo, EngineEntity>((kit, _) => SupplyModels.Battery(kit)),
        Graded<FuelTankData, FuelTankInfo, EngineEntity>(SupplyModels.FuelTank),
    ];

    private static IEnumerable<PartModel> Blocks()
    {
        foreach (var info in records.OfType<BlockInfo>())
        {
            var form = new EngineForm(info.MountType, info.Cylinders.Count());
            int grade = info.UpgradeStage;
            yield return new(info.Source, kit => EngineModels.Block(kit, form, grade));
        }
    }

    private static IEnumerable<PartModel> Superchargers()
    {
        foreach (var info in records.OfType<SuperchargerInfo>())
            if (info.IsIntake)
            {
                foreach (var form in EngineForm.All)
                {
                    yield return new($"{info.Source}_SingleIntake_{form}", kit => IntakeModels.Intake(kit, form, isDouble: false));
                    if (form.Cylinders > 4)
                        yield return new($"{info.Source}_DoubleIntake_{form}", kit => IntakeModels.Intake(kit, form, isDouble: true));
                }
            }
            else
            {
                int grade = info.UpgradeStage;
                foreach (var form in Lengths)
                    yield return new($"{info.Source}_V{form.Cylinders}", kit => IntakeModels.Supercharger(kit, form, grade));
            }
    }

    private static IEnumerable<PartModel> Blowers()
    {
        foreach (var (grade, info) in Ranked<BlowerInfo>())
            if (info.RequiredMount == MountPoint.Carburetor) yield return new(info.Source, kit => IntakeModels.Scoop(kit, grade));
            else
            {
                yield return new(info.Source + "_Single", kit => IntakeModels.TurboHat(kit, isDouble: false));
                yield return Shared([info.Source + "_Double", info.Source], kit => IntakeModels.TurboHat(kit, isDouble: true));
            }
    }

    private static IEnumerable<PartModel> BlockExhausts()
    {
        foreach (var info in records.OfType<ExhaustInfo>().Where(exhaust => exhaust.RequiredMount == MountPoint.EngineBlock))
            foreach (var orientation in info.HasAlternateMountPrefab ? orientations : [ChassisType.Front])
                foreach (var form in EngineForm.All)
                {
                    string ending = $"{(info.HasAlternateMountPrefab ? $"_{orientation}" : "")}_{form}";
                    IEnumerable<string> ForCabs(params string[] cabs) =>
                        cabs.Select(cab => string.Format(CultureInfo.InvariantCulture, info.Source, cab) + ending);
                    IEnumerable<string> ForBodies(params string[] bodies) => bodies.Select(body => info.Source + body + ending);
                    yield return info.Id switch
                    {
                        1 => Shared(ForBodies(""), kit => ExhaustModels.Straight(kit, form)),
                        2 => Shared(ForBodies(""), kit => ExhaustModels.Zoomies(kit, form, orientation, isWide: false)),
                        3 => Shared(ForCabs(""), kit => ExhaustModels.Stacks(kit, form, orientation, isOutside: false)),
                        4 => Shared(ForBodies(""), kit => ExhaustModels.SidePipes(kit, form, orientation)),
                        5 => Shared(ForBodies("", "_Van", "_Wide", "_CanopyTruck01"),
                            kit => ExhaustModels.Zoomies(kit, form, orientation, isWide: true)),
                        _ => throw new InvalidOperationException($"The exhaust {info.Id} has no model."),
                    };
                    if (info.Id == 3) yield return Shared(ForCabs("Canopy", "DualCab"), kit => ExhaustModels.Stacks(kit, form, orientation, isOutside: true));
                }
    }

    private static IEnumerable<PartModel> TurboExhausts()
    {
        foreach (var (grade, info) in records.OfType<ExhaustInfo>().Where(exhaust => exhaust.RequiredMount != MountPoint.EngineBlock).Index())
            foreach (var (turbo, charger) in Ranked<TurbochargerInfo>())
                yield return new($"{info.Source}_0{charger.Id}", kit => ExhaustModels.AfterTurbo(kit, TurboForm.OfGrade(turbo), grade))
                {
                    Aliases = turbo == 1 ? [info.Source + "_A_V8"] : [], // a list without a truck shows the pair
                };
    }

    /// <summary>Engine and radiator stand alike to one another, wherever they are.</summary>
    private static IEnumerable<PartModel> RadiatorHoses()
    {
        foreach (var hose in records.OfType<RadiatorHoseInfo>())
            foreach (var (grade, radiator) in Ranked<RadiatorInfo>())
                yield return Shared(from frame in Stages("_Van_Stage", 1).Prepend("") from orientation in orientations
                                    select $"{hose.Source}{frame}_{orientation}_{radiator.Id}", kit => SupplyModels.RadiatorHose(kit, grade));
    }

    /// <summary>All frames leave them the same room.</summary>
    private static IEnumerable<PartModel> IntercoolerHoses()
    {
        string[] frames = ["", .. Stages("_Stage", 2), .. Stages("_Van_Stage", 1)];
        foreach (var hose in records.OfType<IntercoolerHoseInfo>())
            foreach (var (grade, cooler) in Ranked<IntercoolerInfo>())
                foreach (var orientation in orientations)
                    yield return Shared(frames.Select(frame => $"{hose.Source}_{orientation}{frame}_0{cooler.Id}"),
                        kit => SupplyModels.IntercoolerHose(kit, grade, orientation));
    }

    private static IEnumerable<string> Stages(string word, int first) => Enumerable.Range(first, FrameStages + 1 - first).Select(stage => word + stage);

    /// <summary>Lists ask for hoses and piping by their bare names; they get the first model.</summary>
    private static PartKind Listed<TInfo>(PartKind kind) where TInfo : PartInfo => kind with
    {
        Models = [kind.Models[0] with { Aliases = [.. kind.Models[0].Aliases, .. records.OfType<TInfo>().Select(info => info.Source)] },
            .. kind.Models[1..]], };
}
