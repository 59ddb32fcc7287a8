namespace JUXFramework;

/// <summary>Watts, kilowatts, megawatts.</summary>
public sealed class MetricPowerConverter() : ThousandsConverter("power");
