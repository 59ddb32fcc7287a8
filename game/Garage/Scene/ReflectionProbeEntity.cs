using JUXFramework;

namespace FOZ;

/// <summary>Marks the point from which models on the garage's screens mirror the room.</summary>
public class ReflectionProbeEntity : Entity;
