using System;

namespace FOZ;

/// <summary>Places on a truck that parts hang on and offer to others.</summary>
[Flags]
public enum MountPoint
{
    None = 0,
    Chassis = 2,
    Grill = 4,
    RearBumper = 8,
    RearArchBack = 16,
    RearArchTop = 32,
    Cockpit = 64,
    FrontArch = 128,
    Hood = 256,
    FrontBumper = 512,
    EngineBlock = 1024,
    Supercharger = 2048,
    Carburetor = 4096,
    Suspension = 8192,
    Axles = 16384,
    Hubs = 32768,
    TurbochargerA = 65536,
    TurbochargerB = 131072,
    TurbochargerC = 262144,
}
