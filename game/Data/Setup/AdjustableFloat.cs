/*
 * Lets the player move a number on a part in even steps between a minimum and a maximum. The
 * value, limits, step size and default all live in the ITarget, which is asked again on each use,
 * so nothing here goes stale. Setting, stepping and resetting turn a value into a step number
 * counted from the minimum, then back into a clamped value that is handed to the target.
 * Subclasses supply the readout, which rounds for display and leaves the stored value alone.
 */
using System;
using System.Globalization;
using JUXFramework;

namespace FOZ;

public abstract class AdjustableFloat : IAdjustable
{
    private readonly ITarget target;
    private readonly LanguageKey displayKey;

    protected AdjustableFloat(ITarget target, LanguageKey displayKey)
    {
        ArgumentNullException.ThrowIfNull(target);
        ArgumentNullException.ThrowIfNull(displayKey);
        this.target = target;
        this.displayKey = displayKey;
    }

    public virtual bool CanIncrement => GetValue() < target.GetMax(this);
    public virtual bool CanDecrement => GetValue() > target.GetMin(this);
    public virtual LanguageKey DescriptionKey => displayKey;
    public virtual Type AffectedPartType => target.GetAffectedPartType(this);

    /// <summary>
    /// With a minimum of 10, a step of 5 and a maximum of 30, 18 lies 1.6 steps up, rounds to step
    /// 2 and is stored as 20.
    /// </summary>
    public virtual void SetValue(float value) =>
        target.SetValue(GetValueForIncrement(GetClosestIncrement(value)), this);

    public virtual float GetValue() => target.GetValue(this);

    public virtual void IncrementValue() => Step(1);

    public virtual void DecrementValue() => Step(-1);

    /// <summary>
    /// Goes through SetValue, so the default is also snapped to a step and clamped.
    /// </summary>
    public virtual void Reset() => SetValue(target.GetDefault(this));

    public abstract LanguageKey GetAdjustmentReadout();

    /// <summary>
    /// The format shows at most two decimals and drops trailing zeros: 2.5 stays 2.5 and 3.0
    /// becomes 3.
    /// </summary>
    protected static LanguageKey Readout(float value, LanguageKey unit) =>
        new(
            "number_units",
            new LanguageKey("number", string.Format(CultureInfo.CurrentCulture, "{0:0.##}", value)),
            unit
        );

    /// <summary>
    /// For example, 2.3 doubles to 4.6, rounds to 5 and gives 2.5.
    /// </summary>
    protected static float ToNearestHalf(float value) => MathF.Round(value * 2f) / 2f;

    /// <summary>
    /// Snaps the current value to a step before moving, so a value between steps lands back on the
    /// grid.
    /// </summary>
    private void Step(int steps) =>
        target.SetValue(GetValueForIncrement(GetClosestIncrement(GetValue()) + steps), this);

    /// <summary>
    /// The target's increment must not be zero, since it is the divisor.
    /// </summary>
    private int GetClosestIncrement(float value) =>
        (int)MathF.Round((value - target.GetMin(this)) / target.GetIncrement(this));

    /// <summary>
    /// Step numbers may lie outside the range; the clamp brings them to the nearest limit, which is
    /// how stepping past an end stops there.
    /// </summary>
    private float GetValueForIncrement(int increment) =>
        Math.Clamp(
            target.GetMin(this) + target.GetIncrement(this) * increment,
            target.GetMin(this),
            target.GetMax(this)
        );

    /// <summary>The part that holds the value. Each call names the adjustable, since a part may have several.</summary>
    public interface ITarget
    {
        float GetValue(AdjustableFloat adjustable);
        void SetValue(float value, AdjustableFloat adjustable);
        float GetDefault(AdjustableFloat adjustable);
        float GetMin(AdjustableFloat adjustable);
        float GetMax(AdjustableFloat adjustable);
        float GetIncrement(AdjustableFloat adjustable);
        Type GetAffectedPartType(AdjustableFloat adjustable);
    }
}
