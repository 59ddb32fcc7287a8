namespace FOZ;

/// <summary>The kinds of engine that can be told apart by ear, from a wreck's to a champion's.</summary>
public enum EngineVoice { Four, Six, Eight, BlownEight }
