/*
 * Holds the member lists and groups of types from which the tables of the old save formats are put
 * together. Finished lists are gathered in Records and can be registered as they are. Others, such
 * as Profile and Generator, are public so that a format can take members out with Without. The
 * methods further down append members to a beginning that the caller passes in. FieldList looks up
 * each member name when a list is built, so renaming a property of a record makes the set-up of
 * this class, or of the caller, fail with a MissingMemberException.
 */
using System;
using System.Numerics;
using JUXFramework;
using static FOZ.DatabaseUpgraders.LegacyComponents.ValueKind;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// What the flat and the keyed format have in common. These are the players' old saves: nothing here may ever change.
/// </summary>
internal static class SharedFields
{
    /// <summary>
    /// Parts that store nothing beyond the members common to all parts, so one list serves them
    /// all. Chassis, axles, wheels, tyres and suspensions store more and are kept apart.
    /// </summary>
    public static readonly Type[] PlainParts =
    [
        typeof(BatteryData),
        typeof(BlockData),
        typeof(BlowerData),
        typeof(BullbarData),
        typeof(CabinData),
        typeof(CanopyData),
        typeof(CarburetorData),
        typeof(CockpitData),
        typeof(ExhaustData),
        typeof(FrontArchData),
        typeof(FrontBumperData),
        typeof(FuelTankData),
        typeof(GearboxData),
        typeof(GearstickData),
        typeof(GrillData),
        typeof(HoodData),
        typeof(IntercoolerData),
        typeof(IntercoolerHoseData),
        typeof(RadiatorData),
        typeof(RadiatorHoseData),
        typeof(RearBumperData),
        typeof(RearData),
        typeof(RockerData),
        typeof(SeatData),
        typeof(SteeringWheelData),
        typeof(SumpData),
        typeof(SuperchargerData),
        typeof(TrayDoorData),
        typeof(TurbochargerData),
        typeof(TurboPipingData),
    ];
    /// <summary>
    /// Things with a price that add no members of their own to the purchasable list. Paints are
    /// purchasable too, but have colours to store.
    /// </summary>
    public static readonly Type[] Goods =
    [
        typeof(DecalData),
        typeof(DecalTextData),
        typeof(IAPCashData),
        typeof(IAPComboData),
        typeof(IAPCrateData),
        typeof(IAPRemoveAdData),
        typeof(IAPSubscriptionData),
        typeof(ToolUpgradeData),
    ];
    /// <summary>
    /// These share the list that PaintableEngine makes: a part with colours and wheel positions.
    /// </summary>
    public static readonly Type[] AxlesAndWheels =
    [
        typeof(AxleFrontData),
        typeof(AxleRearData),
        typeof(WheelFrontData),
        typeof(WheelRearData),
    ];
    /// <summary>
    /// Stored like axles and wheels, with the pressure behind.
    /// </summary>
    public static readonly Type[] Tyres = [typeof(TyreFrontData), typeof(TyreRearData)];
    /// <summary>
    /// Stored like a plain part, with the stiffness behind.
    /// </summary>
    public static readonly Type[] Suspensions = [typeof(SuspensionFrontData), typeof(SuspensionRearData)];
    /// <summary>
    /// All five hold the same two colours and positions, whichever finish they stand for.
    /// </summary>
    public static readonly Type[] Paints =
    [
        typeof(MattePaintData),
        typeof(DecalPaintData),
        typeof(GlossPaintData),
        typeof(PearlescentPaintData),
        typeof(EnginePaintData),
    ];

    /// <summary>
    /// A swatch is no row of its own: it has neither AutoId nor ProfileID, and is stored inside the
    /// parts that use it.
    /// </summary>
    private static readonly FieldList swatch = FieldList.Of<ColorSwatch>().With(Colours, "Colors");

    /// <summary>
    /// The two dropped values are still read, since in the flat format whatever follows would
    /// otherwise start at the wrong place. Their content is thrown away, and writing puts null and
    /// a seed of 0 there.
    /// </summary>
    private static readonly FieldList slot = FieldList
        .Of<TruckSlotData>()
        .With(Long, "TruckID")
        .Dropping(Record<TruckOffers>(), "Offers", written: null)
        .Dropping(SeedValue, "PartVariantSeed", written: new Seed(0));

