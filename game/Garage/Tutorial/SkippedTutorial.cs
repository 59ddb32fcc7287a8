using JUXFramework;

namespace FOZ;

/// <summary>What a step ends with when the player leaves the tutorial.</summary>
public sealed class SkippedTutorial : PhaseData;
