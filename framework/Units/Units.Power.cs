namespace JUXFramework;

public static partial class Units
{
    /// <summary>Held in watts, shown in the units chosen at the time of asking.</summary>
    public readonly struct Power(float watts) : IUnit
    {
        private readonly float watts = watts;

        public static PowerUnitSystem System => settings.power;

        public static Power FromWatts(float w) => new(w);
        public static Power FromKilowatts(float kw) => new(kw * 1000f);
        public static Power FromHorsepower(float hp) => new(hp * 745.7f);

        public float Minor => powerConverter.ToMinor(watts);
        public float Median => powerConverter.ToMedian(watts);
        public float Major => powerConverter.ToMajor(watts);
        public IUnitNames MinorName => powerConverter.MinorUnitName;
        public IUnitNames MedianName => powerConverter.MedianUnitName;
        public IUnitNames MajorName => powerConverter.MajorUnitName;

        public static implicit operator float(Power value) => value.Median;
    }
}
