namespace FOZ.Content.Levels;

/// <summary>The two pieces of a venue on which courses are laid.</summary>
public enum Plot
{
    None,
    Arena,
    Strip,
}
