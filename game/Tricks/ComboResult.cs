namespace FOZ;

/// <summary>A combo that has been banked or lost.</summary>
/// <param name="Score">Its points times its multiplier.</param>
public readonly record struct ComboResult(int TrickCount, int Multiplier, int Score, bool Success);
