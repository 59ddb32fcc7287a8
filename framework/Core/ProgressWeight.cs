namespace JUXFramework;

/// <summary>The weight of a step among its neighbours. Any other number can be used as well.</summary>
public enum ProgressWeight
{
    Tiny = 5,
    Small = 10,
    Medium = 25,
    Large = 50,
    Huge = 75,
}
