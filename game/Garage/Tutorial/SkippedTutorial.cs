using JUXFramework;

namespace FOZ;

/// <summary>The record of a step in which the player leaves the tutorial.</summary>
public sealed class SkippedTutorial : PhaseData;
