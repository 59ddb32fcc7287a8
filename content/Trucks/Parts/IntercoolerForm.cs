using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>How an intercooler looks.</summary>
/// <param name="Size">0 to 4. Each step is wider and higher, with more tubes.</param>
/// <param name="Hoses">The finish of the hoses to the pipes of the turbocharger.</param>
public sealed record IntercoolerForm(int Size, Finish Tanks, Finish Hoses)
{
    /// <summary>Half the width from tank to tank.</summary>
    public float Half => 0.28f + 0.045f * Size;
}
