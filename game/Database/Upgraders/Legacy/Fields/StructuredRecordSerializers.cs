/*
 * Ties the keyed record types of old saves to the member lists by which they are read and written.
 * Short lists such as data and purchasable are extended into longer ones, and the records table
 * pairs lists with the types that share them. The two RegisterTypes overloads hand that table to a
 * reader or a writer, which calls back when it meets such a type. Reading goes through
 * CreateAndDeserialize, which makes an object and lets the list fill it. MayEndBefore separately
 * decides whether a record that stops early is still acceptable.
 */
using System;
using static FOZ.DatabaseUpgraders.LegacyComponents.ValueKind;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>What the keyed records of save versions 8 to 11 hold.</summary>
public static class StructuredRecordSerializers
{
    /// <summary>
    /// InfoId is a key that differs in case from the property InfoID, so its accessors are spelled
    /// out. Unboxing to int can rely on a value, since a missing or null entry reads as 0 and not
    /// as null; InfoType, in contrast, may be null.
    /// </summary>
    private static readonly FieldList data = FieldList
        .Of<DataInfo>()
        .With(Int, "AutoId")
        .With<DataInfo>(
            TypeName,
            "InfoType",
            record => record.InfoType,
            (record, type) => record.InfoType = (Type?)type
        )
        .With<DataInfo>(Int, "InfoId", record => record.InfoID, (record, id) => record.InfoID = (int)id!);

    /// <summary>
    /// Static fields are initialised from top to bottom, so data must stay above the lists built on
    /// it; moved below them, it would still be null here.
    /// </summary>
    private static readonly FieldList purchasable = SharedFields.Purchasable(data);
    private static readonly FieldList placement = SharedFields.Placement(data);

    /// <summary>
    /// A member added here also reaches the chassis list and the engine, tyre and suspension lists
    /// that the table makes from part.
    /// </summary>
    private static readonly FieldList part = purchasable
        .Then<PartData>()
        .With(Long, "TruckID", "PartID")
        .With(Float, "Wear")
        .With(Record<PaintData>(), "Paint")
        .With(Colour, "BaseColor")
        .With(Flag, "BindOnEquip");

    private static readonly FieldList chassis = part.Then<ChassisData>()
        .With(Record<ColorSwatch>(), "Colors", "LinkRodColors")
        .With(Points2, "WheelPositions")
        .With(Float, "FrontSuspensionDistance", "RearSuspensionDistance")
        .With(Choice<ChassisType>(), "ChassisOrientation");

    private static readonly FieldList career = data.Then<CareerData>()
        .With(Long, "ProfileID", "CareerID")
        .With(Int, "CurrentEventIndex")
        .With(SeedValue, "CompetitorSeed")
        .With(Int, "CompetitorCount")
        .With(IntsByLong, "Scores")
        .With(Long, "PlayerTruckID")
        .With(Int, "TotalEarnedCash");

    /// <summary>
    /// Names in one With call share one kind. A new setting belongs at the end, where MayEndBefore
    /// lets older records stop short of it.
    /// </summary>
    private static readonly FieldList quality = SharedFields
        .QualityStart.With(
            Flag,
            "PostProcessingAmbientOcclusion",
            "PostProcessingScreenSpaceReflection",
            "PostProcessingEyeAdaption",
            "PostProcessingBloom",
            "PostProcessingMotionBlur",
            "PostProcessingDepthOfField",
            "PostProcessingColorGrading"
        )
        .With(Choice<EffectsQuality>(), "EffectsQuality")
        .With(Choice<ShadowsType>(), "ShadowType")
        .With(Choice<ShadowsQuality>(), "ShadowQuality")
        .With(Choice<Antialiasing>(), "AntiAliasing")
        .With(Flag, "RealtimeReflectionProbes", "FullScreen")
        .With(Int, "TruckLOD")
        .With(Choice<TreeDensity>(), "TreeDensity")
        .With(Choice<GrassDensity>(), "GrassDensity")
        .With(Choice<TerrainQuality>(), "TerrainQuality")
        .With(Choice<ShaderQuality>(), "ShaderQuality")
        .With(Int, "DecalResolution", "TruckResolution", "MaxDecalCount")
        .With(Text, "RemoteConfigVersion");

    /// <summary>
    /// Starts afresh instead of extending data, so AutoId is listed again and there is no InfoType
    /// or InfoId.
    /// </summary>
    private static readonly FieldList damage = FieldList
        .Of<DamageReplayData>()
        .With(Int, "AutoId")
        .With(Long, "PartID", "PanelID")
        .With(RecordList<ReplayCollision>(), "Collisions")
        .With(Flags, "PiecesAttached")
        .With(Float, "MudPercentage", "DamageAverage");

    /// <summary>
    /// These are the elements of Collisions above. Each is read through its own stored type, so
    /// ReplayCollision needs a row in the table as well.
    /// </summary>
    private static readonly FieldList collision = FieldList
        .Of<ReplayCollision>()
        .With(Point3, "Position")
        .With(Float, "DeformRadiusModifier")
        .With(Point3, "RelativeVelocity")
        .With(Float, "Power")
        .With(Int, "Layer");

