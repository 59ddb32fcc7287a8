using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>How the two shocks of one wheel look.</summary>
/// <param name="HasBottles">Whether there are bottles of gas, which keeps the oil from foaming.</param>
public sealed record ShockForm(ShockForm.Strut First, ShockForm.Strut Second, bool HasBottles = true)
{
    /// <param name="Coil">The finish of the coil spring; a bare damper has none.</param>
    public sealed record Strut(float Radius, Finish Body, Finish? Coil = null);
}
