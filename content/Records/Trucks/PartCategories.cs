/*
 * Sorts the types of part data into categories of three classes: engine, body and unlisted. Each
 * class has its own helper, which fills in the types that belong to a category and the one to
 * focus on. Only Engine takes several types, for parts that come as front and rear; Body and
 * Unlisted take just one.
 */
using System;
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// The categories in which the upgrade screens list the kinds of parts, in this order. Code asks for the keys.
/// </summary>
internal sealed class PartCategories : IRecordTable
{
    /// <summary>
    /// Ids start at 1 again in each class, so "block", "cabin" and "battery" all have id 1. The
    /// order of the rows is the order on the screen. An engine row needs at least one type, since
    /// its focus is the first: "axle" holds AxleFrontData and AxleRearData and focuses on
    /// AxleFrontData. With none, reading the first would throw.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            Engine(1, "block", typeof(BlockData)),
            Engine(2, "carburetor", typeof(CarburetorData)),
            Engine(3, "blower", typeof(BlowerData)),
            Engine(4, "supercharger", typeof(SuperchargerData)),
            Engine(5, "turbocharger", typeof(TurbochargerData)),
            Engine(6, "intercooler", typeof(IntercoolerData)),
            Engine(7, "radiator", typeof(RadiatorData)),
            Engine(8, "rocker", typeof(RockerData)),
            Engine(9, "exhaust", typeof(ExhaustData)),
            Engine(10, "gearbox", typeof(GearboxData)),
            Engine(11, "gearstick", typeof(GearstickData)),
            Engine(12, "fueltank", typeof(FuelTankData)),
            Engine(13, "chassis", typeof(ChassisData)),
            Engine(14, "axle", typeof(AxleFrontData), typeof(AxleRearData)),
            Engine(15, "suspension", typeof(SuspensionFrontData), typeof(SuspensionRearData)),
            Engine(16, "wheel", typeof(WheelFrontData), typeof(WheelRearData)),
            Engine(17, "tyre", typeof(TyreFrontData), typeof(TyreRearData)),
            Engine(18, "seat", typeof(SeatData)),
            Engine(19, "bullbar", typeof(BullbarData)),
            Body(1, "cabin", typeof(CabinData)),
            Body(2, "hood", typeof(HoodData)),
            Body(3, "frontarch", typeof(FrontArchData)),
            Body(4, "grill", typeof(GrillData)),
            Body(5, "frontbumper", typeof(FrontBumperData)),
            Body(6, "rear", typeof(RearData)),
            Body(7, "traydoor", typeof(TrayDoorData)),
            Body(8, "rearbumper", typeof(RearBumperData)),
            Body(9, "canopy", typeof(CanopyData)),
            Unlisted(1, "battery", typeof(BatteryData)),
            Unlisted(2, "cockpit", typeof(CockpitData)),
            Unlisted(3, "steeringwheel", typeof(SteeringWheelData)),
            Unlisted(4, "sump", typeof(SumpData)),
            Unlisted(5, "radiatorhose", typeof(RadiatorHoseData)),
            Unlisted(6, "intercoolerhose", typeof(IntercoolerHoseData)),
            Unlisted(7, "turbopiping", typeof(TurboPipingData)),
        ];

    /// <param name="types">The kinds of parts, front before rear. The camera looks at the first.</param>
    private static EnginePartCategoryInfo Engine(int id, string key, params Type[] types) =>
        new()
        {
            Id = id,
            Key = key,
            Types = types,
            FocusType = types[0],
        };

    /// <summary>
    /// The one type is both the whole list and the focus, so a body part with a front and a rear
    /// has a category for each, as the bumpers do.
    /// </summary>
    private static BodyPartCategoryInfo Body(int id, string key, Type type) =>
        new()
        {
            Id = id,
            Key = key,
            Types = [type],
            FocusType = type,
        };

    /// <summary>
    /// Filled in like a body category; only the class of the record sets these apart.
    /// </summary>
    private static UnlistedPartCategoryInfo Unlisted(int id, string key, Type type) =>
        new()
        {
            Id = id,
            Key = key,
            Types = [type],
            FocusType = type,
        };
}
