/*
 * What SubtitleManager hands to its listener: the key of a message.
 */
namespace JUXFramework;

public interface ISubtitle
{
    LanguageKey Message { get; }
}
