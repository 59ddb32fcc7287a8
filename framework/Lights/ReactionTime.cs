namespace JUXFramework.Lights;

/// <summary>Whether a start came before the green light, during it, or after it.</summary>
public enum ReactionTime
{
    Early,
    Good,
    Late,
}
