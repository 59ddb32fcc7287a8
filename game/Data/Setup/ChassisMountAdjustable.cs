/*
 * Presents the engine's mounting as a setting with two steps, so the setup screen can treat it
 * like a numeric one. The orientation itself lives in the ITarget, and each member converts
 * between ChassisType and its number. Stepping goes through Set, which keeps the number from 0 to
 * 1, while Reset copies the target's default directly.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>Moves the engine between front and rear.</summary>
public sealed class ChassisMountAdjustable : IAdjustable
{
    private const int minValue = 0,
        maxValue = 1;

    private readonly ITarget target;

    public ChassisMountAdjustable(ITarget target)
    {
        ArgumentNullException.ThrowIfNull(target);
        this.target = target;
    }

    public bool CanIncrement => (int)target.Value < maxValue;
    public bool CanDecrement => (int)target.Value > minValue;
    public LanguageKey DescriptionKey { get; } = new("chassis_orientation");
    public Type AffectedPartType => typeof(ChassisData);

    public void SetValue(float value) => Set((int)value);

    /// <summary>
    /// Stores the orientation as given, without the clamp that the numeric overload applies.
    /// </summary>
    public void SetValue(ChassisType orientation) => target.Value = orientation;

    public float GetValue() => (float)target.Value;

    public void IncrementValue() => Set((int)target.Value + 1);

    public void DecrementValue() => Set((int)target.Value - 1);

    public void Reset() => target.Value = target.DefaultOrientation;

    /// <summary>
    /// An orientation other than front or rear shows the error text instead of throwing.
    /// </summary>
    public LanguageKey GetAdjustmentReadout() =>
        new(
            target.Value switch
            {
                ChassisType.Front => "adjustments_front_mounted",
                ChassisType.Rear => "adjustments_rear_mounted",
                _ => "menu_error",
            }
        );

    /// <summary>
    /// Incrementing at 1 asks for 2 and is held at 1, so stepping past an end leaves the
    /// orientation as it was.
    /// </summary>
    private void Set(int value) => target.Value = (ChassisType)Math.Clamp(value, minValue, maxValue);

    public interface ITarget
    {
        ChassisType Value { get; set; }
        ChassisType DefaultOrientation { get; }
    }
}
