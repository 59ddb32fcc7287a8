/*
 * Wraps a length in metres and passes it to the shared distanceConverter whenever a number, name
 * or split is asked for. No converted value is stored, so the same Distance gives other numbers
 * once another converter is in use. The From methods bring their input to metres first.
 */
namespace JUXFramework;

public static partial class Units
{
    /// <summary>A distance, kept in metres and shown in the units currently chosen.</summary>
    public readonly struct Distance(float meters) : IUnit
    {
        private readonly float meters = meters;

        public static DistanceUnitSystem System => settings.distance;

        public static Distance FromCentimeters(float cm) => new(cm / 100f);

        public static Distance FromMeters(float m) => new(m);

        public static Distance FromKilometers(float km) => new(km * 1000f);

        public float Minor => distanceConverter.ToMinor(meters);
        public float Median => distanceConverter.ToMedian(meters);
        public float Major => distanceConverter.ToMajor(meters);
        public IUnitNames MinorName => distanceConverter.MinorUnitName;
        public IUnitNames MedianName => distanceConverter.MedianUnitName;
        public IUnitNames MajorName => distanceConverter.MajorUnitName;

        public void MinorMedianMajor(out int minor, out int median, out int major) =>
            distanceConverter.MinorMedianMajor(meters, out minor, out median, out major);

        public void MinorMedian(out int minor, out int median) =>
            distanceConverter.MinorMedian(meters, out minor, out median);

        public void MedianMajor(out int median, out int major) =>
            distanceConverter.MedianMajor(meters, out median, out major);

        public override string ToString() => TextOf(this);

        /// <summary>
        /// Gives the median unit, not the metres kept inside: under ImperialDistanceConverter a
        /// distance of 1 metre turns into about 3.28 wherever a float is expected.
        /// </summary>
        public static implicit operator float(Distance value) => value.Median;
    }
}
