using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Rules of the garage and the store, and the classes of parts by their use. Content must be there before the first
/// call.
/// </summary>
public static class GarageConstants
{
    /// <summary>Air-freight boxes a player can hold: the base and as many more with each level of the garage.</summary>
    public const int BaseMysteryBoxes = 5,
        BoxesPerLevel = 2;

    public const float MaxRepairDiscount = 0.8f;

    /// <summary>The largest share by which an offer for a truck is below the best one.</summary>
    public const float OfferPriceVariance = 0.3f;

    /// <summary>What a used truck may lack.</summary>
    public static readonly Type[] MissingParts = PartKinds.Where(kind => kind.MayBeMissing);

    public static readonly Type[] ChromeParts = PartKinds.Where(kind => kind.IsChrome);

    /// <summary>Includes the abstract classes that stand for front and rear.</summary>
    public static readonly Type[] AllEngineParts = PartsOf<EnginePartCategoryInfo>();
    public static readonly Type[] EquipableEngineParts = WithoutAbstract(AllEngineParts);
    public static readonly Type[] AllBodyParts = PartsOf<BodyPartCategoryInfo>();
    public static readonly Type[] EquipableBodyParts = WithoutAbstract(AllBodyParts);
    public static readonly Type[] AllParts = PartsOf<PartCategoryInfo>();
    public static readonly Type[] AllEquipableParts = WithoutAbstract(AllParts);

    /// <summary>Colours that parts come in, and where each lies on the colour wheel.</summary>
    public static readonly (Color Color, Vector2 WheelPosition)[] DefaultPartColors =
    [
        (new(0f, 0.004f, 0f), new(369.9f, 260.2f)),
        (new(0.329f, 0.325f, 0.329f), new(272.3f, 328.2f)),
        (new(0.518f, 0.008f, 0.082f), new(-283.6f, 325.9f)),
        (new(0.341f, 0.008f, 0.051f), new(-29.4f, 178.5f)),
        (new(0.937f, 0.357f, 0.137f), new(-392.5f, -70.9f)),
        (new(0.976f, 0.573f, 0.169f), new(-369.8f, -136.7f)),
        (new(0.988f, 0.906f, 0.235f), new(-301.7f, -286.4f)),
        (new(0.129f, 0.31f, 0.169f), new(-90.7f, -159.4f)),
        (new(0.008f, 0.525f, 0.808f), new(192.9f, -352.1f)),
        (new(0.02f, 0.133f, 0.259f), new(236f, -352.1f)),
        (new(0.298f, 0.165f, 0.537f), new(413f, -55.1f)),
        (new(0.129f, 0.165f, 0.376f), new(410.7f, -125.4f)),
        (new(0.494f, 0.49f, 0.494f), new(222.4f, 339.5f)),
    ];

    private static Type[] PartsOf<T>()
        where T : PartCategoryInfo =>
        Info.ByAssignableType<T>()
            .SelectMany(category => PartData.PartTypesFromCategory(category, includeAbstract: true, ordered: true))
            .ToArray();

    private static Type[] WithoutAbstract(Type[] types) => types.Where(type => !type.IsAbstract).ToArray();
}
