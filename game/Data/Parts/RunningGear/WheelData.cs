/*
 * Holds what front and rear wheels share: a default colour, wear exposed through IWearable, and a
 * durability that falls as wear rises.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

public abstract class WheelData : PaintableEngineData, IWearable
{
    /// <summary>The share of its durability that even a worn part keeps.</summary>
    public const float WEAR_DURABILITY_FLOOR = 0.333f;

    private static readonly Color defaultWheelColor = new(0.2f, 0.196f, 0.2f);
    private static readonly Vector2 defaultWheelPosition = new(338.1f, 289.6f);

    protected WheelData() { }

    protected WheelData(WheelInfo info)
        : base(info) => SetAllColors(defaultWheelColor, defaultWheelPosition);

    public new WheelInfo Info => (WheelInfo)base.Info;
    /// <summary>
    /// With a Durability of 100, a Wear of 0.4 gives 60, while a Wear of 0.9 is held at the floor
    /// and gives 33.3.
    /// </summary>
    public float CurrentDurability => Info.Durability * Math.Clamp(1f - Wear, WEAR_DURABILITY_FLOOR, 1f);

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.WheelSlipWearFactor => 1f;
}
