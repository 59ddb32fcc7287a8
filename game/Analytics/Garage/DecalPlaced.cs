/*
 * Records a placed decal with its look, sharing the colour format of the paint record.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class DecalPlaced : Analytic
{
    public DecalPlaced(DecalPlacement decal)
        : base("decal_placed")
    {
        Add("decalKey", decal.Info.Key);
        Add("colour", Paint.Describe(decal.Color));
        // Only text decals carry text; others report an empty string.
        Add("text", (decal as DecalTextPlacement)?.Text ?? "");
        Add("decalScale", decal.DecalScale);
        Add("decalGroup", decal.Info.Group);
        Add("paintType", decal.ProjectorColorMode.ToString());
    }
}
