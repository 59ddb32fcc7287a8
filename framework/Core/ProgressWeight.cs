namespace JUXFramework;

/// <summary>How much of the whole a step is. Any other number will do as well.</summary>
public enum ProgressWeight
{
    Tiny = 5,
    Small = 10,
    Medium = 25,
    Large = 50,
    Huge = 75,
}
