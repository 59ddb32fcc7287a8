namespace JUXFramework;

/// <summary>The phase has ended, and there is no more to say.</summary>
public class NoData : PhaseData;
