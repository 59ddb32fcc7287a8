/*
 * Ties the rows of the part tables and the game records to the functions that build their models,
 * and keeps the outcome as one list with a set for each kind of part. Kind makes a set from a
 * sequence of models, the Each overloads make that sequence by crossing rows with surroundings,
 * and Bound and Shared wrap a name and a build function into a PartModel. Only names and functions
 * are settled here; a shape comes about when a caller hands a ModelKit to a model. PartContent
 * runs the functions to store meshes, and PartTemplates walks the same list to register templates,
 * so both agree on names.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Models;
using FOZ.Content.Records;

namespace FOZ.Content.Trucks;

/// <summary>
/// Every model of every part, under the names that <see cref="IPartNameResolver"/>s give. What sets a part's model
/// apart stands in its row of the records.
/// </summary>
public static partial class PartCatalogue
{
    public const string Folder = PartTable.Models;

    /// <summary>
    /// Has to stand above All, as does the field below: static initialisers run from top to bottom,
    /// and All reads both while it is being filled.
    /// </summary>
    private static readonly ChassisType[] orientations = [ChassisType.Front, ChassisType.Rear];
    private static readonly IReadOnlyList<Info> records = GameRecords.All();

    /// <summary>
    /// The spreads run every query once, when the class is first used, so later readers share the
    /// same sets and models.
    /// </summary>
    public static IReadOnlyList<PartModelSet> All { get; } =
    [.. Bodies.All.SelectMany(BodyPanels.Of), .. RunningGear(), .. Cab(), .. Engine(), .. Supplies()];

    /// <summary>
    /// The bullbar's table value is a grade, of which only "above 0" counts here. The chassis is
    /// given a body as its neighbour, so its baked shade includes the bodywork over it.
    /// </summary>
    private static PartModelSet[] RunningGear() =>
        [
            Kind<ChassisData, ChassisEntity>(Frames()) with
            {
                Around = AnyBody,
            },
            Kind<AxleData, AxleEntity>(Each(new Axles(), AxleModel.Make)),
            Kind<SuspensionData, SuspensionEntity>(Each(new Suspensions(), ShockModel.Make)),
            Kind<WheelData, WheelEntity>(Each(new Wheels(), WheelModel.Make)),
            Kind<TyreData, TyreEntity>(Each(new Tyres(), TyreModel.Make)),
            Kind<BullbarData, BodyEntity>(
                Each(new Bullbars(), (kit, grade) => BumperModels.Bullbar(kit, isForArena: grade > 0))
            ),
        ];

    /// <summary>
    /// Frames of one upgrade stage share their models. Three frames in a stage give one model for
    /// each pair of orientation and mount, with the first frame's name on it and the other two as
    /// aliases.
    /// </summary>
    private static IEnumerable<PartModel> Frames()
    {
        // A group has at least one member, so Shared finds a first name in it.
        foreach (
            var frames in records.OfType<ChassisInfo>().GroupBy(frame => frame.UpgradeStage, frame => frame.Source)
        )
        {
            // Copied out so that the build function below holds a plain number and not the group.
            int stage = frames.Key;
            // Orientation and mount are run together in the name, in the pattern of the chassis
            // endings in PartVariants.
            foreach (var orientation in orientations)
            foreach (var mount in Enum.GetValues<BlockMount>())
                yield return Shared(frames.Select(source => $"{source}_{orientation}{mount}"), kit =>
                    ChassisModel.Make(kit, stage, orientation, mount)
                );
        }
    }

    /// <summary>
    /// The name endings have to match those in PartVariants. A cockpit's look depends on its
    /// orientation alone: the one ending in _Front has the tunnel, and the gearstick on a tunnel
    /// ends in _Front_Mount.
    /// </summary>
    private static PartModelSet[] Cab() =>
        [
            Kind<CockpitData, CockpitEntity>(
                Each<CockpitInfo, ChassisType>(
                    orientations,
                    orientation => $"_{orientation}",
                    (kit, orientation) => CockpitModels.Cockpit(kit, hasTunnel: orientation == ChassisType.Front)
                )
            ) with
            {
                Around = AnyBody,
            },
            Kind<SeatData, SeatEntity>(Each(new Seats(), CockpitModels.Seat)),
            Kind<SteeringWheelData, SteeringWheelEntity>(Each<SteeringWheelInfo>(CockpitModels.SteeringWheel)),
            Kind<GearstickData, BodyEntity>(
                Each(
                    new Gearsticks(),
                    [true, false],
                    isOnTunnel => isOnTunnel ? "_Front_Mount" : "_Standard_Mount",
                    CockpitModels.Gearstick
                )
            ),
        ];

    /// <summary>
    /// The parts are baked once for all trucks, so a single body has to stand for whichever one
    /// they end up under.
    /// </summary>
    private static Shape AnyBody(ModelKit kit) => BodyPanels.Solid(Bodies.Mulekick, kit);

    /// <summary>
    /// Copies the sequence into an array, which runs the lazy queries here. PartModelSet cuts
    /// "Data" off the end of the type's name, so TData must be named that way: AxleData becomes
    /// Axle.
    /// </summary>
    private static PartModelSet Kind<TData, TEntity>(IEnumerable<PartModel> models)
        where TData : PartData
        where TEntity : PartEntity => new(typeof(TData), typeof(TEntity), [.. models]);

    /// <summary>One model for each part.</summary>
    private static IEnumerable<PartModel> Each<TInfo, TModel>(
        IPartTable<TInfo, TModel> table,
        Func<ModelKit, TModel, Part> make
    )
        where TInfo : PartInfo => table.Rows.Select(row => Bound(row.Part.Source, row.Model, make));

    /// <summary>One model for each part in each of its surroundings, which give the name its ending.</summary>
    private static IEnumerable<PartModel> Each<TInfo, TModel, T>(
        IPartTable<TInfo, TModel> table,
        IEnumerable<T> cases,
        Func<T, string> ending,
        Func<ModelKit, TModel, T, Part> make
    )
        where TInfo : PartInfo =>
        from row in table.Rows
        from one in cases
        select Bound(row.Part.Source + ending(one), (row.Model, one, make), static (kit, bound) =>
            bound.make(kit, bound.Model, bound.one)
        );

    /// <summary>One model for each part in each of its surroundings, for parts that all look alike.</summary>
    private static IEnumerable<PartModel> Each<TInfo, T>(
        IEnumerable<T> cases,
        Func<T, string> ending,
        Func<ModelKit, T, Part> make
    )
        where TInfo : PartInfo =>
        from info in records.OfType<TInfo>()
        from one in cases
        select Bound(info.Source + ending(one), one, make);

    /// <summary>
    /// For parts that differ in name only. The function gets nothing from the record, so there is
    /// no value to bind.
    /// </summary>
    private static IEnumerable<PartModel> Each<TInfo>(Func<ModelKit, Part> make)
        where TInfo : PartInfo => records.OfType<TInfo>().Select(info => new PartModel(info.Source, make));

    /// <summary>
    /// Keeps nothing but the value: a model that held on to its record would be made anew with every change of price.
    /// </summary>
    private static PartModel Bound<T>(string name, T value, Func<ModelKit, T, Part> make) =>
        new(name, kit => make(kit, value));

    /// <summary>One model for all these names.</summary>
    private static PartModel Bound<T>(IEnumerable<string> names, T value, Func<ModelKit, T, Part> make) =>
        Shared(names, kit => make(kit, value));

    /// <summary>
    /// The first name is the one that meshes and plans are stored under; the others only lead to
    /// it. An empty sequence would throw at First.
    /// </summary>
    private static PartModel Shared(IEnumerable<string> names, Func<ModelKit, Part> make) =>
        new(names.First(), make) { Aliases = [.. names.Skip(1)] };
}
