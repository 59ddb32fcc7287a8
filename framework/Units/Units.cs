using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Quantities are kept in metres, watts and pascals, and shown in the systems that the player has chosen, for each kind alone.
/// </summary>
public static partial class Units
{
    private static readonly UnitSettings settings = new();
    private static IUnitConverter distanceConverter = new MetricDistanceConverter();
    private static IUnitConverter powerConverter = new MetricPowerConverter();
    private static IUnitConverter pressureConverter = new MetricPressureConverter();

    static Units() => ShutDown.Add(() => SetCulture(new UnitSettings()));

    public static void SetCulture(IUnitsSettings settings)
    {
        var own = Units.settings;
        (own.power, own.distance, own.pressure) = (settings.Power, settings.Distance, settings.Pressure);
        powerConverter = own.power == PowerUnitSystem.Imperial ? new ImperialPowerConverter() : new MetricPowerConverter();
        distanceConverter = own.distance == DistanceUnitSystem.Imperial ? new ImperialDistanceConverter() : new MetricDistanceConverter();
        pressureConverter = own.pressure == PressureUnitSystem.Imperial ? new ImperialPressureConverter() : new MetricPressureConverter();
    }

    /// <summary>The choice in force.</summary>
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
