using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

// The figures that menus show. Each category of engine parts adds the mean of its types, so two tyres count as one, and
// a missing one as 0.
public partial class Truck
{
    /// <summary>The truck's maximum power, in kilowatts.</summary>
    public float GetMaxPower(bool useWear) => SumOverCategories(Equipped, part => PowerOf(part, useWear));

    public float GetMaxPowerRPM() => SumOverCategories(Equipped, part => part.Info.MaxPowerRPM);

    /// <summary>The truck's maximum torque, in newton metres.</summary>
    public float GetMaxTorque() => SumOverCategories(Equipped, part => part.Info.MaxTorque);

    public float GetMaxTorqueRPM() => SumOverCategories(Equipped, part => part.Info.MaxTorqueRPM);

    public float GetMaxRPM() => SumOverCategories(Equipped, part => part.Info.MaxRPM);

    public float GetTotalGrip() => SumOverCategories(Equipped, part => part.Info.Grip);

    public void GetTruckStats(out float power, out float grip, out float wear)
    {
        power = GetMaxPower(useWear: true);
        grip = GetTotalGrip();
        wear = GetOverallWear();
    }

    /// <summary>The truck's figures once these parts are fitted and others have made way for them.</summary>
    public void PreviewTruckStats(
        KeyValuePair<Type, PartData?>[] replacementParts,
        out float power,
        out float grip,
        out float wear
    )
    {
        using (WithTemporaryParts(Changes()))
            GetTruckStats(out power, out grip, out wear);

        IEnumerable<KeyValuePair<Type, PartData?>> Changes()
        {
            foreach (var (type, part) in replacementParts)
            {
                if (part?.Info.Id == Equipped(type)?.Info.Id)
                    continue;
                PartData? fitted = part?.CloneAsPart(type);
                yield return new(type, fitted is null ? null : Owned(fitted) ?? fitted); // an owned spare keeps its own wear
            }
        }
    }

    /// <summary>
    /// The truck's power in kilowatts, once a part is fitted and others have made way for it. A part that can't be
    /// fitted yet changes nothing.
    /// </summary>
    public float GetPowerWith(PartData part)
    {
        if (GetCompatibilityRestrictionForPart(part) is not null)
            return GetMaxPower(useWear: true);
        PreviewTruckStats([new(part.GetType(), part)], out float power, out _, out _);
        return power;
    }

    /// <summary>
    /// The truck's figures as if other parts were in use, or none. Here parts that never wear count towards the mean
    /// wear too.
    /// </summary>
    public void GetTruckStatsWithParts(
        KeyValuePair<Type, PartData?>[] replacementParts,
        out float power,
        out float grip,
        out float wear,
        bool useWear
    )
    {
        power = SumOverCategories(PartFor, part => PowerOf(part, useWear));
        grip = SumOverCategories(PartFor, part => part.Info.Grip);
        wear = FOZ
            .Info.ByType<EnginePartCategoryInfo>()
            .Concat<PartCategoryInfo>(FOZ.Info.ByType<BodyPartCategoryInfo>())
            .SelectMany(TypesOf)
            .Select(PartFor)
            .OfType<PartData>()
            .Select(GetPartOverallWear)
            .Mean();

        PartData? PartFor(Type type) =>
            Array.FindIndex(replacementParts, pair => pair.Key == type) is var index and >= 0
                ? replacementParts[index].Value
                : Equipped(type);
    }

    /// <summary>The mean wear of the equipped parts that can wear, 0 to 1.</summary>
    public float GetOverallWear() => EquippedParts().Where(part => part is IWearable).Select(GetPartOverallWear).Mean();

    /// <summary>The wear of a part. For a body part it is the worse of its wear and its dents.</summary>
    public float GetPartOverallWear(PartData part)
    {
        if (part is not IWearable { Wear: var wear })
            return 0f;
        return part is BodyData && damage?[part.PartID] is { } replay ? MathF.Max(wear, replay.DamageAverage) : wear;
    }

    public float GetOverallBodyDamage() => ActiveReplays().Select(replay => replay.DamageAverage).Mean();

    /// <summary>Adds the wear from a drive to the equipped parts.</summary>
    public void ApplyWear(WearResults wear)
    {
        foreach (IWearable part in EquippedParts().OfType<IWearable>())
            wear.Apply(part);
    }

    private static float PowerOf(EngineData part, bool useWear) =>
        useWear ? part.GetCalculatedPowerOrDefault() : part.Info.MaxPower;

    private static IEnumerable<Type> TypesOf(PartCategoryInfo category) =>
        PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: false);

    private static float SumOverCategories(Func<Type, PartData?> partFor, Func<EngineData, float> figure) =>
        FOZ
            .Info.ByType<EnginePartCategoryInfo>()
            .Select(category =>
                TypesOf(category).Select(type => partFor(type) is EngineData part ? figure(part) : 0f).Mean()
            )
            .Total();
}
