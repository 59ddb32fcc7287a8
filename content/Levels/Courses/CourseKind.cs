namespace FOZ.Content.Levels;

/// <summary>The four courses of every venue. Practice is held on the first.</summary>
public enum CourseKind
{
    Freestyle,
    Drag,
    QuarterMile,
    MudBog,
}
