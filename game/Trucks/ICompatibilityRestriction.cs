using JUXFramework;

namespace FOZ;

/// <summary>The reason why a part can be neither bought nor fitted.</summary>
public interface ICompatibilityRestriction
{
    LanguageKey Reason { get; }
}
