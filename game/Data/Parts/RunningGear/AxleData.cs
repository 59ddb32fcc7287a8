/*
 * Common base of the front and rear axles, which adds steering wear and a durability that falls
 * with wear.
 */
using System;

namespace FOZ;

public abstract class AxleData : PaintableEngineData, IWearable
{
    /// <summary>The share of its durability that even a worn part keeps.</summary>
    public const float WEAR_DURABILITY_FLOOR = 0.333f;

    protected AxleData() { }

    protected AxleData(AxleInfo info)
        : base(info) { }

    public new AxleInfo Info => (AxleInfo)base.Info;
    /// <summary>
    /// With a Durability of 100, a Wear of 0.25 leaves 75, and a Wear of 0.9 leaves 33.3.
    /// </summary>
    public float CurrentDurability => Info.Durability * Math.Clamp(1f - Wear, WEAR_DURABILITY_FLOOR, 1f);

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.SteeringWearFactor => 1f;
}
