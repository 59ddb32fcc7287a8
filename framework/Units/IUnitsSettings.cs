/*
 * Tells which unit system is chosen for distance, power and pressure.
 */
namespace JUXFramework;

public interface IUnitsSettings
{
    DistanceUnitSystem Distance { get; }
    PowerUnitSystem Power { get; }
    PressureUnitSystem Pressure { get; }
}
