/*
 * Fills the saved records of truck parts and of their paint for the round-trip checks. The
 * fixtures form levels: SerializationTests_PartData sets what all part records share,
 * SerializationTests_ColorablePartData adds colours per chanel, and a few classes add members of a
 * single part. Paint records have a level of their own. Each override of PopulateTestData calls
 * its base first, so the shared values are in place before the special ones. Classes without a
 * body only bind a record type to a level.
 */
using System.Linq;
using System.Numerics;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The saved records of parts and their paint.

public abstract class SerializationTests_PartData<T> : SerializationTests_DataInfo<T>
    where T : PartData, new()
{
    /// <summary>
    /// PartID and TruckID get different numbers, and so do the two modifiers (1.2 and 2.1), so a
    /// copy that mixed up either pair would fail the comparison.
    /// </summary>
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        data.BaseColor = Color.Black;
        // FillPlainMembers doesn't create nested records, so without this line Paint would stay as
        // it is in a fresh part.
        data.Paint = new GlossPaintData(Color.Red, Vector2.Zero);
        (data.PartID, data.TruckID) = (123456789, 987654321);
        (data.PriceModifier, data.ResaleModifier) = (1.2f, 2.1f);
        data.Wear = 0.56f;
        data.BindOnEquip = true;
    }
}

/// <summary>
/// For parts whose record implements IChanelColorable, which the type constraint demands. A part
/// without it belongs directly under SerializationTests_PartData.
/// </summary>
public abstract class SerializationTests_ColorablePartData<T> : SerializationTests_PartData<T>
    where T : PartData, IChanelColorable, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // Sets chanels 0 to 3 through SetColor, with the same colour and position for each.
        for (int chanel = 0; chanel < 4; chanel++)
            data.SetColor(chanel, Color.Blue, Vector2.One);
    }
}

/// <summary>
/// Nothing beyond the shared part members needs a chosen value here. A switch, number, enum or text
/// that such a record adds is filled by FillPlainMembers; any other kind of serialized member would
/// need an override.
/// </summary>
[TestFixture]
public sealed class SerializationTests_BatteryData : SerializationTests_PartData<BatteryData>;

[TestFixture]
public sealed class SerializationTests_BlockData : SerializationTests_PartData<BlockData>;

[TestFixture]
public sealed class SerializationTests_BlowerData : SerializationTests_PartData<BlowerData>;

[TestFixture]
public sealed class SerializationTests_BullbarData : SerializationTests_PartData<BullbarData>;

[TestFixture]
public sealed class SerializationTests_CabinData : SerializationTests_PartData<CabinData>;

[TestFixture]
public sealed class SerializationTests_CanopyData : SerializationTests_PartData<CanopyData>;

[TestFixture]
public sealed class SerializationTests_CarburetorData : SerializationTests_PartData<CarburetorData>;

[TestFixture]
public sealed class SerializationTests_CockpitData : SerializationTests_PartData<CockpitData>;

[TestFixture]
public sealed class SerializationTests_ExhaustData : SerializationTests_PartData<ExhaustData>;

[TestFixture]
public sealed class SerializationTests_FrontArchData : SerializationTests_PartData<FrontArchData>;

[TestFixture]
public sealed class SerializationTests_FrontBumperData : SerializationTests_PartData<FrontBumperData>;

[TestFixture]
public sealed class SerializationTests_FuelTankData : SerializationTests_PartData<FuelTankData>;

[TestFixture]
public sealed class SerializationTests_GearboxData : SerializationTests_PartData<GearboxData>;

[TestFixture]
public sealed class SerializationTests_GearstickData : SerializationTests_PartData<GearstickData>;

[TestFixture]
public sealed class SerializationTests_GrillData : SerializationTests_PartData<GrillData>;

[TestFixture]
public sealed class SerializationTests_HoodData : SerializationTests_PartData<HoodData>;

[TestFixture]
public sealed class SerializationTests_IntercoolerData : SerializationTests_PartData<IntercoolerData>;

[TestFixture]
public sealed class SerializationTests_IntercoolerHoseData : SerializationTests_PartData<IntercoolerHoseData>;

[TestFixture]
public sealed class SerializationTests_RadiatorData : SerializationTests_PartData<RadiatorData>;

[TestFixture]
public sealed class SerializationTests_RadiatorHoseData : SerializationTests_PartData<RadiatorHoseData>;

[TestFixture]
public sealed class SerializationTests_RearBumperData : SerializationTests_PartData<RearBumperData>;

[TestFixture]
public sealed class SerializationTests_RearData : SerializationTests_PartData<RearData>;

[TestFixture]
public sealed class SerializationTests_RockerData : SerializationTests_PartData<RockerData>;

[TestFixture]
public sealed class SerializationTests_SeatData : SerializationTests_PartData<SeatData>;

[TestFixture]
public sealed class SerializationTests_SteeringWheelData : SerializationTests_PartData<SteeringWheelData>;

[TestFixture]
public sealed class SerializationTests_SumpData : SerializationTests_PartData<SumpData>;

[TestFixture]
public sealed class SerializationTests_SuperchargerData : SerializationTests_PartData<SuperchargerData>;

