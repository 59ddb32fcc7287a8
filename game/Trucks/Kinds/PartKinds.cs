/*
 * Holds one table with a row for each class of part, and answers questions about kinds from it, so
 * that code elsewhere needs no list of its own. The table feeds a lookup by class, a list without
 * the base classes, and a second list sorted for new trucks. Find reads the lookup, Where filters
 * the list, and InFrontOf uses both: it finds the shown kind, then collects the kinds whose layer
 * is among those to hide. Static fields are initialised from top to bottom, so the vectors must
 * stay above the table, and the table above whatever is derived from it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using static FOZ.CameraPartFocusBounds;
using static FOZ.PartGroup;
using static FOZ.PartLayers;

namespace FOZ;

/// <summary>All kinds of parts. Vehicles are built in the order of the rows.</summary>
public static class PartKinds
{
    /// <summary>
    /// Factors that mirror a view direction, one component at a time. Multiplying by the first
    /// flips Z and by the second flips X, so their product is (-1, 1, -1) and turns a view (x, y,
    /// z) into (-x, y, -z), with the height kept. They have to be initialised before the table:
    /// read too early, they would still be zero and would wipe out each view multiplied by them,
    /// which then counts as having no best side.
    /// </summary>
    private static readonly Vector3 behind = new(1f, 1f, -1f),
        left = new(-1f, 1f, 1f),
        behindLeft = behind * left;

    /// <summary>
    /// Comes to 1 + 2 + 8 = 11. Unlike Hull, it leaves out Frame and adds Battery, so the chassis
    /// stays visible when the garage shows the suspension, while the body panels, bullbar, cockpit,
    /// steering wheel and battery are hidden.
    /// </summary>
    private const PartLayers underBody = Body | Cab | Battery;

    /// <summary>
    /// The order of the rows carries over to All and to the results of Where, so moving a row
    /// changes the order in which vehicles are built. Each class may have one row only, because a
    /// second would make the lookup below throw and leave the whole class unusable. A row without a
    /// Layer is never hidden by InFrontOf, and one without Behind hides nothing. No row lists its
    /// own Layer in Behind, or the garage would hide the very part that it wants to show.
    /// </summary>
    private static readonly PartKind[] rows =
    [
        new(typeof(ChassisData), Engine)
        {
            // This number is independent of the row's position: the chassis is the first row, but
            // comes seventh in OfNewTruck, after the axles, battery, block, blower and
            // carburettor. Moving a row therefore leaves the draws of seeded trucks alone, while
            // renumbering one shifts them. The numbers in the table run from 1 to 36 without a
            // gap, so a new kind would get 37.
            NewTruck = 7,
            StaysInPlace = true,
            HasOwnMesh = true,
            ReachesHood = true,
            Layer = Frame,
            Behind = Body,
            View = FROM_SIDE_ABOVE,
            Shapes =
            [
                typeof(CockpitData),
                typeof(GearstickData),
                typeof(ExhaustData),
                typeof(IntercoolerHoseData),
                typeof(RadiatorHoseData),
            ],
        },
        new(typeof(BlockData), Engine)
        {
            NewTruck = 4,
            IsBestOnPros = true,
            Behind = Hull | Battery | RoundTheBlock,
            View = FROM_ANGLE_ABOVE * behind,
            Shapes =
            [
                typeof(ExhaustData),
                typeof(RockerData),
                typeof(SuperchargerData),
                typeof(ChassisData),
                typeof(SumpData),
                typeof(TurboPipingData),
            ],
        },
        new(typeof(BatteryData), Engine)
        {
            NewTruck = 3,
            Layer = Battery,
            Behind = Frame,
        },
        new(typeof(SumpData), Engine) { NewTruck = 16, Behind = Frame },
        new(typeof(RockerData), Engine)
        {
            NewTruck = 13,
            IsBestOnPros = true,
            Behind = Hull | Battery | RoundTheBlock,
            View = FROM_DIAGONAL_ABOVE * behind,
        },
        new(typeof(CarburetorData), Engine)
        {
            NewTruck = 6,
            IsBound = true, // a smaller block may need this one again
            Behind = Hull | RoundTheBlock,
            View = FROM_DIAGONAL * behind,
            Shapes = [typeof(SuperchargerData), typeof(BlowerData)],
        },
        new(typeof(SuperchargerData), Engine)
        {
            MayBeMissing = true,
            HasOwnMesh = true,
            ReachesHood = true,
            Shapes = [typeof(IntercoolerData)],
            Behind = Hull | Battery | Intercooler | Cooling | FuelTank,
            View = FROM_ANGLE_ABOVE * behind,
        },
        new(typeof(TurbochargerData), Engine)
        {
            IsBestOnPros = true,
            MayBeMissing = true,
            ReachesHood = true,
            Layer = Turbo,
            Shapes = [typeof(TurboPipingData), typeof(IntercoolerData)],
            Behind = Hull | Battery | Intercooler | Cooling,
            View = FROM_DIAGONAL_ABOVE * behindLeft,
        },
        new(typeof(TurboPipingData), Engine)
        {
            NewTruck = 19,
            Layer = Turbo,
            Behind = Frame,
            View = FROM_SLIGHT_ANGLE * behindLeft,
        },
        new(typeof(IntercoolerHoseData), Engine)
        {
            NewTruck = 20,
            Layer = Intercooler,
            Behind = Frame,
        },
        new(typeof(IntercoolerData), Engine)
        {
            IsBestOnPros = true,
            MayBeMissing = true,
            Layer = Intercooler,
            Shapes = [typeof(IntercoolerHoseData)],
            Behind = Hull | Battery | Cooling | FuelTank,
            View = FROM_DIAGONAL_ABOVE * behind,
        },
        new(typeof(GearboxData), Engine)
        {
            NewTruck = 11,
            IsBestOnPros = true,
            Behind = Hull | Battery,
            View = FROM_DIAGONAL_ABOVE,
        },
        new(typeof(RadiatorData), Engine)
        {
            NewTruck = 12,
            IsBestOnPros = true,
            StaysInPlace = true,
            Layer = Radiator,
            Shapes = [typeof(RadiatorHoseData)],
            Behind = Hull | Battery | Intercooler | FuelTank,
            View = FROM_DIAGONAL,
        },
        new(typeof(FuelTankData), Engine)
        {
            NewTruck = 10,
            StaysInPlace = true,
            Layer = FuelTank,
            Behind = Hull | Battery,
            View = FROM_ANGLE_ABOVE * behind,
        },
        new(typeof(BlowerData), Engine)
        {
            NewTruck = 5,
            MayBeMissing = true,
            ReachesHood = true,
            Behind = Hull | Battery | Intercooler | Radiator,
            View = FROM_ANGLE_ABOVE * behind,
        },
        new(typeof(ExhaustData), Engine)
        {
            NewTruck = 9,
            ReachesHood = true,
            Layer = Exhaust,
            Behind = Hull | Intercooler,
            View = FROM_DIAGONAL_HIGH * behindLeft,
        },
        new(typeof(RadiatorHoseData), Engine)
        {
            NewTruck = 18,
            Layer = RadiatorHose,
            Behind = Frame,
        },
        new(typeof(CockpitData), Interior) { NewTruck = 8, Layer = Cab },
        new(typeof(SeatData), Interior)
        {
            NewTruck = 14,
            Behind = Body | Frame,
            View = FROM_SIDE_ABOVE * left,
        },
        new(typeof(BullbarData), Interior)
        {
            NewTruck = 27,
            MayBeMissing = true,
            IsChrome = true,
            Layer = Body,
            View = FROM_DIAGONAL,
        },
        new(typeof(GearstickData), Interior)
        {
            NewTruck = 17,
            Behind = Body | Frame,
            View = FROM_DIAGONAL_HIGH * behind,
        },
        new(typeof(SteeringWheelData), Interior) { NewTruck = 15, Layer = Cab },
        new(typeof(CabinData), Panel)
        {
            NewTruck = 28,
            Layer = Body,
            View = FROM_SIDE,
        },
        new(typeof(CanopyData), Panel)
        {
            NewTruck = 29,
            MayBeMissing = true,
            Layer = Body,
            View = FROM_DIAGONAL_ABOVE * behindLeft,
        },
        new(typeof(FrontArchData), Panel)
        {
            NewTruck = 30,
            Layer = Body,
            View = FROM_SIDE,
        },
        new(typeof(FrontBumperData), Panel)
        {
            NewTruck = 31,
            MayBeMissing = true,
            IsChrome = true,
            Layer = Body,
            View = FROM_DIAGONAL,
        },
        new(typeof(GrillData), Panel)
        {
            NewTruck = 32,
            IsChrome = true,
            Layer = Body,
            View = FROM_DIAGONAL,
        },
        new(typeof(HoodData), Panel)
        {
            NewTruck = 33,
            Layer = Body,
            View = FROM_DIAGONAL_ABOVE,
        },
        new(typeof(RearBumperData), Panel)
        {
            NewTruck = 34,
            MayBeMissing = true,
            IsChrome = true,
            Layer = Body,
            View = FROM_DIAGONAL * behindLeft,
        },
        new(typeof(RearData), Panel)
        {
            NewTruck = 35,
            Layer = Body,
            View = FROM_SIDE * behind,
        },
        new(typeof(TrayDoorData), Panel)
        {
            NewTruck = 36,
            Layer = Body,
            View = FROM_DIAGONAL * behindLeft,
        },
        // A base class's row stands for its whole group, which the garage's camera can show too.
        new(typeof(EngineData), Engine) { Behind = Frame, View = FROM_ANGLE_ABOVE },
        new(typeof(BodyData), Panel) { View = FROM_DIAGONAL },
        new(typeof(AxleData), RunningGear) { View = FROM_SLIGHT_ANGLE },
        new(typeof(SuspensionData), RunningGear) { Behind = underBody, View = FROM_ANGLE_ABOVE },
        new(typeof(WheelData), RunningGear) { View = FROM_PERPENDICULAR },
        new(typeof(TyreData), RunningGear) { View = FROM_PERPENDICULAR },
        new(typeof(AxleFrontData), RunningGear)
        {
            NewTruck = 1,
            IsBestOnPros = true,
            View = FROM_SLIGHT_ANGLE,
        },
        new(typeof(AxleRearData), RunningGear)
        {
            NewTruck = 2,
            IsBestOnPros = true,
            Front = typeof(AxleFrontData),
            View = FROM_SLIGHT_ANGLE * behind,
        },
        new(typeof(SuspensionFrontData), RunningGear)
        {
            NewTruck = 21,
            IsBestOnPros = true,
            Layer = Suspension,
            Behind = underBody,
            View = FROM_ANGLE_ABOVE,
        },
        new(typeof(SuspensionRearData), RunningGear)
        {
            NewTruck = 22,
            IsBestOnPros = true,
            Front = typeof(SuspensionFrontData),
            Layer = Suspension,
            Behind = underBody,
            View = FROM_ANGLE_ABOVE * behind,
        },
        new(typeof(WheelFrontData), RunningGear)
        {
            NewTruck = 25,
            IsBound = true,
            View = FROM_PERPENDICULAR,
        },
        new(typeof(WheelRearData), RunningGear)
        {
            NewTruck = 26,
            Front = typeof(WheelFrontData),
            IsBound = true,
            View = FROM_PERPENDICULAR * behind,
        },
        new(typeof(TyreFrontData), RunningGear) { NewTruck = 23, View = FROM_DIAGONAL },
        new(typeof(TyreRearData), RunningGear)
        {
            NewTruck = 24,
            Front = typeof(TyreFrontData),
            View = FROM_DIAGONAL * behind,
        },
    ];
    /// <summary>
    /// Includes the base classes, so that Find and InFrontOf also work for a whole group such as
    /// AxleData, which All and Where leave out. The match is on the exact class: a type without a
    /// row of its own isn't traced to its base class, so Find returns null for it and InFrontOf an
    /// empty array.
    /// </summary>
    private static readonly Dictionary<Type, PartKind> byType = rows.ToDictionary(kind => kind.Type);

    /// <summary>All kinds except the base classes.</summary>
    public static readonly PartKind[] All = [.. rows.Where(kind => !kind.Type.IsAbstract)];

    /// <summary>
    /// Drops the kinds numbered 0, which are the base classes, the supercharger, the turbocharger
    /// and the intercooler, and sorts the rest by number instead of by row. Each rear kind has a
    /// higher number than the front kind it matches, as with 1 and 2 for the axles or 23 and 24 for
    /// the tyres, so a loop over this array meets the front part first. Nothing here would report a
    /// number given twice: the sort is stable, so the two kinds would simply follow the order of
    /// their rows.
    /// </summary>
    public static readonly PartKind[] OfNewTruck =
    [
        .. All.Where(kind => kind.NewTruck > 0).OrderBy(kind => kind.NewTruck),
    ];

    /// <summary>The kind that a class stands for, or null if it is no part.</summary>
    public static PartKind? Find(Type type) => byType.GetValueOrDefault(type);

    /// <summary>The classes of the kinds that meet a condition, in the order of the rows.</summary>
    public static Type[] Where(Func<PartKind, bool> condition) => [.. All.Where(condition).Select(kind => kind.Type)];

    /// <summary>The kinds of part that the garage hides to show parts of a type.</summary>
    public static Type[] InFrontOf(Type type) =>
        Find(type) is { } shown ? Where(kind => (kind.Layer & shown.Behind) != 0) : [];
}
