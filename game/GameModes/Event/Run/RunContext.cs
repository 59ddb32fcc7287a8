using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// What each run of an event gets from its module: the venue, and the objects that record what the player does.
/// </summary>
/// <param name="Skidmarks">The skidmarks of the player's truck.</param>
/// <param name="Module">Null in runs whose time nobody counts.</param>
public sealed record RunContext(
    Level Level,
    GameSkidmarks Skidmarks,
    CrowdController Crowd,
    IPhaseData Settings,
    Achievements Achievements,
    Statistics Statistics,
    IEventData? Module
);
