namespace JUXFramework;

/// <summary>The result of a phase that has ended with nothing to report.</summary>
public class NoData : PhaseData;
