using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Models;
using FOZ.Content.Records;

namespace FOZ.Content.Trucks;

/// <summary>
/// Every model of every part, under the names that <see cref="IPartNameResolver"/>s give. It follows the part records: the place of
/// a record in its table is the grade of its model.
/// </summary>
public static partial class PartCatalogue
{
    public const string Folder = PartTable.Models;

    private static readonly ChassisType[] orientations = [ChassisType.Front, ChassisType.Rear];
    private static readonly IReadOnlyList<Info> records = GameRecords.All();

    public static IReadOnlyList<PartKind> All { get; } = [.. Bodies.All.SelectMany(BodyPanels.Of), .. RunningGear(), .. Cab(), .. Engine(), .. Supplies()];

    private static PartKind[] RunningGear() =>
    [
        Kind<ChassisData, ChassisEntity>(Frames()) with { Around = AnyBody },
        Graded<AxleData, AxleInfo, AxleEntity>(AxleModel.Make),
        Graded<SuspensionData, SuspensionInfo, SuspensionEntity>(ShockModel.Make),
        Graded<WheelData, WheelInfo, WheelEntity>((kit, grade) => WheelModel.Make(kit, WheelModel.Designs[grade])),
        Graded<TyreData, TyreInfo, TyreEntity>((kit, grade) => TyreModel.Make(kit, TyreModel.Treads[grade])),
        Graded<BullbarData, BullbarInfo, BodyEntity>((kit, grade) => BumperModels.Bullbar(kit, isForArena: grade > 0)),
    ];

    private static IEnumerable<PartModel> Frames()
    {
        foreach (var frames in records.OfType<ChassisInfo>().GroupBy(frame => frame.UpgradeStage, frame => frame.Source))
        {
            int stage = frames.Key;
            foreach (var orientation in orientations)
                foreach (var mount in Enum.GetValues<BlockMount>())
                    yield return Shared(frames.Select(source => $"{source}_{orientation}{mount}"),
                        kit => ChassisModel.Make(kit, stage, orientation, mount));
        }
    }

    private static PartKind[] Cab() =>
    [
        Kind<CockpitData, CockpitEntity>(Each<CockpitInfo, ChassisType>(orientations, orientation => $"_{orientation}",
            (kit, _, orientation) => CockpitModels.Cockpit(kit, hasTunnel: orientation == ChassisType.Front)))
            with { Around = AnyBody }, Graded<SeatData, SeatInfo, SeatEntity>(CockpitModels.Seat),
        Graded<SteeringWheelData, SteeringWheelInfo, SteeringWheelEntity>((kit, _) => CockpitModels.SteeringWheel(kit)),
        Kind<GearstickData, BodyEntity>(Each<GearstickInfo, bool>([true, false], isOnTunnel => isOnTunnel ? "_Front_Mount" : "_Standard_Mount",
            CockpitModels.Gearstick)),
    ];

    private static Shape AnyBody(ModelKit kit) => BodyPanels.Solid(Bodies.Mulekick, kit);

    private static PartKind Kind<TData, TEntity>(IEnumerable<PartModel> models) where TData : PartData where TEntity : PartEntity =>
        new(typeof(TData), typeof(TEntity), [.. models]);

    /// <summary>One model for each record.</summary>
    private static PartKind Graded<TData, TInfo, TEntity>(Func<ModelKit, int, Part> make)
        where TData : PartData where TInfo : PartInfo where TEntity : PartEntity =>
        Kind<TData, TEntity>(Ranked<TInfo>().Select(record => Bound(record.Info.Source, record.Grade, make)));

    /// <summary>One model for each record in each of its surroundings, whose names end as told.</summary>
    private static IEnumerable<PartModel> Each<TInfo, T>(IEnumerable<T> cases, Func<T, string> ending, Func<ModelKit, int, T, Part> make)
        where TInfo : PartInfo =>
        from record in Ranked<TInfo>()
        from one in cases
        select Bound(record.Info.Source + ending(one), (record.Grade, one, make), static (kit, bound) => bound.make(kit, bound.Grade, bound.one));

    /// <summary>Keeps nothing but the value: a model that held on to its record would be made anew with every change of price.</summary>
    private static PartModel Bound<T>(string name, T value, Func<ModelKit, T, Part> make) => new(name, kit => make(kit, value));

    private static PartModel Shared(IEnumerable<string> names, Func<ModelKit, Part> make) => new(names.First(), make) { Aliases = [.. names.Skip(1)] };

    private static IEnumerable<(int Grade, TInfo Info)> Ranked<TInfo>() => records.OfType<TInfo>().Index();
}
