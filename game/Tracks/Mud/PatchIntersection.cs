using JUXFramework;

namespace FOZ;

/// <summary>A track crosses a patch of mud between these metres along its line.</summary>
public sealed record PatchIntersection(Mud mudObject, float min, float max);
