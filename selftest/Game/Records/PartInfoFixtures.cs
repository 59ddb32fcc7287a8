/*
 * Fills the content records that describe parts, as opposed to the saved parts of a player's
 * truck. SerializationTests_PartInfo sets the mounts, and below it the fixtures split into an
 * engine level, which draws performance figures, and a body level, which sets the truck. The
 * fixtures for single parts add what their record declares, after calling the base. Category
 * records stand apart and build directly on SerializationTests_Info. Numbers are mostly drawn by
 * property name, so a renamed property shows up as an exception when the test runs.
 */
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The content records of parts. Each level fills the members that its record class declares.

public abstract class SerializationTests_PartInfo<T> : SerializationTests_PurchasableInfo<T>
    where T : PartInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // The two mounts are given different values. FillPlainMembers picks the first value that
        // isn't the default, so with equal defaults it would give both the same one and a mix-up
        // would go unnoticed.
        data.RequiredMount = MountPoint.Cockpit;
        data.ProvidedMount = MountPoint.Carburetor;
    }
}

public abstract class SerializationTests_EngineInfo<T> : SerializationTests_PartInfo<T>
    where T : EngineInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // Each name gets its own whole number from 1 to 1000. Draw also reaches setters that
        // aren't public, which a plain assignment here could not.
        Draw(
            data,
            "MaxTorque",
            "MaxTorqueRPM",
            "MaxPower",
            "MaxPowerRPM",
            "MaxRPM",
            "EngineFrictionFactor",
            "Grip",
            "UpgradeStage"
        );
    }
}

public abstract class SerializationTests_BodyInfo<T> : SerializationTests_PartInfo<T>
    where T : BodyInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // The only member this level adds. Performance figures aren't drawn for body parts, so a
        // body record that has one needs it in its own fixture.
        data.Truck = TruckType.VoziDorud;
    }
}

/// <summary>
/// The engine level sets all that needs choosing for these records, so they have no override.
/// </summary>
[TestFixture]
public sealed class SerializationTests_BatteryInfo : SerializationTests_EngineInfo<BatteryInfo>;

[TestFixture]
public sealed class SerializationTests_FuelTankInfo : SerializationTests_EngineInfo<FuelTankInfo>;

[TestFixture]
public sealed class SerializationTests_IntercoolerInfo : SerializationTests_EngineInfo<IntercoolerInfo>;

[TestFixture]
public sealed class SerializationTests_IntercoolerHoseInfo : SerializationTests_EngineInfo<IntercoolerHoseInfo>;

[TestFixture]
public sealed class SerializationTests_RadiatorInfo : SerializationTests_EngineInfo<RadiatorInfo>;

[TestFixture]
public sealed class SerializationTests_RadiatorHoseInfo : SerializationTests_EngineInfo<RadiatorHoseInfo>;

[TestFixture]
public sealed class SerializationTests_RockerInfo : SerializationTests_EngineInfo<RockerInfo>;

[TestFixture]
public sealed class SerializationTests_SumpInfo : SerializationTests_EngineInfo<SumpInfo>;

[TestFixture]
public sealed class SerializationTests_TurbochargerInfo : SerializationTests_EngineInfo<TurbochargerInfo>;

[TestFixture]
public sealed class SerializationTests_TurboPipingInfo : SerializationTests_EngineInfo<TurboPipingInfo>;

/// <summary>
/// These need only the mounts and the truck from the levels above.
/// </summary>
[TestFixture]
public sealed class SerializationTests_BullbarInfo : SerializationTests_BodyInfo<BullbarInfo>;

[TestFixture]
public sealed class SerializationTests_CabinInfo : SerializationTests_BodyInfo<CabinInfo>;

[TestFixture]
public sealed class SerializationTests_CanopyInfo : SerializationTests_BodyInfo<CanopyInfo>;

[TestFixture]
public sealed class SerializationTests_CockpitInfo : SerializationTests_BodyInfo<CockpitInfo>;

[TestFixture]
public sealed class SerializationTests_FrontArchInfo : SerializationTests_BodyInfo<FrontArchInfo>;

[TestFixture]
public sealed class SerializationTests_RearInfo : SerializationTests_BodyInfo<RearInfo>;

[TestFixture]
public sealed class SerializationTests_SeatInfo : SerializationTests_BodyInfo<SeatInfo>;

[TestFixture]
public sealed class SerializationTests_SteeringWheelInfo : SerializationTests_BodyInfo<SteeringWheelInfo>;

