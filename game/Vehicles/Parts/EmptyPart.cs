using EngineLayer;

namespace FOZ;

/// <summary>Marks what stands in for a part that the truck does without.</summary>
public class EmptyPart : Component;
