/*
 * Describes, for each kind of record in a flat save, which values follow each other, and hands
 * these lists to a BytesReader or BytesWriter through Register. The same list reads and writes, so
 * both directions agree on the order. No keys are stored: a value moved, added or left out shifts
 * everything behind it. Most lists grow from a shared beginning, either here or in SharedFields.
 * Static fields are set from top to bottom, so a list has to stand below the ones it is built
 * from.
 */
using System;
using JUXFramework;
using static FOZ.DatabaseUpgraders.LegacyComponents.ValueKind;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// What the records of save versions 5 to 7 hold. They are objects of <see cref="BytesWriter"/>: a type, and then bare
/// values whose order a reader has to know.
/// </summary>
internal static class FlatRecords
{
    // Stored as it is, whether or not the content record still exists.
    private static readonly ValueKind infoReference = TypeName with
    {
        ReadFlat = reader => reader.ReadInfo() ?? (0, null),
        WriteFlat = (writer, reference) => writer.WriteInfo(((int, Type?))reference!),
    };

    /// <summary>
    /// Holds nothing but the id and type of the content record. Decal placements and high scores
    /// begin with this, so they have no AutoId, unlike the lists that grow from data.
    /// </summary>
    private static readonly FieldList reference = WithInfo(FieldList.Of<DataInfo>());
    /// <summary>
    /// The AutoId comes before the id and type, because WithInfo appends to the list it is given.
    /// </summary>
    private static readonly FieldList data = WithInfo(FieldList.Of<DataInfo>().With(Int, "AutoId"));
    /// <summary>
    /// This order reaches far: parts, trucks, paints, passes and the chassis all begin with it.
    /// </summary>
    private static readonly FieldList purchasable = SharedFields.Purchasable(data);
    private static readonly FieldList placement = SharedFields.Placement(reference);
    private static readonly FieldList pass = SharedFields.Pass(purchasable);
    /// <summary>
    /// Without compares keys only and raises no error when none matches, so a misspelt key would
    /// leave the member in the list.
    /// </summary>
    private static readonly FieldList profile = SharedFields.Profile.Without("HasRegisteredEmail");

    /// <summary>
    /// A part is stored as AutoId, id and type, the two price modifiers, and then these members.
    /// Then moves the lookup of member names to PartData, while the earlier fields keep their
    /// accessors.
    /// </summary>
    private static readonly FieldList part = purchasable
        .Then<PartData>()
        .With(Long, "TruckID", "PartID")
        .With(Float, "Wear")
        .With(Record<PaintData>(), "Paint")
        .With(Flag, "BindOnEquip");

    /// <summary>
    /// The orientation is set through SetChassisOrientation instead of the property, and comes
    /// last, when the other members have been filled in.
    /// </summary>
    private static readonly FieldList chassis = part.Then<ChassisData>()
        .With(Record<ColorSwatch>(), "Colors")
        .With(Points2, "WheelPositions")
        .With(Record<ColorSwatch>(), "LinkRodColors")
        .With(Float, "FrontSuspensionDistance", "RearSuspensionDistance")
        .With<ChassisData>(
            Choice<ChassisType>(),
            "ChassisOrientation",
            frame => frame.ChassisOrientation,
            (frame, orientation) => frame.SetChassisOrientation((ChassisType)orientation!)
        );

    /// <summary>
    /// Goes on from data rather than purchasable, so a career has an AutoId and a content reference
    /// but no price modifiers.
    /// </summary>
    private static readonly FieldList career = data.Then<CareerData>()
        .With(Long, "ProfileID", "CareerID")
        .With(Int, "CurrentEventIndex")
        .With(IntsByLong, "Scores")
        .With(SeedValue, "CompetitorSeed")
        .With(Int, "CompetitorCount")
        .With(Long, "PlayerTruckID")
        .With(Int, "TotalEarnedCash");

    /// <summary>
    /// QualityStart already belongs to QualitySettingsData and brings AutoId and ProfileID along,
    /// so no Then is needed here.
    /// </summary>
    private static readonly FieldList quality = SharedFields
        .QualityStart.With(
            Flag,
            "PostProcessingAmbientOcclusion",
            "PostProcessingBloom",
            "PostProcessingEyeAdaption",
            "PostProcessingScreenSpaceReflection",
            "PostProcessingMotionBlur",
            "PostProcessingDepthOfField",
            "PostProcessingColorGrading"
        )
        .With(Choice<EffectsQuality>(), "EffectsQuality")
        .With(Choice<ShadowsType>(), "ShadowType")
        .With(Choice<ShadowsQuality>(), "ShadowQuality")
        .With(Choice<Antialiasing>(), "AntiAliasing")
        .With(Flag, "RealtimeReflectionProbes", "FullScreen")
        .With(Int, "MaxDecalCount", "DecalResolution", "TruckResolution", "TruckLOD")
        .With(Choice<TreeDensity>(), "TreeDensity")
        .With(Choice<TerrainQuality>(), "TerrainQuality")
        .With(Choice<ShaderQuality>(), "ShaderQuality");