[TestFixture]
public sealed class SerializationTests_TrayDoorInfo : SerializationTests_BodyInfo<TrayDoorInfo>;

[TestFixture]
public sealed class SerializationTests_AxleInfo : SerializationTests_EngineInfo<AxleInfo>
{
    protected override void PopulateTestData(AxleInfo data)
    {
        base.PopulateTestData(data);
        // Drawn on top of the eight figures from the engine level.
        Draw(data, "DiffRatio", "Durability", "Width");
    }
}

[TestFixture]
public sealed class SerializationTests_BlockInfo : SerializationTests_EngineInfo<BlockInfo>
{
    protected override void PopulateTestData(BlockInfo data)
    {
        base.PopulateTestData(data);
        data.MountType = BlockMount.B;
        data.Cylinders = CylinderType.Six;
        // Three different texts, so that mixed-up prefabs fail the comparison. Left to
        // FillPlainMembers, texts that start as null would each become "x" and look alike.
        data.ExhaustSmokePrefab = "randomstringforsmoke";
        data.ExhaustPlumePrefab = "moresrtddfg";
        data.ExhaustFlamePrefab = "ndfseofkps";
    }
}

[TestFixture]
public sealed class SerializationTests_BlowerInfo : SerializationTests_EngineInfo<BlowerInfo>
{
    protected override void PopulateTestData(BlowerInfo data)
    {
        base.PopulateTestData(data);
        // Chosen to differ from a default of false. If a fresh record already had true in this
        // serialized switch, FillPlainMembers would turn it to false afterwards.
        data.RequiresCutOut = true;
    }
}

[TestFixture]
public sealed class SerializationTests_CarburetorInfo : SerializationTests_EngineInfo<CarburetorInfo>
{
    protected override void PopulateTestData(CarburetorInfo data)
    {
        base.PopulateTestData(data);
        data.CarburetorType = CarburetorType.Double;
    }
}

[TestFixture]
public sealed class SerializationTests_ExhaustInfo : SerializationTests_EngineInfo<ExhaustInfo>
{
    protected override void PopulateTestData(ExhaustInfo data)
    {
        base.PopulateTestData(data);
        data.HasAlternateMountPrefab = data.Blockable = true;
    }
}

[TestFixture]
public sealed class SerializationTests_GearboxInfo : SerializationTests_EngineInfo<GearboxInfo>
{
    protected override void PopulateTestData(GearboxInfo data)
    {
        base.PopulateTestData(data);
        // Draw handles single numbers, vectors and rotations but not collections, so the four
        // ratios are made here. With the upper bound left out, 1 and 1001 give the same range of 1
        // to 1000.
        data.GearRatios = [.. new float[4].FillWith(() => random.Next(1, 1001))];
    }
}

[TestFixture]
public sealed class SerializationTests_SuperchargerInfo : SerializationTests_EngineInfo<SuperchargerInfo>
{
    protected override void PopulateTestData(SuperchargerInfo data)
    {
        base.PopulateTestData(data);
        data.IsIntake = true;
    }
}

[TestFixture]
public sealed class SerializationTests_SuspensionInfo : SerializationTests_EngineInfo<SuspensionInfo>
{
    protected override void PopulateTestData(SuspensionInfo data)
    {
        base.PopulateTestData(data);
        // The values are drawn independently, so FrontMinStiffness may come out as 700 and
        // FrontMaxStiffness as 20. That doesn't matter for comparing copies, but such a record
        // shouldn't be used as sensible game content.
        Draw(
            data,
            "FrontMinStiffness",
            "FrontMaxStiffness",
            "FrontDefaultStiffness",
            "FrontStiffnessIncrement",
            "RearMinStiffness",
            "RearMaxStiffness",
            "RearDefaultStiffness",
            "RearStiffnessIncrement",
            "Durability"
        );
    }
}

[TestFixture]
public sealed class SerializationTests_TyreInfo : SerializationTests_EngineInfo<TyreInfo>
{
    protected override void PopulateTestData(TyreInfo data)
    {
        base.PopulateTestData(data);
        data.TreadTexture = "asgasdfgsdf";
        // Draw goes by the type of the value in a fresh record: a Vector3 takes three draws, a
        // Vector2 two and a number one. The same list can therefore hold properties of different
        // types.
        Draw(
            data,
            "MinPressure",
            "MaxPressure",
            "PressureIncrement",
            "DefaultPressure",
            "Diameter",
            "TireDampingFactor",
            "RearOffset",
            "FrontOffset",
            "OverTravelStopRate",
            "TireMaterial",
            "Ratio",
            "Displacement",
            "MinBounceRate",
            "MaxBounceRate",
            "MinReboundRate",
            "MaxReboundRate",
            "MinTireRate",
            "MaxTireRate",
            "WheelScale",
            "MaxBumpRate",
            "MinBumpRate"
        );
    }
}

