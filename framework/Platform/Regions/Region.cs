/*
 * Looks up a country's names and currency in the system's region data, once, in the constructor.
 * Subclasses add the units for distance, power and pressure, which are set independently of
 * IsMetric.
 */
using System;
using System.Globalization;
using EngineLayer;

namespace JUXFramework;

public abstract class Region : IRegion
{
    private const string Unknown = "unknown";

    /// <param name="code">
    /// Two letters; for codes that the system doesn't know, or none, most texts are "unknown".
    /// </param>
    protected Region(string code)
    {
        RegionInfo? info = Find(code);
        Name = info?.Name ?? code;
        CurrencyNativeName = info?.CurrencyNativeName ?? Unknown;
        NativeName = info?.NativeName ?? Unknown;
        ISOCurrencySymbol = info?.ISOCurrencySymbol ?? Unknown;
        // The comparison binds tighter than "??", so it only counts for codes the system doesn't
        // know: these are metric unless the code is "LR".
        IsMetric = info?.IsMetric ?? code != "LR";
        EnglishName = info?.EnglishName ?? Unknown;
        DisplayName = info?.DisplayName ?? Unknown;
        CurrencySymbol = info?.CurrencySymbol ?? "$";
        CurrencyEnglishName = info?.CurrencyEnglishName ?? Unknown;
        TwoLetterISORegionName = info?.TwoLetterISORegionName ?? code;
    }

    public string Name { get; }
    public string CurrencyNativeName { get; }
    public string NativeName { get; }
    public string ISOCurrencySymbol { get; }
    public bool IsMetric { get; }
    public string EnglishName { get; }
    public string DisplayName { get; }
    public string CurrencySymbol { get; }
    public string CurrencyEnglishName { get; }
    public string TwoLetterISORegionName { get; }
    /// <summary>
    /// Read from the device's culture at each access, not derived from the region's code.
    /// </summary>
    public SystemLanguage Language => SystemLanguages.Of(DeviceInfo.Culture);

    public abstract DistanceUnitSystem DistanceUnits { get; }
    public abstract PowerUnitSystem PowerUnits { get; }
    public abstract PressureUnitSystem PressureUnits { get; }

    private static RegionInfo? Find(string code)
    {
        try
        {
            return new RegionInfo(code);
        }
        catch (ArgumentException)
        {
            // RegionInfo throws for an unknown or empty code; null makes the constructor use its
            // fallbacks.
            return null;
        }
    }
}
