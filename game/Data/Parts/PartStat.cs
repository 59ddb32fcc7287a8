using System;
using JUXFramework;

namespace FOZ;

/// <summary>The figure by which players judge a part.</summary>
public abstract class PartStat : IComparable
{
    public float Value { get; private set; }

    /// <summary>Stats of different kinds, and none at all, count as equal.</summary>
    public virtual int CompareTo(object? obj)
    {
        if (obj is not PartStat other || other.GetType() != GetType() || other.Value == Value)
            return 0;
        return Value > other.Value ? 1 : -1;
    }

    /// <summary>Compares the figures as players see them, so that those that read alike are equal.</summary>
    public Comparison CompareShown(PartStat? other)
    {
        if (other?.GetType() != GetType())
            return Comparison.Equal;
        return (Comparison)ShownValue.CompareTo(other.ShownValue);
    }

    public virtual void SetValue(float value) => Value = value;

    public virtual PartStat Duplicate() => (PartStat)MemberwiseClone();

    /// <summary>The difference to the stat of another part, without a sign.</summary>
    public virtual LanguageKey GetDeltaValueKey(PartStat? other) => new("none");

    public virtual LanguageKey ValueKey() => new("none");

    public virtual LanguageKey UnitKey() => new("none");

    /// <summary>The value as the truck's card rounds it, so that a part promises what the card then gains.</summary>
    protected virtual float ShownValue => Value;

    private float DifferenceTo(PartStat other) =>
        other.GetType() == GetType()
            ? MathF.Abs(ShownValue - other.ShownValue)
            : throw new ArgumentException(
                $"Attempting to get comparison key for a {GetType().Name} part with other part {other.GetType().Name}"
            );

    public sealed class None : PartStat;

    /// <summary>In points, shown as a share of the most that a truck can have.</summary>
    public sealed class Grip : PartStat
    {
        public Grip(float grip) => SetValue(grip);

        public override LanguageKey GetDeltaValueKey(PartStat? other) =>
            other is null ? ValueKey() : Percentage(DifferenceTo(other));

        public override LanguageKey ValueKey() => Percentage(ShownValue);

        public override LanguageKey UnitKey() => new("stat_traction_short");

        // With a decimal, or some wheels would seem to be no better than cheaper ones.
        protected override float ShownValue => Value / ItemStats.maxTraction * 100f;

        private static LanguageKey Percentage(float share) => new("number_percentage", share);
    }

    /// <summary>In kilowatts, shown in the player's unit.</summary>
    public sealed class Power : PartStat
    {
        private Units.Power quantity;

        public Power(float power) => SetValue(power);

        public override void SetValue(float value)
        {
            base.SetValue(value);
            quantity = Units.Power.FromKilowatts((int)value);
        }

        public override LanguageKey GetDeltaValueKey(PartStat? other) =>
            other is null ? ValueKey() : new("number_whole", DifferenceTo(other));

        public override LanguageKey ValueKey() => Number(quantity);

        public override LanguageKey UnitKey() => new("number", quantity.MedianName.Short);

        protected override float ShownValue =>
            MathF.Round(Units.Power.FromKilowatts(Value).Median, MidpointRounding.AwayFromZero);

        private static LanguageKey Number(Units.Power power) => new("number_whole", power.Median);
    }
}