    /// <summary>
    /// Mud damage is this whole list with the splats behind it, so a change here alters both kinds
    /// of record.
    /// </summary>
    private static readonly FieldList damage = FieldList
        .Of<DamageReplayData>()
        .With(Int, "AutoId")
        .With(Long, "PartID", "PanelID")
        .With(Flags, "PiecesAttached")
        .With(RecordList<ReplayCollision>(typeof(ReplayCollision)), "Collisions")
        .With(Float, "DamageAverage");

    private static readonly FieldList collision = FieldList
        .Of<ReplayCollision>()
        .With(Int, "Layer")
        .With(Point3, "Position")
        .With(Float, "DeformRadiusModifier")
        .With(Point3, "RelativeVelocity")
        .With(Float, "Power");

    /// <summary>
    /// Favourites are numbers in this format, whereas Screenshots keeps the names of photos.
    /// </summary>
    private static readonly FieldList gallery = FieldList
        .Of<ScreenshotCollectionData>()
        .With(Int, "AutoId", "TotalShotCount")
        .With(Ints, "Favourites")
        .With(RecordList<RecordedScreenshot>(), "Screenshots");

    private static readonly FieldList photo = FieldList
        .Of<RecordedScreenshot>()
        .With(Int, "Id")
        .With(Text, "Path")
        .With(Int, "Width", "Height");

    /// <summary>
    /// Pairs each list with the types stored that way. Several types can share a list, but each has
    /// to be named, since the registration goes by these types. The table stands below the lists
    /// because it takes their values when it is set.
    /// </summary>
    private static readonly (FieldList Fields, Type[] Types)[] records =
    [
        .. SharedFields.Records,
        (data, [typeof(GarageData)]),
        (SharedFields.Truck(purchasable), [typeof(TruckData)]),
        (SharedFields.Generator.Without("GenerateColors"), [typeof(TruckGeneratorData)]),
        (SharedFields.Decals.Without("AutoId"), [typeof(DecalCollectionData)]),
        (profile, [typeof(ProfileData)]),
        (pass, [typeof(LevelUnlockPassData)]),
        (SharedFields.Score(reference), [typeof(HighScore)]),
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

    /// <summary>
    /// Both members came with version 7. For version 6, ListsOf yields ProfileData twice, and the
    /// shorter list, registered last, is the one that counts; for version 7 it yields records
    /// alone.
    /// </summary>
    private static readonly (FieldList Fields, Type[] Types)[] beforeVersion7 =
    [
        (profile.Without("SubscriptionExpireDate"), [typeof(ProfileData)]),
        (pass.Without("Method"), [typeof(LevelUnlockPassData)]),
    ];

    /// <param name="version">The save version of the records that are read.</param>
    public static void Register(BytesReader reader, int version)
    {
        // Type names in the save are turned into types by LegacyTypeResolver, so it has to be
        // attached before the first record is read. The writer gets no counterpart.
        reader.TypeResolver += LegacyTypeResolver.ResolveType;
        foreach (var (fields, types) in ListsOf(version))
            reader.RegisterType<object>(fields.Read, types);
    }

    /// <param name="version">The save version of the records that are written.</param>
    public static void Register(BytesWriter writer, int version)
    {
        // The version has to be the one the result will be read as, because the bytes themselves
        // don't show which members were left out.
        foreach (var (fields, types) in ListsOf(version))
            writer.RegisterType<object>(fields.Write, types);
    }

    // A later list takes the place of an earlier one.
    private static (FieldList Fields, Type[] Types)[] ListsOf(int version) =>
        version < 7 ? [.. records, .. beforeVersion7] : records;

    /// <summary>
    /// Treats the two members as one value. A reference stored as absent comes back as (0, null)
    /// and replaces both, unlike ReadInfo&lt;T&gt;, which lets the record keep its own. An id
    /// without a type is not written, so 7 without a type returns as 0.
    /// </summary>
    private static FieldList WithInfo(FieldList start) =>
        start.With<DataInfo>(
            infoReference,
            "Info",
            record => (record.InfoID, record.InfoType),
            (record, stored) => (record.InfoID, record.InfoType) = ((int, Type?))stored!
        );
}
