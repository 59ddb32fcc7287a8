using System.Globalization;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Quantities are kept in metres, watts and pascals, and shown in the systems that the player has chosen, for each
/// quantity separately.
/// </summary>
public static partial class Units
{
    private static readonly UnitSettings settings = new();
    private static IUnitConverter distanceConverter = new MetricDistanceConverter();
    private static IUnitConverter powerConverter = new MetricPowerConverter();
    private static IUnitConverter pressureConverter = new MetricPressureConverter();

    internal static string Locale { get; private set; } = "en";

    static Units() =>
        ShutDown.Add(() =>
        {
            SetCulture(new UnitSettings());
            SetLocale("en");
        });

    public static void SetCulture(IUnitsSettings settings)
    {
        var own = Units.settings;
        own.power = settings.Power;
        own.distance = settings.Distance;
        own.pressure = settings.Pressure;
        powerConverter = own.power switch
        {
            PowerUnitSystem.Imperial => new ImperialPowerConverter(),
            PowerUnitSystem.Metric => new MetricPowerConverter(),
            _ => powerConverter,
        };
        distanceConverter = own.distance switch
        {
            DistanceUnitSystem.Imperial => new ImperialDistanceConverter(),
            DistanceUnitSystem.Metric => new MetricDistanceConverter(),
            _ => distanceConverter,
        };
        pressureConverter = own.pressure switch
        {
            PressureUnitSystem.Imperial => new ImperialPressureConverter(),
            PressureUnitSystem.Metric => new MetricPressureConverter(),
            _ => pressureConverter,
        };
    }

    /// <summary>
    /// Keeps the code of the player's language. The names of units follow the texts of <see cref="Language"/> by
    /// themselves.
    /// </summary>
    public static void SetLocale(string languageCode) => Locale = languageCode;

    // All three units at once, for logs and tools.
    private static string TextOf(IUnit quantity) =>
        string.Create(
            CultureInfo.CurrentCulture,
            $"{quantity.Major:G7}{Short(quantity.MajorName)} | {quantity.Median:G7}{Short(quantity.MedianName)} | {quantity.Minor:G7}{Short(quantity.MinorName)}"
        );

    private static string Short(IUnitNames names) => Language.GetTranslation(names.Short);

    /// <summary>The current choice of units.</summary>
    public sealed class UnitSettings : IUnitsSettings
    {
        public DistanceUnitSystem distance;
        public PowerUnitSystem power;
        public PressureUnitSystem pressure;

        DistanceUnitSystem IUnitsSettings.Distance => distance;
        PowerUnitSystem IUnitsSettings.Power => power;
        PressureUnitSystem IUnitsSettings.Pressure => pressure;
    }

    public sealed class UnitNames(string longNameKey, string shortNameKey) : IUnitNames
    {
        public LanguageKey Full { get; } = new(longNameKey);
        public LanguageKey Short { get; } = new(shortNameKey);
    }
}
