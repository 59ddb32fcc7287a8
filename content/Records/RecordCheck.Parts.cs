/*
 * Checks the part records: first their figures and upgrade stages, then the particular parts that
 * other code counts on, and last whether each truck can be put together from them. Parts leads
 * through these steps, and Assemble does the last one truck at a time. Broken rules go into the
 * shared problems list, mostly through Need, so one broken rule doesn't hide the next. Wherever
 * the first part counts, it is the first by Order and then by Id, as the constructor sorts them,
 * not by its place in a table.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

// New and generated trucks take the first part of each kind that fits, so the first of each matters more than the
// others.
internal sealed partial class RecordCheck
{
    /// <summary>
    /// Stages count from 0, so these stand for five stages of most parts and three of the chassis.
    /// </summary>
    private const int HighestStage = 4,
        HighestFrameStage = 2;
    private const int StartingTruckPrice = 14500; // a dearer truck is made cheaper for new players, but not by more than nine tenths

    /// <summary>
    /// Carries just what CompatibleWith asks of a truck, so parts can be tried on a truck that
    /// exists only as a record.
    /// </summary>
    private sealed record Fit(TruckType TruckType, Compatibility Compatibility, CylinderType Cylinders) : ITruckFit;

    private void Parts()
    {
        Figures();
        Stages();
        Need(
            Of<BlockInfo>().Any(block => block.Cylinders == CylinderType.Six)
                && Of<BlockInfo>().Any(block => block.Cylinders == CylinderType.Eight),
            "Better generated trucks need a block with six and one with eight cylinders."
        );
        foreach (
            MountPoint place in (MountPoint[])
                [MountPoint.TurbochargerA, MountPoint.TurbochargerB, MountPoint.TurbochargerC]
        )
        {
            // The exhaust must need this place and nothing else, hence the plain comparison. The
            // turbocharger below may provide other places too, so there the flag is tested.
            Need(
                Of<ExhaustInfo>().Any(exhaust => exhaust.RequiredMount == place),
                $"There must be an exhaust whose only required mount is {place}."
            );
            Need(
                Of<TurbochargerInfo>().Any(turbo => turbo.ProvidedMount.HasMountFlag(place)),
                $"There must be a turbocharger that provides {place}."
            );
        }
        // The form isn't in the exhaust's record, only beside it in the table, so this reads the
        // table itself instead of the records under check.
        foreach (var (exhaust, form) in new Exhausts().Rows)
        {
            // A new form that rises through the hood must be added here, and the ids of its
            // exhausts to PartNames.
            bool rises =
                form
                is ExhaustForm.Zoomies
                    or ExhaustForm.WideZoomies
                    or ExhaustForm.TurboHorn
                    or ExhaustForm.TurboChimney;
            // Fails in both directions: a rising exhaust that PartNames doesn't list, and a listed
            // one that doesn't rise.
            Need(
                rises == PartNames.Rises(exhaust),
                $"{Name(exhaust)} needs {(rises ? "a" : "no")} hole in the hood, so its id must {(rises ? "" : "not ")}be in PartNames.risingExhaustIds."
            );
        }
        Need(
            Of<BlowerInfo>().Any(blower => blower.RequiredMount != MountPoint.Carburetor),
            "Trucks with a turbocharger need a blower that isn't mounted on the carburettor."
        );

        // The indexes count from 0, so 1 is the second radiator and 7 the eighth. The length is
        // tested first, or a short table would throw instead of giving the message. A new radiator
        // that sorts before these shifts them both.
        RadiatorInfo[] radiators = [.. Of<RadiatorInfo>()];
        Need(
            radiators.Length > 7 && radiators[1].UpgradeStage == 1 && radiators[7].UpgradeStage > 1,
            "The tutorial buys the second radiator and shows the eighth as locked, so they must be of stage 1 and of a later stage."
        );

        // Min throws when there is no tyre at all. With the cheapest at 400, the 36-inch tyres 1
        // and 2 satisfy the rule, while tyre 5 has the same diameter but costs 1100 and wouldn't.
        int cheapest = Of<TyreInfo>().Min(tyre => tyre.BasePrice);
        Need(
            Of<TyreInfo>().Any(tyre => tyre.BasePrice == cheapest && tyre.Diameter == 36),
            "New players start with 36-inch tyres, so one of the cheapest tyres must have this diameter."
        );
        // IsDefined refuses values without a name in the enum. StandardChassisTrucks has one and
        // would pass, so it is excluded by itself.
        foreach (BodyInfo panel in Of<BodyInfo>())
            Need(
                Enum.IsDefined(panel.Truck) && panel.Truck != TruckType.StandardChassisTrucks,
                $"{Name(panel)} must be made for one body. For several, add a record for each."
            );

        // Each type listed here must derive from BodyInfo, or the cast below throws. Canopies and
        // front bumpers aren't listed, so a body may do without them.
        Type[] panels =
        [
            typeof(CabinInfo),
            typeof(HoodInfo),
            typeof(FrontArchInfo),
            typeof(GrillInfo),
            typeof(RearBumperInfo),
            typeof(TrayDoorInfo),
            typeof(RearInfo),
        ];
        foreach (TruckType body in (TruckType[])[TruckType.Truck04, TruckType.Truck05, TruckType.Truck06])
        {
            Need(
                Of<TruckInfo>().Any(truck => truck.Truck == body),
                $"New players choose between three bodies, one of them {body}, so a truck must have it."
            );
            foreach (Type kind in panels)
                Need(
                    records[kind].Any(panel => ((BodyInfo)panel).Truck == body),
                    $"A {body} needs a {kind.Name} of its own."
                );
        }
        foreach (TruckInfo truck in Of<TruckInfo>())
            Assemble(truck);
    }

    private void Figures()
    {
        foreach (TyreInfo tyre in Of<TyreInfo>())
            Need(
                IsRange(tyre.MinPressure, tyre.DefaultPressure, tyre.MaxPressure, tyre.PressureIncrement),
                $"{Name(tyre)} needs a MinPressure below its MaxPressure, a DefaultPressure between them, and a PressureIncrement above 0."
            );
        foreach (SuspensionInfo suspension in Of<SuspensionInfo>())
        {
            Need(
                IsRange(
                    suspension.FrontMinStiffness,
                    suspension.FrontDefaultStiffness,
                    suspension.FrontMaxStiffness,
                    suspension.FrontStiffnessIncrement
                )
                    && IsRange(
                        suspension.RearMinStiffness,
                        suspension.RearDefaultStiffness,
                        suspension.RearMaxStiffness,
                        suspension.RearStiffnessIncrement
                    ),
                $"{Name(suspension)} needs a minimum stiffness below the maximum, a default between them, and an increment above 0, both front and rear."
            );
        }
        foreach (ChassisInfo chassis in Of<ChassisInfo>())
        {
            Need(
                IsRange(
                    chassis.MinSuspensionDistance,
                    chassis.DefaultSuspensionDistance,
                    chassis.MaxSuspensionDistance,
                    chassis.SuspensionDistanceIncrement
                ),
                $"{Name(chassis)} needs a MinSuspensionDistance below its MaxSuspensionDistance, a default between them, and an increment above 0."
            );
        }
        foreach (GearboxInfo gearbox in Of<GearboxInfo>())
            Need(gearbox.GearRatios.Contains(0f), $"{Name(gearbox)} needs a neutral: a ratio of 0.");

        // The default may equal either end, but the ends must differ. A tyre with 55000, 110000,
        // 170000 and a step of 5000 passes; whether the steps land exactly on the maximum isn't
        // checked.
        static bool IsRange(float min, float start, float max, float step) =>
            min < max && start >= min && start <= max && step > 0f;
    }

    private void Stages()
    {
        // Only the first type that a category names is checked, so Types must not be empty.
        foreach (
            Type kind in Of<EnginePartCategoryInfo>().Select(category => Info.DeclaredInfoType(category.Types[0])!)
        )
        {
            // Several parts of one stage count once. Stages 0, 1, 1, 3, 4 become 0, 1, 3, 4, which
            // differs from the wanted 0 to 4 and is reported. A kind without stageable parts gives
            // an empty array and passes.
            int[] stages =
            [
                .. records[kind].OfType<IStageableUpgrade>().Select(part => part.UpgradeStage).Distinct().Order(),
            ];
            int highest = kind == typeof(ChassisInfo) ? HighestFrameStage : HighestStage;
            Need(
                stages.Length == 0 || stages.SequenceEqual(Enumerable.Range(0, highest + 1)),
                $"{kind.Name} has parts of the stages {string.Join(", ", stages)} but needs some of each stage from 0 to {highest}: "
                    + "the shop unlocks one stage after the other."
            );
        }
    }

    /// <summary>Puts together the parts that a truck is sold with, and checks that all of them fit.</summary>
    private void Assemble(TruckInfo truck)
    {
        var fit = new Fit(truck.Truck, truck.Compatibility, CylinderType.None);
        var parts = new List<PartInfo>();
        foreach (var kind in records.Where(group => group.Key.IsSubclassOf(typeof(PartInfo))))
        {
            // A new part with a lower Order or Id can take this place and so change what trucks
            // are sold with.
            PartInfo? first = kind.Cast<PartInfo>().FirstOrDefault(part => part.CompatibleWith(fit));
            // A null doesn't match this pattern, so a truck that no supercharger, turbocharger or
            // intercooler fits is still reported below.
            if (first is SuperchargerInfo or TurbochargerInfo or IntercoolerInfo)
                continue; // no truck begins with these
            // A truck may lack a body panel, but not a chassis or any other kind of part.
            if (first is not null)
                parts.Add(first);
            else
                Need(
                    kind.Key.IsSubclassOf(typeof(BodyInfo)) && kind.Key != typeof(ChassisInfo),
                    $"{Name(truck)} needs a {kind.Key.Name} that fits it."
                );
        }

        // Binds only Pro trucks, while the next rule binds only the others.
        Need(
            !truck.ProTruck
                || Of<ChassisInfo>()
                    .Any(chassis =>
                        chassis.Compatibility.FastCheckFlag(Compatibility.FrontMount) && chassis.CompatibleWith(fit)
                    ),
            $"{Name(truck)} needs a chassis that fits it and takes the engine in front."
        );
        Need(
            truck.ProTruck
                || Of<ChassisInfo>().Any(chassis => chassis.UpgradeStage == 0 && chassis.CompatibleWith(fit)),
            $"{Name(truck)} needs a chassis of stage 0 that fits it."
        );
        foreach (PartInfo part in parts)
        {
            // Looks only at the parts chosen above. A blower mounted elsewhere, which Parts
            // demands for trucks with a turbocharger, must therefore sort after one that needs
            // only the carburettor.
            string? fault = part switch
            {
                BlockInfo { Cylinders: not CylinderType.Four } => "must have four cylinders",
                CarburetorInfo { CarburetorType: not CarburetorType.Single } => "must be a single carburettor",
                ExhaustInfo { RequiredMount: not MountPoint.EngineBlock } =>
                    "must require only the engine block as a mount",
                BlowerInfo { RequiredMount: not MountPoint.Carburetor } =>
                    "must require only the carburettor as a mount",
                _ => null,
            };
            Need(fault is null, $"{Name(part)} {fault}, since {Name(truck)} is sold with the first that fits.");
        }

        // Panels may only hang on the body. Whatever is left when no more parts find a place hangs in the air.
        foreach (var group in (IEnumerable<PartInfo>[])[parts, parts.OfType<BodyInfo>()])
        {
            // Mounts the parts in rounds. Each round takes those whose required mount is met by
            // what earlier rounds provided, so an exhaust waits until something has provided the
            // engine block. Every round removes at least one part, so the loop ends; parts that
            // wait for each other remain and are reported.
            var left = group.ToList();
            var mounted = MountPoint.None;
            while (left.FindAll(part => part.RequiredMount.CompatibleWith(mounted, false)) is { Count: > 0 } ready)
            {
                ready.ForEach(part => mounted |= part.ProvidedMount);
                left.RemoveAll(ready.Contains);
            }
            foreach (PartInfo part in left)
                problems.Add(
                    $"{Name(part)} can't be mounted on {Name(truck)}: none of its parts provides {part.RequiredMount}."
                );
        }

        // The limit is 5 times 14500, so 72499 passes and 72500 doesn't. Pro trucks may cost any
        // amount.
        int price = truck.BasePrice + parts.Sum(part => part.BasePrice);
        Need(
            truck.ProTruck || price < StartingTruckPrice * 5,
            $"{Name(truck)} costs {price} with its parts. A first truck must cost less than {StartingTruckPrice * 5}."
        );
    }
}
