/*
 * Common base of the front and rear suspensions, which stores the stiffness that the player sets.
 * Subclasses pick the default, limits, step and label for their end of the truck, and this class
 * serves them to the adjustable through ITarget. Durability falls with wear down to a floor.
 */
using System;
using System.Collections.Generic;
using JUXFramework.Serialization;

namespace FOZ;

public abstract class SuspensionData : EngineData, IWearable, AdjustableFloat.ITarget
{
    /// <summary>The share of its durability that even a worn part keeps.</summary>
    public const float WEAR_DURABILITY_FLOOR = 0.333f;

    private SuspensionStiffnessAdjustable? stiffnessAdjustable;

    protected SuspensionData() { }

    /// <param name="defaultStiffness">The default stiffness for the part's end of the truck.</param>
    protected SuspensionData(SuspensionInfo info, float defaultStiffness)
        : base(info) => SuspensionStiffness = defaultStiffness;

    /// <summary>In pascals. Read it through <see cref="StiffnessAdjustable"/>, which keeps it in the range.</summary>
    [Saved]
    public float SuspensionStiffness { get; set; }

    public new SuspensionInfo Info => (SuspensionInfo)base.Info;
    /// <summary>
    /// With a Durability of 200, a Wear of 0.5 leaves 100, and a Wear of 1 still leaves 66.6.
    /// </summary>
    public float CurrentDurability => Info.Durability * Math.Clamp(1f - Wear, WEAR_DURABILITY_FLOOR, 1f);
    /// <summary>
    /// Created on first use and then kept, so callers get the same object until the part is
    /// duplicated.
    /// </summary>
    public SuspensionStiffnessAdjustable StiffnessAdjustable =>
        stiffnessAdjustable ??= new(this, new(StiffnessDisplayKey));

    protected abstract float DefaultStiffness { get; }
    protected abstract float MinStiffness { get; }
    protected abstract float MaxStiffness { get; }
    protected abstract float StiffnessIncrement { get; }
    protected abstract string StiffnessDisplayKey { get; }

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.SteeringWearFactor => 1f;

    public override IEnumerable<IAdjustable> GetAdjustables() => [StiffnessAdjustable];

    public override PartData Duplicate()
    {
        var copy = (SuspensionData)base.Duplicate();
        // The cached adjustable was built for the original; the copy must make its own, or its
        // slider would set the original's stiffness.
        copy.stiffnessAdjustable = null;
        return copy;
    }

    public override void PostProcessClone(PartData originalData)
    {
        base.PostProcessClone(originalData);
        // The test is for any suspension, front or rear. A stiffness that is out of range here is
        // stored as it is and limited on reading.
        if (originalData is SuspensionData original)
            SuspensionStiffness = original.SuspensionStiffness;
    }

    float AdjustableFloat.ITarget.GetValue(AdjustableFloat adjustable) =>
        Math.Clamp(SuspensionStiffness, MinStiffness, MaxStiffness);

    /// <summary>
    /// Stores without limiting; GetValue does that. There is a single adjustable, so the argument
    /// needs no check.
    /// </summary>
    void AdjustableFloat.ITarget.SetValue(float value, AdjustableFloat adjustable) => SuspensionStiffness = value;

    float AdjustableFloat.ITarget.GetDefault(AdjustableFloat adjustable) => DefaultStiffness;

    float AdjustableFloat.ITarget.GetMin(AdjustableFloat adjustable) => MinStiffness;

    float AdjustableFloat.ITarget.GetMax(AdjustableFloat adjustable) => MaxStiffness;

    float AdjustableFloat.ITarget.GetIncrement(AdjustableFloat adjustable) => StiffnessIncrement;

    /// <summary>
    /// The runtime type, so a front suspension names itself and not this base class.
    /// </summary>
    Type AdjustableFloat.ITarget.GetAffectedPartType(AdjustableFloat adjustable) => GetType();
}