    /// <summary>
    /// FlatRecords takes GenerateColors out again, so a flat generator ends with Tier.
    /// </summary>
    public static readonly FieldList Generator = FieldList
        .Of<TruckGeneratorData>()
        .With(SeedValue, "Seed")
        .With(Int, "MinPrice", "MaxPrice")
        .With(Flag, "MissingPanels")
        .With(Int, "Tier")
        .With(Flag, "GenerateColors");

    /// <summary>
    /// A slot throws its offers away, but a stored one has to be read through to reach what lies
    /// behind it, so this list is still needed.
    /// </summary>
    private static readonly FieldList offers = FieldList.Of<TruckOffers>().With(Ints, "Offers").With(Int, "OfferIndex");

    /// <summary>
    /// The flat format leaves out AutoId and begins with TruckID. The decals themselves are read by
    /// the lists for placements.
    /// </summary>
    public static readonly FieldList Decals = FieldList
        .Of<DecalCollectionData>()
        .With(Int, "AutoId")
        .With(Long, "TruckID")
        .With(RecordList<DecalPlacement>(), "Decals");

    /// <summary>
    /// With takes one kind at a time, so a kind returns wherever the stored order demands it:
    /// ProfileID and Cash are both Long, but Name lies between them and they can't be merged.
    /// FlatRecords leaves out HasRegisteredEmail, and before version 7 SubscriptionExpireDate as
    /// well. The latter stands in the middle, so in those saves BoxCashCounter directly follows
    /// LastMysteryBoxRefreshTime.
    /// </summary>
    public static readonly FieldList Profile = FieldList
        .Of<ProfileData>()
        .With(Int, "AutoId")
        .With(Long, "ProfileID")
        .With(Text, "Name")
        .With(Long, "Cash")
        .With(IntsByInt, "CrateCounts")
        .With(Flag, "RemoveAds", "StartedTutorial")
        .With(RecordList<IAPData>(), "ProcessedIAPs")
        .With(RecordList<DecalData>(), "OwnedDecals")
        .With(
            Date,
            "LastLoginTime",
            "CurrentLoginTime",
            "LastTruckRefreshTime",
            "LastItemRefreshTime",
            "LastOfferRefreshTime",
            "LastMysteryBoxRefreshTime",
            "SubscriptionExpireDate"
        )
        .With(
            Int,
            "BoxCashCounter",
            "BoxDecalCounter",
            "BoxPartCounter",
            "CurrentStoreTruckLevel",
            "CurrentStoreMinTruckPriceTarget",
            "CurrentStoreMaxTruckPriceTarget"
        )
        .With(SeedValue, "TutorialTruckSeed")
        .With(RecordArray<TruckGeneratorData>(), "CurrentStoreTruckGeneratorData")
        .With(Floats, "CurrentStoreTruckPersistenceChances")
        .With(Long, "CurrentCareerID")
        .With(Record<GarageData>(), "Garage")
        .With(RecordList<ToolUpgradeData>(), "OwnedGarageUpgrades")
        .With(RecordList<LevelUnlockPassData>(), "LevelUnlockPasses")
        .With(RecordArray<TruckSlotData>(typeof(TruckSlotData)), "TruckSlots")
        .With(Int, "SelectedTruckIndex")
        .With(Choice<VehicleCameraMode>(), "CameraMode")
        .With(
            Int,
            "LastPanelIndex",
            "LastPartIndex",
            "LastUpgradeCategoryIndex",
            "LastDecalIndex",
            "LastAdjustmentIndex",
            "LastLevelIndex",
            "LastEventTypeIndex",
            "LastCareerIndex",
            "LastPaintableIndex"
        )
        .With(IntsByText, "LastDecalFolderIndex")
        .With(Int, "DifficultyLevel")
        .With(Flag, "HasRegisteredEmail");

    /// <summary>
    /// The entries have a list of their own, made by Score from a beginning that the format
    /// chooses.
    /// </summary>
    private static readonly FieldList highScores = RowOfProfile<HighscoreData>()
        .With(Long, "HighScoresID")
        .With(RecordList<HighScore>(), "HighScores");

