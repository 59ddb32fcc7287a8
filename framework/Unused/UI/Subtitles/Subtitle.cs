namespace JUXFramework;

public readonly record struct Subtitle(LanguageKey Message) : ISubtitle
{
    /// <summary>Shows as an empty text.</summary>
    public static Subtitle None { get; } = new("");
}
