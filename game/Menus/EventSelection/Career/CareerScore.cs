namespace FOZ;

/// <summary>A row of a career's table.</summary>
public sealed record CareerScore(string playerName, int score, bool isPlayer);
