using JUXFramework;

namespace FOZ;

/// <summary>Why a part can be neither bought nor fitted.</summary>
public interface ICompatibilityRestriction
{
    LanguageKey Reason { get; }
}
