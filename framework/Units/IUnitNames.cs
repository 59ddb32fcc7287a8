/*
 * Gives the language keys for a unit's full and short names.
 */
namespace JUXFramework;

public interface IUnitNames
{
    LanguageKey Full { get; }
    LanguageKey Short { get; }
}
