using JUXFramework;

namespace FOZ;

/// <summary>The stretch on which a track crosses a patch of mud, in metres along its line.</summary>
public sealed record PatchIntersection(Mud mudObject, float min, float max);
