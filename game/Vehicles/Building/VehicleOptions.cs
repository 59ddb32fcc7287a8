using System;

namespace FOZ;

/// <summary>What a vehicle can do besides being looked at.</summary>
[Flags]
public enum VehicleOptions
{
    PanelDamageEnabled = 1,
    AxleDamageEnabled = 2,

    /// <summary>Radiator fans and the supercharger's belt turn.</summary>
    AnimationsEnabled = 16,
    CombineEngine = 32,
    TyreDeformation = 64,
    EngineAudioMuted = 128,

    Display = PanelDamageEnabled | TyreDeformation | EngineAudioMuted,
    Event = PanelDamageEnabled | AxleDamageEnabled | AnimationsEnabled | CombineEngine,
}
