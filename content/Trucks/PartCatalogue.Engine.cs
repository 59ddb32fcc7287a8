/*
 * Turns the records of engine parts and their supplies into sets of models, one set for each kind
 * of part. Engine and Supplies draw on the iterators and queries below, which combine rows with
 * the engine forms, orientations or frames that matter and pair names with a function that builds
 * the shape from a kit. Parts that look alike share one model under several names. Piping and
 * hoses come from the shared records, so these must be filled before either method runs.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using FOZ.Content.Records;

namespace FOZ.Content.Trucks;

public static partial class PartCatalogue
{
    /// <summary>
    /// Stages counts up to this, so the names of hoses end with _Stage3 or _Van_Stage3. Raising it
    /// adds names to the hoses, not models.
    /// </summary>
    internal const int FrameStages = 3;

    /// <summary>One form for each number of cylinders. Names without a mount are for both mounts.</summary>
    private static IEnumerable<EngineForm> Lengths => EngineForm.All.Where(form => form.Mount == BlockMount.A);

    /// <summary>
    /// Piping alone goes through Listed here, because its names all carry an engine and a
    /// turbocharger, and none is the bare Source that lists ask for.
    /// </summary>
    private static PartModelSet[] Engine() =>
        [
            Kind<BlockData, BlockEntity>(Blocks()),
            Kind<RockerData, EngineEntity>(
                Each(
                    new Rockers(),
                    EngineForm.All,
                    form => $"_{form}",
                    (kit, grade, form) => EngineModels.Rocker(kit, form, grade)
                )
            ),
            Kind<SumpData, EngineEntity>(
                Each<SumpInfo, EngineForm>(EngineForm.All, form => $"{form}", EngineModels.Sump)
            ),
            Kind<GearboxData, GearboxEntity>(Each(new Gearboxes(), EngineModels.Gearbox)),
            Kind<SuperchargerData, SuperchargerEntity>(Superchargers()),
            Kind<CarburetorData, CarburetorEntity>(Carburetors()),
            Kind<BlowerData, BlowerEntity>(Blowers()),
            Kind<ExhaustData, ExhaustEntity>([.. BlockExhausts(), .. TurboExhausts()]),
            Kind<TurbochargerData, EngineEntity>(Each(new Turbochargers(), TurboModels.Turbocharger)),
            Listed<TurboPipingInfo>(Kind<TurboPipingData, EngineEntity>(TurboPiping())),
        ];

    private static PartModelSet[] Supplies() =>
        [
            Kind<RadiatorData, RadiatorEntity>(Each(new Radiators(), SupplyModels.Radiator)),
            Listed<RadiatorHoseInfo>(Kind<RadiatorHoseData, EngineEntity>(RadiatorHoses())),
            Kind<IntercoolerData, EngineEntity>(Each(new Intercoolers(), SupplyModels.Intercooler)),
            Listed<IntercoolerHoseInfo>(Kind<IntercoolerHoseData, EngineEntity>(IntercoolerHoses())),
            Kind<BatteryData, EngineEntity>(Each<BatteryInfo>(SupplyModels.Battery)),
            Kind<FuelTankData, EngineEntity>(Each(new FuelTanks(), SupplyModels.FuelTank)),
        ];

    private static IEnumerable<PartModel> Blocks()
    {
        foreach (var (info, grade) in new Blocks().Rows)
        {
            // A block's form comes from its own record, the mount and the number of cylinders, so
            // one row makes one model.
            var form = new EngineForm(info.MountType, info.Cylinders.Count());
            yield return new(info.Source, kit => EngineModels.Block(kit, form, grade));
        }
    }

    private static IEnumerable<PartModel> Superchargers()
    {
        // Intakes depend on the mount as well as the length, so they go through all forms.
        // Superchargers go through Lengths and carry just the number of cylinders in their names.
        foreach (var (info, grade) in new Superchargers().Rows)
            if (info.IsIntake)
            {
                foreach (var form in EngineForm.All)
                {
                    yield return new($"{info.Source}_SingleIntake_{form}", kit =>
                        IntakeModels.Intake(kit, form, isDouble: false)
                    );
                    // An engine with 8 cylinders gets a single and a double intake, one with 4 the
                    // single alone.
                    if (form.Cylinders > 4)
                        yield return new($"{info.Source}_DoubleIntake_{form}", kit =>
                            IntakeModels.Intake(kit, form, isDouble: true)
                        );
                }
            }
            else
            {
                foreach (var form in Lengths)
                    yield return new($"{info.Source}_V{form.Cylinders}", kit =>
                        IntakeModels.Supercharger(kit, form, grade)
                    );
            }
    }

    private static IEnumerable<PartModel> Carburetors()
    {
        foreach (var (info, grade) in new Carburetors().Rows)
        {
            bool isDouble = info.CarburetorType == CarburetorType.Double;
            yield return new(info.Source, kit => IntakeModels.Carburetor(kit, isDouble, grade));
        }
    }

    private static IEnumerable<PartModel> Blowers()
    {
        // A row without a scoop is a hat for turbochargers, single or double. The double one also
        // answers to the bare Source, so a request that doesn't say which gets that.
        foreach (var (info, scoop) in new Blowers().Rows)
            if (scoop is not null)
                yield return new(info.Source, kit => IntakeModels.Scoop(kit, scoop));
            else
            {
                yield return new(info.Source + "_Single", kit => IntakeModels.TurboHat(kit, isDouble: false));
                yield return Shared([info.Source + "_Double", info.Source], kit =>
                    IntakeModels.TurboHat(kit, isDouble: true)
                );
            }
    }

    private static IEnumerable<PartModel> BlockExhausts()
    {
        // An exhaust without an alternate mount is built for the front alone, and its names leave
        // the orientation out. Otherwise each orientation has its round, and a name ends with,
        // say, _Rear_ and the form.
        foreach (var (info, bend) in new Exhausts().Rows.Where(row => row.Part.RequiredMount == MountPoint.EngineBlock))
        foreach (var orientation in info.HasAlternateMountPrefab ? orientations : [ChassisType.Front])
        foreach (var form in EngineForm.All)
        {
            string source = info.Source,
                ending = $"{(info.HasAlternateMountPrefab ? $"_{orientation}" : "")}_{form}";
            // Here Source is a format string with a place for the cab: "Stack{0}" and "Canopy"
            // give "StackCanopy" before the ending. ForBodies appends the body instead and would
            // leave the {0} in the name.
            IEnumerable<string> ForCabs(params string[] cabs) =>
                cabs.Select(cab => string.Format(CultureInfo.InvariantCulture, source, cab) + ending);
            IEnumerable<string> ForBodies(params string[] bodies) => bodies.Select(body => source + body + ending);
            // With their engine in the back, pickups use the same pipes as the van, which has a roof behind its cab.
            string[] cabsWithoutRoom =
                orientation == ChassisType.Rear ? ["", "Canopy", "DualCab"] : ["Canopy", "DualCab"];
            yield return bend switch
            {
                ExhaustForm.Straight => Shared(ForBodies(""), kit => ExhaustModels.Straight(kit, form)),
                ExhaustForm.Zoomies => Shared(ForBodies(""), kit =>
                    ExhaustModels.Zoomies(kit, form, orientation, isWide: false)
                ),
                ExhaustForm.Stacks => Shared(ForCabs(cabsWithoutRoom), kit =>
                    ExhaustModels.Stacks(kit, form, orientation, isOutside: true)
                ),
                ExhaustForm.SidePipes => Shared(ForBodies(""), kit => ExhaustModels.SidePipes(kit, form, orientation)),
                ExhaustForm.WideZoomies => Shared(ForBodies("", "_Van", "_Wide", "_CanopyTruck01"), kit =>
                    ExhaustModels.Zoomies(kit, form, orientation, isWide: true)
                ),
                _ => throw new InvalidOperationException(
                    $"\"{info.Name}\" is mounted on the engine block, so it can't use the form {bend}. "
                        + "Choose one without Turbo in its name."
                ),
            };
            // At the front, cabsWithoutRoom leaves out the plain cab, which gets its own model
            // here with isOutside false. At the rear it is in that list already, and this would
            // repeat its name.
            if (bend == ExhaustForm.Stacks && orientation == ChassisType.Front)
                yield return Shared(ForCabs(""), kit => ExhaustModels.Stacks(kit, form, orientation, isOutside: false));
        }
    }

    private static IEnumerable<PartModel> TurboExhausts()
    {
        // TurboShapes groups turbochargers that differ in nothing but their finish, so each shape
        // makes one model with a name for every charger in it: Id 3 gives _03.
        foreach (var (info, bend) in new Exhausts().Rows.Where(row => row.Part.RequiredMount != MountPoint.EngineBlock))
        foreach (var (place, alike) in TurboShapes().Index())
        {
            var names = alike.Select(charger => $"{info.Source}_0{charger.Id}");
            // Places count from zero, so this is the second shape to appear in the table.
            // Reordering the turbochargers can move the extra name to another model.
            if (place == 1)
                names = names.Append(info.Source + "_A_V8"); // a list without a truck shows the pair
            // A static lambda can't capture variables, so they travel in the tuple. Its field
            // names come from the expressions, Key and bend, and renaming the variable means
            // renaming it in the lambda too.
            yield return Bound(names, (alike.Key, bend), static (kit, bound) =>
                ExhaustModels.AfterTurbo(kit, bound.Key, bound.bend)
            );
        }
    }

    private static IEnumerable<PartModel> TurboPiping() =>
        from piping in records.OfType<TurboPipingInfo>()
        from engine in Lengths
        from alike in TurboShapes()
        select Bound(
            alike.Select(charger => $"{piping.Source}_{engine}_0{charger.Id}"),
            (engine, alike.Key),
            static (kit, bound) => TurboModels.Piping(kit, bound.engine, bound.Key)
        );

    /// <summary>The pipes fit the shape of a turbocharger, whatever it is made of.</summary>
    private static IEnumerable<IGrouping<TurboForm, TurbochargerInfo>> TurboShapes() =>
        new Turbochargers().Rows.GroupBy(row => row.Model with { Finish = Metals.Chrome }, row => row.Part);

    /// <summary>
    /// The radiator is always at the same place as seen from the engine, so one hose fits all frames.
    /// </summary>
    private static IEnumerable<PartModel> RadiatorHoses() =>
        from hose in records.OfType<RadiatorHoseInfo>()
        from alike in new Radiators().Rows.GroupBy(row => (row.Model.Half, row.Model.Hoses), row => row.Part.Id)
        select Bound(
            from radiator in alike
            from frame in Stages("_Van_Stage", 1).Prepend("")
            from orientation in orientations
            select $"{hose.Source}{frame}_{orientation}_{radiator}",
            alike.Key,
            static (kit, bound) => SupplyModels.RadiatorHose(kit, bound.Half, bound.Hoses)
        );

    /// <summary>All frames leave intercooler hoses the same room.</summary>
    private static IEnumerable<PartModel> IntercoolerHoses()
    {
        // Six entries: the empty one, _Stage2, _Stage3 and _Van_Stage1 to _Van_Stage3. There is no
        // _Stage1.
        string[] frames = ["", .. Stages("_Stage", 2), .. Stages("_Van_Stage", 1)];
        // Coolers with equal Half and Hoses share a model for each hose record and orientation,
        // and each cooler adds six names to it.
        return from hose in records.OfType<IntercoolerHoseInfo>()
            from alike in new Intercoolers().Rows.GroupBy(row => (row.Model.Half, row.Model.Hoses), row => row.Part.Id)
            from orientation in orientations
            select Bound(
                from cooler in alike
                from frame in frames
                select $"{hose.Source}_{orientation}{frame}_0{cooler}",
                (alike.Key.Half, alike.Key.Hoses, orientation),
                static (kit, bound) => SupplyModels.IntercoolerHose(kit, bound.Half, bound.Hoses, bound.orientation)
            );
    }

    /// <summary>
    /// Counts from first to FrameStages: first 2 gives 2 and 3, first 4 gives nothing, and anything
    /// higher throws, as the count turns negative.
    /// </summary>
    private static IEnumerable<string> Stages(string word, int first) =>
        Enumerable.Range(first, FrameStages + 1 - first).Select(stage => word + stage);

    /// <summary>Lists ask for hoses and piping by their bare names; they get the first model.</summary>
    private static PartModelSet Listed<TInfo>(PartModelSet kind)
        where TInfo : PartInfo =>
        kind with
        {
            // The first model keeps its aliases and gains the Source of every record of the type;
            // the others pass through unchanged. The set needs at least one model, or the index
            // fails, so empty records end here.
            Models =
            [
                kind.Models[0] with
                {
                    Aliases = [.. kind.Models[0].Aliases, .. records.OfType<TInfo>().Select(info => info.Source)],
                },
                .. kind.Models[1..],
            ],
        };
}
