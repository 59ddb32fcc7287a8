using JUXFramework;

namespace FOZ;

/// <summary>What a mode hands to its phases.</summary>
public interface IPhaseData : IGlobalSettings
{
    IAdvert Adverts { get; }
    GameStore Store { get; }
    Achievements Achievements { get; }
}
