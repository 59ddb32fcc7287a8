namespace FOZ.Content.Levels;

/// <summary>The event that a racing line is for.</summary>
public enum LineKind
{
    Freestyle,
    Drag,
    MudBogging,
}