[TestFixture]
public sealed class SerializationTests_WheelInfo : SerializationTests_EngineInfo<WheelInfo>
{
    protected override void PopulateTestData(WheelInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "Durability");
    }
}

[TestFixture]
public sealed class SerializationTests_ChassisInfo : SerializationTests_BodyInfo<ChassisInfo>
{
    protected override void PopulateTestData(ChassisInfo data)
    {
        base.PopulateTestData(data);
        // UpgradeStage is named here because a chassis is filled through the body level; only the
        // engine level draws it for its fixtures.
        Draw(
            data,
            "MinSuspensionDistance",
            "DefaultSuspensionDistance",
            "MaxSuspensionDistance",
            "SuspensionDistanceIncrement",
            "UpgradeStage"
        );
    }
}

[TestFixture]
public sealed class SerializationTests_FrontBumperInfo : SerializationTests_BodyInfo<FrontBumperInfo>
{
    protected override void PopulateTestData(FrontBumperInfo data)
    {
        base.PopulateTestData(data);
        data.Paintable = true;
    }
}

[TestFixture]
public sealed class SerializationTests_GearstickInfo : SerializationTests_BodyInfo<GearstickInfo>
{
    protected override void PopulateTestData(GearstickInfo data)
    {
        base.PopulateTestData(data);
        // Drawn here for the same reason as for the chassis: the body level doesn't do it.
        Draw(data, "UpgradeStage");
    }
}

[TestFixture]
public sealed class SerializationTests_GrillInfo : SerializationTests_BodyInfo<GrillInfo>
{
    protected override void PopulateTestData(GrillInfo data)
    {
        base.PopulateTestData(data);
        data.Paintable = true;
    }
}

[TestFixture]
public sealed class SerializationTests_HoodInfo : SerializationTests_BodyInfo<HoodInfo>
{
    protected override void PopulateTestData(HoodInfo data)
    {
        base.PopulateTestData(data);
        // Set by hand, although FillPlainMembers would also switch a serialized bool away from its
        // default.
        data.HasBlowerHole = true;
    }
}

[TestFixture]
public sealed class SerializationTests_RearBumperInfo : SerializationTests_BodyInfo<RearBumperInfo>
{
    protected override void PopulateTestData(RearBumperInfo data)
    {
        base.PopulateTestData(data);
        data.Paintable = true;
    }
}

public abstract class SerializationTests_PartCategoryInfo<T> : SerializationTests_Info<T>
    where T : PartCategoryInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // FillPlainMembers skips members of type Type, so this and the list below have to be set
        // here.
        data.FocusType = typeof(HoodData);
        // Three entries, with the FocusType among them. They are types of saved part records, not
        // of the info records tested above.
        data.Types = [typeof(HoodData), typeof(CabinData), typeof(RearData)];
    }
}

[TestFixture]
public sealed class SerializationTests_BodyPartCategoryInfo : SerializationTests_PartCategoryInfo<BodyPartCategoryInfo>;

[TestFixture]
public sealed class SerializationTests_EnginePartCategoryInfo
    : SerializationTests_PartCategoryInfo<EnginePartCategoryInfo>;

[TestFixture]
public sealed class SerializationTests_UnlistedPartCategoryInfo
    : SerializationTests_PartCategoryInfo<UnlistedPartCategoryInfo>;

/// <summary>
/// Doesn't share the part category level, so it sets no FocusType or Types.
/// </summary>
[TestFixture]
public sealed class SerializationTests_UpgradeCategoryInfo : SerializationTests_Info<UpgradeCategoryInfo>
{
    protected override void PopulateTestData(UpgradeCategoryInfo data)
    {
        base.PopulateTestData(data);
        data.Category = UpgradeCategoryType.Parts;
        // An arbitrary text: the checks only need it to differ from the default and to come back
        // unchanged.
        data.IconName = "ljabnsdfljblbqlwe";
    }
}