    private static readonly FieldList gallery = FieldList
        .Of<ScreenshotCollectionData>()
        .With(Int, "AutoId")
        .With(Long, "ProfileID")
        .With(Int, "TotalShotCount")
        .With(RecordList<RecordedScreenshot>(), "Screenshots")
        .With(Ints, "Favourites");

    private static readonly FieldList photo = FieldList
        .Of<RecordedScreenshot>()
        .With(Text, "Path")
        .With(Flag, "IsMissingIcon", "IsMissingTexture")
        .With(Int, "Width", "Height", "Id");

    /// <summary>
    /// Must stay below the other lists, because a list declared further down would be captured as
    /// null. The reader keeps one function per type, so if a type occurs twice the later row wins,
    /// even over those spread in from SharedFields.Records.
    /// </summary>
    private static readonly (FieldList Fields, Type[] Types)[] records =
    [
        .. SharedFields.Records,
        (data, [typeof(GarageData), typeof(UpgradeCategoryData)]),
        (SharedFields.Truck(purchasable).With(SeedValue, "Seed"), [typeof(TruckData)]),
        (SharedFields.Generator, [typeof(TruckGeneratorData)]),
        (SharedFields.Decals, [typeof(DecalCollectionData)]),
        (SharedFields.Profile, [typeof(ProfileData)]),
        (SharedFields.Pass(purchasable), [typeof(LevelUnlockPassData)]),
        (SharedFields.Score(data), [typeof(HighScore)]),
        (purchasable, SharedFields.Goods),
        (part, SharedFields.PlainParts),
        (SharedFields.PaintableEngine(part), SharedFields.AxlesAndWheels),
        (SharedFields.Tyre(SharedFields.PaintableEngine(part)), SharedFields.Tyres),
        (SharedFields.Suspension(part), SharedFields.Suspensions),
        (SharedFields.Paint(purchasable), SharedFields.Paints),
        (chassis, [typeof(ChassisData)]),
        (placement, [typeof(DecalPlacement)]),
        (SharedFields.TextPlacement(placement), [typeof(DecalTextPlacement)]),
        (career, [typeof(CareerData)]),
        (quality, [typeof(QualitySettingsData)]),
        (damage, [typeof(DamageReplayData)]),
        (SharedFields.MudDamage(damage), [typeof(MudDamageReplayData)]),
        (collision, [typeof(ReplayCollision)]),
        (gallery, [typeof(ScreenshotCollectionData)]),
        (photo, [typeof(RecordedScreenshot)]),
    ];

    public static void RegisterTypes(StructuredBytesReader reader)
    {
        // Both the resolver and the types must be in place before the first read, because a stored
        // name is resolved to a type first and that type is then looked up among the registered
        // ones.
        reader.TypeResolver = LegacyTypeResolver.ResolveType;
        foreach (var (fields, types) in records)
        foreach (Type type in types)
            reader.RegisterType(type, source => CreateAndDeserialize(type, fields, source));
    }

    public static void RegisterTypes(StructuredBytesWriter writer)
    {
        // Uses the same table as the reader, so a change to a list affects both directions at
        // once.
        foreach (var (fields, types) in records)
        foreach (Type type in types)
            writer.RegisterType(type, (target, record) => fields.Write(record, target));
    }

    /// <summary>
    /// Whether a record may end before a member. Members were only ever added at the end, so a record may be older than
    /// its last ones. But it has always had what the player owns: without that, it was cut short.
    /// </summary>
    /// <param name="path">The path of the first member that is missing.</param>
    internal static bool MayEndBefore(object record, string path)
    {
        // Cuts off "Data" and one separator, 4 + 1 = 5 characters, so a nine-character path to
        // Seed leaves "Seed". A path shorter than five characters throws.
        string member = path[(BlockLayout.RecordKey.Length + 1)..];
        // For a profile the position in the shared list decides, for a truck only two names do.
        // Statistics, screenshot collections and the settings may stop at any member; a type that
        // matches no arm counts as cut short.
        return record switch
        {
            ProfileData => SharedFields.Profile.IsAfter("TruckSlots", member),
            TruckData => member is "Equipped" or "Seed",
            StatisticsData or ScreenshotCollectionData => true,
            AudioSettingsData
            or ControlsSettingsData
            or DeveloperSettingsData
            or GeneralSettingsData
            or QualitySettingsData => true,
            _ => false,
        };
    }

    private static object CreateAndDeserialize(Type type, FieldList fields, StructuredBytesReader reader)
    {
        // Makes the type that was registered, not the one that was stored. As GetReader falls back
        // to base types, a stored subclass without its own row would come out as its base class.
        // The type needs a parameterless constructor, which may be private.
        object record = Activator.CreateInstance(type, nonPublic: true)!;
        fields.Read(record, reader);
        return record;
    }
}