    /// <summary>
    /// TotalPlayTime is kept apart from the first Float members because the counters are stored
    /// between them. Sorting the members by kind would break the order.
    /// </summary>
    private static readonly FieldList statistics = RowOfProfile<StatisticsData>()
        .With(Float, "TimeInMud", "TimeInWater", "TotalDistanceTravelled", "TotalAirDistance")
        .With(
            Int,
            "CaravansSmashed",
            "TotalRepairExpenditure",
            "CratesOpened",
            "TrucksSold",
            "TrucksPurchased",
            "DragsWon",
            "TotalDragsCompleted",
            "TimesRepaired",
            "TimesAccelerated",
            "TimesBraked",
            "TimesReset",
            "TotalCashSpent",
            "DecalsApplied",
            "WheelsLost"
        )
        .With(Float, "TotalPlayTime")
        .With(Int, "TotalPlaySessions")
        .With(RecordList<PlaySession>(typeof(PlaySession)), "PlaySessions");

    /// <summary>
    /// One entry of PlaySessions above. It carries no ProfileID, as it lies within the statistics
    /// of its profile.
    /// </summary>
    private static readonly FieldList session = FieldList
        .Of<PlaySession>()
        .With(Date, "LoginTime")
        .With(Float, "SessionLength");
    /// <summary>
    /// One entry of Splats, which MudDamage appends to the damage list.
    /// </summary>
    private static readonly FieldList splat = FieldList
        .Of<SplatReplay>()
        .With(Point3, "Position")
        .With(Float, "Size", "Power");
    /// <summary>
    /// The volumes and the mute flag follow the two numbers that RowOfProfile puts first.
    /// </summary>
    private static readonly FieldList audio = RowOfProfile<AudioSettingsData>()
        .With(Float, "MusicVolume", "SfxVolume")
        .With(Flag, "Mute");

    /// <summary>
    /// ControlType is stored as a plain Int, unlike the settings that use Choice, so the kind must
    /// not be exchanged for a Choice.
    /// </summary>
    private static readonly FieldList controls = RowOfProfile<ControlsSettingsData>()
        .With(Int, "ControlType")
        .With(Float, "SteeringSensitivity", "MenuSensitivity")
        .With(Flag, "Vibrate")
        .With(Text, "SteeringWheelProfile")
        .With(Flag, "InvertYAxis");

    /// <summary>
    /// Adds nothing to AutoId and ProfileID, but the type still needs a list, so that these two are
    /// read and written.
    /// </summary>
    private static readonly FieldList developer = RowOfProfile<DeveloperSettingsData>();

    /// <summary>
    /// The units and the language use Choice, which is given the enum type of each member; IsTouch
    /// and DoesCloudSave are the flags at either end.
    /// </summary>
    private static readonly FieldList general = RowOfProfile<GeneralSettingsData>()
        .With(Flag, "IsTouch")
        .With(Choice<SystemLanguage>(), "Language")
        .With(Choice<DistanceUnitSystem>(), "DistanceUnits")
        .With(Choice<PowerUnitSystem>(), "PowerUnits")
        .With(Choice<PressureUnitSystem>(), "PressureUnits")
        .With(Choice<UnitSettingsState>(), "SettingsState")
        .With(Flag, "DoesCloudSave");

    /// <summary>The first members of the quality settings, after which the two formats differ.</summary>
    public static readonly FieldList QualityStart = RowOfProfile<QualitySettingsData>()
        .With(Choice<QualityPreset>(), "QualityPreset")
        .With(ScreenSize, "ScreenResolution")
        .With(Float, "RenderScale")
        .With(Int, "TargetRefreshRate")
        .With(Choice<TextureResolution>(), "TextureResolution")
        .With(Flag, "DisplayDriver")
        .With(Float, "DrawDistance")
        .With(Choice<FogQuality>(), "FogQuality");

    /// <summary>The records that are the same in both formats.</summary>
    public static readonly (FieldList Fields, Type[] Types)[] Records =
    [
        (swatch, [typeof(ColorSwatch)]),
        (slot, [typeof(TruckSlotData)]),
        (offers, [typeof(TruckOffers)]),
        (highScores, [typeof(HighscoreData)]),
        (statistics, [typeof(StatisticsData)]),
        (session, [typeof(PlaySession)]),
        (splat, [typeof(SplatReplay)]),
        (audio, [typeof(AudioSettingsData)]),
        (controls, [typeof(ControlsSettingsData)]),
        (developer, [typeof(DeveloperSettingsData)]),
        (general, [typeof(GeneralSettingsData)]),
    ];

    // These lists go on from a beginning that differs between the formats.
    public static FieldList Purchasable(FieldList start) =>
        start.Then<PurchasableData>().With(Float, "PriceModifier", "ResaleModifier");

