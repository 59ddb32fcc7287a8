using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>How a radiator looks.</summary>
/// <param name="Size">0 to 8. Each step is wider and deeper, with more tubes. Radiators may share a size if their colours differ.</param>
/// <param name="Tanks">On either side. By their colour one tells radiators apart.</param>
/// <param name="Tubes">Where the water runs through the fins.</param>
/// <param name="Hoses">To the engine and back.</param>
public sealed record RadiatorForm(int Size, Finish Tanks, Finish Tubes, Finish Hoses, bool HasTwoFans = true, bool HasOilCooler = false)
{
    /// <summary>Half the width between the tanks.</summary>
    public float Half => 0.3f + 0.0175f * Size;
}
