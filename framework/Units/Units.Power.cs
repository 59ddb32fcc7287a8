/*
 * Wraps a number of watts whose shown values are worked out anew at each read by the
 * powerConverter that all powers share. SetCulture swaps that converter, so existing values change
 * their figures and unit names while the stored watts stay the same. The From methods scale their
 * input to watts first, whatever system is chosen.
 */
namespace JUXFramework;

public static partial class Units
{
    /// <summary>A power, kept in watts and shown in the units currently chosen.</summary>
    public readonly struct Power(float watts) : IUnit
    {
        private readonly float watts = watts;

        public static PowerUnitSystem System => settings.power;

        public static Power FromWatts(float w) => new(w);

        public static Power FromKilowatts(float kw) => new(kw * 1000f);

        public static Power FromHorsepower(float hp) => new(hp * ImperialPowerConverter.HORSEPOWER_TO_WATT);

        public float Minor => powerConverter.ToMinor(watts);
        public float Median => powerConverter.ToMedian(watts);
        public float Major => powerConverter.ToMajor(watts);
        public IUnitNames MinorName => powerConverter.MinorUnitName;
        public IUnitNames MedianName => powerConverter.MedianUnitName;
        public IUnitNames MajorName => powerConverter.MajorUnitName;

        public void MinorMedianMajor(out int minor, out int median, out int major) =>
            powerConverter.MinorMedianMajor(watts, out minor, out median, out major);

        public void MinorMedian(out int minor, out int median) =>
            powerConverter.MinorMedian(watts, out minor, out median);

        public void MedianMajor(out int median, out int major) =>
            powerConverter.MedianMajor(watts, out median, out major);

        public override string ToString() => TextOf(this);

        /// <summary>
        /// Yields the median unit of the current system, not the stored watts, so the number can
        /// change after SetCulture.
        /// </summary>
        public static implicit operator float(Power value) => value.Median;
    }
}