[TestFixture]
public sealed class SerializationTests_TrayDoorData : SerializationTests_PartData<TrayDoorData>;

[TestFixture]
public sealed class SerializationTests_TurbochargerData : SerializationTests_PartData<TurbochargerData>;

[TestFixture]
public sealed class SerializationTests_TurboPipingData : SerializationTests_PartData<TurboPipingData>;

/// <summary>
/// The axles and wheels use the colourable level, so they also go through the four SetColor calls.
/// </summary>
[TestFixture]
public sealed class SerializationTests_AxleFrontData : SerializationTests_ColorablePartData<AxleFrontData>;

[TestFixture]
public sealed class SerializationTests_AxleRearData : SerializationTests_ColorablePartData<AxleRearData>;

[TestFixture]
public sealed class SerializationTests_WheelFrontData : SerializationTests_ColorablePartData<WheelFrontData>;

[TestFixture]
public sealed class SerializationTests_WheelRearData : SerializationTests_ColorablePartData<WheelRearData>;

[TestFixture]
public sealed class SerializationTests_ChassisData : SerializationTests_ColorablePartData<ChassisData>
{
    protected override void PopulateTestData(ChassisData data)
    {
        base.PopulateTestData(data);
        // Comes before the count of adjustables below, which is asserted with the chassis in this
        // orientation.
        data.SetChassisOrientation(ChassisType.Rear);
        data.FrontSuspensionDistance = data.RearSuspensionDistance = 1f;
        // A check on the record itself, not on its serialization. If the count isn't 3, the
        // exception leaves PopulateTestData and the clone and serializer checks don't run.
        data.GetAdjustables().Count().Should().Be(3, "the first chassis takes its engine at either end");
        // Link rods are coloured separately from the chassis, whose own four chanels the base call
        // has already set.
        for (int chanel = 0; chanel < 4; chanel++)
            data.SetLinkRodColor(chanel, Color.Blue);
    }
}

[TestFixture]
public sealed class SerializationTests_SuspensionFrontData : SerializationTests_PartData<SuspensionFrontData>
{
    protected override void PopulateTestData(SuspensionFrontData data)
    {
        base.PopulateTestData(data);
        // Set to a fixed value, so unlike a drawn one it is the same in each run. Should it ever
        // equal the default of a fresh record, CheckIsFilled or FillPlainMembers would come upon
        // it.
        data.SuspensionStiffness = 123f;
    }
}

[TestFixture]
public sealed class SerializationTests_SuspensionRearData : SerializationTests_PartData<SuspensionRearData>
{
    protected override void PopulateTestData(SuspensionRearData data)
    {
        base.PopulateTestData(data);
        data.SuspensionStiffness = 123f;
    }
}

/// <summary>
/// Tyres combine both ways of filling: colours per chanel from the base and a drawn pressure of
/// their own.
/// </summary>
[TestFixture]
public sealed class SerializationTests_TyreFrontData : SerializationTests_ColorablePartData<TyreFrontData>
{
    protected override void PopulateTestData(TyreFrontData data)
    {
        base.PopulateTestData(data);
        // Draws a whole number from 1 to 100, not up to 1000 as the shorter overload does. If a
        // fresh tyre had 30, a draw of 30 would be thrown away and repeated.
        Draw(data, 1, 100, "TyrePressure");
    }
}

[TestFixture]
public sealed class SerializationTests_TyreRearData : SerializationTests_ColorablePartData<TyreRearData>
{
    protected override void PopulateTestData(TyreRearData data)
    {
        base.PopulateTestData(data);
        // Same range as for the front tyre. The two record types are filled separately, so a
        // change to one fixture doesn't carry over to the other.
        Draw(data, 1, 100, "TyrePressure");
    }
}

public abstract class SerializationTests_PaintData<T> : SerializationTests_DatabaseIndexes<T>
    where T : PaintData, new()
{
    /// <summary>
    /// Starts from an empty paint; the other fixtures here leave this to their base classes.
    /// </summary>
    public override T GetTestData() => new();

    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        DrawModifiers(data);
        // Red here and blue for PearlColour, so that a copy which swapped the two colours would be
        // noticed.
        data.Colour = Color.Red;
        data.WheelPosition = Vector2.One;
        data.PearlColour = Color.Blue;
        data.PearlWheelPosition = Vector2.One;
    }
}

/// <summary>
/// The pearl members are declared by PaintData or above it, so all five kinds of paint have them
/// filled, not just the pearlescent one.
/// </summary>
[TestFixture]
public sealed class SerializationTests_DecalPaintData : SerializationTests_PaintData<DecalPaintData>;

[TestFixture]
public sealed class SerializationTests_EnginePaintData : SerializationTests_PaintData<EnginePaintData>;

[TestFixture]
public sealed class SerializationTests_GlossPaintData : SerializationTests_PaintData<GlossPaintData>;

[TestFixture]
public sealed class SerializationTests_MattePaintData : SerializationTests_PaintData<MattePaintData>;

[TestFixture]
public sealed class SerializationTests_PearlescentPaintData : SerializationTests_PaintData<PearlescentPaintData>;
