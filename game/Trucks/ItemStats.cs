using System;
using System.Linq;

namespace FOZ;

/// <summary>
/// The upper ends of the garage's stat bars: what a truck would have with the best part of every category. Content must
/// be loaded first.
/// </summary>
public static class ItemStats
{
    public static readonly float maxTraction,
        maxPower;

    // Not field initialisers, which may run at any time before the first read.
    static ItemStats() => (maxTraction, maxPower) = (SumOfBest(info => info.Grip), SumOfBest(info => info.MaxPower));

    private static float SumOfBest(Func<EngineInfo, float> figure) =>
        Info.ByType<EnginePartCategoryInfo>()
            .Select(category =>
                PartData
                    .PartTypesFromCategory(category, includeAbstract: false, ordered: false)
                    .SelectMany(type => Info.ByType(Info.TypeFromData(type)))
                    .OfType<EngineInfo>()
                    .Select(figure)
                    .Append(0f)
                    .Max()
            )
            .Total();
}
