using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <param name="equipped">Whether the truck wears it already.</param>
/// <param name="data">The record that the phase ends with when this decal is chosen.</param>
public sealed record DecalLabelItem(
    DecalData decal,
    bool owned,
    bool equipped,
    float scale,
    Quaternion rotation,
    IData data
);
