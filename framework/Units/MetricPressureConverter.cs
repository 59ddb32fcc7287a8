namespace JUXFramework;

/// <summary>Pascals, kilopascals, megapascals.</summary>
public sealed class MetricPressureConverter() : ThousandsConverter("pressure");
