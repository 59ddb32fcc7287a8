/*
 * Common base of the front and rear tyres, which stores the pressure that the player sets and
 * starts with a default colour. The adjustable reads and writes the pressure through ITarget, with
 * limits from the info. Subclasses supply its label and the wear that depends on the end of the
 * truck.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

public abstract class TyreData : PaintableEngineData, IWearable, AdjustableFloat.ITarget
{
    private static readonly Color defaultTyreColor = new(0f, 0.003921569f, 0f);
    private static readonly Vector2 defaultWheelPosition = new(340f, 235f);

    private TyrePressureAdjustable? pressureAdjustable;

    protected TyreData() { }

    protected TyreData(TyreInfo info)
        : base(info)
    {
        // Both steps need the info or the state that the base constructor sets up, so they come
        // after it.
        TyrePressure = info.DefaultPressure;
        SetAllColors(defaultTyreColor, defaultWheelPosition);
    }

    /// <summary>
    /// In pascals. Read it through <see cref="PressureAdjustable"/>, which keeps it in the tyre's range.
    /// </summary>
    [Saved]
    public float TyrePressure { get; set; }

    public new TyreInfo Info => (TyreInfo)base.Info;
    public TyrePressureAdjustable PressureAdjustable => pressureAdjustable ??= new(this, new(PressureKey));
    protected abstract string PressureKey { get; }

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    /// <summary>
    /// Wheel slip wears a tyre at five times the factor of top speed.
    /// </summary>
    float IWearable.TopSpeedWearFactor => 0.2f;
    float IWearable.WheelSlipWearFactor => 1f;

    public override IEnumerable<IAdjustable> GetAdjustables() => [PressureAdjustable];

    public override PartData Duplicate()
    {
        var copy = (TyreData)base.Duplicate();
        // Makes the copy build its own adjustable, since the cached one would go on changing the
        // original tyre's pressure.
        copy.pressureAdjustable = null;
        return copy;
    }

    public override void PostProcessClone(PartData originalData)
    {
        base.PostProcessClone(originalData);
        // Front and rear tyres can pass their pressure to one another, as the test is for the base
        // class.
        if (originalData is TyreData original)
            TyrePressure = original.TyrePressure;
    }

    /// <summary>
    /// A pressure taken over from another tyre may lie outside this one's range; it is limited
    /// here, while the stored value stays.
    /// </summary>
    float AdjustableFloat.ITarget.GetValue(AdjustableFloat adjustable) =>
        Math.Clamp(TyrePressure, Info.MinPressure, Info.MaxPressure);

    void AdjustableFloat.ITarget.SetValue(float value, AdjustableFloat adjustable) => TyrePressure = value;

    float AdjustableFloat.ITarget.GetDefault(AdjustableFloat adjustable) => Info.DefaultPressure;

    float AdjustableFloat.ITarget.GetMin(AdjustableFloat adjustable) => Info.MinPressure;

    float AdjustableFloat.ITarget.GetMax(AdjustableFloat adjustable) => Info.MaxPressure;

    float AdjustableFloat.ITarget.GetIncrement(AdjustableFloat adjustable) => Info.PressureIncrement;

    Type AdjustableFloat.ITarget.GetAffectedPartType(AdjustableFloat adjustable) => GetType();
}