    /// <summary>
    /// FlatRecords passes the part list, so the stiffness follows BindOnEquip.
    /// </summary>
    public static FieldList Suspension(FieldList start) =>
        start.Then<SuspensionData>().With(Float, "SuspensionStiffness");

    /// <summary>
    /// Serves axles and wheels directly and is also the beginning of the tyres, so a member added
    /// here would shift the tyre pressure too.
    /// </summary>
    public static FieldList PaintableEngine(FieldList start) =>
        start.Then<PaintableEngineData>().With(Record<ColorSwatch>(), "Colors").With(Points2, "WheelPositions");

    /// <summary>
    /// Expects the result of PaintableEngine as its start, not the bare part list; otherwise
    /// colours and wheel positions would be missing before the pressure.
    /// </summary>
    public static FieldList Tyre(FieldList start) => start.Then<TyreData>().With(Float, "TyrePressure");

    /// <summary>
    /// Each colour is followed by its own position, which is why the kinds alternate instead of
    /// being grouped.
    /// </summary>
    public static FieldList Paint(FieldList start) =>
        start
            .Then<PaintData>()
            .With(Colour, "Colour")
            .With(Point2, "WheelPosition")
            .With(Colour, "PearlColour")
            .With(Point2, "PearlWheelPosition");

    /// <summary>
    /// The equipped parts are a map from types to numbers, not the part records themselves.
    /// </summary>
    public static FieldList Truck(FieldList start) =>
        start.Then<TruckData>().With(Long, "ProfileID", "TruckID").With(Text, "TruckName").With(IntsByType, "Equipped");

    /// <summary>
    /// The method comes last, and FlatRecords removes it for saves before version 7.
    /// </summary>
    public static FieldList Pass(FieldList start) =>
        start.Then<LevelUnlockPassData>().With(Choice<LevelUnlockPassData.UnlockMethod>(), "Method");

    /// <summary>
    /// FlatRecords starts this from the bare content reference, so a flat score has no AutoId
    /// before Wins.
    /// </summary>
    public static FieldList Score(FieldList start) =>
        start.Then<HighScore>().With(Int, "Wins", "Losses").With(Float, "Score").With(Int, "Rank");

    /// <summary>
    /// The start has to be the complete damage list, as the splats come behind DamageAverage.
    /// </summary>
    public static FieldList MudDamage(FieldList start) =>
        start.Then<MudDamageReplayData>().With(RecordList<SplatReplay>(typeof(SplatReplay)), "Splats");

    /// <summary>
    /// The text follows the complete placement, so both kinds of decal share everything before it.
    /// </summary>
    public static FieldList TextPlacement(FieldList start) => start.Then<DecalTextPlacement>().With(Text, "Text");

    /// <summary>
    /// PaintMarkerLocation has two coordinates in the record but three in the save. A marker at (3,
    /// 4) is written as (3, 4, 0), and reading drops the third. Storing it as Point2 would shift
    /// NormalizedCameraDistance and all that follows in a flat save.
    /// </summary>
    public static FieldList Placement(FieldList start) =>
        start
            .Then<DecalPlacement>()
            .With(Rotation, "LocalProjectorRotation")
            .With(Float, "DecalScale")
            .With(Flag, "IsFlipped", "IsMirrored")
            .With(Colour, "Color")
            .With(Choice<DecalProjectorColorMode>(), "ProjectorColorMode")
            .With(Float, "DecalBrightness", "DecalOutline")
            .With(Point3, "LocalCameraPosition")
            .With(Rotation, "LocalCameraRotation")
            .With(Point2, "ProjectorMoveOffset")
            .With<DecalPlacement>(
                Point3,
                "PaintMarkerLocation",
                decal => new Vector3(decal.PaintMarkerLocation, 0f),
                (decal, point) => decal.PaintMarkerLocation = ((Vector3)point!).AsVector2()
            )
            .With(Float, "NormalizedCameraDistance")
            .With(Int, "Layer")
            .With(Flag, "IsOrthographic")
            .With(Float, "LocalRotation");

    /// <summary>
    /// The common beginning of records that belong to a profile: AutoId first, then ProfileID. T
    /// becomes the owner of the list, so members added later are looked up on that type.
    /// </summary>
    private static FieldList RowOfProfile<T>() => FieldList.Of<T>().With(Int, "AutoId").With(Long, "ProfileID");
}
