namespace JUXFramework;

public static partial class Units
{
    /// <summary>Held in metres, shown in the units chosen at the time of asking.</summary>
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

        public static implicit operator float(Distance value) => value.Median;
    }
}
