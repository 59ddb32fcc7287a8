/*
 * Wraps a number of pascals and leaves each conversion and unit name to the pressureConverter
 * shared by all pressures. Because SetCulture replaces that converter, a value kept from before
 * shows the new units at its next read, with its pascals untouched.
 */
namespace JUXFramework;

public static partial class Units
{
    /// <summary>A pressure, kept in pascals and shown in the units currently chosen.</summary>
    public readonly struct Pressure(float pascal) : IUnit
    {
        private readonly float pascal = pascal;

        public static PressureUnitSystem System => settings.pressure;

        public static Pressure FromPascal(float pa) => new(pa);

        /// <summary>
        /// The factor is fixed, so the input counts as PSI even while metric units are shown.
        /// </summary>
        public static Pressure FromPSI(float psi) => new(psi * ImperialPressureConverter.PSI_TO_PASCAL);

        public float Minor => pressureConverter.ToMinor(pascal);
        public float Median => pressureConverter.ToMedian(pascal);
        public float Major => pressureConverter.ToMajor(pascal);
        public IUnitNames MinorName => pressureConverter.MinorUnitName;
        public IUnitNames MedianName => pressureConverter.MedianUnitName;
        public IUnitNames MajorName => pressureConverter.MajorUnitName;

        public void MinorMedianMajor(out int minor, out int median, out int major) =>
            pressureConverter.MinorMedianMajor(pascal, out minor, out median, out major);

        public void MinorMedian(out int minor, out int median) =>
            pressureConverter.MinorMedian(pascal, out minor, out median);

        public void MedianMajor(out int median, out int major) =>
            pressureConverter.MedianMajor(pascal, out median, out major);

        public override string ToString() => TextOf(this);

        /// <summary>
        /// A plain cast gives Median in the chosen system; code that needs pascals can't get them
        /// this way.
        /// </summary>
        public static implicit operator float(Pressure value) => value.Median;
    }
}
