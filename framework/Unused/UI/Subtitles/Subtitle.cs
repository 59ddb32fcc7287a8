namespace JUXFramework;

public readonly record struct Subtitle(LanguageKey Message) : ISubtitle
{
    /// <summary>No subtitle, which shows as an empty text.</summary>
    public static Subtitle None { get; } = new("");
}
