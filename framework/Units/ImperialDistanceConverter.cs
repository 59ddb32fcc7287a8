/*
 * Converts metres to inches, feet and miles, as fractions or split into whole units. The splits
 * work in feet: MedianMajor takes out the miles, and MinorMedianMajor calls it first and turns
 * what is left into inches. The casts cut towards zero, so a negative distance gives parts that
 * are negative or 0.
 */
namespace JUXFramework;

/// <summary>Inches, feet, miles.</summary>
public readonly struct ImperialDistanceConverter : IUnitConverter
{
    public const float METERS_TO_INCHES = 39.37008f,
        METERS_TO_FEET = 3.28084f,
        METERS_TO_MILES = 0.0006213712f;
    public const float MILES_TO_METERS = 1609.34f,
        MILES_TO_FEET = 5280f;
    public const float FEET_TO_METERS = 0.3048f,
        FEET_TO_MILES = 0.000189394f,
        FEET_TO_INCHES = 12f;

    private static readonly Units.UnitNames minorName = new(
        "distance_imperial_minor_long",
        "distance_imperial_minor_short"
    );
    private static readonly Units.UnitNames medianName = new(
        "distance_imperial_median_long",
        "distance_imperial_median_short"
    );
    private static readonly Units.UnitNames majorName = new(
        "distance_imperial_major_long",
        "distance_imperial_major_short"
    );

    public float ToMinor(float metricValue) => metricValue * METERS_TO_INCHES;

    public float ToMedian(float metricValue) => metricValue * METERS_TO_FEET;

    public float ToMajor(float metricValue) => metricValue * METERS_TO_MILES;

    public Units.UnitNames MinorUnitName => minorName;
    public Units.UnitNames MedianUnitName => medianName;
    public Units.UnitNames MajorUnitName => majorName;

    public void MinorMedianMajor(float metricValue, out int minor, out int median, out int major)
    {
        // Must come first, as the inches are what these two leave over. 2000 metres are about
        // 6561.68 feet: 1 mile, 1281 feet and, from the last 0.68 feet, 8 inches.
        MedianMajor(metricValue, out median, out major);
        minor = (int)((ToMedian(metricValue) - major * MILES_TO_FEET - median) * FEET_TO_INCHES);
    }

    public void MinorMedian(float metricValue, out int minor, out int median)
    {
        // Miles aren't taken out here, so 2000 metres give 6561 feet and 8 inches.
        float feet = ToMedian(metricValue);
        median = (int)feet;
        minor = (int)((feet - median) * FEET_TO_INCHES);
    }

    public void MedianMajor(float metricValue, out int median, out int major)
    {
        float feet = ToMedian(metricValue);
        major = (int)(feet * FEET_TO_MILES);
        median = (int)(feet - major * MILES_TO_FEET);
    }
}
