using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>How a radiator looks.</summary>
/// <param name="Size">
/// 0 to 8. Each step is wider and deeper, with more tubes. Radiators may share a size if their colours differ.
/// </param>
/// <param name="Tanks">The finish of the tanks on either side. Their colour tells radiators apart.</param>
/// <param name="Tubes">The finish of the tubes that lead the water through the fins.</param>
/// <param name="Hoses">The finish of the hoses to the engine and back.</param>
public sealed record RadiatorForm(
    int Size,
    Finish Tanks,
    Finish Tubes,
    Finish Hoses,
    bool HasTwoFans = true,
    bool HasOilCooler = false
)
{
    /// <summary>Half the width between the tanks.</summary>
    public float Half => 0.3f + 0.0175f * Size;
}
