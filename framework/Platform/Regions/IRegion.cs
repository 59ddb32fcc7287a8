namespace JUXFramework;

/// <summary>The country that the player's device is set to, with the units people use there.</summary>
public interface IRegion
{
    string Name { get; }
    string CurrencyNativeName { get; }
    string NativeName { get; }
    string ISOCurrencySymbol { get; }
    bool IsMetric { get; }
    string EnglishName { get; }
    string DisplayName { get; }
    string CurrencySymbol { get; }
    string CurrencyEnglishName { get; }
    string TwoLetterISORegionName { get; }
    DistanceUnitSystem DistanceUnits { get; }
    PowerUnitSystem PowerUnits { get; }
    PressureUnitSystem PressureUnits { get; }

    /// <summary>The language of the device.</summary>
    SystemLanguage Language { get; }
}
