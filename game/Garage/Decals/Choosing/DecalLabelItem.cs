using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <param name="equipped">The truck wears it already.</param>
/// <param name="data">What the phase ends with when it is chosen.</param>
public sealed record DecalLabelItem(DecalData decal, bool owned, bool equipped, float scale, Quaternion rotation, IData data);
