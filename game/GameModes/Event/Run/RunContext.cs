using JUXFramework;

namespace FOZ.Phases;

/// <summary>What each run of an event gets from the module that begins it: the venue that it is driven in, and who books what the player does.</summary>
/// <param name="Skidmarks">Of the player's truck.</param>
/// <param name="Module">Null in runs whose time nobody counts.</param>
public sealed record RunContext(Level Level, GameSkidmarks Skidmarks, CrowdController Crowd, IPhaseData Settings, Achievements Achievements,
    Statistics Statistics, IEventData? Module);
